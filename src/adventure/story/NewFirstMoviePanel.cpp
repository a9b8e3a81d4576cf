#include "adventure/story/NewFirstMoviePanel.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/SoundUtils.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "hub/IndexMain.h"

using namespace film;

namespace {
enum { Strip = 8, Morning, Homeward };
constexpr Vec2 more{1.1f, 1.1f}, much{1.2f, 1.2f}, rocked{-30, 0};
constexpr Color starlight{196, 208, 255}, dusk{214, 190, 214}, lamplight{255, 232, 206}, dark{70, 62, 104};

// The figures. In each scene the light comes from behind.
constexpr FilmRole cast[] = {
    {"step1/hero", "", {64, -172}, 212, false, {0, 1}, {226, 232, 255}},
    {"step2/hero", "", {-70, -240}, 190, true, {.6f, .8f}, {168, 140, 176}},
    {"step3/hero", "", {-40, -236}, 212, true, {.2f, .98f}, starlight},
    {"step4/hero", "", {-140, -236}, 212, true, {.9f, .4f}, lamplight},
    {"step4/ailin", "ailin", {124, -240}, 216, false, {-.5f, .8f}, lamplight},
    {"step5/hero", "", {-170, -236}, 200, true, {.9f, .4f}, lamplight},
    {"step5/ailin", "ailin", {90, -240}, 216, false, {-.3f, .9f}, lamplight},
    {"step6/friend1", "tobi", {-10, -250}, 196, false, {0, 1}, starlight},
    {"step6/friend2", "saixili", {-150, -226}, 184, true, {0, 1}, starlight},
    {"step6/friend3", "rock_lu", {140, -226}, 184, false, {0, 1}, starlight},
    {"step7/giant", "juren_stone", {96, -170}, 420, false, {0, 1}, dark},
    {"step7/hero", "", {-176, -330}, 176, true, {.7f, .7f}, dark},
    {"step7/ailin", "ailin", {-266, -316}, 172, true, {.7f, .7f}, dark},
    {"step8/strip/window/eyes", "", {30, -366}, 560, true, {0, 1}, {255, 236, 200}},
    {"step9/friend3", "rock_lu", {-284, -236}, 158, true, {.86f, .5f}, dusk},
    {"step9/friend2", "saixili", {-216, -228}, 164, true, {.86f, .5f}, dusk},
    {"step9/friend1", "tobi", {-150, -226}, 172, true, {.86f, .5f}, dusk},
    {"step9/hero", "", {-24, -230}, 262, true, {.86f, .5f}, {255, 226, 220}},
    {"step9/guest1", "npc_miller", {168, -290}, 98, false, {.5f, .8f}, dusk},
    {"step9/guest2", "npc_girl", {222, -314}, 80, false, {.5f, .8f}, dusk},
    {"step9/guest3", "townBard", {270, -330}, 92, false, {.5f, .8f}, dusk},
    {"step10/hero", "", {-60, -300}, 212, true, {-.5f, .86f}, {255, 252, 244}},
    {"step10/ailin", "ailin", {-186, -292}, 208, true, {-.5f, .86f}, {255, 252, 244}},
};

// Times are seconds since the start of the step. Things that pop up grow a little too large and shrink back.
constexpr FilmRow rows[] = {
    {1, "step1", Alpha, none, seen, 1},

    {2, "plain", Alpha, seen, seen, 0},
    {2, "step1", Alpha, seen, none, .5f},
    {2, "step2", Alpha, none, seen, .5f},
    {2, "step2/~sun", Scale, none, more, .4f, .3f},
    {2, "step2/~sun", Scale, more, full, .3f, .7f},
    {2, "step2/~words", Alpha, none, seen, .3f, .5f},

    {3, "step2", Alpha, seen, none, .5f},
    {3, "step3", Alpha, none, seen, .5f},
    {3, "step3/hero", Alpha, none, seen, .3f, .3f},
    {3, "step3/~balloon", Scale, none, more, .3f, .7f},
    {3, "step3/~balloon", Scale, more, full, .2f, 1},

    {4, "step3", Alpha, seen, none, .5f},
    {4, "step4", Alpha, none, seen, .5f},
    {4, "step4/ailin", Alpha, none, seen, .3f, .3f},
    {4, "step4/ailin", Shift, {0, -282}, none, .3f, .3f},
    {4, "step4/~lantern", Alpha, none, seen, .2f, .5f},
    {4, "step4/~balloon", Scale, none, much, .2f, .5f},
    {4, "step4/~balloon", Scale, much, full, .1f, .7f},
    {4, "step4/~words", Alpha, none, seen, .2f, .8f},
    {4, "step4/~lantern", Turn, none, rocked, .1f, .8f},
    {4, "step4/~lantern", Turn, rocked, none, .1f, .9f},
    {4, "step4/~lantern", Turn, none, rocked, .1f, 1},
    {4, "step4/~lantern", Turn, rocked, none, .1f, 1.1f},
    {4, "step4/~lantern", Turn, none, rocked, .1f, 1.2f},
    {4, "step4/~lantern", Turn, rocked, none, .1f, 1.3f},
    {4, "step4/~window1", Scale, none, much, .2f, .7f},
    {4, "step4/~window1", Scale, much, full, .1f, .9f},
    {4, "step4/~window2", Scale, none, much, .2f, 1},
    {4, "step4/~window2", Scale, much, full, .1f, 1.2f},

    {5, "step4", Alpha, seen, none, .5f},
    {5, "step5", Alpha, none, seen, .5f},
    {5, "step5/~banner", Alpha, none, seen, .3f, .4f},
    {5, "step5/~banner", Shift, {0, -234}, none, .3f, .4f},
    {5, "step5/~star", Scale, none, much, .2f, .7f},
    {5, "step5/~star", Scale, much, full, .1f, .9f},
    {5, "step5/~words", Alpha, none, seen, .3f, 1},

    {6, "step6", Alpha, none, seen, .5f},
    {6, "step6/friend1", Scale, none, much, .2f, .4f},
    {6, "step6/friend1", Scale, much, full, .1f, .6f},
    {6, "step6/friend2", Scale, none, much, .2f, .7f},
    {6, "step6/friend2", Scale, much, full, .1f, .9f},
    {6, "step6/friend3", Scale, none, more, .2f, .7f},
    {6, "step6/friend3", Scale, more, full, .1f, .9f},
    {6, "step6/~lantern1", Scale, full, much, .1f, 1},
    {6, "step6/~lantern1", Scale, much, full, .1f, 1.1f},
    {6, "step6/~lantern1", Scale, full, much, .1f, 1.2f},
    {6, "step6/~lantern1", Scale, much, full, .1f, 1.3f},
    {6, "step6/~words", Alpha, none, seen, .3f, 1},

    {7, "step6", Alpha, seen, none, .5f},
    {7, "step7", Alpha, none, seen, .5f},
    {7, "step7/giant", Scale, none, more, .2f, .4f},
    {7, "step7/giant", Scale, more, full, .1f, .6f},
    {7, "step7/~red", Alpha, none, seen, .3f, .7f},
    {7, "step7/giant", Shift, none, {-8, -10}, .1f, 1.2f},
    {7, "step7/giant", Shift, {-8, -10}, none, .1f, 1.3f},
    {7, "step7/giant", Shift, none, {8, -10}, .1f, 1.4f},
    {7, "step7/giant", Shift, {8, -10}, none, .1f, 1.5f},
    {7, "step7/~balloon", Scale, none, much, .2f, 1.2f},
    {7, "step7/~balloon", Scale, much, full, .1f, 1.4f},
    {7, "step7/~alarm", Scale, none, much, .2f, 1.2f},
    {7, "step7/~alarm", Scale, much, full, .1f, 1.4f},
    {7, "step7/~alarm", Turn, none, rocked, .1f, 1.5f},
    {7, "step7/~alarm", Turn, rocked, none, .1f, 1.6f},
    {7, "step7/~alarm", Turn, none, rocked, .1f, 1.7f},
    {7, "step7/~alarm", Turn, rocked, none, .1f, 1.8f},
    {7, "step7/~alarm", Turn, none, rocked, .1f, 1.9f},
    {7, "step7/~alarm", Turn, rocked, none, .1f, 2},

    {Strip, "step8", Alpha, none, seen, .15f},
    {Strip, "step8/strip", Place, {-885, 0}, {-16, 0}, .15f},
    {Strip, "step8/strip", Place, {-16, 0}, {30, 0}, .7f, .15f, Ease::Linear},
    {Strip, "step8/strip", Place, {30, 0}, {888, 0}, .15f, .85f, Ease::In},

    {Morning, "step9", Alpha, none, seen, .5f},
    {Morning, "step9/~sky", Scale, more, {1.04f, 1.04f}, .7f},
    {Morning, "step9/~sky", Scale, {1.04f, 1.04f}, full, .6f, .7f},
    {Morning, "step9/hero", Alpha, none, seen, .3f, .5f},
    {Morning, "step9/guest1", Shift, {40, -12}, none, 1.3f, 0, Ease::Linear},
    {Morning, "step9/guest2", Shift, {40, -12}, none, 1.3f, 0, Ease::Linear},
    {Morning, "step9/guest3", Shift, {40, -12}, none, 1.3f, 0, Ease::Linear},
    {Morning, "step9/~ribbon", Scale, {0, 1}, full, .3f, .7f},
    {Morning, "step9/~words", Alpha, none, seen, .3f, 1},

    {Homeward, "step9", Alpha, seen, none, .5f},
    {Homeward, "step10", Alpha, none, seen, .5f},
    {Homeward, "step10/hero", Shift, {-50, 0}, none, .5f},
    {Homeward, "step10/~signpost", Scale, none, much, .2f, .5f},
    {Homeward, "step10/~signpost", Scale, much, full, .1f, .7f},
    {Homeward, "step10/ailin", Shift, {-29, 0}, none, .2f, .8f},
    {Homeward, "step10/~ribbon", Scale, {0, 1}, full, .3f, .8f},
    {Homeward, "step10/~words", Alpha, none, seen, .3f, 1.1f},
};

constexpr FilmRow idle[] = {
    {1, "step1/~ring", Alpha, {.6f, 0}, seen, 1.1f},
    {4, "step4/~lantern", Turn, none, {-7, 0}, 1.3f},
    {6, "step6/~lantern1", Turn, none, {-7, 0}, 1.3f},
    {6, "step6/~lantern2", Turn, none, {6, 0}, 1.5f},
    {6, "step6/~lantern3", Turn, none, {-6, 0}, 1.7f},
    {7, "step7/~alarm", Shift, none, {0, 8}, .4f},
};
} // namespace

