// Windows for the ladder's cards: the cards that others have played on the player, the question before a card is
// played, and the log.
#pragma once
#include "arena/ladder/LadderData.h"
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "pieces/PlayedCard.h"

class CardOKPanel : public CardQuestion {
public:
    void show(const LadderData::Member& member, int event = 0); // event: the card that it answers; 0: none

private:
    Around<class ArenaPanel> panel_{this};
};

// A card that was played on the player. Holding a finger on it shows what it does.
class ArenaCardListScrollItem : public BaseBehaviour {
public:
    Field<Button> card{this, "card"};
    Field<TipSign> sign{this, "sign", Hidden}; // it has a reward to claim
    void show(const LadderData::Event& event);

private:
    Around<class ArenaPanel> panel_{this};
    int event_ = 0;
};

// The cards overlap like a hand of cards, the latest in front.
class EventListScrollView : public DynamicScrollView<ArenaCardListScrollItem> {
public:
    void show(const std::vector<LadderData::Event>& events);
};

class ArenaEventPanel : public CardEvent {
public:
    void show(int event);
    void onCreate() override;

private:
    void answer();
    void remove();
    void claim();
    Around<class ArenaPanel> panel_{this};
    int event_ = 0;
};

// The log of cards played by the player and on the player.
class ArenaCardHisListScrollItem : public BaseBehaviour {
public:
    Field<Sprite> winSign{this, "winSign"}, card{this, "card"};
    Field<Label> msgTxt{this, "msgTxt"}, timeTxt{this, "timeTxt"};
    void show(const LadderData::CardHis& line);
};

class ArenaCardListPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<LoopScrollView<ArenaCardHisListScrollItem>> list{this, "list"};
    void onEnable() override { Socket->Send(CMD.Ladder_getCardList); }

private:
    void onLog(const Message& msg);
    Replies replies{this, {{CMD.Ladder_getCardList, {this, &ArenaCardListPanel::onLog}}}};
};
