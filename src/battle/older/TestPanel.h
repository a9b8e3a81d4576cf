// For developers: four figures, the first of which keeps striking the others.
#pragma once
#include "battle/older/SuperAvatar.h"
#include <map>

struct Land;

class TestPanel : public BaseBehaviour {
public:
    Fields<SuperAvatar> avatars{this, "avatar#", 4};
    Field<Button> testBtn{this, "testBtn"};
    std::map<int, Ref<SuperAvatar>> avatarList; // by slot
    std::map<int, Vec2> posList;

    void onCreate() override;
    void onEnable() override;
    std::string getCountStr(int count) const;
    int searchMap(int posX, int posY) const; // the kind of land on the world war's map; 10: outside
    void testAttack(SuperAvatar& hero);
    Vec2 getPos(int count) const;
    // a position next to pos, on the side of from
    Vec2 getFontPos(Vec2 from, Vec2 pos) const { return {pos.x + (from.x > pos.x ? 48.f : -48.f), pos.y}; }

private:
    std::shared_ptr<Land> land_;
};
