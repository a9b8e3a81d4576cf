#include "items/equipment/EquipPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "data/records/Items.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "pieces/FightValues.h"
#include "pieces/ItemBox.h"

static constexpr int teams = 5;

// --- selecting a piece ---

static std::string valuesIn(const ItemInfo& item) {
    return StringUtil::join(valuesOf(item), "　",
        [](auto& value) { return value.first + "+" + std::to_string(value.second); });
}

void EquipScrollItem::onCreate() {
    for (auto* button : {&box->button, &equipBtn, &downBtn})
        (*button)->sound = "clickStone";
    box->openPress = false;
    box->button->onClick = {this, [this] { main->items->showEquipInfoPanel(*info_); }};
    equipBtn->onClick = {this, [this] { panel_->wear(*info_); }};
    downBtn->onClick = {this, [this] { panel_->takeOff(*info_); }};
}

void EquipScrollItem::show(const ItemPtr& item, int team) {
    info_ = item;
    const int wearer = Data->equip->isEquip(item->id);
    box->showPiece(*item);
    itemName->set(item->title());
    auto now = Data->equip->getEquipOn(item->baseInfo->equip_type, team);
    const std::string gain = now ? gainText(item->cpi - now->cpi) : "";
    scoreTxt->set(tr("EquipScrollItem.scoreTxt", item->cpi) + (gain.empty() ? "" : "　" + gain));
    const int loss = Data->equip->bonusLoss(*item, team);
    propTxt->set(valuesIn(*item));
    lossTxt->set(!loss ? "" : tr(wearer == team ? "EquipScrollItem.lossTxt.off" : "EquipScrollItem.lossTxt", loss));
    const int opens = item->opensAt();
    equipBtn->setActive(!wearer && !opens);
    downBtn->setActive(wearer == team);
    stateTxt->setActive(wearer != team && !equipBtn->isActive());
    stateTxt->set(
        wearer ? tr("EquipScrollItem.stateTxt", HeroConstants::getTypeStr(wearer)) : tr("EquipPanel.opensAt", opens));
    if (node().number == 1) main->guide->bind(equipBtn, {24006});
}

void SelectEquipPanel::show(const std::string& slot, int team) {
    slot_ = slot;
    team_ = team;
    auto items = Data->bag->getAllEquipByType(slot);
    std::ranges::stable_sort(items, std::greater(), [](auto& item) { return item->cpi; });
    title->set(tr("SelectEquipPanel.title", ItemConstants::getEquipTypeName(slot)));
    countTxt->set(tr("SelectEquipPanel.countTxt", items.size()));
    setActive(true);
    scroll->fill(items, team);
}

void SelectEquipPanel::wear(const ItemInfo& item) {
    Socket->Ask(CMD.RoleTeam_takeon2, {{"type", team_}, {"pos", item.baseInfo->equip_type}, {"itemid", item.id}});
}

void SelectEquipPanel::takeOff(const ItemInfo& item) {
    Socket->Ask(CMD.RoleTeam_takeoff2, {{"type", team_}, {"pos", item.baseInfo->equip_type}});
}

// --- the window ---

void EquipPanel::onCreate() {
    avatarList->node().scale = {1.3f, 1.3f}; // larger, as they stand in the foreground
    btn.onChange = {this, [this](int tab) { showMajorEquip(tab + 1); }};
    for (int team = 1; team <= teams; ++team)
        major[size_t(team - 1)].set(HeroConstants::getMajor(team));
    for (int i = 0; i < int(equip.size()); ++i)
        equip[size_t(i)].itself->onClick = {this, [this, i] { select(i); }};
    equipWelfareBtn->onClick = {this, [this] { equipWelfarePanel->show(bonusOf(team_), totalBonus()); }};
    mergyBtn->onClick = {this, [this] {
                             comesBack_ = true;
                             main->items->showMergePanel1(0);
                         }};
}

void EquipPanel::onEnable() {
    auto& guide = *main->guide;
    guide.bind(equip[0].itself, {24005});
    guide.bind(backBtn, {24007});
    mergyBtn->setActive(main->town->indexPanel->checkLevelOpen("MergePanel"));
    showMajorEquip(std::exchange(comesBack_, false) ? team_ : firstTeam());
}

void EquipPanel::onTeams(const Message&) { // the player may have selected another team meanwhile
    showMajorEquip(team_);
    if (selectPanel->isActive()) selectPanel->refresh();
}

// The window opens at the first team, unless nobody there fights.
int EquipPanel::firstTeam() const {
    for (int team = 1; team <= teams; ++team)
        for (auto& [pos, hero] : Data->hero->fightList)
            if (hero->baseInfo && hero->baseInfo->weapon_type == team) return team;
    return 1;
}

