#include "practice/Answers.h"
#include "core/login/LoginMsg.h"
#include "core/tools/GameDay.h"
#include "data/Blob.h"
#include "data/records/Factions.h"
#include "engine/system/Log.h"
#include "engine/system/Utf.h"
#include "practice/Goods.h"
#include "practice/Practice.h"
#include "practice/Presence.h"
#include "practice/servers/Bytes.h"
#include "promotions/PromotionTables.h"
#include <algorithm>
#include <chrono>

using namespace practice;

static Reply says(JsonObject data) { return {.message = {{"data", std::move(data)}}}; }
static Reply refuses(std::string_view why) { return {.message = {{"error", why}}}; }
static Reply warns(std::string_view why, std::string_view all) { // all: stays in a window until it is read
    return {.message = {{"error", why}}, .first = {{"Role.warn", {{"data", {{"msg", all}}}}}}};
}

Answers::Answers(const PracticeOptions& options, const Files& files, Players& players, World& world, std::string salt,
    std::string ticket, Log& log)
    : options_(options),
      players_(players),
      world_(world),
      replies_(files, log),
      refusals_(options.refuse),
      salt_(std::move(salt)),
      ticket_(std::move(ticket)),
      log_(log) {
    if (options.deeds) deeds_.insert(deeds_.end(), options.deeds->begin(), options.deeds->end());
}

Reply Answers::answer(Visit& visit, const std::string& command, Json data) {
    if (refusals_.hit(command)) return refuses("练习：服务器拒绝了 " + command);
    if (visit.player && events().isOver(command)) return refuses("time_over");
    auto once = atOnce();
    if (!visit.player || !hasDeed(command)) return withoutDeed(visit, command, data, Told);
    Player& player = *visit.player;
    try {
        Reply done = act(player, command, data), told = withoutDeed(visit, command, data, Expected);
        const bool refused = told.message.contains("error");
        refused ? forget(player) : keep(player);
        if (refused) return told;
        replies_.join(done.message["data"], told.message["data"], command + ".json");
        return done;
    } catch (const Refusal& refusal) {
        return refuses(refusal.why);
    }
}

Reply Answers::withoutDeed(Visit& visit, const std::string& command, Json data, Silence silence) {
    struct Row {
        std::string_view command;
        Reply (Answers::*work)(Visit&, Json);
    };
    static constexpr Row rows[] = {{"Role.getUid", &Answers::getUid}, {"Role.logins", &Answers::login},
        {"Role.loginr", &Answers::login}, {"Role.register", &Answers::makeRole}, {"Role.rename", &Answers::rename},
        {"Role.version", &Answers::version}, {"Notice.getinfo", &Answers::notices}, {"Daily.init", &Answers::newDay}};
    for (auto& row : rows)
        if (row.command == command) return (this->*row.work)(visit, data);
    return fromFile(visit, command, data, silence);
}

Reply Answers::fromFile(const Visit& visit, const std::string& command, Json data, Silence silence) {
    auto told = replies_.find(command, words(visit.player, data));
    if (!told && silence == Told)
        log_.warning("the answer to " + command + " is empty: it has no deed, and no file " + command + ".json fits");
    if (!told || told->is_null()) return says({});
    return {.message = {{"data", std::move(*told)}}};
}

// When the newest version came out, for the notices.
static int64_t released(CacheData& design) {
    int year = 0, month = 0, day = 0;
    auto& versions = design.of<PromotionTables>().ReleaseLogsList; // the newest comes first
    if (!versions.Count() ||
        std::sscanf((*versions.begin()).release_time.c_str(), "%4d-%2d-%2d", &year, &month, &day) != 3)
        return 0;
    const std::chrono::sys_days date = std::chrono::year(year) / month / day;
    constexpr int64_t morning = 10 * 3600;
    return date.time_since_epoch().count() * GameDay::length - GameDay::zone + morning;
}

