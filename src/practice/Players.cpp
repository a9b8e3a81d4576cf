#include "practice/Players.h"
#include "engine/Files.h"
#include <algorithm>

using namespace practice;

Players::Players(Files& files) : files_(files) {
    boost::json::error_code ec;
    JsonValue saved = boost::json::parse(files.load(file).value_or("[]"), ec);
    for (Json one : Json(saved)) {
        all_.push_back(one.as<Player>());
        if (!all_.back().role.is_object()) all_.back().role = JsonObject();
    }
}

Player& Players::of(int server, std::string_view account) {
    for (auto& p : all_)
        if (p.server == server && p.account == account) return p;
    all_.push_back({server, std::string(account), std::to_string(server * 100000 + 1001 + int(all_.size()))});
    return all_.back();
}

bool Players::nameTaken(int server, std::string_view name) const {
    return std::ranges::any_of(all_, [&](auto& p) { return p.server == server && Json(p.role)["role_name"].text() == name; });
}

void Players::save() {
    boost::json::array out;
    for (auto& p : all_) out.push_back(toJson(p));
    files_.save(file, boost::json::serialize(out));
}
