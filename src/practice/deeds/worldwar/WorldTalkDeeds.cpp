// The chat of the world war, and the player's contacts there. Somebody speaks now and then while the map is looked at,
// and answers the player; blocked players are not heard.
#include "core/tools/StringUtil.h"
#include "practice/wars/Alliances.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::in, practice::People, practice::WorldMap;

enum Channel { World = 1, Country, Alliance };
constexpr int64_t mostLines = 20;

Thing& talk(Deed& d) { return d.record("worldtalk"); }
std::string listOf(int channel) { return "list" + std::to_string(channel); }

bool isBlocked(Deed& d, const std::string& uid) { return practice::contains(talk(d)["blocked"], uid); }

// --- people ---

JsonObject speaker(Deed& d, WorldMap& world, const std::string& uid) { // the speaker's part of a line
    JsonObject out = d.person(uid, {"role_name", "mod", "quality"});
    out["alliance"] = People::allianceName(world.people.allianceOf(uid));
    out["pos"] = practice::Alliances(d, world).postOf(uid);
    out["city"] = world.countryOf(uid);
    return out;
}

void role(Deed& d) { // a player's card
    WorldMap world(d);
    const std::string uid = d.request["uid"].text();
    const Thing& card = d.card(uid);
    if (!card["role_name"]) d.refuse("player_not_exist");
    d.data = speaker(d, world, uid);
    d.data["power"] = card["cpi"].value();
    d.data["text"] = card.text("sign");
    d.data["city"] = Json(d.data["city"]).text();
}

// --- contacts ---

void put(Deed& d, const char* list, const std::string& uid, bool on) {
    array& all = talk(d).rows(list);
    practice::eraseIf(all, [&](auto& one) { return one == JsonValue(uid); });
    if (on) all.push_back(JsonValue(uid));
}

void tellPeople(Deed& d, const char* list) {
    array rows;
    for (auto& uid : talk(d).list(list)) {
        JsonObject row = d.person(Json(uid).text(), {"role_name", "mod", "quality", "cpi"});
        row["server"] = "";
        rows.push_back(std::move(row));
    }
    d.data = {{"list", std::move(rows)}};
}
void contacts(Deed& d) { tellPeople(d, "contacts"); }
void blocked(Deed& d) { tellPeople(d, "blocked"); }

void change(Deed& d, const char* list, const char* other) { // nobody stands on both lists
    const bool on = d.request["type"].number() == 1;
    for (auto& uid : StringUtil::Split(d.request["uid"].text(), ',')) {
        if (uid.empty()) continue;
        if (uid == d.role.text("uid")) d.refuse("不能选自己");
        put(d, list, std::string(uid), on);
        if (on) put(d, other, std::string(uid), false);
    }
    d.data = {{"uid", d.request["uid"].text()}, {"type", d.request["type"].number()}};
}
void setContact(Deed& d) { change(d, "contacts", "blocked"); }
void setBlack(Deed& d) { change(d, "blocked", "contacts"); }

// --- the chat ---

bool hears(Deed& d, WorldMap& world, int channel) {
    return channel != Alliance || !world.people.allianceOf(d.role.text("uid")).empty();
}

void say(Deed& d, WorldMap& world, const std::string& uid, int channel, const std::string& text) {
    if (uid.empty() || !hears(d, world, channel) || isBlocked(d, uid)) return;
    JsonObject line = speaker(d, world, uid);
    line["type"] = channel;
    line["text"] = text;
    array& lines = talk(d).rows(listOf(channel));
    lines.push_back(JsonObject{{"uid", uid}, {"text", text}});
    if (lines.size() > mostLines) lines.erase(lines.begin());
    d.tell("WorldWar.chatmsg", std::move(line));
}

// The player hears them there: in the world's channel everybody, else those of the same country or alliance.
bool isNear(Deed& d, WorldMap& world, int channel, const std::string& uid) {
    const std::string own = d.role.text("uid");
    return channel == World ||
           (channel == Country ? world.countryOf(uid) == world.countryOf(own) : world.people.friends(own, uid));
}

// Returns this one, if the player hears them there; else somebody who is near. Empty: there is nobody.
std::string voice(Deed& d, WorldMap& world, int channel, const std::string& uid) {
    auto near = [&](const std::string& one) { return one != d.role.text("uid") && isNear(d, world, channel, one); };
    if (near(uid)) return uid;
    std::vector<std::string> all;
    for (Json one : Json(world.state()["people"]))
        if (near(one.text())) all.push_back(one.text());
    return all.empty() ? "" : all[size_t(d.chance(int(all.size())))];
}

