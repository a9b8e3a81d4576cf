#include "items/ItemsHub.h"
#include "battle/BattleHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/Gains.h"
#include "items/MergyData.h"
#include "items/bag/Bag.h"
#include "items/equipment/EquipExchangePanel.h"
#include "items/equipment/EquipPanel.h"
#include "items/merge/MergyGuidePanel.h"
#include "items/merge/MergyPanel.h"
#include "items/older/BagDetailPanel.h"
#include "items/older/MergyStonePanel.h"
#include "pieces/AwardGivePanel.h"
#include "welfare/WelfareHub.h"
#include <algorithm>

void ItemsHub::join(HubRows& hub) {
    joinSession(hub);
    auto merge = [this](int tab) { return Handler<>(this, [this, tab] { showMergePanel1(tab); }); };
    Handler<> bag{this, &ItemsHub::showBagPanel}, equip{this, &ItemsHub::showEquipPanel};
    auto gifts = [this] { // a link promises things to open, whichever tab was looked at last
        showBagPanel();
        bagPanel->showGroupItem(Bag::All);
    };
    auto ready = [] { // pieces that can be merged, and gifts that can be opened
        return Data->bag->pieceTip + int(Data->bag->unopened().size());
    };
    hub.menu({
        .name = "BagPanel",
        .button = "packBtn",
        .open = bag,
        .link = {this, gifts},
        .waits = {Data->bag->pieceTip},
        .count = ready,
    });
    auto better = [] { // places for which the bag has a better piece
        size_t all = 0;
        for (int team = Weapon::Sword; team <= Weapon::Lantern; ++team)
            all += Data->equip->checkEuipTip(team).size();
        return int(all);
    };
    hub.menu({
        .name = "EquipPanel",
        .button = "equipBtn",
        .open = equip,
        .link = equip,
        .waits = {Data->equip->hasMergyNew},
        .guide = {24002},
        .count = better,
    });
    auto& merging = Data->of<MergyData>();
    hub.menu({
        .name = "MergePanel",
        .button = "megyBtn",
        .open = merge(0),
        .link = merge(0),
        .waits = {merging.equipTip, merging.heroTip},
        .guide = {18001, 24001},
    });
    hub.menu({.name = "MergePanel_EquipMergy", .link = merge(0)});
    hub.menu({.name = "MergePanel_HeroMergy", .link = merge(1)});
    mergePanel1.closer = {this, &ItemsHub::hideMergePanel1}; // the next visit begins at the forge
    hub.menu({.name = "EquipExchangePanel", .link = {this, &ItemsHub::showEquipExchangePanel}});
}

void ItemsHub::showBagPanel() { bagPanel.show(); }
void ItemsHub::showEquipPanel() { equipPanel.show(); }
void ItemsHub::showEquipPanel(const ItemInfo& piece, int team) { equipPanel.show().select(piece, team); }
void ItemsHub::showEquipInfoPanel(const ItemInfo& item) { equipInfoPanel.load().show(item); }

void ItemsHub::showEquipExchangePanel() { equipExchangePanel.show(); }
void ItemsHub::showMergyGuidePanel(const std::string& ids) { mergyGuidePanel.load().show(ids); }

void ItemsHub::showMergePanel1(int tab) {
    mergePanel1.load().show(tab);
    mergePanel1.show();
}

// --- data of the session ---

void ItemsHub::joinSession(HubRows& hub) {
    hub.section(40, "item", {this, [](Json data) { Data->bag->initData(data); }});
    hub.section(50, "team", {this, &ItemsHub::onTeams});
    hub.section(90, "weapon_type", {this, [this](Json data) {
                                        Data->equip->majorInfo = BaseData::json2info<EquipData::MajorInfo>(data);
                                        lightDots(true);                 // what waited before still does
                                        Data->equip->hasMergyNew.tell(); // the door looks for better pieces
                                        main->heroes->checkHeroStone();
                                    }});
    hub.change(190, "give", {this, &ItemsHub::onGive}); // announced before a new level that came with it
    hub.change(400, "items", {this, &ItemsHub::onItems});
}

void ItemsHub::follow(Bindings& bind) {
    level_ = Data->role->level;
    bind(Data->role->level, {this, &ItemsHub::onLevel});
}

void ItemsHub::onLevel(const int& level) { // a better piece may have waited for this one
    const int before = std::exchange(level_, level);
    Gains gains;
    for (auto& item : Data->bag->getItemByType(ItemInfo::TypeEquip))
        if (item->baseInfo->use_level > before) gains.wear(*item);
    gains.offer();
}

void ItemsHub::onItemList(const Message& msg) { Data->bag->initData(msg.data()); }

void ItemsHub::onTeams(Json data) {
    Data->equip->initData(data);
    Data->equip->init();
}

// One ordinary thing, such as a few loaves of bread, needs no window. Who claims one thing after another sees the
// window for the first, and later for heroes and equipment only.
static bool needsWindow(const std::string& reward, bool goesOn) {
    auto things = ResInfo::str2itemList(reward);
    auto isSpecial = [](const ItemInfo& thing) {
        return !thing.baseInfo || thing.baseInfo->type == ItemInfo::TypeEquip ||
               thing.baseInfo->type == ItemInfo::TypeHero;
    };
    if (things.empty() || std::ranges::any_of(things, isSpecial)) return true;
    return !goesOn && (things.size() > 1 || things[0].baseInfo->appraise > Quality::Blue);
}

