#include "battle/BattleAvatar.h"
#include "battle/BattleArmy.h"
#include "battle/BattleTables.h"
#include "battle/skills/BattleEffects.h"
#include "battle/skills/GreatSkill.h"
#include "core/aids/Debuger.h"
#include "core/tools/SoundUtils.h"
#include "data/ArtLoader.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"

constexpr Color white, dusk{190, 186, 214}, red{255, 112, 96}, lightRed{255, 190, 176};
constexpr Color night{24, 22, 66, 160}, clear{24, 22, 66, 0}; // over fighters in the dark, and in the light
constexpr Color underlit{255, 238, 206};                      // tint by the light in the ground
constexpr Vec2 whole{1, 1};
constexpr float buffSide = 17; // size of a buff's sign
constexpr int foremost = 2000; // depth of a fighter who acts

BattleEffects& BattleAvatar::effects() const { return army->effects(); }

void BattleAvatar::onCreate() {
    BaseAvatar::onCreate();
    node().dress.hint = "free";
    model->endsWithBlow = true;
    shadow->node().layer = -1;
    buffCon->layer = 1;
}

// --- its place and its bar ---

Vec2 BattleAvatar::feet() const { return fallen_ ? army->node().onCanvas(standInit) : node().onCanvas(); }

void BattleAvatar::showInit(const Formation::Stand& stand) {
    const float high = stand.high, unit = high / 100;
    standInit = stand.feet;
    high_ = high;
    grown_ = stand.grown;
    giant_ = stand.giant;
    crowded_ = stand.crowded;
    turned_ = stand.turned;
    node().size = {high, high};
    model->node().size = {high, high};
    model->node().moveTo({});
    face->node().size = Vec2{36, 36} * unit;
    face->node().moveTo({0, high * 1.2f});
    hpLine->node().size = {std::min(62 * unit, 230.f), unit > 1.4f ? 14.f : 11.f};
    hpLine->node().moveTo({0, giant_ ? high * .32f : -13.f}); // above the fighters who stand at the giant's feet
    hpLine->color = left ? "barFill" : "barRed";
    hpLine->way = left ? Gauge::Right : Gauge::Left;
    buffCon->moveTo({away() * (31 * unit + 3), 2});
    removeAllBuff();
    callback_ = ready_ = {};
    initHero();
    showHpMax();
}

void BattleAvatar::initPosition(Vec2 place) {
    standInit = place;
    initHero();
}

void BattleAvatar::initHero() {
    node().halt();
    node().plain();
    node().moveTo(standInit);
    fallen_ = forward_ = false;
    stepOut(false);
    model->node().plain();
    model->node().moveTo({});
    changeState = stand;
    Play();
    lookAhead();
    nowDirect(changeDirect);
    const float unit = high_ / 100;
    shadow->set("longShadow"); // the sun or moon is behind the field
    shadow->light = false;
    shadow->node().size = Vec2{66, 46} * unit;
    shadow->node().moveTo({0, -15 * unit});
    shadow->setActive(true);
    hpLine->node().layer = giant_ ? 0 : 1;     // fighters leap in front of the giant
    hpLine->node().alpha = buffCon->alpha = 1; // it may have been in the dark
    hpLine->setActive(true);
    words_ = 0;
}

// Effects change no hit points here, so a loss may have looked deadly to somebody who goes on in the report.
void BattleAvatar::standUp() {
    if (fallen_) initHero();
}

void BattleAvatar::lookAhead() { changeDirect = left != turned_ ? Right : Left; }

void BattleAvatar::showHpMax() {
    hpLine->held = 1;
    hpLine->lost = 0;
}

void BattleAvatar::showHP(int64_t hp) {
    if (hp > 0) standUp();
    info->hp = hp;
    info->hp_max = std::max(info->hp_max, hp);
    float before = hpLine->held, now = info->hp_max > 0 ? float(double(hp) / double(info->hp_max)) : 0;
    hpLine->held = std::clamp(now, 0.f, 1.f);
    hpLine->lost = std::max(0.f, before - hpLine->held);
}

void BattleAvatar::onUpdate() {
    BaseAvatar::onUpdate();
    constexpr float ebbs = .6f; // part of the bar that drains per second
    if (hpLine->lost > 0)
        hpLine->lost = std::max(0.f, hpLine->lost - ebbs * float(Process::frameTime) * process().timeScale);
}

