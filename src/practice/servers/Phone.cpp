#include "practice/servers/Phone.h"
#include "engine/system/Log.h"
#include <algorithm>

using namespace practice;

namespace {

enum Result {
    InitFailed = 1,
    InitDone,
    LoginFailed,
    LoggedIn,
    LoggedOut,
    PayFailed,
    Paid,
    ExitByChannel,
    ExitByGame,
    ServersDone,
    ServersFailed,
    ServerDone
};

constexpr const char *account = "chenqi", *channel = "practice";
constexpr double moment = 0.3; // seconds that a person or a network needs

JsonObject result(int code, JsonObject more = {}) {
    more["resultCode"] = code;
    return more;
}

} // namespace

struct Phone::Call {
    std::string_view method;
    const std::vector<std::string>& arguments;
    std::string operator[](size_t i) const { return i < arguments.size() ? arguments[i] : ""; }
};

struct Phone::Row {
    std::string_view method;
    void (Phone::*work)(const Call&); // null: the call is only written down
};

const std::vector<Phone::Row> Phone::rows = {{"doInit", &Phone::doInit}, {"doLogin", &Phone::doLogin},
    {"doLogout", &Phone::doLogout}, {"doExit", &Phone::doExit}, {"doPay", &Phone::doPay}, {"doPayk5", &Phone::doPay},
    {"doGetServers", &Phone::doGetServers}, {"doSelectServer", &Phone::doSelectServer}, {"showToast", nullptr},
    {"setExtData", nullptr}, {"registerReport", nullptr}, {"loginReport", nullptr}, {"invokeSpecialFunction", nullptr},
    {"releaseResource", nullptr}, {"quitGame", nullptr}, {"openPage", nullptr}, {"closePage", nullptr}};

Phone::Phone(PhoneOptions options, std::shared_ptr<Log> log)
    : options_(std::move(options)), log_(std::move(log)), refusals_(options_.refuse) {}

std::string Phone::call(std::string_view method, const std::vector<std::string>& arguments) {
    if (method == "getMainifestMetaData") { // addresses that are needed before anything else is
        const std::string pages = options_.address + "/pages/", name = Call{method, arguments}[0];
        for (auto [key, page] : {std::pair("privacyUrl", "privacy.html"), {"agreementUrl", "agreement.html"},
                 {"childrenUrl", "children.html"}, {"sdkUrl", "sdk.html"}, {"storeUrl", "store.html"}})
            if (name == key) return pages + page;
        return "";
    }
    auto row = std::ranges::find(rows, method, &Row::method);
    if (row == rows.end()) {
        log_->error("the phone has no method " + std::string(method));
        return "";
    }
    std::string line = "phone: " + std::string(method);
    if (!row->work)
        for (auto& a : arguments)
            line += " " + a;
    log_->info(line);
    if (row->work) (this->*row->work)({method, arguments});
    return "";
}

void Phone::later(double seconds, const std::string& callback, JsonObject result) {
    if (!callback.empty()) waiting_.push_back({seconds + options_.late, callback, std::move(result)});
}

void Phone::onUpdate() {
    std::vector<Later> due;
    std::erase_if(waiting_, [&](Later& l) {
        bool now = (l.in -= 1. / 60) < 1e-6;
        if (now) due.push_back(std::move(l));
        return now;
    });
    for (auto& l : due)
        if (answer) answer(l.callback, boost::json::serialize(l.result));
}

void Phone::doInit(const Call& call) {
    initCallback_ = call[1];
    loginCallback_ = call[2];
    payCallback_ = call[3];
    later(0, initCallback_,
        result(refusals_.hit("doInit") ? InitFailed : InitDone, {{"channel", channel}, {"url", options_.address}}));
}

void Phone::doLogin(const Call& call) {
    if (refusals_.hit("doLogin")) return later(moment, loginCallback_, result(LoginFailed));
    JsonObject data{{"nickName", "旅人"}, {"uid", account}, {"accessToken", options_.ticket}, {"channel", channel},
        {"productId", "1"}, {"channelUid", account}, {"customParams", call[0]}};
    later(moment, loginCallback_, result(LoggedIn, {{"data", std::move(data)}}));
}

void Phone::doLogout(const Call&) { later(0, loginCallback_, result(LoggedOut)); }

// This channel leaves the question to the game.
void Phone::doExit(const Call& call) { later(0, call[1], result(ExitByGame)); }

void Phone::doPay(const Call& call) {
    if (refusals_.hit("doPay")) return later(moment, payCallback_, result(PayFailed));
    later(moment, payCallback_, result(Paid));
    enum { Server = 5, Account = 3, Offer = 1 }; // places from the end, the same in both kinds of payment
    auto last = [&call](size_t place) { return call[call.arguments.size() - place]; };
    if (options_.paid)
        options_.paid({{"server", toNumber(last(Server))}, {"account", last(Account)}, {"id", last(Offer)}});
}

void Phone::doGetServers(const Call& call) {
    later(moment, call[1], result(ServersFailed, {{"desc", "服务器列表由游戏自己获取"}}));
}

void Phone::doSelectServer(const Call& call) { later(moment, call[1], result(ServerDone)); }
