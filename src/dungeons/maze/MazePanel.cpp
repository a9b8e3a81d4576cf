#include "dungeons/maze/MazePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/RenewHours.h"
#include "data/Prices.h"
#include "data/records/Menus.h"
#include "dungeons/DungeonTables.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/ClockHub.h"
#include "pieces/people/BaseAvatar.h"

static constexpr MazePlace gate{12, 0};            // place of the boss and of the door to the next floor
static constexpr float high = 140, bossHigh = 100; // height of the figures, with space above their heads

static Vec2 feetOf(const MazeBoard& board, MazePlace at) { return board.placeOf(at) + Vec2{0, -14}; }

// --- the window ---

void MazePanel::onCreate() {
    board->build({this, &MazePanel::tap});
    warningDark->node().scale = {2, 2}; // scaled up: at its full size it would block taps
    Tooltip::explain(*tipBtn, tr("Maze.tip"));
    tabBtn.onChange = {this, [this](int tab) {
                           Handler<> back{this, [this, tab] { tabBtn.refused(tab); }};
                           Socket->AskNewest(CMD.Maze_change, {{"type", tab + 1}}, {}, back);
                       }};
    nextBtn->onClick = {this, [this] { tap(gate); }};
    searchBtn->onClick = {this, &MazePanel::search};
    cdBtn->onClick = {this, &MazePanel::clearCooldown};
    lightBtn->onClick = {this, &MazePanel::light};
    clearBtn->onClick = {this, &MazePanel::clearRune};
    lightTxt->show(Cache->setting("maze_light_req"));
    showTabs(Data->role->level);
}

void MazePanel::onEnable() {
    auto& guide = *main->guide;
    guide.bind(board->button("0_12"), {130002});
    guide.bind(boxBtn, {130003}, {}, GuideManager::DOWN, true);
    guide.bind(board->button(gate.name()), {130004}, {}, GuideManager::DOWN, true);
    guide.bind(searchBtn, {130006});
}

void MazePanel::onDisable() { cancelInvokes(); }

void MazePanel::follow(Bindings& bind) { bind(Data->role->level, {this, &MazePanel::showTabs}); }

void MazePanel::ask() { replies.ask(); }

void MazePanel::infoback(const Message& msg) {
    auto& maze = Data->of<MazeData>();
    maze.initData(msg.data());
    maze.init();
    constexpr int firstStep = 130002;
    if (maze.list->find(',') != std::string::npos) main->guide->passed(firstStep); // taken before the game was closed
    if (maze.nowInfo) return show();
    process().log.error("fb_chapter has no floor " + std::to_string(maze.id));
}

void MazePanel::nextback(const Message& msg) {
    notice(tr("MazePanel.Dialog2"), {}, {.title = tr("MazePanel.Dialog1")});
    infoback(msg);
}

// --- the board ---

void MazePanel::beginFloor() {
    auto& maze = Data->of<MazeData>();
    lastType = maze.id;
    oldKind = 0;
    isInit = false;
    bossEvent = {-1, -1};
    showIf(false, door, lockedDoor, bossFire, rune, nextLevelTxt, boss);
    warning->stop();
    warningDark->setActive(false);
    for (auto& s : strip)
        s->setActive(false);
    grow(1, 0);
    tabBtn.choose(std::clamp(int(maze.type), 1, 3) - 1);
    board->begin(maze);
}

void MazePanel::show() {
    auto& maze = Data->of<MazeData>();
    cancelInvoke(&MazePanel::refreshClock);
    invoke(1, &MazePanel::refreshClock, 1);
    refreshClock();
    const std::string type = std::to_string(std::clamp(int(maze.type), 1, 3));
    stage->set("mazebg" + type);
    mist->set("mazeMist" + type);
    title->set(tr("MazePanel.flagTxt", maze.nowInfo->name, maze.nowInfo->floor));
    showSearch();
    boxTxt->set(std::to_string(maze.box_num) + "/" + std::to_string(maze.box_max));
    npcTxt->set(std::to_string(maze.npc_num) + "/" + std::to_string(maze.npc_max));
    if (maze.allFound()) showWaring = true;
    const bool seesAll = maze.show == 1 || Data->role->isSuper;
    if (lastType != maze.id || !board->goesOn(maze, seesAll)) beginFloor();
    showRune();
    if (maze.done == 1) board->unguard();
    board->show(maze, seesAll);
    for (size_t i = 0; i < maze.events->size(); ++i)
        if (auto& event = maze.event_cfgs.get()[i]; event.type == fb_event::Boss) {
            bossEvent = maze.events.get()[i].place();
            bossInfo = event;
        }
    if (maze.done == 1) {
        boss->setActive(false);
        bossFire->setActive(false);
    }
    showDoor();
    showAvatar();
    showBoss();
    lightBtn->enable(maze.show != 1, tr("MazePanel.lit"));
}

