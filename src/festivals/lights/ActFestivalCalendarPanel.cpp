#include "festivals/lights/ActFestivalCalendarPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/Record.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"
#include "festivals/lights/ActFestivalPanel.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

using Calendar = ActFestivalCalendar;
static Calendar& calendar() { return Services::Data->of<FestivalData>().actFestival.canlendar; }
static std::string dayIn(const std::string& date) { // "1" for "5.01"
    return std::to_string(toNumber(date.substr(std::min(date.find('.') + 1, date.size()))));
}

// --- a day ---

void ActFestivalCalendarItem::onCreate() {
    itself->onClick = {this, [this] { calendarPanel_->choose(date_); }};
}

void ActFestivalCalendarItem::show(const std::string& date) {
    date_ = date;
    const Calendar::Day day = calendar().dayOf(date);
    const bool today = date == calendar().today;
    const float scale = today ? size * 1.18f : size;
    node().scale = {scale, scale};
    node().depth = today;
    dateTxt->set(dayIn(date));
    dateTxt->letters = today ? "gold" : "white";
    itself->enabled = day != Calendar::Plain && day != Calendar::Claimed;

    stateSp->setActive(day != Calendar::Plain);
    stateSp->set(day == Calendar::Coming ? "festLamp2" : day == Calendar::Missed ? "festLamp3" : "festLamp1");
    boxSp->setActive(day != Calendar::Plain);
    boxSp->set(day == Calendar::Claimed ? "festCaseOpen" : "festCase");
    boxSp->tint = day == Calendar::Missed   ? Color{90, 120, 140}
                  : day == Calendar::Coming ? Color{206, 180, 206}
                                            : Color{};
    dailyLight->setActive(day == Calendar::Open || (today && day == Calendar::Quiet));
    dailyLight->node().alpha = day == Calendar::Open ? 1 : .5f;
    signTxt->setActive(day == Calendar::Missed);

    auto prayed = calendar().list.find(date);
    const bool told = prayed != calendar().list.end() && prayed->second > 0 && day != Calendar::Coming;
    slip->setActive(told && day != Calendar::Plain);
    if (told) prayTxt->set(tr("ActFestivalCalendarItem.prayTxt", prayed->second));
}

void ActFestivalCalendarItem::open() { // the lid flies off, and a candle lights the lantern
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    process().tween(boxSp->node(), Motion::Shift, Vec2{0, 22}, Vec2{}, .35f).with(Ease::In);
    process().tween(boxSp->node(), Motion::Flash, 1, 0, .5f);
    process().tween(stateSp->node(), Motion::Scale, Vec2{1.2f, 1.2f}, Vec2{1, 1}, .5f).with(Ease::OutBack);
    process().tween(stateSp->node(), Motion::Tint, Color{90, 100, 130}, Color{}, .7f);
}

// --- the month ---

void ActFestivalCalendarPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    progress->color = "barGold";
    lights->horizon = -294;
    lights->far = 90;
    lights->near = 0;
    auto days = StringUtil::Split(tr("ActFestivalCalendarPanel.weekTxt"), ',');
    for (size_t i = 0; i < weekTxt.size() && i < days.size(); ++i)
        weekTxt[i].set(days[i]);
    for (size_t i = 0; i < boxBtn.size(); ++i)
        boxBtn[i].onClick = {this, [this, i] { chooseBoat(i); }};
}

void ActFestivalCalendarPanel::onEnable() {
    auto lit = [](const char* mod) { return holding(mod, Tool::Lantern); };
    gather(guest, {{lit("saixili"), {{-268, -556}, 100}}, {lit("tobi"), {{-192, -562}, 88}},
                      {lit("lilisi"), {{268, -558}, 98}}, {lit("keke"), {{196, -562}, 86, "wave"}}});
}

void ActFestivalCalendarPanel::show() {
    auto& month = calendar();
    const int space = std::clamp(month.space, 0, Ropes::days - 1), days = int(month.calendar.size());
    const Ropes rope{std::clamp((space + days + Ropes::days - 1) / Ropes::days, 5, 6)};
    ropes->set("festRopes" + std::to_string(rope.weeks));
    for (int i = 0; i < cells; ++i) {
        auto& cell = item[size_t(i)];
        const int day = i - space;
        cell.setActive(day >= 0 && day < days);
        if (!cell.node().active()) continue;
        cell.node().moveTo(rope.hook(i) - Vec2{0, rope.step() * .5f});
        cell.size = rope.scale();
        cell.show(month.calendar[size_t(day)]);
    }
    monthTxt->set(month.title);
    prayNumList_ = month.steps();
    showCounter();
    awardPanel->setActive(false);
    if (isActive()) return;
    setActive(true);
    comeDown();
}

void ActFestivalCalendarPanel::comeDown() { // the ropes with their lanterns come down from above
    process().tween(stage->node(), Motion::Scale, Vec2{1.1f, 1.1f}, Vec2{1, 1}, .5f);
    process().tween(ropes->node(), Motion::Shift, Vec2{0, 90}, Vec2{}, .45f).with(Ease::OutBack);
    float delay = 0;
    for (auto& cell : item) {
        if (!cell->node().active()) continue;
        process().tween(cell->node(), Motion::Shift, Vec2{0, 90}, Vec2{}, .45f, delay).with(Ease::OutBack);
        delay += .006f;
    }
}

