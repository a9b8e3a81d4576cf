#include "kingwar/signup/LandCoach.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "pieces/people/BaseAvatar.h"

static std::string bodyOf(int area, LandCoach::Door door) {
    return "coachBody" + std::to_string(area * 10 + (door == LandCoach::Shut ? 2 : 1));
}

void LandCoach::show(int area, Door door) {
    static constexpr const char* animals[] = {"coachBear", "coachBoar", "coachWolf"};
    body->set(bodyOf(area, door));
    if (door == Open) process().picture().prepare({{bodyOf(area, Shut), body->node().size}}); // for the departure
    const char* pulls = animals[std::clamp(area, 1, KingWarData::areas) - 1];
    if (animal->model->model == pulls) return;
    animal->pose(pulls, {.feet = {318, -172}, .high = 216, .looks = BaseAvatar::Right});
}

void LandCoach::go(bool rolls) {
    animal->State(rolls ? BaseAvatar::walk : BaseAvatar::stand);
    static constexpr float turns[] = {1.5f, 1.26f}; // seconds; the smaller wheel turns faster
    for (size_t i = 0; i < std::size(turns); ++i) {
        Tween& turn = process().tween(wheel[i].node(), Motion::Turn, 0, -360, turns[i]).with(Ease::Linear);
        if (rolls)
            turn.looping(Play::Loop);
        else
            turn.stop();
    }
    Tween& sway = process().tween(node(), Motion::Shift, Vec2{}, Vec2{0, 3}, .24f).with(Ease::InOut);
    if (rolls)
        sway.looping(Play::PingPong);
    else
        sway.stop();
}

void LandCoach::lookOut(size_t window, const std::string& model) {
    pane[window].setActive(!model.empty());
    if (!model.empty()) head[window].set("head_" + model);
}

void LandCoach::seat(const std::vector<std::string>& models) {
    auto who = [&](size_t rank) { return rank < models.size() ? models[rank] : std::string(); };
    constexpr auto ahead = BaseAvatar::Right;
    size_t next = 0; // index in the ranking
    driver->pose(who(next++), {.feet = {228, -2}, .high = 196, .looks = ahead});
    constexpr size_t inFront = 2; // places at the front of the roof; the windows come next
    for (size_t i = 0; i < onRoof; ++i) {
        if (i == inFront)
            for (size_t window = 0; window < windows; ++window)
                lookOut(window, who(next++));
        constexpr float first = 178, apart = 35;
        const Vec2 feet{first - apart * float(i), i % 2 ? 112.f : 94.f};
        roof[i].pose(who(next++), {.feet = feet, .high = 126, .does = i % 3 == 1 ? "cheer" : "stand", .looks = ahead});
    }
    for (size_t i = 0; i < behind.size(); ++i) {
        behind[i].pose(who(next++), {.feet = {-230 - 30 * float(i), -66}, .high = 190, .looks = ahead});
        behind[i].node().depth = 700 - int(i); // in front of the coach
    }
}
