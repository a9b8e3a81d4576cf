#include "dungeons/board/MysteryPanel.h"
#include "battle/BattleHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "dungeons/board/MysteryData.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/RoleHub.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "welfare/WelfareHub.h"

static constexpr int wayBack = 17014; // a step of the tutorial

void MysteryPanel::onCreate() {
    map->move = false;
    map->speed = 8;
    diceBtn->onClick = {this, [this] { roll({{"id", 0}}); }};
    diceBtn->onHold = {this, [this](bool on) {
                           if (!on) return hold(false);
                           const bool lesson = main->guide->isGuide(); // then a long touch is one throw, too
                           diceBtn->onLong = lesson ? Handler<>() : Handler<>{this, [this] { hold(true); }};
                       }};
    diceBtn->sound = "";
    goldBtn->onClick = {this, [this] { dicePanel->show(); }};
    freshBtn->onClick = {this, [this] { selectPanel->show(Data->of<MysteryData>().id); }};
    leftBtn->onClick = {this, [] { Socket->Ask(CMD.Rich_back); }};
    RightBtn->onClick = {this, [] { Socket->Ask(CMD.Rich_enter, {{"id", Data->of<MysteryData>().id + 1}}); }};
    autoBtn->onClick = {this, [this] { runs->begin(); }};
    quickAutoBtn->onClick = {this, [this] {
                                 if (main->welfare->allows(&vip::dungeon_auto)) quickAutoPanel->show();
                             }};
    onceBtn->onClick = {this, [this] {
                            main->showIndexPanel();
                            testCount = 0;
                            invoke(.2f, &MysteryPanel::tryOnce);
                        }};
    onceBtn->setActive(Data->role->isGm);
}

void MysteryPanel::enter(int floor) {
    cancelInvoke(&MysteryPanel::look);
    floor ? Socket->Send(CMD.Rich_enter, {{"id", floor}}) : Socket->Send(CMD.Rich_getinfo);
}

void MysteryPanel::onEnable() {
    bindGuide();
    invoke(0, &MysteryPanel::look);
}

void MysteryPanel::look() { enter(0); }

void MysteryPanel::halt() {
    cancelInvokes();
    die->lie();
    held_ = false;
    map->move = false;
    events->stop();
    mapEvent->leave();
    cell->close();
    wait(false);
}

void MysteryPanel::bindGuide() {
    auto& guide = *main->guide;
    guide.bind(diceBtn, {17002, 17004, 17006, 17008, 17010, 17012});
    guide.bind(cell->digPanel->digBtn, {17003, 17005});
    guide.bind(cell->caravanPanel->outBtn, {17009});
    guide.bind(cell->clickGamePanel->target, {17011});
    guide.bind(cell->monsterPanel->okBtn, {17013});
    guide.bind(returnBtn, {120001, 121001, wayBack}, {}, GuideManager::DOWN);
}

// --- floor ---

void MysteryPanel::onInfo(const Message& msg) {
    auto& board = Data->of<MysteryData>();
    board.initData(msg.data());
    board.init();
    drawBoard();
}

void MysteryPanel::onEnter(const Message& msg) {
    onInfo(msg);
    if (startCount++ && !shading->node().active()) shading->show(Data->of<MysteryData>().id);
}

void MysteryPanel::drawBoard() {
    auto& board = Data->of<MysteryData>();
    halt(); // an answer may have been lost, and what it began is settled
    drawScenery();
    bars->showFloor();
    bars->showProgress();
    if (quickAutoPanel->isActive()) quickAutoPanel->show();
    avatarGrid->show();
    events->show();
    invoke(1, &MysteryPanel::checkRecover, 1);
    checkRecover();
    autoBtn->setActive(Data->role->level >= Cache->number("dungeon_auto_level"));
    quickAutoBtn->setActive(Data->role->level >= Cache->number("dungeon_fast_level"));
    if (board.first == 1) {
        board.first = 0;
        main->guide->checkShow("secret:" + std::to_string(board.id));
    }
    if (runs->runs()) return; // the automatic run continues by itself
    if (!board.finished()) return cell->serve();
    constexpr float joy = 1.5f; // seconds to look at the last gain
    wait(true);
    avatarGrid->cheer();
    SoundUtils::PlaySFX("win");
    invoke(joy, &MysteryPanel::showFloorsGifts);
}

void MysteryPanel::drawScenery() {
    auto& board = Data->of<MysteryData>();
    const int scenery = board.now.background;
    stage->set(LoopMap::sky(scenery));
    map->initMap(scenery);
    brook->set(LoopMap::brook(scenery));
    process().picture().prepare({{LoopMap::glade(scenery)}});
    leftBtn->setActive(board.id > 1);
}

void MysteryPanel::checkRecover() {
    constexpr int told = 10; // the town needs no higher numbers
    constexpr int patience = 6;
    auto& board = Data->of<MysteryData>();
    if (int free = board.pool().dice; free <= told) Data->role->rich.update(free);
    bars->update();
    node().at("~holdTxt").setActive(!main->guide->isGuide()); // in a lesson each throw is one
    const bool any = board.dice() > 0;
    diceBtn->node().tint = any ? Color{} : Color{150, 150, 170};
    if (any && !cover->isActive() && ++idle_ % patience == 0) die->hop();
}

void MysteryPanel::showFloorsGifts() {
    const std::string all = StringUtil::join(std::exchange(got_, {}), ";", &ResInfo::text);
    if (all.empty()) return askNextFloor();
    main->items->awardGivePanel.load().show(all, true, "MysteryPanel.gathered");
    main->addShowList({this, &MysteryPanel::askNextFloor});
}

