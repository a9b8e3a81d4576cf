#include "worldwar/army/troops/Wow3BattlePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Figure.h"
#include "engine/flow/Layouts.h"
#include "heroes/HeroData.h"
#include "heroes/growth/Cheer.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/WorldArmyTables.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/map/land/Terrain.h"
#include "worldwar/map/land/WorldFloor.h"
#include "worldwar/society/WorldWarSocietyData.h"

using Army = WorldWarArmyData;

// Figures of the others in the player's alliance; somebody's, until they are known. Empty: nobody can help.
static std::vector<std::string> comrades() {
    if (Services::Data->role->alliance_id->empty()) return {};
    const auto& members = Services::Data->of<WorldWarSocietyData>().allianceMemberList;
    if (members.empty()) return {"yaselan", "keke", "maerta"};
    std::vector<std::string> all;
    for (auto& member : members)
        if (member.uid != Services::Data->role->uid.get()) all.push_back(member.mod);
    return all;
}

static std::string number(March march) { return std::to_string(int(march)); }
static bool fights(March march) {
    return march == March::Attack || march == March::AttackFree || march == March::AttackOwned;
}
static std::string whole(float value) { return std::to_string(std::lround(value)); }

// --- the shelf ---

void Wow3BattleCity::show(const Army::Base* base, const Wow3BattlePanel& panel) {
    id = base->id;
    titleTxt->set(id ? fortressName(base->name) : tr("Wow3BattleCity.titleTxt"));
    const auto* floors = id ? Cache->of<WorldArmyTables>().WowFortressLevelList[base->level] : nullptr;
    const std::string many = std::to_string(panel.troopsOf(id).size());
    numberTxt1->set(floors ? many + "/" + std::to_string(floors->value1) : many); // the city has room for all troops
    numberTxt2->set(tr("Wow3BattleCity.distance", whole(panel.distance(*base))));
}

void Wow3BattleItem::show(const Army::Troop* troop) {
    Wow3MainItem::show(*troop);
    id = troop->id;
    black->setActive(troop->state != Army::Troop::Idle);
}

void Wow3BattlePanel::onCreate() {
    cityScrollView->lying = itemScrollView->lying = true;
    gotoBtn->onClick = {this, [this] {
                            setActive(false);
                            main->worldArmy->showWow3ArmyPanel();
                        }};
}

void Wow3BattlePanel::onEnable() {
    if (auto* war = main->worldMap->worldWarPanel.get()) war->map->showSelect(tileInfo.pos());
    ensurePanel->setActive(false);
    ensurePanel->prepare();
    sheet->bottom->setActive(false); // it comes when it is filled
    sheet->inAnim = true;
    comes_ = true;
    select_ = -1;
}

void Wow3BattlePanel::onDisable() {
    if (auto* war = main ? main->worldMap->worldWarPanel.get() : nullptr) war->map->hideSelcet();
}

float Wow3BattlePanel::distance(const Army::Base& base) const {
    return marchDistance({base.x, base.y}, tileInfo.pos(), Cache->real("wow_distance_unit"));
}

std::vector<const Army::Troop*> Wow3BattlePanel::troopsOf(int base) const {
    std::vector<const Army::Troop*> all;
    for (auto& troop : Data->of<Army>().troops)
        if (troop.num && troop.place == base) all.push_back(&troop);
    return all;
}

void Wow3BattlePanel::onTroop(const Message&) {
    fill();
    if (std::exchange(comes_, false)) return sheet->slideIn();
    if (ensurePanel->isActive()) ask(ensurePanel->troop());
}

std::vector<const Army::Base*> Wow3BattlePanel::nearest() const {
    std::vector<const Army::Base*> all;
    for (auto& [id, base] : Data->of<Army>().bases)
        all.push_back(&base);
    for (size_t i = 0; i < all.size(); ++i) // bases at equal distance may change places, as players know it
        for (size_t j = i + 1; j < all.size(); ++j)
            if (distance(*all[j]) < distance(*all[i])) std::swap(all[i], all[j]);
    return all;
}

