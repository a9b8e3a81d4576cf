// An animated story: a table of movements, grouped into steps. The panel starts one step after the other.
//
//   constexpr FilmRow rows[] = {
//       {1, "sky", Motion::Alpha, {0, 0}, {1, 0}, 1},
//       {2, "sun", Motion::Scale, {0, 0}, {1, 1}, .4f, .3f},
//   };
//   Field<Film> film{this, "film"};                // its parts are in the layout file
//   film->play(rows, 1).then({this, &Panel::goOn});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include <span>

struct FilmRow {
    int step;
    const char* part; // name of a node below the film; it stays visible afterwards
    Motion motion;
    Vec2 from, to; // only x counts for motions with a single number
    float length, delay = 0;
    Ease ease = Ease::Out;
};

namespace film { // short names for use in such tables
constexpr auto Place = Motion::Place, Shift = Motion::Shift, Scale = Motion::Scale, Alpha = Motion::Alpha,
               Turn = Motion::Turn;
constexpr Vec2 none{0, 0}, full{1, 1}, seen{1, 0};
} // namespace film

// A person in the film, with light along the outline.
struct FilmRole {
    const char* part;
    const char* model; // name of the figure; empty: the player's own
    Vec2 feet;
    float high;
    bool right = false;  // looks to the right
    Vec2 light = {0, 1}; // direction from which the light comes
    Color tint = {};
};

class FilmFigure : public BaseBehaviour {
public:
    Field<Animation> rim{this, "rim"}, body{this, "body"};
    void show(const FilmRole& role);
    void play(const std::string& action); // action: "stand", "walk" or "attack"
};

// Small lights that rise around its place: sparks, fireflies or pollen.
class FilmMotes : public BaseBehaviour {
public:
    void onEnable() override;
};

class Film : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""}; // the movements of the current step
    void cast(std::span<const FilmRole> roles);
    Moves& play(std::span<const FilmRow> rows, int step);
    void rest(std::span<const FilmRow> rows, int step); // loops the step's movements while the player watches
    FilmFigure* who(std::string_view part) const;
};
