// A client of bare sockets: frames, signs and unpacks by itself.
#pragma once
#include "engine/system/Json.h"
#include <memory>
#include <string>

std::string gunzip(std::string_view packed);
std::string at(const JsonValue& in, const std::string& path); // "change.items.delete.0"; empty: it is not there

class Visitor {
public:
    static const std::string salt;
    explicit Visitor(int port);
    ~Visitor();
    bool connected();
    void sendBytes(const std::string& body);
    void send(const std::string& command, const JsonObject& data = {});
    JsonValue receive(int patience = 2); // null: nothing came within these seconds, or the server hung up
    JsonValue ask(const std::string& command, const JsonObject& data = {});
    JsonValue hear(const std::string& command); // what comes before it is lost
    JsonValue login(const std::string& account);

private:
    struct Line;
    std::unique_ptr<Line> line_;
};

// A folder that is gone with the test.
struct TemporaryFolder {
    std::string path;
    TemporaryFolder();
    ~TemporaryFolder();
    std::string write(const std::string& name, const std::string& text) const;
};
