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
    animal->changeDirect = BaseAvatar::Right;
    animal->show(pulls);
    animal->standAt({318, -172}, 216);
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

void LandCoach::sit(BaseAvatar& one, const std::string& model, Vec2 feet, float high) {
    one.setActive(!model.empty());
    if (model.empty()) return;
    one.changeDirect = BaseAvatar::Right;
    one.show(model);
    one.standAt(feet, high);
}

void LandCoach::lookOut(size_t window, const std::string& model) {
    pane[window].setActive(!model.empty());
    if (!model.empty()) head[window].set("head_" + model);
}

void LandCoach::seat(const std::vector<std::string>& models) {
    auto who = [&](size_t rank) { return rank < models.size() ? models[rank] : std::string(); };
    size_t next = 0; // index in the ranking
    sit(*driver, who(next++), {228, -2}, 196);
    constexpr size_t inFront = 2; // places at the front of the roof; the windows come next
    for (size_t i = 0; i < onRoof; ++i) {
        if (i == inFront)
            for (size_t window = 0; window < windows; ++window)
                lookOut(window, who(next++));
        constexpr float first = 178, apart = 35;
        sit(roof[i], who(next++), {first - apart * float(i), i % 2 ? 112.f : 94.f}, 126);
        if (i % 3 == 1) roof[i].model->play("cheer");
    }
    for (size_t i = 0; i < behind.size(); ++i) {
        sit(behind[i], who(next++), {-230 - 30 * float(i), -66}, 190);
        behind[i].node().depth = 700 - int(i); // in front of the coach
    }
}
