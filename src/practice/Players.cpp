#include "practice/Players.h"
#include "core/tools/GameDay.h"
#include "engine/system/Files.h"
#include "practice/Calendar.h"
#include <algorithm>
#include <cmath>
#include <ctime>

using namespace practice;

std::string_view Player::start() const {
    switch (server) {
    case 10: return "new";   // the newest server: level 1 on the first day
    case 9: return "king";   // grown, as in all cases below; king of a faction, leads an order
    case 3: return "member"; // a plain member of both
    case 2: return "alone";  // in no faction and no order
    default: return "free";  // for states that need yet another role
    }
}

static constexpr int rolesOfServer = 100000; // a uid begins with the number of its server
static const std::string roles = "roles/", told = "told/", ending = ".json"; // see Players.h

static std::string fileOf(const Player& player) { return player.uid + ending; }

Players::Players(Files& files, double clock) : files_(files), clock_(clock) {
    if (!open()) read();
}

Players::~Players() {
    finish();
    rests_ = {};
    for (auto& player : all_)
        player.unsaved |= player.entered; // when they left
    save();
    finish();
}

bool Players::open() {
    if (held_) return true;
    held_ = files_.hold(lock);
    if (held_) read();
    return bool(held_);
}

// --- what is kept ---

static std::string textOf(const Player& player) {
    JsonValue all = toJson(player);
    all.as_object()["owned"] = player.owned.told();
    return boost::json::serialize(all);
}

// Earlier programs have kept apart who somebody is. False: it is damaged.
static bool takeOver(Player& player, Json role) {
    for (auto& [name, value] : role.members())
        player.owned.role.emplace(name, value);
    return !role || role.isObject();
}

// Earlier programs have called the player "me" in what some features remember.
static void callByUid(JsonValue& all, const std::string& uid) {
    if (all == JsonValue("me")) all = uid;
    if (auto* rows = all.if_array())
        for (auto& row : *rows)
            callByUid(row, uid);
    JsonObject* members = all.if_object();
    if (!members) return;
    for (auto& [name, value] : *members)
        if (!value.is_string() || name == "uid" || name == "from") callByUid(value, uid); // else somebody wrote it
    if (JsonValue* own = members->if_contains("me")) {
        JsonValue value = std::move(*own);
        members->erase("me");
        members->emplace(uid, std::move(value));
    }
}

static std::optional<Player> playerIn(std::string_view text) {
    boost::json::error_code ec;
    const JsonValue saved = boost::json::parse(text, ec);
    auto player = Json(saved).as<Player>();
    auto owned = Owned::read(Json(saved)["owned"]);
    const bool known = player.server && !player.account.empty() && !player.uid.empty();
    if (ec || !known || !owned) return {};
    player.owned = std::move(*owned);
    if (!takeOver(player, Json(saved)["role"])) return {};
    auto& records = player.owned.records; // earlier programs have called some differently
    for (auto& [before, now] : {std::pair("calendar", "sign"), {"newcomer", "crazy7"}, {"sevendays", "7day"}}) {
        auto record = records.extract(before);
        if (!record) continue;
        record.key() = now;
        records.insert(std::move(record));
    }
    for (auto* feature : {"arena", "ladder", "kingwar", "worldwar", "worldpost", "alliance"})
        if (auto known = records.find(feature); known != records.end())
            for (auto& [name, value] : known->second)
                callByUid(value, player.uid);
    for (auto& next : player.owned.later)
        callByUid(next.request, player.uid);
    return player;
}

static Owned whoIs(const Player& player) {
    Owned owned;
    for (auto* name : {"role_name", "major", "sign", "rename_num", "reg_time"})
        if (auto* known = player.owned.role.if_contains(name)) owned.role[name] = *known;
    return owned;
}

void Players::read() {
    all_.clear();
    for (auto& name : files_.kept(roles)) {
        if (!name.ends_with(ending)) continue;
        auto player = playerIn(files_.load(roles + name).value_or(""));
        if (!player || fileOf(*player) != name) {
            const int uid = numberIn(name);
            setAside(roles + name, uid / rolesOfServer, player || name != std::to_string(uid) + ending);
            continue;
        }
        all_.push_back(std::move(*player));
    }
    readTold();
    const double now = clock_ > 0 ? clock_ : double(std::time(nullptr));
    for (auto& player : all_) {
        if (!files_.keeps()) player.owned = whoIs(player);
        // The clock was wrong the last time, unless it is wrong now: then time goes on from the last change.
        if (now >= Calendar::firstWeek && player.owned.changed > now + GameDay::length) {
            const int64_t days = std::llrint((player.owned.changed - now) / GameDay::length);
            player.seen -= days * GameDay::length;
            player.owned.goBack(days * GameDay::length);
            auto& made = player.owned.role["reg_time"];
            made = std::min(Json(made).big(), int64_t(now));
        }
    }
    readEarlier();
}

