#include "battle/skills/GreatSkill.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "engine/paint/paint.h"

using Form = GreatSkill::Form;

namespace {
constexpr int allColours = 360;

// Derives the form and so on from characters in the skill's name. The first match counts.
struct Promise {
    const char* word;
    Form form;
    const char* shape;
};
constexpr Promise promises[] = {{"烟火", Form::Bursts, ""}, {"四季", Form::Bursts, ""}, {"坠", Form::Falls, "Star"},
    {"天枪", Form::Falls, "Lance"}, {"之剑", Form::Falls, "Sword"}, {"落星", Form::Rains, "Arrow"},
    {"无双", Form::Sweeps, "Many"}, {"斩", Form::Sweeps, ""}, {"冬", Form::Grows, "Ice"}, {"龙", Form::Grows, "Flame"},
    {"壁垒", Form::Grows, "Wall"}, {"旗", Form::Grows, "Banner"}, {"灯", Form::Shines, "Lamp"}};
constexpr Promise byWeapon[] = {{"", Form::Bursts, ""}, {"", Form::Sweeps, ""}, {"", Form::Rains, "Arrow"},
    {"", Form::Falls, "Star"}, {"", Form::Grows, "Wall"}, {"", Form::Shines, ""}};

struct Sign {
    const char* word;
    const char* sky;
};
constexpr Sign skies[] = {{"虹", "Rainbow"}, {"月", "Moon"}, {"夜", "Moon"}, {"星", "Stars"}, {"晨", "Sun"},
    {"晓", "Sun"}, {"黎明", "Sun"}, {"亮", "Sun"}};

struct Colour {
    const char* word;
    int hue;
};
constexpr Colour inNames[] = {{"彩虹", allColours}, {"四季", allColours}};
constexpr Colour inIcons[] = {{"_red", 354}, {"_orange", 24}, {"_yellow", 46}, {"_green", 140}, {"_blue", 204},
    {"_violet", 275}, {"_pink", 325}, {"_bronze", 30}};
constexpr Colour ofMovies[] = {{"fire", 14}, {"ice", 204}, {"thunder", 265}, {"wind", 160}, {"leaf", 120}, {"holy", 46},
    {"dark", 285}, {"stone", 30}, {"slash", 40}};
} // namespace

GreatSkill::GreatSkill(const Skill_info* skill, int weapon) {
    if (!skill || skill->effect_icon.empty()) return;
    auto within = [](const std::string& text) { return [&](auto& row) { return text.find(row.word) != text.npos; }; };
    auto promise = std::ranges::find_if(promises, within(skill->name));
    const Promise& what = promise != std::end(promises) ? *promise : byWeapon[std::clamp(weapon, 0, 5)];
    form = what.form;
    shape = what.shape;
    if (auto sign = std::ranges::find_if(skies, within(skill->name)); sign != std::end(skies)) sky = sign->sky;
    if (auto own = std::ranges::find_if(inNames, within(skill->name)); own != std::end(inNames))
        hue = own->hue;
    else if (auto colour = std::ranges::find_if(inIcons, within(skill->icon)); colour != std::end(inIcons))
        hue = colour->hue;
    else if (auto star = std::ranges::find_if(ofMovies, within(skill->movie)); star != std::end(ofMovies))
        hue = star->hue;
}

int GreatSkill::tone(int number) const {
    constexpr int all[] = {46, 325, 190, 275, 100, 14};
    return hue < allColours ? hue : all[size_t(number) % std::size(all)];
}

Color GreatSkill::glow() const {
    const Paint c = ::hue(float(hue % allColours), .2f, 1);
    return {uint8_t(c.r * 255), uint8_t(c.g * 255), uint8_t(c.b * 255)};
}

// --- the sky ---

