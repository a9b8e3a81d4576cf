// A marching or fighting army on the map of the world war.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/map/WorldWarData.h"

class WorldArmy : public BaseBehaviour {
public:
    Field<Sprite> foot{this, "foot"}, flag{this, "flag"};
    Field<BaseAvatar> body{this, "body"};
    Field<Node> name{this, "name", Hidden}; // the leader's name; only for allies who come to help
    Field<Sprite> nameSp{this, "name/plate"};
    Field<Label> nameTxt{this, "name/nameTxt"};
    Field<Node> runTip{this, "runTip", Hidden}; // remaining time; shown while the map follows the army
    Field<CountdownLabel> timeTxt{this, "runTip/timeTxt"};
    bool friendly = false;
    int march = 0;
    void show(const WorldWarData::LineInfo& line, bool friendly);
    void goTo(Vec2 place, bool toTheRight);
    void fightAt(Vec2 place, bool toTheRight);
    void tellName(const std::string& roleName); // shows the name and the leader's figure; empty: unknown
    bool covers(Vec2 place) const;              // place: on the land
    void tellTime(int64_t end);                 // end of the march; 0 hides the time
    // Paints the ally's figure; call it before tellName().
    static void prepare(Process& process, const std::string& roleName, Handler<> done);

private:
    void step(Vec2 place, bool toTheRight);
    std::string shown_;
};
