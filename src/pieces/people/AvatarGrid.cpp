#include "pieces/people/AvatarGrid.h"
#include "core/models/DataManager.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include "pieces/people/BaseAvatar.h"

int AvatarGrid::show(int type) {
    setActive(true);
    size_t count = 0;
    for (auto& [pos, hero] : Data->hero->fightList) {
        bool wanted = type == 0 || (hero->baseInfo && hero->baseInfo->weapon_type == type);
        if (!wanted || count == list.size()) continue;
        list[count].changeState = BaseAvatar::stand;
        list[count].show(hero->mod);
        list[count++].setActive(true);
    }
    for (size_t i = count; i < list.size(); ++i)
        list[i].setActive(false);
    place(int(count));
    cancelInvokes();
    if (type == 0) invoke(3, &AvatarGrid::hop, 5);
    return int(count);
}

// One line, or two lines, with figures in the gaps of the other.
void AvatarGrid::place(int count) {
    constexpr float high = 150, apart = 116, deep = 34, foot = -62;
    const int front = count > 4 ? (count + 1) / 2 : count;
    for (int i = 0; i < count; ++i) {
        const bool behind = i >= front;
        const int in = behind ? count - front : front, at = behind ? i - front : i;
        const float aside = behind && in == front ? apart / 2 : 0;
        const float x = (float(at) - float(in - 1) / 2) * apart + aside - (count > 4 && in == front ? apart / 4 : 0);
        list[size_t(i)].standAt({x, foot + (behind ? deep : 0)}, high);
    }
}

void AvatarGrid::hop() { // every second figure jumps, then the others
    ++jumpTime;
    for (size_t i = 0; i < list.size(); ++i)
        if (int(i) % 2 == jumpTime % 2) list[i].showJump({}, {});
}
