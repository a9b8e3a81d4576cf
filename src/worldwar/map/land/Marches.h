// All armies that march over the land or fight before a city. Their places are calculated from the marches and the
// clock; only those in view are drawn.
//
//   lines->ways = marches->move(place(), node().size, *siege); // once a frame, with the middle and size of the view
//   marches->follow(march);                        // this army shows its remaining time;
//   if (auto place = marches->followed()) …        // the map goes where it is
#pragma once
#include "core/session/Replies.h"
#include "worldwar/map/WorldArmy.h"
#include "worldwar/map/land/CitySiege.h"
#include "worldwar/map/land/WorldLand.h"

class Marches : public BaseBehaviour {
public:
    std::vector<Vec2> seen; // places of the armies in view

    std::vector<MarchWays::Way> move(Vec2 middle, Vec2 size, CitySiege& siege); // returns all ways, also out of view
    void clear();                                                               // the war begins anew
    void name(int march, const std::string& roleName);                          // says who leads it

    bool has(int march) const;        // false: it has arrived
    int at(Vec2 place) const;         // the march whose army is tapped there; 0: none
    bool storms(WorldPos city) const; // the player's side fights there or is on its way
    void follow(int march);           // replaces the one followed before
    void cancelFollow() { follow(0); }
    std::optional<Vec2> followed(); // where the followed army is; empty: there is none, or it has arrived

private:
    using LineInfo = WorldWarData::LineInfo;
    double now() const;
    bool isFriendly(const LineInfo& line) const;
    std::vector<Vec2> wayOf(const LineInfo& line);
    void fight(CitySiege& siege);
    void redraw(); // makes all figures anew
    WorldArmy* armyOf(const LineInfo& line, Vec2 at);
    std::string nameOf(const LineInfo& line);
    void onPathInfo(const Message& msg);
    void onPathClsInfo(const Message& msg);
    void onMembers(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_path, {this, &Marches::onPathInfo}, Replies::Alive},
                              {CMD.WorldWar_pathcls, {this, &Marches::onPathClsInfo}, Replies::Alive},
                              {CMD.WorldWar_getMemberList, {this, &Marches::onMembers}, Replies::Alive},
                          }};

    Around<class WorldWarMap> map_{this};
    std::map<int, Route> routes_; // by march
    Vec2 middle_, sight_;         // armies are drawn up to this distance from the middle
    std::map<int, WorldArmy*> armyList_;
    Pool<WorldArmy> pool_;
    std::map<int, std::string> names_; // leaders of allied marches to cities; empty while the server is asked
    int followed_ = 0;                 // 0: none
};