void GreatSkill::begin(BattleEffects& effects, const Aim& aim) const {
    constexpr float comes = .3f, stays = 1.3f, goes = .3f;
    auto hang = [&](const std::string& name, Vec2 from, Vec2 to, Vec2 size, bool light = false) {
        effects.pass({.name = name, .at = from, .size = size, .layer = BattleEffects::Ground, .light = light},
            {{Motion::Place, from, to, comes + .3f, .1f}, {Motion::Alpha, 0, 1, comes, .1f},
                {Motion::Alpha, 1, 0, goes, comes + stays, Ease::Linear}});
    };
    if (sky == "Moon") hang(picture("Moon"), {aim.way * 70, 190}, {aim.way * 70, 262}, {560, 560});
    if (sky == "Stars") hang(picture("Stars"), {0, 300}, {0, 300}, {1040, 540});
    if (sky == "Rainbow") hang(picture("Rainbow"), {0, 150}, {0, 150}, {650, 460});
    if (sky == "Sun") hang(picture("Sun"), {0, 150}, {0, 204}, {1200, 1200});
}

std::vector<Ahead> GreatSkill::pictures(BattleEffects& effects, const Aim& aim) const {
    auto all = effects.rehearse([&] {
        begin(effects, aim);
        play(effects, aim);
    });
    all.push_back({veil(), effects.black->node().size});
    return all;
}

// --- the blow ---

void GreatSkill::play(BattleEffects& effects, const Aim& aim, Handler<> landed) const {
    if (aim.feet.empty()) return landed();
    if (landed) effects.process().after(lands, std::move(landed));
    if (aim.crit) // a ring that runs over the whole field
        effects.spread(
            {.name = picture("Ring"), .at = aim.feet.front(), .size = {760, 270}, .layer = BattleEffects::Ground},
            {.seconds = .5f, .from = .2f, .to = 1.15f, .delay = lands - .04f});
    switch (form) {
    case Falls: return fall(effects, aim);
    case Rains: return rain(effects, aim);
    case Bursts: return burst(effects, aim);
    case Sweeps: return sweep(effects, aim);
    case Grows: return grow(effects, aim);
    case Shines: return shine(effects, aim);
    case None: break;
    }
}

void GreatSkill::crash(BattleEffects& effects, Vec2 at, float size, float delay, bool behind) const {
    effects.spread({.name = picture("Crash"),
                       .at = at + Vec2{0, size * .3f},
                       .size = {size, size * .9f},
                       .layer = behind ? BattleEffects::Air : BattleEffects::Front},
        {.seconds = .5f, .from = .5f, .to = 1.1f, .delay = delay});
}

void GreatSkill::fall(BattleEffects& effects, const Aim& aim) const {
    const int many = shape == "Star" ? aim.crit ? 12 : 8 : 1;
    constexpr float flight = .42f, apart = .07f;
    constexpr Vec2 beside[] = {{-110, 30}, {40, -34}, {-120, -20}, {-20, 0}, {-150, 60}, {-70, -46}, {56, 50},
        {-190, 24}};
    const bool several = aim.feet.size() > 2; // the pictures then fall close to the targets and show who is meant
    for (int i = 0; i < many; ++i) {
        const bool great = many == 1 || i == 3; // the numbers appear with this one
        const Vec2 size = many == 1 ? Vec2{400, 860} : great ? Vec2{430, 660} : Vec2{250, 384};
        const float strays = many == 1 ? 0 : several ? .2f : 1;
        const Vec2 foot = aim.feet[size_t(i) % aim.feet.size()] + beside[size_t(i) % 8] * strays;
        const Vec2 to = foot + Vec2{-aim.way * size.x * .33f, size.y * .42f}; // the head is in a lower corner
        const Vec2 from = to + Vec2{-aim.way * size.x * 1.5f, size.y * 1.5f * 1.3f};
        const float delay = many == 1 ? lands - flight : std::max(0.f, lands - flight + apart * float(i - 3));
        effects.pass({.name = picture("Fall" + shape),
                         .at = from,
                         .size = size,
                         .layer = many == 1 ? BattleEffects::Front : BattleEffects::Air,
                         .mirrored = aim.way < 0},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 1, 1, .01f, delay},
                {Motion::Place, from, to, flight, delay, Ease::Linear},
                {Motion::Alpha, 1, 0, many == 1 ? .4f : .25f, delay + flight + (many == 1 ? .4f : .06f), Ease::In}});
        crash(effects, foot, many == 1 ? 470 : great ? 400 : 230, delay + flight - .04f, many == 1 || several);
        for (int ring = 0; many == 1 && ring < 3; ++ring) { // rings that the falling thing passes
            const Vec2 at = foot + Vec2{-aim.way * (96 + 66 * float(ring)), 250 + 165 * float(ring)};
            effects.spread({.name = picture("Ring"), .at = at, .size = {230 + 50 * float(ring), 90 + 14 * float(ring)}},
                {.seconds = .8f, .from = .7f, .to = 1.15f, .delay = delay + flight * (.8f - .2f * float(ring))});
        }
    }
}

