#include "practice/Answers.h"
#include "core/login/LoginMsg.h"
#include "data/Blob.h"
#include "engine/system/Log.h"
#include "engine/system/Utf.h"
#include "practice/Bytes.h"
#include "practice/Practice.h"
#include <algorithm>
#include <ctime>

using namespace practice;

static Reply says(JsonObject data) { return {.message = {{"data", std::move(data)}}}; }
static Reply refuses(std::string_view why) { return {.message = {{"error", why}}}; }

Answers::Answers(const PracticeOptions& options, const Files& files, Players& players, std::string salt,
    std::string ticket, Log& log)
    : options_(options),
      players_(players),
      replies_(files, log),
      refusals_(options.refuse),
      salt_(std::move(salt)),
      ticket_(std::move(ticket)),
      log_(log) {}

Reply Answers::answer(Visit& visit, const std::string& command, Json data) {
    struct Row {
        std::string_view command;
        Reply (Answers::*work)(Visit&, Json);
    };
    static constexpr Row rows[] = {{"Role.getUid", &Answers::getUid}, {"Role.logins", &Answers::login},
        {"Role.loginr", &Answers::login}, {"Role.register", &Answers::makeRole}, {"Role.rename", &Answers::rename},
        {"Role.version", &Answers::version}};
    if (refusals_.hit(command)) return refuses("练习：服务器拒绝了 " + command);
    for (auto& row : rows)
        if (row.command == command) return (this->*row.work)(visit, data);
    return fromFile(visit, command, data);
}

Reply Answers::fromFile(const Visit& visit, const std::string& command, Json data) {
    auto reply = replies_.find(command, words(visit, data));
    if (!reply) log_.warning("no file " + command + ".json fits the request; the answer is empty");
    Reply out = reply ? std::move(*reply) : Reply();
    if (!out.message.contains("data") && !out.message.contains("error")) out.message["data"] = JsonObject();
    if (visit.player && !out.keep.empty()) {
        for (auto& [name, value] : out.keep)
            visit.player->role.as_object()[name] = value;
        players_.save();
    }
    return out;
}

Words Answers::words(const Visit& visit, Json data) const {
    Words words{data.members()};
    if (visit.player) words.known["my"] = roleOf(*visit.player);
    return words;
}

JsonObject Answers::roleOf(const Player& player) const {
    JsonObject role;
    if (auto first = replies_.find("Role.logins", {{{"my", player.role}}}))
        for (auto& [name, value] : Json(first->message["data"]).members())
            role[name] = value;
    for (auto& [name, value] : player.role.as_object())
        role[name] = value;
    role["uid"] = player.uid;
    role["user_name"] = player.account;
    role["server_id"] = player.server;
    role["server_time"] = std::time(nullptr);
    return role;
}

// --- the way into the game ---

Reply Answers::getUid(Visit& visit, Json data) {
    const Player& player = players_.of(visit.server, data["userName"].text());
    JsonObject role = roleOf(player);
    return says({{"uid", player.uid}, {"level", player.created() ? role["level"] : 0},
        {"role_name", Json(player.role)["role_name"].text()}});
}

Reply Answers::login(Visit& visit, Json data) {
    std::string account = data["userName"].text(), token = data["token"].text();
    // neither the phone's nor the developer form's
    if (account.empty() || (token != ticket_ && token != LoginMsg::GetMD5(account + salt_))) {
        log_.warning("the login of \"" + account + "\" has a wrong token");
        return refuses("登录凭证无效，请重新登录");
    }
    Player& player = players_.of(visit.server, account);
    visit.player = &player;
    player.seen = std::time(nullptr);
    players_.save();
    Reply out = says(player.created() ? roleOf(player) : JsonObject{{"create", 1}, {"server_id", player.server}});
    auto& all = out.message["data"].as_object();
    all["version"] = designVersion();
    all["cache_url"] = designDataAddress;
    all.emplace("client", 0);
    all.emplace("client_url", "");
    for (auto& file : player.created() ? options_.push : std::vector<std::string>()) {
        auto text = contents(file);
        if (!text) log_.error("cannot read " + file);
        std::ranges::move(replies_.pushes(text.value_or("[]"), file, words(visit, data)),
            std::back_inserter(out.pushes));
    }
    return out;
}

std::string Answers::whyNot(const Visit& visit, const std::string& name) const {
    if (!visit.player) return "请先登录";
    if (name.find_first_not_of(" \t") == name.npos) return "名字不能为空";
    if (unitsOf(name) > 14) return "名字太长了，最多 14 个字";
    if (players_.nameTaken(visit.server, name)) return "这个名字已经有人用了";
    return "";
}

Reply Answers::makeRole(Visit& visit, Json data) {
    std::string name = data["roleName"].text();
    if (auto why = whyNot(visit, name); !why.empty()) return refuses(why);
    if (visit.player->created()) return refuses("这个账号已经有角色了");
    visit.player->role = {{"role_name", name}, {"major", data["major"].number(1)}, {"reg_time", std::time(nullptr)}};
    players_.save();
    return says({});
}

Reply Answers::rename(Visit& visit, Json data) {
    std::string name = data["name"].text();
    if (auto why = whyNot(visit, name); !why.empty()) return refuses(why);
    auto& role = visit.player->role.as_object();
    int count = Json(visit.player->role)["rename_num"].number() + 1;
    role["role_name"] = name;
    role["rename_num"] = count;
    players_.save();
    return says({{"num", count}, {"name", name}});
}

// --- design data ---

Reply Answers::version(Visit&, Json) { return says({{"cache", 1}, {"version", designVersion()}}); }

int Answers::designVersion() const { return versionOf(contents(options_.designData).value_or("")); }
