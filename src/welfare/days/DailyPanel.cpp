#include "welfare/days/DailyPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"
#include "welfare/days/Morning.h"

static WelfareTables& tables() { return Services::Cache->of<WelfareTables>(); }

// --- a patch ---

void DailyActiveItem::onCreate() {
    itself->onClick = {this, [this] {
                           if (record_) panel_->showDesc(*record_);
                       }};
    goBtn->onClick = {this, &DailyActiveItem::go};
}

void DailyActiveItem::go() {
    if (record_) main->town->indexPanel->showPanelByMenu(record_->menu);
}

void DailyActiveItem::show(const act_active_day& record, const State& state) {
    record_ = &record;
    const bool grown = Data->role->level >= record.open_level;
    open_ = grown && state.over.empty() && state.left > 0;
    icon->set(record.icon);
    icon->grey = !open_;
    nameTxt->set(record.name);
    countTxt->set(state.count);
    countTxt->setActive(grown);
    countTxt->letters = open_ ? "gold" : "silver";
    timeTxt->set(!grown               ? tr("DailyActiveItem.countTxt", record.open_level)
                 : state.over.empty() ? record.time_desc
                                      : state.over);
    timeTxt->color = open_ ? Color{255, 250, 236} : Color{88, 74, 112};
    goBtn->enable(state.over.empty());
}

void DailyActiveItem::sleep(bool on) {
    cat->setActive(on);
    icon->setActive(!on);
}

// --- a chest ---

void DailyActiveBox::show(const act_active_box* row) {
    info = row;
    setActive(row);
}

void DailyActiveBox::showPoint(int points) {
    if (!info) return;
    const bool ready = !isOpen && points >= info->active_point;
    const int which = std::clamp(info->id, 1, 5);
    chest->set("morningChest" + std::to_string(which * 10 + (isOpen ? 2 : ready ? 1 : 0)));
    roundLight->setActive(ready);
    getTxt->setActive(ready);
    countTxt->setActive(!isOpen);
    countTxt->set(std::to_string(info->active_point));
}

// --- the tasks ---

std::vector<Task> tasksOfToday() {
    std::vector<Task> tasks;
    for (auto& task : Services::Data->of<WelfareData>().activeInfo.list) {
        auto& row = *task.actInfo;
        tasks.push_back({
            .icon = row.icon,
            .title = row.title,
            .tag = tr("DailyActiveScrollItem.activeTxt", row.active_point),
            .num = task.num,
            .max = task.max,
            .res = row.res,
            .state = task.done() ? ClaimButton::Open : ClaimButton::NotYet,
            .claim = {Services::CMD.ActActive_reward, {{"id", task.id}}},
            .menu = row.menu,
            // Tasks without a menu entry are on the road below the town.
            .go = row.menu.empty() ? Handler<>(Services::main.get(), [] { Services::main->showIndexPanel(); })
                                   : Handler<>(),
        });
    }
    return tasks;
}

// --- the panel ---

void DailyPanel::onCreate() {
    girl->pose(Data->role->icon,
        {.feet = {-34, -104}, .high = 356, .does = "wake", .shadow = false, .looks = BaseAvatar::Left});
    for (size_t i = 0; i < box.size(); ++i) {
        box[i].show(tables().ActActiveBoxList[int(i) + 1]);
        box[i].itself->onClick = {this, [this, i] { tapBox(i); }};
        const float points = box[i].info ? float(box[i].info->active_point) : 0;
        box[i].node().moveTo({Morning::placeOf(points), 234});
    }
    btn.onChange = {this, &DailyPanel::turn};
    titleTxt->set("");
    sayTxt->set("");
}

void DailyPanel::onEnable() {
    bool reached = false; // new players have tasks before the first mode is open
    for (auto& door : tables().ActActiveDayList)
        reached |= Data->role->level >= door.open_level;
    if (!reached) btn.choose(1);
    turn(btn.chosen());
}

void DailyPanel::showTasks() {
    btn.choose(1);
    turn(1);
}