void GreatSkill::rain(BattleEffects& effects, const Aim& aim) const {
    constexpr float flight = .2f;
    const Vec2 size{120, 330};
    auto& chance = effects.process().chance;
    for (int i = 0; i < 18; ++i) {
        const Vec2 at = aim.feet[size_t(i) % aim.feet.size()];
        const Vec2 foot = at + Vec2{float(chance.between(-90, 90)), float(chance.between(-36, 46))};
        const Vec2 to = foot + Vec2{-aim.way * size.x * .3f, size.y * .42f};
        const Vec2 from = to + Vec2{-aim.way * 330, 900};
        const float delay = .2f + .032f * float(i);
        effects.pass({.name = picture("Fall" + shape), .at = from, .size = size, .mirrored = aim.way < 0},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 1, 1, .01f, delay},
                {Motion::Place, from, to, flight, delay, Ease::Linear},
                {Motion::Alpha, 1, 0, .3f, delay + flight + .1f}});
        if (i % 3 == 0) crash(effects, foot, 150, delay + flight - .03f);
    }
}

void GreatSkill::burst(BattleEffects& effects, const Aim& aim) const {
    constexpr Vec2 beside[] = {{0, 120}, {-70, 250}, {80, 190}, {-20, 20}, {60, 330}, {-110, 130}};
    const Vec2 heart = aim.feet.front();
    for (int i = 0; i < 6; ++i) {
        const Vec2 at = (i < int(aim.feet.size()) ? aim.feet[size_t(i)] : heart) + beside[i];
        const float size = i == 0 ? 500.f : i % 2 ? 310.f : 390.f, delay = lands - .14f + .07f * float(i);
        effects.fly({.name = "great" + std::string("Rocket") + std::to_string(tone(i)), .size = {200, 36}}, aim.from,
            at, delay);
        effects.pass({.name = "greatBurst" + std::to_string(tone(i)), .at = at, .size = {size, size}},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .3f, delay},
                {Motion::Alpha, 1, 1, .01f, delay}, {Motion::Place, at, at + Vec2{0, -34}, .5f, delay + .3f, Ease::In},
                {Motion::Alpha, 1, 0, .35f, delay + .45f}});
    }
}

void GreatSkill::sweep(BattleEffects& effects, const Aim& aim) const {
    if (shape == "Many") { // one after the other, from both sides
        constexpr Vec2 beside[] = {{-30, 60}, {20, 130}, {-50, 100}, {30, 40}, {-10, 150}, {0, 90}};
        for (int i = 0; i < 6; ++i) {
            const float size = i == 5 ? 420.f : 300.f, delay = lands - .32f + .08f * float(i),
                        side = i % 2 ? -1.f : 1.f;
            const Vec2 at = aim.feet[size_t(i) % aim.feet.size()] + beside[i], from = at + Vec2{-side * 70, 50};
            effects.pass({.name = picture("Sweep"), .at = from, .size = {size, size}, .mirrored = side * aim.way < 0},
                {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, .4f, 1, .05f, delay}, {Motion::Place, from, at, .1f, delay},
                    {Motion::Alpha, 1, 0, .3f, delay + .24f, Ease::In}});
        }
        return;
    }
    Vec2 heart;
    for (Vec2 feet : aim.feet)
        heart = heart + feet * (1 / float(aim.feet.size()));
    const Vec2 size{600, 560};
    const Vec2 at{aim.way * std::min(aim.way * heart.x - 40, 36.f), heart.y + aim.high * .5f};
    const float delay = lands - .16f;
    effects.pass(
        {.name = picture("Sweep"), .at = at, .size = size, .layer = BattleEffects::Ground, .mirrored = aim.way < 0},
        {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, .3f, 1, .08f, delay},
            {Motion::Place, at + Vec2{-aim.way * 120, 90}, at, .16f, delay},
            {Motion::Alpha, 1, 0, .4f, delay + .4f, Ease::In}});
    crash(effects, heart, 300, lands);
}

