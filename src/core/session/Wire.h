// A connection to a server. The real one is a socket with a thread of its own; a test has one that records.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

// Open, or on its way to be, as long as the object lives. What is sent goes out in its order.
class Wire {
public:
    // Who is told, one call at a time and on the wire's thread. May outlive the wire, and whoever opened it.
    struct User {
        virtual ~User() = default;
        virtual void connected() = 0;
        virtual void received(std::string_view bytes) = 0;
        virtual void sent(size_t bytes) { (void)bytes; } // one call of send has gone out
        virtual void closed(const std::string& why) = 0; // or never opened; empty: by the server. The last call
    };
    virtual ~Wire() = default;
    virtual void send(std::string bytes) = 0; // from any thread
};
using OpenWire =
    std::function<std::unique_ptr<Wire>(const std::string& host, int port, std::shared_ptr<Wire::User> user)>;

std::unique_ptr<Wire> openTcp(const std::string& host, int port, std::shared_ptr<Wire::User> user);