// --- what the report says about it ---

void BattleAvatar::showEffectOnce(std::string_view word, int64_t number, std::string_view letters) {
    say(word, number, letters, wordPlace());
}

void BattleAvatar::say(std::string_view word, int64_t number, std::string_view letters, Vec2 at) {
    std::string text = tr("BattleAvatar." + std::string(word));
    if (number != 0) text += (number > 0 ? " +" : " ") + std::to_string(number);
    effects().word({.text = text, .at = at, .letters = std::string(letters), .size = 26, .rise = 14, .seconds = .85f});
}

Vec2 BattleAvatar::wordPlace(float above) { // up to three words, one above the other
    constexpr float line = 28;
    Vec2 at = numberAt() + Vec2{0, float(numberSize()) + above + line * float(words_ % 3)};
    ++words_;
    invoke(.6f, &BattleAvatar::forgetWord);
    return at;
}

void BattleAvatar::forgetWord() { words_ = std::max(0, words_ - 1); }

void BattleAvatar::showAtkEffect(const BattleData::To& hit) {
    const char* letters = "white";
    if (hit.crit > 0) {
        letters = "orange";
        SoundUtils::PlaySFX("crit");
        constexpr float aboveLarge = 14, beside = 112;
        const bool free = crowded_ && !giant_; // the word fits beside the number, as the neighbours are dark
        say("statecritrise", 0, "gold", free ? numberAt() + Vec2{away() * beside, 0} : wordPlace(aboveLarge));
    }
    if (hit.back > 0) {
        letters = "orange";
        showEffectOnce("Counterattackword", hit.crit, "orange");
    }
    if (hit.miss > 0) {
        letters = "silver";
        showEffectOnce("statedodgerise", 0, "silver");
        dodge();
    }
    if (hit.revive > 0) {
        initHero();
        letters = "silver";
        showEffectOnce("resurrectionword", hit.hp, "silver");
        effects().spread({.name = "battleColumn", .at = feet() + Vec2{0, 118}, .size = {130, 260}, .light = true},
            {.seconds = .9f, .from = 1, .to = 1.15f});
    }
    bool blocked = hit.damage == 0 && hit.miss <= 0 && hit.revive <= 0 && hit.hp > 0;
    if (blocked)
        effects().spread({.name = "battleWard", .at = chest() + Vec2{-away() * 26, 0}, .size = {76, 92}},
            {.seconds = .45f, .from = .8f, .to = 1.1f});
    if (hit.damage > 0) warm({130, 50});
    army->showDamage(*this, hit.damage, letters, hit.crit > 0);
}

void BattleAvatar::dodge() {
    SoundUtils::PlaySFX("move");
    Vec2 aside{away() * 16, 6};
    effects().spread({.name = "battleStreaks", .at = chest(), .size = {110, 70}, .mirrored = !left},
        {.seconds = .3f, .from = .9f, .to = 1.1f});
    struck->play({
        {model, Motion::Shift, Vec2{}, aside, .1f},
        {model, Motion::Shift, aside, Vec2{}, .2f, .25f},
    });
}

void BattleAvatar::showSkillEffect(const BattleData::Effect_hero& change) {
    if (change.hp < 0) {
        army->showDamage(*this, change.hp);
        UnderAttack(nullptr, info->hp + change.hp < 1);
    } else if (change.hp > 0) {
        showEffectOnce("recoveryword", change.hp, "green");
    }
    struct Row {
        int value;
        const char *less, *more, *letters;
    };
    for (auto& row : {
             Row{change.def, "statedefensedecline", "statedefenserise", "silver"},
             Row{change.dodge, "statedodgedecline", "dodgerise", "silver"},
             Row{change.tenacity, "statetoughnessdecline", "statetoughnessrise", "silver"},
             Row{change.hit, "stateshotdecline", "stateshot", "orange"},
             Row{change.atk, "stateattackdecline", "stateattackrise", "orange"},
             Row{change.crit, "statecritdecline", "critrise", "orange"},
         })
        if (row.value)
            showEffectOnce(row.value < 0 ? row.less : row.more, row.value, row.value < 0 ? "red" : row.letters);
}

