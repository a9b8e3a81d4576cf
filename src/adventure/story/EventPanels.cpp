#include "adventure/story/EventPanels.h"
#include "adventure/AdventureData.h"
#include "adventure/AdventureHub.h"
#include "adventure/AdventureTables.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/Rival.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"

// Parameters of the request for the next event.
static JsonObject event() { return {{"index", Services::Data->of<AdventureData>().getCrossCount()}}; }

// The possible rewards with their names below.
static void showAward(const Fields<ItemBox>& boxes, const Fields<Label>& names, const std::string& award) {
    showItems(boxes, award);
    for (size_t i = 0; i < boxes.size(); ++i) {
        const bool there = boxes[i].node().active();
        names[i].set(there ? ItemConstants::getColorNameByQuality(boxes[i].itemInfo) : "");
    }
}

// --- a fight ---

void MonsterAttackPanel::show(const main_event& info) {
    itemDescTxt->set(tr("MonsterAttackPanel.itemDescTxt"));
    const int64_t waits = Data->of<AdventureData>().current->waits;
    const int64_t own = Data->role->cpi, rival = waits ? waits : powerAgainst(own, info);
    descTxt->set(tr("MonsterAttackPanel.descTxt", Cache->getDescByCpi(own, rival)));
    showAward(itemList, labelList, info.award);
    usual = "MonsterAttackPanel.okTxt";
    if (auto* place = Data->of<AdventureData>().nowMain) // the fight's background
        process().picture().prepare({{Res->getBattleBg("battleBGSite" + std::to_string(place->id))}});
    meet(info.event_des, info.model_left, info.model);
}

void MonsterAttackPanel::finish() {
    Socket->Ask(CMD.RoleExplore_event, event());
    main->adventure->hideMonsterPanel();
}

// --- a gift ---

void GivePanel::show(const main_event& info) {
    itemDescTxt->set(tr("GivePanel.itemDescTxt.2"));
    defaultTxt->set(tr("CommonDefaultNeed"));
    const auto price = ResInfo::str2itemList(info.item);
    needed->setActive(!price.empty());
    if (!price.empty()) {
        needed->show(price[0], ItemBox::NoNumber);
        moneyTxt->set(StringUtil::ofNeeded(heldOf(price[0].sysid), price[0].num));
    }
    showAward(itemList, labelList, info.award);
    squeeze();
    thanks_ = info.complete_des;
    usual = "GivePanel.giveBtn1Txt";
    meet(info.event_des, info.model_left, info.model);
}

void GivePanel::squeeze() { // there is space for three items beside the price; if there are more, all get smaller
    constexpr size_t room = 3;
    constexpr float left = 40, step = 84;
    const auto many = size_t(std::ranges::count_if(itemList, [](auto& box) { return box->node().active(); }));
    const float part = many > room ? float(room) / float(many) : 1;
    for (size_t i = 0; i < itemList.size(); ++i) {
        Node& n = itemList[i].node();
        n.scale = {part, part};
        n.moveTo({left + step * part * (float(i) + .5f), n.rest().y});
        if (part < 1) labelList[i].set("");
    }
}

void GivePanel::finish() {
    if (given_) return main->adventure->hideGivePanel();
    Socket->Ask(CMD.RoleExplore_event, event(), {this, [this](auto&) { thank(); }});
}

void GivePanel::thank() {
    main->reveal(*this);
    given_ = true;
    showIf(false, defaultTxt, needed, moneyTxt);
    usual = "TalkPanel.heard";
    talk->begin(thanks_);
    onClick();
}

// --- a chest ---

void ChestPanel::onCreate() {
    chest->onClick = {this, &ChestPanel::open};
    black->onClick = {this, [this] {
                          if (typeEffect->typing()) return typeEffect->finish();
                          if (state_ == Refused || state_ == Read) leave();
                      }};
    auto* site = Data->of<AdventureData>().nowMain;
    if (site) stage->set(Encounter::placeOf(*site));
}

