#include "kingwar/tournament/KnightDuelMemberPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/Record.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"

void KnightDuelMemberScrollItem::onCreate() {
    itself->onClick = {this, &KnightDuelMemberScrollItem::choose};
    checkBox->onChange = {this, [this](bool) { choose(); }};
}

void KnightDuelMemberScrollItem::show(const KnightDuelData::RacerInfo& racer) {
    _info = racer;
    Res->showHeadIcon(*icon, racer.mod);
    nameTxt->set(HeroConstants::getHeroName(plain(racer.name), racer.quality));
    auto* job = Cache->WeaponTypeChangeList[racer.job];
    majorTxt->set(job ? job->name : "");
    levelTxt->set(std::to_string(racer.level));
    cpiTxt->set(std::to_string(racer.cpi));
    checkBox->set(Data->of<KnightDuelData>().getIsCheck(racer.weapon_type, racer.uid));
}

void KnightDuelMemberScrollItem::choose() {
    const int type = _info.weapon_type;
    auto& duel = Data->of<KnightDuelData>();
    if (duel.getIsCheck(type, _info.uid))
        duel.removeList(type, _info.uid);
    else if (duel.getTypeCount(type) < panel_->most(type))
        duel.addList(type, {_info.uid, _info.name, _info.quality, _info.pos, type});
    checkBox->set(duel.getIsCheck(type, _info.uid));
    panel_->showCount();
}

void KnightDuelMemberPanel::onCreate() {
    btn.onChange = {this, [this](int tab) { showTypeList(tab + 1); }};
    okBtn->onClick = {this, &KnightDuelMemberPanel::showMember};
}

void KnightDuelMemberPanel::onEnable() { // what was ticked before is still ticked
    btn.choose(0);
    list->fill(std::vector<KnightDuelData::RacerInfo>());
    showCount();
}

int KnightDuelMemberPanel::most(int type) const {
    for (auto [weapon, most] : pairsOf<int, int>(Cache->setting("union_tournament_weapon_max")))
        if (weapon == type) return most;
    return 0;
}

void KnightDuelMemberPanel::onListBack(const Message& msg) {
    racers_ = msg.as<std::vector<KnightDuelData::RacerInfo>>("list");
    showTypeList(btn.chosen() + 1);
    showCount();
}

void KnightDuelMemberPanel::showTypeList(int type) {
    std::vector<KnightDuelData::RacerInfo> racers;
    std::ranges::copy_if(racers_, std::back_inserter(racers),
        [type](auto& racer) { return racer.weapon_type == type; });
    list->fill(racers);
}

void KnightDuelMemberPanel::showCount() {
    selectTxt->set(
        tr("KnightDuelMemberPanel.selectTxt", Data->of<KnightDuelData>().getTotalCount(), KnightDuelData::fighters));
    auto count = [](int type) { return Data->of<KnightDuelData>().getTypeCount(type); };
    majorTxt->set(tr("KnightDuelMemberPanel.majorTxt", count(1), count(2), count(3), count(4), count(5)));
}

void KnightDuelMemberPanel::showMember() {
    Socket->Ask(CMD.UnionRace_save, {{"uids", Data->of<KnightDuelData>().getTotalName()}});
    setActive(false);
}
