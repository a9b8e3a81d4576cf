// The ladder's cards: what lies on the table before the player, the question before one is played, and what others have
// played on the player.
#pragma once
#include "arena/ladder/LadderData.h"
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "pieces/PlayedCard.h"

class CardOKPanel : public CardQuestion {
public:
    void show(const LadderData::Member& member, int event = 0); // event: which one it answers

private:
    Around<class ArenaPanel> panel_{this};
};

// A card that was played on the player, on the table. It tells what it is while a finger is held on it.
class ArenaCardListScrollItem : public BaseBehaviour {
public:
    Field<Button> card{this, "card"};
    Field<TipSign> sign{this, "sign", Hidden}; // it has brought something that waits
    void show(const LadderData::Event& event);

private:
    Around<class ArenaPanel> panel_{this};
    int event_ = 0;
};

// They lie like a hand of cards, the latest before the others.
class EventListScrollView : public DynamicScrollView<ArenaCardListScrollItem> {
public:
    static constexpr size_t most = 7; // the others follow when one of these has gone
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

// Which cards were played by the player, and on them.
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