void DailyPanel::onDisable() {
    if (!main || !main->isActive()) return; // the session is ending
    Data->role->act_active = 0;
    btn.choose(0);
    hideTip();
}

// --- the game modes ---

void DailyPanel::onQuick(const Message& msg) {
    const Json told = msg.data();
    auto num = [&](const char* name) { return told[name].number(); };
    auto of = [](int left, const std::string& all) { return std::to_string(left) + "/" + all; };
    auto over = [&](const char* open, const std::string& why) { return num(open) ? std::string() : why; };
    const std::string begins = StringUtil::Split(Cache->setting("league_war_endorse_time") + ",", ',').front(),
                      ended = tr("DailyActiveItem.endTxt.2");
    const DailyActiveItem::State states[] = {
        {num("rich"), of(num("rich"), Cache->setting("rich_default_num"))},
        {num("maze"), tr("DailyPanel.activeItem2", num("maze"))},
        {num("friendwar"), of(num("friendwar"), std::to_string(num("friendwar_max")))},
        {num("leaguewar"), of(num("leaguewar"), Cache->setting("league_war_life_limit")),
            over("leaguewar_open", tr("DailyActiveItem.endTxt.1", begins))},
        {num("arena"), of(num("arena"), Cache->setting("arena_free_num")), over("arena_open", ended)},
        {num("ladder_card"), of(num("ladder_card"), Cache->setting("ladder_card_num")), over("ladder_open", ended)},
    };
    int open = 0, bits = 0;
    bool asleep = false;
    for (size_t i = 0; i < activeItem.size(); ++i) {
        auto* row = tables().ActActiveDayList[int(i) + 1];
        activeItem[i].setActive(row);
        if (!row) continue;
        activeItem[i].show(*row, states[i]);
        open += activeItem[i].open();
        bits |= int(activeItem[i].open()) << i;
        const bool closed = !activeItem[i].open();
        activeItem[i].sleep(closed && !asleep); // only on the first closed one
        asleep |= closed;
    }
    quilt->set("morningQuilt" + std::to_string(bits));
    open_ = open;
    showLeft();
}

void DailyPanel::showLeft() {
    if (open_ < 0) return; // not known yet
    const bool tasks =
        std::ranges::any_of(Data->of<WelfareData>().activeInfo.list, [](auto& task) { return !task.done(); });
    const bool modes = open_ && (btn.chosen() == 0 || !tasks);
    titleTxt->set(
        modes ? tr("DailyPanel.title", open_) : tr(tasks ? "DailyPanel.title.tasks" : "DailyPanel.title.done"));
}

void DailyPanel::showDesc(const act_active_day& record) {
    tell(tr("DailyPanel.descTxt", record.desc, record.time_desc), record.reward_icon, ItemBox::NoNumber);
}

// --- points and chests ---

void DailyPanel::onInfo(const Message& msg) {
    auto& welfare = Data->of<WelfareData>();
    welfare.initActive(msg.data());
    for (auto& chest : box)
        chest->isOpen =
            chest->info && std::ranges::find(welfare.activeInfo.box, chest->info->id) != welfare.activeInfo.box.end();
    tipActive->show(Data->role->act_active, btn.chosen() == 0);
    showActive();
    showPoint();
    speak();
}

void DailyPanel::showActive() {
    auto& tasks = Data->of<WelfareData>().activeInfo.list;
    std::ranges::stable_sort(tasks, {}, [](auto& task) { return task.actInfo->show_id; });
    list->update(tasksOfToday());
    showLeft();
}

