// The chat: the player hears their own words like everybody, some people answer in private, and others say something or
// hand out a red packet now and then.
#include "data/records/Events.h"
#include "practice/Gossip.h"
#include "practice/Presence.h"
#include "practice/wars/Faction.h"
#include "practice/wars/Orders.h"
#include <span>

using practice::hears;

namespace {

using Lines = boost::json::array;

enum Channel { World = 1, Faction, Private, Knights };
constexpr int64_t mostLines = 20;

std::string listOf(int channel) { return "list" + std::to_string(channel); }

bool unwanted(Deed& d, const std::string& uid) { // the player has blocked them
    for (Json one : d.record("friends")["black"])
        if (one["uid"].text() == uid) return true;
    return false;
}

// A line as everybody reads it: with whoever said it as they are by now. The server's own lines tell who speaks.
JsonObject told(Deed& d, Json said) {
    JsonObject line = said.members();
    const std::string uid = said["uid"].text(), to = said["touid"].text();
    const Thing& who = d.card(uid);
    if (!who["role_name"]) return line;
    line["name"] = who.text("role_name");
    for (auto* member : {"mod", "quality", "vip", "short_name"})
        line[member] = who[member].value();
    line["position"] = practice::postOf(d, uid);
    line["uname"] = practice::Orders(d).nameOf(uid);
    if (to.empty()) return line;
    line["toname"] = d.card(to).text("role_name");
    line["toquality"] = d.card(to).number("quality");
    return line;
}

void say(Deed& d, const std::string& uid, int channel, std::string_view msg, const std::string& to = "") {
    if (unwanted(d, uid)) return;
    Thing& chat = d.record("chat");
    chat.add("said", 1);
    practice::noticed(d, uid);
    JsonObject line{{"at", chat.number("said")}, {"type", channel}, {"uid", uid}, {"msg", msg}};
    if (!to.empty()) line["touid"] = to;
    d.tell("Chat.msg", told(d, JsonValue(line)));
    Lines& lines = chat.rows(listOf(channel));
    lines.push_back(std::move(line));
    if (lines.size() > mostLines) lines.erase(lines.begin());
}

// --- what the player says ---

void send(Deed& d) {
    const int channel = d.request["type"].number();
    const std::string to = channel == Private ? d.request["uid"].text() : "";
    if (!hears(d, channel)) d.refuse(channel == Faction ? "请先加入一个阵营" : "请先加入一个骑士团");
    if (channel == Private) {
        if (!d.card(to)["role_name"]) d.refuse("player_not_exist");
        d.after(3 + d.chance(4), "Chat.answer", {{"uid", to}});
    }
    say(d, d.role.text("uid"), channel, d.request["msg"].text(), to);
}

void answer(Deed& d) { // they answer in private
    static constexpr const char* words[] = {"在呢在呢，刚喂完英雄。", "好呀，等我把这碗汤喝完。",
        "哈哈，我也是这么想的。", "明晚八点，老地方，记得带灯。", "你说得对，我去试试。", "先不说了，首领醒了！"};
    say(d, d.request["uid"].text(), Private, words[d.chance(std::size(words))], d.role.text("uid"));
}

// --- what others say ---

void talk(Deed& d) {
    if (auto line = practice::gossip(d)) say(d, line->uid, line->channel, line->msg);
}

void tellLogs(Deed& d) { // all that was said until now
    for (int channel : {World, Faction, Private, Knights}) {
        Lines lines;
        if (hears(d, channel))
            for (Json line : d.record("chat")[listOf(channel)])
                lines.push_back(told(d, line));
        d.data[listOf(channel)] = std::move(lines);
    }
}

void tellAll(Deed& d) { // the last lines of some channels, for the town
    std::string types = d.request["types"].text();
    Thing& chat = d.record("chat");
    std::vector<JsonValue> all;
    for (int channel : {World, Faction, Private, Knights})
        if (hears(d, channel) && types.find(std::to_string(channel)) != types.npos)
            std::ranges::copy(chat.list(listOf(channel)), std::back_inserter(all));
    std::ranges::stable_sort(all, {}, [](auto& line) { return Json(line)["at"].number(); });
    constexpr size_t most = 8;
    Lines last;
    for (auto& line : std::span(all).last(std::min(all.size(), most)))
        last.push_back(told(d, line));
    d.data["list"] = std::move(last);
}

// --- red packets ---

void tellPacket(Deed& d) { // the packet that has been open for the longest time
    Thing& chat = d.record("chat");
    for (auto& [member, value] : chat["open"][0].members())
        d.data[member] = value;
    for (auto* member : {"my", "mycount"})
        d.data[member] = chat.number(member);
}

void open(Deed& d, int packet, int channel, const std::string& name, int64_t quality) { // hands out a packet
    Thing& chat = d.record("chat");
    chat.add("packets", 1);
    chat.rows("open").push_back({{"id", "p" + std::to_string(chat.number("packets"))}, {"cfgid", packet},
        {"type", channel}, {"name", name}, {"quality", quality}});
    d.role.set("redpacket", 1);
    d.tell("Chat.redpacket", {{"type", channel}});
}

void handOut(Deed& d) {
    Thing& chat = d.record("chat");
    if (chat.number("mycount") <= 0) d.refuse("没有可以发的红包");
    int packet = int(chat.number("my")), channel = d.request["type"].number();
    chat.add("mycount", -1);
    if (!chat.number("mycount")) chat.set("my", 0);
    open(d, packet, channel, d.role.text("role_name"), d.role.number("quality"));
    d.data["next"] = chat.number("my");
}

void grab(Deed& d) {
    Thing& chat = d.record("chat");
    Lines& all = chat.rows("open");
    Json first = chat["open"][0];
    bool there = first && first["id"].text() == d.request["id"].text();
    if (there) {
        if (auto* packet = d.design.RedPacketList[first["cfgid"].number()]) d.give(packet->res);
        all.erase(all.begin());
        if (all.empty()) d.role.set("redpacket", 0);
    }
    tellPacket(d);
    d.data["done"] = int(there);
}

// Rows of red_packet. On a newcomer's first day there are only sweets, as the diamonds for the first ten golden
// summonings are earned on the road. Later most are sweets, too: an evening's packets bring as much as its tasks.
enum Packet { Small = 1, Double, Full, Sweet };

Packet nextPacket(Deed& d) {
    if (d.isFirstDay()) return Sweet;
    const int luck = d.chance(100);
    return luck < 1 ? Full : luck < 5 ? Double : luck < 20 ? Small : Sweet;
}

void bring(Deed& d) { // somebody hands out a red packet
    if (d.record("chat")["open"].size()) d.refuse("还有红包没有抢完");
    static constexpr const char* givers[] = {"101820", "103015", "101902"};
    const Thing& giver = d.card(givers[d.chance(std::size(givers))]);
    open(d, nextPacket(d), World, giver.text("role_name"), giver.number("quality"));
}

void enter(Deed& d) {
    d.nowAndThen(25, 40, "Chat.talk");
    d.nowAndThen(180, 200, "Chat.bring");
}

} // namespace

Deeds ChatDeeds() {
    return {
        {"enter", enter},
        {"doors", [](Deed& d) { d.light("redpacket", d.record("chat")["open"].size() > 0); }},
        {"Chat.send", send},
        {"Chat.answer", answer},
        {"Chat.talk", talk},
        {"Chat.logs", tellLogs},
        {"Chat.all", tellAll},
        {"Chat.getredpacket", tellPacket},
        {"Chat.sendredpacket", handOut},
        {"Chat.recvredpacket", grab},
        {"Chat.bring", bring},
    };
}
