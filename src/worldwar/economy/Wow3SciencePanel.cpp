#include "worldwar/economy/Wow3SciencePanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/troops/Wow3MainPanel.h"

using Item = Wow3ScienceDetailItem;

// --- a star ---

struct StarLook { // the state shared by all sciences of a star
    Item::State state = Item::Closed;
    int level = 0, top = 0;
    int end = 0; // end of the next research; 0: none is running
    std::string picture() const {
        constexpr int steps = 10; // each step has its own picture
        const bool ring = top && (state == Item::Known || state == Item::Runs);
        return "scienceStar" + std::to_string(state * 100 + (ring ? level * 99 / top / steps * steps : 0));
    }
};

static StarLook lookOf(const Sciences& all, const std::vector<int>& ids) {
    StarLook look;
    bool closed = true;
    for (int id : ids) {
        const auto science = all.HandleFormation(id);
        if (!science.row) continue;
        look.level += science.level();
        look.top += science.row->level_max;
        if (science.runs()) look.end = look.end ? std::min(look.end, science.own->expire) : science.own->expire;
        closed &= all.checkOpen(id);
    }
    look.state = look.end                 ? Item::Runs
                 : closed                 ? Item::Closed
                 : !look.level            ? Item::Open
                 : look.level >= look.top ? Item::Top
                                          : Item::Known;
    return look;
}

void Item::show(const Sciences& all) {
    const auto look = lookOf(all, ids);
    const int end = look.end;
    state_ = look.state;
    star->set(look.picture());
    auto* row = all.tables.WowCityScienceList[ids.front()];
    if (row && ids.size() == 1) nameTxt->set(row->name);
    const bool closed = state_ == Closed;
    icon->set(closed ? "scienceLock" : ids.size() > 1 ? "scienceFour" : "science" + std::to_string(ids.front()));
    const float size = closed ? 27 : ids.size() > 1 ? 56 : state_ == Runs ? 46 : 38;
    icon->node().size = {size, size};
    star->node().scale = state_ == Runs ? Vec2{1.17f, 1.17f} : Vec2{1, 1};
    for (auto* label : {nameTxt.get(), levelTxt.get()}) {
        label->letters = closed ? "silver" : state_ <= Top && label == nameTxt.get() ? "gold" : "white";
        label->node().alpha = closed ? .62f : 1;
    }
    levelTxt->set(std::to_string(look.level) + "/" + std::to_string(look.top));
    flash->setActive(state_ == Runs);
    clock->setActive(end);
    cdTxt->setActive(end);
    if (ids.size() > 1) nameTxt->node().moveTo({end ? -42.f : 0.f, -54}); // moves aside for the remaining time
    if (end) cdTxt->show(end, {}, CountdownLabel::Hours);
}

void Item::flare() {
    const Vec2 full{1, 1}, large{1.5f, 1.5f};
    moves->play({{star, Motion::Scale, full, large, .1f}, {star, Motion::Flash, 1, 0, .5f}})
        .then({{star, Motion::Scale, large, full, .3f, 0, Ease::OutBack}});
}

void Item::unfold() {
    const Vec2 small{.55f, .55f}, full{1, 1};
    moves->play({
        {star, Motion::Scale, small, full, .35f, 0, Ease::OutBack},
        {star, Motion::Flash, 1, 0, .5f},
        {icon, Motion::Scale, small, full, .35f, 0, Ease::OutBack},
        {lock, Motion::Place, Vec2{}, Vec2{0, -90}, .5f, 0, Ease::In},
        {lock, Motion::Turn, 0, 70, .5f, 0, Ease::In},
        {lock, Motion::Alpha, 1, 0, .2f, .3f},
    });
}

// --- a telescope ---

static constexpr float degrees = 57.29578f;

void ScienceScope::onCreate() {
    const bool right = node().number == 2;
    scholar->show(right ? "scienceReader" : "scienceMage");
    if (right) scholar->node().scale = {-1, 1};
}

