#include "adventure/older/FirstMoviePanel.h"
#include "adventure/AdventureHub.h"
#include "core/session/GameSocket.h"
#include "hub/IndexMain.h"

using namespace film;

namespace {
constexpr float fades = .7f;

constexpr FilmRole firstCast[] = {
    {"part1/person1", "ailin", {162, 200}, 150, false, {0, 1}, {226, 232, 255}},
    {"part1/person2", "tobi", {-193, 200}, 140, true, {0, 1}, {226, 232, 255}},
    {"part1/person3", "rock_lu", {85, 216}, 130, false, {0, 1}, {226, 232, 255}},
    {"part1/person4", "saixili", {-108, 214}, 130, true, {0, 1}, {226, 232, 255}},
    {"part2/hero1", "", {0, 190}, 190, true, {.5f, .86f}, {255, 226, 220}},
    {"part2/hero2", "", {-60, -330}, 170, true, {-.5f, .86f}, {255, 252, 244}},
};

// One picture after the other, each with its text.
constexpr FilmRow firstRows[] = {
    {1, "part1/~image1", Alpha, none, seen, fades, 0},
    {1, "part1/~image1", Shift, {0, 0}, {3, 3}, .05f, .7f},
    {1, "part1/~image1", Shift, {3, 3}, {3, -3}, .05f, .75f},
    {1, "part1/~image1", Shift, {3, -3}, {-3, -3}, .05f, .8f},
    {1, "part1/~image1", Shift, {-3, -3}, {-3, 3}, .05f, .85f},
    {1, "part1/~image1", Shift, {-3, 3}, {3, 3}, .05f, .9f},
    {1, "part1/~image1", Shift, {3, 3}, {3, -3}, .05f, .95f},
    {1, "part1/~image1", Shift, {3, -3}, {-3, -3}, .05f, 1},
    {1, "part1/~image1", Shift, {-3, -3}, {0, 0}, .05f, 1.05f},
    {1, "part1/person1", Shift, {300, 60}, none, .15f, .7f},
    {1, "part1/person2", Shift, {-300, 60}, none, .15f, .8f},
    {1, "part1/person3", Shift, {300, 60}, none, .15f, .83f},
    {1, "part1/person4", Shift, {-300, 60}, none, .15f, .86f},
    {1, "part1/~desc1", Alpha, none, seen, fades, 1.01f},
    {1, "part1/~desc1", Shift, {0, -40}, none, fades, 1.01f},
    {1, "part1/~image2", Alpha, none, seen, fades, 1.71f},
    {1, "part1/~desc2", Alpha, none, seen, fades, 2.41f},
    {1, "part1/~desc2", Shift, {0, -40}, none, fades, 2.41f},
    {1, "part1/~image3", Alpha, none, seen, fades, 3.11f},
    {1, "part1/~book", Alpha, none, seen, fades, 3.81f},
    {1, "part1/~booklight", Alpha, none, seen, fades, 4.51f},
    {1, "part1/~desc3", Alpha, none, seen, fades, 5.21f},
    {1, "part1/~desc3", Shift, {0, -40}, none, fades, 5.21f},

    {2, "part2/~image4", Alpha, none, seen, fades, 0},
    {2, "part2/hero1", Alpha, none, seen, fades, .7f},
    {2, "part2/~desc4", Alpha, none, seen, fades, .7f},
    {2, "part2/~desc4", Shift, {0, -40}, none, fades, .7f},
    {2, "part2/~image5", Shift, {0, -60}, none, 2, 1.4f},
    {2, "part2/hero2", Alpha, none, seen, fades, 1.4f},
    {2, "part2/~image5", Alpha, none, seen, fades, 1.4f},
    {2, "part2/~desc5", Alpha, none, seen, fades, 2.1f},
    {2, "part2/~desc5", Shift, {0, -40}, none, fades, 2.1f},
};
} // namespace

void FirstMoviePanel::onCreate() {
    film->cast(firstCast);
    firstCombatBtn->onClick = {this, [this] {
                                   Socket->Ask(CMD.Role_firstCombat);
                                   firstCombatBtn->setActive(false);
                               }};
    goToWorldBtn->onClick = {this, [] {
                                 main->adventure->hideFirstMovie();
                                 main->adventure->showOpenMoviePanel();
                             }};
}

void FirstMoviePanel::show(int index) {
    for (auto& part : parts)
        part->setActive(part->number == index);
    firstCombatBtn->setActive(false);
    goToWorldBtn->setActive(false);
    if (index < 1 || index > int(parts.size())) return;
    Button& end = index == 1 ? *firstCombatBtn : *goToWorldBtn;
    film->play(firstRows, index).then({{end, Alpha, 0, 1, fades}});
}
