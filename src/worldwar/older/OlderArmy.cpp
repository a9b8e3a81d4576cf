#include "worldwar/older/OlderArmy.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "worldwar/map/WorldMapTables.h"

using TroopInfo = WorldWarArmyData::TroopInfo;

static WorldWarArmyData::TroopAllInfo& army() {
    auto& known = Services::Data->of<WorldWarArmyData>().troopAllInfo;
    return known ? *known : known.emplace();
}
static const wow_troop_info* levelRow(int level) {
    return Services::Cache->of<WorldMapTables>().WowTroopInfoList[level];
}

static std::string soldierName(int level) { // the kind of soldiers that follow the lead hero
    auto* hero = Services::Data->hero->master->baseInfo;
    auto* kind = Services::Cache->of<WorldMapTables>().WowTroopMultiList[hero ? hero->job : 0];
    return tr("WorldWarArmySlider.name", level, kind ? kind->name : "");
}

// These clocks show one second less: the soldiers are there a second after 00:00:00.
static void showWait(CountdownLabel& clock, int64_t end, CountdownLabel::Format format = CountdownLabel::Hours) {
    clock.show(end - 1, {}, format);
}

static int sum(const std::vector<TroopInfo>& soldiers) {
    int all = 0;
    for (auto& one : soldiers)
        all += one.num;
    return all;
}

static std::map<std::string, int64_t> priceOf(const std::string& one, int num) {
    std::map<std::string, int64_t> all;
    for (auto& part : ResInfo::str2list(one))
        all[part.key] += part.num * num;
    return all;
}

void WorldWarArmySlider::show(const TroopInfo& troop) {
    level = troop.id;
    CountSlider::show(troop.num, soldierName(level));
}

void ArmyCosts::show(const std::map<std::string, int64_t>& costs) {
    constexpr const char* keys[] = {"food", "wood", "iron", "crystal"};
    for (size_t i = 0; i < resourceTxt.size(); ++i) {
        auto cost = costs.find(keys[i]);
        resourceTxt[i].set(StringUtil::format(cost == costs.end() ? 0 : cost->second) + "/999"); // the stock is unknown
    }
}

// --- items ---

void WorldWarMarchItem::show(const ItemInfo& info) {
    enum { Uses = 11, UsesToo, Locked, Buys };
    const int kind = info.baseInfo ? info.baseInfo->kind : 0;
    item->show(info);
    nameTxt->set(info.title());
    descTxt->set(info.baseInfo ? info.baseInfo->desc : "");
    sliderItem->show(int(Data->bag->getItemCount(info.sysid)));
    useBtn->setActive(kind == Uses || kind == UsesToo);
    lockBtn->setActive(kind == Locked);
    buyBtn->setActive(kind == Buys);
}

void WorldWarStatePanel::onEnable() {
    constexpr int armies = 2; // the page of armies
    std::vector<ItemInfo> items;
    std::ranges::copy_if(Data->of<WorldWarArmyData>().itemList, std::back_inserter(items),
        [](auto& item) { return item.baseInfo && item.baseInfo->wow_item_page == armies; });
    scrollView->fill(items);
}

// --- recruiting ---

void WorldWarRecruitItem::show(const TroopInfo& troop) {
    sliderItem->show(troop);
    fireBtn->onClick = {this, [this, level = troop.id] {
                            const int num = sliderItem->num();
                            const std::string pair = std::to_string(level) + ":" + std::to_string(num);
                            auto ask = [pair] { Socket->Ask(CMD.WorldWar_dismiss, {{"data", pair}}); };
                            confirm(tr("WorldWarRecruitItem.ask", soldierName(level), num), {this, ask});
                        }};
}

void WorldWarRecruitPanel::onCreate() {
    constexpr int technology = 3; // highest level offered
    std::vector<std::string> levels;
    for (int level = 1; level <= technology && levelRow(level); ++level)
        levels.push_back(soldierName(level));
    popupList->fill(levels, int(levels.size()) - 1);
    popupList->onChange = {this, &WorldWarRecruitPanel::showUp};
    sliderItem->onChange = {this, &WorldWarRecruitPanel::showResourceTxt};
    recruitBtn->onClick = {this, &WorldWarRecruitPanel::recruit};
    flashBtn->onClick = {this, [this] { _statePanel->setActive(true); }};
    show();
}

void WorldWarRecruitPanel::show() {
    showUp();
    showDown();
}

void WorldWarRecruitPanel::showUp() {
    sliderItem->show(Cache->number("troop_recruit_max_base"));
    showResourceTxt();
    auto& running = army().recruitInfo;
    recruitBtn->setActive(!running);
    flashBtn->setActive(bool(running));
    timeTxt->setActive(!running);
    recruitTimeTxt->setActive(bool(running));
    if (running) showWait(*recruitTimeTxt, running->expire);
}

