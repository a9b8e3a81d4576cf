#include "events/MealPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/RenewHours.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "events/ActivityData.h"
#include "events/EventTables.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroInfo.h"

// --- a meal ---

std::string Meal::name() const {
    if (row->type == act_meal::Online) return tr("MealPanel.name.snack");
    const int from = row->begins();
    const char* which = row->allDay() ? "soup"
                        : from < 11   ? "morning"
                        : from < 16   ? "noon"
                        : from < 21   ? "evening"
                                      : "night";
    return tr(std::string("MealPanel.name.") + which);
}

static std::string hoursOf(const act_meal& row) { return row.allDay() ? tr("MealPanel.allDay") : row.span(); }

static Meal at(const act_meal& row) {
    auto& events = Services::Data->of<ActivityData>();
    const int64_t now = Services::Data->role->now();
    if (events.checkMealGet(row.id)) return {&row, Meal::Eaten, tr("MealPanel.eaten")};
    if (row.type == act_meal::Online) {
        const int left = row.minutes() - events.minutesOnline();
        return left > 0 ? Meal{&row, Meal::Later, tr("MealPanel.minutes", left)}
                        : Meal{&row, Meal::Open, tr("MealPanel.ready")};
    }
    const DayHours hours = row.hours();
    if (row.allDay()) return {&row, Meal::Open, hoursOf(row)};
    if (auto open = hours.running(now)) return {&row, Meal::Open, tr("MealPanel.until", GameDay::clock(open->to))};
    auto next = hours.next(now);
    if (next && GameDay::weekday(next->from) == GameDay::weekday(now)) return {&row, Meal::Later, row.span()};
    return {&row, Meal::Over, tr("MealPanel.over")};
}

std::vector<Meal> MealPanel::meals() const {
    std::vector<Meal> all;
    std::vector<const act_meal*> snacks;
    const int day = Data->role->server_day;
    for (auto& row : Cache->of<EventTables>().ActMealList) {
        if (day < row.start_day || day > row.end_day) continue;
        if (row.type == act_meal::Online)
            snacks.push_back(&row);
        else if (!row.span().empty())
            all.push_back(at(row));
    }
    std::ranges::sort(all, {}, [](auto& meal) { return meal.row->begins(); });
    std::ranges::sort(snacks, {}, &act_meal::id);
    auto eaten = [](auto* row) { return Data->of<ActivityData>().checkMealGet(row->id); };
    const auto ready = std::ranges::count_if(snacks, [](auto* row) { return at(*row).state == Meal::Open; });
    if (auto next = std::ranges::find_if_not(snacks, eaten); next != snacks.end()) { // after each comes the next one
        all.push_back(at(**next));
        if (ready > 1) all.back().when = tr("MealPanel.more", ready);
    }
    return all;
}

void MealScrollItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(id_); }};
}

void MealScrollItem::show(const Meal& meal) {
    static constexpr const char* dishes[] = {"mealBowl1", "mealCover", "mealPlate", "mealPlate"};
    id_ = meal.row->id;
    const bool cake = meal.row->type == act_meal::Online && meal.state != Meal::Eaten;
    dish->set(cake ? "mealCake" : dishes[meal.state]);
    titleTxt->set(meal.name() + " " + meal.when);
}

// --- the panel ---

void MealPanel::onCreate() {
    getBtn->button->onClick = {this, &MealPanel::claim};
    descTxt->set(Cache->setting("act_meal_desc"));
}

void MealPanel::onEnable() {
    const int hour = hourOfDay();
    const std::string light = hour >= 17 || hour < 6 ? "18" : "12";
    stage->set("mealRoom" + light);
    table->set("mealTable" + light);
    chosen_ = main_ = 0;
    seatFriends();
    show();
    talk->say(tr("MealPanel.talk"), friends[1].overHead(), {.delay = .5f, .side = Balloon::Right});
    invoke(1, &MealPanel::look, 1);
}

void MealPanel::seatFriends() { // the heroes of the formation sit at the table
    static constexpr BaseAvatar::Pose seats[] = {{{-128, -108}, 322, "toast", false}, {{8, -94}, 330, "toast", false},
        {{134, -108}, 322, "eat", false}, {{-262, -190}, 420, "toast", false}, {{258, -222}, 420, "toast", false}};
    std::vector<std::string> guests;
    for (auto& [pos, hero] : Data->hero->fightList)
        if (!hero->master) guests.push_back(hero->mod);
    for (auto* other : {"ailin", "tobi", "bulunxier", "anyu_ye", "baerda"})
        if (std::ranges::find(guests, other) == guests.end()) guests.emplace_back(other);
    for (size_t i = 0; i < friends.size(); ++i)
        friends[i].pose(holding(guests[i], i == 2 ? Tool::Spoon : Tool::Mug), seats[i]);
}