static void nameFaction(CacheData& design, JsonObject& who) { // on everybody's card
    auto* faction = design.LeagueInfoList[in(who, "league_id").number()];
    who["league_name"] = faction ? faction->name : "";
    who["short_name"] = faction ? faction->short_name : "";
}

Words Answers::words(const Player* player, Json data) const {
    Words words{data.members()};
    words.now = int64_t(world_.now());
    words.since = [this, player](auto& command, JsonValue& all) {
        events().tell(command, all);
        if (command == "Version.released") all = released(world_.design());
        if (!player) return;
        player->owned.putInto(command, all);
        player->changes.putInto(command, all);
        const double lastDay = double(player->owned.day + GameDay::length - 1); // what closes then is still settled
        Events(world_.calendar(), player->owned.day ? std::min(world_.now(), lastDay) : world_.now())
            .leaveOutOver(command, all);
        if (command != "Role.info" || !Json(all)["role_name"]) return;
        nameFaction(world_.design(), all.as_object());
        player->start() == "new" ? beginToday(all) : beGrown(all);
        if (!world_.calendar().allOpen()) riseFor(all, player->owned.days());
    };
    if (!player) return words;
    words.begun = player->owned.begun;
    words.my = [this, player, role = std::make_shared<std::optional<JsonObject>>()]() -> const JsonObject& {
        if (!*role) *role = roleOf(*player);
        return **role;
    };
    return words;
}

static constexpr int64_t firstHours = 2 * 3600; // of a newcomer: their first day lasts until then, also past midnight

static bool isFirstDay(const Player& player, int64_t made, int64_t now) {
    return player.start() == "new" && (GameDay::begin(made) == GameDay::begin(now) || now < made + firstHours);
}

JsonObject Answers::roleOf(const Player& player) const {
    JsonObject role, asked = player.owned.role;
    asked["start"] = player.start();
    Words words{{{"my", asked}}};
    words.now = int64_t(world_.now());
    words.begun = player.owned.begun;
    const JsonValue first = replies_.find("Role.logins", words).value_or(JsonValue());
    for (auto* part : {&Json(first).members(), &std::as_const(asked), &player.changes.role})
        for (auto& [name, value] : *part)
            role[name] = value;
    nameFaction(world_.design(), role);
    if (int places = openPlaces(world_.design(), Json(role["level"]).number())) role["fight_max"] = places;
    role["uid"] = player.uid;
    role["user_name"] = player.account;
    role["server_id"] = player.server;
    role["server_time"] = words.now;
    role["first_day"] = int(isFirstDay(player, Json(role["reg_time"]).big(), words.now));
    const int64_t today = player.owned.day ? player.owned.day : GameDay::begin(words.now); // may last past midnight
    role["open_time"] = today - (std::max(1, Json(role["server_day"]).number()) - 1) * GameDay::length;
    return role;
}

// --- deeds ---

// The client does so after each sign-in, when a new day begins, and when the player comes back to the town. Whoever
// joins others stands before new doors, and what was paid for may wait behind one: they are told without asking.
static bool asksWhatWaits(std::string_view command) {
    constexpr std::string_view all[] = {"Role.getInfo", "ActSplendid.getinfo", "League.join", "Union.create",
        "Union.accept", "Union.apply", "Resource.fetch"};
    return std::ranges::count(all, command);
}

bool Answers::hasDeed(std::string_view name) const {
    return asksWhatWaits(name) || events().entered(name) ||
           std::ranges::any_of(deeds_, [name](auto& row) { return row.command == name; });
}