void BattleAvatar::UnderAttack(const Skill_info* skill, bool isDead, std::optional<Vec2> quake) {
    if (State() != attack) model->play("hurt");
    if (quake && !isDead) return tossUp(*quake);
    const GreatSkill great(skill, Weapon::None);
    if (!great) swirl(skill); // great skills have their own light
    const Color sore = great ? great.glow() : giant_ ? lightRed : red;
    struck->play({
        {model, Motion::Tint, sore, sore, .7f},
        {model, Motion::Tint, sore, white, .1f, .7f},
        {model, Motion::Flash, giant_ || great ? .35f : .9f, 0, .14f},
    });
    if (isDead) {
        if (!fallen_) showDead();
        return;
    }
    constexpr float time = .06f;
    Vec2 from{};
    for (Vec2 to : {Vec2{away() * 8, 2}, {away() * -5, -2}, {away() * 3, 1}, {}}) {
        struck->together({{model, Motion::Shift, from, to, time, from == Vec2{} ? 0 : time}});
        from = to;
    }
}

void BattleAvatar::swirl(const Skill_info* skill) {
    std::string movie = skill && !skill->movie.empty() ? skill->movie : "wind";
    float size = (skill ? 110.f : 78.f) * high_ / 100;
    effects().spread({.name = ArtLoader::getTexture2D(movie, "BattleHit"), .at = chest(), .size = {size, size}},
        {.seconds = .42f, .from = .6f, .to = 1.25f});
}

void BattleAvatar::showDead() { invoke(.1f, &BattleAvatar::fall); }

void BattleAvatar::fall() {
    fallen_ = true;
    removeAllBuff();
    shadow->setActive(false);
    hpLine->setActive(false);
    struck->stop();
    shade->stop();
    model->node().tint = white;
    model->node().flash = 0;
    model->play("dead");
    SoundUtils::PlaySFX(giant_ ? "blast" : "tumble");
    if (giant_) return sink();
    auto& chance = process().chance;
    float wait = .01f + .19f * chance.part(), length = .6f + .2f * chance.part();
    Vec2 far{away() * 1.5f * float(chance.between(200, 299)), float(chance.between(200, 299))};
    Vec2 from = node().pos();
    body->play({
        {model, Motion::Turn, 0, away() * -720, .3f, wait, Ease::Linear},
        {*this, Motion::Place, from, from + far, length, wait},
        {*this, Motion::Alpha, 1, 0, .2f, wait + length - .2f},
    });
    if (crowded_) body->then({this, &BattleAvatar::leaveLight});
}

void BattleAvatar::leaveLight() { // its place stays empty: in a crowd nobody would notice who is missing
    node().plain();
    node().moveTo(standInit);
    model->node().alpha = 0;
    shadow->set("battleFirefly");
    shadow->light = true;
    shadow->node().size = Vec2{34, 34} * (high_ / 100);
    shadow->node().moveTo({0, 8});
    shadow->setActive(true);
    process().tween(shadow->node(), Motion::Alpha, 0, 1, .4f);
}

void BattleAvatar::sink() { // the giant sinks to the ground
    constexpr float falls = .34f, rests = .6f;
    const Vec2 from = node().pos(), low = from - Vec2{0, high_ * .2f};
    for (float side : {-1.f, 0.f, 1.f})
        effects().spread({.name = "battleDust", .at = from + Vec2{side * high_ * .3f, 30}, .size = {320, 200}},
            {.seconds = .9f, .from = .5f, .to = 1.3f, .delay = falls * .7f + .08f * side * side});
    body->play({
        {*this, Motion::Place, from, low, falls, 0, Ease::In},
        {model, Motion::Turn, 0, away() * 9, falls, 0, Ease::In},
        {*this, Motion::Alpha, 1, 0, .5f, falls + rests},
    });
}

void BattleAvatar::showBlack() {
    if (fallen_) return;
    constexpr float time = .2f;
    if (!crowded_)
        return void(shade->play({
            {*this, Motion::Tint, node().tint, dusk, time},
            {*this, Motion::Tint, dusk, white, time, 1.4f},
        }));
    constexpr float read = .4f; // long enough to read the number of the last target
    if (forward_)
        shade->play({}).after(read, {this, &BattleAvatar::stepIntoDark});
    else
        stepIntoDark();
}

