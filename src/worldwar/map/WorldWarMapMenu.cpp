#include "worldwar/map/WorldWarMapMenu.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"

void WorldWarMenuItem::show(const std::string& icon, const std::string& text) {
    iconSp->set(icon);
    getTxt->set(text);
    setActive(true);
}

void WorldWarMapMenu::onCreate() {
    auto does = [this](Button& button, auto what) {
        button.onClick = {this, [this, what] {
                              map_->hideSelcet();
                              panel_->hideWarInfo();
                              what();
                          }};
    };
    does(*signBtn, [this] { bookmark(); });
    does(*posBtn, [this] { share(); });
    does(*cancelBtn, [this] { giveUp(); });
    does(*buildBtn, [this] { main->worldArmy->buildFortress(tileInfo, resInfo); });
    does(*atkBtn, [this] { march(attackType()); });
    does(*holdBtn, [this] { march(March::Hold); });
    does(*farmBtn, [this] { march(March::Farm); });
    does(*moveBtn, [this] { march(March::MoveIn); });
    does(*cityBtn, [] { main->worldArmy->showWow3MainPanel(); });
    does(*fBtn, [this] { map_->openFortress(tileInfo.fortress_id); });
    does(*reportBtn, [this] { main->worldArmy->lookReportOf(tileInfo.pos()); });
    does(*emailBtn, [this] { main->worldSociety->showWow3InformationPanel(tileInfo.uid, 1); });
}

void WorldWarMapMenu::showMenu(const WorldWarData::TileInfo& tile, int terrain) {
    const bool same = shows(tile.pos());
    tileInfo = tile;
    resInfo = Cache->WowPersonalBuildingInfoList[terrain];
    const menuType before = std::exchange(type_, typeOf(terrain));
    if (same && type_ != before) node().renew(); // it was taken meanwhile: there are other buttons
    setActive(true);
    showType();
    if (!same) process().tween(node(), Motion::Scale, Vec2{}, Vec2{1, 1}, .1f);
}

void WorldWarMapMenu::hideMenu() { setActive(false); }

WorldWarMapMenu::menuType WorldWarMapMenu::typeOf(int terrain) const {
    const bool own = !tileInfo.uid.empty() && tileInfo.uid == Data->role->uid.get();
    const bool ally = !tileInfo.alliance_id.empty() && tileInfo.alliance_id == Data->role->alliance_id.get();
    struct Types {
        menuType own, ally, other;
    };
    auto choose = [&](Types t) { return own ? t.own : ally ? t.ally : t.other; };
    menuType type = None_Res;
    switch (tileInfo.type) {
    case TILE_CITY: return choose({Self_City, Ally_City, Enemy_City});
    case TILE_SIDE:
    case TILE_BUILDING_WALL: return choose({Self_City_Out, Ally_City_Out, Enemy_City_Out});
    case TILE_LAND: type = tileInfo.uid.empty() ? None_Res : choose({Self_Res, Ally_Res, Enemy_Res}); break;
    case TILE_BUILDING_SMALL:
    case TILE_BUILDING_MIDDLE:
    case TILE_BUILDING_LARGE: type = choose({Self_Building, Ally_Building, Enemy_Building}); break;
    case TILE_FORTRESS: type = choose({Self_Fortress, Ally_Fortress, Enemy_Fortress}); break;
    default: break;
    }
    return terrain::blocked(terrain) ? Block : type;
}

void WorldWarMapMenu::showType() {
    const bool building = type_ == Self_Building || type_ == Ally_Building || type_ == Enemy_Building;
    showTitle();
    showProtection();
    showRows();
    using Tip = WorldWarMenuTip2;
    auto& world = Data->of<WorldWarData>();
    const bool won = world.won.contains(tileInfo.pos()), siege = world.siegeAt(tileInfo.pos());
    const Tip::Form form = !building ? Tip::Whole : won ? Tip::Won : siege ? Tip::Siege : Tip::Whole;
    tipcheckpointDown->setActive(building);
    if (building) tipcheckpointDown->show(tileInfo, form);
    topTip->setActive(form == Tip::Whole);
    ring->setActive(form == Tip::Whole);
    showButtons();
    form == Tip::Whole ? placeButtons() : placeInRow(form == Tip::Won);
}

