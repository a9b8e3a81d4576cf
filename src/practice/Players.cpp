#include "practice/Players.h"
#include "engine/system/Files.h"
#include <algorithm>

using namespace practice;

std::string_view Player::start() const {
    switch (server) {
    case 10: return "new";   // the newest server: level 1 on the first day
    case 9: return "king";   // grown, as all that follow; king of a faction, leads an order
    case 3: return "member"; // of both
    case 2: return "alone";  // in neither
    default: return "free";  // for states that need yet another role
    }
}

Players::Players(Files& files, Memory memory)
    : files_(files), memory_(memory), alone_(memory == Forgets || files.hold("roles/lock")) {
    read();
}

Players::~Players() {
    if (writing_.valid()) written_ = writing_.get();
    for (auto& p : all_)
        if (!written_) p.kept = 0;
    keep();
}

void Players::read() {
    boost::json::error_code ec;
    JsonValue saved = boost::json::parse(files_.load(file).value_or("[]"), ec);
    if (!saved.is_array()) files_.setAside(file);
    for (Json one : Json(saved)) {
        auto player = one.as<Player>();
        if (!player.role.is_object()) player.role = JsonObject();
        for (auto* amount : {"level", "cpi", "gold", "ticket"}) // once they were kept, too
            player.role.as_object().erase(amount);
        if (find(player.server, player.account)) continue;
        recall(player);
        all_.push_back(std::move(player));
    }
}

// --- what they own ---

static std::string fileOf(const Player& player) { return "roles/" + player.uid + ".json"; }

void Players::recall(Player& player) {
    if (memory_ == Forgets) return;
    if (!alone_) player.warning = "晨旗已经在另一个窗口里打开了。在这里也能玩，但这里发生的事不会保留。";
    const std::string file = fileOf(player);
    const auto text = files_.load(file);
    if (!text) return;
    if (auto owned = Owned::read(*text)) {
        player.owned = std::move(*owned);
        player.kept = player.left = player.owned.changed;
        return;
    }
    files_.setAside(file);
    player.warning = "这个角色的存档坏了，已经放到一边：" + file + ".broken。再次进入时从头开始。";
}

bool Players::keep() {
    if (memory_ == Forgets || !alone_) return true;
    if (writing_.valid()) {
        if (writing_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return written_; // a slow disk
        written_ = writing_.get();
    }
    std::map<std::string, std::string> texts;
    for (auto& p : all_)
        if (std::exchange(p.kept, p.owned.changed) != p.owned.changed) texts[fileOf(p)] = p.owned.text();
    auto write = [&files = files_, texts] {
        return std::ranges::all_of(texts, [&](auto& one) { return files.save(one.first, one.second); });
    };
    if (!texts.empty()) writing_ = std::async(std::launch::async, write);
    return written_;
}

double Players::last() const {
    double last = 0;
    for (auto& p : all_)
        last = std::max(last, p.owned.changed);
    return last;
}

Player* Players::next(double end) {
    Player* first = nullptr;
    for (auto& p : all_)
        if (!p.owned.later.empty() && p.owned.later.front().at <= end) {
            first = &p;
            end = p.owned.later.front().at;
        }
    return first;
}

Player* Players::find(int server, std::string_view account) {
    auto p = std::ranges::find_if(all_, [&](auto& p) { return p.server == server && p.account == account; });
    return p == all_.end() ? nullptr : &*p;
}

Player& Players::of(int server, std::string_view account) {
    if (Player* p = find(server, account)) return *p;
    read(); // no two get the same uid
    if (Player* p = find(server, account)) return *p;
    all_.push_back({server, std::string(account), std::to_string(server * 100000 + 1001 + int(all_.size()))});
    return all_.back();
}

bool Players::nameTaken(int server, std::string_view name) const {
    return std::ranges::any_of(all_,
        [&](auto& p) { return p.server == server && Json(p.role)["role_name"].text() == name; });
}

void Players::save() {
    read();
    boost::json::array out;
    for (auto& p : all_)
        out.push_back(toJson(p));
    files_.save(file, boost::json::serialize(out));
}
