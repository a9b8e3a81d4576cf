#include "adventure/road/HeroLine.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"

static constexpr float heroHeight = 238;
// Positions of the feet, from the last hero to the first.
static constexpr Vec2 places[] = {{-278, -155}, {-206, -121}, {-140, -157}, {-64, -123}, {20, -155}};
static constexpr size_t most = std::size(places);

static Vec2 placeOf(size_t place) { return BaseAvatar::middleOf(places[place], heroHeight); }

// --- a hero ---

void RoadHero::showLevelUp() {
    levelEffect->set("levelLight");
    levelEffect->setActive(true);
    levelMoves
        ->play({{levelEffect, Motion::Scale, Vec2{.5f, .2f}, Vec2{1, 1}, .3f}, {levelEffect, Motion::Alpha, 0, 1, .2f}})
        .after(.7f, {{levelEffect, Motion::Alpha, 1, 0, .5f}})
        .then({this, [this] { levelEffect->setActive(false); }});
}

void RoadHero::march() { changeState = walk; }

// --- the line ---

void HeroLine::put(RoadHero& avatar, size_t place) {
    avatar.node().halt();
    avatar.node().plain();
    avatar.standAt(places[place], heroHeight);
    avatar.shadow->setActive(true);
    avatar.changeDirect = BaseAvatar::Right;
    avatar.changeState = BaseAvatar::walk;
}

void HeroLine::onUpdate() { // balloons stay below the beam
    constexpr float beam = 84;
    for (auto& avatar : avatars) {
        Node& balloon = avatar->face->node();
        const float top = avatar->node().rest().y + balloon.rest().y + balloon.size.y / 2;
        balloon.shift.y = std::min(0.f, beam - top);
    }
}

void HeroLine::initHeroList() {
    std::vector<HeroPtr> line;
    for (auto& [pos, hero] : Data->hero->fightList)
        if (hero->mod != ahead) line.push_back(hero);
    auto same = [](const HeroPtr& a, const HeroPtr& b) { return a->pid == b->pid && a->mod == b->mod; };
    const bool goesOn = !shown_.empty() && std::ranges::equal(line, line_, same);
    line_ = std::move(line);
    if (goesOn) return; // somebody has only learned something
    shown_.clear();
    flying_ = false;
    for (auto& avatar : avatars) {
        avatar->cancelInvoke(&RoadHero::appear);
        avatar->setActive(false);
    }
    size_t place = most;
    auto add = [&](const std::string& model, HeroPtr hero) {
        RoadHero& avatar = avatars[--place];
        put(avatar, place);
        avatar.show(model);
        avatar.isEmotion(true);
        constexpr float after = .05f; // one after the other, as each has to be painted
        if (shown_.empty())
            avatar.appear();
        else
            avatar.invoke(after * float(shown_.size()), &RoadHero::appear);
        shown_.insert(shown_.begin(), {&avatar, std::move(hero)});
    };
    for (auto& hero : line_)
        if (place > 0) add(hero->mod, hero);
    if (shown_.empty()) add(Data->role->mod, nullptr);
    constexpr float apart = 40; // a few leave more of the road free
    node().moveTo({-apart * float(most - shown_.size()), node().rest().y});
}

float HeroLine::front() const { return node().rest().x + places[most - 1].x; }

void HeroLine::showHeroLevelUp(int pid) {
    auto hero = std::ranges::find_if(shown_, [&](auto& w) { return w.hero && w.hero->pid == pid; });
    if (hero != shown_.end()) hero->avatar->showLevelUp();
}

void HeroLine::strike() {
    if (shown_.empty()) return;
    RoadHero& front = *shown_.back().avatar;
    front.showAttack({&front, &RoadHero::march});
}

bool HeroLine::hit(int count) {
    if (shown_.empty()) return true;
    constexpr int turns = 5; // number of blows until the first hero is replaced
    shown_.back().avatar->hideEmotion();
    if (count % turns == 0 && shown_.size() > 1 && !flying_) {
        fly();
        return false;
    }
    return true;
}

// --- the next hero takes over ---

void HeroLine::fly() {
    flying_ = true;
    Node& n = shown_.back().avatar->node();
    auto& chance = process().chance;
    const Vec2 from = n.rest();
    const Vec2 to = from + Vec2{-float(chance.between(300, 550)), float(chance.between(200, 500))};
    n.depth = 999; // in front of all others
    shown_.back().avatar->shadow->setActive(false);
    process().tween(n, Motion::Turn, 0, 360, .3f).with(Ease::Linear).looping(Play::Loop);
    Handler<> back{this, [this, from = Vec2{to.x - 30, from.y}] { comeBack(from); }};
    process().tween(n, Motion::Place, from, to, .8f).with(Ease::Linear).only(back);
    std::rotate(shown_.begin(), shown_.end() - 1, shown_.end());
    moveUp();
}

void HeroLine::moveUp() {
    for (size_t i = shown_.size() - 1, place = most - 1; i > 0; --i, --place) {
        RoadHero& avatar = *shown_[i].avatar;
        constexpr int spins = 9; // percent
        if (process().chance.between(0, 99) < spins) avatar.showRound(1800);
        avatar.hideEmotion();
        avatar.node().depth = -int(places[place].y);
        process().tween(avatar.node(), Motion::Place, avatar.node().rest(), placeOf(place), .3f, .1f);
    }
}

void HeroLine::change(Walker& who) { // replaces a hero by one of the formation who is not in the line
    std::vector<HeroPtr> resting;
    for (auto& hero : line_) {
        auto same = [&](const Walker& w) { return w.hero && w.hero->pid == hero->pid; };
        if (std::ranges::none_of(shown_, same)) resting.push_back(hero);
    }
    if (resting.empty()) return;
    who.hero = process().chance.of(resting);
    who.avatar->show(who.hero->mod);
}

void HeroLine::comeBack(Vec2 from) {
    change(shown_.front());
    RoadHero& avatar = *shown_.front().avatar;
    const size_t place = most - shown_.size();
    Handler<> there{this, [this, &avatar] {
                        flying_ = false;
                        avatar.showEmotion(BaseAvatar::Angry);
                    }};
    process().tweenOf(avatar.node(), Motion::Turn)->stop();
    avatar.node().turn = 0;
    avatar.shadow->setActive(true);
    avatar.node().depth = -int(places[place].y);
    avatar.march();
    process().tween(avatar.node(), Motion::Place, from, placeOf(place), .5f, 1).only(there);
}