void BattleAvatar::stepIntoDark() {
    Moves::Rows rows = stepBack();
    std::ranges::copy(shine(night, 0), std::back_inserter(rows));
    shade->play(std::move(rows)).after(untilNext, shine(clear, 1));
}

void BattleAvatar::showLit() {
    if (!crowded_ || fallen_) return;
    Moves::Rows rows = stepBack();
    std::ranges::copy(shine(clear, 1), std::back_inserter(rows));
    shade->play(std::move(rows));
}

void BattleAvatar::stepForward(float far) {
    if (!crowded_ || giant_ || fallen_) return showLit(); // a giant is visible anyway
    forward_ = true;
    node().layer = 1; // in front of its neighbours and of the attacker
    node().depth = foremost / 2 - int(standInit.y);
    hpLine->node().layer = 2;
    constexpr float steps = .25f;
    Moves::Rows rows = shine(clear, 1);
    rows.push_back({*this, Motion::Scale, node().scale, Vec2{nearer, nearer}, steps});
    rows.push_back({*this, Motion::Shift, node().shift, Vec2{-away() * far, 0}, steps});
    auto home = [this] { shade->play(stepBack()); };
    shade->play(std::move(rows)).after(untilNext, {this, home});
}

Moves::Rows BattleAvatar::shine(Color veil, float bars) const {
    constexpr float time = .2f;
    return {
        {model, Motion::Silhouette, {}, veil, time},
        {hpLine, Motion::Alpha, {}, bars, time},
        {buffCon, Motion::Alpha, {}, bars, time},
    };
}

Moves::Rows BattleAvatar::stepBack() { // back into its line
    if (std::exchange(forward_, false)) {
        stepOut(false);
        hpLine->node().layer = 1;
    }
    if (node().shift == Vec2{} && node().scale == whole) return {};
    constexpr float time = .2f;
    return {{*this, Motion::Scale, {}, whole, time}, {*this, Motion::Shift, {}, Vec2{}, time}};
}

void BattleAvatar::tossUp(Vec2 blow) {
    constexpr float speed = 2600, up = .14f, hangs = .16f, down = .2f; // speed in units per second
    const float far = (standInit - blow).length(), high = high_ * std::clamp(.6f - far / 1400, .26f, .46f);
    const float delay = far / speed;
    struck->play({
        {model, Motion::Tint, white, underlit, .08f, delay},
        {model, Motion::Tint, underlit, white, .3f, delay + .7f},
        {model, Motion::Shift, Vec2{}, Vec2{0, high}, up, delay},
        {model, Motion::Shift, Vec2{0, high}, Vec2{}, down, delay + up + hangs, Ease::In},
    });
}

// --- buffs ---

void BattleAvatar::placeBuffs() { // beside its feet, upwards from the end of the bar
    float y = 0;
    for (auto& lasting : buffList) {
        if (lasting.sign) lasting.sign->node().moveTo({0, y});
        y += buffSide;
    }
}

std::string BattleAvatar::nameOf(const buff_info& buff) {
    static constexpr const char* words[] = {"", "paralysisword", "shockword", "vertigoword", "burningword",
        "burningword"};
    bool hasWord = buff.type > 0 && buff.type < int(std::size(words));
    return buff.name.empty() && hasWord ? tr("BattleAvatar." + std::string(words[buff.type])) : buff.name;
}

const char* BattleAvatar::lettersOf(const buff_info& buff) { return buff.buff == 1 ? "red" : "ccb4ff"; }

void BattleAvatar::sayBuff(const buff_info& buff) {
    effects().word({.text = plain(nameOf(buff)),
        .at = head(),
        .letters = lettersOf(buff),
        .size = 26,
        .rise = 50,
        .seconds = .6f});
}

void BattleAvatar::addBuff(const buff_info& buff, const std::string& movie, Handler<> callback) {
    SoundUtils::PlaySFX("buff");
    effects().spread({.name = buff.buff == 1 ? "battleRingRed" : "battleRing",
                         .at = feet(),
                         .size = {130, 42},
                         .layer = BattleEffects::Ground},
        {.seconds = .35f, .from = 1.7f, .to = .6f});
    if (auto same = std::ranges::find(buffList, buff.id, &Lasting::id); same != buffList.end()) {
        Debuger::Log("已有BUFF->" + std::to_string(buff.id) + "重复添加");
        if (same->sign) same->sign->node().destroy();
        buffList.erase(same);
    }
    Sprite& sign = buffCon->child("").add<Sprite>();
    sign.node().size = {buffSide, buffSide};
    sign.set("battleBuff_" + movie);
    buffList.push_back({buff.id, &sign});
    placeBuffs();
    process().after(.5f, {this, [callback] { callback(); }});
}