void WorldWarRecruitPanel::showResourceTxt() {
    const int num = sliderItem->num();
    auto* row = levelRow(level());
    upGrid->show(row ? priceOf(row->create_req, num) : std::map<std::string, int64_t>());
    timeTxt->set(StringUtil::timeFormat(row ? double(num) * row->create_second_req : 0, true));
    const int all = sum(army().availableList) + sum(army().fightList) + num;
    recruitBtn->enable(all <= Cache->number("troop_max_all"));
}

void WorldWarRecruitPanel::showDown() {
    int64_t food = 0, soldiers = 0, levels = 0;
    for (auto* list : {&army().availableList, &army().fightList, &army().woundList})
        for (auto& one : *list) {
            auto* row = levelRow(one.id);
            if (row && list != &army().woundList) food += int64_t(one.num) * row->food_cost_sec;
            soldiers += one.num;
            levels += int64_t(one.num) * one.id;
        }
    costTxt->set(tr("WorldWarRecruitPanel.cost", StringUtil::formatCount(food)));
    char mean[16];
    std::snprintf(mean, sizeof mean, "%.2f", soldiers ? double(levels) / double(soldiers) : 0);
    levelTxt->set(tr("WorldWarRecruitPanel.level", std::string(mean)));
    scrollView->fill(army().availableList);
}

void WorldWarRecruitPanel::recruit() {
    const int num = sliderItem->num(), chosen = level();
    if (!num) return Tip->show(tr("WorldWarRecruitPanel.none"));
    auto answer = [chosen, num] { Socket->Ask(CMD.WorldWar_recruit, {{"id", chosen}, {"num", num}}); };
    confirm(tr("WorldWarRecruitPanel.ask", soldierName(chosen), num), {this, answer});
}

void WorldWarRecruitPanel::onRecruit(const Message& msg) {
    army().recruitInfo = BaseData::json2info<WorldWarArmyData::RecruitInfo>(msg.data());
    showUp();
}

void WorldWarRecruitPanel::onDismiss(const Message& msg) {
    army().availableList = WorldWarArmyData::soldiers(msg.data()["list"]);
    showDown();
}

// --- the choice of soldiers from all levels ---

void SoldierChoice::fill(const std::vector<TroopInfo>& soldiers) {
    scrollView->fill(soldiers);
    for (auto* row : scrollView->rows())
        row->onChange = {this, [this] { showChoice(); }};
    showChoice();
}

int SoldierChoice::chosen() const {
    int all = 0;
    for (auto* row : scrollView->rows())
        all += row->num();
    return all;
}

std::string SoldierChoice::pairs() const {
    std::string all;
    for (auto* row : scrollView->rows())
        if (row->num()) all += (all.empty() ? "" : ";") + std::to_string(row->level) + ":" + std::to_string(row->num());
    return all;
}

std::string SoldierChoice::words() const {
    std::string all;
    for (auto* row : scrollView->rows())
        if (row->num()) all += (all.empty() ? "" : "; ") + soldierName(row->level) + ": " + std::to_string(row->num());
    return all;
}

// --- cure ---

void WorldWarCurePanel::onCreate() {
    cureBtn->onClick = {this, &WorldWarCurePanel::cure};
    flashBtn->onClick = {this, [this] { _statePanel->setActive(true); }};
    show();
}

void WorldWarCurePanel::show() {
    numTxt1->set(tr("WorldWarCurePanel.wounded", StringUtil::formatCount(sum(army().woundList))));
    showDown();
    fill(army().woundList);
}

void WorldWarCurePanel::showDown() {
    auto& running = army().cureInfo;
    _cureNum = running ? sum(running->cureList) : 0;
    cureNumTxt->set(tr("WorldWarCurePanel.cured", StringUtil::formatCount(_cureNum)));
    cureTimeTxt->setActive(bool(running));
    if (running) showWait(*cureTimeTxt, running->expire);
}

void WorldWarCurePanel::showChoice() {
    const int cap = Cache->number("troop_recruit_heal_base"), num = chosen();
    numTxt->set(tr("WorldWarCurePanel.most", num, cap - _cureNum));
    cureTip = num + _cureNum > cap ? tr("WorldWarCurePanel.tooMany")
              : army().cureInfo    ? tr("WorldWarCurePanel.busy")
                                   : "";
    std::map<std::string, int64_t> costs;
    int64_t seconds = 0;
    for (auto* row : scrollView->rows())
        if (auto* level = levelRow(row->level)) {
            for (auto& [key, cost] : priceOf(level->cure_req, row->num()))
                costs[key] += cost;
            seconds += int64_t(level->cure_second_req) * row->num();
        }
    upGrid->show(costs);
    timeTxt->set(StringUtil::timeFormat(double(seconds), true));
}

void WorldWarCurePanel::cure() {
    if (!cureTip.empty()) return Tip->show(unescaped(cureTip));
    if (!chosen()) return Tip->show(tr("WorldWarCurePanel.none"));
    auto answer = [data = pairs()] { Socket->Ask(CMD.WorldWar_cure, {{"data", data}}); };
    confirm(tr("WorldWarCurePanel.ask", words()), {this, answer});
}