void NewFirstMoviePanel::onCreate() {
    black->onClick = {this, &NewFirstMoviePanel::OnClick};
    film->cast(cast);
    nameTxt->set(plain("[" + Data->role->role_name.get() + "]"));
}

static const char* landOf(int step) {
    static constexpr const char* lands[] = {"filmNight1", "filmNight2", "filmPass", "filmMorning", "filmHome"};
    constexpr int of[] = {0, 0, 1, 1, 1, 1, 2, 2, 2, 3, 4};
    return lands[of[step]];
}

// Loads the pictures of the next step while the current one is shown.
void NewFirstMoviePanel::prepare(int next) {
    if (next == Strip) process().picture().prepare({{Res->getBattleBg("battleBGSite0")}}); // the fight's background
    if (next <= Homeward) process().picture().prepare({{landOf(next)}});
}

void NewFirstMoviePanel::show() {
    inAnim = true;
    nextTxt->setActive(false);
    Handler<> begin{this, &NewFirstMoviePanel::play};
    if (step == Morning || step == Homeward)
        return process().picture().prepare({{landOf(step)}}, begin); // may not be loaded yet
    if (step > 1) return begin();
    process().picture().prepare({{"filmNight1"}, {"filmGrass"}, {Data->role->icon, {0, 212}, "stand"}}, begin);
}

