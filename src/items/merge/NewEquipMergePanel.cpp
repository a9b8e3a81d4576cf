#include "items/merge/NewEquipMergePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/standOut.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "items/MergyData.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

static constexpr int types = 3; // weapon, armour, ornament
static constexpr const char* shapes[types] = {"mainhandCase", "chestCase", "ringCase"};

static ItemTables& tables() { return Services::Cache->of<ItemTables>(); }

// --- materials ---

bool MergyComposeItem::show(const std::string& req) {
    auto item = ResInfo::str2item(req).value_or(ItemInfo());
    const int64_t held = heldOf(item.sysid);
    itemBox->show(item, ItemBox::NoNumber);
    countTxt->set(StringUtil::ofNeeded(held, item.num));
    nameTxt->set(item.baseInfo ? ItemConstants::getColorNameByQuality(*item.baseInfo) : "");
    addSign->setActive(held < item.num);
    return held >= item.num;
}

void MergyStoneGuideItem::onCreate() {
    exchangeBtn->onLong = {this, [this] { invoke(0, &MergyStoneGuideItem::goOn, .08f); }};
    exchangeBtn->onHold = {this, [this](bool held) {
                               if (!held) rest();
                           }};
}

void MergyStoneGuideItem::goOn() { exchangeBtn->tap(); }

void MergyStoneGuideItem::show(const new_equip_exchange& info) {
    info_ = info;
    auto got = ResInfo::str2item(info.res).value_or(ItemInfo()),
         price = ResInfo::str2item(info.req).value_or(ItemInfo());
    itemBox->show(got);
    nameTxt->set(ItemConstants::getColorNameByQuality(got) + " x" + std::to_string(got.num));
    countTxt->set(tr("MergyStoneGuideItem.countTxt", heldOf(got.sysid)));
    descTxt->set(info.desc);
    needTxt->set(tr("MergyStoneGuideItem.needTxt", ItemConstants::getColorNameByQuality(price),
        StringUtil::ofNeeded(heldOf(price.sysid), price.num)));
    exchangeBtn->show({.price = info.req, .go = {this, [this, id = info.id] { panel_->exchange(id); }}});
}

std::vector<new_equip_exchange> MergyStoneGuidePanel::offers() {
    std::vector<new_equip_exchange> all;
    for (int id = 1; id <= tables().NewEquipExchangeList.Count(); ++id)
        if (auto* row = tables().NewEquipExchangeList[id]; row && row->visible_level <= Data->role->level)
            all.push_back(*row);
    std::ranges::stable_sort(all, std::greater(), &new_equip_exchange::visible_level);
    return all;
}

void MergyStoneGuidePanel::show() {
    setActive(true);
    scroll->fill(offers());
}

void MergyStoneGuidePanel::exchange(int id) {
    auto got = [this, id](auto&) {
        for (auto* offer : scroll->rows()) // they stay: one of them may be held
            offer->refresh();
        auto* row = tables().NewEquipExchangeList[id];
        if (auto item = row ? ResInfo::str2item(row->res) : std::nullopt)
            Tip->show(tr("Bag.got", ItemConstants::getColorNameByQuality(*item), item->num));
    };
    auto lost = [this] { // also called for what is asked again before the answer has come
        if (!Socket->refused()) return;
        for (auto* offer : scroll->rows())
            offer->rest();
    };
    Socket->AskInTurn(CMD.RoleMerge_composeexchange, {{"id", id}}, {this, got}, {this, lost});
}

// --- the forge ---

