#include "festivals/lights/ActFestivalPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/draw/Figure.h"
#include "festivals/FestivalData.h"
#include "pieces/people/BaseAvatar.h"

void ActFestivalPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    auto pray = [this] {
        ++turn_;
        prayPanel->setActive(true);
    };
    auto calendar = [this] {
        light(Calendar, false);
        auto show = [this](const Message& msg) {
            Data->of<FestivalData>().actFestival.canlendar = msg.as<ActFestivalCalendar>();
            calendarPanel->show();
        };
        open(CMD.ActFestival_calendar, {this, show});
    };
    auto gifts = [this] {
        light(Gift, false);
        auto show = [this](const Message& msg) {
            Data->of<FestivalData>().actFestival.gift = msg.as<ActFestivalGift>();
            giftPanel->show();
        };
        open(CMD.ActFestival_gift, {this, show});
    };
    auto shop = [this] {
        auto show = [this](const Message& msg) {
            Data->of<FestivalData>().actFestival.shop = msg.as<std::vector<FestivalOffer>>("list");
            shopPanel->show();
        };
        open(CMD.ActFestival_shop, {this, show});
    };
    prayBtn->onClick = {this, pray};
    calendarBtn->onClick = {this, calendar};
    gifBtn->onClick = {this, gifts};
    exchangeBtn->onClick = {this, shop};
}

void ActFestivalPanel::onEnable() {
    auto lit = [](const char* mod) { return holding(mod, Tool::Lantern); };
    gather(guest,
        {{lit("xierwei"), {{-206, -262}, 176, "wave"}}, {lit("tobi"), {{214, -268}, 170, "stand"}},
            {lit("keke"), {{-90, -236}, 140}}, {"saixili", {{104, -232}, 142, "cheer"}},
            {lit("lilisi"), {{-252, -206}, 118}}, {"baerda", {{256, -206}, 124}}, {lit("maerta"), {{-164, -200}, 112}},
            {"yaselan", {{168, -198}, 118, "cheer"}}, {lit("aerwen"), {{12, -204}, 114}}, {"zefei", {{-70, -184}, 98}},
            {lit("leiou"), {{84, -182}, 98}}, {"ailin", {{-206, -180}, 94}}, {lit("anyu_ye"), {{214, -178}, 92}},
            {"bulomu", {{-8, -176}, 90, "wave"}}});
    hideAllPanels();
    mainPanel->setActive(false);
}

void ActFestivalPanel::onInfo(const Message& msg) {
    Data->of<FestivalData>().initActFestival(msg.data());
    draw(); // an open page stays, and is loaded again below
    auto again = page_;
    if (calendarPanel->isActive() || giftPanel->isActive() || shopPanel->isActive()) again();
}

void ActFestivalPanel::hideAllPanels() { showIf(false, calendarPanel, prayPanel, giftPanel, shopPanel); }

void ActFestivalPanel::show() {
    ++turn_;
    hideAllPanels();
    draw();
}

void ActFestivalPanel::draw() {
    mainPanel->setActive(true);
    auto& festival = Data->of<FestivalData>().actFestival;
    titleTxt->set(festival.title);
    descTxt->set(festival.desc);
    timeTxt->set(tr("ActFestivalPanel.timeTxt", festival.start_time, festival.end_time));
    const int dots = Data->role->act_festival;
    giftTip->show(dots & Gift);
    calendarTip->show(dots & Calendar);
}

void ActFestivalPanel::light(Dot dot, bool on) {
    auto& dots = Data->role->act_festival;
    dots = (on ? dots | dot : dots & ~dot) | Runs; // the town has no door to a festival whose number is 0
    (dot == Gift ? giftTip : calendarTip)->show(on);
}

void ActFestivalPanel::open(std::string_view command, GameSocket::SocketCallback then) {
    const int turn = ++turn_;
    page_ = {this, [this, command, then] { open(command, then); }};
    auto told = [this, turn, then](const Message& msg) {
        if (turn != turn_) return;
        hideAllPanels();
        then(msg);
    };
    Socket->Ask(command, {}, {this, told});
}