void ActFestivalCalendarPanel::choose(const std::string& date) {
    const std::string res = calendar().daily[date];
    switch (calendar().dayOf(date)) {
    case Calendar::Open: return claim(date, false);
    case Calendar::Missed: {
        const int64_t price = priceOf("pray_calendar_repair");
        auto repair = [this, date] {
            awardPanel->setActive(false);
            claim(date, true);
        };
        auto cost = [date] {
            const bool missed = calendar().dayOf(date) == Calendar::Missed;
            return missed ? std::string(Cache->setting("pray_calendar_repair")) : "";
        };
        auto ask = [this, cost, repair] {
            payFor(DiamondsTip::ActFestivalCalendarSign, "ActGoldSignItem.DiamondsDialog", {this, cost},
                {this, repair});
        };
        return awardPanel->show(tr("ActFestivalCalendarPanel.awTitleTxt1"), res, "",
            tr("ActFestivalCalendarPanel.awSignBtn", price), {this, ask});
    }
    default:
        awardPanel->show(tr("ActFestivalCalendarPanel.awTitleTxt"), res, tr("ActFestivalCalendarPanel.awDescTxt"),
            tr("ActFestivalCalendarPanel.awDailyBtn"));
    }
}

void ActFestivalCalendarPanel::claim(const std::string& date, bool forDiamonds) {
    JsonObject request{{"date", date}};
    if (forDiamonds) request["force"] = 1;
    auto claimed = [this](const Message& msg) {
        const std::string date = msg.data()["date"].text();
        auto& month = calendar();
        month.daily_done.push_back(date);
        if (msg.data()["force"].number() == 1) {
            month.list[date] = 1;
            ++month.total;
            showCounter();
        }
        main->reveal(*this, .9f);
        for (auto& day : item) {
            if (!day->isActive() || day->date() != date) continue;
            day->show(date);
            day->open();
        }
    };
    Socket->AskInTurn(CMD.ActFestival_dailyRes, request, {this, claimed});
}

// --- the boats ---

void ActFestivalCalendarPanel::showCounter() {
    auto& month = calendar();
    prayNumTxt->set(tr("ActFestivalCalendarPanel.prayNumTxt", std::max(month.total, 0)));
    const size_t many = std::min(prayNumList_.size(), boxBtn.size());
    const int last = many ? prayNumList_[many - 1] : 0;
    progress->held = last ? std::clamp(float(month.total) / float(last), 0.f, 1.f) : 0;
    constexpr float left = -296, length = 566, apart = 104;
    float before = left - apart / 2;
    for (size_t i = 0; i < boxBtn.size(); ++i) {
        boxBtn[i].setActive(i < many);
        roundLight[i].setActive(false);
        if (i >= many) continue;
        const int step = prayNumList_[i];
        const bool taken = std::ranges::find(month.counter_done, std::to_string(step)) != month.counter_done.end();
        const float x = std::max(left + length * float(step) / float(last), before + apart);
        before = x;
        boxBtn[i].node().moveTo({x, -410});
        roundLight[i].node().moveTo({x, -388});
        roundLight[i].setActive(!taken && month.total >= step);
        getedTxt[i].setActive(taken);
        gift[i].tint = taken ? Color{110, 124, 140} : Color{};
        progressTxt[i].set(std::to_string(step));
        progressTxt[i].letters = month.total >= step ? "gold" : "white";
    }
}

void ActFestivalCalendarPanel::chooseBoat(size_t boat) {
    const int step = prayNumList_.at(boat);
    const std::string num = std::to_string(step);
    auto& month = calendar();
    if (std::ranges::find(month.counter_done, num) != month.counter_done.end()) return;
    const bool reached = month.total >= step;
    auto claim = [this, step, boat] {
        auto claimed = [this, boat](const Message& msg) {
            calendar().counter_done.push_back(msg.data()["num"].text());
            SoundUtils::PlaySFX(SoundUtils::dingdong);
            process().tween(gift[boat].node(), Motion::Shift, Vec2{0, 60}, Vec2{}, .45f).with(Ease::In);
            process().tween(gift[boat].node(), Motion::Flash, 1, 0, .5f);
            main->reveal(*this, .6f);
            showCounter();
        };
        awardPanel->setActive(false);
        Socket->AskInTurn(CMD.ActFestival_counterRes, {{"num", step}}, {this, claimed});
    };
    awardPanel->show(tr("ActFestivalCalendarPanel.awTitleTxt2"), month.counter[num],
        reached ? "" : tr("ActFestivalCalendarPanel.more", step - month.total),
        tr(reached ? "ClaimButton.1" : "ActFestivalCalendarPanel.awDailyBtn"),
        reached ? Handler<>(this, claim) : Handler<>());
}
