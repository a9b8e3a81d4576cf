#include "worldwar/society/news/Wow3TargetPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/WelfareHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/news/WorldNewsTables.h"

// New chests fall onto the sand.
static int showChests(const WarChests& chests, const std::vector<Task>& tasks) {
    const int ready = int(std::ranges::count(tasks, ClaimButton::Open, &Task::state));
    for (size_t i = 0; i < chests.size(); ++i) {
        const bool there = int(i) < ready, fresh = there && !chests[i].isActive();
        chests[i].set("seasonChest" + std::to_string(i + 1));
        chests[i].setActive(there);
        constexpr float high = 70, seconds = .35f;
        Node& node = chests[i].node();
        if (fresh)
            node.process().tween(node, Motion::Shift, Vec2{0, high}, Vec2{}, seconds, .1f * float(i)).with(Ease::In);
    }
    return ready;
}

// A chest springs open, and its contents fly away.
static void openChest(const WarChests& chests, const std::string& res) {
    constexpr float large = 1.5f, seconds = .4f;
    Node& chest = chests[0].node();
    chest.process().tween(chest, Motion::Scale, Vec2{large, large}, Vec2{1, 1}, seconds);
    chest.process().tween(chest, Motion::Flash, 1, 0, seconds);
    Services::main->welfare->gather(res, chest);
}

void WarTarget::show(const Task& task) {
    constexpr int open = 11, emptied = 12;
    const bool waits = task.state == ClaimButton::Open, claimed = task.state == ClaimButton::Claimed;
    const float part = std::clamp(float(task.num) / float(std::max<int64_t>(task.max, 1)), 0.f, 1.f);
    chest->set("warDugChest" + std::to_string(waits ? open : claimed ? emptied : int(part * 9)));
    rays->setActive(waits);
    descTxt->setActive(false); // the same number as a bar
    countTxt->set(std::to_string(task.num) + "/" + std::to_string(task.max));
    countTxt->letters = task.num >= task.max ? "green" : "white";
    constexpr size_t beside = 3; // more gifts take the whole width, above a smaller chest
    process().layouts().arrange(*this, "many", ResInfo::str2list(task.res).size() > beside);
    gifts->show(task.res);
    gifts->node().alpha = claimed ? .5f : 1;
}

static void dig(TaskItem& row, const Task& task) {
    row.node().need<WarTarget>().show(task);
    if (task.state == ClaimButton::Open) return;
    Dress& button = row.getBtn->node().dress;
    button.look = "plain"; // light, so that it doesn't stand out from the sand
    button.fixed = true;
}

// --- the tabs ---

std::array<Wow3TargetTab*, Wow3TargetTabsPanel::count> Wow3TargetTabsPanel::all() const {
    return {tabBtn1.get(), tabBtn10.get(), tabBtn13.get(), tabBtn14.get(), tabBtn4.get(), tabBtn5.get(), tabBtn6.get(),
        tabBtn3.get()};
}

void Wow3TargetTabsPanel::caption() { // brown ink for the golden tab
    constexpr const char* captions[] = {"Wow3WonderfulRankPanel.titleTxt.1", "Wow3WonderfulRankPanel.titleTxt.2",
        "Wow3WonderfulRankPanel.titleTxt.3", "Wow3WonderfulRankPanel.titleTxt.4", "Wow3WonderfulRankPanel.titleTxt.5",
        "Wow3WonderfulRankPanel.titleTxt.6", "Wow3WonderfulRankPanel.titleTxt.7", "Wow3RuleMsgPanel.titleTxt"};
    for (size_t i = 0; auto* tab : all()) {
        tab->txt->set(tr(captions[i++]));
        tab->txt->color = tab->itself->on() ? Color{92, 48, 10} : Color{255, 255, 255};
    }
}

void Wow3TargetTabsPanel::place() {
    constexpr float room = 636;
    int many = 0;
    for (auto* tab : all())
        many += tab->node().active();
    const float each = room / float(std::max(many, 1));
    float x = (each - room) / 2;
    for (auto* tab : all()) {
        if (!tab->node().active()) continue;
        tab->node().moveTo({x, 0});
        x += each;
    }
}

// --- targets ---

