#include "dungeons/board/CellEvents.h"
#include "adventure/AdventureHub.h"
#include "adventure/story/TalkPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/MysteryPanel.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

void CellEvents::serve() {
    using E = dungeon_event;
    auto& board = Data->of<MysteryData>();
    if (board.done != 0) return;
    const E event = board.cell(board.position);
    auto show = [&](auto& screen) {
        serving_ = screen.get();
        screen->show(event);
    };
    if (event.id == E::Boss) return show(monsterPanel);
    if (event.id == E::Stone) return show(digPanel);
    if (event.id == E::Empty) board_->avatarGrid->feel(BaseAvatar::dian);
    switch (event.type) {
    case E::Monster: return show(monsterPanel);
    case E::Goblin:
    case E::Chest: return show(clickGamePanel);
    case E::Asks: return show(givePanel);
    case E::Water: return show(buffPanel);
    case E::Caravan: return show(caravanPanel);
    case E::Talk:
        main->adventure->showTalkPanel(event.event_des, event.model_left, event.model, {this, [this] { report(0); }});
        main->guide->bind(main->adventure->talkPanel->okBtn, {17007}, {}, GuideManager::UP, true);
        return main->adventure->talkPanel->stage->set(LoopMap::glade(board.now.background));
    default: Socket->Ask(CMD.Rich_event, {{"params", 0}});
    }
}

void CellEvents::close() {
    refused_ = 0;
    if (serving_) serving_->setActive(false);
}

void CellEvents::report(int params, Handler<> answered) {
    auto& board = Data->of<MysteryData>();
    const bool leaves = params == 0 || board.cell(board.position).choose != 1; // leaves, or can't decline
    auto lost = [this, leaves] { // the event stays open; but after a second refusal the player may leave
        if (!isActive() || !Socket->refused()) return; // without an answer the board is asked for anew
        const bool stays = asks() && serving_->stays();
        if (stays && !leaves) return;
        const bool again = ++refused_ < 2;
        if (stays && !again) serving_->setActive(false);
        if (!stays && again) serve();
    };
    auto accepted = [this, answered](const Message&) {
        refused_ = 0;
        answered();
    };
    Socket->Ask(CMD.Rich_event, {{"params", params}}, {this, accepted}, {this, lost});
}