void ItemsHub::onGive(Json reward) {
    if (!main->showsRewards() || main->battle->hasShown(reward.text())) return;
    auto tell = [this, res = reward.text()] {
        constexpr double pause = 5; // seconds without a reward; then the next one is the first again
        const double now = process().real();
        const bool goesOn = now - told_ < pause, opens = needsWindow(res, goesOn);
        if (opens || goesOn) told_ = now;
        if (opens) return awardGivePanel.load().show(res, true);
        Node& finger = node().child("~finger"); // it flies home from where the player has claimed it
        finger.moveTo(node().fromCanvas(process().touches().finger()));
        main->welfare->gather(res, finger);
    };
    main->tellGain({this, tell});
}

void ItemsHub::onItems(Json change) {
    if (!Data->bag->Init) return;
    Gains gains;
    for (auto& [name, item] : change["update"].members())
        if (item.is_object())
            gains.take(Data->bag->addItem(item));
        else
            process().log.error("the item " + std::string(name) + " is no object");
    gains.offer();
    for (Json id : change["delete"])
        Data->bag->delItem(id.number());
    lightDots(gains.food);
    if (gains.stones) main->heroes->checkHeroStone();
}

void ItemsHub::lightDots(bool moreFood) {
    auto& bag = *Data->bag;
    auto& tally = bag.tally();
    auto& merging = Data->of<MergyData>();
    if (tally.plainCards >= 5 && main->town->indexPanel->getHeroMergyOpen())
        merging.heroTip.update(1);
    else
        merging.heroTip = 0;
    merging.equipTip.update(std::ranges::any_of(tally.spare, [](auto& place) { return place.second >= 6; }));
    bool hungry = std::ranges::any_of(Data->hero->fightList,
        [](auto& place) { return place.second->level < place.second->level_max; });
    if (moreFood && hungry && tally.food > Cache->number("food_alert_num")) bag.foodTip.update(1);
    bag.pieceTip.update(tally.wholes);
    int masteries = 0;
    for (auto& type : Cache->WeaponTypeBonusList)
        masteries += Data->equip->canTrain(type.id);
    if (masteries) Data->equip->majorTip.update(masteries);
}

void ItemsHub::panels(PanelList& all) {
    all.add("AwardGivePanel", [this] { awardGivePanel.load().show("3:mainhand_3:1;3:ring_5:1;3:belt_2:1", true); })
        .after(3);
    all.add("Bag", [this] { showBagPanel(); });
    all.add("Bag.heroes", [this] { showBagPanel(); }).press("tabBtn2");
    all.add("Bag.pieces", [this] { showBagPanel(); }).press("tabBtn4");
    all.add("Bag.puzzle", [this] { showBagPanel(); }).press("tabBtn4").press("scroll/#2");
    all.add("Bag.equipment", [this] { showBagPanel(); }).press("tabBtn5");
    auto first = [](BagData::Items items) { // if all were sold: a hero card instead, or bread
        if (items.empty()) items = Data->bag->getItemByType(ItemInfo::TypeHero);
        return items.empty() ? std::make_shared<ItemInfo>(ItemInfo::createItemInfoByBaseId("food_1", 1))
                             : items.front();
    };
    all.made<SellPanel>("SellPanel", [=](auto& panel) { panel.show(first(Data->bag->getItemBySysId("food_1"))); });
    all.made<BagDetailPanel>("BagDetailPanel",
        [=](auto& panel) { panel.show(first(Data->bag->getItemBySysId("chest_"))); });
    all.add("EquipPanel", [this] { showEquipPanel(); });
    all.add("EquipPanel.select", [this] { showEquipPanel(); }).press("equip1");
    all.add("EquipExchangePanel", [this] { showEquipExchangePanel(); });
    all.add("MergyPanel", [this] { showMergePanel1(0); });
    all.add("MergyPanel.armour", [this] { showMergePanel1(0); }).press("typeToggle2");
    all.add("MergyPanel.forged", [this] { showMergePanel1(0); }).press("composeBtn").after(2.5f);
    all.add("MergyPanel.materials", [this] { showMergePanel1(0); }).press("exchangeBtn");
    all.add("MergyPanel.six", [this] { showMergePanel1(0); }).press("tabBtn2");
    all.add("MergyPanel.picker", [this] { showMergePanel1(0); }).press("tabBtn2").press("item1").press("scroll/#2");
    all.add("MergyPanel.decompose", [this] { showMergePanel1(0); }).press("tabBtn3");
    all.add("MergyPanel.heroes", [this] { showMergePanel1(1); });
    all.add("MergyPanel.cards", [this] { showMergePanel1(1); })
        .press("item1")
        .press("scroll/#1")
        .press("selectPanel/okBtn");
    all.add("MergyPanel.quick", [this] { showMergePanel1(1); }).press("autoBtn");
    all.add("MergyGuidePanel", [this] { showMergyGuidePanel("22,19,20"); });
    all.made<MergyStonePanel>("MergyStonePanel");
    all.add("EquipInfoPanel", [=, this] { showEquipInfoPanel(*first(Data->bag->getEquipByType("chest"))); });
}
