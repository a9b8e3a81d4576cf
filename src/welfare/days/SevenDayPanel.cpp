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
#include <cmath>

void SevenDayItem::show(const act_seven_day& row, ClaimButton::State state) {
    constexpr float room = 216, large = 70, forPlayer = 30; // the player stands at the outer end of a stone
    const float across = node().rest().x, aside = across != 0 ? std::copysign(forPlayer, -across) : 0;
    const bool reached = state != ClaimButton::NotYet;
    stone->set(reached ? "fordStone1" : "fordStone0");
    titleTxt->set(tr("SevenDayItem.titleTxt", row.day));
    showItems(items, row.res);
    const auto count = float(ResInfo::str2list(row.res).size());
    const float each = std::min(large, room / std::max(count, 1.f));
    for (size_t i = 0; i < items.size(); ++i) {
        items[i].node().size = {each - 4, each - 4};
        items[i].node().moveTo({aside + (float(i) - (count - 1) / 2) * each, 26});
        items[i].node().alpha = state == ClaimButton::Open ? 1 : reached ? .35f : .7f;
    }
    getBtn->show(state);
    getBtn->setActive(state == ClaimButton::Open);
    getedTxt->setActive(state == ClaimButton::Claimed);
    setActive(true);
}

void SevenDayPanel::onCreate() {
    descTxt->set(unescaped(Cache->setting("act_seven_day")));
    for (auto& row : Cache->of<WelfareTables>().ActSevenDayList)
        for (auto& gift : ResInfo::str2itemList(row.res))
            if (auto* card = gift.hero()) hero->show(card->model);
    hero->standAt({62, 138}, 170);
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
    const Vec2 beside = days[size_t(std::clamp(today, 1, int(days.size())) - 1)].node().rest();
    today < int(days.size()) ? player->standAt(beside + Vec2{beside.x < 0 ? -98.f : 98.f, 2}, 134)
                             : player->standAt({-62, 138}, 170);
}

void SevenDayPanel::claim(int day) {
    auto taken = [this, day](const Message&) {
        Data->of<WelfareData>().update7DayInfo(day);
        show();
    };
    Socket->AskInTurn(CMD.Act7Day_reward, {{"day", day}}, {this, taken});
}