void Wow3BattlePanel::fill() {
    auto bases = nearest();
    std::erase_if(bases, [this](auto* base) {
        const bool isGoal = WorldPos{base->x, base->y} == tileInfo.pos();
        return troopsOf(base->id).empty() || (isGoal && type == March::MoveIn);
    });
    gotoBtn->setActive(bases.empty());
    cityScrollView->setActive(!bases.empty());
    itemScrollView->setActive(!bases.empty());
    tipTxt->setActive(!ensurePanel->isActive());
    tipTxt->set(tr("Wow3BattlePanel.tipTxt." + (bases.empty() ? "0" : number(type))));
    cityScrollView->update(bases, *this);
    for (auto* row : cityScrollView->rows())
        row->itself->onClick = {this, [this, id = row->id] { choose(id); }};
    if (bases.empty()) return;
    choose(std::ranges::count(bases, select_, &Army::Base::id) ? select_ : bases.front()->id);
}

void Wow3BattlePanel::choose(int base) {
    if (std::exchange(select_, base) != base) itemScrollView->removeItems(); // others are seen from the first one
    for (auto* row : cityScrollView->rows())
        row->selectSign->setActive(row->id == base);
    showTroops();
}

void Wow3BattlePanel::showTroops() {
    itemScrollView->update(troopsOf(select_));
    for (auto* row : itemScrollView->rows()) {
        row->itself->onClick = {this, [this, id = row->id] { ask(id); }};
        if (!row->black->active() && row == itemScrollView->rows().front()) main->guide->bind(row->itself, {161006});
    }
    if (ensurePanel->isActive()) showChosen(ensurePanel->troop());
}

void Wow3BattlePanel::showChosen(int troop) {
    for (auto* row : itemScrollView->rows())
        row->selectSign->setActive(row->id == troop);
}

void Wow3BattlePanel::ask(int id) {
    auto told = [this](const Message& msg) {
        auto* troop = troopOf(msg.data()["troopid"].number());
        if (troop && sheet->bottom->active() && !sheet->inAnim) ensurePanel->show(*troop, type);
    };
    Socket->AskNewest(CMD.WorldWar_conscriptinfo, {{"troopid", id}}, {this, told});
}

// --- the preview of the march ---

void Wow3BattleEnsurePanel::onCreate() {
    const Vec2 way = marks[marks.size() - 1].node().rest() - marks[0].node().rest();
    constexpr float degrees = 57.29578f, upright = 90;
    for (size_t i = 0; i < marks.size(); ++i) {
        marks[i].set("troopMark" + std::to_string(i));
        marks[i].node().turn = std::atan2(way.y, way.x) * degrees - upright;
    }
    for (auto& place : Grid->places)
        place->marches = true;
    closeBtn->onClick = {this, [this] {
                             setActive(false);
                             battlePanel->showChosen(0);
                             battlePanel->tipTxt->setActive(true);
                         }};
    gotoBtn->onClick = {this, &Wow3BattleEnsurePanel::go};
    invoke(1, &Wow3BattleEnsurePanel::showArrival, 1);
}

void Wow3BattleEnsurePanel::prepare() {
    process().picture().prepare({{country->name(), process().canvasSize()}, {stage->name(), stage->node().size}});
}

void Wow3BattleEnsurePanel::show(const Army::Troop& troop, March march) {
    const bool comes = !isActive() || troop_ != troop.id;
    troop_ = troop.id;
    march_ = march;
    setActive(true);
    battlePanel->showChosen(troop.id);
    battlePanel->tipTxt->setActive(false); // the advice has been followed
    Grid->show(troop, Data->of<Army>().places(troop.id));
    totals->show(troop);
    tNumTxt->set(std::to_string(troop.id));
    const std::string deed = "Wow3BattleEnsurePanel.Label9Txt." + number(march);
    titleTxt->set(tr("Wow3BattleEnsurePanel.ok", tr(deed)));
    gotoBtn->node().dress.key = deed;
    gotoBtn->node().touch();
    costTxt->set(tr("Wow3BattleEnsurePanel.Label5Txt", Cache->setting("wow_stamina_cost")));
    licenceTxt->setActive(march == March::Farm);
    licenceTxt->set(tr("Wow3BattleEnsurePanel.licenceTxt", Cache->setting("wow_grow_cost")));
    farmTxt->set(tr("Wow3BattleEnsurePanel.Label10Txt", StringUtil::timeFormat(farmSeconds(troop.num))));
    showWay(troop);
    askOutcome();
    main->guide->bind(gotoBtn, {161007});
    if (comes) stepUp();
}

