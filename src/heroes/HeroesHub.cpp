#include "heroes/HeroesHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "data/records/Menus.h"
#include "heroes/AllStrategyPanel.h"
#include "heroes/CardPanel.h"
#include "heroes/HeroData.h"
#include "heroes/HeroGrowth.h"
#include "heroes/HeroShowListPanel.h"
#include "heroes/HerosPanel.h"
#include "heroes/MagicData.h"
#include "heroes/NewFormationPanel.h"
#include "heroes/NewHeroPanel.h"
#include "heroes/older/HeroMajorPanel.h"
#include "heroes/older/HeroSharePanel.h"
#include "heroes/older/HerosShowPanel.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include <algorithm>

void HeroesHub::join(HubRows& hub) {
    joinSession(hub);
    auto& heroes = *Data->hero;
    auto tab = [this](int n) { return Handler<>(this, [this, n] { showHerosPanel(n); }); };
    Handler<> role{this, &HeroesHub::showMagicAndProfilePanel}, job{this, [this] { showChangeMajorPanel(nullptr); }};
    hub.menu({
        .name = "HerosPanel",
        .button = "heroBtn",
        .open = tab(HerosPanel::Formation),
        .link = tab(HerosPanel::Formation),
        .waits = {heroes.formationTip, {Data->equip->majorTip, "HeroMajorPanel1"},
            {heroes.stoneTip, "HerosPanel_StonePanel"}, {Data->bag->foodTip, "HerosPanel_ExpPanel"},
            {heroes.evolutionTip, "HerosPanel_EvolutionPanel"}, {heroes.gemTip, "HerosPanel_GemPanel"}},
        .guide = {60001, 70001, 80006, 13004, 22001, 106002, 120002, 121002, 150007},
        .dress = {this,
            [&heroes](Node& door) { // how many places of the formation are taken; red while some are free
                const int places = Data->role->fight_max, taken = int(heroes.fightList.size());
                if (places <= 0) return;
                std::string count = std::to_string(taken);
                if (taken < places) count = StringUtil::inked(false, count);
                door.need<TownDoor>().more = " " + count + "/" + std::to_string(places);
            }},
    });
    hub.menu({.name = "HerosPanel_Formation", .link = tab(HerosPanel::Formation)});
    hub.menu({
        .name = "HerosPanel_ExpPanel",
        .link = tab(HerosPanel::Experience),
        .runs = HeroGrowth::mealLifts,
    });
    hub.menu({.name = "HerosPanel_StonePanel", .link = tab(HerosPanel::Stones)});
    hub.menu({.name = "HerosPanel_EvolutionPanel", .link = tab(HerosPanel::Evolution)});
    hub.menu({.name = "HerosPanel_GemPanel", .link = tab(HerosPanel::Weapon)});
    hub.menu({
        .name = "HeroMajorPanel1",
        .link = {this,
            [this] {
                showHerosPanel(HerosPanel::Formation);
                showMajorPanel();
            }},
    });
    hub.menu({
        .name = "MagicAndProfilePanel",
        .button = "roleBtn",
        .open = role,
        .link = role,
        .waits = {Data->of<MagicData>().treasureTip},
        .guide = {900012},
    });
    hub.menu({
        .name = "ChangeMajorPanel",
        .button = "changeBtn",
        .open = job,
        .link = job,
        .runs =
            [] { // a badge on the player's picture: it has no room for a lock
                auto* job = Cache->MenusList["ChangeMajorPanel"];
                return !GlobalTools::current().isReviewBuild && (!job || Data->role->level >= job->level);
            },
    });
}

void HeroesHub::onHeroInfoBack(Json heros) {
    auto& heroes = *Data->hero;
    heroes.heroUpdate(heros["create"]);
    for (auto& [pid, one] : heros["create"].members())
        if (auto* who = HeroConstants::getHeroInfo(Json(one)["sysid"].number()))
            Tip->show(tr("IndexMain.onHeroInfoBack.tip", HeroConstants::getHeroName(*who)));
    heroLevel->show(heroes.heroUpdate(heros["update"]));
    heroes.heroDelete(heros["delete"]);
    if (!heros["create"].empty() && herosPanel.visible()) heroes.showList.update(1);
    // Only somebody new lights the dot again: the player has seen that a place is free.
    if (!heros["create"].empty() || freePlaces() < heroes.formationTip) showFreePlaces();
}

