#include "dungeons/board/AutoPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "data/records/Items.h"
#include "dungeons/board/MysteryPanel.h"
#include "dungeons/board/StoneYield.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareHub.h"
#include <cmath>

// --- the run ---

void AutoPanel::onCreate() {
    map->move = false;
    map->speed = 8;
    per->color = "barGold";
}

void AutoPanel::onDisable() {
    cancelInvokes();
    map->move = false;
}

void AutoPanel::show(int position, std::vector<MysteryData::AutoList> steps) {
    auto& board = Data->of<MysteryData>();
    cancelInvokes();
    steps_ = std::move(steps);
    oldPosition = position;
    autoIndex = 0;
    stage->set(LoopMap::sky(board.now.background));
    map->initMap(board.now.background);
    map->move = false;
    mapEvent->leave();
    floorTxt->set(tr("AutoPanel.floorTxt", board.id, board.now.name));
    gained_.clear();
    gather("");
    setActive(true);
    avatarGrid->show();
    steps_.empty() ? end() : play();
}

void AutoPanel::play() {
    auto& board = Data->of<MysteryData>();
    oldPosition += steps_[autoIndex].point;
    per->held = board.progress(oldPosition);
    map->move = true;
    avatarGrid->walk();
    mapEvent->enter(board.cell(oldPosition), {this, &AutoPanel::met});
}

void AutoPanel::met() {
    auto& board = Data->of<MysteryData>();
    auto& event = board.cell(oldPosition);
    const bool last = autoIndex + 1 >= steps_.size(), lost = last && board.state == MysteryData::Beaten;
    map->move = false;
    avatarGrid->stand(BaseAvatar::Exclamationmark);
    if (event.id == dungeon_event::Empty)
        Tip->show(tr("MiniMap.Tip"));
    else if (!lost)
        gather(steps_[autoIndex].res, EventSign::small(event));
    if (event.type == dungeon_event::Goblin) board_->showerCoins();
    if (!last) process().tween(mapEvent->node(), Motion::Alpha, 1, 0, .5f, .4f);
    invoke(1, last ? &AutoPanel::end : &AutoPanel::next);
}

void AutoPanel::gather(const std::string& reward, const std::string& sign) { // adds to items of the same kind
    for (auto& item : ResInfo::str2itemList(reward))
        addUp(gained_, item, &ItemInfo::sysid);
    if (!reward.empty()) board_->loot->show(reward, sign);
    for (size_t i = 0; i < gain.size(); ++i) {
        gain[i].setActive(i < gained_.size());
        if (i < gained_.size()) gain[i].show(gained_[i]);
    }
}

void AutoPanel::next() {
    mapEvent->leave();
    ++autoIndex;
    play();
}

void AutoPanel::end() {
    map->move = false;
    avatarGrid->stand();
    board_->loot->setActive(false);
    board_->runs->autoReportPanel->show();
}

// --- its report ---

void AutoReportPanel::onCreate() {
    for (auto* button : {&okBtn, &goodBtn, &stopBtn, &closeBtn})
        (*button)->onClick = {this, [this] { runs_->end(); }};
    continueBtn->onClick = {this, [this] { runs_->goOn(Data->of<MysteryData>().id + 1); }};
    resetBtn->onClick = {this, [this] { runs_->goOn(Data->of<MysteryData>().id); }};
}

void AutoReportPanel::show() {
    auto& board = Data->of<MysteryData>();
    const int state = std::clamp(board.state.get(), 0, 2);
    const bool done = state == MysteryData::FloorDone;
    showIf(done, stopBtn, resetBtn, continueBtn);
    goodBtn->setActive(state == MysteryData::DiceGone);
    okBtn->setActive(state == MysteryData::Beaten);
    sorry->setActive(state == MysteryData::Beaten);
    descTxt->set(tr("AutoReportPanel.descTxt." + std::to_string(state + 1)));
    positionTxt->setActive(done);
    positionTxt->set(tr("AutoReportPanel.positionTxt", board.id, StoneYield(board.now.stone_res_1).name));
    showItems(itemBox, board.give.get());
    setActive(true);
}