// The stage rises, and the heroes jump onto it, the leader last. Then the way grows to the goal, and the time appears.
void Wow3BattleEnsurePanel::stepUp() {
    SoundUtils::PlaySFX("whoosh");
    constexpr float rise = .2f, leap = .22f;
    Moves::Rows rows{{stage, Motion::Shift, Vec2{0, -90}, Vec2{}, rise},
        {flag, Motion::Shift, Vec2{0, -120}, Vec2{}, rise, .1f, Ease::OutBack}};
    const size_t many = Grid->places.size();
    for (size_t i = 0; i < many; ++i) {
        const float late = .1f + .06f * float(i ? i : many);
        Node& hero = Grid->places[i].Avatar->node();
        if (!hero.active()) continue;
        rows.push_back({hero, Motion::Shift, Vec2{0, 120}, Vec2{}, leap, late, Ease::In});
        rows.push_back({hero, Motion::Alpha, 0, 1, .08f, late});
        rows.push_back({hero, Motion::Scale, Vec2{1.14f, .84f}, Vec2{1, 1}, .16f, late + leap, Ease::OutBack});
    }
    for (size_t i = 0; i < marks.size(); ++i) {
        const float size = .5f + .042f * float(i);
        rows.push_back(
            {marks[i], Motion::Scale, Vec2{}, Vec2{size, size}, .12f, .24f + .04f * float(i), Ease::OutBack});
    }
    constexpr float arrived = .6f;
    rows.push_back({raised, Motion::Shift, Vec2{0, -14}, Vec2{}, .16f, arrived, Ease::OutBack});
    rows.push_back({goal, Motion::Shift, Vec2{0, -14}, Vec2{}, .16f, arrived, Ease::OutBack});
    rows.push_back({deed, Motion::Scale, Vec2{}, Vec2{1, 1}, .2f, arrived, Ease::OutBack});
    rows.push_back({clock, Motion::Scale, Vec2{}, Vec2{1, 1}, .2f, arrived, Ease::OutBack});
    rows.push_back({timeTxt, Motion::Scale, Vec2{}, Vec2{1, 1}, .2f, arrived + .06f, Ease::OutBack});
    moves->play(std::move(rows));
}

void Wow3BattleEnsurePanel::setOut() {
    auto* panel = main->worldMap->worldWarPanel.get();
    const auto* troop = troopOf(troop_);
    const Army::Base& from = Data->of<Army>().base(troop ? troop->place : 0);
    auto* gate = panel ? panel->map->getFloorTran({from.x, from.y}) : nullptr;
    SoundUtils::PlaySFX("drum");
    if (!gate) return; // out of view
    std::vector<const Node*> heroes;
    for (auto& place : Grid->places)
        if (place->info) heroes.push_back(&place->Avatar->node());
    offer(panel->node().need<Moves>(), heroes, gate->node(), {});
}

static std::string pictureOf(const WorldWarData::TileInfo& tile, const wow_personal_building_info* land) {
    const bool town = tile.type == TILE_CITY || tile.type >= TILE_BUILDING_SMALL;
    if (town) return WorldLand::townPicture(tile.type, Services::Data->of<WorldWarData>().sideAt(tile.pos()));
    return land ? "tile_" + terrainName(land->id) : "";
}

