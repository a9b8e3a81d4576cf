#include "battle/skills/BattleEffects.h"
#include "battle/BattleAvatar.h"
#include "data/ArtLoader.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"

constexpr Vec2 arrowSize{150, 16}, ballSize{84, 46};

static float turnOf(Vec2 way) { return std::atan2(way.y, way.x) * 57.29578f; }

std::vector<Ahead> BattleEffects::pictures(const BattleData& report) const {
    std::vector<Ahead> all{{"battleWay", {300, 70}}, {"battleCut", {120, 150}}, {"Arush", {170, 120}},
        {"boweffect0001", arrowSize}, {"battleGlow", {190, 70}}, {"battleRing", {130, 42}},
        {"battleRingRed", {130, 42}}};
    for (int id : report.skills.get()) {
        const Skill_info* skill = Cache->SkillInfo[id];
        if (!skill) continue;
        if (!skill->start_movie.empty()) all.push_back({skill->start_movie + "0001", ballSize});
        if (!skill->movie.empty()) all.push_back({ArtLoader::getTexture2D(skill->movie, "BattleHit"), {110, 110}});
    }
    return all;
}

// --- flashes ---

void BattleEffects::showEffect(bool isCrit, Vec2 heart, const std::string& veil) {
    Sprite& shown = isCrit ? *effect : *black;
    shown.set(veil);
    Vec2 play = (shown.node().size - process().canvasSize()) * .5f; // it must still cover the screen
    auto within = [](float at, float most) { return std::clamp(at, -std::max(most, 0.f), std::max(most, 0.f)); };
    shown.node().moveTo({within(heart.x, play.x), within(heart.y, play.y)});
    shown.setActive(true);
    process().tween(shown.node(), Motion::Alpha, 0, .74f, .2f).only({}); // the background remains visible
}

void BattleEffects::hideEffect() {
    Sprite* shown = effect->isActive() ? effect.get() : black->isActive() ? black.get() : nullptr;
    if (!shown) return;
    auto hide = [shown] { shown->setActive(false); };
    constexpr float stays = .55f; // long enough to see the blow in this light
    process().tween(shown->node(), Motion::Alpha, .74f, 0, .2f, stays).only({shown, hide});
}

// --- short-lived pictures ---

std::vector<Ahead> BattleEffects::rehearse(const std::function<void()>& calls) {
    std::vector<Ahead> all;
    rehearsal_ = &all;
    calls();
    rehearsal_ = nullptr;
    return all;
}

bool BattleEffects::notes(const Spark& spark) {
    if (!rehearsal_) return false;
    auto same = [&](const Ahead& a) {
        return a.name == spark.name && a.size == spark.size && a.mirrored == spark.mirrored;
    };
    if (std::ranges::none_of(*rehearsal_, same))
        rehearsal_->push_back({.name = spark.name, .size = spark.size, .mirrored = spark.mirrored});
    return true;
}

BattleEffects::Passing& BattleEffects::take(const Spark& spark) {
    Node& under = spark.layer == Ground ? *ground : spark.layer == Air ? *air : spark.layer == Front ? *front : *words;
    Passing& passing = idle_.take(under);
    Node& n = passing.node();
    n.size = spark.size;
    n.dress.hint = "free";
    n.moveTo(spark.at);
    n.turn = spark.turn;
    if (spark.mirrored) n.scale.x = -1;
    passing.picture->set(spark.name);
    passing.picture->light = spark.light;
    passing.picture->setActive(!spark.name.empty());
    passing.picture->node().size = spark.size;
    passing.picture->node().moveTo({});
    passing.text->setActive(false);
    passing.room = {};
    shown_.emplace_back(&passing);
    return passing;
}

void BattleEffects::endsWith(Passing& passing, Handler<> end) {
    auto leave = [this, &passing, end] {
        std::erase(shown_, &passing);
        idle_.give(passing);
        end();
    };
    passing.moves->then({this, leave});
}

void BattleEffects::clear() {
    for (auto& passing : std::exchange(shown_, {}))
        if (passing) idle_.give(*passing);
    air->destroyChildren();
    black->setActive(false);
    effect->setActive(false);
}

void BattleEffects::spread(const Spark& spark, Growth growth) {
    if (notes(spark)) return;
    Passing& p = take(spark);
    auto size = [&](float part) { return Vec2{spark.mirrored ? -part : part, part}; };
    const auto [seconds, from, to, delay] = growth;
    Moves::Row unseen{p, Motion::Alpha, 0, 0}, comes{p, Motion::Alpha, .2f, 1, seconds, delay},
        fades{p, Motion::Alpha, 1, 0, seconds, delay, Ease::In};
    p.moves->play({unseen, {p, Motion::Scale, size(from), size(to), seconds, delay}, to < from ? comes : fades});
    endsWith(p);
}

