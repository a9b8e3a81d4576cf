#include "worldwar/society/talk/WorldLink.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldMapHub.h"

static std::optional<int> numberOf(std::string_view digits) {
    int number = 0;
    return readNumber(digits, number) && number >= 0 ? std::optional(number) : std::nullopt;
}

WorldLink::WorldLink(std::string_view target) {
    constexpr int largest = worldSize; // limit of a coordinate
    if (const size_t cut = target.find(','); cut != target.npos) {
        const auto x = numberOf(target.substr(0, cut)), y = numberOf(target.substr(cut + 1));
        if (x && y && *x <= largest && *y <= largest) place = {*x, *y};
    } else if (const size_t at = target.find(':'); at != target.npos) {
        report = numberOf(target.substr(at + 1)).value_or(0);
    }
}

void WorldLink::follow() const {
    if (place) return Services::main->worldMap->showWorldWarPos(place->x, place->y);
    if (report) Services::main->worldArmy->showWow3ReportDetail(report);
}
