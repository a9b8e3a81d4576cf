#include "hub/town/IndexPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/SmallParts.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/system/Numbers.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanelParts.h"

// --- doors and their locks ---

void LockSign::show(const std::string& when, const std::string& tip) {
    tip_ = tip;
    Node &n = node(), &around = *n.parent();
    n.size = around.size;
    n.moveTo({});
    n.dress.hint = "free";
    const bool told = around.get<TownDoor>() || around.size.x < 60; // a small button has no room for it
    lock->setActive(!told);
    limitTxt->setActive(!told);
    lock->set("lock");
    limitTxt->set(when);
    // Placed above the door's name, side by side.
    float icon = n.size.y < 100 ? 22 : 30, half = (limitTxt->measure().x + icon) / 2, foot = 48 - n.size.y / 2;
    lock->node().size = {icon, icon};
    lock->node().moveTo({icon / 2 - half, foot});
    limitTxt->node().moveTo({icon - half + limitTxt->node().size.x / 2, foot - 2});
    auto explain = [this] {
        if (!tip_.empty()) Tip->show(tip_, 24);
    };
    IndexPanel::RegistUIButton(*itself, {this, explain});
    n.setActive(true);
}

Button* IndexPanel::button(std::string_view name) const {
    Node* n = ToolKit::getKid(name, node());
    return n ? n->get<Button>() : nullptr;
}

// While an app store examines the game, three houses get other pictures.
static void disguise(const IndexPanel& town) {
    static constexpr std::pair<const char*, const char*> pictures[] = {{"recuitBtn", "examinebutton1"},
        {"activityBtn", "examinebutton2"}, {"taskBtn", "examinebutton3"}};
    for (auto& [button, picture] : pictures)
        town.button(button)->node().at("~face").need<Sprite>().set(picture);
}

TownDoor::Kind IndexPanel::kindOf(const Button& door) const {
    for (auto* b : {&heroBtn, &equipBtn, &challengeBtn, &packBtn, &chatBtn})
        if (*b == &door) return TownDoor::Dock;
    for (auto* b : {&signBtn, &emailBtn, &firendsBtn})
        if (*b == &door) return TownDoor::Edge;
    return TownDoor::House;
}

void IndexPanel::onCreate() {
    if (GlobalTools::current().isReviewBuild) disguise(*this);
    for (auto& row : main->rows().menus()) {
        if (row.button.empty()) continue;
        Lantern* lantern = row.lantern.empty() ? nullptr : &lanterns->add(row);
        Button* b = lantern ? lantern->button.get() : button(row.button);
        if (!b) {
            tell("the town has no button \"" + std::string(row.button) + '"');
            continue;
        }
        if (bool heavy = b->node().size.y > 100; heavy) b->sound = "clickStone";
        Node* dot = b->node().find("tipNum");
        TownDoor* look = b->node().parent() == &node() ? &b->node().add<TownDoor>() : nullptr;
        if (look) look->begin(kindOf(*b));
        levelMenu.push_back({&row, b, dot ? dot->get<TipSign>() : nullptr, look, lantern});
        RegistUIButton(*b, {this, [this, place = levelMenu.size() - 1] { enter(levelMenu[place]); }});
    }
}

void IndexPanel::RegistUIButton(Button& button, Handler<> action) {
    button.onClick = UIEventListenerExtension::guarded(std::move(action));
}

void IndexPanel::enter(Door& door) {
    const MenuRow& row = *door.row;
    if (row.event.fresh && *row.event.state == row.event.fresh) *row.event.state = row.event.seen;
    bool challenge = door.button == challengeBtn.get();
    show(door); // removes the dot of a new event; other reasons for a dot stay
    if (door.lantern) lanterns->visited(*door.lantern);
    auto open = row.open;
    open();
    if (!challenge) showBottomMask(false);
}

// --- levels ---

void IndexPanel::tell(const std::string& mistake) {
    if (told.insert(mistake).second) process().log.error(mistake);
}

bool IndexPanel::checkLevelOpen(std::string_view menu) {
    auto* row = Cache->MenusList[menu];
    return row && Data->role->level >= row->level;
}

bool IndexPanel::reached(std::string_view menu, bool unlisted) {
    if (menu.empty()) return true;
    if (Cache->MenusList[menu]) return checkLevelOpen(menu);
    if (Cache->MenusList.Count()) // otherwise the tables have not come yet
        tell("the table menus has no \"" + std::string(menu) + "\": it is " + (unlisted ? "open to all" : "shut"));
    return unlisted;
}

void IndexPanel::shut(Button& b, const std::string& when, const std::string& tip) {
    b.enable(when.empty());
    Node* sign = b.node().find("unOpen");
    if (!when.empty())
        (sign ? *sign->get<LockSign>() : b.node().child("unOpen").add<LockSign>()).show(when, tip);
    else if (sign)
        sign->setActive(false);
}

std::string IndexPanel::shutUntilLevel(Button& b, std::string_view menu) {
    auto* row = Cache->MenusList[menu];
    std::string name = row ? row->name : "";
    int level = row ? row->level : 999;
    const std::string when = tr("IndexPanel._challengeTxt.1", name, level);
    shut(b, when, tr("IndexPanel.checkUnOpen.Tip", name, level));
    return when;
}

// --- state of a door ---

void IndexPanel::refresh() {
    if (!Cache->MenusList.Count()) return;
    for (auto& door : levelMenu)
        show(door);
    showChallenge();
    lanterns->fit();
}

