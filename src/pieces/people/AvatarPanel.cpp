#include "pieces/people/AvatarPanel.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroData.h"
#include "pieces/people/BaseAvatar.h"

// Places of the feet in a drawing 640 wide. The first hero speaks, and stands as far from the middle as the other side.
static constexpr Vec2 places[] = {{-170, 0}, {-56, 4}, {-112, 62}, {-228, 60}, {-6, 66}};
static constexpr Vec2 alone{-150, 0}, other{170, 4};
static constexpr float high = 200; // height of a figure with the space above it
static constexpr float away = 500, walks = 1.2f;

void AvatarPanel::onCreate() {
    bool onStage = false;
    for (Node* n = node().parent(); n && !onStage; n = n->parent())
        onStage = Stage::of(*n);
    road->setActive(!onStage);
    strip->clip = !onStage;
    if (onStage) strip->moveTo({}); // the strip uses its place in the layout, and heads may reach beyond it
}

void AvatarPanel::stand(BaseAvatar& one, Vec2 place) {
    const float wide = road->isActive() && strip->size.x > 0 ? strip->size.x : 640, unit = wide / 640;
    const float foot = -strip->size.y / 2 + 26;
    one.standAt(place * unit + Vec2{0, foot}, high * unit);
}

void AvatarPanel::showLeft(const std::vector<std::string>& models) {
    for (size_t i = 0; i < avatarList.size(); ++i) {
        BaseAvatar& one = avatarList[i];
        one.setActive(i < models.size());
        if (i >= models.size()) continue;
        stand(one, models.size() == 1 ? alone : places[i]);
        one.changeDirect = BaseAvatar::Right;
        one.show(models[i]);
        one.State(BaseAvatar::walk);
    }
}

std::vector<std::string> AvatarPanel::formation() const { // the lead hero comes first and speaks
    std::vector<std::string> models;
    for (auto& [pos, hero] : Data->hero->fightList)
        models.insert(hero->master == 1 ? models.begin() : models.end(), hero->mod);
    return models;
}

void AvatarPanel::show(bool showRight, const std::string& modelLeft, const std::string& rightModel, bool showEmote,
    Handler<> callback) {
    process().arrange(); // the width must be known
    if (!road->isActive() && node().size.x > 0) strip->size = node().size;
    road->node().size = strip->size;
    auto models = modelLeft.empty() ? formation() : std::vector{modelLeft};
    if (models.size() > 1) std::erase(models, rightModel); // a hero of their own who is met has gone ahead
    showLeft(models);
    stand(*avatarRight, other);
    avatarRight->setActive(showRight);
    if (showRight) {
        avatarRight->show(rightModel);
        avatarRight->State(BaseAvatar::walk);
    }
    Moves::Rows rows{{grid, Motion::Place, Vec2{-away, 0}, Vec2{}, walks, 0, Ease::Linear}};
    if (showRight) {
        Vec2 there = avatarRight->node().rest();
        rows.push_back({avatarRight, Motion::Place, there + Vec2{away, 0}, there, walks, 0, Ease::Linear});
    }
    moves->play(std::move(rows)).then({this, [=, this] { arrive(showEmote, callback); }});
}

void AvatarPanel::arrive(bool showEmote, const Handler<>& callback) {
    avatarRight->State(BaseAvatar::stand);
    for (auto& one : avatarList) {
        if (showEmote) one->showRandomEmotion();
        one->State(BaseAvatar::stand);
    }
    callback();
}