Reply Answers::act(Player& player, std::string_view name, Json request) {
    const bool isThere = player.owned.day; // enters now, or has done so before
    if (isThere && !std::exchange(player.resumed, true)) live(player, "resume", {});
    const Words known = words(&player, {});
    auto look = [&](const std::string& command, JsonObject request) -> JsonValue {
        Words words = known;
        words.known = std::move(request);
        return replies_.find(command, std::move(words)).value_or(JsonValue());
    };
    Deed deed(world_, player.owned, look, known.my(), request);
    auto all = [&](std::string_view name) {
        for (auto& row : deeds_) {
            if (row.command != name) continue;
            try {
                deed.run(row);
            } catch (const std::exception& fault) { // for example, because a record was kept by an older program
                log_.error(std::string(row.feature) + " " + std::string(name) + ": " + fault.what());
                if (name.find('.') != name.npos) deed.refuse("练习：服务器出了错"); // else the other features go on
            }
        }
    };
    if (name == "begin" || name == "enter" || name == "day") events().turnDoors(deed);
    events().visit(deed, name);
    constexpr int64_t hour = 3600;
    const auto before = int64_t(player.owned.changed);
    if (before && before / hour < int64_t(world_.now()) / hour) all("hour");
    all(name);
    if (name == "begin") all("enter");
    if (name.starts_with("WorldWar.")) all("war");
    if (asksWhatWaits(name)) all("doors");
    for (auto* next : {"paid", "level", "quest"}) // each may bring the next ones
        if (deed.brings(next)) all(next);
    return deed.end(player.changes);
}

void Answers::keep(Player& player) {
    if (!player.changes.empty()) player.change();
    player.owned.take(std::exchange(player.changes, {}));
    player.owned.changed = world_.now();
}
void Answers::forget(Player& player) { player.changes = {}; }

Reply Answers::live(Player& player, std::string_view moment, Json request) {
    try {
        Reply reply = act(player, moment, request);
        keep(player);
        return reply;
    } catch (const Refusal& refusal) {
        log_.error(std::string(moment) + ": " + refusal.why);
        return {};
    }
}

void Answers::enter(Player& player, int64_t away) {
    constexpr int64_t pause = 600; // after a shorter one only the connection was lost
    const bool first = !player.owned.day, entered = std::exchange(player.entered, true);
    if (!first && entered && away < pause) return;
    if (first) {
        player.owned.begun = int64_t(world_.now());
        player.owned.day = GameDay::begin(player.owned.begun);
        if (player.start() == "new" && options_.level) {
            player.owned.role["level"] = options_.level;
            player.owned.role["reg_time"] = player.owned.begun; // so the client's old memories don't count
        }
        awaitMidnight(player);
    }
    live(player, first ? "begin" : "enter", JsonValue{{"away", first ? 0 : away}});
}

// --- a new day ---

void Answers::awaitMidnight(Player& player) const {
    const int64_t midnight = GameDay::begin(int64_t(world_.now())) + GameDay::length;
    const int64_t least = player.start() == "new" ? player.owned.begun + firstHours : 0;
    player.owned.await({double(std::max(midnight, least) + 1), "Daily.init"});
}

Reply Answers::newDay(Visit& visit, Json) {
    if (!visit.player) return refuses("请先登录");
    Player& player = *visit.player;
    const int64_t today = GameDay::begin(int64_t(world_.now())), days = (today - player.owned.day) / GameDay::length;
    if (days < 1) return refuses("新的一天还没有开始");
    const JsonValue passed{{"days", days}};
    Reply over = live(player, "over", passed);
    events().beginAnew(player.owned, std::exchange(player.owned.day, today));
    Reply reply = live(player, "day", passed);
    std::ranges::move(over.first, std::back_inserter(reply.first));
    reply.message["data"] = {{"open_day", roleOf(player)["server_day"]}};
    awaitMidnight(player);
    return reply;
}

// --- the way into the game ---

Reply Answers::getUid(Visit& visit, Json data) {
    const Player& player = players_.of(visit.server, data["userName"].text());
    JsonObject role = roleOf(player);
    return says({{"uid", player.uid}, {"level", player.created() ? role["level"] : 0}, {"role_name", player.name()}});
}