void Wow3BattleEnsurePanel::showWay(const Army::Troop& troop) {
    const auto& tile = battlePanel->tileInfo;
    const auto* land = battlePanel->resInfo;
    const Army::Base& from = Data->of<Army>().base(troop.place);
    home->set(from.id ? "Fortress1" : "mainCity1");
    goal->set(pictureOf(tile, land));
    homeTxt->set(from.id ? fortressName(from.name) : tr("Wow3BattleCity.titleTxt"));
    const auto* known = Data->of<WorldWarData>().getPosInfo(tile.pos());
    const std::string built = known ? WorldFloor::title(*known) : ""; // a city's title hides the field below it
    aimTxt->set((built.empty() && land ? land->name : built) + "(" + std::to_string(tile.x) + "," +
                std::to_string(tile.y) + ")");
    const float far = battlePanel->distance(from);
    const std::string dearer = whole(far * Cache->real("wow_distance_plus") * 100);
    distanceTxt->set(fights(march_) ? tr("Wow3BattleEnsurePanel.distanceTxt", whole(far), dearer)
                                    : tr("Wow3BattleCity.distance", whole(far)));
    const char* picture = fights(march_) ? "troopPower" : march_ == March::Farm ? "hoarding1x" : "Garrison";
    deed->set(picture);
    deedSp->set(picture);
    const char* ratio = march_ == March::MoveIn ? "wow_fortress_speed_multi" : "wow_troop_speed_ratio";
    way_ = troop.speed > 0 ? marchSeconds(far, Cache->real(ratio), troop.speed) : -1;
    timeTxt->set(way_ < 0 ? "--:--:--" : StringUtil::timeFormat(way_, true));
    showArrival();
}

void Wow3BattleEnsurePanel::showArrival() {
    const std::string end = GameDay::full(Data->role->now() + way_);
    endTimeTxt->set(way_ < 0 ? "" : tr("Wow3BattleEnsurePanel.Label8Txt", end));
}

// A realistic forecast: the troop beats some of the guards, and its alliance continues from there.
void Wow3BattleEnsurePanel::showSiege(int troops, int strength) {
    const int beaten = guardsBeaten(troops, strength), all = CitySiege::figures(troops, troops),
              lie = all - CitySiege::figures(troops - beaten, troops),
              first = (CitySiege::most - all) / 2; // a small garrison stands in the middle
    city->set(goal->name());
    for (int i = 0; i < CitySiege::most; ++i) {
        auto& guard = guards[size_t(i)];
        guard.setActive(i >= first && i < first + all);
        guard.show(CitySiege::guardOf(Data->of<WorldWarData>().sideAt(battlePanel->tileInfo.pos())));
        guard.play(i < first + lie ? "lie" : "stand");
    }
    fray->node().moveTo(guards[size_t(first + std::max(0, lie - 1))].node().rest() + Vec2{-14, -20});
    leader->node().shift = guards[size_t(first)].node().rest() - guards[0].node().rest();
    ownTxt->set(tr(beaten ? "Wow3BattleEnsurePanel.own" : "Wow3BattleEnsurePanel.first", beaten));
    leader->show(Grid->places[0].Avatar->model->model);
    leader->play("attack");
    const auto helpers = comrades();
    alliesTxt->setActive(!helpers.empty());
    ownTxt->setActive(beaten || !helpers.empty()); // who is alone leads nobody
    for (size_t i = 0; i < allies.size(); ++i) {
        allies[i].setActive(i < helpers.size());
        if (i >= helpers.size()) continue;
        allies[i].show(dressed(helpers[i], Side::Friend));
        allies[i].play("walk");
    }
}

void Wow3BattleEnsurePanel::stormsCity(bool on) { // the layout has other places for this
    siege->setActive(on);
    for (Node* other :
        {&goal->node(), &raised->node(), &deed->node(), &marks[6].node(), &marks[7].node(), &marks[8].node()})
        other->alpha = on ? 0 : 1;
    process().layouts().arrange(*this, "siege", on);
}

void Wow3BattleEnsurePanel::askOutcome() {
    stormsCity(false);
    tip1->setActive(false);
    tip2->setActive(march_ == March::Farm);
    for (size_t i = 0; i < yields.size(); ++i) {
        icons[i].setActive(false);
        yields[i].setActive(false);
    }
    const auto& tile = battlePanel->tileInfo;
    if (march_ == March::Farm)
        return void(Socket->AskNewest(CMD.WorldWar_getGrowRes, {{"x", tile.x}, {"y", tile.y}},
            {this, &Wow3BattleEnsurePanel::showYield}));
    Socket->AskNewest(CMD.WorldWar_evaluate, {{"troopid", troop_}, {"x", tile.x}, {"y", tile.y}},
        {this, &Wow3BattleEnsurePanel::showOutcome});
}