void ScienceScope::aim(const Vec2* at, Sprite& beam) {
    const Vec2 pivot = node().rest();
    const float side = node().number == 2 ? 1.f : -1.f;
    const Vec2 way = at ? *at - pivot : Vec2{side * 70, -32}; // an idle telescope points down
    const float length = way.length(), turn = std::atan2(-way.x, way.y) * degrees;
    process().tween(tube->node(), Motion::Turn, turn_, turn, .3f).with(Ease::InOut);
    const bool watched = beam.isActive() && turn == turn_;
    turn_ = turn;
    beam.setActive(at);
    if (!at || watched) return;
    constexpr float half = 52; // half the length of the tube: the beam begins at its end
    beam.node().size = {84, length - half};
    beam.node().turn = turn;
    beam.node().moveTo(pivot + way * ((length + half) / 2 / length));
    beam.set("scienceBeam");
    process().tween(beam.node(), Motion::Alpha, 0, 1, .3f, .3f);
}

// --- a troop ---

void Wow3ScienceTroop::show(const WorldWarArmyData::Troop* info) {
    troop = info ? info->id : 0;
    isLock = !info;
    if (info)
        Wow3MainItem::show(*info);
    else
        showLock(node().number);
    const bool led = info && info->leader;
    powerTxt->set(info ? StringUtil::formatCount(info->power) : "");
    troopTxt->set(info ? std::to_string(info->num) : "");
    if (!info) speedTxt->set("");
    const std::string does = std::to_string(!info ? 4 : info->state == 1 ? 2 : info->state > 1 ? 3 : 1);
    camp->set("scienceCamp" + does);
    tag->set("scienceTag" + does);
    tag->setActive(!stateTxt->text().empty());
    setTxt->setActive(info && !led);
}

// --- the sky ---

void Wow3SciencePanel::onCreate() {
    const std::pair<Fields<Item>*, std::vector<int>> groups[] = {
        {&Grid1, {2, 3, 8, 9, 10, 11, 12}},
        {&Grid2, {13, 14, 15, 16, 17, 30, 31}},
        {&Grid3, {22, 23, 24, 25}},
        {&Grid4, {26, 27, 28}},
        {&Grid5, {1, 21, 18}},
        {&Grid6, {20, 19, exchange}},
    };
    for (auto& [grid, ids] : groups)
        for (size_t i = 0; i < grid->size(); ++i) {
            (*grid)[i].ids = {ids[i]};
            itemList_.emplace_back(&(*grid)[i]);
        }
    item4567->ids = {4, 5, 6, 7};
    item4567->nameTxt->set(tr("Wow3SciencePanel.item4567"));
    itemList_.emplace_back(item4567);
    for (auto& item : itemList_)
        item->itself->onClick = {this, [this, item] { open(*item); }};
    for (auto& card : mainList)
        card->itself->onClick = {this, [&card] {
                                     if (card->troop) main->worldArmy->showWow3ArmyPanel(card->troop);
                                 }};
    tabBtn.onChange = {this, [this](int) { showWork(); }};
    drawLines();
}

Sciences Wow3SciencePanel::sciences() const {
    auto& list = Data->of<WorldWarEconomyData>().scienceList;
    if (!list) list.emplace();
    return {Cache->of<WorldEconomyTables>(), *list};
}

std::string Wow3SciencePanel::starOf(const std::vector<int>& ids) const { return lookOf(sciences(), ids).picture(); }

Item* Wow3SciencePanel::itemOf(int science) const {
    for (auto& item : itemList_)
        if (std::ranges::count(item->ids, science)) return item.get();
    return nullptr;
}

int Wow3SciencePanel::pageOf(const Item& item) const {
    for (const Node* n = &item.node(); n; n = n->parent())
        for (int i = 0; i < int(tabBtn.size()); ++i)
            if (n == tabBtn.page(i)) return i;
    return 0;
}

