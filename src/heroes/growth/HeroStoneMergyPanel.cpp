#include "heroes/growth/HeroStoneMergyPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "dungeons/board/BoardHub.h"
#include "dungeons/board/MysteryData.h"
#include "engine/Process.h"
#include "engine/system/Numbers.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/HeroInfo.h"

static int64_t heldOf(const ItemInfo& stone) { return Services::Data->bag->getItemCount(stone.sysid); }

static std::string countText(const ItemInfo& stone, bool enough) {
    return tr("HeroStoneMergyPanel.countTxt", StringUtil::ofNeeded(heldOf(stone), stone.num, enough));
}

static std::string propsOf(const ItemInfo& stone) { return stone.baseInfo ? stone.baseInfo->equip_effect_base : ""; }

bool findStone(const ItemInfo& stone) {
    using S = Services;
    auto listed = StringUtil::Split(stone.baseInfo ? stone.baseInfo->dungeon_id : "", ',');
    int reached = 0, last = std::max(S::Data->role->rich_maxid.get(), S::Data->of<MysteryData>().maxid.get());
    for (auto& id : listed)
        if (int dungeon = toNumber(id); dungeon > 0 && dungeon <= last + 1) reached = dungeon;
    if (reached)
        S::main->board->showMysteryPanel(reached);
    else
        S::Tip->show(tr("HeroStoneMergyPanel.OnClick.tip", listed.front()));
    return reached;
}

void tellPaid(int64_t coins) {
    const int64_t paid = coins - Services::Data->role->coin;
    if (paid > 0) Services::Tip->show(tr("HeroStoneMergyPanel.paid", StringUtil::formatCount(paid)));
}

// --- a stone that can be fitted or found ---

void HeroStoneWakePanel::onCreate() {
    getBtn->onClick = {this, [this] {
                           setActive(false);
                           findStone(stone_);
                       }};
    awakeBtn->onClick = {this, [this] {
                             Socket->Ask(kind_ == Skill ? CMD.RoleWake_setSkill : CMD.RoleWake_set,
                                 {{"pid", pid_}, {"pos", socket_}});
                             setActive(false);
                         }};
}

void HeroStoneWakePanel::show(const HeroInfo& hero, const ItemInfo& stone, int socket, Kind kind) {
    pid_ = hero.pid;
    socket_ = socket;
    kind_ = kind;
    stone_ = stone;
    const bool enough = heldOf(stone) >= stone.num;
    awakeBtn->setActive(enough);
    getBtn->setActive(!enough);
    box->show(stone, ItemBox::NoNumber);
    nameTxt->set(ItemConstants::getColorNameByQuality(stone));
    countTxt->set(countText(stone, enough));
    props->show(propsOf(stone));
    setActive(true);
}

// --- a stone that is merged ---

void HeroStoneMergyPanel::onCreate() {
    getBtn->onClick = {this, [this] {
                           if (findStone(ItemInfo::createItemInfoByBaseId(way_.back(), 1))) setActive(false);
                       }};
    okBtn->onClick = {this, &HeroStoneMergyPanel::merge};
    for (int i = 0; i < Materials; ++i)
        material[size_t(i)].button->onClick = {this, [this, i] { onDownClick(i); }};
    for (size_t i = 0; i < step.size(); ++i)
        step[i].button->onClick = {this, [this, i] {
                                       way_.resize(std::min(way_.size(), i + 1));
                                       showStoneBox();
                                   }};
}

void HeroStoneMergyPanel::show(const ItemInfo& stone) {
    stone_ = stone;
    can_ = heldOf(stone) >= stone.num || Data->bag->getItemMergy(stone.sysid, 3 * stone.num);
    box->show(stone, ItemBox::NoNumber);
    nameTxt->set(ItemConstants::getColorNameByQuality(stone));
    const int opens = stone.opensAt();
    limitTxt->setActive(opens);
    limitTxt->set(tr("HeroStoneMergyPanel.limitTxt", opens));
    props->show(propsOf(stone));
    way_ = {stone.sysid};
    setActive(true);
    showStoneBox();
}

static std::vector<ItemInfo> materialsOf(std::string_view stone) {
    auto* recipe = Services::Cache->HeroAwakeMergeList[stone];
    return recipe ? ResInfo::str2itemList(recipe->material_req) : std::vector<ItemInfo>();
}

void HeroStoneMergyPanel::showStoneBox() {
    if (way_.empty()) return;
    countTxt->set(countText(stone_, can_));
    for (size_t i = 0; i < step.size(); ++i) {
        bool seen = way_.size() > 1 && i < way_.size();
        step[i].setActive(seen);
        if (seen) step[i].show(ItemInfo::createItemInfoByBaseId(way_[i], 1), ItemBox::NoNumber);
    }
    auto now = ItemInfo::createItemInfoByBaseId(way_.back(), 1);
    downBox->show(now, ItemBox::NoNumber);
    getBtn->enable(now.baseInfo && !now.baseInfo->dungeon_id.empty());

    auto* recipe = Cache->HeroAwakeMergeList[way_.back()];
    auto materials = materialsOf(way_.back());
    bool enough = true, lower = false; // lower: stones of a lower level make up for missing ones
    for (size_t i = 0; i < material.size(); ++i) {
        material[i].setActive(i < materials.size());
        downCountTxt[i].setActive(i < materials.size());
        if (i >= materials.size()) continue;
        auto& need = materials[i];
        material[i].show(need, ItemBox::NoNumber);
        const int64_t needed = productOf(3, need.num), held = heldOf(need);
        const bool there = held >= needed || Data->bag->getItemMergy(need.sysid, productOf(3, needed - held));
        downCountTxt[i].set(StringUtil::ofNeeded(held, needed, there));
        enough &= there;
        lower |= there && held < needed;
    }
    auto price = recipe ? ResInfo::str2info(recipe->gold_req) : std::nullopt;
    costTxt->set(!price  ? tr("HeroStoneMergyPanel.costTxt.state2")
                 : lower ? tr("HeroStoneMergyPanel.costTxt.lower", StringUtil::formatCount(price->num))
                         : tr("HeroStoneMergyPanel.costTxt.state1", StringUtil::formatCount(price->num)));
    okBtn->enable(recipe && enough, recipe ? tr("HeroStoneMergyPanel.missing") : costTxt->text());
}

void HeroStoneMergyPanel::onDownClick(int material) {
    auto materials = materialsOf(way_.back());
    if (size_t(material) >= materials.size()) return;
    auto& one = materials[size_t(material)];
    if (!one.baseInfo || one.baseInfo->appraise <= Quality::Green) return;
    way_.push_back(one.sysid);
    showStoneBox();
}

void HeroStoneMergyPanel::merge() {
    auto merged = [this, coins = Data->role->coin.get()](auto&) {
        tellPaid(coins);
        process().tween(downBox->node(), Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .25f).with(Ease::OutBack);
        process().tween(downBox->node(), Motion::Flash, 1, 0, .35f);
        SoundUtils::PlaySFX("magic");
    };
    Socket->Ask(CMD.RoleWake_merge, {{"id", way_.back()}}, {this, merged});
}