void DailyPanel::showPoint() {
    const int points = std::clamp(Data->of<WelfareData>().activeInfo.point, 0, 100),
              before = std::exchange(points_, points);
    for (auto& chest : box)
        chest->showPoint(points);
    pointTxt->set(std::to_string(points));
    const Vec2 place{Morning::placeOf(float(std::clamp(points, 12, 88))), Morning::sunrise};
    const std::string room = "morningRoom" + std::to_string(points), shelf = "morningSill" + std::to_string(points);
    if (before < 0) {
        stage->set(room);
        sill->set(shelf);
        sun->node().moveTo({-300, place.y - 60}); // it rises when the panel opens
    } else if (before != points) {
        stage->fadeTo(room);
        sill->fadeTo(shelf);
    }
    process().tweenTo(sun->node(), Motion::Place, place, .5f, .1f).with(Ease::InOut);
}

static std::string whenMoreTasksCome() {
    const act_active* next = nullptr;
    for (auto& task : tables().ActActiveList)
        if (task.level_limit > Services::Data->role->level && (!next || task.level_limit < next->level_limit))
            next = &task;
    return next ? tr("DailyPanel.sayTxt.level", next->level_limit) : tr("DailyPanel.sayTxt.tomorrow");
}

void DailyPanel::speak() { // tells how many points the next chest needs, or that today's tasks don't bring as many
    auto next = std::ranges::find_if(box, [](auto& chest) { return chest->info && !chest->isOpen; });
    if (next == box.end()) return sayTxt->set(tr("DailyPanel.sayTxt.done"));
    auto& active = Data->of<WelfareData>().activeInfo;
    const int missing = (*next)->info->active_point - active.point;
    if (missing <= 0) return sayTxt->set(tr("DailyPanel.sayTxt.ready"));
    int ahead = 0;
    for (auto& task : active.list)
        ahead += task.actInfo->active_point;
    sayTxt->set(missing > ahead ? whenMoreTasksCome() : tr("DailyPanel.sayTxt", missing, (*next)->info->id));
}

void DailyPanel::turn(int side) { // switches between the modes (0) and the tasks (1)
    hideTip();
    btn[0].node().dress.look = side == 0 ? "primary" : "button";
    btn[1].node().dress.look = side == 1 ? "primary" : "button";
    if (side == 1) Data->role->act_active.update(0);
    tipActive->show(Data->role->act_active, side == 0);
    showLeft();
}

void DailyPanel::tapBox(size_t i) {
    auto& chest = box[i];
    if (!chest.info) return;
    if (!chest.isOpen && Data->of<WelfareData>().activeInfo.point >= chest.info->active_point)
        return void(Socket->AskInTurn(CMD.ActActive_box, {{"id", chest.info->id}}));
    const char* state = chest.isOpen ? "DailyPanel.openTxt" : "DailyPanel.needTxt";
    tell(tr(state, chest.info->active_point), chest.info->reward, ItemBox::WithNumber);
}

void DailyPanel::tell(const std::string& what, std::string_view res, ItemBox::Number number) {
    needTxt->set(what);
    showItems(rewards, res, number);
    resTip->setActive(true);
    process().tween(*resTip, Motion::Alpha, 0, 1, .15f);
    cancelInvoke(&DailyPanel::hideTip);
    invoke(4, &DailyPanel::hideTip);
}

// --- claimed rewards ---

void DailyPanel::onReward(const Message& msg) {
    const int id = msg.data()["oldid"].number();
    auto& welfare = Data->of<WelfareData>();
    auto& info = welfare.activeInfo;
    if (auto* row = tables().ActActiveList[id]) main->welfare->gather(row->res, list->node());
    info.point = msg.data()["point"].number(info.point);
    welfare.updateActive(id);
    showActive();
    showPoint();
    speak();
}

void DailyPanel::onBox(const Message& msg) {
    hideTip();
    const int id = msg.data()["id"].number();
    for (auto& chest : box) {
        if (!chest->info || chest->info->id != id) continue;
        Data->of<WelfareData>().activeInfo.box.push_back(id);
        chest->isOpen = true;
        process().tween(chest->chest->node(), Motion::Scale, Vec2{1.25f, .85f}, Vec2{1, 1}, .3f).with(Ease::OutBack);
        main->welfare->gather(chest->info->reward, chest->node());
    }
    showPoint();
    speak();
}