void GreatSkill::grow(BattleEffects& effects, const Aim& aim) const {
    auto rise = [&](Vec2 foot, Vec2 size, float delay, BattleEffects::Layer layer, bool mirrored) {
        const Vec2 at = foot + Vec2{0, size.y * .46f}, low = foot + Vec2{0, size.y * .05f};
        effects.pass({.name = picture("Grow" + shape), .at = low, .size = size, .layer = layer, .mirrored = mirrored},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 1, 1, .01f, delay},
                {Motion::Scale, Vec2{1, .1f}, Vec2{1, 1}, .16f, delay, Ease::OutBack},
                {Motion::Place, low, at, .16f, delay, Ease::OutBack}, {Motion::Alpha, 1, 0, .3f, delay + .8f}});
    };
    int i = 0;
    for (Vec2 foot : aim.feet) {
        const float delay = lands - .12f + .06f * float(i++);
        const float much = foot.x * aim.way < 0 ? .8f : 1; // smaller, so that it doesn't cover the caster's own side
        rise(foot + Vec2{aim.way * 24, 22}, Vec2{1.5f, 1.9f} * aim.high * much, delay, BattleEffects::Ground, false);
        rise(foot + Vec2{-aim.way * 56, -16}, Vec2{.72f, .9f} * aim.high, delay + .05f, BattleEffects::Front, true);
    }
    const Vec2 first = aim.feet.front();
    for (int k = 1; k < 4; ++k) { // a row from the caster to the target, each larger than the last
        const float part = float(k) / 4;
        rise(Vec2{aim.from.x, first.y} + Vec2{(first.x - aim.from.x) * part, -10},
            Vec2{.4f, .5f} * aim.high * (.6f + part), .1f + .1f * float(k), BattleEffects::Front, k % 2);
    }
}

void GreatSkill::shine(BattleEffects& effects, const Aim& aim) const {
    for (int k = 0; !shape.empty() && k < 7; ++k) { // seven lights rise above the heroes who are helped
        const Vec2 foot = aim.feet[size_t(k) % aim.feet.size()] + Vec2{float(k - 3) * 46, float(k * 5 % 7) * 14};
        const Vec2 to = foot + Vec2{0, aim.high * 1.1f + float(k * 3 % 7) * 26};
        const float delay = .1f + .07f * float(k);
        effects.pass({.name = picture("Rise" + shape), .at = foot, .size = {78, 104}},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 0, 1, .15f, delay}, {Motion::Place, foot, to, .9f, delay},
                {Motion::Alpha, 1, 0, .3f, delay + .9f}});
    }
    int i = 0;
    for (Vec2 foot : aim.feet) {
        const Vec2 size{aim.high * .9f, 860}, at = foot + Vec2{0, size.y * .47f};
        const float delay = lands - .2f + .05f * float(i++);
        if (sky == "Sun" && foot.x * aim.way > 0) { // shreds of darkness fly off the enemies
            const Vec2 from = foot + Vec2{aim.way * 48, aim.high * .56f}, to = from + Vec2{aim.way * 70, 30};
            effects.pass({.name = picture("Gone"),
                             .at = from,
                             .size = Vec2{1.6f, 1.36f} * aim.high,
                             .layer = BattleEffects::Ground,
                             .mirrored = aim.way < 0},
                {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 0, 1, .12f, delay + .1f},
                    {Motion::Place, from, to, .7f, delay + .1f}, {Motion::Alpha, 1, 0, .4f, delay + .6f}});
            continue;
        }
        effects.pass({.name = picture("Light"), .at = at, .size = size, .light = true},
            {{Motion::Alpha, 0, 0, 0}, {Motion::Alpha, 0, 1, .2f, delay}, {Motion::Alpha, 1, 0, .5f, delay + .7f}});
    }
}