void Wow3SciencePanel::look(int tab, int science) {
    skipId = science;
    tabBtn.choose(std::clamp(tab, 1, 3) - 1);
}

void Wow3SciencePanel::onTech(const Message& msg) {
    Data->of<WorldWarEconomyData>().initScienceList(msg.data());
    showScience();
    redrawPopups();
    missionPanel->show();
}

void Wow3SciencePanel::showScience() {
    const int id = std::exchange(skipId, -1);
    if (id >= 0) kuang->setActive(false);
    if (Item* item = id > 0 ? itemOf(id) : nullptr) {
        kuang->node().moveUnder(item->node());
        kuang->node().moveTo({});
        kuang->setActive(true);
    }
    const Sciences all = sciences();
    for (auto& item : itemList_)
        item->show(all);
    showWork();
    if (Item* item = itemOf(std::exchange(opens, 0))) open(*item);
    Socket->Send(CMD.WorldWar_troop, {{"go", 0}});
}

void Wow3SciencePanel::open(Item& item) {
    kuang->setActive(false);
    const Vec2 from = item.node().onCanvas();
    if (item.ids.size() > 1)
        popupPanel->showMovie(from);
    else
        popupAllPanel->showMovie(item.ids.front(), from);
}

// --- lines and telescopes ---

static constexpr Vec2 beacon{0, -122}; // the city's beacon, where all lines begin

void Wow3SciencePanel::drawLines() {
    auto& tables = Cache->of<WorldEconomyTables>();
    const Template<Sprite> line("line");
    for (auto& item : itemList_) {
        auto* row = tables.WowCityScienceList[item->ids.front()];
        if (!row) continue;
        auto needed = Sciences::conditions(*row);
        if (needed.empty()) needed.emplace_back(0, 0);
        const int page = pageOf(*item);
        for (auto& [from, level] : needed) {
            Item* first = from ? itemOf(from) : nullptr;
            if (from && (!first || first == item.get() || pageOf(*first) != page)) continue;
            const Vec2 a = first ? first->node().onCanvas() : beacon, b = item->node().onCanvas(), way = b - a;
            auto& picture = line.make(lines[size_t(page)]);
            Node& n = picture.node();
            n.size = {20, way.length()};
            n.turn = std::atan2(-way.x, way.y) * degrees;
            n.moveTo((a + b) * .5f);
            lines_.push_back({&picture, from, item->ids.front()});
        }
    }
}

void Wow3SciencePanel::onUpdate() { // the telescopes stand at the lower edge, the tabs hang from the upper one
    if (aimed_ > 0 && aimed_ != process().canvasSize().y) showWork();
}

void Wow3SciencePanel::onDisable() { Wow3MainPanel::checkTip(); } // a science may have opened a place in a troop

void Wow3SciencePanel::showWork() {
    aimed_ = process().canvasSize().y;
    const Sciences all = sciences();
    for (auto& line : lines_) {
        auto state = itemOf(line.to)->state();
        line.picture->set("scienceLine" + std::to_string(state <= Item::Runs ? 1 : state == Item::Open ? 2 : 3));
    }
    listTxt->set(tr("Wow3ScienceMissionPanel.listTxt", all.running()));
    std::vector<Vec2> watched;
    for (auto& [id, science] : all.known) {
        Item* item = science.expire ? itemOf(id) : nullptr;
        if (!item) continue;
        const int page = pageOf(*item);
        const Node& seen = page == tabBtn.chosen() ? item->node() : tabBtn[size_t(page)].node();
        watched.push_back(seen.onCanvas());
    }
    std::ranges::sort(watched, {}, &Vec2::x); // the left telescope gets the left star
    for (size_t i = 0; i < scope.size(); ++i) {
        const bool alone = watched.size() == 1, left = alone && watched[0].x < 0;
        const Vec2* at = alone                ? (left == (i == 0) ? &watched[0] : nullptr)
                         : i < watched.size() ? &watched[i]
                                              : nullptr;
        scope[i].aim(at, beam[i]);
    }
}

