#include "kingwar/tournament/KnightDuelMemberPanel.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"

using tournament::model;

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
    cpiTxt->set(StringUtil::formatCount(racer.cpi));
    checkBox->set(model().getIsCheck(racer.weapon_type, racer.uid));
}

void KnightDuelMemberScrollItem::choose() {
    const int type = _info.weapon_type;
    if (model().getIsCheck(type, _info.uid))
        model().removeList(type, _info.uid);
    else if (model().getTypeCount(type) < panel_->most(type))
        model().addList(type, {_info.uid, _info.name, _info.quality, _info.pos, type});
    checkBox->set(model().getIsCheck(type, _info.uid));
    panel_->showCount();
}

void KnightDuelMemberPanel::onCreate() {
    btn.onChange = {this, [this](int tab) { showTypeList(tab + 1); }};
    okBtn->onClick = {this, &KnightDuelMemberPanel::showMember};
}

void KnightDuelMemberPanel::onEnable() {
    btn.choose(0);
    list->fill(std::vector<KnightDuelData::RacerInfo>());
    showCount();
}

int KnightDuelMemberPanel::most(int type) const {
    for (auto& cap : StringUtil::Split(Cache->setting("union_tournament_weapon_max"), ';')) { // "1:3;2:3"
        auto parts = StringUtil::Split(cap, ':');
        if (parts.size() == 2 && std::atoi(parts[0].c_str()) == type) return std::atoi(parts[1].c_str());
    }
    return 0;
}

void KnightDuelMemberPanel::onListBack(const Message& msg) {
    model().initRaceList(msg.data());
    showTypeList(btn.chosen() + 1);
    showCount();
}

void KnightDuelMemberPanel::showTypeList(int type) {
    std::vector<KnightDuelData::RacerInfo> racers;
    std::ranges::copy_if(model().racerList, std::back_inserter(racers),
        [type](auto& racer) { return racer.weapon_type == type; });
    list->fill(racers);
}

void KnightDuelMemberPanel::showCount() {
    selectTxt->set(tr("KnightDuelMemberPanel.selectTxt", model().getTotalCount(), KnightDuelData::fighters));
    auto count = [](int type) { return model().getTypeCount(type); };
    majorTxt->set(tr("KnightDuelMemberPanel.majorTxt", count(1), count(2), count(3), count(4), count(5)));
}

void KnightDuelMemberPanel::showMember() {
    Socket->Ask(CMD.UnionRace_save, {{"uids", model().getTotalName()}});
    setActive(false);
}