// --- the texts ---

void WorldWarMapMenu::showTitle() {
    auto withLevel = [](const auto* row) {
        return row ? plain(row->name) + " [FFD35A]Lv." + std::to_string(row->level) + "[-]" : std::string();
    };
    auto* building = Cache->WowAllianceBuildingInfoList[tileInfo.id];
    std::string title;
    switch (type_) {
    case Self_City:
    case Enemy_City:
    case Ally_City: title = plain(tileInfo.role_name); break;
    case Self_Building:
    case Enemy_Building:
    case Ally_Building: title = withLevel(building); break;
    case Self_Fortress:
    case Enemy_Fortress:
    case Ally_Fortress: title = fortressName(tileInfo.name); break;
    default:
        if (tileInfo.type == TILE_SIDE)
            title = tr("WorldWarMapMenu.resTxt1", plain(tileInfo.role_name));
        else if (tileInfo.type == TILE_BUILDING_WALL)
            title = tr("WorldWarMapMenu.resTxt1", building ? building->name : "");
        else
            title = withLevel(resInfo);
    }
    if (type_ == Block) title = tr("WorldWarMapMenu.resTxt2", resInfo ? resInfo->name : "");
    resTxt->set(title);
    posTxt->set("(" + std::to_string(tileInfo.x) + "," + std::to_string(tileInfo.y) + ")");
    auto* country = Cache->WowCityMapList[tileInfo.city];
    nameTxt->set(country ? country->name : tr("WorldWarMapMenu.nameTxt"));
    const bool breaks = tileInfo.durable_max > 0;
    perTxt->setActive(breaks);
    lineSp->setActive(breaks);
    perTxt->set(std::to_string(tileInfo.durable) + "/" + std::to_string(tileInfo.durable_max));
    lineSp->held = breaks ? float(tileInfo.durable) / float(tileInfo.durable_max) : 0;
}

static constexpr float rowHigh = 40;

// Below the name that stands on the map, and the time for which a fortress is protected.
float WorldWarMapMenu::firstRow() const {
    if (tileInfo.type == TILE_CITY) return 132;
    return tileInfo.type == TILE_FORTRESS && protectTxt->isActive() ? 114 : 84;
}

void WorldWarMapMenu::showRows() {
    rows_ = 0;
    for (auto& row : itemList)
        row->setActive(false);
    auto add = [this](const std::string& icon, const std::string& text) {
        if (rows_ == itemList.size()) return;
        itemList[rows_].node().moveTo({0, -firstRow() - rowHigh * float(rows_)});
        itemList[rows_++].show(icon, text);
    };
    auto addYield = [&](const std::string& reward) {
        for (auto& item : ResInfo::str2itemList(reward))
            if (item.baseInfo)
                add(item.baseInfo->icon,
                    "[FFD35A]" + item.baseInfo->name + "[-] +" + StringUtil::format(item.num) + "/h");
    };
    auto addGuard = [&](int level) { add("garrison", tr("WorldWarMapMenu.guard", level)); };
    const bool building = type_ == Self_Building || type_ == Ally_Building || type_ == Enemy_Building;
    if (type_ == Block || building) return;
    if (!tileInfo.role_name.empty()) add("Troops", plain(tileInfo.role_name));
    if (!tileInfo.alliance.empty()) add("banner_red", plain(tileInfo.alliance));
    if (tileInfo.type == TILE_BUILDING_WALL) {
        if (auto* wall = Cache->WowAllianceBuildingInfoList[tileInfo.id]) {
            addYield(wall->wall_reward);
            addGuard(wall->wall_team_level);
        }
        return;
    }
    constexpr menuType silent[] = {Self_City, Self_City_Out, Self_Fortress, Enemy_Fortress, Enemy_City, Ally_Fortress,
        Ally_City};
    if (!resInfo || std::ranges::count(silent, type_)) return;
    addYield(resInfo->output_h);
    addGuard(resInfo->level);
}

