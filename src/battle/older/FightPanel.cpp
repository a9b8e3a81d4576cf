#include "battle/older/FightPanel.h"
#include "core/aids/Debuger.h"

static constexpr const char* models[] = {"whiterobe", "zhainan", "dagongzai", "monk", "jester", "nightlord"};
static constexpr int rightSide = 100;

void FightPanel::onCreate() {
    testBtn->onClick = {this, [this] { testAttack(true); }};
    field->scale = {.8f, .8f};
    listArmy(true);
    listArmy(false);
}

// Five or more fighters stand in two rows, alternately below and above the middle.
void FightPanel::listArmy(bool left) {
    const int all = int(std::size(models)), behind = all < 5 ? 0 : all / 2 + 1, front = all - behind;
    for (int i = 0; i < all; ++i) {
        const bool first = i < front;
        const int at = first ? i : i - front, row = first ? front : behind;
        const float rank = float(at % 2 == row % 2 ? at + 1 : at);
        const float x = (first ? 143.f : 231.f) + (left ? 20.f : 200.f) + 8.8f * rank;
        auto& hero = heroTemplate.make(*field);
        hero.node().size = {100, 130};
        hero.show(models[i]);
        hero.changeDirect = left ? BaseAvatar::Right : BaseAvatar::Left;
        hero.initPosition({left ? -x : x, 47.5f * rank * (at % 2 ? 1.f : -1.f)});
        hero.node().depth = -int(hero.standInit.y);
        hero.initHero();
        addedMonsters[i + 1 + (left ? 0 : rightSide)] = &hero;
    }
}

FightPanel::Army FightPanel::living(bool left) const {
    Army all;
    for (auto& [id, hero] : addedMonsters)
        if ((id < rightSide) == left && hero && !hero->dead()) all.push_back(hero.get());
    return all;
}

void FightPanel::testAttack(bool left) {
    Army own = living(left), others = living(!left);
    if (own.empty() || others.empty()) return Debuger::Log("Game Over");
    SuperAvatar& attacker = *process().chance.of(own);
    auto nearness = [left](SuperAvatar* hero) { return hero->node().rest().x * (left ? 1.f : -1.f); };
    SuperAvatar& target = **std::ranges::min_element(others, {}, nearness);
    Vec2 before = target.standInit + Vec2{attacker.standInit.x > target.standInit.x ? 55.f : -55.f, 0};
    attacker.showMoveTo(before, {this, [=, this, &attacker, &target] { strike(attacker, target, left); }}, 1);
}

void FightPanel::strike(SuperAvatar& attacker, SuperAvatar& target, bool left) {
    const bool head = process().chance.between(0, 1) == 1;
    Handler<> next{this, [this, left] { process().after(.5f, {this, [this, left] { testAttack(!left); }}); }};
    Handler<> hit{this, [=, &attacker, &target] {
                      target.UnderAttack("boow", false);
                      target.showHP(head ? -50.f : -30.f);
                      attacker.showJumpTo(attacker.standInit, next);
                  }};
    head ? attacker.showHeadAttack(hit) : attacker.showNormalAttack(hit);
}