void BattleAvatar::removeBuff(int id, Handler<> callback) {
    auto lasting = std::ranges::find(buffList, id, &Lasting::id);
    if (lasting == buffList.end()) {
        Debuger::Log("没有BUFF->" + std::to_string(id) + "不能移除");
        return callback();
    }
    if (lasting->sign) lasting->sign->node().destroy();
    buffList.erase(lasting);
    placeBuffs();
    effects().spread({.name = "battleRing", .at = feet(), .size = {130, 42}, .layer = BattleEffects::Ground},
        {.seconds = .3f, .from = .5f, .to = 1.6f});
    callback();
}

void BattleAvatar::removeAllBuff() {
    buffList.clear();
    buffCon->destroyChildren();
}

void BattleAvatar::showArrow(const std::string& text, bool up, Handler<> callback) {
    SoundUtils::PlaySFX("buff");
    Vec2 at = wordPlace();
    std::string sign = up ? "▲ " : "▼ ";
    effects().word({.text = sign + plain(text),
        .at = at,
        .letters = up ? "gold" : "red",
        .size = 25,
        .rise = up ? 46.f : -20.f,
        .seconds = .8f});
    process().after(.5f, {this, [callback] { callback(); }});
}

// --- actions ---

void BattleAvatar::showSkillLight(Handler<> ready, Handler<> callback) {
    standUp();
    ready_ = std::move(ready);
    callback_ = std::move(callback);
    stepOut(true);
    constexpr float waits = .2f, glows = .4f, grows = .2f, stays = 1.3f; // stays: until the numbers were read
    effects().spread(
        {.name = "battleGlow", .at = feet(), .size = {190, 70}, .layer = BattleEffects::Ground, .light = true},
        {.seconds = glows, .from = 1.2f, .to = .7f, .delay = waits});
    body->play({
        {*this, Motion::Scale, whole, whole * grown_, grows, waits},
        {*this, Motion::Scale, whole * grown_, whole, grows, waits + grows + stays, Ease::Linear},
    });
    body->then({this, [this] { stepOut(false); }});
    const float edge =
        process().canvasSize().x / 2 - .42f * high_ * grown_; // the last line steps inwards to have space to grow
    lean({std::clamp(standInit.x, -edge, edge) - standInit.x, 0}, grows, waits);
    process().after(waits + grows + stays, {this, [this] { lean({}, grows); }});
    process().after(waits + glows, {this, [this] {
                                        auto now = std::exchange(ready_, {});
                                        now();
                                    }});
}

void BattleAvatar::lean(Vec2 aside, float seconds, float delay) {
    process().tweenTo(node(), Motion::Shift, aside, seconds, delay);
}

void BattleAvatar::handBack() {
    auto now = std::exchange(callback_, {});
    now();
}

void BattleAvatar::rush(Vec2 front, int weapon) {
    SoundUtils::PlaySFX("move");
    constexpr float time = .2f;
    lean({}, time);
    Vec2 there{-away() * (front.x - broad() * grown_ * 1.35f), front.y}; // doesn't cover the target
    if (giant_) there = standInit + Vec2{-away() * 26, -10};             // a giant reaches everybody from its place
    bool lance = weapon == Weapon::Lance;
    Vec2 from = chest(), to = from + (there - node().pos());
    if (lance)
        effects().fly({.name = "Arush", .size = {170, 120}}, from, to + Vec2{-away() * 40, 0}, time);
    else
        effects().beam({.name = "battleWay", .size = {300, 70}, .layer = BattleEffects::Air}, from, to, .4f);
    State(walk);
    for (float moment : {.04f, .1f, .16f})
        if (!giant_) process().after(moment, {this, [this] { effects().ghost(model->node()); }});
    constexpr float lands = .36f; // seconds until the number appears, while the blade is still moving
    auto strike = [this] {
        changeDirect = left ? Right : Left; // both sides attack from the same direction
        SoundUtils::PlaySFX("phyAtk");
        if (giant_) process().after(lands - .06f, {this, &BattleAvatar::quake});
        effects().spread({.name = "battleRingGold", .at = feet(), .size = {280, 84}, .layer = BattleEffects::Ground},
            {.seconds = .5f, .from = .4f, .to = 1.1f});
        showAttack({this, &BattleAvatar::back});
        process().after(lands, {this, &BattleAvatar::handBack});
    };
    showMoveTo(there, {this, strike}, time);
}

