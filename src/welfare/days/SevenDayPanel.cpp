#include "welfare/days/SevenDayPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareTables.h"

void SevenDayItem::show(const act_seven_day& row, ClaimButton::State state) {
    const bool reached = state != ClaimButton::NotYet, claimed = state == ClaimButton::Claimed;
    stone->set(reached ? "fordStone1" : "fordStone0");
    titleTxt->set(tr("SevenDayItem.titleTxt", row.day));
    showItems(items, row.res);
    placeGifts(std::min(ResInfo::str2list(row.res).size(), items.size()), claimed ? .5f : reached ? 1 : .7f);
    getBtn->show(state);
    getBtn->setActive(state == ClaimButton::Open);
    getedTxt->setActive(claimed);
    setActive(true);
}

void SevenDayItem::placeGifts(size_t count, float alpha) {
    constexpr float room = 216, large = 70, gap = 4, high = 26;
    constexpr float forPlayer = 30; // the player stands at the outer end of a stone, and the last one in its middle
    const float across = node().rest().x, aside = across < 0 ? forPlayer : across > 0 ? -forPlayer : 0;
    const float each = std::min(large, room / float(std::max<size_t>(count, 1)));
    for (size_t i = 0; i < count; ++i) {
        Node& gift = items[i].node();
        gift.size = {each - gap, each - gap};
        gift.moveTo({aside + (float(i) - float(count - 1) / 2) * each, high});
        gift.alpha = alpha;
    }
}

static constexpr Vec2 acrossWater{62, 148}; // where the hero waits

void SevenDayPanel::onCreate() {
    descTxt->set(unescaped(Cache->setting("act_seven_day")));
    for (auto& row : Cache->of<WelfareTables>().ActSevenDayList)
        for (auto& gift : ResInfo::str2itemList(row.res))
            if (auto* card = gift.hero()) hero->show(card->model);
    hero->standAt(acrossWater, 170);
    player->changeDirect = BaseAvatar::Right;
    player->show(Data->role->icon);
}

void SevenDayPanel::show() {
    auto& welfare = Data->of<WelfareData>();
    const int today = welfare.day7Info.days;
    for (auto& row : Cache->of<WelfareTables>().ActSevenDayList) {
        if (row.day < 1 || row.day > int(days.size())) continue;
        auto& stone = days[size_t(row.day - 1)];
        stone.show(row, welfare.checkGet(row.day) ? ClaimButton::Claimed
                        : today >= row.day        ? ClaimButton::Open
                                                  : ClaimButton::NotYet);
        stone.getBtn->onClick = {this, [this, day = row.day] { claim(day); }};
    }
    placePlayer(today);
}

void SevenDayPanel::placePlayer(int today) { // on the stone of the day; on the last one, next to the hero
    if (today >= int(days.size())) return player->standAt({-acrossWater.x, acrossWater.y}, 170);
    const Vec2 stone = days[size_t(std::max(today, 1) - 1)].node().rest();
    player->standAt(stone + Vec2{stone.x < 0 ? -98.f : 98.f, 2}, 134);
}

void SevenDayPanel::claim(int day) {
    auto taken = [this, day](const Message&) {
        Data->of<WelfareData>().update7DayInfo(day);
        show();
    };
    Socket->AskInTurn(CMD.Act7Day_reward, {{"day", day}}, {this, taken});
}
