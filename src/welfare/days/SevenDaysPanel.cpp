#include "welfare/days/SevenDaysPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"

static WelfareData::ActCrazy7Info& info() { return Services::Data->of<WelfareData>().actCrazy7Info; }

// --- a house ---

void WeekHouse::show(const Task& task, int place, int count) {
    constexpr float street = 620, apart = 12, high = 312;
    constexpr int most = 5; // windows
    const bool claimed = task.state == ClaimButton::Claimed, done = claimed || task.state == ClaimButton::Open;
    const int windows = int(std::clamp<int64_t>(task.max, 1, most));
    const int64_t num = done ? task.max : std::clamp<int64_t>(task.num, 0, task.max);
    const int lit = done ? windows : int(num * windows / std::max<int64_t>(task.max, 1));
    const float inSight = count > 4 ? 4.4f : float(std::max(count, 3)); // the next house looks in if there are more
    node().dress.board = {(street + apart) / inSight - apart, high};
    house->set("weekHouse" + std::to_string(place % 4 * 100 + windows * 10 + lit));
    light->set(claimed ? "weekGlow" : "weekDawn");
    light->setActive(done);
    countTxt->set(std::to_string(num) + "/" + std::to_string(task.max));
    titleTxt->letters = done ? "" : "white"; // the walls are bright or dark
    descTxt->setActive(false);
    gifts->show(task.res);
    gifts->node().alpha = claimed ? .5f : 1;
}

// --- the panel ---

void SevenDaysPanel::onCreate() {
    list->lying = true;
    list->dress = {this, &SevenDaysPanel::build};
    for (size_t i = 0; i < days.size(); ++i) {
        const Vec2 at = WeekRoad::places[i];
        const float size = WeekRoad::size(at.y);
        days[i].node().size = Vec2{96, 84} * size;
        days[i].node().moveTo(at + Vec2{0, 14} * size);
        days[i].flag->node().size = Vec2{74, 74} * size;
        days[i].flag->node().moveTo(Vec2{6, 20} * size);
        days[i].dayTxt->set(std::to_string(i + 1));
        days[i].itself->onClick = {this, [this, i] { ask(int(i) + 1); }};
    }
    buyBtn->onClick = {this, &SevenDaysPanel::buy};
    showTime();
}

void SevenDaysPanel::onDisable() {
    nowDay = 0;
    if (main && main->isActive()) Data->role->act_crazy7.update(0);
}

JsonObject SevenDaysPanel::wanted() const { // without a day the server sends today
    return nowDay ? JsonObject{{"day", nowDay}} : JsonObject();
}

void SevenDaysPanel::ask(int day) {
    Handler<const Message&> heard{this, [](const Message&) {}};
    Socket->AskNewest(CMD.ActCrazy7_getinfo, {{"day", day}}, heard);
}

void SevenDaysPanel::showTime() { // days change at midnight in China
    const int64_t first = GameDay::begin(Data->role->reg_time),
                  tasksEnd = first + Cache->number("act_seven_deadline") * GameDay::length,
                  gone = first + Cache->number("act_seven_real_deadline") * GameDay::length;
    const bool runs = Data->role->now() < tasksEnd;
    timeEndTxt->set(tr("SevenDaysPanel.timeEndTxt", GameDay::text(gone, "MM-dd HH:mm")));
    timeEndTxt->setActive(runs); // afterwards the clock runs to this moment
    timeTxt->show(runs ? tasksEnd : gone, runs ? Handler<>(this, &SevenDaysPanel::showTime) : Handler<>());
}

// --- replies ---

void SevenDaysPanel::onInfo(const Message& msg) {
    info() = msg.as<WelfareData::ActCrazy7Info>();
    // What waits is seen now. This page may stay open below others, and the quests would send back to it.
    Data->role->act_crazy7.update(0);
    if (info().day > WeekRoad::days) return ask(WeekRoad::days); // the week is over, so show its last day
    nowDay = std::max(1, info().day);
    if (nowDay > markDay) begin(); // after a night without a connection, yesterday is told first
    showDay();
}

void SevenDaysPanel::beginAnew() {
    cancelInvoke(&SevenDaysPanel::setOut);
    setsOut_ = markDay = 0;
}

void SevenDaysPanel::begin() {
    beginAnew();
    markDay = nowDay;
    auto& role = *Data->role;
    auto& unseen = role.act7_allList;
    if (!std::exchange(role.actCrazy7today, 1))
        unseen.insert(unseen.end(), info().item_tips.begin(), info().item_tips.end());
    auto has = [](auto& list, int day) { return std::ranges::find(list, day) != list.end(); };
    for (int day = 1; day <= WeekRoad::days; ++day)
        tipDataList[size_t(day - 1)] = {has(info().task_tips, day), has(unseen, day)};
    auto& kept = process().preferences();
    const std::string lastSeen = role.key("week");
    const int before = std::clamp(kept.number(lastSeen, markDay - 1), 1, markDay);
    kept.set(lastSeen, markDay);
    showGoals();
    showLand(before);
    arrive(before);
    tomorrow->node().alpha = before == markDay ? 1 : 0;
    if (before == markDay) return;
    from_ = before;
    invoke(.4f, &SevenDaysPanel::setOut);
}