void WorldWarCurePanel::onCure(const Message& msg) {
    army().cureInfo = WorldWarArmyData::cure(msg.data());
    showDown();
    showChoice();
}

// --- rest ---

void WorldWarRestPanel::onCreate() {
    restBtn->onClick = {this, &WorldWarRestPanel::rest};
    cancelBtn->onClick = {this, &WorldWarRestPanel::wake};
    show();
}

void WorldWarRestPanel::show() {
    constexpr int hour = 3600;
    auto& running = army().vacationInfo;
    const bool on = bool(running);
    _vacationNum = on ? sum(running->vacationList) : 0;
    timeTxt->set(StringUtil::timeFormat(Cache->number("troop_vacation_hour") * hour));
    showIf(!on, timeTxt, numTxt, restBtn);
    showIf(on, cancelBtn, restingTxt, restTimeTxt);
    if (on) showWait(*restTimeTxt, running->expire, CountdownLabel::Minutes);
    restNumTxt->set(tr("WorldWarRestPanel.resting", StringUtil::formatCount(_vacationNum)));
    fill(army().availableList);
}

void WorldWarRestPanel::showChoice() {
    const int cap = Cache->number("troop_max_battle_base_unit");
    numTxt->set(StringUtil::formatCount(chosen()) + "/" + std::to_string(cap - _vacationNum));
}

void WorldWarRestPanel::rest() {
    const int cap = Cache->number("troop_max_battle_base_unit");
    if (chosen() + _vacationNum > cap) return Tip->show(tr("WorldWarRestPanel.tooMany"));
    if (!chosen()) return Tip->show(tr("WorldWarRestPanel.none"));
    auto answer = [data = pairs()] { Socket->Ask(CMD.WorldWar_vacation, {{"type", 1}, {"data", data}}); };
    confirm(tr("WorldWarRestPanel.ask", words()), {this, answer});
}

void WorldWarRestPanel::wake() {
    auto answer = [] { Socket->Ask(CMD.WorldWar_vacation, {{"type", 2}, {"data", ""}}); };
    confirm(tr("WorldWarRestPanel.wake"), {this, answer});
}

void WorldWarRestPanel::onVacation(const Message& msg) {
    army().vacationInfo.reset();
    if (msg.data()["type"].number() == 1) army().vacationInfo = WorldWarArmyData::vacation(msg.data());
    army().availableList = WorldWarArmyData::soldiers(msg.data()["troop"]);
    show();
}

// --- shield ---

static const std::string shield = "shield_8h";

void WorldWarShieldPanel::onCreate() {
    startBtn->onClick = {this, [] {
                             if (!army().shield) Socket->Ask(CMD.WorldWar_shield, {{"itemid", shield}});
                         }};
    show();
}

void WorldWarShieldPanel::show() {
    auto& running = army().shield;
    unTxt->setActive(!running);
    startBtn->setActive(!running);
    cdTxt->setActive(bool(running));
    if (running) cdTxt->show(*running, {}, CountdownLabel::Hours);
    progress->setActive(bool(running));
    auto* row = Cache->ItemList[shield];
    item->set(row ? row->icon : "");
    nameTxt->set(row ? row->name : "");
    descTxt->set(row ? row->desc : "");
    numTxt->set(tr("WorldWarShieldPanel.left", Data->bag->getItemCount(shield)));
}

void WorldWarShieldPanel::onUpdate() {
    constexpr float lasts = 8 * 3600;
    progress->held = float(cdTxt->left()) / lasts;
}

void WorldWarShieldPanel::onShield(const Message& msg) {
    army().shield = msg.data()["expire"].number();
    show();
}

// --- the screen ---

void WorldWarArmyPanel::onCreate() { bottomItem.onChange = {this, &WorldWarArmyPanel::show}; }

void WorldWarArmyPanel::onEnable() { Socket->Send(CMD.WorldWar_troop); }

void WorldWarArmyPanel::show(int tab) {
    switch (tab) {
    case 0: return recruitPanel->show();
    case 1: return curePanel->show();
    case 2: return shieldPanel->show();
    default: return restPanel->show();
    }
}

void WorldWarArmyPanel::OnTroop(const Message& msg) {
    if (!msg.data()["list"].isObject()) return; // lists of heroes' troops are for the newer screens
    Data->of<WorldWarArmyData>().initTroopList(msg.data());
    enum { Recruited = 3, Cured, Rested, Shielded };
    constexpr int tabs[] = {0, 1, 3, 2}; // kinds of work, by tab
    const int done = std::exchange(finnishBackType, 0), shown = bottomItem.chosen();
    const bool known = done >= Recruited && done <= Shielded;
    if (!done || (known && tabs[done - Recruited] == shown)) show(shown);
}

void WorldWarArmyPanel::OnFinish(const Message& msg) {
    finnishBackType = msg.data()["type"].number();
    Socket->Send(CMD.WorldWar_troop);
}