void NewFirstMoviePanel::showFrom(int which) {
    step = which;
    if (which > 1) film->node().find(which < 6 ? "plain" : "pass")->setActive(true);
    show();
}

void NewFirstMoviePanel::play() {
    SoundUtils::PlayGuideSFX("P" + std::to_string(step));
    prepare(step + 1);
    constexpr float afterTheTown = .3f; // the town starts its own music first
    if (std::exchange(begins_, false) && step < Morning)
        process().after(afterTheTown, {this, [this] { process().sound().music("StoryNight"); }});
    if (step == Morning) process().sound().music("Login"); // the same tune, but brighter
    auto& motions = film->play(rows, step);
    showIf(step == 1, s1Txt, nameTxt);
    auto rest = [this] {
        nextTxt->setActive(step == 1); // from then on the player knows
        film->rest(idle, step);
        inAnim = false;
        ++step;
    };
    auto whenPainted = [this] { // else the town would be seen behind the giant
        process().picture().prepare({{Res->getBattleBg("battleBGSite0")}}, {this, &NewFirstMoviePanel::fight});
    };
    constexpr float read = 1.5f, look = 3;
    switch (step) {
    case 5: return void(motions.after(read, {this, &NewFirstMoviePanel::showBG1toBG2}));
    case Strip: invoke(1, &NewFirstMoviePanel::keepMorning, 1); return void(motions.then({this, whenPainted}));
    case Homeward:
        film->who("step10/hero")->play("walk");
        return void(motions.after(look, {this, &NewFirstMoviePanel::showBG2toIndex}));
    default: return void(motions.then({this, rest}));
    }
}