void MealPanel::look() {
    if (shown_ != meals()) show();
}

void MealPanel::show() {
    shown_ = meals();
    auto which = [&](auto what) { return std::ranges::find_if(shown_, what); };
    auto here = which([&](auto& meal) { return meal.row->id == chosen_; });
    for (auto state : {Meal::Open, Meal::Later, Meal::Over, Meal::Eaten})
        if (here == shown_.end()) here = which([&](auto& meal) { return meal.state == state; });

    std::vector<Meal> rest;
    std::copy_if(shown_.begin(), shown_.end(), std::back_inserter(rest),
        [&](auto& meal) { return meal.row->id != (here == shown_.end() ? 0 : here->row->id); });
    while (rest.size() > others.size()) // the table is full: what was eaten goes first, then what is over
        rest.erase(std::ranges::max_element(rest, {}, &Meal::state));
    for (size_t i = 0; i < others.size(); ++i) {
        others[i].setActive(i < rest.size());
        if (i < rest.size()) others[i].show(rest[i]);
    }
    getBtn->setActive(here != shown_.end());
    if (here != shown_.end()) return showMain(*here);
    bowl->set("mealBowl2"); // no meal is served today
    showItems(item, "");
}

void MealPanel::showMain(const Meal& meal) {
    static constexpr const char *bowls[] = {"mealBowl", "mealLid", "mealBowl2", "mealBowl2"},
                                *cakes[] = {"mealTreat", "mealTreat", "mealBowl2", "mealBowl2"},
                                *words[] = {"ClaimButton.1", "MealPanel.wait", "MealPanel.closed", "ClaimButton.2"};
    const bool snack = meal.row->type == act_meal::Online, open = meal.state == Meal::Open,
               served = open && !snack && bowl->name() == bowls[Meal::Later] && main_;
    main_ = meal.row->id;
    bowl->set((snack ? cakes : bowls)[meal.state]);
    steam->setActive(open && !snack);
    if (served) {
        constexpr float trembles = .3f, lifts = .5f;
        lid->setActive(true);
        process().tween(lid->node(), Motion::Turn, -3, 0, trembles).with(Ease::OutBack);
        process().tween(lid->node(), Motion::Shift, Vec2{}, Vec2{0, 170}, lifts, trembles).with(Ease::In);
        process().tween(lid->node(), Motion::Alpha, 1, 0, lifts, trembles).with(Ease::In);
        process().tween(steam->node(), Motion::Alpha, 0, 1, .8f, trembles);
        SoundUtils::PlaySFX("bell");
    }
    showItems(item, meal.row->res);
    constexpr float between = 108; // one or two items are centred
    const float aside = !item[1].isActive() ? between : !item[2].isActive() ? between / 2 : 0;
    for (auto& one : item) {
        one->node().shift = {aside, 0};
        one->node().alpha = meal.state == Meal::Eaten ? .4f : 1;
    }
    getBtn->say(tr(words[meal.state]), meal.name() + " " + (snack ? meal.when : hoursOf(*meal.row)), open);
}

// --- eating ---

void MealPanel::claim() {
    process().picture().prepare({{"mealBowl2", bowl->node().size}, {"mealLid", bowl->node().size}});
    auto taken = [this, id = main_](const Message&) { eaten(id); };
    Socket->Ask(CMD.ActMeal_reward, {{"id", main_}}, {this, taken});
}

void MealPanel::eaten(int id) {
    auto& events = Data->of<ActivityData>();
    if (!events.checkMealGet(id)) events.mealInfo.getList.push_back(id);
    if (!isActive()) return;
    auto* row = Cache->of<EventTables>().ActMealList[id];
    if (row) main->role->flyHome(row->res, bowl->node());
    SoundUtils::PlaySFX("mugs");
    constexpr float up = .2f, together = 14, stays = 1.6f;
    for (size_t i = 0; i < friends.size(); ++i) { // the friends clink their mugs
        Node& one = friends[i].node();
        const float x = one.pos().x > 0 ? -together : together;
        auto back = [this, &one, x] { process().tween(one, Motion::Shift, Vec2{x, 10}, Vec2{}, .4f, .3f); };
        process().tween(one, Motion::Shift, Vec2{}, Vec2{x, 10}, up).only({this, back});
    }
    // The eaten meal stays for a moment, then the next one is shown.
    chosen_ = row && row->type == act_meal::AtHours ? id : 0;
    show();
    process().after(stays, {this, [this, id] {
                                if (chosen_ == id) choose(0);
                            }});
}