void MazePanel::showDoor() {
    auto& maze = Data->of<MazeData>();
    steps->set(maze.done ? "mazeSteps2" : "mazeSteps1");
    if (!maze.done) return;
    bool last = true;
    for (auto& floor : Cache->of<DungeonTables>().FbChapterList)
        if (floor.type == maze.nowInfo->type && floor.floor > maze.nowInfo->floor) last = false;
    const bool shut = !last && Data->role->level < maze.nowInfo->level;
    auto& shown = shut ? lockedDoor : door;
    (shut ? door : lockedDoor)->setActive(false);
    nextLevelTxt->setActive(true);
    nextLevelTxt->set(last   ? tr("MazePanel.lastFloor")
                      : shut ? tr("MazePanel.nextLevelTxt", maze.nowInfo->level)
                             : tr("MazePanel.nextfloorTxt"));
    if (shown->isActive()) return;
    shown->setActive(true);
    process().tween(shown->node(), Motion::Alpha, 0, 1, .5f);
}

void MazePanel::showAvatar() {
    auto& maze = Data->of<MazeData>();
    constexpr float walks = .5f;
    const Vec2 feet = feetOf(*board, {maze.row, maze.col});
    if (avatar->model->model != Data->role->mod.get()) avatar->show(Data->role->mod);
    const Vec2 before = avatar->node().rest();
    avatar->standAt(feet, high);
    const Vec2 there = avatar->node().rest();
    board->lantern(feet, isInit ? walks : 0);
    if (std::exchange(isInit, true)) {
        if (std::abs(there.x - before.x) >= 5)
            avatar->changeDirect = before.x > there.x ? BaseAvatar::Left : BaseAvatar::Right;
        if (there == before) return;
        avatar->changeState = BaseAvatar::walk;
        avatar->node().moveTo(before);
        avatar->showMoveTo(there, {this, [this] { avatar->changeState = BaseAvatar::stand; }}, walks);
    } else {
        avatar->changeDirect = BaseAvatar::Left;
        avatar->changeState = BaseAvatar::stand;
        showWaring = false;
    }
}

void MazePanel::tap(MazePlace at) {
    if (runeMovie->playing()) return;
    if (Data->of<MazeData>().done == 1 && at == gate) {
        Socket->Ask(CMD.Maze_next);
    } else if (bossHears(at)) {
        monsterPanel->show(bossInfo, at);
    } else {
        Socket->Ask(CMD.Maze_run, {{"row", at.row}, {"col", at.col}});
    }
}

bool MazePanel::bossHears(MazePlace at) const {
    auto& maze = Data->of<MazeData>();
    const MazePlace player{maze.row, maze.col};
    const bool near = player == MazePlace{10, 0} || player == MazePlace{12, 2};
    const bool reachable = (bossEvent.row == 12 && bossEvent.col != 14) || bossEvent.col == 2;
    return near && reachable && at == bossEvent && maze.allFound();
}

// --- the boss ---

void MazePanel::showBoss() {
    auto& maze = Data->of<MazeData>();
    if (!maze.allFound() || maze.done == 1 || door->isActive() || boss->isActive() || bossEvent.row < 0) return;
    if (showWaring)
        main->addShowList({this, &MazePanel::bossComes}); // after announcements of new items
    else
        bossComes();
}

void MazePanel::bossComes() {
    if (!isActive()) return; // the player has closed the panel meanwhile
    auto& maze = Data->of<MazeData>();
    if (!maze.allFound() || maze.done == 1 || boss->isActive() || bossEvent.row < 0) return;
    boss->pose(bossInfo.icon, {.feet = feetOf(*board, gate), .high = bossHigh, .looks = BaseAvatar::Right});
    boss->node().depth = -1000; // a hero nearby stands in front of him
    board->guardAt(gate);
    bossFire->setActive(true);
    process().tween(bossFire->node(), Motion::Scale, Vec2{.6f, .1f}, Vec2{1, 1}, .4f).with(Ease::OutBack);
    if (showWaring) invoke(.3f, &MazePanel::warn);
}

