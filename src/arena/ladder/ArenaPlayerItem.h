// A place of the ladder, and who stands on it: the better half on marble, the others on rough rock, the player on gold.
#pragma once
#include "arena/ladder/LadderData.h"
#include "core/popups/Balloon.h"
#include "pieces/people/Rival.h"

class ArenaPlayerItem : public Rival {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> ring{this, "ring", Hidden}; // light around the own feet
    Field<Sprite> dust{this, "dust", Hidden};
    Field<Sprite> rankSign{this, "rankSign", Hidden};
    Field<Label> heartTxt{this, "heartTxt", Hidden}, deadTxt{this, "deadTxt", Hidden}; // cards that lie on them
    Field<Label> lostTxt{this, "lostTxt", Hidden}; // places that they have lost to the player
    Field<Sprite> selfSign{this, "selfSign", Hidden};
    Field<Balloon> talk{this, "talk", Hidden};

    static Vec2 feet() { return {0, -34}; }
    void show(int place, const LadderData::Member* member); // null: nobody stands here
    const LadderData::Member* member() const { return there_ ? &info : nullptr; }
    bool isSelf() const;
    void light(bool on); // the place is golden
    void leapFrom(const ArenaPlayerItem& other, Handler<> landed);
    void showTalk();

private:
    void showRank(int place);
    LadderData::Member info;
    int place_ = 0;
    bool there_ = false;
};
