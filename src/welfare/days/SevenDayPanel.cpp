#include "welfare/days/SevenDayPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareTables.h"

void SevenDayItem::onCreate() { // the player stands at the outer end of a stone, and on the last one in its middle
    constexpr float forPlayer = 30;
    const float across = node().rest().x, aside = across < 0 ? forPlayer : across > 0 ? -forPlayer : 0;
    gifts->node().moveTo(gifts->node().rest() + Vec2{aside, 0});
}

void SevenDayItem::show(const act_seven_day& row, ClaimButton::State state) {
    const bool reached = state != ClaimButton::NotYet, claimed = state == ClaimButton::Claimed;
    stone->set(reached ? "fordStone1" : "fordStone0");
    titleTxt->set(tr("SevenDayItem.titleTxt", row.day));
    gifts->show(row.res);
    gifts->node().alpha = claimed ? .5f : reached ? 1 : .7f;
    getBtn->show(state);
    getBtn->setActive(!claimed);
    getedTxt->setActive(claimed);
    setActive(true);
}

static constexpr Vec2 acrossWater{62, 148}; // where the hero waits

void SevenDayPanel::onCreate() {
    descTxt->set(unescaped(Cache->setting("act_seven_day")));
    for (auto& row : Cache->of<WelfareTables>().ActSevenDayList)
        for (auto& gift : ResInfo::str2itemList(row.res))
            if (auto* card = gift.hero()) hero->pose(card->model, {acrossWater, 170});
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
    auto taken = [this](const Message& msg) {
        Data->of<WelfareData>().update7DayInfo(msg.data()["day"].number());
        show();
    };
    Socket->AskInTurn(CMD.Act7Day_reward, {{"day", day}}, {this, taken});
}