void Players::readTold() {
    for (auto& name : files_.kept(told)) {
        auto player = name.ends_with(ending) ? playerIn(files_.load(told + name).value_or("")) : std::nullopt;
        if (!player) continue;
        Player& known = of(player->server, player->account);
        if (known.owned.changed > player->owned.changed) continue;
        known = std::move(*player);
        known.change();
    }
}

void Players::readEarlier() {
    static constexpr const char* file = "practice.json";
    boost::json::error_code ec;
    const JsonValue saved = boost::json::parse(files_.load(file).value_or("[]"), ec);
    if (!saved.is_array()) setAside(file, 0, false);
    for (Json one : Json(saved)) {
        auto player = one.as<Player>();
        if (!takeOver(player, one["role"]) || find(player.server, player.account)) continue;
        for (auto* amount : {"level", "cpi", "gold", "ticket"}) // they didn't count
            player.owned.role.erase(amount);
        player.change();
        all_.push_back(std::move(player));
    }
}

void Players::setAside(const std::string& file, int server, bool copy) {
    if (!held_ || !files_.keeps()) return;
    files_.setAside(file);
    aside_.push_back({file + ".broken", server, copy});
}

std::optional<Players::Aside> Players::nextAside(int server) {
    auto one = std::ranges::find_if(aside_, [=](auto& file) { return !file.server || file.server == server; });
    if (one == aside_.end()) return {};
    Aside told = std::move(*one);
    aside_.erase(one);
    return told;
}

void Players::remember(Player& player) {
    if (held_ && files_.keeps() && std::exchange(player.untold, false))
        files_.save(told + fileOf(player), textOf(player), Files::Soon);
}

bool Players::save() {
    if (!held_ || !files_.keeps()) return good_;
    if (writing_.valid() && writing_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return good_;
    finish();
    if (std::chrono::steady_clock::now() < rests_) return good_;
    std::vector<std::pair<std::string, std::string>> texts;
    for (auto& player : all_) {
        if (!std::exchange(player.unsaved, false)) continue;
        texts.emplace_back(roles + fileOf(player), textOf(player));
        written_.push_back(&player);
    }
    auto write = [&files = files_, texts = std::move(texts)] {
        bool good = true;
        for (auto& [file, text] : texts)
            good &= files.save(file, text);
        return good;
    };
    if (!written_.empty()) writing_ = std::async(std::launch::async, std::move(write));
    return good_;
}

void Players::finish() {
    constexpr std::chrono::seconds pause(5);
    if (!writing_.valid()) return;
    good_ = writing_.get();
    for (auto* player : written_) {
        player->unsaved |= !good_; // it is tried again
        if (!player->unsaved) files_.remove(told + fileOf(*player));
    }
    written_.clear();
    rests_ = std::chrono::steady_clock::now() + pause;
}

// --- who is there ---

double Players::last() const {
    double last = 0;
    for (auto& player : all_)
        last = std::max(last, player.owned.changed);
    return last;
}

Player* Players::next(double end) {
    Player* first = nullptr;
    if (!held_) return first; // another program plays for these roles
    for (auto& player : all_)
        if (auto& later = player.owned.later; !later.empty() && later.front().at <= end) {
            first = &player;
            end = later.front().at;
        }
    return first;
}

Player* Players::find(int server, std::string_view account) {
    auto p = std::ranges::find_if(all_, [&](auto& p) { return p.server == server && p.account == account; });
    return p == all_.end() ? nullptr : &*p;
}

Player& Players::of(int server, std::string_view account) {
    if (Player* p = find(server, account)) return *p;
    const auto files = files_.kept(roles);
    auto taken = [&](const std::string& uid) { // also by files that were set aside
        return std::ranges::any_of(files, [&](auto& file) { return file.starts_with(uid); }) ||
               std::ranges::find(all_, uid, &Player::uid) != all_.end();
    };
    int uid = server * rolesOfServer + 1001;
    while (taken(std::to_string(uid)))
        ++uid;
    all_.push_back({server, std::string(account), std::to_string(uid)});
    return all_.back();
}

void Players::see(Player& player, double now) {
    constexpr int64_t often = 300; // if the program is killed, this much is forgotten
    player.unsaved |= int64_t(now) / often != player.seen / often;
    player.seen = int64_t(now);
}

bool Players::nameTaken(int server, std::string_view name) const {
    return std::ranges::any_of(all_, [&](auto& p) { return p.server == server && p.name() == name; });
}
