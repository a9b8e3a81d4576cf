#include "heroes/growth/MagicPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ItemInfo.h"
#include "data/ResourceManager.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/MagicData.h"
#include "heroes/growth/GrowthTables.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"
#include <algorithm>
#include <cmath>

static Table<treasure_formation>& stages() { return Services::Cache->of<GrowthTables>().TreasureFormationList; }

static std::vector<std::string> treasuresOf(const treasure_formation& stage) {
    return StringUtil::Split(stage.source_list, ',');
}

// --- a treasure ---

void MagicBall::onCreate() {
    con->onClick = {this, [this] { main->heroes->showMagicDetailPanel(item_); }};
}

void MagicBall::show(const std::string& item, bool held) {
    item_ = item;
    auto info = ItemInfo::createItemInfoByBaseId(item, 1);
    Res->showItemIcon(*icon, info.baseInfo ? info.baseInfo->icon : "");
    constexpr Color shadow{24, 26, 58};
    icon->node().tint = held ? Color{} : shadow;
    icon->node().alpha = held ? 1 : .55f;
    ring->set(HeroConstants::getQualityRing(held && info.baseInfo ? info.baseInfo->appraise : 1));
    ring->node().alpha = held ? 1 : .35f;
    setActive(true);
}

// --- the stages ---

void MagicPanel::onCreate() {
    okBtn->onClick = {this, &MagicPanel::open};
    newLeftBtn->onClick = {this, [this] { showMagic(_look - 1); }};
    newRightBtn->onClick = {this, [this] { showMagic(_look + 1); }};
}

void MagicPanel::onEnable() {
    avatar->show(Data->hero->master->mod);
    main->guide->bind(okBtn, {90002});
    main->guide->bind(success->okBtn, {900013});
}

static bool raisesLead(const treasure_formation& stage) { // the first ones leave the quality as it is
    auto* before = stages()[stage.id - 1];
    auto* lead = Services::Data->hero->master->baseInfo;
    return stage.hero_appraise > (before ? before->hero_appraise : lead ? lead->appraise : 0);
}

std::string MagicPanel::getEffectStr(const treasure_formation& stage) {
    std::string all = StringUtil::join(HeroConstants::getFightEffect(stage.effect), "、",
        [](auto& one) { return one.first + ":" + one.second + "%"; });
    return tr(raisesLead(stage) ? "MagicPanel.getEffectStr" : "MagicPanel.getEffectStr.same",
        HeroConstants::getHeroRarityByQuality(stage.hero_appraise), "[00ff00]" + all + "[-]");
}

void MagicPanel::showMagic(int stage) {
    _look = std::clamp(stage, 1, std::max(1, stages().Count()));
    auto *now = stages()[_look], *next = stages()[_look + 1];
    if (!now) return;
    nameTxt->set(tr("MagicPanel.nameTxt", now->id, now->name));
    descTxt1->set(getEffectStr(*now));
    descTxt2->set(next ? getEffectStr(*next) : "");
    for (const char* part : {"defaultTxt2", "~card2"})
        node().at(part).setActive(next);
    newLeftBtn->setActive(_look > 1);
    newRightBtn->setActive(_look < std::min<int>(Data->of<MagicData>().id, stages().Count()));
    showFrame(*now);
}

void MagicPanel::showFrame(const treasure_formation& stage) {
    auto treasures = treasuresOf(stage);
    showBalls(treasures);
    const bool open = stage.id != Data->of<MagicData>().id;
    oranged->setActive(open);
    okBtn->setActive(!open);
    const auto held = std::ranges::count_if(treasures, [](auto& one) { return Data->of<MagicData>().has(one); });
    const auto all = std::ssize(treasures);
    okBtn->enable(held == all, tr("MagicPanel.missing"));
    wakeTxt->set((stage.req_wake_level > 0 ? tr("MagicPanel.wakeTxt.1", stage.req_wake_level) + "\n" : "") +
                 stage.color + ": " + StringUtil::ofNeeded(held, all) + tr("MagicPanel.wakeTxt.2"));
}