// --- research ---

void Wow3SciencePanel::research(int id) {
    Socket->Ask(CMD.WorldWar_upgradeTech, {{"id", id}}, {this, &Wow3SciencePanel::onUpgradeTech});
}

void Wow3SciencePanel::onUpgradeTech(const Message& msg) {
    closePopups();
    const auto told = msg.as<WorldWarEconomyData::ScienceInfo>();
    const Sciences all = sciences();
    all.known[told.id] = told;
    if (Item* item = itemOf(told.id)) item->show(all);
    showWork();
    missionPanel->show();
}

void Wow3SciencePanel::hurry(int id) {
    auto end = [this, id] {
        const Sciences all = sciences();
        auto science = all.known.find(id);
        return science == all.known.end() ? 0 : science->second.expire;
    };
    if (!end()) return;
    auto done = [this](const Message&) { closePopups(); }; // the level itself arrives with "techdone"
    auto ask = [this, id, done] { Socket->Ask(CMD.WorldWar_speedTech, {{"id", id}}, {this, done}); };
    confirmSpend(DiamondsTip::Wow3ScienceMission,
        tr("Wow3ScienceMissionPanel.DiamondsDialog", priceOf("wow_science_clearcd_cost")), {this, ask}, {this, end});
}

void Wow3SciencePanel::redrawPopups() {
    if (popupAllPanel->isActive()) popupAllPanel->redraw();
    if (popupPanel->isActive()) popupPanel->redraw();
}

void Wow3SciencePanel::closePopups() {
    popupAllPanel->hideMovie();
    popupPanel->hideMovie();
}

// The star flares and its level hops. Light runs to the newly opened stars, and their locks fall; then the telescope
// sinks.
void Wow3SciencePanel::techDone(const std::vector<int>& changed) {
    moves->finish(); // the celebration of the last science
    if (Item* item = itemOf(changed.front())) {
        item->show(sciences());
        item->flare();
    }
    for (auto& ray : beam)
        if (ray->isActive()) process().tween(ray->node(), Motion::Flash, 1, 0, .4f);
    SoundUtils::PlaySFX(SoundUtils::levelup);
    const float way = runLight(changed);
    const std::vector<int> opened(changed.begin() + 1, changed.end());
    auto open = [this, opened] {
        for (int id : opened)
            if (Item* item = itemOf(id)) {
                item->show(sciences());
                item->unfold();
            }
        showWork();
    };
    moves->after(way, {this, open});
    redrawPopups();
    missionPanel->isTechDone = true;
    missionPanel->show();
}

float Wow3SciencePanel::runLight(const std::vector<int>& changed) {
    constexpr float begins = .3f, runs = .4f;
    Moves::Rows rows;
    for (auto& line : lines_) {
        const bool opens = std::ranges::count(changed, line.to) && line.to != changed.front();
        if (!opens || line.from == 0 || rows.size() / 2 >= spark.size()) continue;
        const Item &from = *itemOf(line.from), &to = *itemOf(line.to);
        if (pageOf(to) != tabBtn.chosen()) continue;
        auto& light = spark[rows.size() / 2];
        rows.push_back({light, Motion::Place, from.node().onCanvas(), to.node().onCanvas(), runs, begins, Ease::InOut});
        rows.push_back({light, Motion::Alpha, 1, 0, .2f, begins + runs});
    }
    moves->play(rows);
    return rows.empty() ? begins : 0; // later animations wait for these
}

// --- the troops at the bottom ---

void Wow3SciencePanel::onTroop(const Message&) {
    const auto& troops = Data->of<WorldWarArmyData>().troops;
    for (size_t i = 0; i < mainList.size(); ++i)
        mainList[i].show(i < troops.size() ? &troops[i] : nullptr);
}
