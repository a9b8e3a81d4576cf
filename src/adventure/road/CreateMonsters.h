// The monsters of a site: they come up the road, run into the heroes, and tumble away through the air.
#pragma once
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"

// Where a blow lands: a star, a ring, and dust.
class Blow : public BaseBehaviour {
public:
    Field<Sprite> hitTail{this, "hitTail"}, ring{this, "ring"}, hitLight{this, "hitLight"}, dust{this, "dust"};
    Field<Moves> moves{this, ""};
    void play();
};

class RoadMonster : public BaseAvatar {
public:
    Field<Sprite> air{this, "air", Hidden}; // whirls around it in its flight
};

class CreateMonsters : public BaseBehaviour {
public:
    Field<Node> walking{this, "walking"}, flying{this, "flying"}; // in the air they are above the heroes
    Field<Blow> blow{this, "blow", Hidden};
    Handler<> nears;       // one will meet the heroes as soon as a blow takes
    Handler<int> callback; // one has met them: how many did since they came to this site

    void show(const std::string& models); // a new site: list "," of those who live there
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }
    void onUpdate() override;

private:
    struct Monster {
        Ref<RoadMonster> avatar;
        Vec2 feet;
        float vx = 0, vy = 0; // in the air: of a frame
        float speed = 1;      // seconds for a piece of the way
        float turn = 0;       // degrees of a frame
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
};