void WorldWarMapMenu::showProtection() {
    const bool building = type_ == Self_Building || type_ == Ally_Building || type_ == Enemy_Building;
    const int64_t end = tileInfo.protect ? tileInfo.protect : tileInfo.revive_expire;
    protectTxt->node().dress.key = tileInfo.protect ? "WorldWarMapMenu.protectTxt1" : "WorldWarMapMenu.protectTxt2";
    protectTxt->showUntil(type_ == Block || building ? 0 : end, {}, CountdownLabel::Minutes);
    protectTxt->node().moveTo({0, tileInfo.type == TILE_FORTRESS ? -80.f : -54.f}); // below its name
}

// --- the buttons ---

void WorldWarMapMenu::showButtons() {
    auto is = [this](std::initializer_list<menuType> some) { return std::ranges::count(some, type_) > 0; };
    auto& world = Data->of<WorldWarData>();
    auto* known = world.getPosInfo(tileInfo.pos());
    const bool builds = known && known->showCD.kind == WorldWarData::Countdown::Build;
    const auto city = world.mainCityPos;
    const WorldPos away = tileInfo.pos() - city.value_or(tileInfo.pos());
    const bool besideCity = city && std::abs(away.x) <= 1 && std::abs(away.y) <= 1;
    const bool any = type_ != Block;

    signBtn->setActive(any);
    posBtn->setActive(any);
    cancelBtn->setActive(is({Self_Res, Self_Fortress}) || (type_ == Self_City_Out && !besideCity));
    emailBtn->setActive(any && !tileInfo.uid.empty() && tileInfo.uid != Data->role->uid.get());
    buildBtn->setActive(type_ == Self_Res && !builds);
    cityBtn->setActive(is({Self_City, Self_Building, Self_City_Out}));
    atkBtn->setActive(is({Self_Res, None_Res, None_Checkpoint, Enemy_Res, Enemy_Fortress, Enemy_City, Enemy_City_Out,
        Enemy_Building, Hold_Checkpoint}));
    holdBtn->setActive(is({Self_City, Self_Building, Self_Res, Self_City_Out, Self_Fortress, Ally_Fortress, Ally_Res,
        Ally_Building, Ally_City, Ally_City_Out}));
    farmBtn->setActive(type_ == Self_Res && !tileInfo.grow);
    moveBtn->setActive(type_ == Self_Fortress);
    reportBtn->setActive(world.won.contains(tileInfo.pos()));
    fBtn->setActive(type_ == Self_Fortress);

    auto name = [](Button& button, const char* key) {
        if (button.node().dress.key == key) return;
        button.node().dress.key = key;
        button.node().touch();
    };
    name(*signBtn, world.checkMark(tileInfo.pos()) ? "WorldWarMapMenu.marked" : "WorldWarPanel.posDetailTxt");
    name(*cancelBtn, tileInfo.giveup ? "BtnCancel" : "WorldWarMapMenu.btnTxt3");
    name(*atkBtn, type_ == Self_Res ? "Wow3BattleEnsurePanel.Label9Txt.5" : "Wow3BattleEnsurePanel.Label9Txt.1");
}

// The buttons form an arc on each side of the tile. The most important one on the right is golden and larger.
void WorldWarMapMenu::placeButtons() {
    constexpr Vec2 one[] = {{148, 0}}, two[] = {{142, 46}, {142, -46}},
                   more[] = {{142, 62}, {152, -18}, {142, -97}, {152, -178}};
    auto place = [&](std::initializer_list<Button*> all, float side) {
        std::vector<Button*> shown;
        for (Button* button : all)
            if (button && button->isActive()) shown.push_back(button);
        const Vec2* places = shown.size() == 1 ? one : shown.size() == 2 ? two : more;
        for (size_t i = 0; i < shown.size() && i < std::size(more); ++i)
            shown[i]->node().moveTo({places[i].x * side, places[i].y});
        return shown;
    };
    above_ = 164;
    beside_ = 200;
    tipcheckpointDown->node().moveTo({0, -206});
    const bool building = tipcheckpointDown->isActive(); // leaves room for two buttons on each side
    const auto left =
        place({signBtn.get(), posBtn.get(), cancelBtn.get(), building ? nullptr : emailBtn.get(), reportBtn.get()}, -1);
    const auto right = place({atkBtn.get(), moveBtn.get(), holdBtn.get(), farmBtn.get(), cityBtn.get(), buildBtn.get(),
                                 fBtn.get(), building ? emailBtn.get() : nullptr},
        1);
    const bool alone = right.size() == 1;
    for (auto* side : {&left, &right})
        for (Button* button : *side) {
            constexpr Vec2 large{100, 116}, usual{64, 78};
            button->node().size = alone && side == &right ? large : usual;
            button->node().touch();
        }
    halo->setActive(alone);
    if (alone) halo->node().moveTo(right[0]->node().rest() + Vec2{0, 8});
    constexpr float lastButton = 215;
    below_ = firstRow() + rowHigh * float(rows_ + protectTxt->isActive());
    const size_t most = std::max(left.size(), right.size());
    if (most > std::size(two)) below_ = std::max(below_, most > 3 ? lastButton : 140.f);
    if (building) below_ = tipcheckpointDown->node().size.y / 2 - tipcheckpointDown->node().rest().y;
}

