#include "battle/older/TestPanel.h"
#include "data/ResourceManager.h"
#include "worldwar/map/land/Terrain.h"

void TestPanel::onCreate() {
    process().timeScale = 1;
    testBtn->onClick = {this, [this] { testAttack(avatars[0]); }};
    land_ = std::make_shared<Land>();
    land_->bytes = Res->LoadMapFromLocal();
}

void TestPanel::onEnable() {
    for (size_t i = 0; i < avatars.size(); ++i)
        avatars[i].show("head" + std::to_string(i + 1));
    process().log.info(getCountStr(29) + " " + std::to_string(searchMap(510, 508)));
}

std::string TestPanel::getCountStr(int count) const {
    const std::string name = terrainName(count);
    process().log.info("count->" + std::to_string(count) + "  rStr->" + name);
    return name;
}

int TestPanel::searchMap(int x, int y) const { return land_->at({x, y}); }

Vec2 TestPanel::getPos(int count) const {
    auto pos = posList.find(count);
    return pos == posList.end() ? Vec2{} : pos->second;
}

void TestPanel::testAttack(SuperAvatar& hero) {
    int slot = process().chance.between(2, 4);
    auto strike = [this, &hero, slot] {
        if (auto hit = avatarList.find(slot); hit != avatarList.end() && hit->second)
            hit->second->UnderAttack("boow", false);
        auto again = [this, &hero] { testAttack(hero); };
        hero.showJumpTo(getPos(1), {&hero, [&hero, again] { hero.process().after(.5f, {&hero, again}); }});
    };
    auto attack = [&hero, strike] { hero.showHeadAttack({&hero, strike}); };
    hero.showMoveTo(getFontPos(hero.node().pos(), getPos(slot)), {&hero, attack}, 3);
}
