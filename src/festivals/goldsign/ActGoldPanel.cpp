#include "festivals/goldsign/ActGoldPanel.h"
#include "core/aids/Debuger.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "engine/draw/Figure.h"
#include "festivals/FestivalData.h"
#include "pieces/people/BaseAvatar.h"
#include <bitset>

using goldsign::event;
static constexpr int markOf(int page) { return 4 << page; } // a bit of the role's "act_goldsign"

void ActGoldPanel::onCreate() {
    tabBtn.onChange = {this, &ActGoldPanel::turnTo};
    exchangeBtn->onClick = {this, [this] { exchangePanel->setActive(true); }};
}

void ActGoldPanel::onEnable() {
    gather(guest, {{"townWitch", {{-276, -254}, 138}}, {"saber", {{-194, -294}, 150}}, {"aerwen", {{278, -254}, 138}},
                      {"saixili", {{196, -294}, 146}}});
    aimPanel->herald->show(holding(Data->role->mod, Tool::Banner));
    payPanel->herald->show(wearing("aerwen", Headwear::Wreath));
    exchangePanel->setActive(false);
    tabBtn.choose(0);
    turnTo(0);
}

void ActGoldPanel::turnTo(int page) {
    auto& marks = Data->role->act_goldsign;
    marks = marks & ~markOf(page);
    for (auto& one : guest)
        one->setActive(page == wheel);
    showTip();
}

void ActGoldPanel::showTip() {
    Debuger::Log("act_goldsign " + std::bitset<7>(unsigned(Data->role->act_goldsign)).to_string());
    for (int page = 0; page < pages; ++page)
        tabBtn.dot(page, page != tabBtn.chosen() && (Data->role->act_goldsign & markOf(page)));
}

void ActGoldPanel::onInfo(const Message& msg) {
    Data->of<FestivalData>().initGoldSign(msg.data());
    const bool gold = event().kind == 1;
    title->set(tr(gold ? "ActGoldPanel.title1" : "ActGoldPanel.title2"));
    icon->set(gold ? "goldEmblem1" : "goldEmblem2");
    const std::string end = GameDay::text(event().end_time, tr("ActGoldPanel.dt1"));
    timeTxt1->set(dayOfGoldSign(1, "ActGoldPanel.dt1") + " ~ " + end);
    timeTxt2->show(event().end_time);
    signPanel->show();
    luxPanel->show();
    aimPanel->show(ActGoldAimPanel::ForActivity);
    payPanel->show(ActGoldAimPanel::ForRecharging);
    wishPanel->show();
    turnTo(tabBtn.chosen()); // stays on the page that the player has chosen
}