void NewEquipMergePanel::onCreate() {
    typeToggle.onChange = {this, [this](int) { showComposeInfo(); }};
    popupList->onChange = {this, &NewEquipMergePanel::showComposeInfo};
    for (size_t i = 0; i < types; ++i)
        typeSp[i].set(shapes[i]);
    progress->color = "barGold";
    tipTxt->node().parent()->clip = true;
    awardPanel->closed = {this, [this] {
                              piece->setActive(true);
                              tipTxt->node().alpha = 1;
                              merge->showSlots(true);
                              main->guide->bind(equipBtn, {24004}); // the player has seen the piece
                          }};
    for (int i = 0; i < int(composeItem.size()); ++i)
        composeItem[size_t(i)].itself->onClick = {this, [this, i] { showGuide(i); }};
    dstone->button->onClick = {this, [this] { showGuide(int(composeItem.size())); }};
    composeBtn->onClick = {this, &NewEquipMergePanel::make};
    composeBtn->calm = true; // it comes where the last piece was looked at
    exchangeBtn->onClick = {this, [this] { stoneGuidePanel->show(); }};
    equipBtn->onClick = {this, [] {
                             main->items->hideMergePanel1();
                             main->items->showEquipPanel();
                         }};
    constexpr int door = 24001, forges = 24003;
    auto letGo = [this] { // the lesson would ask for what the player doesn't have
        if (!enough_) main->guide->skip();
    };
    main->guide->bindFinish(door, {this, letGo});
    auto unseen = [this] { // the answer was lost
        if (isActive() && !light->playing()) main->guide->bind(equipBtn, {24004});
    };
    main->guide->bindFinish(forges, {this, unseen});
}

void NewEquipMergePanel::onEnable() {
    auto& guide = *main->guide;
    guide.bind(composeBtn, {24003});
    fillSteps();
    showComposeInfo();
    stoneToggle->set(hasLuckStones());
}

void NewEquipMergePanel::onDisable() {
    auto& guide = *main->guide;
    guide.unbind(composeBtn);
    guide.unbind(equipBtn);
}

void NewEquipMergePanel::follow(Bindings& bind) {
    bind(Data->equip->hasMergyNew, {this, [this](const int& count) { tipSign->show(count); }}, AtOnce);
    bind(Data->of<MergyData>().equipTip, {this, [this](const int& sixes) { tabBtn.dot(Merge, sixes); }}, AtOnce);
}

void NewEquipMergePanel::onInfo(const Message& msg) {
    news_ = msg.as<std::vector<std::string>>("logs");
    Data->of<MergyData>().initMapList(msg.data()["show"]);
    showComposeInfo();
    if (!newsRuns_) showNext();
}

// Lists the steps up to the player's level. If no step fits the level, the nearest one is used.
void NewEquipMergePanel::fillSteps() {
    const int level = Data->role->level;
    std::vector<std::string> names;
    steps_.clear();
    for (int id = 1; id <= tables().NewEquipComposeList.Count() / types; ++id) {
        auto* row = tables().NewEquipComposeList[id];
        if (!row || (row->start_level > level && !steps_.empty())) continue;
        steps_.push_back(row->step);
        names.push_back(tr("NewEquipMergePanel.popTxt", row->desc));
    }
    popupList->fill(names, int(names.size()) - 1);
    const int needed = Cache->number("new_equip_exchange_level");
    exchangeBtn->enable(level >= needed, tr("NewEquipMergePanel.exchangeTxt", needed));
}

const new_equip_compose* NewEquipMergePanel::nowComposeInfo() {
    const int chosen = popupList->chosen();
    if (chosen < 0 || chosen >= int(steps_.size())) return nullptr;
    for (auto& row : tables().NewEquipComposeList)
        if (row.step == steps_[size_t(chosen)] && row.type == typeToggle.chosen() + 1) return &row;
    return nullptr;
}

void NewEquipMergePanel::showComposeInfo() {
    decompose->show();
    piece->set(shapes[typeToggle.chosen()]);
    auto* recipe = nowComposeInfo();
    composeBtn->enable(recipe, tr("NewEquipMergePanel.noRecipe"));
    enough_ = recipe;
    if (!recipe) return;
    const std::string* materials[] = {&recipe->req_1, &recipe->req_2, &recipe->req_3};
    for (size_t i = 0; i < composeItem.size(); ++i)
        enough_ &= composeItem[i].show(*materials[i]);
    standOut(*composeBtn, enough_);
    showLuck(*recipe);
}

