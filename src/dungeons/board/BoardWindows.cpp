#include "dungeons/board/BoardWindows.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/MysteryPanel.h"
#include "dungeons/board/StoneYield.h"
#include "engine/Process.h"
#include "pieces/ItemBox.h"

// --- a die with a chosen face ---

void DicePanel::onCreate() {
    for (int face = 1; face <= 6; ++face)
        dice[size_t(face - 1)].onClick = {this, [this, face] { buy(face); }};
}

void DicePanel::show() {
    auto* next = Data->of<MysteryData>().nextDie();
    descTxt->set(next ? tr("DicePanel.price", amountOf(next->cost)) : tr("MysteryPanel.noDie"));
    setActive(true);
}

void DicePanel::buy(int face) {
    setActive(false);
    auto* next = Data->of<MysteryData>().nextDie();
    if (!next) return Tip->show(tr("MysteryPanel.noDie"));
    Subject price{this, [] { return Data->of<MysteryData>().payUsed.get(); }};
    auto pay = [this, face] { board_->roll({{"point", std::to_string(face)}}); };
    confirmSpend(DiamondsTip::GoldDice, tr("DicePanel.DiamondsDialog", amountOf(next->cost), face), {this, pay}, price);
}

// --- the rules of the automatic run ---

void AutoRulePanel::onCreate() {
    for (size_t i = 0; i < line.size(); ++i)
        line[i].set(tr("MysteryPanel.autoRulePanel." + std::to_string(i + 1)));
    okBtn->onClick = {this, &AutoRulePanel::read}; // whoever only closes it keeps their dice
}

void AutoRulePanel::read() {
    setActive(false);
    Data->of<MysteryData>().auto_ = 1;
    runs_->begin();
}

// --- floors ---

void FloorItem::onCreate() {
    button->onClick = {this, [this] { panel_->choose(floor_); }};
}

void FloorItem::show(const dungeon& row) {
    floor_ = row.id;
    auto& board = Data->of<MysteryData>();
    const bool open = row.id <= board.maxid + 1;
    floorTxt->set(tr("FloorItem.floorTxt", row.id));
    nameTxt->set(row.name);
    view->set(LoopMap::glade(row.background));
    view->grey = !open;
    StoneYield yield(row.stone_res_1);
    titleTxt->set(tr("FloorItem.titleTxt", yield.name, yield.least, yield.most));
    box->openPress = false;
    if (yield.item) box->show(*yield.item, ItemBox::NoNumber);
    hereSign->set("trackHere");
    hereSign->setActive(row.id == board.id);
    lockSp->set("lock");
    lockSp->setActive(!open);
    button->enable(open, tr("FloorSelectPanel.onItemClick.tip", board.maxid + 1));
}

void FloorSelectPanel::onCreate() {
    leftBtn->onClick = {this, &FloorSelectPanel::turnBack};
    RightBtn->onClick = {this, &FloorSelectPanel::turnOn};
}

void FloorSelectPanel::show(int floor) {
    const int before = std::max(floor, 0) / 10 * 10; // from floor 10 on, the page shows 11 to 20
    std::vector<const dungeon*> rows;                // highest floor first
    for (auto& row : Cache->of<BoardTables>().DungeonList)
        if (row.id > before && row.id <= before + 10) rows.push_back(&row);
    setActive(true);
    if (rows.empty()) return Tip->show(tr("FloorSelectPanel.show.tip"));
    nowCount = floor;
    for (size_t i = 0; i < floorItem.size(); ++i) {
        floorItem[i].setActive(i < rows.size());
        if (i < rows.size()) floorItem[i].show(*rows[i]);
    }
}

void FloorSelectPanel::turnBack() {
    nowCount >= 10 ? show(nowCount - 10) : Tip->show(tr("FloorSelectPanel.onClick.tip.1"));
}

void FloorSelectPanel::turnOn() {
    const int reached = Data->of<MysteryData>().maxid + 1;
    if (reached / 10 * 10 + 10 >= nowCount / 10 * 10 + 20)
        show(nowCount + 10);
    else
        Tip->show(tr("FloorSelectPanel.onClick.tip.2", reached));
}

void FloorSelectPanel::choose(int floor) {
    if (floor == Data->of<MysteryData>().id) return setActive(false);
    Socket->Ask(CMD.Rich_enter, {{"id", floor}}, {this, [this](auto&) { setActive(false); }});
}

// --- a new floor ---

void CurtainPanel::show(int floor) {
    constexpr float opens = .3f, stays = 1;
    floorTxt->set(std::to_string(floor));
    setActive(true);
    SoundUtils::PlaySFX("move");
    moves
        ->play({{curtain, Motion::Scale, Vec2{1, .01f}, Vec2{1, 1}, opens},
            {leftImage, Motion::Place, Vec2{-500, 0}, Vec2{}, opens}})
        .after(stays, {{curtain, Motion::Scale, Vec2{1, 1}, Vec2{1, .01f}, opens},
                          {leftImage, Motion::Place, Vec2{}, Vec2{500, 0}, opens}})
        .then({this, [this] { setActive(false); }});
}

// --- gains ---

void LootPanel::show(const std::string& reward, const std::string& sign) {
    constexpr float side = 76, gap = 96, rises = 70;
    auto all = ResInfo::str2list(reward);
    std::erase_if(all, [](auto& one) { return !one.type; });
    const size_t count = std::min(all.size(), box.size());
    if (!count) return setActive(false);
    Moves::Rows come, go;
    for (size_t i = 0; i < box.size(); ++i) {
        auto& one = box[i];
        one.setActive(i < count);
        if (i >= count) continue;
        one.openPress = false;
        one.show(all[i]);
        one.node().size = {side, side};
        const Vec2 place = inMiddle(i, count, {gap, 0}) + Vec2{0, 60}, start{place.x * .3f, place.y - rises};
        const float delay = .07f * float(i);
        come.push_back({one, Motion::Place, start, place, .3f, delay, Ease::OutBack});
        come.push_back({one, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .3f, delay, Ease::OutBack});
        come.push_back({one, Motion::Alpha, 0, 1, .1f, delay});
        go.push_back({one, Motion::Place, place, place + Vec2{0, 40}, .35f, delay, Ease::In});
        go.push_back({one, Motion::Alpha, 1, 0, .35f, delay});
    }
    descSp->set(sign);
    descSp->setActive(!sign.empty());
    if (!sign.empty()) {
        come.push_back({descSp, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .25f, 0, Ease::OutBack});
        come.push_back({descSp, Motion::Alpha, 0, 1, .1f});
        go.push_back({descSp, Motion::Alpha, 1, 0, .3f});
    }
    setActive(true);
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    moves->play(std::move(come)).after(1.3f, std::move(go)).then({this, [this] { setActive(false); }});
}
