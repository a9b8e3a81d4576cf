#include "landwar/LandWarList.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "hub/IndexMain.h"
#include "knights/KnightData.h"
#include "knights/KnightsHub.h"
#include "landwar/LandWarHub.h"

void LandWarCity::showHolder(const LandWarData::OccupyInfo& holder) {
    const bool held = !holder.owner.empty();
    badge->setActive(held);
    occupyTxt->setActive(held);
    freeTxt->setActive(!held);
    light->setActive(held && holder.owner == Data->of<KnightData>().name.get());
    if (!held) return;
    badge->show(holder.owner_short);
    occupyTxt->set(Data->of<LandWarData>().inkOf(holder.owner) + orderName(holder.owner_short, holder.owner));
}

void LandWarCity::appear(float delay) {
    constexpr float grows = .25f;
    rising->play({{icon, Motion::Scale, Vec2{0, 0}, Vec2{1, 1}, grows, delay, Ease::OutBack}});
    hanging->play({{badge, Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, grows, delay + grows},
        {badge, Motion::Alpha, 0, 1, grows / 2, delay + grows}});
}

void LandWarList::onCreate() {
    for (size_t i = 0; i < cityList.size(); ++i) {
        const int land = int(i) + 1;
        cityList[i].setActive(land <= LandView::count());
        cityList[i].LandView::show(land);
        cityList[i].itself->onClick = {this, [land] { main->landWar->enterLand(JsonValue(std::to_string(land))); }};
    }
    tipBtn->onClick = {this, [this] { tipPanel->setActive(true); }};
    gradeRankBtn->onClick = {this, [this] { gradePanel->setActive(true); }};
    rankAwardBtn->onClick = {this, [this] { personAwardPanel->setActive(true); }};
    landAwardBtn->onClick = {this, [this] { landAwardPanel->setActive(true); }};
}

// The lands appear from the fields up to the mountain.
void LandWarList::onEnable() {
    constexpr float apart = .07f;
    float delay = .1f;
    for (auto& city : cityList)
        city->appear(delay += apart);
}

void LandWarList::show(int send) {
    show();
    main->knights->know(); // its lands shine
    if (send) Socket->Send(CMD.UnionWar_enter);
}

void LandWarList::show() {
    auto& war = Data->of<LandWarData>();
    myRankTxt->set(shown(war.myrank));
    endTimeTxt->show(war.endTime, {}, CountdownLabel::Hours);
    for (size_t i = 0; i < cityList.size(); ++i)
        cityList[i].showHolder(LandWarData::ofLand(war.occupyList, int(i) + 1));
}

void LandWarList::onEnter(const Message& msg) {
    Data->of<LandWarData>().enter(msg.data());
    show();
}
