// A story in pictures: a table of motions, each in a step of it. Steps begin one after the other, as their panel says.
//
//   constexpr FilmRow rows[] = {
//       {1, "sky", Motion::Alpha, {0, 0}, {1, 0}, 1},
//       {2, "sun", Motion::Scale, {0, 0}, {1, 1}, .4f, .3f},
//   };
//   Field<Film> film{this, "film"};                // its parts stand in the layout file
//   film->play(rows, 1).then({this, &Panel::goOn});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include <span>

struct FilmRow {
    int step;
    const char* part; // below the node of the film; it is seen from then on
    Motion motion;
    Vec2 from, to; // x alone where one number says it
    float length, delay = 0;
    Ease ease = Ease::Out;
};

namespace film { // short names for such rows
constexpr auto Place = Motion::Place, Shift = Motion::Shift, Scale = Motion::Scale, Alpha = Motion::Alpha,
               Turn = Motion::Turn;
constexpr Vec2 none{0, 0}, full{1, 1}, seen{1, 0};
} // namespace film

// Somebody in it, with the light of the scene along their edge.
struct FilmRole {
    const char* part;
    const char* model; // empty: the player's own figure
    Vec2 feet;
    float high;
    bool right = false;  // looks to the right
    Vec2 light = {0, 1}; // where it comes from
    Color tint = {};
};

class FilmFigure : public BaseBehaviour {
public:
    Field<Animation> rim{this, "rim"}, body{this, "body"};
    void show(const FilmRole& role);
    void play(const std::string& action); // stand, walk, attack
};

// Sparks that rise around its place: what somebody is made of, fireflies, pollen in the light.
class FilmMotes : public BaseBehaviour {
public:
    void onEnable() override;
};

class Film : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""}; // of the step that is under way
    void cast(std::span<const FilmRole> roles);
    Moves& play(std::span<const FilmRow> rows, int step);
    void rest(std::span<const FilmRow> rows, int step); // what moves to and fro while the player looks on
    FilmFigure* who(std::string_view part) const;
};
