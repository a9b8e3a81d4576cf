// The mail of the world war: threads with other players, letters of officers to the alliance, and letters of the game
// with gifts. The player gets answers, and while the map is looked at somebody writes now and then.
#include "core/tools/GameDay.h"
#include "practice/wars/Alliances.h"
#include "worldwar/society/alliance/AlliancePost.h"

namespace {
using boost::json::array;
using practice::in, practice::People, practice::WorldMap;
enum Kind { Personal = 1, Alliance, Game };

Thing& post(Deed& d) { return d.record("worldpost"); }
std::string own(Deed& d) { return d.role.text("uid"); }
int64_t now(Deed& d) { return int64_t(d.now()); }

std::string nameOf(Deed& d, const std::string& uid) { return d.card(uid).text("role_name"); }
std::string allianceOf(Deed& d) { return People(d).allianceOf(own(d)); }

void countUnread(Deed& d) {
    int unread[] = {0, 0, 0};
    for (auto& letter : post(d).rows("list"))
        if (const int type = Json(letter)["type"].number();
            Json(letter)["isnew"].number() && type >= Personal && type <= Game)
            unread[type - 1] = 1;
    for (int type = Personal; type <= Game; ++type) // WorldWar.tips.post.json tells them
        post(d).set("new" + std::to_string(type), unread[type - 1]);
}

// Changes one letter; false: there is none like that.
template <class Which, class What> bool change(Deed& d, Which which, What what) {
    array& all = post(d).rows("list");
    auto found = std::ranges::find_if(all, [&](auto& letter) { return which(Json(letter)); });
    if (found == all.end()) return false;
    what(found->as_object());
    countUnread(d);
    return true;
}

auto called(const std::string& id) {
    return [id](Json letter) { return letter["id"].text() == id; };
}

void add(Deed& d, JsonObject letter) { // the newest one first
    post(d).add("last", 1);
    letter["id"] = std::to_string(post(d).number("last"));
    letter["time"] = now(d);
    array& all = post(d).rows("list");
    practice::makeRoom(all, 60, [](auto& old) { return !in(old, "res").text().empty(); });
    all.insert(all.begin(), std::move(letter));
    countUnread(d);
}

void tellList(Deed& d) {
    WorldMap world(d);
    practice::Alliances alliances(d, world);
    const int type = d.request["type"].number();
    array list;
    for (auto& letter : post(d).list("list")) {
        if (Json(letter)["type"].number() != type) continue;
        JsonObject told = letter.as_object();
        if (type == Alliance) { // only letters from officers of the player's alliance
            const std::string from = Json(letter)["fuid"].text();
            const int pos = alliances.postOf(from);
            const bool ours = !alliances.ownId().empty() && world.people.allianceOf(from) == alliances.ownId();
            if (!ours || !AlliancePost::officer(pos)) continue;
            told["pos"] = pos;
        }
        if (type != Game) told["title"] = nameOf(d, Json(letter)["fuid"].text());
        told.erase("thread");
        list.push_back(std::move(told));
    }
    d.data = {{"type", type}, {"list", std::move(list)}};
}

void tellThread(Deed& d) {
    array list;
    auto tell = [&](JsonObject& letter) {
        for (Json line : Json(letter["thread"])) {
            JsonObject told = line.value().as_object();
            told["title"] = nameOf(d, Json(told["from"]).text());
            list.push_back(std::move(told));
        }
    };
    if (!change(d, called(d.request["id"].text()), tell)) d.refuse("这封信已经不在了");
    d.data = {{"list", std::move(list)}};
}

void read(Deed& d) {
    change(d, called(d.request["id"].text()), [](JsonObject& letter) { letter["isnew"] = 0; });
}

void fetch(Deed& d) { // the letter keeps no gifts
    std::string gifts;
    auto take = [&](JsonObject& letter) { gifts = Json(std::exchange(letter["res"], "")).text(); };
    change(d, called(d.request["id"].text()), take);
    if (gifts.empty()) d.refuse("礼物已经领过了");
    d.give(gifts);
}

// --- writing ---

void say(Deed& d, const std::string& with, const std::string& from,
    const std::string& text) { // adds to the thread with them
    const bool fresh = from != own(d);
    const JsonObject line{{"from", from}, {"time", now(d)}, {"text", text}};
    auto between = [&](Json letter) { return letter["type"].number() == Personal && letter["fuid"].text() == with; };
    auto append = [&](JsonObject& letter) {
        letter["thread"].as_array().push_back(line);
        letter["text"] = text;
        letter["time"] = now(d);
        letter["isnew"] = int(fresh);
    };
    if (change(d, between, append)) { // the newest one first
        array& all = post(d).rows("list");
        std::stable_partition(all.begin(), all.end(), [&](auto& letter) { return between(Json(letter)); });
        return;
    }
    add(d, {{"type", Personal}, {"fuid", with}, {"text", text}, {"res", ""}, {"isnew", int(fresh)},
               {"thread", array{line}}});
}

void send(Deed& d) {
    const std::string text = d.request["text"].text();
    std::string to = d.request["to"].text(); // a player's uid, or the id of the letter that is answered
    if (d.request["type"].number() == Alliance) {
        WorldMap world(d);
        if (allianceOf(d).empty()) d.refuse("请先加入一个同盟");
        if (!AlliancePost::officer(practice::Alliances(d, world).postOf(own(d))))
            d.refuse("只有同盟的头领才能写给大家");
        return add(d, {{"type", Alliance}, {"fuid", own(d)}, {"text", text}, {"res", ""}, {"isnew", 0}});
    }
    change(d, called(to), [&](JsonObject& letter) { to = Json(letter["fuid"]).text(); });
    if (to.empty()) d.refuse("还没有选收信人");
    if (nameOf(d, to).empty()) d.refuse("信鸽找不到这个人");
    say(d, to, own(d), text);
    constexpr double least = 8;
    d.after(least + d.chance(8), "WorldWar.msg", {{"from", to}});
}

std::string placed(Deed& d, std::string text) { // {place}: a tile near the player's city
    constexpr std::string_view place = "{place}";
    const WorldPos near = WorldMap(d).home() + WorldPos{-2, -3};
    if (const size_t at = text.find(place); at != text.npos)
        text.replace(at, place.size(), "(" + std::to_string(near.x) + "," + std::to_string(near.y) + ")");
    return text;
}

bool written(Deed& d, const std::string& text) {
    return std::ranges::any_of(post(d).rows("list"), [&](auto& letter) { return Json(letter)["text"].text() == text; });
}

// Every few days an officer writes to the player's alliance, and the game with a gift. False: nothing is due.
bool writeToAll(Deed& d) {
    static const struct {
        Kind type;
        const char *text, *res = "";
    } letters[] = {
        {Alliance, "今晚有空的，到城墙上站一会儿。汤在炉子上。"},
        {Alliance, "粮仓满了一半，谢谢种地的各位。\n空着的田，谁路过谁浇一下。"},
        {Alliance, "新来的伙伴找不到路，看见了请带一程。"},
        {Alliance, "科技又往前走了一步，灯也亮了一点。"},
        {Game, "商队经过你的土地，没有人收他们的过路钱。\n他们留下了这些。", "2:wood:3000;2:food:3000"},
        {Game, "山那边的矿工听说了你的旗，托信鸽带来一小袋。", "2:iron:1500;2:rock:1500"},
        {Game, "这一车麦子，有一半是从你家旁边的田里收的。", "2:food:5000"},
    };
    constexpr int64_t rest = 3 * GameDay::length;
    WorldMap world(d);
    practice::Alliances alliances(d, world);
    std::string officer;
    for (auto& uid : alliances.members(alliances.ownId()))
        if (uid != own(d) && AlliancePost::officer(alliances.postOf(uid))) officer = uid;
    for (const Kind type : {Alliance, Game}) {
        auto recent = [&](Json letter) {
            return letter["type"].number() == type && letter["time"].big() + rest > now(d);
        };
        if ((type == Alliance && officer.empty()) || std::ranges::any_of(post(d).list("list"), recent)) continue;
        const auto* letter = letters + d.chance(std::size(letters));
        while (letter->type != type)
            letter = letters + d.chance(std::size(letters));
        add(d, {{"type", int(type)}, {"fuid", type == Alliance ? officer : ""}, {"text", letter->text},
                   {"res", letter->res}, {"isnew", 1}});
        d.data = {{"type", int(type)}};
        return true;
    }
    return false;
}

void write(Deed& d) { // somebody writes to the player
    static constexpr const char* answers[] = {"收到，信鸽很精神，我喂了它一把麦子。", "好，日落前在{place}见。",
        "今晚守关，明早再说。", "哈哈，你的字比上次好看多了。"};
    static constexpr const char* news[] = {"你家旁边{place}的风景很好，要不要一起去看看？",
        "粮食多出来一车，拿铁矿换吗？", "路过你家，城门上的旗很好看。", "我家的鸡飞到你那边了，看见请喂它一把。",
        "信鸽认得路了，以后常写。", "锤子借你用两天，别弄丢了。"};
    std::string from = d.request["from"].text(), text;
    if (from.empty()) { // no two write the same; when all have written theirs, one of them does each day
        if (writeToAll(d)) return;
        std::vector<std::string> fresh;
        for (auto* line : news)
            if (std::string one = placed(d, line); !written(d, one)) fresh.push_back(std::move(one));
        if (fresh.empty() && post(d).number("wrote") < d.today())
            fresh.push_back(placed(d, news[d.chance(std::size(news))]));
        const auto people = in(WorldMap(d).state(), "people"); // last, as whatever looks up a record may move it
        if (!people.size() || fresh.empty()) d.refuse("没有人写信");
        from = people[size_t(d.chance(int(people.size())))].text();
        if (practice::contains(d.record("worldtalk")["blocked"], from)) d.refuse("没有人写信");
        text = fresh[size_t(d.chance(int(fresh.size())))];
        post(d).set("wrote", now(d));
    } else {
        text = placed(d, answers[d.chance(std::size(answers))]);
    }
    say(d, from, from, text);
    d.data = {{"type", Personal}};
}

} // namespace

Deeds WorldPostDeeds() {
    return {
        {"WorldWar.getmsgList", tellList},
        {"WorldWar.getMsgReply", tellThread},
        {"WorldWar.readMsg", read},
        {"WorldWar.fetchMsgRes", fetch},
        {"WorldWar.sendMsg", send},
        {"WorldWar.msg", write},
    };
}