void HeroesHub::onTreasures(Json added) { // waits for announcements of rewards, new levels and new heroes
    main->addShowList({this, [this, found = added.value()] { showMagicDetailPanel(found); }});
}

bool HeroesHub::checkHeroComprehensive(const hero_info& who) const {
    return std::ranges::any_of(Data->hero->fightList, [&](auto& place) {
        auto& [pos, hero] = place;
        return hero->master != 1 && hero->baseInfo && hero->baseInfo->hero_compose_index < who.hero_compose_index;
    });
}

// --- data of the session ---

void HeroesHub::joinSession(HubRows& hub) {
    hub.section(30, "wake", {this, &HeroesHub::onStones});
    hub.section(80, "hero", {this, &HeroesHub::onHeroes});
    hub.change(70, "magic", {this, [](Json) { Data->of<MagicData>().treasureTip.update(1); }});
    hub.change(80, "magic_add", {this, &HeroesHub::onTreasures});
    hub.change(100, "heros", {this, &HeroesHub::onHeroInfoBack});
}

void HeroesHub::onHeroes(Json data) {
    auto& heroes = *Data->hero;
    heroes.initData(data);
    heroes.init();
    showFreePlaces();
    if (herosPanel.visible()) heroes.showList.update(1); // the connection was lost, and perhaps an answer with it
}

void HeroesHub::onStones(Json data) { // Later bundles repeat the state at the login, so only the first one is used.
    if (!std::exchange(freshStones_, false) && Data->hero->stoneList) return;
    Data->hero->initStone(data);
    checkHeroStone();
}

void HeroesHub::follow(Bindings& bind) {
    places_ = Data->role->fight_max;
    bind(Data->role->fight_max, {this, &HeroesHub::showFightMax});
}

int HeroesHub::freePlaces() const {
    auto& heroes = *Data->hero;
    return heroes.Init ? std::max(0, Data->role->fight_max - int(heroes.fightList.size())) : 0;
}

void HeroesHub::showFreePlaces() { Data->hero->formationTip.update(freePlaces()); }

void HeroesHub::showFightMax(const int& value) {
    showFreePlaces();
    bool more = value > std::exchange(places_, value);
    if (!more || Data->role->level <= Cache->number("hero_num_alert_level")) return;
    auto offer = [this] { main->addShowList({this, &HeroesHub::offerPlace}); };
    process().after(0, {this, offer}); // behind the new level that came with it
}

void HeroesHub::offerPlace() { // the lesson of a new level would close it at once
    if (!main->guide->isGuide()) showHeroOpen();
}

void HeroesHub::showNewJob(int level) {
    for (auto& job : Cache->WeaponTypeChangeList)
        if (job.condition == level) return showNewChangeMajorPanel(job);
}

void HeroesHub::showHerosPanel(int tab, int pid) {
    if (pid) herosPanel.load().choose(pid); // first, so that a page that is still open shows this hero
    herosPanel.show().show(tab);
}

void HeroesHub::showCardPanel(const HeroInfo& hero) { cardPanel.load().show(hero); }

void HeroesHub::showCardPanel(const hero_info& who) { cardPanel.load().show(who); }

void HeroesHub::showHeroListPanel() { heroListPanel.show(); }

void HeroesHub::showAllStrategyPanel() { allStrategyPanel.showOver(); }

void HeroesHub::showHeroOpen() { openHeroMaxPanel.load().show(); }

void HeroesHub::showNewHeroOpen(const ItemInfo& card, int cpi, int type) {
    auto& panel = newHeroPanel.load();
    main->guide->bind(panel.changeBtn, {50001, 80004, 80008, 106001, 140001, 150005}, {}, GuideManager::DOWN);
    panel.show(card, cpi, NewHeroPanel::Type(type));
}

void HeroesHub::showNewCollect(const ItemInfo& card, int cpi, const hero_collect_info& book) {
    newCollectPanel.load().show(card, cpi, book);
}

// --- red dots ---