// --- the road ---

static constexpr float walks = 1.3f; // seconds that the figures walk to a new day

// Paints the land bright up to this day.
void SevenDaysPanel::showLand(int day) {
    auto show = [&](Sprite& picture, const char* name) {
        const std::string wanted = name + std::to_string(day);
        setsOut_ > 0 ? picture.fadeTo(wanted, walks) : picture.set(wanted);
    };
    show(*stage, "weekRoad");
    show(*night, "weekNight");
    show(*lights, "weekLights");
}

void SevenDaysPanel::setOut() {
    setsOut_ = process().scaled();
    showLand(markDay);
    for (auto& one : walker)
        one->State(BaseAvatar::walk);
}

void SevenDaysPanel::onUpdate() {
    if (setsOut_ <= 0) return;
    const float done = float(process().scaled() - setsOut_) / walks;
    if (done < 1) return stand(float(from_) + float(markDay - from_) * done);
    setsOut_ = 0;
    arrive(markDay);
    tomorrow->node().alpha = 1;
    const Vec2 flies = banner->node().scale;
    Moves::Rows rows{
        {banner, Motion::Scale, flies * 1.3f, flies, .3f, 0, Ease::OutBack},
        {light, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .4f, 0, Ease::Out},
        {days[size_t(markDay - 2)].flag, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .3f, .2f, Ease::OutBack},
    };
    if (tomorrow->isActive()) // not on the last days
        rows.push_back({tomorrow, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .3f, .4f, Ease::OutBack});
    moves_->play(std::move(rows));
}

void SevenDaysPanel::arrive(int today) {
    for (size_t i = 0; i < days.size(); ++i) {
        const int day = int(i) + 1;
        days[i].flag->setActive(day < today);
        days[i].dayTxt->setActive(day != today && day != WeekRoad::days);
    }
    for (auto& one : walker)
        one->State(BaseAvatar::stand);
    stand(float(today));
}

// The player with the banner, and two friends behind. At the left edge the friends stand in front instead.
void SevenDaysPanel::stand(float day) {
    static constexpr struct {
        Vec2 off;
        float high;
    } places[] = {{{0, 0}, 166}, {{-82, 0}, 112}, {{-142, 14}, 106}};
    const Vec2 here = WeekRoad::at(day), next = WeekRoad::at(day + .05f);
    const float near = WeekRoad::size(here.y), room = std::clamp((here.x + 246) / 96, 0.f, 1.f);
    const bool back = setsOut_ > 0 && next.x < here.x;
    for (size_t i = 0; i < walker.size(); ++i) {
        const Vec2 off{places[i].off.x * (1.8f * room - .8f), places[i].off.y};
        walker[i].changeDirect = back || (setsOut_ <= 0 && i && room < .5f) ? BaseAvatar::Left : BaseAvatar::Right;
        walker[i].standAt(here + off * near, places[i].high * near);
    }
    const float flies = room < .5f ? 1.f : -1.f; // the banner flies over the friends
    banner->node().moveTo(here + Vec2{22 * flies, 116 * near});
    banner->node().size = Vec2{190, 190} * near;
    banner->node().scale = {flies, 1};
    light->node().moveTo(here + Vec2{16 * flies, 146 * near});
}

void SevenDaysPanel::showGoals() { // the reward of the next day, and the hero of the last one
    for (size_t i = 0; i < days.size(); ++i)
        days[i].itself->enable(int(i) < markDay, tr("SevenDaysPanel.later", int(i) + 1));
    const std::string models[] = {Data->role->icon, "tobi", "saixili"};
    for (size_t i = 0; i < walker.size(); ++i)
        walker[i].show(models[i]);

    auto next = rowsOf(markDay + 1);
    tomorrow->setActive(markDay < WeekRoad::days - 1 && !next.empty()); // the last one is seen already: the hero
    if (tomorrow->isActive()) {
        if (auto gifts = ResInfo::str2list(next.front()->reward); !gifts.empty()) tomorrow->show(gifts.front());
        tomorrow->node().moveTo(WeekRoad::places[markDay] + Vec2{14, 94});
    }
    for (auto* row : rowsOf(WeekRoad::days))
        for (auto& gift : ResInfo::str2itemList(row->reward))
            if (auto* hero = gift.hero(); hero && !prize->isActive()) {
                prize->show(hero->model);
                prize->standAt(WeekRoad::places[WeekRoad::days - 1] + Vec2{0, -2}, 96);
                prize->setActive(markDay < WeekRoad::days);
                prizeTxt->setActive(markDay < WeekRoad::days);
            }
}

