#include "worldwar/map/WonPlaces.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/Record.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"

static std::string ownKey() { return Services::Data->role->key("won places"); }

void WonPlaces::recall() {
    all_.clear();
    for (auto& [place, since] : pairsOf<std::string, int64_t>(Process::current().preferences().text(ownKey())))
        all_[toPoint(place)] = since;
}

void WonPlaces::keep() const { // format: "412|87:1750000000;491|790:1750000600"
    std::string text;
    for (auto& [tile, since] : all_)
        text += (text.empty() ? "" : ";") + p2str(tile) + ":" + std::to_string(since);
    auto& kept = Process::current().preferences();
    text.empty() ? kept.remove(ownKey()) : kept.set(ownKey(), text);
}

void WonPlaces::add(WorldPos tile) {
    recall(); // loads the known places first: this may happen before the map opens
    all_[tile] = Services::Data->role->now();
    keep();
}

bool WonPlaces::drop(WorldPos tile) {
    const bool known = all_.erase(tile);
    if (known) keep();
    return known;
}

void WonPlaces::clear() {
    all_.clear();
    keep();
}
