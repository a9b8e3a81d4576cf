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

Players::Players(Files& files) : files_(files) { read(); }

void Players::read() {
    boost::json::error_code ec;
    JsonValue saved = boost::json::parse(files_.load(file).value_or("[]"), ec);
    if (!saved.is_array()) files_.setAside(file);
    for (Json one : Json(saved)) {
        auto player = one.as<Player>();
        if (!player.role.is_object()) player.role = JsonObject();
        for (auto* amount : {"level", "cpi", "gold", "ticket"}) // once they were kept, too
            player.role.as_object().erase(amount);
        if (!find(player.server, player.account)) all_.push_back(std::move(player));
    }
}

Player* Players::find(int server, std::string_view account) {
    auto p = std::ranges::find_if(all_, [&](auto& p) { return p.server == server && p.account == account; });
    return p == all_.end() ? nullptr : &*p;
}

Player& Players::of(int server, std::string_view account) {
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
