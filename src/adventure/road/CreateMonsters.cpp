#include "adventure/road/CreateMonsters.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"

static constexpr float monsterHeight = 152;
static constexpr float road = -150;             // y of their feet
static constexpr float start = 366, gone = 466; // x where they appear and disappear, beyond the right edge

void Blow::play() {
    setActive(true);
    moves
        ->play({
            {hitTail, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .18f},
            {hitTail, Motion::Alpha, .8f, 0, .3f, .08f},
            {hitLight, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .1f},
            {hitLight, Motion::Alpha, 1, 0, .2f, .12f},
            {ring, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .3f},
            {ring, Motion::Alpha, .8f, 0, .3f, .05f},
            {dust, Motion::Scale, Vec2{.5f, .5f}, Vec2{1.1f, 1}, .4f},
            {dust, Motion::Alpha, .9f, 0, .4f, .05f},
        })
        .then({this, [this] { setActive(false); }});
}

void CreateMonsters::meetAt(float x) {
    meet_ = x;
    blow->node().moveTo({x, road + 52});
}

void CreateMonsters::show(const std::string& models) {
    for (auto* all : {&addedMonsters, &flyMonsters}) {
        for (auto& monster : *all)
            pool_.give(*monster.avatar);
        all->clear();
    }
    monstersName = StringUtil::Split(models, ',');
    std::erase(monstersName, "");
    deadCount = 0;
}

void CreateMonsters::onEnable() { invoke(1, &CreateMonsters::spawn); }

void CreateMonsters::spawn() {
    auto& chance = process().chance;
    invoke(.2f + chance.part() * 2.2f, &CreateMonsters::spawn);
    if (monstersName.empty()) return;
    auto& avatar = pool_.take(*walking);
    const float lane = float(chance.between(-8, 30)), beyond = process().canvasSize().x / 2 - 320;
    Monster monster{.avatar = &avatar,
        .feet = {start + beyond, road + lane},
        .vx = -float(chance.between(5, 7)),
        .vy = -float(chance.between(5, 14)),
        .speed = 1.5f + chance.part()};
    avatar.standAt(monster.feet, monsterHeight);
    avatar.shadow->setActive(true);
    avatar.air->setActive(false);
    avatar.changeDirect = BaseAvatar::Left;
    avatar.changeState = BaseAvatar::walk;
    avatar.show(chance.of(monstersName));
    addedMonsters.push_back(monster);
}

void CreateMonsters::place(const Monster& m) { m.avatar->node().moveTo(BaseAvatar::middleOf(m.feet, monsterHeight)); }

void CreateMonsters::onUpdate() {
    const float part = process().timeScale; // length of this frame, relative to a normal one
    walk(part);
    fly(part);
}

void CreateMonsters::walk(float part) {
    constexpr float piece = 350, toBlow = .4f; // length of a section; seconds from `nears` to the blow
    size_t met = addedMonsters.size();
    for (size_t i = 0; i < addedMonsters.size(); ++i) {
        auto& m = addedMonsters[i];
        if (m.feet.x < meet_) met = i;
        m.feet.x -= piece * float(Process::frameTime) * part / m.speed;
        if (!m.near && m.feet.x < meet_ + piece / m.speed * toBlow) {
            m.near = true;
            nears();
        }
        place(m);
    }
    if (met < addedMonsters.size()) hit(met); // one in each frame
}

void CreateMonsters::hit(size_t which) {
    Monster m = addedMonsters[which];
    addedMonsters.erase(addedMonsters.begin() + long(which));
    m.turn = -360 * float(Process::frameTime) / (.2f + process().chance.part() * .2f);
    m.avatar->shadow->setActive(false);
    m.avatar->air->setActive(true);
    m.avatar->model->play("hurt");
    m.avatar->node().moveUnder(*flying);
    flyMonsters.push_back(m);
    blow->play();
    callback(++deadCount);
}

void CreateMonsters::fly(float part) {
    constexpr float ceiling = 165, bounce = -.95f, weight = .2f, least = 2;
    const float right = gone + process().canvasSize().x / 2 - 320;
    size_t left = flyMonsters.size();
    for (size_t i = 0; i < flyMonsters.size(); ++i) {
        auto& m = flyMonsters[i];
        if (m.feet.x > right) left = i;
        m.vy -= weight * part;
        if (m.feet.y > road + ceiling) {
            m.vy *= bounce;
            m.feet.y = road + ceiling;
        } else if (m.feet.y <= road) {
            m.vy = std::max(m.vy * bounce, least);
        }
        m.feet = m.feet + Vec2{-m.vx, m.vy} * part;
        m.avatar->node().turn += m.turn * part;
        place(m);
    }
    if (left == flyMonsters.size()) return;
    pool_.give(*flyMonsters[left].avatar);
    flyMonsters.erase(flyMonsters.begin() + long(left));
}
