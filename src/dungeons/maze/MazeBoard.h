// The board of a maze: stones with hedges between them, signs for events, and clouds over everything that the player
// has not seen. MazePanel decides what is shown and is told about taps on stones and walls.
//
//   board->build({this, &MazePanel::tap});         // once
//   board->begin(Data->of<MazeData>());           // a new floor, all under clouds
//   board->show(Data->of<MazeData>(), seesAll);   // call this after each change
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "dungeons/maze/MazeData.h"

class MazeBoard : public BaseBehaviour {
public:
    static constexpr float step = 38; // distance from a stone to the wall next to it

    // From back to front. Signs are above the clouds, as those of past events show through them.
    Field<Node> stones{this, "stones"}, walls{this, "walls"};
    Field<Sprite> night{this, "night"};
    Field<Node> fog{this, "fog"}, signs{this, "signs"}, guard{this, "guard"}, arrows{this, "arrows"},
        people{this, "people"}; // guard: the boss, below the arrows

    void build(Handler<MazePlace> tapped);
    void begin(const MazeData& maze);
    void show(const MazeData& maze, bool seesAll);
    bool goesOn(const MazeData& maze, bool seesAll) const; // false: the server has begun the same floor anew
    void lantern(Vec2 at, float seconds);                  // moves the light there
    Vec2 placeOf(MazePlace at) const;
    Ref<Button> button(const std::string& place) const;
    bool isWallShown(MazePlace at) const;
    void guardAt(MazePlace at); // where the boss stands, whom no arrow covers
    void unguard() { guardAt({-1, -1}); }

private:
    struct Stone {
        Ref<Sprite> cloud;
        bool revealed = false;
    };
    void addStone(MazePlace at);
    void addWall(MazePlace at);
    void reveal(MazePlace at);
    void revealAround(MazePlace at);
    void dispel(Stone& stone, MazePlace at);
    void lightClouds(); // darker far from the lantern
    void showArrows(MazePlace from);
    void showSigns(const MazeData& maze);
    Sprite& sign(const std::string& place);
    void fade(Sprite& sign);

    Handler<MazePlace> tapped_;
    std::map<std::string, Ref<Sprite>> gridList; // all stones and walls, by place
    std::map<std::string, Stone> stoneList;
    std::set<std::string> gapList; // places of this floor's walls
    std::map<std::string, Ref<Sprite>> eventList;
    std::vector<Ref<Node>> clickList;  // the arrows
    std::vector<std::string> visited_; // stones, when it was last drawn
    bool sawAll_ = false;
    MazePlace hero_, guarded_{-1, -1}; // guarded_: -1: nowhere
    int type_ = 1;
    bool fresh_ = true; // nothing of this floor was drawn yet
    bool dispelled_ = false;
};