void EquipPanel::onChanged(const Message& msg) {
    if (!isActive()) {
        Data->equip->initData(msg.data());
        return Data->equip->init();
    }
    auto* before = bonusOf(team_);
    std::array<int, 5> worn{};
    for (size_t i = 0; i < worn.size(); ++i)
        worn[i] = equip[i].box->isActive() ? equip[i].box->itemInfo.id : 0;
    Data->equip->initData(msg.data());
    Data->equip->init();
    selectPanel->setActive(false);
    showMajorEquip(team_);
    for (size_t i = 0; i < worn.size(); ++i)
        if (equip[i].box->isActive() && equip[i].box->itemInfo.id != worn[i]) equip[i].land();
    auto* now = bonusOf(team_);
    if (now && (!before || before->id < now->id)) equipAwardPanel->show(*now, totalBonus());
}

const new_equip_bonus* EquipPanel::bonusOf(int team) const {
    auto found = Data->equip->teamList.find(team);
    return found == Data->equip->teamList.end() ? nullptr : Cache->NewEquipBonusList[found->second.bonus];
}

int EquipPanel::totalBonus() const {
    int all = 0;
    for (int team = 1; team <= teams; ++team)
        if (auto* bonus = bonusOf(team)) all += bonus->bonus_rate;
    return all;
}

void EquipPanel::showMajorEquip(int team) {
    team_ = team;
    stage->set("armoury" + std::to_string(team));
    noHeroTip->setActive(avatarList->show(team) == 0);
    btn.choose(team - 1);
    cpiTxt->showCount(Data->equip->getCpiInfo(team));
    Data->equip->clearEquipTip();
    showFightValues(*this, Data->equip->getEffectInfo(team));
    showSlots();
    showEquipWelfare();
}

void EquipPanel::showSlots() {
    for (int team = 1; team <= teams; ++team)
        equipTip[size_t(team - 1)].show(int(Data->equip->checkEuipTip(team).size()), team != team_);
    const auto places = Cache->getEquipIndexList(team_);
    const auto better = Data->equip->checkEuipTip(team_);
    for (size_t i = 0; i < equip.size(); ++i) {
        equip[i].setActive(i < places.size());
        if (i >= places.size()) continue;
        auto& slot = places[i]->equip_type;
        equip[i].hint(slot + std::string(ItemConstants::BoxStr));
        equip[i].show(Data->equip->getEquipOn(slot, team_));
        equip[i].tipNum->show(better.contains(slot));
    }
    const auto gifts = Data->bag->unopened();
    nothingTxt->setActive(Data->bag->getAllEquipByType(ItemInfo::EquipAll).empty());
    nothingTxt->set(
        gifts.empty() ? tr("EquipPanel.nothingTxt") : tr("EquipPanel.nothingTxt.gift", gifts.front()->title()));
}

void EquipPanel::showEquipWelfare() {
    auto* bonus = bonusOf(team_);
    equipWelfareBonusTxt->set(tr("EquipPanel.equipWelfareBonusTxt", bonus ? bonus->bonus_rate : 0, totalBonus()));
}

void EquipPanel::select(int slot) {
    const auto& type = Cache->getEquipIndexList(team_)[size_t(slot)]->equip_type;
    equip[size_t(slot)].tipNum->hide();
    selectPanel->show(type, team_);
    const auto gifts = Data->bag->unopened();
    if (Data->bag->getAllEquipByType(type).empty() && !gifts.empty()) offer(*gifts.front(), type);
}

// For whoever has nothing to wear, but something to unpack.
void EquipPanel::offer(const ItemInfo& gift, const std::string& slot) {
    auto opened = [this, slot](auto&) {
        showSlots();
        selectPanel->show(slot, team_);
    };
    auto answer = [this, opened, id = gift.id] {
        Socket->Ask(CMD.RoleItem_use, {{"id", id}, {"num", "1"}}, {this, opened});
    };
    confirm(tr("EquipPanel.gift", gift.title()), {this, answer});
}

void EquipPanel::select(const ItemInfo& piece, int team) {
    showMajorEquip(team);
    const auto places = Cache->getEquipIndexList(team);
    for (int i = 0; i < int(places.size()); ++i)
        if (piece.baseInfo && places[size_t(i)]->equip_type == piece.baseInfo->equip_type) select(i);
}

// --- details of a piece ---

void EquipInfoPanel::onCreate() { props->node().scale = {.88f, .88f}; }

void EquipInfoPanel::show(const ItemInfo& item) {
    box->showPiece(item);
    nameTxt->set(item.title());
    typeTxt->set(ItemConstants::getEquipTypeName(item));
    descTxt->set(item.baseInfo ? item.baseInfo->desc : "");
    auto worn = Data->equip->weakestWorn(item.baseInfo ? item.baseInfo->equip_type : "");
    const bool compares = worn.piece && !Data->equip->isEquip(item.id);
    const ItemInfo& other = compares ? *worn.piece : item;
    cpiTxt->set(tr("EquipInfoPanel.cpiTxt", item.cpi) + " " + gainText(item.cpi - other.cpi));
    wornTxt->setActive(compares);
    if (compares) wornTxt->set(tr("EquipInfoPanel.wornTxt", HeroConstants::getTypeStr(worn.team), other.cpi));
    auto values = compared(valuesOf(item), valuesOf(other));
    props->node().size.y = 44 * float(std::max<size_t>(values.size(), 1));
    props->show(values);
    setActive(true);
}