void BattleEffects::pass(const Spark& spark, const std::vector<Step>& steps, Handler<> end) {
    if (notes(spark)) return;
    Passing& p = take(spark);
    Moves::Rows rows;
    for (auto [motion, from, to, seconds, delay, ease] : steps) {
        if (motion == Motion::Scale && spark.mirrored) {
            from.x *= -1;
            to.x *= -1;
        }
        rows.push_back({p, motion, from, to, seconds, delay, ease});
    }
    p.moves->play(std::move(rows));
    endsWith(p, std::move(end));
}

void BattleEffects::beam(Spark spark, Vec2 from, Vec2 to, float seconds) {
    Vec2 way = to - from;
    spark.at = (from + to) * .5f;
    spark.turn = turnOf(way);
    Passing& p = take(spark);
    float part = way.length() / spark.size.x;
    p.moves->play({
        {p, Motion::Scale, Vec2{part, .5f}, Vec2{part, 1}, seconds * .3f},
        {p, Motion::Alpha, 1, 0, seconds * .6f, seconds * .4f, Ease::Linear},
    });
    endsWith(p);
}

void BattleEffects::fly(Spark spark, Vec2 from, Vec2 to, float seconds, Handler<> end) {
    if (notes(spark)) return;
    spark.at = from;
    spark.turn = turnOf(to - from);
    Passing& p = take(spark);
    p.moves->play({{p, Motion::Place, from, to, seconds, 0, Ease::Linear}});
    endsWith(p, end);
}

void BattleEffects::showBallAttack(const BattleAvatar& from, const BattleAvatar& to, const std::string& spriteName,
    Handler<> callback) {
    bool arrow = spriteName.starts_with("boweffect");
    Vec2 size = arrow ? arrowSize : ballSize, there = to.chest();
    auto arrive = [this, arrow, there, callback] {
        Spark ring{.name = "battleRingGold", .at = there, .size = {110, 110}, .light = true};
        if (!arrow) spread(ring, {.seconds = .35f, .from = .4f, .to = 1.2f});
        callback();
    };
    fly({.name = spriteName + "0001", .size = size}, from.weaponAt(), there, .3f, {this, arrive});
}

void BattleEffects::ghost(const Node& figure) {
    constexpr Color glow{255, 190, 110};
    Vec2 around = figure.parent()->scale;
    Node& n = figure.copyLook(*air);
    n.moveTo(air->fromCanvas(figure.onCanvas()));
    n.scale = {figure.scale.x * around.x, figure.scale.y * around.y};
    n.tint = glow;
    process().tween(n, Motion::Alpha, .5f, 0, .4f).only({&n, [&n] { n.destroy(); }});
}

// --- words and numbers ---

Vec2 BattleEffects::freePlace(Vec2 at, Vec2 room) const {
    auto covered = [&](Vec2 there) {
        return std::ranges::any_of(shown_, [&](auto& other) {
            return other && other->room.y > 0 && std::abs(other->top.x - there.x) < (other->room.x + room.x) / 2 &&
                   std::abs(other->top.y - there.y) < (other->room.y + room.y) / 2;
        });
    };
    constexpr float step = 4;
    const float farthest = room.y * 2.5f; // farther away it would be unclear to whom the number belongs
    for (float away = 0; away <= farthest; away += step)
        for (float side : {1.f, -1.f})
            if (const Vec2 there = at + Vec2{0, side * away}; !covered(there)) return there;
    return at;
}

void BattleEffects::word(const Word& word) {
    Passing& p = take({.name = word.behind,
        .at = word.at,
        .size = {float(word.size) * 4.3f, float(word.size) * 1.7f},
        .layer = Words});
    p.node().depth = word.behind.empty() ? 0 : -1; // behind other numbers
    p.text->setActive(true);
    p.text->node().moveTo({});
    p.text->size = word.size;
    p.text->align = 0;
    p.text->face = Face::Bold;
    p.text->letters = word.letters;
    p.text->set(word.text);
    const float most = std::max(0.f, Process::canvas.x / 2 - p.text->measure().x / 2 - 4);
    Vec2 full{1, 1}, at{std::clamp(word.at.x, -most, most), word.at.y};
    constexpr float lineHigh = .86f, edge = 6; // height relative to the size; space at the sides
    const Vec2 room{p.text->measure().x + edge, float(word.size) * lineHigh};
    p.top = freePlace(at + Vec2{0, word.rise}, room);
    p.room = room;
    const Vec2 top = p.top;
    at.y = top.y - word.rise;
    p.moves->play({
        {p, Motion::Place, at, top, word.seconds},
        {p, Motion::Scale, full * .6f, full, .15f, 0, Ease::OutBack},
        {p, Motion::Alpha, 1, 0, .15f, word.seconds, Ease::Linear},
    });
    endsWith(p);
}
