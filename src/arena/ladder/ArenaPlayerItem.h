// A place of the ladder with its player. The upper half stands on marble, the lower on rock, the player's own on gold.
#pragma once
#include "arena/ladder/LadderData.h"
#include "core/popups/Balloon.h"
#include "pieces/people/Rival.h"

class ArenaPlayerItem : public Rival {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> ring{this, "ring", Hidden}; // light around the player's own feet
    Field<Sprite> dust{this, "dust", Hidden};
    Field<Sprite> rankSign{this, "rankSign", Hidden};
    Field<Label> heartTxt{this, "heartTxt", Hidden}, deadTxt{this, "deadTxt", Hidden}; // cards played on them
    Field<Label> orderTxt{this, "orderTxt", Hidden};
    Field<Label> lostTxt{this, "lostTxt", Hidden}; // number of places lost to the player
    Field<Sprite> selfSign{this, "selfSign", Hidden};
    Field<Balloon> talk{this, "talk", Hidden};

    static Vec2 feet() { return {0, -34}; }
    void show(int place, const LadderData::Member* member); // null: the place is empty
    const LadderData::Member* member() const { return there_ ? &info : nullptr; }
    bool isSelf() const;
    void light(bool on); // makes the place golden
    void leapFrom(const ArenaPlayerItem& other, Handler<> landed);
    void showTalk();

private:
    void showRank(int place);
    LadderData::Member info;
    int place_ = 0;
    bool there_ = false;
};
