// The board of a maze: stones with hedges between them, signs of what waits, and clouds over all that the player has
// not seen. MazePanel tells it what to show; a tap on a stone or a wall is told back.
//
//   board->build({this, &MazePanel::tap});         // once
//   board->begin(Data->of<MazeData>());           // a new floor: all of it lies under clouds
//   board->show(Data->of<MazeData>(), seesAll);   // each time something has changed
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "dungeons/maze/MazeData.h"

class MazeBoard : public BaseBehaviour {
public:
    static constexpr float step = 38; // from a stone to the wall beside it

    // From behind to before; markers and figures lie above the night, clouds above them all.
    Field<Node> stones{this, "stones"}, walls{this, "walls"};
    Field<Sprite> night{this, "night"};
    Field<Node> signs{this, "signs"}, fog{this, "fog"}, guard{this, "guard"}, arrows{this, "arrows"},
        people{this, "people"}; // guard: the boss, who hides no arrow

    void build(Handler<MazePlace> tapped);
    void begin(const MazeData& maze);
    void show(const MazeData& maze, bool seesAll);
    void lantern(Vec2 at, float seconds); // the light goes there
    Vec2 placeOf(MazePlace at) const;
    Ref<Button> button(const std::string& place) const;
    bool isWallShown(MazePlace at) const;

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
    void lightClouds(); // those far from the lantern are darker
    void showArrows(MazePlace from);
    void showSigns(const MazeData& maze);
    Sprite& sign(const std::string& place);
    void fade(Sprite& sign);

    Handler<MazePlace> tapped_;
    std::map<std::string, Ref<Sprite>> gridList; // all stones and walls
    std::map<std::string, Stone> stoneList;
    std::set<std::string> gapList; // the walls of this floor
    std::map<std::string, Ref<Sprite>> eventList;
    std::vector<Ref<Node>> clickList; // arrows
    MazePlace hero_;
    int type_ = 1;
    bool fresh_ = true; // nothing was drawn of this floor
    bool dispelled_ = false;
};