// Nothing may cover a siege or the heroes of a victory: the sheet stands below them, and all buttons form one row below
// the sheet, the most important one in the middle.
void WorldWarMapMenu::placeInRow(bool won) {
    constexpr Vec2 large{112, 130}, usual{64, 78};
    const Node& glass = tipcheckpointDown->back->node();
    const float sheet = won ? -274 : CitySiege::lift(tileInfo.type) - 252;
    const float row = sheet + glass.rest().y - glass.size.y / 2 - 72;
    above_ = won ? 300 : 240;
    beside_ = 244;
    below_ = 70 - row;
    tipcheckpointDown->node().moveTo({0, sheet});
    halo->setActive(true);
    halo->node().moveTo({0, row + 8});
    Button* first = won ? &*reportBtn : atkBtn->isActive() ? &*atkBtn : &*holdBtn;
    float side = -1, away = 106;
    for (Button* button : {&*signBtn, &*posBtn, &*holdBtn, &*cityBtn, &*emailBtn}) {
        if (!button->isActive() || button == first) continue;
        button->node().size = usual;
        button->node().moveTo({side * away, row - 14});
        if (side > 0) away += 78;
        side = -side;
    }
    first->node().size = large;
    first->node().moveTo({0, row});
    for (Button* button : {&*signBtn, &*posBtn, &*holdBtn, &*cityBtn, &*emailBtn, first})
        button->node().touch();
}

void WorldWarMapMenu::bookmark() {
    const int op = Data->of<WorldWarData>().checkMark(tileInfo.pos()) ? 2 : 1;
    Socket->Ask(CMD.WorldWar_mark, {{"x", tileInfo.x}, {"y", tileInfo.y}, {"op", op}});
}

void WorldWarMapMenu::share() {
    const std::string at = std::to_string(tileInfo.x) + "," + std::to_string(tileInfo.y);
    main->worldSociety->showWow3ChatPanel("[url=" + at + tr("WorldWarMapMenu.str") + at + "[/u]) [/url]");
}

void WorldWarMapMenu::giveUp() {
    const int type = tileInfo.giveup ? 2 : 1; // 2 cancels it
    auto send = [type, x = tileInfo.x, y = tileInfo.y] {
        Socket->Ask(CMD.WorldWar_giveup, {{"x", x}, {"y", y}, {"type", type}});
    };
    const bool precious = isBuilding(tileInfo.type) || tileInfo.type == TILE_FORTRESS;
    if (type == 2 || !precious) return send();
    const std::string at = std::to_string(tileInfo.x) + "," + std::to_string(tileInfo.y);
    confirm(tr("WorldWarMapMenu.Dialog1", at), {this, send});
}

March WorldWarMapMenu::attackType() const {
    using enum March;
    if (isBuilding(tileInfo.type)) return tileInfo.alliance_id.empty() ? AttackFree : AttackOwned;
    if (tileInfo.type == TILE_BUILDING_WALL) return tileInfo.uid.empty() ? AttackFree : AttackOwned;
    if (type_ == Self_Res) return Shift;
    const bool land = tileInfo.type == TILE_LAND || tileInfo.type == TILE_FORTRESS;
    return land && tileInfo.uid != Data->role->uid.get() ? AttackOwned : Attack;
}

void WorldWarMapMenu::march(March type) { main->worldArmy->showWow3BattlePanel(tileInfo, resInfo, type); }
