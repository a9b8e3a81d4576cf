#include "battle/TestPanel.h"
#include "core/tools/ToolKit.h"
#include "data/ResourceManager.h"

void TestPanel::onCreate() {
    process().timeScale = 1;
    testBtn->onClick = {this, [this] { testAttack(avatars[0]); }};
    mapBytes = Res->LoadMapFromLocal();
}

void TestPanel::onEnable() {
    for (size_t i = 0; i < avatars.size(); ++i)
        avatars[i].show("head" + std::to_string(i + 1));
    process().log.info(getCountStr(29) + " " + std::to_string(searchMap(510, 508)));
}

std::string TestPanel::getCountStr(int count) const {
    static constexpr int titleArr[] = {10, 8, 8, 8, 5, 5, 5, 8, 3}; // sizes of the sections
    std::string rStr = "a0";
    int before = 0;
    for (size_t i = 0; i < std::size(titleArr); before += titleArr[i++])
        if (count > before && count <= before + titleArr[i]) rStr = char('a' + i) + std::to_string(count - before - 1);
    process().log.info("count->" + std::to_string(count) + "  rStr->" + rStr);
    return rStr;
}

int TestPanel::searchMap(int x, int y) const {
    size_t at = size_t(y) + size_t(x) * 1000;
    return x < 0 || y < 0 || x > 999 || y > 999 || at >= mapBytes.size() ? 10 : uint8_t(mapBytes[at]);
}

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
        hero.showJumpTo(getPos(1), {&hero, [&hero, again] { ToolKit::delayCall(.5f, {&hero, again}); }});
    };
    auto attack = [&hero, strike] { hero.showHeadAttack({&hero, strike}); };
    hero.showMoveTo(getFontPos(hero.node().pos(), getPos(slot)), {&hero, attack}, 3);
}