void NewEquipMergePanel::showLuck(const new_equip_compose& recipe) {
    auto stone = ResInfo::str2item(recipe.req_extra).value_or(ItemInfo());
    dstone->show(stone, ItemBox::NoNumber);
    const int64_t held = heldOf(stone.sysid), before = std::exchange(luckStones_, held);
    stoneTxt->set(StringUtil::ofNeeded(held, stone.num));
    if (before < stone.num && held >= stone.num) stoneToggle->set(true); // they were got for this piece
    const MergyData::Map bar = Data->of<MergyData>().MapList[{recipe.step, recipe.type}];
    const int full = std::max(1, Cache->number("new_equip_luck_max")), step = bar.key - 3;
    progress->held = float(bar.value) / float(full);
    progressTxt->set(std::to_string(bar.value) + "/" + std::to_string(full));
    luckyTypeTxt->set(
        bar.key ? ItemConstants::getColorNameByQuality(tr("Hero.Color." + std::to_string(bar.key + 1)), bar.key + 1)
                : "");
    luckyDescTxt->set("");
    for (auto& row : tables().NewEquipComposeList)
        if (row.step == step && row.type == recipe.type) luckyDescTxt->set(row.luck_desc);
}

void NewEquipMergePanel::showGuide(int material) {
    auto* recipe = nowComposeInfo();
    for (auto& row : tables().NewEquipGuideList) {
        if (!recipe || row.step != recipe->step || row.type != recipe->type) continue;
        const std::string* ways[] = {&row.guide_1, &row.guide_2, &row.guide_3, &row.guide_extra};
        return main->items->showMergyGuidePanel(*ways[material]);
    }
}

bool NewEquipMergePanel::hasLuckStones() {
    auto* recipe = nowComposeInfo();
    auto stone = recipe ? ResInfo::str2item(recipe->req_extra) : std::nullopt;
    return stone && heldOf(stone->sysid) >= stone->num;
}

void NewEquipMergePanel::make() {
    auto* recipe = nowComposeInfo();
    if (!recipe || light->playing()) return; // the last piece is still being made
    if (stoneToggle->on() && !hasLuckStones()) Tip->show(tr("NewEquipMergePanel.composeBtn.tip"));
    Socket->Ask(CMD.RoleMerge_compose,
        {{"type", recipe->type}, {"level", recipe->step}, {"luckly", stoneToggle->on() ? 1 : 0}},
        {this, &NewEquipMergePanel::onCompose});
}

void NewEquipMergePanel::onCompose(const Message& msg) {
    Json data = msg.data();
    Data->of<MergyData>().MapList[{data["level"].number(), data["type"].number()}] = {data["show"].number(),
        data["value"].number()};
    flash(ItemInfo::read(data["item"]));
    showComposeInfo();
}

void NewEquipMergePanel::flash(const ItemInfo& forged) {
    awardPanel->prepare(forged);
    Moves::Rows rows;
    for (auto& material : composeItem) {
        rows.push_back({material->light, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.3f, 1.3f}, .35f});
        rows.push_back({material->light, Motion::Alpha, 1, 0, .5f});
    }
    rows.push_back({piece, Motion::Flash, 0, 1, .45f, 0, Ease::In});
    rows.push_back({piece, Motion::Scale, Vec2{1, 1}, Vec2{1.5f, 1.5f}, .45f, 0, Ease::In});
    SoundUtils::PlaySFX("magic");
    auto show = [this, forged] {
        piece->node().flash = 0;
        piece->node().scale = {1, 1};
        piece->setActive(false);
        tipTxt->node().alpha = 0;
        awardPanel->show(forged);
    };
    light->play(std::move(rows)).then({this, show});
}

void NewEquipMergePanel::showNext() {
    constexpr float start = 620, length = 13;
    newsRuns_ = tipCount_ < news_.size();
    tipTxt->node().parent()->setActive(newsRuns_);
    if (!newsRuns_) return;
    tipTxt->set(news_[tipCount_++]);
    process()
        .tween(tipTxt->node(), Motion::Shift, Vec2{start, 0}, Vec2{-start, 0}, length)
        .with(Ease::Linear)
        .only({this, &NewEquipMergePanel::showNext});
}
