#include "worldwar/army/reports/Wow3SiegeAnimationPanel.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Touches.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"

namespace {

struct Attacker { // a hero who leaps out behind the ram
    const char* model;
    Vec2 feet;
    float high, turn;
    BaseAvatar::Direct looks;
    const char* does;
};
constexpr Attacker attackers[] = {
    {"yaselan", {0, 216}, 270, 0, BaseAvatar::Left, "cheer"},
    {"anyu_ye", {-172, 196}, 196, 12, BaseAvatar::Left, "cheer"},
    {"longhuangaogusi", {176, 190}, 200, -12, BaseAvatar::Right, "cheer"},
    {"baerda", {-214, -62}, 262, 10, BaseAvatar::Left, "charge"},
    {"yanyukaen", {214, -66}, 262, -10, BaseAvatar::Right, "charge"},
};

constexpr float blows[] = {0, .5f, 1}, wide[] = {.15f, .36f, 1}; // time of each blow, and width of the hole after it
constexpr float lasts = 4;
constexpr int aboveAll = 1900; // above all panels; only toasts are higher

} // namespace

void Vision::draw(Canvas& canvas) { canvas.sprite(picture, node().size); }

Visual* Vision::copy() const {
    auto* same = new Vision;
    same->picture = picture;
    return same;
}

void Wow3SiegeAnimationPanel::prepare(Process& process, Handler<> done) {
    std::vector<Ahead> all{{"breachShade", process.canvasSize()}, {"breach", {660, 1180}},
        {"breachShards", {660, 1180}}, {"breachRam", {420, 320}}, {"breachCloth", {644, 236}}};
    for (auto& one : attackers)
        all.push_back({one.model, {0, one.high}, one.does, one.looks == BaseAvatar::Right});
    process.picture().prepare(all, std::move(done));
}

void Wow3SiegeAnimationPanel::onCreate() {
    dusk->picture = "breachShade";
    breach->picture = "breach";
    shards->picture = "breachShards";
    for (size_t i = 0; i < hero.size(); ++i) {
        const Attacker& one = attackers[i];
        hero[i].pose(one.model, {.feet = one.feet, .high = one.high, .shadow = false, .looks = one.looks});
        hero[i].node().turn = one.turn;
    }
}

void Wow3SiegeAnimationPanel::show(int kind) {
    const std::string which = kind == 2 ? ".pass" : "";
    siege->set(tr("Wow3SiegeAnimationPanel.siege" + which));
    shade->set(siege->text());
    saysTxt->set(tr("Wow3SiegeAnimationPanel.saysTxt" + which));
    if (isActive()) return;
    node().depth = aboveAll;
    setActive(true);
    constexpr float tilt = 4;
    for (Node* word : {&cloth->node(), &shade->node(), &siege->node()})
        word->turn = tilt;
    for (size_t i = 0; i < hero.size(); ++i)
        hero[i].model->play(attackers[i].does);
    knocks_ = 0;
    for (float at : blows)
        invoke(at, &Wow3SiegeAnimationPanel::knock);
    constexpr float word = 1.35f;
    invoke(word, &Wow3SiegeAnimationPanel::call);
    hushed_ = !process().sound().musicMuted();
    if (hushed_) process().sound().muteMusic(true);
    process().touches().focus() ? playSmall() : play();
    invoke(lasts, &Wow3SiegeAnimationPanel::deshow);
}

void Wow3SiegeAnimationPanel::onDisable() {
    if (std::exchange(hushed_, false)) process().sound().muteMusic(false);
}

void Wow3SiegeAnimationPanel::call() { SoundUtils::PlaySFX("warning"); }

void Wow3SiegeAnimationPanel::deshow() { main->worldArmy->wow3SiegeAnimationPanel.close(); }

void Wow3SiegeAnimationPanel::knock() { // the whole screen jumps, at the third blow twice as far
    const bool last = ++knocks_ == int(std::size(blows));
    SoundUtils::PlaySFX(last ? "blast" : "drum");
    for (Node* page : process().pages())
        if (page != &node()) MovieUtils::shake(*page, last ? 34 : 17, .2f);
}

void Wow3SiegeAnimationPanel::play() {
    constexpr Vec2 none{}, full{1, 1};
    Moves::Rows rows{{dusk, Motion::Alpha, 0, 1, .2f}};
    Vec2 open{.02f, .02f};
    for (size_t i = 0; i < std::size(blows); ++i) {
        const Vec2 next{wide[i], wide[i]};
        rows.push_back({breach, Motion::Scale, open, next, i < 2 ? .08f : .2f, blows[i], Ease::OutBack});
        open = next;
    }
    const float through = blows[2];
    rows.push_back({shards, Motion::Scale, Vec2{.2f, .2f}, full, .3f, through});
    rows.push_back({shards, Motion::Alpha, 0, 1, .05f, through});
    rows.push_back({ram, Motion::Scale, Vec2{.1f, .1f}, Vec2{1.16f, 1.16f}, .24f, through, Ease::OutBack});
    rows.push_back({ram, Motion::Alpha, 0, 1, .04f, through});
    for (size_t i = 0; i < hero.size(); ++i) {
        const float at = through + .12f + .05f * float(i);
        rows.push_back({hero[i], Motion::Place, Vec2{0, 110}, hero[i].node().rest(), .26f, at, Ease::OutBack});
        rows.push_back({hero[i], Motion::Scale, Vec2{.2f, .2f}, full, .26f, at});
        rows.push_back({hero[i], Motion::Alpha, 0, 1, .06f, at});
    }
    for (Node* word : {&cloth->node(), &shade->node(), &siege->node()}) { // these are stamped onto the screen
        rows.push_back({*word, Motion::Scale, Vec2{2.2f, 2.2f}, full, .16f, through + .35f, Ease::In});
        rows.push_back({*word, Motion::Alpha, 0, 1, .08f, through + .35f});
    }
    rows.push_back({saysTxt, Motion::Alpha, 0, 1, .2f, through + .65f});

    constexpr float ends = 3.45f; // the same animation backwards, faster
    for (Node* part : {&cloth->node(), &shade->node(), &siege->node(), &saysTxt->node(), &shards->node()})
        rows.push_back({*part, Motion::Alpha, 1, 0, .15f, ends});
    for (size_t i = 0; i < hero.size(); ++i)
        rows.push_back({hero[i], Motion::Scale, full, none, .15f, ends + .03f * float(i)});
    rows.push_back({ram, Motion::Scale, Vec2{1.16f, 1.16f}, none, .2f, ends + .15f});
    rows.push_back({breach, Motion::Scale, full, none, .22f, ends + .29f, Ease::In});
    rows.push_back({dusk, Motion::Alpha, 1, 0, .18f, ends + .35f});
    moves_->play(std::move(rows));
}

void Wow3SiegeAnimationPanel::playSmall() { // while somebody types, only the word appears, at the upper edge
    showIf(false, dusk, breach, ram, shards, saysTxt);
    for (auto& one : hero)
        one->setActive(false);
    constexpr float small = .42f, fromTop = 90;
    Moves::Rows rows;
    for (Node* word : {&cloth->node(), &shade->node(), &siege->node()}) {
        const Vec2 at{word->rest().x * small, process().canvasSize().y / 2 - fromTop};
        word->moveTo(at);
        rows.push_back({*word, Motion::Scale, Vec2{1, 1}, Vec2{small, small}, .16f, .1f, Ease::In});
        rows.push_back({*word, Motion::Alpha, 0, 1, .08f, .1f});
        rows.push_back({*word, Motion::Alpha, 1, 0, .2f, 3.6f});
    }
    moves_->play(std::move(rows));
}
