#include "factionwar/siege/WarInfoItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"

void WarInfoItem::onCreate() { cloth2->node().scale = {-1, 1}; }

float WarInfoItem::border() const { return (hpLine->held - .5f) * hpLine->node().size.x; }

void WarInfoItem::show() {
    auto& war = Data->of<LeagueWarData>();
    auto& info = war.city;
    auto side = [&](int faction, Sprite& cloth, Sprite& icon, Label& name) {
        const int known = Faction::orFirst(faction);
        cloth.set("siegeCloth" + std::to_string(known));
        icon.set(std::to_string(known) + "sicon");
        name.set(plain(war.getLeagueName(faction, true)));
    };
    side(info.attack, *cloth1, *leagueIcon1, *shortTxt1);
    side(info.defend, *cloth2, *leagueIcon2, *shortTxt2);
    titleTxt->set(info.city->name);
    city->set("city" + std::to_string(info.city->old_faction));
    cdTxt->show(Data->role->now() + war.remain, {}, CountdownLabel::Hours);
    showKills();
    Faction::share(*hpLine, Faction::orFirst(info.attack), Faction::orFirst(info.defend), share_);
}

void WarInfoItem::showKills() {
    auto& info = Data->of<LeagueWarData>().city;
    if (!info.city) return;
    // The city's bonus is shown separately, and only after the first kill.
    auto percent = [&](int faction, float per, Label& label) {
        const int bonus = info.city->faction_bonus, all = int(per);
        const bool apart = faction == info.city->old_faction && bonus > 0 && all >= bonus;
        label.set(apart ? std::to_string(all - bonus) + "%[00ff00]+" + std::to_string(bonus) + "%[-]"
                        : std::to_string(all) + "%");
        label.size = apart ? 22 : 38;
    };
    percent(info.attack, info.attack_per, *perTxt1);
    percent(info.defend, info.defend_per, *perTxt2);
    auto kills = [](const std::string& text) { return text.empty() ? "0" : text; };
    menTxt1->set(tr("WarInfoItem.menTxt1", plain(kills(info.attack_kill))));
    menTxt2->set(tr("WarInfoItem.menTxt2", plain(kills(info.defend_kill))));
    share_ = info.attack_per / 100;
}

void WarInfoItem::onUpdate() { // moves the bar to its new place within half a second
    const float way = share_ - hpLine->held;
    hpLine->held = std::abs(way) < .001f ? share_ : hpLine->held + way * .12f;
}
