// The cards of the king war: those played on the player, and the question before a card is played on a racer.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/popups/TipsManager.h"
#include "kingwar/KingWarData.h"
#include "pieces/PlayedCard.h"

class KnightWarCardOKPanel : public CardQuestion {
public:
    void show(const KingWarData::RaceMemberInfo& info, int type); // type: KingWarData::RaceType
    void show(const KingWarData::RaceEventDetail& info);          // plays a card in reply to this event

private:
    void show(int type, const std::string& uid, int event, const Target& who);
    Around<class KnightWarDuelPanel> duelPanel{this};
};

class KnightWarEventPanel : public CardEvent {
public:
    void show(const KingWarData::RaceEventDetail& info);
    int id() const { return _info.id; } // of the event
    void onCreate() override;

private:
    void remove();
    void claim();
    Around<class KnightWarDuelPanel> duelPanel{this};
    KingWarData::RaceEventDetail _info;
};

class KnightWarEventItem : public BaseBehaviour { // a card in the list
public:
    Field<Button> card{this, "card"};
    void show(const KingWarData::RaceEventInfo& event);

private:
    Around<class KnightWarDuelPanel> duelPanel{this};
};

class KnightWarEventList : public DynamicScrollView<KnightWarEventItem> {
public:
    void show(const std::vector<KingWarData::RaceEventInfo>& events);
};