static int strengthOf(float part) { // strength of the opponent, 1 to 6; 0: the thresholds are invalid
    const auto limits = StringUtil::Split(Services::Cache->setting("wow_troop_evaluate"), ',');
    float before = -1;
    for (size_t i = 0; i < limits.size(); ++i) {
        const float limit = toNumber<float>(limits[i]);
        if (limit < before) return 0;
        if (part < limit) return int(i) + 1;
        before = limit;
    }
    return int(limits.size()) + 1;
}

void Wow3BattleEnsurePanel::showOutcome(const Message& msg) {
    const int value = msg.data()["val"].number(-1);
    if (value < 0 || march_ == March::Farm) return; // no opponent
    const int strength = strengthOf(float(value) / 100);
    const std::string word = strength ? tr("Wow3BattleEnsurePanel.tipTxt." + std::to_string(strength)) : "";
    tip1->setActive(true);
    verdict->play({{ribbon, Motion::Scale, Vec2{.1f, 1}, Vec2{1, 1}, .18f, 0, Ease::OutBack},
        {verdictTxt, Motion::Alpha, 0, 1, .12f, .12f}, {tipTxt, Motion::Alpha, 0, 1, .16f, .2f}});
    ribbon->set("troopRibbon" + std::to_string(strength));
    verdictTxt->set(word);
    const int soldiers = msg.data()["total"].number(), teams = msg.data()["team_num"].number();
    tipTxt->set(tr("Wow3BattleEnsurePanel.tipTxt", soldiers, teams, word));
    enum { Even = 3 };
    if (!fights(march_) || !isBuilding(battlePanel->tileInfo.type) || strength <= Even) return;
    const bool helped = !comrades().empty();
    stormsCity(true);
    showSiege(teams, value);
    ribbon->set("troopRibbon" + std::to_string(helped ? 3 : 5));
    verdictTxt->set(tr(helped ? "Wow3BattleEnsurePanel.together" : "Wow3BattleEnsurePanel.alone"));
    tipTxt->set(tr(helped ? "Wow3BattleEnsurePanel.together.tip" : "Wow3BattleEnsurePanel.alone.tip", soldiers, teams));
}

void Wow3BattleEnsurePanel::showYield(const Message& msg) {
    if (march_ != March::Farm || !battlePanel->resInfo) return;
    constexpr std::string_view known[] = {"wood", "food", "iron", "rock", "mizunotama", "hinotama", "kinotama"};
    size_t next = 0;
    for (auto& item : ResInfo::str2itemList(msg.data()["res"].text())) {
        if (!std::ranges::count(known, item.sysid) || next >= yields.size()) continue;
        icons[next].setActive(true);
        icons[next].set(item.sysid);
        yields[next].setActive(true);
        yields[next++].set(StringUtil::formatCount(item.num));
    }
}

std::string Wow3BattleEnsurePanel::checkStaminaLicense() const {
    for (auto& place : Grid->places)
        if (place->info && place->entry.stamina < Cache->number("wow_stamina_cost"))
            return tr("Wow3BattleEnsurePanel.tip.1");
    const bool licensed = Data->of<WorldWarData>().license_num >= Cache->number("wow_grow_cost");
    return march_ == March::Farm && !licensed ? tr("Wow3BattleEnsurePanel.tip.2") : "";
}

void Wow3BattleEnsurePanel::go() {
    if (std::string missing = checkStaminaLicense(); !missing.empty()) return Tip->show(missing);
    const auto& tile = battlePanel->tileInfo;
    auto goes = [this, troop = troop_](const Message&) {
        if (!isActive() || troop != troop_) return; // the player looks at something else by now
        setOut();
        setActive(false);
        battlePanel->sheet->hideMovie();
    };
    Socket->Ask(CMD.WorldWar_attack, {{"x", tile.x}, {"y", tile.y}, {"type", int(march_)}, {"troop", troop_}},
        {this, goes});
}
