// A connection to a server. The real one is a socket with its own thread; tests use one that only records.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

// Connects when it is made and closes when it is destroyed. Data is sent in the order of the calls.
class Wire {
public:
    // Gets the events, one call at a time, on the wire's thread. It may outlive the wire and its owner.
    struct User {
        virtual ~User() = default;
        virtual void connected() = 0;
        virtual void received(std::string_view bytes) = 0;
        virtual void sent(size_t bytes) { (void)bytes; } // one call of send() is done
        virtual void closed(const std::string& why) = 0; // the last call; why: "" if the server closed it
    };
    virtual ~Wire() = default;
    virtual void send(std::string bytes) = 0; // from any thread
};
using OpenWire =
    std::function<std::unique_ptr<Wire>(const std::string& host, int port, std::shared_ptr<Wire::User> user)>;

std::unique_ptr<Wire> openTcp(const std::string& host, int port, std::shared_ptr<Wire::User> user);
