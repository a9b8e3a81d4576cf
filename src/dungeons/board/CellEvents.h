// Serves the event of the cell where the party stands: shows its screen, and tells the server what the player chose.
#pragma once
#include "dungeons/board/EventScreens.h"

class CellEvents : public BaseBehaviour {
public:
    Field<DigPanel> digPanel{this, "digPanel", Hidden};
    Field<ClickGamePanel> clickGamePanel{this, "clickGamePanel", Hidden};
    Field<NpcGivePanel> givePanel{this, "givePanel", Hidden};
    Field<BuffPanel> buffPanel{this, "buffPanel", Hidden};
    Field<CaravanPanel> caravanPanel{this, "caravanPanel", Hidden};
    Field<MonsterPanel> monsterPanel{this, "monsterPanel", Hidden};
    void serve(); // nothing, if the event is settled
    void close();
    bool asks() const { return serving_ && serving_->isActive(); } // the player has not decided yet
    // Tells the server what the player chose. answered is called when the server accepts it. If it refuses, the event
    // is shown again.
    void report(int params, Handler<> answered = {});

private:
    Around<class MysteryPanel> board_{this};
    Ref<EventScreen> serving_; // the screen of the current event
    int refused_ = 0;          // how often the server has refused the player's choice at this event
};