Reply Answers::login(Visit& visit, Json data) {
    std::string account = data["userName"].text(), token = data["token"].text();
    const bool form = !options_.guarded || toNumber(world_.setting("debug")) != 0; // its token is no secret
    if (account.empty() || (token != ticket_ && !(form && token == LoginMsg::GetMD5(account + salt_)))) {
        log_.warning("the login of \"" + account + "\" has a wrong token");
        return refuses("登录凭证无效，请重新登录");
    }
    if (!players_.open())
        return warns("晨旗已经打开了", "晨旗已经在另一个窗口里打开了。请先关掉那一个，再从这里进入。");
    if (auto aside = players_.nextAside(visit.server)) {
        const std::string where = "，已经放到一边，在游戏数据文件夹的 " + aside->file + "。";
        return aside->copy ? warns("多了一份存档", "这里多了一份存档" + where + "每个角色只用自己的那一份。")
                           : warns("存档读不出来", "这里有一份存档坏了" + where + "再次进入时从头开始。");
    }
    Player& player = players_.of(visit.server, account);
    visit.player = &player;
    const int64_t away = std::max<int64_t>(0, int64_t(world_.now()) - player.seen);
    players_.see(player, world_.now());
    if (player.created()) {
        enter(player, away);
        for (auto& file : options_.push)
            push(player, file);
    }
    Reply out = says(player.created() ? roleOf(player) : JsonObject{{"create", 1}, {"server_id", player.server}});
    auto& all = out.message["data"].as_object();
    all["version"] = designVersion();
    all["cache_url"] = designDataAddress;
    all.emplace("client", 0);
    all.emplace("client_url", "");
    return out;
}

void Answers::push(Player& player, const std::string& file) const {
    const auto text = contents(file);
    if (!text) log_.error("cannot read " + file);
    const Words known = words(&player, {});
    const JsonValue list = parseCommented(text.value_or("[]"), file, log_);
    for (Json one : Json(list)) {
        JsonObject message;
        for (auto* part : {"data", "change"})
            if (auto filled = one.has(part) ? known.fill(one[part].value()) : std::nullopt)
                message[part] = std::move(*filled);
        Later next{world_.now() + one["after"].real(), one["command"].text(), one["request"].value()};
        if (!one.has("request")) next.message = std::move(message);
        player.owned.await(std::move(next));
    }
}

std::string Answers::whyNot(const Visit& visit, const std::string& name) const {
    if (!visit.player) return "请先登录";
    if (isBlank(name)) return "名字不能为空";
    if (unitsOf(name) > 7) return "名字太长了，最多 7 个字";
    if (visit.player->name() == name) return "你现在就叫这个名字";
    if (players_.nameTaken(visit.server, name) || replies_.tell("Role.info", "role_name", name))
        return "这个名字已经有人用了";
    return "";
}

Reply Answers::makeRole(Visit& visit, Json data) {
    std::string name = data["roleName"].text();
    if (auto why = whyNot(visit, name); !why.empty()) return refuses(why);
    if (visit.player->created()) return refuses("这个账号已经有角色了");
    visit.player->owned.role = {{"role_name", name}, {"major", data["major"].number(1)},
        {"reg_time", int64_t(world_.now())}};
    visit.player->change();
    return says({});
}

Reply Answers::rename(Visit& visit, Json data) {
    std::string name = data["name"].text();
    if (auto why = whyNot(visit, name); !why.empty()) return refuses(why);
    JsonObject& role = visit.player->owned.role;
    role["role_name"] = name;
    add(role, "rename_num", 1);
    visit.player->change();
    return says({{"num", role["rename_num"]}, {"name", name}});
}

// --- design data ---

Reply Answers::version(Visit&, Json) { return says({{"cache", 1}, {"version", world_.fileVersion()}}); }

// The game opens at the first notice: for a newcomer the welcome, for all others the newest one.
Reply Answers::notices(Visit& visit, Json data) {
    Reply all = fromFile(visit, "Notice.getinfo", data, Told);
    auto* told = all.message.if_contains("data");
    auto* list = told ? told->as_object().if_contains("list") : nullptr;
    if (list && std::ranges::any_of(players_.all(), &Player::created))
        std::ranges::stable_sort(list->as_array(), std::greater(), [](Json notice) { return notice["time"].big(); });
    return all;
}

int Answers::designVersion() const { return versionOf(world_.designData()); }
