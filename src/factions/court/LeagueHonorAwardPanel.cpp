#include "factions/court/LeagueHonorAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "factions/LeagueData.h"
#include "pieces/ItemBox.h"

void LeagueHonorAwardItem::show(const league_position& row) {
    yellowBox->setActive(Data->of<LeagueData>().position.get() == row.position);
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
    auto& league = Data->of<LeagueData>();
    const bool waits = league.is_gift == 0, holds = !league.position->empty();
    okBtn->setActive(waits && holds);
    getTxt->setActive(!okBtn->isActive());
    getTxt->set(tr(holds ? "LeagueHonorAwardPanel.taken" : "LeagueHonorAwardPanel.none"));
}

void LeagueHonorAwardPanel::take() {
    auto taken = [this](const Message&) {
        Data->of<LeagueData>().is_gift = 1;
        Data->role->league_gift.update(0);
        setActive(false);
        Socket->Send(CMD.League_getPosList);
    };
    Socket->Ask(CMD.League_gift, {}, {this, taken});
}
