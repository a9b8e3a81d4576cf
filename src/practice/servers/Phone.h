// The phone with the publisher's SDK: signs a fixed account in, takes payments that cost nothing, and writes down what
// is reported. It has no web view; pages are shown by the client.
#pragma once
#include "core/publisher/HostBridge.h"
#include "engine/system/Json.h"
#include "practice/servers/Refusals.h"
#include <memory>

class Log;

namespace practice {

struct PhoneOptions {
    std::string address, ticket; // address: the web service's; ticket: the game server accepts it as a sign-in
    double late = 0;
    std::vector<std::string> refuse;
    std::function<void(const JsonObject& payment)> paid; // tells the game server
};

class Phone : public HostBridge {
public:
    Phone(PhoneOptions options, std::shared_ptr<Log> log);
    std::string call(std::string_view method, const std::vector<std::string>& arguments) override;
    void onUpdate() override;
    bool asksToPay() const override { return false; }

private:
    struct Call; // a method with its arguments
    struct Row;
    struct Later {
        double in;
        std::string callback;
        JsonObject result;
    };
    static const std::vector<Row> rows;
    void doInit(const Call& call);
    void doLogin(const Call& call);
    void doLogout(const Call& call);
    void doExit(const Call& call);
    void doPay(const Call& call);
    void doGetServers(const Call& call);
    void doSelectServer(const Call& call);
    void later(double seconds, const std::string& callback, JsonObject result);

    PhoneOptions options_;
    std::shared_ptr<Log> log_;
    Refusals refusals_;
    std::string initCallback_, loginCallback_, payCallback_;
    std::vector<Later> waiting_;
};

} // namespace practice
