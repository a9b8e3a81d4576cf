// The monsters of a site: they run towards the heroes and are thrown through the air.
#pragma once
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"

// The effect of a blow: a star, a ring and dust.
class Blow : public BaseBehaviour {
public:
    Field<Sprite> hitTail{this, "hitTail"}, ring{this, "ring"}, hitLight{this, "hitLight"}, dust{this, "dust"};
    Field<Moves> moves{this, ""};
    void play();
};

class RoadMonster : public BaseAvatar {
public:
    Field<Sprite> air{this, "air", Hidden}; // a whirl around it while it flies
};

class CreateMonsters : public BaseBehaviour {
public:
    Field<Node> walking{this, "walking"}, flying{this, "flying"}; // flying: above the heroes
    Field<Blow> blow{this, "blow", Hidden};
    Handler<> nears;       // called shortly before a monster reaches the heroes
    Handler<int> callback; // called when one is hit, with the number of hits at this site

    void meetAt(float x);                 // where they reach the heroes
    void show(const std::string& models); // for a new site; models: its monsters, separated by ","
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }
    void onUpdate() override;

private:
    struct Monster {
        Ref<RoadMonster> avatar;
        Vec2 feet;
        float vx = 0, vy = 0; // velocity in the air, in units per frame
        float speed = 1;      // seconds for a section of the road
        float turn = 0;       // degrees per frame
        bool near = false;
    };
    void spawn();
    void hit(size_t which);
    void walk(float part);
    void fly(float part);
    void place(const Monster& monster);
    Pool<RoadMonster> pool_;
    std::vector<Monster> addedMonsters, flyMonsters;
    std::vector<std::string> monstersName;
    int deadCount = 0;
    float meet_ = 0;
};