// The light of the giant's cracks runs through the ground below all feet.
void BattleAvatar::quake() {
    const Vec2 size{940, 400}, fist = standInit + Vec2{high_ * -.56f, 0}, at = fist - Vec2{0, size.y * .4f};
    effects().pass({.name = "battleQuake", .at = at, .size = size, .layer = BattleEffects::Ground},
        {{Motion::Alpha, 0, 1, .08f}, {Motion::Scale, Vec2{.7f, .5f}, whole, .16f},
            {Motion::Alpha, 1, 0, .7f, .75f, Ease::In}});
    effects().spread({.name = "battleRingGold", .at = fist, .size = {1300, 430}, .layer = BattleEffects::Ground},
        {.seconds = .5f, .from = .1f, .to = 1});
    for (float side : {-1.f, 0.f, 1.f})
        effects().spread(
            {.name = "battleDust", .at = fist + Vec2{side * 90, 14}, .size = {220, 130}, .layer = BattleEffects::Air},
            {.seconds = .9f, .from = .5f, .to = 1.25f, .delay = .05f * side * side});
}

void BattleAvatar::back() { showMoveTo(standInit, {this, &BattleAvatar::arriveHome}, .2f); }

void BattleAvatar::arriveHome() {
    State(stand);
    lookAhead();
    node().moveTo(standInit);
}

void BattleAvatar::stepOut(bool acts) { // in front of all others and their bars; but a giant stays behind
    acts = acts && !giant_;
    node().layer = acts ? 1 : 0;
    node().depth = acts ? foremost : -int(standInit.y);
}

void BattleAvatar::throwBall(const BattleData::Action& action, int weapon) {
    const Skill_info* skill = Cache->SkillInfo[action.data.skillid];
    bool bow = weapon == Weapon::Bow;
    SoundUtils::PlaySFX(bow ? "bombAtk" : "magicAtk");
    std::string ball = bow ? "boweffect" : skill && !skill->start_movie.empty() ? skill->start_movie : "magicball3";
    std::vector<Ref<BattleAvatar>> targets;
    for (auto& hit : action.to)
        if (BattleAvatar* target = army->getHeroFromAll(hit.id)) targets.emplace_back(target);
    auto let = [this, targets, ball] {
        if (targets.empty()) return handBack();
        for (auto& target : targets)
            if (target)
                effects().showBallAttack(*this, *target, ball,
                    target == targets.front() ? Handler<>{this, &BattleAvatar::handBack} : Handler<>());
    };
    showAttack({this, let});
}

void BattleAvatar::warm(Vec2 size) { // light on the ground around it
    effects().spread({.name = "battleWarmth", .at = feet(), .size = size, .layer = BattleEffects::Ground},
        {.seconds = .8f, .from = .6f, .to = 1.1f});
}

void BattleAvatar::showAddHP(const Skill_info* skill) {
    SoundUtils::PlaySFX("yiAtk");
    auto heal = [this, skill] {
        warm({300, 110});
        handBack();
        if (skill) swirl(skill);
    };
    showAttack({this, heal});
}

void BattleAvatar::showMoveOneStep(Handler<> callback) {
    SoundUtils::PlaySFX("move");
    showMoveTo(node().pos() + Vec2{-away() * 30, 0}, std::move(callback), .1f);
}

void BattleAvatar::showMoveToFront(float height, Handler<> callback) {
    SoundUtils::PlaySFX("move");
    showMoveTo({0, height}, std::move(callback), .2f);
}

void BattleAvatar::showEffectCount(const BattleData::Effect_hero& change) {
    BattleData::Effect_hero first;
    for (auto value : {&BattleData::Effect_hero::atk, &BattleData::Effect_hero::crit, &BattleData::Effect_hero::hit}) {
        if (change.*value) {
            first.*value = change.*value;
            return showSkillEffect(first);
        }
    }
}
