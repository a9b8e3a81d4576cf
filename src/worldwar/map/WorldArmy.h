// An army on its way. Where it stands follows from the clock, so it goes on while nobody looks.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/map/WorldWarData.h"

class WorldArmy : public BaseBehaviour {
public:
    Field<Sprite> foot{this, "foot"}, flag{this, "flag"};
    Field<BaseAvatar> body{this, "body"};
    Field<Node> name{this, "name", Hidden}; // of an ally who comes to help
    Field<Sprite> nameSp{this, "name/plate"};
    Field<Label> nameTxt{this, "name/nameTxt"};
    Field<Node> runTip{this, "runTip", Hidden}; // while the map follows it
    Field<CountdownLabel> timeTxt{this, "runTip/timeTxt"};
    bool friendly = false;
    int march = 0;
    void show(const WorldWarData::LineInfo& line, bool friendly);
    void goTo(Vec2 place);
    void fightAt(Vec2 place, bool toTheRight);
    void tellName(const std::string& roleName); // whose face it has then; empty: nobody knows
    bool covers(Vec2 place) const;              // of the land
    void tellTime(int64_t end);                 // 0: no more
    // Paints that ally, before the name is told.
    static void prepare(Process& process, const std::string& roleName, Handler<> done);

private:
    void turn(bool toTheRight);
    std::string shown_;
};
