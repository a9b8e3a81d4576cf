// The formation on the road: up to five heroes in a line. The first one meets the monsters. After some blows it is
// thrown back to the end of the line, so that all take turns.
#pragma once
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroInfo.h"

class RoadHero : public BaseAvatar {
public:
    Field<Sprite> levelEffect{this, "LevelEffect", Hidden}; // light for a new level
    Field<Moves> levelMoves{this, "LevelEffect"};
    void showLevelUp();
    void march(); // walks on after any other movement
    void appear() { setActive(true); }
};

class HeroLine : public BaseBehaviour {
public:
    Fields<RoadHero> avatars{this, "Avatar#", 5, Hidden};
    std::string ahead;             // model of whoever waits ahead, and so doesn't walk in the line; empty: nobody
    void initHeroList();           // takes over the current formation, if it is another one
    void showHeroLevelUp(int pid); // does nothing if the hero isn't in the line
    void strike();                 // the first hero attacks
    bool hit(int count);           // a monster is hit; count: how many so far. False: the first hero is thrown back.
    bool empty() const { return shown_.empty(); }
    float front() const; // x of the first hero
    void onUpdate() override;

private:
    struct Walker {
        Ref<RoadHero> avatar;
        HeroPtr hero; // null: the player, if the formation is empty
    };
    void put(RoadHero& avatar, size_t place);
    void fly();
    void moveUp();
    void comeBack(Vec2 from);
    void change(Walker& who);
    std::vector<Walker> shown_; // from the last to the first
    std::vector<HeroPtr> line_; // all who can walk in it
    bool flying_ = false;
};