void Wow3WonderfulRankPanel::onCreate() {
    list->dress = {this, dig};
    list->order = TaskList::AsGiven;
}

void Wow3WonderfulRankPanel::turnTo(int type) {
    type_ = type;
    constexpr const char* settings[] = {"wow_personal_achievement_des", "wow_alliance_achievement_des",
        "wow_world_achievement_des", "wow_limit_achievement_des"};
    titleTxt->set(tr("Wow3WonderfulRankPanel.titleTxt." + std::to_string(type)));
    descTxt->set(Cache->setting(settings[type - 1]));
    timeTxt->set("");
    closeTimeTxt->set("");
    countTxt->set("");
    showChests(chest, {});
    list->fill({});
    if (isActive()) ask(); // otherwise it asks when it is shown
}

void Wow3WonderfulRankPanel::ask() { Socket->AskNewest(CMD.WorldWar_getTargetList, {{"type", type_}}, {}); }

void Wow3WonderfulRankPanel::show(const Message& msg) {
    const Json data = msg.data();
    if (data["type"].number() != type_) return; // the player has changed the page
    const auto targets = msg.as<std::vector<WorldWarSocietyData::TargetInfo>>("list");
    Data->of<WorldWarSocietyData>().countWaiting(type_, targets);
    const std::string start = data["start"].text(), end = data["end"].text(), close = data["close"].text();
    const bool always = start.empty() || end.empty();
    auto span = [&](const char* key, const std::string& until) {
        return tr(key, always ? tr("Wow3WonderfulRankPanel.always") : start + " - " + until);
    };
    timeTxt->set(span("Wow3WonderfulRankPanel.timeTxt", end));
    closeTimeTxt->set(span("Wow3WonderfulRankPanel.closeTimeTxt", close));

    std::vector<Task> tasks;
    for (auto& target : targets) {
        auto claimed = [this, type = type_, res = target.res](const Message&) {
            --Data->of<WorldWarSocietyData>().waiting[type];
            openChest(chest, res);
            if (type == type_) ask();
        };
        auto* row = target._info();
        Handler<> go;
        if (row && !row->panelname.empty())
            go = {this, [menu = row->panelname, science = row->sciencepanel] {
                      main->town->indexPanel->showWow3PanelByName(menu, science);
                  }};
        const auto state = ClaimButton::State(target.state);
        const bool waits = state == ClaimButton::Open; // it stands before all that came earlier
        tasks.insert(waits ? tasks.begin() : tasks.end(),
            {
                .title = target.desc,
                .num = target.num,
                .max = target.max,
                .res = target.res,
                .state = state,
                .claim = {CMD.WorldWar_fetchTargetRes, {{"id", target.id}}, {this, claimed}},
                .go = go,
            });
    }
    const int ready = showChests(chest, tasks);
    countTxt->set(ready ? tr("Wow3WonderfulRankPanel.countTxt", ready) : tr("Wow3WonderfulRankPanel.countTxt.none"));
    if (list->used) list->node().renew(); // another one may stand where the last reward was claimed
    list->update(std::move(tasks));
    auto leads = [](auto& row) { return row.goBtn->isActive(); };
    if (auto* row = list->find(leads); row && type_ == Personal) main->guide->bind(row->goBtn, {161004});
    changed();
}

// --- rules ---

void Wow3RuleMsgPanel::onEnable() {
    MsgTxt->set(Cache->setting("wow_help"));
    reader->pose("ailin", {{196, -440}, 190, "point"});
}

// --- login days ---

void WowLoginRewardPanel::onCreate() { list->dress = {this, dig}; }
void WowLoginRewardPanel::onEnable() { renew(); }

void WowLoginRewardPanel::renew() {
    list->order = TaskList::AsGiven; // the model has sorted them
    auto days = tasks();
    showChests(chest, days);
    list->fill(std::move(days)); // a day that was just claimed is the last one now
    auto& login = Data->of<WorldWarSocietyData>()._loginInfo;
    closeTimeTxt->set(login ? tr("WowLoginRewardPanel.closeTimeTxt", login->end_time) : "");
    countTxt->set(login ? tr("WowLoginRewardPanel.countTxt", login->days) : "");
}