void HeroesHub::checkHeroStone() {
    auto& heroes = *Data->hero;
    if (!heroes.Init) return;
    for (auto& [pos, hero] : heroes.fightList) {
        StoneWork work(*hero);
        if (work.over()) continue;
        if (work.waits()) heroes.stoneTip.update(1);
        // 1: no red dot if evolving would take the player's last coin
        if (HeroGrowth::canEvolve(*hero, 1)) heroes.evolutionTip.update(1);
    }
}

void HeroesHub::checkGemTip() {
    auto& heroes = *Data->hero;
    if (!heroes.Init) return;
    auto waits = [](auto& place) { return HeroGrowth::canRaiseGem(*place.second); };
    heroes.gemTip.update(std::ranges::any_of(heroes.fightList, waits));
}

// --- how tests and pictures open each panel ---

void HeroesHub::panels(PanelList& all) {
    auto tab = [this](int n) { return [this, n] { showHerosPanel(n); }; };
    all.add("HerosPanel", tab(HerosPanel::Formation));
    all.add("HerosPanel.experience", tab(HerosPanel::Experience));
    all.add("HerosPanel.stones", tab(HerosPanel::Stones));
    all.add("HerosPanel.evolution", tab(HerosPanel::Evolution));
    all.add("HerosPanel.weapon", tab(HerosPanel::Weapon));
    constexpr float landed = 2; // seconds until the hero, the stars and the numbers have stopped moving
    auto own = [this] {
        auto& all = Data->hero->fightList; // empty only if the server errs
        if (!all.empty()) showCardPanel(*all.rbegin()->second);
    };
    auto lead = [this] { showCardPanel(*Data->hero->master); };
    auto stranger = [this] { showCardPanel(*Cache->heroList[1047]); };
    auto army = [this, lead] {
        lead();
        cardPanel->showWow(60, 30, 5200, 180);
    };
    all.add("CardPanel", own).after(landed);
    all.add("CardPanel.info", lead).press("tabBtn2").after(landed);
    all.add("CardPanel.combination", stranger).press("tabBtn3").after(landed);
    all.add("CardPanel.explanation", stranger).press("explainBtn").after(landed);
    all.add("CardPanel.army", army).after(landed);
    auto card = [](int num) { return ItemInfo::createItemInfoByBaseId("hero_1047", num); };
    all.add("HeroShowListPanel", [this] { showHeroListPanel(); });
    all.add("AllStrategyPanel", [this] { showAllStrategyPanel(); });
    all.add("AllStrategyPanel.topic", [this] { showAllStrategyPanel(); }).press("mainMenu/allStrategyScrollView/#2");
    all.add("NewHeroPanel", [this, card] { showNewHeroOpen(card(1), 3421, NewHeroPanel::Joins); }).after(2);
    all.add("NewHeroPanel.evolution", [this, card] { showNewHeroOpen(card(1), 3421, NewHeroPanel::Evolves); }).after(2);
    all.add("NewCollectHeroPanel", [this, card] { showNewCollect(card(1), 3421, *Cache->HeroCollectInfoList[11]); })
        .after(1.5f);
    all.add("OpenHeroMaxPanel", [this] { showHeroOpen(); });
    all.add("HeroLevelUp", [this] { heroLevel->show({Data->hero->master}); }).after(1);
    all.add("HeroFireOutPanel", [this] { // normally opened by the server's answer
        showHerosPanel(HerosPanel::Formation);
        auto* page = herosPanel.node()->find("panel1")->get<NewFormationPanel>();
        page->fireOutPanel->show(*Data->hero->fightList.begin()->second);
    });
    all.made<HeroMajorPanel>("HeroMajorPanel");
    all.made<HerosShowPanel>("HerosShowPanel");
    all.made<HerosShowPanel>("HerosShowPanel.formation").press("tabBtn2");
    all.made<HerosShowPanel>("HerosShowPanel.evolution",
        [](auto& panel) { panel.heroUpgradePanel->show(Data->hero->fightList.begin()->second); });
    all.made<HerosShowPanel>("HerosShowPanel.awakening").press("awakelist/heroList/#2/awakeBtn");
    all.made<HerosShowPanel>("HerosShowPanel.books", [](auto& panel) { panel.expPanel->show(Data->hero->master); });
    all.made<HeroSharePanel>("HeroSharePanel", [](auto& panel) { panel.initData(); });
    growthPanels(all);
}
