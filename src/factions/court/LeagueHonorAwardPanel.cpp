#include "factions/court/LeagueHonorAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "factions/LeagueData.h"
#include "pieces/ItemBox.h"

using factions::model;

void LeagueHonorAwardItem::show(const league_position& row) {
    yellowBox->setActive(model().position.get() == row.position);
    rankImg->set(row.position + "icon");
    rankTxt->set(row.name);
    showItems(item, row.reward);
}

void LeagueHonorAwardPanel::onCreate() { okBtn->onClick = {this, &LeagueHonorAwardPanel::take}; }

void LeagueHonorAwardPanel::show() {
    setActive(true);
    std::vector<league_position> posts;
    while (auto* post = Cache->LeaguePositionList[std::to_string(posts.size() + 1)])
        posts.push_back(*post);
    list->fill(posts);
    const bool waits = model().is_gift == 0, holds = !model().position->empty();
    okBtn->setActive(waits && holds);
    getTxt->setActive(!okBtn->isActive());
    getTxt->set(tr(holds ? "LeagueHonorAwardPanel.taken" : "LeagueHonorAwardPanel.none"));
}

void LeagueHonorAwardPanel::take() {
    auto taken = [this](const Message&) {
        model().is_gift = 1;
        Data->role->league_gift.update(0);
        setActive(false);
        Socket->Send(CMD.League_getPosList);
    };
    Socket->Ask(CMD.League_gift, {}, {this, taken});
}