void ChestPanel::show(const main_event& info) {
    constexpr int isChest = 4;
    state_ = Closed;
    complete_ = info.complete_des.empty() ? tr("ChestPanel.opened") : info.complete_des;
    setActive(true);
    descTxt->set(tr("ChestPanel.descTxt"));
    bigChest->set("storyChest1");
    bigChest->setActive(info.type == isChest);
    chestLight->setActive(false);
    arrow->setActive(false);
    say(info.event_des.empty() ? tr("ChestPanel.talkTxt") : info.event_des, {this, [this] { arrow->setActive(true); }});
    avatarPanel->show(false, "", "", true);
    avatarPanel->avatarList[0].showEmotion(BaseAvatar::Love);
    wobble(true);
}

void ChestPanel::say(const std::string& text, Handler<> end) {
    talk->think("");
    typeEffect->show(text, std::move(end));
}

void ChestPanel::wobble(bool on) { // the chest wobbles
    Node& n = bigChest->node();
    if (on) {
        process().tween(n, Motion::Turn, -2.5f, 2.5f, .16f).with(Ease::InOut).looping(Play::PingPong);
    } else {
        process().tweenTo(n, Motion::Turn, 0, .05f);
    }
}

void ChestPanel::open() {
    arrow->setActive(false);
    if (state_ != Closed && state_ != Refused) return;
    state_ = Asked;
    Socket->Ask(CMD.RoleExplore_event, event(),
        {this, [this](const Message& msg) { showOpen(msg["change"]["give"].text()); }}, {this, &ChestPanel::refused});
}

void ChestPanel::refused() {
    state_ = Refused;
    arrow->setActive(true);
}

void ChestPanel::showOpen(std::string_view reward) {
    constexpr Vec2 full{1, 1};
    main->reveal(*this);
    state_ = Open;
    arrow->setActive(false);
    wobble(false);
    descTxt->set("");
    const size_t count = showItems(itemList, reward);
    bigChest->set("storyChest2");
    Moves::Rows out{{chestLight, Motion::Alpha, 0, 1, .3f}, {chestLight, Motion::Scale, Vec2{.4f, .4f}, full, .5f},
        {bigChest, Motion::Scale, Vec2{1.18f, .86f}, full, .35f, 0, Ease::OutBack}};
    for (size_t i = 0; i < count; ++i) {
        constexpr float apart = 104, up = 196;
        Node& n = itemList[i].node();
        const Vec2 from = bigChest->node().rest(), to = from + Vec2{0, up} + inMiddle(i, count, {apart, 0});
        const float delay = .15f + .08f * float(i);
        out.push_back({n, Motion::Place, from, to, .35f, delay, Ease::OutBack});
        out.push_back({n, Motion::Scale, Vec2{.2f, .2f}, full, .3f, delay});
        out.push_back({n, Motion::Alpha, 0, 1, .1f, delay});
    }
    moves->play(std::move(out));
    say(complete_, {this, [this] {
                        constexpr float read = 2.2f;
                        state_ = Read;
                        invoke(read, &ChestPanel::leave);
                    }});
}

void ChestPanel::leave() { main->adventure->hideChestPanel(); }

// --- the way to another site ---

void FightNotenoughPanel::onCreate() { goBtn->onClick = {this, &FightNotenoughPanel::go}; }

void FightNotenoughPanel::onEnable() {
    constexpr int toNextSite = 40002;
    main->guide->bind(goBtn, {toNextSite});
}

void FightNotenoughPanel::show(const ::main* next) {
    if (!next) return Tip->show(tr("FightNotenoughPanel.show.tip"), 20);
    level_ = next->level_limit;
    const int level = Data->role->level;
    const bool enough = level >= level_;
    btnTxt->set(tr(enough ? "FightNotenoughPanel.btnTxt.1" : "FightNotenoughPanel.btnTxt.2"));
    bgRed->setActive(!enough);
    fightTxt1->set("Lv." + std::to_string(level_));
    fightTxt2->set("Lv." + std::to_string(level));
    auto* area = Cache->of<AdventureTables>().MainAreaList[next->area_id];
    title->set(area ? area->area : next->area);
    siteTxt->set(next->site);
    descTxt->set(enough ? area ? area->des : "" : tr("FightNotenoughPanel.wait"));
    mapicon->set("smallworldicon" + next->small_icon);
    stage->set(Encounter::placeOf(*next));
    setActive(true);
}

void FightNotenoughPanel::go() {
    setActive(false);
    if (Data->role->level >= level_)
        main->adventure->adventrue->sendEnter();
    else
        main->adventure->pickUp();
}