void IndexPanel::show(Door& door) {
    if (door.button == challengeBtn.get()) return;
    const MenuRow& row = *door.row;
    auto& event = row.event;
    int state = event.state ? event.state->get() : 1;
    if (event.fresh && state && state != event.fresh && state != event.seen)
        tell(std::string(event.state->name()) + " cannot be " + std::to_string(state));
    bool fight = door.button->node().parent() == bottomMask.get();
    // Events are hidden until their level is reached.
    bool open = reached(row.name, !fight && !row.listed);
    door.button->setActive(state && (open || !door.lantern) && (!row.runs || row.runs()));
    std::string closed = open && row.closed ? row.closed() : "";
    if (!open && !door.lantern)
        closed = shutUntilLevel(*door.button, row.name);
    else
        shut(*door.button, closed, closed);
    if (row.until) showClock(door);
    if (row.dress) row.dress(door.button->node());
    showWaiting(door);
    if (door.look) door.look->show(closed);
}

void IndexPanel::showWaiting(Door& door) {
    const MenuRow& row = *door.row;
    if (auto* menu = Cache->MenusList[row.name]; menu && door.lantern) door.lantern->name = menu->name;
    if (!door.dot || !(row.event.fresh || row.count || !row.waits.empty())) return;
    const bool open = door.button->enabled && door.button->node().active();
    const int count = waiting(door);
    row.counts ? door.dot->showNumber(count, open) : door.dot->show(count, open);
    const bool fresh = row.event.fresh && *row.event.state == row.event.fresh;
    if (door.lantern)
        door.lantern->says = row.counts ? tr("Lantern.counts", count) : tr(fresh ? "Lantern.fresh" : "Lantern.waits");
}

int IndexPanel::waiting(const Door& door) {
    const MenuRow& row = *door.row;
    if (row.count) return row.count();
    int64_t all = row.event.fresh && *row.event.state == row.event.fresh;
    for (auto& w : row.waits)
        if (*w.count > 0 && (w.from.empty() || checkLevelOpen(w.from))) all += *w.count;
    return asInt(all);
}

void IndexPanel::showClock(Door& door) {
    const int64_t until = door.row->until();
    // Each time, as a new sign-in may have told the state from before.
    if (until <= Data->role->now()) door.row->over();
    if (std::exchange(door.until, until) == until) return;
    auto over = [this, &door] {
        show(door);
        lanterns->fit();
    };
    door.lantern->timeTxt->showUntil(until, {this, over}, CountdownLabel::Hours);
}

// Opens the button for fights if one of the fights is open.
void IndexPanel::showChallenge() {
    bool open = false, waits = false;
    for (auto* b : {&arenaBtn, &arena2Btn, &firendFightBtn, &kingwarBtn})
        open |= (*b)->enabled;
    for (auto* dot : {&arenaTipSign, &firendFightSign, &kingWarTipSign})
        waits |= (*dot)->node().active();
    std::string when;
    if (open || !Cache->MenusList["LadderPanel"])
        shut(*challengeBtn);
    else
        when = shutUntilLevel(*challengeBtn, "LadderPanel");
    challengeTipSign->show(waits, open);
    if (auto* look = challengeBtn->node().get<TownDoor>()) look->show(when);
}

void IndexPanel::follow(Bindings& bind) {
    for (auto& door : levelMenu) {
        Handler<const int&> changed(this, [this, &door](const int&) {
            show(door);
            showChallenge();
            lanterns->fit();
        });
        if (door.row->event.state) bind(*door.row->event.state, changed);
        if (door.row->opens) bind(*door.row->opens, changed);
        for (auto& w : door.row->waits)
            bind(*w.count, changed);
    }
}

// --- links ---

bool IndexPanel::showPanelByMenu(std::string_view menu) {
    auto* info = Cache->MenusList[menu];
    if (info && !checkLevelOpen(menu)) {
        Tip->show(tr("IndexPanel.showPanelByMenu.LevelTip", info->level, info->name));
        return false;
    }
    auto row = std::ranges::find_if(main->rows().menus(), [&](auto& r) { return r.name == menu && r.link; });
    if (!info || row == main->rows().menus().end()) {
        tell("菜单填写错误->" + std::string(menu));
        return false;
    }
    if (row->event.state && *row->event.state == 0) {
        Tip->show(tr("IndexPanel.showPanelByMenu.over", info->name));
        return false;
    }
    row->link();
    return true;
}

void IndexPanel::showWow3PanelByName(std::string_view name, int id) {
    auto row = std::ranges::find_if(main->rows().menus(), [&](auto& r) { return r.name == name && r.screen; });
    if (row == main->rows().menus().end()) return tell("---------------------菜单不存在" + std::string(name));
    row->screen(id);
}

// --- messages that fly by ---

static constexpr float isRead = 1.5f; // seconds; until then nothing else comes up

void IndexPanel::onEnable() {
    refresh();
    main->reveal(*questTxt, isRead); // if it has come while the player was elsewhere
}

void IndexPanel::showBanner(const std::string& text) {
    if (!text.empty()) questTxt->set(text);
    questTip->setActive(true);
    main->reveal(*questTxt, isRead);
    constexpr float flies = .1f, stays = 3;
    banner_->play({{questTip, Motion::Shift, Vec2{-640, 0}, Vec2{}, flies}})
        .after(stays, {{questTip, Motion::Shift, Vec2{}, Vec2{640, 0}, flies}})
        .then({this, [this] { questTip->setActive(false); }});
}
