// A simple client that uses plain sockets: it frames, signs and unpacks messages by itself.
#pragma once
#include "engine/system/Json.h"
#include <memory>
#include <string>

std::string gunzip(std::string_view packed);
std::string at(const JsonValue& in, const std::string& path); // "change.items.delete.0"; "" if missing

class Visitor {
public:
    static const std::string salt;
    explicit Visitor(int port);
    ~Visitor();
    bool connected();
    static std::string request(const std::string& command, const JsonObject& data = {}); // signed
    void sendBytes(const std::string& body);
    void send(const std::string& command, const JsonObject& data = {});
    JsonValue receive(); // null: the connection was closed
    JsonValue ask(const std::string& command, const JsonObject& data = {});
    JsonValue hear(const std::string& command); // waits for this command; messages before it are dropped
    JsonValue login(const std::string& account);

private:
    struct Line;
    std::unique_ptr<Line> line_;
};

// A folder that is deleted at the end of the test.
struct TemporaryFolder {
    std::string path;
    TemporaryFolder();
    ~TemporaryFolder();
    std::string write(const std::string& name, const std::string& text) const;
};