// --- run after run ---

void FloorRuns::begin() {
    if (!main->welfare->allows(&vip::dungeon_auto)) return;
    Data->of<MysteryData>().auto_ ? run.start() : autoRulePanel->setActive(true);
}

void FloorRuns::play() {
    autoReportPanel->setActive(false);
    run.ask(CMD.Rich_autoplay, {}, {this, &FloorRuns::onAutoPlay});
}

void FloorRuns::onAutoPlay(const Message& msg) {
    auto& board = Data->of<MysteryData>();
    const int before = board.position;
    board.initData(msg.data());
    autoPanel->show(before, msg.as<std::vector<MysteryData::AutoList>>("run"));
}

void FloorRuns::goOn(int floor) {
    auto entered = [this](const Message&) {
        if (Data->of<MysteryData>().diceAtHand() > 0) return run.goOn();
        Tip->show(tr("MysteryPanel.onInfoCallBack.tip"));
        run.stop();
    };
    const bool again = floor == Data->of<MysteryData>().id;
    run.ask(again ? CMD.Rich_reset : CMD.Rich_enter, {{"id", floor}}, {this, entered});
}

void FloorRuns::end() {
    constexpr int last = 99;
    auto& board = Data->of<MysteryData>();
    const bool done = board.state == MysteryData::FloorDone;
    const bool more = board.id < last && Cache->of<BoardTables>().DungeonList[board.id + 1];
    showIf(false, autoPanel, autoReportPanel);
    if (done) goOn(more ? board.id + 1 : board.id.get());
    run.stop();
    if (!done) board_->enter(0);
}

void FloorRuns::ended() {
    showIf(false, autoPanel, autoReportPanel);
    if (isActive()) board_->drawBoard(); // the party is where the run has ended
}

// --- many dice at once ---

void QuickAutoPanel::onCreate() {
    slider->set(1);
    slider->onChange = {this, [this](float) { drawNumbers(); }};
    picker->none = true;
    picker->onChange = {this, [this] {
                            slider->set(float(picker->count()) / float(max_));
                            drawNumbers();
                        }};
    okBtn->onClick = {this, &QuickAutoPanel::sweep};
}

void QuickAutoPanel::show() {
    constexpr int most = 200;
    auto& board = Data->of<MysteryData>();
    const int dice = board.dice();
    max_ = std::min(dice, most);
    floorTxt->set(tr("QuickAutoPanel.floorTxt", board.id));
    StoneYield yield(board.now.stone_res_1);
    if (yield.item) box->show(*yield.item, ItemBox::NoNumber);
    nameTxt->set(tr("QuickAutoPanel.yield", yield.name, yield.least, yield.most));
    holdTxt->set(tr("QuickAutoPanel.hold", dice));
    setActive(true);
    drawNumbers();
}

void QuickAutoPanel::drawNumbers() {
    picker->show(max_, std::lrint(slider->value() * float(max_))); // rounds halves to the even neighbour
    maxTxt->set(tr("QuickAutoPanel.maxTxt", StringUtil::formatCount(max_)));
    okBtn->enable(picker->count() > 0, tr(max_ ? "QuickAutoPanel.okBtn.none" : "MysteryPanel.onInfoCallBack.tip"));
}

void QuickAutoPanel::sweep() {
    auto swept = [this](const Message& msg) {
        Data->of<MysteryData>().expireTime = msg.data()["expireTime"].number();
        setActive(false);
        board_->checkRecover();
        main->items->awardGivePanel.load().show(msg["change"]["give"].text(), true);
    };
    Socket->Ask(CMD.Rich_sweep, {{"id", Data->of<MysteryData>().id.get()}, {"num", picker->count()}}, {this, swept});
}