void history(Deed& d) {
    WorldMap world(d);
    const int channel = d.request["type"].number();
    array lines;
    if (hears(d, world, channel))
        for (auto& said : talk(d).list(listOf(channel))) {
            const std::string uid = Json(said)["uid"].text();
            if (isBlocked(d, uid) || !isNear(d, world, channel, uid)) continue;
            JsonObject line = uid == "sys" ? JsonObject{{"uid", uid}} : speaker(d, world, uid);
            line["text"] = Json(said)["text"].value();
            lines.push_back(std::move(line));
        }
    d.data = {{"type", channel}, {"list", std::move(lines)}};
    talk(d).set("listened", int64_t(d.now()));
    d.goOn(14, "WorldWar.talk");
}

void speak(Deed& d) { // the player does
    WorldMap world(d);
    const int channel = d.request["type"].number();
    const std::string text = d.request["text"].text();
    if (!hears(d, world, channel)) d.refuse("请先加入一个同盟");
    if (text.empty()) d.refuse("说点什么吧");
    talk(d).add("spoken", 1);
    say(d, world, d.role.text("uid"), channel, text);
    d.after(3 + d.chance(4), "WorldWar.answer", {{"type", channel}, {"place", int(text.find("[url=") != text.npos)}});
}

void answer(Deed& d) {
    static constexpr const char* words[] = {"收到，汤喝完就来。", "好，老地方见。", "算我一个。", "稳住，灯还亮着。"};
    static constexpr const char* ways[] = {"看见了，马上出发。", "我的部队离那里最近，先走一步。",
        "路上有河，绕一下就到。"};
    static constexpr const char* who[] = {"105344", "105905", "101544", "102901"};
    WorldMap world(d);
    const char* text =
        d.request["place"].number() ? ways[d.chance(std::size(ways))] : words[d.chance(std::size(words))];
    const int channel = d.request["type"].number();
    say(d, world, voice(d, world, channel, who[d.chance(std::size(who))]), channel, text);
}

struct Talk {
    const char* uid;
    int channel;
    const char* text;
};
constexpr Talk talks[] = {
    {"105230", World, "赤石堡今晚点灯，路过的进来喝口热的。"},
    {"105344", Alliance, "那座城的守军快醒了，谁还有体力？"},
    {"105911", Country, "渡口下雨，行军记得带伞。"},
    {"105905", Alliance, "今晚我站岗，放心睡。"},
    {"105977", World, "还没有同盟收我吗？我会煮面。"},
    {"105922", World, "王都的街灯又亮了一排，你们看见了吗？"},
    {"102901", Country, "等等我，部队还在半路。"},
    {"101544", Alliance, "[url=433,835][u](433,835)[/u][/url] 那边木头很多。"},
    {"105003", World, "城门修好了，锤子没找到。"},
    {"105933", Country, "前线的各位，面包已经上路。"},
    {"105452", World, "谁捡到一只鸽子？腿上绑着我的信。"},
    {"105905", Alliance, "伤兵都回来了，明天还能打。"},
    {"104108", World, "石料换粮食，老价钱。"},
    {"105894", Country, "新来的邻居，有空过来喝汤。"},
    {"103222", World, "今晚月亮很圆，适合赶路。"},
    {"101544", Alliance, "谁的部队闲着？一起去看看那座城。"},
    {"105783", World, "打完仗记得把城门带上。"},
    {"105911", Country, "听说有人在山脚挖到了火之玉。"},
    {"105117", World, "云驿的信差今天多跑了一趟。"},
    {"105344", Alliance, "科技别忘了研究，灯油我出。"},
};

void chat(Deed& d) { // one after the other, as long as the player looks at the map or listens
    WorldMap world(d);
    constexpr int patience = 700;
    const int64_t there = std::max(Json(world.state()["looked"]).big(), talk(d).number("listened"));
    if (there + patience < int64_t(d.now())) return;
    auto& one = talks[size_t(talk(d).number("turn")) % std::size(talks)];
    talk(d).add("turn", 1);
    say(d, world, voice(d, world, one.channel, one.uid), one.channel, one.text);
    d.goOn(24 + d.chance(24), "WorldWar.talk");
}

} // namespace

Deeds WorldTalkDeeds() {
    return {
        {"WorldWar.role", role},
        {"WorldWar.getContactList", contacts},
        {"WorldWar.getBlacklist", blocked},
        {"WorldWar.setContact", setContact},
        {"WorldWar.setBlack", setBlack},
        {"WorldWar.getChatList", history},
        {"WorldWar.chat", speak},
        {"WorldWar.answer", answer},
        {"WorldWar.talk", chat},
    };
}
