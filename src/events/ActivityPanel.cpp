#include "events/ActivityPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "events/EventsHub.h"
#include "hub/guide/GuideManager.h"

// --- a booth ---

// The pictures of a booth are named by the hue of its colour.
static std::string inHue(const char* picture, const EventTab& tab) {
    return picture + std::to_string(tab.page->home.hue);
}

void EventTabItem::onCreate() {
    itself->group = true;
    itself->onChange = {this, [this](bool) { panel_->choose(id_); }};
}

void EventTabItem::show(const EventTab& tab) {
    id_ = tab.id;
    const bool chosen = id_ == panel_->chosen();
    struct Look {
        const char* picture;
        float wide, side, stall, face, name;
        Vec2 sign;
        int font;
    };
    static constexpr Look looks[] = {
        {"boothShut", 100, 96, 0, 48, -46, {90, 28}, 18},
        {"boothOpen", 128, 120, 4, 66, -50, {100, 32}, 20},
    };
    const Look& look = looks[chosen];
    node().size = {look.wide, 132};
    stall->set(inHue(look.picture, tab));
    stall->node().size = {look.side, look.side};
    stall->node().moveTo({0, look.stall});
    face->set(tab.page->home.picture);
    face->node().size = {look.face, look.face};
    face->node().moveTo({0, -2});
    nameTxt->set(tab.tab.name);
    nameTxt->size = look.font;
    nameTxt->node().size = look.sign;
    nameTxt->node().moveTo({0, look.name});
    tipNum->show(tab.tab.waits, !chosen);
    if (chosen) itself->set(true);
}

// --- the street ---

void EventStreetPanel::place(const std::string& chosen, bool anew) {
    constexpr float left = 56, right = 16; // left: leaves room for the button that leads back
    auto rows = tabs->rows();
    float length = left, middle = 0;
    for (auto* row : rows) {
        if (row->id() == chosen) middle = length + row->node().size.x / 2;
        length += row->node().size.x;
    }
    const float width = process().canvasSize().x, before = tabs->offset;
    tabs->lying = true;
    tabs->length = length + right;
    if (anew) tabs->offset = std::clamp(middle - width / 2, 0.f, std::max(0.f, tabs->length - width));
    // In a wide window the street stands in the middle, with the way back at its beginning.
    const float begin = -std::clamp(tabs->length / 2, Process::canvas.x / 2, width / 2);
    returnBtn->node().shift.x = begin + Process::canvas.x / 2;
    float x = begin + left - tabs->offset;
    for (auto* row : rows) {
        row->node().moveTo({x + row->node().size.x / 2, 0});
        x += row->node().size.x;
    }
    if (tabs->offset != before)
        process().tween(tabs->node(), Motion::Shift, Vec2{tabs->offset - before, 0}, Vec2{}, .25f).inRealTime();
}

// --- the list of tabs ---

static const menus* placeOf(const PageRow& page) {
    auto* row = Services::Cache->MenusList[page.name];
    return row && row->order > 0 ? row : nullptr;
}

std::vector<EventTab> eventTabs(const std::deque<PageRow>& pages, std::string_view open) {
    std::vector<EventTab> all;
    for (auto& page : pages) {
        const std::string name(page.name);
        if (page.tabs) {
            for (auto& tab : page.tabs())
                all.push_back({name + '/' + tab.id, tab, &page});
        } else if (auto* menu = placeOf(page)) {
            const bool runs = page.runs ? page.runs() : Services::Data->role->level >= menu->level;
            if (runs || name == open) all.push_back({name, {"", menu->name, menu->order, page.waiting()}, &page});
        }
    }
    std::ranges::stable_sort(all, {}, [](auto& t) { return std::pair(t.tab.order, bool(t.page->tabs)); });
    return all;
}

// --- requests and replies ---

void ActivityPanel::ask() {
    if (!Socket) return;
    for (auto& page : pages)
        if (!page.asks.empty()) Socket->Send(page.asks);
}

