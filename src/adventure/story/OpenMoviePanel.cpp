#include "adventure/story/OpenMoviePanel.h"
#include "adventure/AdventureHub.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"

using namespace film;

namespace {
constexpr FilmRole openCast[] = {
    {"npc", "ailin", {-206, -520}, 330, true, {.5f, .86f}, {255, 246, 236}},
    {"image1/~friend1", "tobi", {-66, -76}, 104, true, {0, 1}, {255, 240, 232}},
    {"image1/~friend2", "saixili", {6, -70}, 108, false, {0, 1}, {255, 240, 232}},
    {"image1/~friend3", "rock_lu", {72, -78}, 104, false, {0, 1}, {255, 240, 232}},
};

// Each picture swings in from the right, then its text slides in from both sides, then its icon appears. In a wide
// window the sides can be seen, so the text isn't there before.
constexpr FilmRow openRows[] = {
    {1, "npc", Shift, {-586, 0}, none, .3f},

    {1, "image1", Scale, none, full, .35f, .3f},
    {1, "image1", Shift, {180, 0}, none, .35f, .3f},
    {1, "image1", Turn, {90, 0}, none, .35f, .3f},
    {1, "~black11", Shift, {-480, 0}, none, .3f, .65f},
    {1, "~text11", Shift, {600, 0}, none, .3f, .65f},
    {1, "~black11", Alpha, none, seen, .1f, .65f},
    {1, "~text11", Alpha, none, seen, .1f, .65f},
    {1, "~icon11", Scale, none, full, .3f, .95f},

    {1, "image2", Scale, none, full, .35f, 1.25f},
    {1, "image2", Shift, {180, 0}, none, .35f, 1.25f},
    {1, "image2", Turn, {-90, 0}, none, .35f, 1.25f},
    {1, "~black22", Shift, {-480, 0}, none, .3f, 1.6f},
    {1, "~text22", Shift, {600, 0}, none, .3f, 1.6f},
    {1, "~black22", Alpha, none, seen, .1f, 1.6f},
    {1, "~text22", Alpha, none, seen, .1f, 1.6f},
    {1, "~icon22", Scale, none, full, .3f, 1.9f},

    {1, "image3", Scale, none, full, .35f, 2.2f},
    {1, "image3", Shift, {180, 0}, none, .35f, 2.2f},
    {1, "image3", Turn, {90, 0}, none, .35f, 2.2f},
    {1, "~black33", Shift, {-480, 0}, none, .3f, 2.55f},
    {1, "~text33", Shift, {600, 0}, none, .3f, 2.55f},
    {1, "~black33", Alpha, none, seen, .1f, 2.55f},
    {1, "~text33", Alpha, none, seen, .1f, 2.55f},
    {1, "~icon33", Shift, {0, 700}, none, .3f, 2.85f}, // this one comes from above

    {1, "image4", Scale, none, full, .35f, 3.15f},
    {1, "image4", Shift, {180, 0}, none, .35f, 3.15f},
    {1, "image4", Turn, {-90, 0}, none, .35f, 3.15f},
    {1, "~black44", Shift, {-480, 0}, none, .3f, 3.5f},
    {1, "~text44", Shift, {600, 0}, none, .3f, 3.5f},
    {1, "~black44", Alpha, none, seen, .1f, 3.5f},
    {1, "~text44", Alpha, none, seen, .1f, 3.5f},
    {1, "~go", Scale, none, full, .3f, 3.8f, Ease::OutBack},
};

constexpr FilmRow openIdle[] = {{1, "~go", Scale, full, {1.05f, 1.05f}, .6f}};
} // namespace

void OpenMoviePanel::onCreate() {
    black->onClick = {this, &OpenMoviePanel::onClick};
    film->cast(openCast);
}

void OpenMoviePanel::show() {
    moving = 0;
    constexpr float arrives = .3f; // whoever tells it
    invoke(arrives, &OpenMoviePanel::speak);
    constexpr int over = 3;
    film->play(openRows, 1).then({this, [this] {
                                      moving = over;
                                      film->rest(openIdle, 1);
                                  }});
}

void OpenMoviePanel::speak() { SoundUtils::PlayGuideSFX("1"); }

void OpenMoviePanel::onClick() {
    constexpr int enough = 2;
    if (moving >= enough)
        moveOut();
    else
        ++moving;
}

void OpenMoviePanel::moveOut() {
    constexpr float away = 500, leaves = .35f;
    cancelInvoke(&OpenMoviePanel::speak);
    film->moves->stop();
    Moves::Rows out;
    for (auto* name : {"npc", "image1", "image2", "image3", "image4"}) {
        Node& part = *film->node().find(name);
        const Vec2 way{part.name == "npc" ? away : -away, 0};
        out.push_back({part, Motion::Shift, {}, part.shift + way, leaves, 0, Ease::In});
    }
    out.push_back({film, Motion::Alpha, 1, 0, leaves, .1f});
    leaving_->play(std::move(out)).then({this, [] { main->adventure->hideOpenMovie(); }});
}
