// Friends, people who would like to be one, and the blessings that go to and fro.
#include "data/Prices.h"
#include "data/records/Menus.h"
#include "practice/Presence.h"
#include <algorithm>

namespace {
using boost::json::array;

Thing& friends(Deed& d) { return d.record("friends"); }
std::string uidOf(const JsonValue& one) { return one.is_object() ? Json(one)["uid"].text() : Json(one).text(); }

array all(Deed& d, const char* list) { return friends(d).list(list); }

bool has(Deed& d, const char* list, const std::string& uid) {
    return std::ranges::any_of(all(d, list), [&](auto& one) { return uidOf(one) == uid; });
}

void add(Deed& d, const char* list, JsonValue one) { friends(d).rows(list).push_back(std::move(one)); }

JsonValue take(Deed& d, const char* list, const std::string& uid) { // null: it isn't there
    array& now = friends(d).rows(list);
    auto at = std::ranges::find(now, uid, uidOf);
    if (at == now.end()) return nullptr;
    JsonValue one = std::move(*at);
    now.erase(at);
    return one;
}

JsonObject here(Deed& d, const std::string& uid) { // they are online
    practice::noticed(d, uid);
    return {{"uid", uid}};
}

// A row of a list: from the player's card, and what the record tells of them.
JsonObject person(Deed& d, const JsonValue& one) {
    const std::string uid = uidOf(one);
    JsonObject out = d.person(uid, {"role_name", "mod", "vip", "cpi", "quality", "league_id"});
    out["league_short"] = d.card(uid).text("short_name");
    const int64_t since = practice::awaySince(d, uid, one.is_object() ? Json(one)["login_time"].big() : 0);
    out["online"] = int(!since);
    out["login_time"] = since;
    return out;
}

bool exists(Deed& d, const std::string& uid) { // some who speak in the chat of young servers have no card
    return !uid.empty() && uid != d.role.text("uid") && d.card(uid)["role_name"];
}

array people(Deed& d, const char* list) {
    array out;
    for (auto& one : all(d, list))
        out.push_back(person(d, one));
    return out;
}

void tell(Deed& d) {
    JsonObject requests;
    for (auto& one : people(d, "notify"))
        requests[uidOf(one)] = one;
    d.data = {{"friend", people(d, "friend")}, {"black", people(d, "black")}, {"notify", std::move(requests)},
        {"bless_in", people(d, "bless_in")}, {"bless_out", all(d, "bless_out")},
        {"bless_in_num", friends(d).number("bless_in_num")}};
}

void light(Deed& d) {
    const bool more = friends(d).number("bless_in_num") < d.design.number("friend_send_max"); // can be taken today
    d.light("fnotify", !all(d, "notify").empty());
    d.light("fbless", more && !all(d, "bless_in").empty());
}

// --- friendship ---

bool isFull(Deed& d) { return int(all(d, "friend").size()) >= d.design.number("friend_num_max"); }

JsonObject join(Deed& d, JsonValue one) {
    if (isFull(d)) d.refuse("friend_full");
    take(d, "others", uidOf(one));
    add(d, "friend", one);
    return person(d, one);
}

// For commands whose answer is only a list: their files contain this member.
void answer(Deed& d, array list) { friends(d).set("answer", std::move(list)); }

array strangers(Deed& d) { // the members of the factions whom the player doesn't know
    array unknown;
    const JsonValue people = d.look("Record.people", {});
    for (auto* faction : {"faction1", "faction2", "faction3"})
        for (Json one : Json(people)[faction]) {
            auto knows = [&](const char* list) { return has(d, list, one.text()); };
            const auto lists = {"friend", "notify", "others", "black"};
            if (std::ranges::none_of(lists, knows)) unknown.push_back(one.value());
        }
    return unknown;
}

void recommend(Deed& d) {
    constexpr size_t seen = 6;
    array others = all(d, "others"), some;
    if (others.size() < seen) std::ranges::copy(strangers(d), std::back_inserter(others));
    while (!others.empty() && some.size() < seen) {
        auto one = others.begin() + d.chance(int(others.size()));
        some.push_back(person(d, here(d, uidOf(*one))));
        others.erase(one);
    }
    answer(d, std::move(some));
}

void ask(Deed& d, const std::string& uid) { // they think about it for a moment
    if (has(d, "friend", uid)) d.refuse("friend_exist");
    if (!exists(d, uid)) d.refuse("player_not_exist");
    if (isFull(d)) d.refuse("friend_full");
    d.after(6 + d.chance(6), "Friend.agreex", {{"uid", uid}});
}

array everybody(Deed& d) { // whom the player can meet
    array known = strangers(d);
    for (const array& more : {all(d, "friend"), all(d, "others"), all(d, "notify"), all(d, "black"),
             d.record("ladder").list("group"), d.record("arena").list("ranking")})
        std::ranges::copy(more, std::back_inserter(known));
    for (auto& [uid, when] : d.record("chat")["spoke"].members())
        known.emplace_back(uid);
    return known;
}

void askByName(Deed& d) {
    const std::string name = d.request["role_name"].text();
    if (name == d.role.text("role_name")) d.refuse("这就是你自己");
    for (auto& one : everybody(d))
        if (d.card(uidOf(one)).text("role_name") == name) return ask(d, uidOf(one));
    d.refuse("player_not_exist");
}

void agree(Deed& d) {
    std::string uid = d.request["uid"].text();
    array joined;
    for (auto& one : all(d, "notify")) {
        if (!joined.empty() && isFull(d)) break; // the others go on waiting
        if (uid.empty() || uidOf(one) == uid) joined.push_back(join(d, take(d, "notify", uidOf(one))));
    }
    if (joined.empty()) d.refuse("player_not_exist");
    answer(d, std::move(joined));
}

void agreed(Deed& d) {
    std::string uid = d.request["uid"].text();
    if (has(d, "friend", uid)) d.refuse("friend_exist");
    take(d, "notify", uid);
    join(d, here(d, uid));
}

void part(Deed& d, const char* list) {
    std::string uid = d.request["uid"].text();
    if (take(d, list, uid).is_null()) d.refuse("player_not_exist");
    add(d, "others", boost::json::string(uid));
    d.data["uid"] = uid;
}

void forgetTalk(Deed& d, const std::string& uid) { // their words, and what was said to them alone
    auto theirs = [&](const JsonValue& line) { return uidOf(line) == uid || Json(line)["touid"].text() == uid; };
    for (auto* channel : {"list1", "list2", "list3", "list4"})
        practice::eraseIf(d.record("chat").rows(channel), theirs);
}

void ban(Deed& d) {
    std::string uid = d.request["uid"].text();
    if (!exists(d, uid)) d.refuse("player_not_exist");
    if (has(d, "black", uid)) d.refuse("这位冒险者已经在黑名单里了");
    if (int(all(d, "black").size()) >= d.design.number("black_max")) d.refuse("黑名单已经满了");
    for (auto* list : {"friend", "notify", "others"})
        take(d, list, uid);
    add(d, "black", here(d, uid));
    forgetTalk(d, uid);
}

void meet(Deed& d) { // now and then somebody would like to be a friend; the more ask already, the rarer
    array others = all(d, "others");
    if (isFull(d) || others.empty() || d.chance(int(all(d, "notify").size()))) d.refuse("player_not_exist");
    std::string uid = uidOf(others[size_t(d.chance(int(others.size())))]);
    take(d, "others", uid);
    add(d, "notify", here(d, uid));
    d.light("fnotify", 1);
}

void arrive(Deed& d) { // each day there is one more who may want to know the player
    const array unknown = strangers(d);
    if (!unknown.empty()) add(d, "others", unknown[size_t(d.chance(int(unknown.size())))]);
}

// The friends on the square.
void showOnline(Deed& d) {
    static constexpr struct {
        const char *what = "", *door = ""; // door: of the town
    } busy[] = {{"秘境里找钥匙", "MysteryPanel"}, {"迷宫里找路", "MazePanel1"}, {}, {"等阵营战", "LeagueWarPanel"},
        {"酒馆喝热汤"}, {}};
    array online;
    for (auto& one : people(d, "friend")) {
        if (!Json(one)["online"].number()) continue;
        JsonObject there = one.as_object();
        there["short_name"] = JsonValue(there["league_short"]); // the object may grow and move
        auto& [what, door] = busy[online.size() % std::size(busy)];
        auto* menu = d.design.MenusList[door];
        const bool tooYoung = menu && d.card(uidOf(one)).number("level") < menu->level;
        there["main"] = tooYoung ? "" : what;
        online.push_back(std::move(there));
    }
    d.data["online"] = std::move(online);
}

// --- blessings ---

void bless(Deed& d) {
    std::string uid = d.request["uid"].text();
    if (!has(d, "friend", uid)) d.refuse("player_not_exist");
    if (has(d, "bless_out", uid)) d.refuse("今天已经祝福过了");
    if (int(all(d, "bless_out").size()) >= d.design.number("friend_send_max")) d.refuse("num_limit");
    add(d, "bless_out", boost::json::string(uid));
    d.quest(903);
    if (d.chance(4) == 0) d.after(20 + d.chance(40), "Friend.blessnew", {{"uid", uid}});
    d.data = {{"list", array{boost::json::string(uid)}}, {"num", all(d, "bless_out").size()}};
}

void collect(Deed& d) {
    std::string uid = d.request["uid"].text();
    if (friends(d).number("bless_in_num") >= d.design.number("friend_send_max")) d.refuse("num_limit");
    if (take(d, "bless_in", uid).is_null()) d.refuse("already_got");
    friends(d).add("bless_in_num", 1);
    add(d, "bless_had", boost::json::string(uid)); // nobody blesses twice a day
    d.add("friendship", amountOf(d.design.setting("friend_bless_recv_res")));
    d.data = {{"list", array{boost::json::string(uid)}}, {"num", friends(d).number("bless_in_num")}};
}

void blessed(Deed& d) { // somebody returns a blessing, or sends one just so
    std::string uid = d.request["uid"].text();
    array known = all(d, "friend");
    if (uid.empty() && !known.empty()) uid = uidOf(known[size_t(d.chance(int(known.size())))]);
    if (!has(d, "friend", uid) || has(d, "bless_in", uid) || has(d, "bless_had", uid)) d.refuse("player_not_exist");
    add(d, "bless_in", JsonObject{{"uid", uid}});
    d.light("fbless", 1);
}

void enter(Deed& d) {
    bool knowsNobody = all(d, "friend").empty();
    d.nowAndThen(knowsNobody ? 900 : 420, 600, "Friend.notify");
    d.nowAndThen(knowsNobody ? 1500 : 260, 480, "Friend.blessnew");
}

} // namespace

Deeds FriendDeeds() {
    return {
        {"enter", enter},
        {"day",
            [](Deed& d) {
                friends(d).set({{"bless_out", array()}, {"bless_had", array()}, {"bless_in_num", 0}});
                arrive(d);
            }},
        {"doors", light},
        {"Friend.getinfo", tell},
        {"Friend.recommend", recommend},
        {"Friend.online", showOnline},
        {"Friend.addFriend",
            [](Deed& d) {
                ask(d, d.request["uid"].text());
                d.data["succ"] = array();
            }},
        {"Friend.addFriendByName", askByName},
        {"Friend.agree", agree},
        {"Friend.agreex", agreed},
        {"Friend.notify", meet},
        {"Friend.ignore", [](Deed& d) { friends(d).set("notify", array()); }},
        {"Friend.delFriend", [](Deed& d) { part(d, "friend"); }},
        {"Friend.delBlack", [](Deed& d) { part(d, "black"); }},
        {"Friend.addBlack", ban},
        {"Friend.bless", [](Deed& d) { d.request["type"].number() == 2 ? collect(d) : bless(d); }},
        {"Friend.blessnew", blessed},
    };
}
