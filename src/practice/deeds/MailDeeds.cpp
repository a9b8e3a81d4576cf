// The player's letters and the gifts in them. Now and then somebody writes.
#include "core/tools/GameDay.h"
#include "practice/Events.h"
#include "practice/Gossip.h"
#include "practice/Letters.h"

namespace {

using Mails = boost::json::array;
using practice::in;

Mails& mailsOf(Deed& d) { return d.record("mail").rows("list"); }

JsonObject& mailOf(Deed& d) { // the one that the player has opened
    JsonObject* mail = d.record("mail").row("list", d.request["id"].number());
    if (!mail) d.refuse("这封信已经不在了");
    (*mail)["read"] = true;
    return *mail;
}

void claim(Deed& d, JsonObject& mail) {
    d.give(in(mail, "attachment").text());
    mail["state"] = int(EmailData::Claimed);
}

void read(Deed& d) {
    JsonObject& mail = mailOf(d);
    if (!in(mail, "state").number()) mail["state"] = int(EmailData::Opened);
}

void fetch(Deed& d) {
    JsonObject& mail = mailOf(d);
    if (!practice::hasGift(mail)) d.refuse("礼物已经领过了");
    claim(d, mail);
}

void throwAway(Deed& d, bool which(Json mail)) {
    Mails gone;
    const int64_t seen = d.record("mail").number("seen");
    practice::eraseIf(mailsOf(d), [&](Json mail) {
        if (!which(mail)) return false;
        if (mail["id"].big() > seen) d.role.add("email", -1);
        gone.push_back(mail["id"].value());
        return true;
    });
    if (!gone.empty()) d.tell("RoleEmail.delete", {{"delete", std::move(gone)}});
}

void batch(Deed& d) { // claims all gifts; letters that were read and whose gifts were claimed before are thrown away
    throwAway(d, [](Json mail) { return mail["state"].number() == EmailData::Claimed && mail.has("read"); });
    for (auto& mail : mailsOf(d))
        if (practice::hasGift(mail.as_object())) claim(d, mail.as_object());
}

const practice::Letter* nextOfFriends(Deed& d) { // null: all who have something to tell have written
    // events of the road
    static constexpr int slime = 1, boar = 6;
    static const struct {
        practice::Letter letter;
        int after = 0; // the event that it is about
    } letters[] = {
        {{"磨坊主的字条", "史莱姆走了，面粉又是白的。\n有空来吃饼。", "3:food_1:3"}, slime},
        {{"面包店的回礼", "多亏你，磨坊又送来了白面粉。这是刚出炉的。\n趁热！", "3:food_1:5;2:coin:2000"}, slime},
        {{"月亮请假了的来信", "今晚我请假，路灯就拜托你了。\n带上这些，路上吃。", "3:food_1:3"}},
        {{"米娅的明信片", "星星我数到一半睡着了，剩下的归你。", "3:food_1:2"}},
        {{"艾琳的便条", "旗子我洗好了，挂在城门上。\n训练别偷懒。", "2:gold:20"}},
        {{"铁匠铺的试用品", "新来的徒弟多打了一锤，成品没法看。\n材料是好的，都在信里。", "3:iron_ore:4"}},
        {{"旅行商人的明信片", "远海孤岛的日落很好看，替你多看了一会儿。", ""}},
        {{"稻草人田来信", "野猪没有再来。\n稻草人让我转告你：帽子随时可以借。", "2:coin:1500"}, boar},
        {{"捡到的骰子", "在秘境门口捡到的，上面有你的旗印。\n我掷了一次，是六。", "3:dice:1"}},
        {{"托比的作业", "艾琳让我写一百个字：今天我很勇敢。\n今天我很勇敢。……剩下的下次写。", ""}},
        {{"灯油铺的账单", "你上次买的灯油，已经有人替你付过了。\n他说：路上亮一点。", "2:gold:10"}},
        {{"没有署名的画", "画上是你和旗子。旗子画得比你好。", ""}},
    };
    const Json sent = d.record("mail")["sent"];
    const int64_t cleared = practice::eventsCleared(d);
    auto next =
        std::ranges::find_if(letters, [&](auto& one) { return !sent.has(one.letter.title) && one.after <= cleared; });
    return next == std::end(letters) ? nullptr : &next->letter;
}

void awaitFriend(Deed& d, int64_t then) { d.after(double(then) - d.now(), "RoleEmail.new", {{"at", then}}); }

// Friends write three letters while one gets to know the town, then one each day, as long as somebody has something to
// tell.
void write(Deed& d) {
    auto* next = nextOfFriends(d);
    if (!next) d.refuse("没有人写信");
    constexpr int64_t rest = 1200;
    const int64_t now = int64_t(d.now()), time = std::max(d.request["at"].big(now), now - GameDay::length);
    practice::Letter letter = *next;
    letter.time = time;
    practice::post(d, letter);
    JsonObject& sent = d.record("mail").part("sent");
    sent[letter.title] = 1;
    if (sent.size() < 3) awaitFriend(d, time + rest);
}

void missPlayer(Deed& d) { // who comes back after weeks
    const int64_t last = int64_t(d.now()) - d.request["away"].big(),
                  days = (d.today() - GameDay::begin(last)) / GameDay::length;
    const int64_t weeks = std::min<int64_t>(days / 7, 4);
    if (!weeks) return;
    practice::post(d,
        {"艾琳的信", "你走了" + std::to_string(days) + "天。城门的灯每晚都有人点，轮到谁谁就去。\n先喝碗汤，路不急。",
            "3:food_3:" + std::to_string(3 * weeks) + ";3:call_ticket:" + std::to_string(2 * weeks),
            d.today() + practice::morning});
}

// --- letters of the day: "days" have passed since the last one ---

void writeOnWednesday(Deed& d, int64_t days) {
    static const practice::Letter letters[] = {
        {"小满的来信", "这周的麦子又高了一截。\n你不在的时候，我替你量过。", "3:food_2:2"},
        {"铁匠老周的字条", "炉子修好了，头两把锤子留给你。\n别让托比先看见。", "3:forge_hammer:2"},
        {"塞西莉的药方", "睡前一碗热汤，少吹夜风。\n不苦，我试过。", "3:food_2:3"},
        {"云上邮差的明信片", "这张走了三百里，请原谅它卷了边。", "2:coin:3000"},
        {"北境来信", "雪停了一天，大家都跑出来晒被子。\n寄你一块冰，路上大概化了。", ""},
        {"托比的第二份作业", "艾琳让我写一个勇敢的人。\n我写了你。她说字太少。", "3:food_1:5"},
        {"半块饼干的来信", "另外半块在路上碎了。\n先吃面包吧。", "3:food_1:3"},
        {"灯油铺的月结", "这个月的灯油用得比上个月多。\n看来晚上回来的人多了。", "2:gold:20"},
    };
    constexpr int wednesday = 3, week = 7;
    const int64_t since = (GameDay::weekday(d.today()) - wednesday + week) % week;
    if (since >= days || nextOfFriends(d)) return;
    const int64_t day = d.today() - since * GameDay::length;
    practice::Letter letter = letters[size_t(day / GameDay::length / week) % std::size(letters)];
    letter.time = day + practice::morning;
    practice::post(d, letter);
}

constexpr std::string_view notice = "城门口的告示"; // there is one, and it is up to date

std::string newsOf(Deed& d) { // on the first day no event is open
    return d.isFirstDay() ? "" : practice::Events(d.calendar(), d.now()).news(d, d.record("mail").part("told"));
}

void writeOfTheDay(Deed& d) {
    constexpr int daytime = 12 * 3600;
    writeOnWednesday(d, d.request["days"].big());
    if (nextOfFriends(d)) awaitFriend(d, d.today() + practice::morning + d.chance(daytime));
    const std::string news = newsOf(d);
    if (news.empty()) return;
    throwAway(d, [](Json mail) { return mail["title"].text() == notice; });
    practice::post(d, {std::string(notice), "告示牌换了新的一张：" + news, "", d.today() + practice::morning});
}

void tell(Deed& d) {
    d.data["list"] = mailsOf(d);
    d.record("mail").set("seen", d.record("mail").number("last"));
    d.role.set("email", 0); // the dot goes out
}

void begin(Deed& d) {
    newsOf(d); // who knows the town has seen what is open
    d.after(240, "RoleEmail.new");
}

} // namespace

Deeds MailDeeds() {
    return {
        {"begin", begin},
        {"enter", missPlayer},
        {"day", writeOfTheDay},
        {"RoleEmail.getlist", tell},
        {"RoleEmail.read", read},
        {"RoleEmail.fetch", fetch},
        {"RoleEmail.batch", batch},
        {"RoleEmail.new", write},
    };
}