// Arranges the treasures on an arc around the lead hero.
void MagicPanel::showBalls(const std::vector<std::string>& treasures) {
    const float from = 196, step = treasures.size() > 1 ? 212 / float(treasures.size() - 1) : 0;
    for (size_t i = 0; i < ball.size(); ++i) {
        if (i >= treasures.size()) {
            ball[i].setActive(false);
            continue;
        }
        ball[i].show(treasures[i], Data->of<MagicData>().has(treasures[i]));
        const float angle = (from - step * float(i)) * float(M_PI) / 180;
        ball[i].node().moveTo(Vec2{0, 208} + Vec2{std::cos(angle) * 232, std::sin(angle) * 196});
    }
}

void MagicPanel::open() {
    auto opened = [this, stage = _look, before = Data->hero->master->quality](const Message& msg) {
        onOpen(stage, before, msg);
    };
    Socket->Ask(CMD.Magic_open, {{"id", _look}}, {this, opened});
}

void MagicPanel::onInfo(const Message& msg) {
    auto& magic = Data->of<MagicData>();
    magic.initData(msg.data());
    magic.init();
    showMagic(magic.id);
}

void MagicPanel::onOpen(int stage, int before, const Message& msg) {
    auto *opened = stages()[stage], *next = stages()[stage + 1];
    auto& magic = Data->of<MagicData>();
    magic.initData(msg.data());
    magic.id = magic.id + 1;
    if (opened) success->show(*opened, before, next ? getEffectStr(*next) : "");
    showMagic(magic.id);
}

// --- a stage was opened ---

void MagicSuccessPanel::onCreate() {
    Handler<> close{this, [this] { setActive(false); }};
    okBtn->onClick = close;
    celebration->closes(*black, close);
}

void MagicSuccessPanel::show(const treasure_formation& stage, int before, const std::string& next) {
    auto& lead = *Data->hero->master;
    hero1->show(lead.mod, before, HeroBox::Whole); // not every stage raises it
    hero2->show(lead.mod, stage.hero_appraise, HeroBox::Whole);
    auto& magic = Data->of<MagicData>();
    cpiTxt->set(std::to_string(magic.oldcpi) + " → " + std::to_string(magic.newcpi));
    descTxt->set(next.empty() ? "" : tr("MagicSuccessPanel.next", next));
    setActive(true);
    celebration->begin("win", {{bg, Motion::Scale, Vec2{1, .1f}, Vec2{1, 1}, .15f}})
        .together({{hero1, Motion::Shift, Vec2{-200, 0}, Vec2{}, .2f}, {arrow, Motion::Alpha, 0, 1, .3f},
            {hero2, Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, .25f, .15f}, {hero2, Motion::Flash, .9f, 0, .5f, .15f}});
}

// --- details of a treasure ---

void MagicDetailPanel::onCreate() {
    okBtn->onClick = {this, [] { main->heroes->hideMagicDetail(); }};
}

void MagicDetailPanel::onEnable() { main->guide->bind(okBtn, {90001}); }

void MagicDetailPanel::show(const std::string& item) {
    auto* row = Cache->ItemList[item];
    if (!row) return;
    auto* found = Cache->of<GrowthTables>().TreasureInfoList[item];
    nameTxt->set(ItemConstants::getColorNameByQuality(*row));
    descTxt->set(row->desc);
    Res->showItemIcon(*ball, row->icon);
    getTxt->set(tr("MagicDetailPanel.getTxt", found ? found->next_drop_stage : ""));
    setActive(true);
}

void MagicDetailPanel::show(Json added) {
    for (auto& [item, value] : added.members())
        show(item);
    if (isActive()) celebration->begin("levelup", {{ball, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .25f}});
}

// --- the whole panel ---

void MagicAndProfilePanel::onCreate() {
    questBtn->onClick = {this, [this] { quests->setActive(true); }};
    profileBtn->onClick = {this, [] { main->town->showPlayerInfoPanel(Data->role->uid); }};
}

void MagicAndProfilePanel::onEnable() {
    // This panel shows nothing but the treasures, so their close button closes all of it.
    magic->node().dress.bars = node().dress.bars;
    magic->node().dress.leave = node().dress.leave;
    main->guide->bind(backBtn, {900014});
}