void NewFirstMoviePanel::OnClick() {
    if (inAnim) return;
    asked_ ? fight() : show();
}

// The plain moves out to the left, and the pass comes in behind it.
void NewFirstMoviePanel::showBG1toBG2() {
    const float wide = process().canvasSize().x - 1; // no gap between the two
    Node &plain = *film->node().find("plain"), &pass = *film->node().find("pass"),
         &people = *film->node().find("step5");
    constexpr float back = 20, pause = .2f, slides = .5f;
    Moves::Rows slide;
    for (Node* n : {&plain, &people}) {
        slide.push_back({*n, Shift, none, Vec2{back, 0}, pause});
        slide.push_back({*n, Shift, Vec2{back, 0}, Vec2{-wide, 0}, slides, pause, Ease::InOut});
    }
    slide.push_back({pass, Shift, Vec2{wide, 0}, Vec2{wide + back, 0}, pause});
    slide.push_back({pass, Shift, Vec2{wide + back, 0}, none, slides, pause, Ease::InOut});
    auto arrive = [this, &plain, &people] {
        plain.setActive(false);
        people.setActive(false);
        ++step;
        show();
    };
    film->moves->play(std::move(slide)).then({this, arrive});
}

void NewFirstMoviePanel::showBG2toIndex() {
    main->adventure->hideNewFirstMovie();
    main->adventure->showOpenMoviePanel();
}

// --- the fight ---

void NewFirstMoviePanel::fight() {
    inAnim = asked_ = true;
    againTxt->setActive(false);
    constexpr float patience = 10.1f; // seconds; Socket doesn't repeat the same request earlier
    Socket->Send(CMD.Role_firstCombat, {this, &NewFirstMoviePanel::fightFails});
    cancelInvoke(&NewFirstMoviePanel::fightLate);
    invoke(patience, &NewFirstMoviePanel::fightLate);
}

void NewFirstMoviePanel::keepMorning() { // the fight's pictures would push the scene out of the cache
    if (step != Strip) return cancelInvoke(&NewFirstMoviePanel::keepMorning);
    prepare(Morning);
}

void NewFirstMoviePanel::fightLate() { // no answer yet: a tap repeats the request
    if (step != Strip || main->inBattle()) return;
    process().tweenTo(*strip, Place, Vec2{}, .3f);
    againTxt->setActive(true);
    inAnim = false;
}

void NewFirstMoviePanel::fightFails() {
    if (step != Strip) return;
    if (Socket->refused() && ++refusals_ == 2) return goOn();
    fightLate();
}

void NewFirstMoviePanel::goOn() {
    cancelInvoke(&NewFirstMoviePanel::fightLate);
    if (step != Strip) return;
    asked_ = false;
    againTxt->setActive(false);
    for (const char* gone : {"step7", "step8", "pass"}) // hides everything that belongs to the giant
        film->node().find(gone)->setActive(false);
    ++step;
    show();
}
