// The formation on the march: up to five heroes in a line. Whoever walks in front meets the monsters. After some blows
// the front one is thrown back and joins the end of the line, and so all take their turn.
#pragma once
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroInfo.h"

class RoadHero : public BaseAvatar {
public:
    Field<Sprite> levelEffect{this, "LevelEffect", Hidden}; // light, when the hero has reached a new level
    Field<Moves> levelMoves{this, "LevelEffect"};
    void showLevelUp();
    void march(); // walks on, after whatever it did
};

class HeroLine : public BaseBehaviour {
public:
    Fields<RoadHero> avatars{this, "Avatar#", 5, Hidden};
    void initHeroList();           // the formation as it is now
    void showHeroLevelUp(int pid); // if that hero is seen
    void strike();                 // the front one does
    bool hit(int count);           // it meets a monster; false: it is thrown back
    bool empty() const { return shown_.empty(); }

private:
    struct Walker {
        Ref<RoadHero> avatar;
        HeroPtr hero; // empty: the player alone
    };
    void put(RoadHero& avatar, size_t place);
    void fly();
    void moveUp();
    void comeBack(Vec2 from);
    void change(Walker& who);
    std::vector<Walker> shown_; // from the last to the front one
    bool flying_ = false;
};
