#include "battle/BattleLoot.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"

bool BattleLoot::hasRoom(const std::string& reward) {
    const auto items = ResInfo::str2itemList(reward);
    return !items.empty() && items.size() <= most && std::ranges::all_of(items, &ItemInfo::baseInfo);
}

void BattleLoot::show(const std::string& reward) {
    const auto items = ResInfo::str2itemList(reward);
    entries_.clear();
    for (auto& res : ResInfo::str2list(reward))
        entries_.push_back(res.text());
    setActive(true);

    // One or two things have full size, three are a little smaller, and more form two rows without names.
    const size_t many = items.size(), rows = many > 3 ? 2 : 1, inRow = (many + rows - 1) / rows;
    const float size = rows > 1 ? .6f : many > 2 ? .82f : 1, apart = many > 2 ? 142 : 196;
    constexpr float opens = .35f, first = .55f, next = .12f;
    moves->play({
        {cloth, Motion::Alpha, 0, 1, .08f, opens}, // it has faded after the fight before
        {cloth, Motion::Scale, Vec2{.1f, .5f}, Vec2{1, 1}, .25f, opens, Ease::OutBack},
        {light, Motion::Alpha, 0, 1, .4f, opens + .15f},
    });
    for (size_t i = 0; i < things.size(); ++i) {
        things[i].setActive(i < many);
        if (i >= many) continue;
        const ItemInfo& item = items[i];
        if (item.sysid == "coin" || item.sysid == "exp")
            things[i].set("battleHeap_" + item.sysid);
        else
            Res->showItemIcon(things[i], item);
        amounts[i].set("+" + StringUtil::formatCount(item.num));
        names[i].set(rows > 1 ? "" : item.baseInfo->name);
        const Vec2 middle{0, rows == 1 ? 28.f : 5.f};
        drop(things[i], middle + inMiddle(i, many, {apart, 94}, inRow), size, first + next * float(i));
    }
}

void BattleLoot::drop(Sprite& thing, Vec2 place, float size, float delay) { // the thing is squeezed when it lands
    constexpr float falls = .26f, lands = .06f;
    const Vec2 whole{size, size}, flat{1.16f * size, .84f * size}, falling{.9f * size, 1.1f * size};
    thing.node().moveTo(place);
    moves->together({
        {thing, Motion::Alpha, 0, 1, .08f, delay},
        {thing, Motion::Shift, Vec2{0, 240}, Vec2{}, falls, delay, Ease::In},
        {thing, Motion::Scale, falling, flat, lands, delay + falls},
        {thing, Motion::Scale, flat, whole, .16f, delay + falls + lands, Ease::OutBack},
    });
}

void BattleLoot::flyHome(Handler<> gone) {
    Moves::Rows rise{{light, Motion::Alpha, 1, 0, .3f}, {cloth, Motion::Alpha, 1, 0, .2f, .25f}};
    for (size_t i = 0; i < entries_.size(); ++i) {
        main->role->flyHome(entries_[i], things[i].node());
        rise.push_back({things[i], Motion::Shift, Vec2{}, Vec2{0, 40}, .3f});
        rise.push_back({things[i], Motion::Alpha, 1, 0, .2f, .1f});
    }
    main->reveal(*main->role, 2); // until everything has arrived
    moves->play(std::move(rise)).then(std::move(gone));
}