std::vector<Task> WowLoginRewardPanel::tasks() {
    auto& login = Data->of<WorldWarSocietyData>()._loginInfo;
    std::vector<Task> all;
    if (!login) return all;
    for (auto& day : login->reward) {
        auto claimed = [this, res = day.res](const Message&) { // the model already knows it
            openChest(chest, res);
            renew();
            changed();
        };
        all.push_back({
            .title = tr("WowLoginRewardPanel.dayTxt", day.id),
            .num = login->days,
            .max = day.id,
            .res = day.res,
            .state = ClaimButton::State(day.state),
            .claim = {CMD.WorldWar_loginReward, {{"day", day.id}}, {this, claimed}},
        });
    }
    return all;
}

// --- the screen ---

void Wow3TargetPanel::onCreate() {
    tabs->returnBtn->onClick = {this, [] { main->worldSociety->wow3TargetPanel.leave(); }};
    for (auto* tab : tabs->all()) {
        tab->itself->group = true;
        tab->itself->onChange = {this, [this, tab](bool) { turnTo(*tab); }};
    }
    wonderPanel->changed = loginRewardPanel->changed = {this, &Wow3TargetPanel::showTips};
}

void Wow3TargetPanel::onEnable() {
    showTabs();
    tabs->tabBtn1->itself->set(true);
    turnTo(*tabs->tabBtn1);
    main->guide->bind(tabs->tabBtn6->itself, {161002});
    main->guide->bind(tabs->tabBtn1->itself, {161003});
}

void Wow3TargetPanel::onDisable() {
    if (auto* war = main->worldMap->worldWarPanel.get()) war->showTargets(Data->of<WorldWarSocietyData>().rewards());
}

void Wow3TargetPanel::showTabs() {
    auto& login = Data->of<WorldWarSocietyData>()._loginInfo;
    tabs->tabBtn4->setActive(login && login->open == 1);
    tabs->tabBtn14->setActive(Data->of<WorldWarData>().target_open == 1);
    tabs->place();
}

void Wow3TargetPanel::showTips() {
    auto& society = Data->of<WorldWarSocietyData>();
    auto dot = [&](Wow3TargetTab& tab, int type) { tab.tipNum->show(tab.itself->on() ? 0 : society.rewardsAt(type)); };
    dot(*tabs->tabBtn1, Wow3WonderfulRankPanel::Personal);
    dot(*tabs->tabBtn10, Wow3WonderfulRankPanel::Alliance);
    dot(*tabs->tabBtn13, Wow3WonderfulRankPanel::World);
    dot(*tabs->tabBtn14, Wow3WonderfulRankPanel::Limited);
    dot(*tabs->tabBtn4, WorldWarSocietyData::loginTip);
}

void Wow3TargetPanel::turnTo(Wow3TargetTab& tab) {
    const std::pair<Wow3TargetTab*, int> types[] = {{tabs->tabBtn1.get(), Wow3WonderfulRankPanel::Personal},
        {tabs->tabBtn10.get(), Wow3WonderfulRankPanel::Alliance}, {tabs->tabBtn13.get(), Wow3WonderfulRankPanel::World},
        {tabs->tabBtn14.get(), Wow3WonderfulRankPanel::Limited}};
    for (auto [one, type] : types)
        if (one == &tab) {
            wonderPanel->turnTo(type);
            showPanel(wonderPanel->node());
        }
    if (&tab == tabs->tabBtn3.get()) showPanel(ruleMsgPanel->node());
    if (&tab == tabs->tabBtn4.get()) showPanel(loginRewardPanel->node());
    if (&tab == tabs->tabBtn5.get()) showPanel(cityRankPanel->node());
    if (&tab == tabs->tabBtn6.get()) showPanel(SeasonPanel->node());
    showTips(); // the tab that was left may still have something
    tabs->caption();
}

void Wow3TargetPanel::showPanel(Node& page) {
    for (Node* one : {&wonderPanel->node(), &ruleMsgPanel->node(), &cityRankPanel->node(), &loginRewardPanel->node(),
             &SeasonPanel->node()})
        if (one != &page) one->setActive(false);
    page.setActive(true);
}