// The picture gets dark, and two strips cross it and close to a line.
void MazePanel::warn() {
    if (!showWaring) return;
    constexpr float left = -410, right = 410, runs = 2, closes = 1.5f;
    Node &one = strip[0], &two = strip[1];
    const float y1 = one.rest().y, y2 = two.rest().y;
    for (Node* s : {&one, &two})
        s->scale = {1, 1};
    process().sound().effect("warning");
    warning->play({
        {warningDark, Motion::Alpha, 0, 1, .5f},
        {one, Motion::Place, Vec2{left, y1}, Vec2{right, y1}, runs, 0, Ease::Linear},
        {two, Motion::Place, Vec2{right, y2}, Vec2{left, y2}, runs, 0, Ease::Linear},
        {one, Motion::Scale, Vec2{1, 1}, Vec2{1, 0}, .5f, closes},
        {two, Motion::Scale, Vec2{1, 1}, Vec2{1, 0}, .5f, closes},
        {warningDark, Motion::Alpha, {}, 0, .5f, closes},
    });
    warning->then({this, [this] {
                       warningDark->setActive(false);
                       for (auto& s : strip)
                           s->setActive(false);
                   }});
}

// --- runes ---

void MazePanel::showRune() {
    const int kind = Data->of<MazeData>().kind;
    if (!kind || kind == oldKind) return;
    oldKind = kind;
    if (!isInit) return; // it was found before: nothing changes
    grow(kind == 3 ? 1.5f : kind == 5 ? .7f : 1, .5f);
    playRune(kind, kind <= 5 ? tr("MazePanel.showStr.result" + std::to_string(kind)) : "");
    if (kind != 1) return;
    whiteLight->setActive(true);
    whiteLight->node().moveTo(avatar->node().rest());
    auto fades = [this] { whiteLight->setActive(false); };
    process().tween(whiteLight->node(), Motion::Scale, Vec2{1, 1}, Vec2{20, 20}, .6f).only({this, fades});
}

void MazePanel::grow(float size, float seconds) {
    const float feet = BaseAvatar::middleOf({}, high).y; // below the middle of the figure
    Node& n = avatar->node();
    process().tweenTo(n, Motion::Scale, Vec2{size, size}, seconds);
    process().tweenTo(n, Motion::Shift, Vec2{0, feet * (size - 1)}, seconds);
}

void MazePanel::playRune(int kind, const std::string& text) {
    const std::string name = "fuwen" + std::to_string(kind);
    const Vec2 at = avatar->node().rest(), above = board->node().rest() + at;
    rune->set(name);
    rune->node().moveTo(at);
    runeSign->set(name);
    runeSign->node().moveTo(above + Vec2{0, 66});
    runeTxt->set(text);
    runeTxt->node().moveTo({std::clamp(above.x, -150.f, 150.f), above.y + 76});
    runeMovie
        ->play({
            {rune, Motion::Scale, Vec2{.2f, .2f}, Vec2{1.6f, 1.6f}, .5f, 0, Ease::OutBack},
            {rune, Motion::Turn, 0, 90, .9f},
            {rune, Motion::Alpha, 1, 0, .4f, .5f},
        })
        .then({this, [this] {
                   rune->setActive(false);
                   pop(runeTxt->node());
               }});
    pop(runeSign->node());
}

void MazePanel::pop(Node& what) { // rises, stays long enough to be read, and disappears
    what.setActive(true);
    auto& moves = what.need<Moves>();
    moves.play({{what, Motion::Shift, Vec2{}, Vec2{0, 50}, .2f},
        {what, Motion::Scale, Vec2{.35f, .35f}, Vec2{1, 1}, .2f}, {what, Motion::Alpha, 1, 1, .2f}});
    moves.after(.8f, {{what, Motion::Scale, {}, Vec2{.35f, .35f}, .15f}, {what, Motion::Alpha, {}, .2f, .15f}});
    moves.then({this, [&what] { what.setActive(false); }});
}

void MazePanel::clearRune() {
    const int kind = Data->of<MazeData>().kind;
    if (kind != 4 && kind != 5) return Tip->show(tr("MazePanel.DiamondsDialog.Tip"));
    auto cleared = [this](const Message&) {
        Data->of<MazeData>().kind = 0;
        grow(1, .5f);
        playRune(3, tr("MazePanel.fuTxt"));
        ask(); // the boss, too, is as strong as before
    };
    Handler<> pay{this, [this, cleared] { Socket->Ask(CMD.Maze_clear, {}, {this, cleared}); }};
    confirmSpend(DiamondsTip::MazeClear, tr("MazePanel.DiamondsDialog.prompt3", priceOf("fb_debuff_clear")), pay);
}

// --- the three mazes ---

void MazePanel::showTabs(const int& level) {
    for (int maze : {2, 3}) {
        auto* menu = Cache->MenusList["MazePanel" + std::to_string(maze)];
        Node& tab = tabBtn[size_t(maze - 1)].node();
        if (menu && level >= menu->level)
            tab.setActive(true);
        else if (lastType == 0)
            tab.setActive(false);
    }
}

// --- treasure ---

