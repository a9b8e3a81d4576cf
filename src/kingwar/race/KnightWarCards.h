// The cards of the king war: what was played on the player, and the question before one is played on a racer.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/popups/TipsManager.h"
#include "kingwar/KingWarData.h"
#include "pieces/PlayedCard.h"

class KnightWarCardOKPanel : public CardQuestion {
public:
    void show(const KingWarData::RaceMemberInfo& info, int type); // type: of the race
    void show(const KingWarData::RaceEventDetail& info);          // the card answers this one

private:
    void show(int type, const std::string& uid, int event, const Target& who);
    Around<class KnightWarDuelPanel> duelPanel{this};
};

class KnightWarEventPanel : public CardEvent {
public:
    void show(const KingWarData::RaceEventDetail& info);
    void onCreate() override;

private:
    void remove();
    void claim();
    Around<class KnightWarDuelPanel> duelPanel{this};
    KingWarData::RaceEventDetail _info;
};

class KnightWarEventItem : public BaseBehaviour { // a card on the table
public:
    Field<Button> card{this, "card"};
    void show(const KingWarData::RaceEventInfo& event);

private:
    Around<class KnightWarDuelPanel> duelPanel{this};
};

class KnightWarEventList : public DynamicScrollView<KnightWarEventItem> {
public:
    static constexpr size_t most = 7; // the others follow when one of these has gone
    void show(const std::vector<KingWarData::RaceEventInfo>& events);
};