// Each list counts as up to date when its reply arrives, whoever asked.
std::vector<Replies::Row> ActivityPanel::answers() {
    std::vector<Replies::Row> all;
    for (auto& page : pages) {
        auto renew = [this, name = page.name](const Message&) {
            renewed_ |= seen_.starts_with(name);
            changed_ = true;
        };
        if (!page.asks.empty()) all.push_back({page.asks, {this, renew}});
    }
    return all;
}

void ActivityPanel::follow(Bindings& bind) {
    for (auto& page : pages)
        for (Property<int>& count : page.waits)
            bind(count, {this, [this](const int&) { changed_ = true; }});
}

// --- the chosen tab ---

void ActivityPanel::choose(std::string_view tab) {
    wish_ = tab;
    if (tab != open_) open_.clear();
    if (isActive()) arrange();
}

// Updates the tabs and the page. The chosen tab stays as long as it exists; otherwise the first one is shown until a
// reply brings the requested one.
void ActivityPanel::arrange() {
    changed_ = false;
    auto all = eventTabs(pages, open_);
    auto now = std::ranges::find(all, wish_, &EventTab::id);
    if (now == all.end()) now = std::ranges::find(all, wish_, [](auto& tab) { return tab.page->name; });
    if (now == all.end()) now = all.begin();
    chosen_ = all.empty() ? "" : now->id;

    auto& tabs = *street->tabs;
    auto rows = tabs.rows();
    const bool same = std::ranges::equal(rows, all, {}, &EventTabItem::id, &EventTab::id);
    if (same) {
        for (size_t i = 0; i < all.size(); ++i)
            rows[i]->show(all[i]);
    } else {
        tabs.update(all);
    }
    street->place(chosen_, !same || seen_ != chosen_);
    if (!all.empty()) return turnTo(*now);
    if (page_) page_->setActive(false);
}

void ActivityPanel::turnTo(const EventTab& tab) {
    auto& row = *tab.page;
    open_ = tab.id;
    if (row.untilVisited) row.clear();
    if (row.visit) row.visit(tab.tab.id);
    const bool stays = std::exchange(seen_, tab.id) == tab.id;
    if (!std::exchange(renewed_, false) && stays) return;

    street->awning->set(inHue("boothAwning", tab));
    Node& page = pageOf(row);
    inside->setActive(!Stage::of(page));
    if (inside->isActive()) inside->set(inHue("boothInside", tab));
    if (row.tabs && row.show) row.show(page, tab.tab.id);
    if (page_ && page_ != &page) page_->setActive(false);
    page_ = &page;
    page.setActive(true);
}

Node& ActivityPanel::pageOf(const PageRow& row) {
    const std::string name(row.name);
    if (Node* made = node().find(name)) return *made;
    Node& page = node().child(name);
    page.setActive(false);
    page.dress.bars = {EventStreetPanel::height, 0};
    Home home = row.home;
    if (home.music.empty()) home.music = node().dress.home->music;
    page.dress.home = std::make_shared<Home>(home);
    page.dress.fixed = true; // the area around the page is not darkened
    row.make(page);
    return page;
}

// --- opening and closing ---

void ActivityPanel::onCreate() {
    GlobalTools::current().HasShare = false; // there is no page for sharing
    street->returnBtn->onClick = {this, [] { main->events->activityPanel.leave(); }};
    for (auto& page : pages)
        if (!page.tabs && !placeOf(page))
            process().log.error("the table menus has no order for the tab \"" + std::string(page.name) + '"');
}

void ActivityPanel::onEnable() {
    main->guide->bind(street->returnBtn, {14003});
    arrange();
    ask();
}

void ActivityPanel::onUpdate() {
    const Vec2 canvas = process().canvasSize();
    if (canvas != std::exchange(inside->node().size, canvas)) street->place(chosen_, true);
    if (changed_) arrange();
}

void ActivityPanel::onDisable() {
    seen_.clear();
    open_.clear();
    for (auto& page : pages)
        if (page.tabs) page.clear(); // by now each tab knows what waits there
}