int MazePanel::restCount(int maze) const {
    auto free = StringUtil::Split(Cache->setting("fb_treasure_free_num"), ';');
    const size_t i = size_t(maze - 1);
    return (i < free.size() ? toNumber(free[i]) : 0) - Data->of<MazeData>().searches(maze);
}

int64_t MazePanel::searchPrice() const {
    const int rest = restCount(Data->of<MazeData>().type);
    return rest > 0 ? 0 : priceOf(Cache->of<DungeonTables>().FbSearchList, 1 - rest, &fb_search::gold);
}

void MazePanel::showSearch() {
    auto& role = *Data->role;
    const int type = Data->of<MazeData>().type, rest = std::max(0, restCount(type));
    searchBtn->node().at("Label").need<Label>().set(tr("MazePanel.str" + std::to_string(type), rest));
    searchSign->show(rest);
    priceTxt->setActive(!rest);
    priceTxt->show(rest ? "" : "2:gold:" + std::to_string(searchPrice()));
    chest->set("mazeChest" + std::to_string(type));
    Property<int>* left[] = {&role.maze1, &role.maze2, &role.maze3};
    for (int maze = 1; maze <= 3; ++maze) {
        *left[maze - 1] = restCount(maze);
        tabBtn.dot(maze - 1, maze == type ? 0 : std::max(0, restCount(maze)));
    }
}

void MazePanel::search() {
    Handler<> go{this, [this] { Socket->Ask(CMD.Maze_search, {}, {this, &MazePanel::searchback}); }};
    if (restCount(Data->of<MazeData>().type) > 0) return go();
    Subject price{this, [this] { return searchPrice(); }};
    confirmSpend(DiamondsTip::MazeSearch, tr("MazePanel.DiamondsDialog.prompt4", searchPrice()), go, price);
}

void MazePanel::searchback(const Message& msg) {
    auto& maze = Data->of<MazeData>();
    maze.initData(msg.data());
    maze.init();
    process().tween(chest->node(), Motion::Scale, Vec2{1.25f, .8f}, Vec2{1, 1}, .4f).with(Ease::OutBack);
    if (maze.crit > 1) {
        critTxt->set(tr("MazePanel.showTxt", maze.crit.get()));
        critTxt->setActive(true);
        auto& moves = critTxt->node().need<Moves>();
        moves.play({{critTxt, Motion::Scale, Vec2{10, 10}, Vec2{1, 1}, .15f}});
        moves.after(2, {this, [this] { critTxt->setActive(false); }});
    }
    showSearch();
}

// --- waiting times ---

int64_t MazePanel::tired() const { return std::max(0, Data->of<MazeData>().expire - Data->role->now()); }

static std::string comingHour(const std::vector<std::string>& hours, int now) {
    const std::string* next = nullptr;
    for (auto& hour : hours)
        if (toNumber(hour) >= now && (!next || toNumber(hour) < toNumber(*next))) next = &hour;
    return next ? *next : hours.empty() ? "" : hours.front();
}

void MazePanel::refreshClock() {
    const int64_t left = tired();
    const bool much = left >= Cache->number("fb_cd_time");
    cdTxt->set(tr("MazePanel.cdTxt", much ? "[FF6060]" : "[FFFFFF]", StringUtil::timeFormat(double(left))));
    cdBtn->enable(left > 0);
    const int hour = hourOfDay();
    const std::string next = comingHour(StringUtil::Split(Cache->setting("fb_searching_refresh_time"), ';'), hour);
    awardCDTxt->set(next.empty() ? "" : tr("MazePanel.awardCDTxt", next));
    const std::string before = std::exchange(oldTime, next);
    if (!before.empty() && before != next) ask(); // there are new free searches
}

void MazePanel::clearCooldown() {
    const int64_t minutes = (tired() + 59) / 60;
    if (minutes < 1) return;
    auto cleared = [this](const Message&) {
        Data->of<MazeData>().expire = 0;
        refreshClock();
    };
    Handler<> pay{this, [this, cleared] { Socket->Ask(CMD.Maze_clearcd, {}, {this, cleared}); }};
    confirmSpend(DiamondsTip::MazeCD, tr("MazePanel.DiamondsDialog.prompt1", priceOf("fb_clearcd_cost") * minutes),
        pay);
}

void MazePanel::light() {
    auto lit = [this](const Message&) {
        auto& maze = Data->of<MazeData>();
        maze.show = 1;
        if (maze.nowInfo) show();
    };
    Handler<> pay{this, [this, lit] { Socket->Ask(CMD.Maze_show, {}, {this, lit}); }};
    confirmSpend(DiamondsTip::MazeLight, tr("MazePanel.DiamondsDialog.prompt2", priceOf("maze_light_req")), pay);
}