void MysteryPanel::askNextFloor() {
    wait(false);
    if (!isActive()) return; // the player has gone elsewhere meanwhile, and is asked on coming back
    auto& board = Data->of<MysteryData>();
    const bool more = Cache->of<BoardTables>().DungeonList[board.id + 1];
    const int floor = board.id, next = testCount ? floor : floor + 1; // a test stays on its floor
    auto on = [floor, next, more] {
        more ? Socket->Ask(CMD.Rich_enter, {{"id", next}}) : Socket->Ask(CMD.Rich_reset, {{"id", floor}});
    };
    notice(tr(more ? "MysteryPanel.show.Dialog" : "MysteryPanel.show.last", board.now.name), {this, on},
        {.title = tr("MysteryPanel.Dialog.title")});
}

void MysteryPanel::onEvent(const Message& msg) {
    Data->of<MysteryData>().initData(msg.data());
    bars->update();
    std::string won = msg["change"]["give"].text();
    if (won.empty()) return;
    for (auto& one : ResInfo::str2list(won))
        addUp(got_, one, &ResInfo::key);
    auto& board = Data->of<MysteryData>();
    if (!main->battle->hasShown(won)) loot->show(won);
    if (board.cell(board.position).type == dungeon_event::Goblin) showerCoins();
}

void MysteryPanel::onNewDay(const Message&) { // the number of bought dice starts again
    const bool busy = cover->isActive() || runs->runs() || Data->of<MysteryData>().done == 0;
    if (!busy) enter(0);
}

void MysteryPanel::showerCoins() {
    constexpr int many = 20;
    main->role->fly("goldicons", many, bars->coinTxt->node());
}

// --- the throw ---

void MysteryPanel::roll(const JsonObject& how) {
    if (cover->isActive()) return; // the finger went down before the party set out
    auto lost = [this] {
        if (isActive() && Socket->refused()) enter(0); // an event is still open
    };
    Socket->Ask(CMD.Rich_play, how, {}, {this, lost});
    main->guide->passed(wayBack); // whoever throws on was only shown it
}

void MysteryPanel::hold(bool on) {
    constexpr float looks = .1f;
    held_ = on;
    cancelInvoke(&MysteryPanel::keepRolling);
    if (on) invoke(0, &MysteryPanel::keepRolling, looks);
}

void MysteryPanel::keepRolling() { // whatever asks the player for something is answered first
    auto& board = Data->of<MysteryData>();
    if (cell->asks() || board.done == 0 || board.finished()) return;
    if (board.dice() < 1) return hold(false);
    roll({{"id", 0}});
}

void MysteryPanel::wait(bool on) {
    idle_ = 0;
    cover->setActive(on);
    for (Button* arrow : {leftBtn.get(), RightBtn.get()})
        arrow->node().alpha = on ? 0 : 1;
    for (Button* button : {goldBtn.get(), returnBtn.get(), autoBtn.get(), quickAutoBtn.get(), freshBtn.get()})
        button->node().alpha = on ? .82f : 1;
}

void MysteryPanel::onPlay(const Message& msg) {
    Data->of<MysteryData>().initData(msg.data());
    checkRecover();
    wait(true);
    die->fall(held_ ? .5f : 1, {this, &MysteryPanel::moveParty});
}

// --- the walk ---

void MysteryPanel::moveParty() {
    if (map->move) return;
    auto& board = Data->of<MysteryData>();
    const int cells = board.position - board.oldposition;
    if (cells > 0) {
        map->move = true;
        avatarGrid->walk();
        events->stride = held_ ? MiniMap::usual / 2 : MiniMap::usual;
        invoke(float(cells - 1) * events->stride, &MysteryPanel::cardEnters);
        events->moveEvent(cells, {this, &MysteryPanel::partyStands});
    } else { // no movement, or backwards
        events->show();
        partyStands();
    }
}

void MysteryPanel::cardEnters() {
    auto& board = Data->of<MysteryData>();
    auto& event = board.cell(board.position);
    const bool nothing = event.id == dungeon_event::Empty;
    mapEvent->enter(event, {this, [nothing] {
                                if (nothing) Tip->show(tr("MiniMap.Tip"));
                            }});
}

void MysteryPanel::partyStands() {
    const float looks = held_ ? .15f : .5f;
    map->move = false;
    avatarGrid->stand(BaseAvatar::Exclamationmark);
    bars->showProgress();
    auto& board = Data->of<MysteryData>();
    const bool stopped = board.position - board.oldposition < board.point; // the die would have led further
    if (stopped && board.checkBlock(board.position)) Tip->show(tr("MysteryPanel.barred"));
    invoke(looks, &MysteryPanel::arrive);
}

void MysteryPanel::arrive() {
    mapEvent->leave();
    wait(false);
    cell->serve();
}

// --- for developers: eleven rolls in a row ---

void MysteryPanel::tryOnce() {
    constexpr int times = 11;
    map->move = false;
    cell->close();
    if (main->inBattle()) return;
    ++testCount;
    auto& board = Data->of<MysteryData>();
    if (board.finished()) {
        auto again = [floor = board.id.get()] { Socket->Send(CMD.Rich_enter, {{"id", floor}}); };
        return notice(tr("MysteryPanel.checkOnce.Dialog", board.now.name), {this, again},
            {.title = tr("MysteryPanel.checkOnce.Dialog.title")});
    }
    if (testCount > times) return;
    process().after(.2f, {this, [] { Socket->Send(CMD.Rich_play, {{"id", 0}}); }});
    process().after(.4f, {this, [] { Socket->Send(CMD.Rich_event, {{"params", 322}}); }});
    invoke(.6f, &MysteryPanel::tryOnce);
}
