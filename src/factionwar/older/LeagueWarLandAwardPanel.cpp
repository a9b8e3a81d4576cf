#include "factionwar/older/LeagueWarLandAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "factionwar/LeagueWarData.h"

void LeagueWarLandAwardPanel::onCreate() { btn.onChange = {this, &LeagueWarLandAwardPanel::showTime}; }

void LeagueWarLandAwardPanel::onEnable() {
    for (int i = 0; i < int(btnTxt.size()); ++i)
        btnTxt[size_t(i)].set(tr("LeagueWarLandAwardPanel.btnTxt", CityAward::of(i + 1, Data->role->league_id).time));
    showTime(btn.chosen());
}

void LeagueWarLandAwardPanel::onCityInfo(const Message& msg) {
    Data->of<LeagueWarData>().landAward = msg.as<LeagueWarData::CityInfoData>();
    showTime(btn.chosen());
}

void LeagueWarLandAwardPanel::showTime(int tab) {
    const auto award = CityAward::of(tab + 1, Data->role->league_id);
    item1->nowType = tab + 1;
    item1->show(award.time, award.res, award.earned, award.claimed);
}
