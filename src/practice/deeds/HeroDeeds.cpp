// What makes heroes stronger.
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "practice/Deed.h"
#include "practice/Goods.h"

static void feed(Deed& d) {
    Thing& hero = d.hero(d.request["pid"].number());
    std::string food = d.request["sysid"].text();
    auto* row = d.design.ItemList[food];
    int64_t num = d.request["num"].big(), level = hero.number("level");
    if (!row || row->kind != 2) d.refuse("这不是食物");
    if (level >= hero.number("level_max")) d.refuse("已经达到等级上限");
    d.take(food, num);
    int64_t exp = hero.number("exp") + num * row->effect_base;
    auto next = [&] { return level < hero.number("level_max") ? d.design.HeroExpList[int(level) + 1] : nullptr; };
    for (auto* step = next(); step && exp >= step->getExp(); step = next()) {
        exp -= step->getExp();
        ++level;
    }
    hero.set("exp", exp);
    if (level > hero.number("level")) practice::raise(hero, int(level));
}

Deeds HeroDeeds() {
    return {
        {"RoleHero.addexp", feed},
    };
}