// --- a day ---

std::vector<const act_seven_new*> SevenDaysPanel::rowsOf(int day) const {
    std::vector<const act_seven_new*> rows;
    for (auto& row : Cache->of<WelfareTables>().ActSevenNewList) // sorted from the highest id down
        if (row.open_day == day) rows.insert(rows.begin(), &row);
    return rows;
}

std::vector<Task> SevenDaysPanel::tasks() const {
    std::vector<Task> all;
    auto rows = rowsOf(nowDay);
    if (!rows.empty()) rows.pop_back();
    for (auto* row : rows) {
        auto now = std::ranges::find(info().list, row->id, &WelfareData::ActCrazy7List::id);
        if (now == info().list.end()) continue;
        auto claimed = [row](const Message&) {
            auto& hub = *Services::main->welfare;
            for (auto& task : info().list)
                if (task.id == row->id) task.state = ClaimButton::Claimed;
            hub.gather(row->reward, hub.node());
        };
        all.push_back({
            .title = row->title,
            .num = now->num,
            .max = now->max,
            .res = row->reward,
            .state = ClaimButton::State(now->state),
            .claim = {CMD.ActCrazy7_reward, {{"id", row->id}}, {main->welfare, claimed}},
            .menu = row->menu,
            .go = row->menu == "RechargePanel" ? Handler<>(main->welfare, &WelfareHub::showRechargePanel) : Handler<>(),
        });
    }
    return all;
}

void SevenDaysPanel::showDay() {
    dayTxt->set(tr("SevenDaysPanel.dayTxt", nowDay));
    const auto all = tasks();
    houses_ = int(all.size());
    list->fill(all);
    showMorning();
    auto rows = rowsOf(nowDay);
    sale->setActive(!rows.empty());
    if (!rows.empty()) showSale(*rows.back());
    showTips();
}

void SevenDaysPanel::build(TaskItem& row, const Task& task) {
    row.node().need<WeekHouse>().show(task, list->Length() - 1, houses_);
}

void SevenDaysPanel::showMorning() { // it comes with each task that is done
    const auto all = tasks();
    const auto done = std::ranges::count_if(all, [](auto& task) { return task.state != ClaimButton::NotYet; });
    street->set("weekStreet" + std::to_string(all.empty() ? 0 : 10 * done / std::ssize(all)));
}

void SevenDaysPanel::showSale(const act_seven_new& row) {
    const bool bought = info().done == 2;
    if (auto goods = ResInfo::str2info(row.goods)) saleBox->show(*goods, ItemBox::NoNumber);
    nameTxt->set(row.title);
    countTxt->set(Cache->setting("act_seven_day_gold_num_show"));
    priceTxt->set(tr("SevenDaysPanel.price", row.sale_price, row.original_price));
    buyBtn->setActive(!bought);
    getedTxt->setActive(bought);
    getedTxt->set(tr("SevenDaysPanel.getedTxt", priceTxt->text()));
}

void SevenDaysPanel::showTips() { // the player sees this day now, so its dots go out
    auto& seen = tipDataList[size_t(nowDay - 1)];
    tipNum->show(seen.sale);
    std::erase(Data->role->act7_allList, nowDay);
    seen = {};
    for (int day = 1; day <= WeekRoad::days; ++day) {
        auto& tip = tipDataList[size_t(day - 1)];
        days[size_t(day - 1)].tipNum->show(tip.sale || tip.welfarre, day <= markDay);
    }
}

// --- the special offer ---

void SevenDaysPanel::buy() {
    auto rows = rowsOf(nowDay);
    if (rows.empty()) return;
    auto bought = [this, row = rows.back()](const Message&) {
        if (row->open_day != nowDay) return; // another day is shown in the meantime
        info().done = 2;
        showSale(*row);
        tipNum->show(0);
    };
    auto pay = [this, bought, id = rows.back()->id] { Socket->Ask(CMD.ActCrazy7_buy, {{"id", id}}, {this, bought}); };
    Subject day{this, [this] { return nowDay; }};
    confirmSpend(DiamondsTip::SevenDaysBuy,
        tr("SevenDaysPanel.DiamondsDialog", rows.back()->sale_price, rows.back()->title), {this, pay}, day);
}

void SevenDaysPanel::forget() { // at midnight, before the new day is requested
    Data->role->actCrazy7today = 0;
    Data->role->act7_allList.clear();
    nowDay = 0;
    beginAnew();
}
