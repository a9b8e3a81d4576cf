#include "worldwar/army/countries/Wow3MapPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldMapHub.h"

using Army = WorldWarArmyData;

static float nearer(int country) { // enlargement that lets the country fill the window
    constexpr Vec2 room{286, 296};
    const Vec2 half = countryRoom(country).half * float(WorldView::larger(country));
    return std::min(room.x / half.x, room.y / half.y);
}

// Fields come first, then fortresses. first: the number of the first field.
template <class Fields, class Forts>
static void showOwn(Node& under, const WorldPicture& on, const Fields& fields, const Forts& forts, int first) {
    constexpr float field = 14, fort = 30;
    for (auto& one : fields)
        WorldPicture::mark(under, "greenPoint" + std::to_string(first++), "greenPoint", field,
            on.place(WorldPos{one.x, one.y}));
    for (auto& one : forts)
        WorldPicture::mark(under, "greenPoint" + std::to_string(first++), "greenFort", fort,
            on.place(WorldPos{one.x, one.y}));
}

static bool isDuke(const Army::CityAreaInfo& area, const wow_alliance_building_info& city) {
    enum { Capital = 2 };
    return &city == area.duke && city.type != Capital;
}

// --- one country ---

// A finger beside the country means nothing. Castles at its edge reach a little beyond it.
static bool isOn(int country, const WorldPicture& picture, Vec2 tile) {
    constexpr float beyond = 52;
    const Vec2 at = picture.place(tile), inland = picture.place(worldCountries[country - 1].middle) - at;
    return countryAt(picture.tileAt(at + inland * std::min(1.f, beyond / inland.length()))) == country;
}

void Wow3MapDetailPanel::onCreate() {
    closeBtn->onClick = {this, [this] {
                             mapPanel->openBig = true;
                             mapPanel->showWorld();
                         }};
    auto point = [this](Vec2 tile) {
        if (isOn(_info->id, *clickArea, tile))
            mapPanel->point({int(std::nearbyint(tile.x)), int(std::nearbyint(tile.y))});
    };
    clickArea->onClick = {this, point};
}

void Wow3MapDetailPanel::show(const wow_city_map& row) {
    _info = &row;
    setActive(true);
    titleTxt->set(row.name);
    Res->showWorldWarTexture(*selectTex, "Wow3MapDetail" + std::to_string(row.id));
    const float zoom = nearer(row.id), larger = float(WorldView::larger(row.id)) * zoom;
    const auto [size, earth] = landNear(row.id, larger);
    selectTex->node().moveTo(clickArea->node().rest() - Vec2{0, earth / 2});
    selectTex->node().size = size; // the layout no longer changes it
    clickArea->showLand(row.id, zoom);
    showTowns();
    showPlaces();
    for (Node* seen : {&selectTex->node(), &clickArea->node()}) { // the country comes nearer
        constexpr Vec2 far{.4f, .4f}, over{1.05f, 1.05f};
        auto settle = [seen, over] { Process::current().tween(*seen, Motion::Scale, over, Vec2{1, 1}, .05f); };
        process().tween(*seen, Motion::Scale, far, over, .18f).only({this, settle});
    }
}

void Wow3MapDetailPanel::showTowns() {
    constexpr float capital = 100, city = 78, barrier = 66;
    points->destroyChildren();
    int n = 0;
    auto put = [&](const wow_alliance_building_info& one, bool isDuke) {
        enum { Capital = 2, Barrier };
        const float side = one.type == Capital ? capital : one.type == Barrier ? barrier : city;
        WorldPicture::mark(*points, "point" + std::to_string(n++),
            Wow3MapItem::cityName(one.type, backCityList[one.id].state, isDuke), side,
            clickArea->place(toPoint(one.position)));
    };
    const auto map = Army::initCityMap(*_info);
    for (auto& area : map.caList)
        for (auto* one : area.abList)
            put(*one, isDuke(area, *one));
    for (auto* one : map.barrList)
        put(*one, false);
}

void Wow3MapDetailPanel::showPlaces() {
    auto& war = Data->of<WorldWarData>();
    selfCity->setActive(war.city == _info->id && war.mainCityPos);
    if (war.mainCityPos) selfCity->node().moveTo(clickArea->place(*war.mainCityPos));
    bluePoints->destroyChildren();
    int n = 0;
    for (auto& ally : allyList)
        WorldPicture::mark(*bluePoints, "bluePoint" + std::to_string(n++), "bluePoint", 15,
            clickArea->place(WorldPos{ally.x, ally.y}));
    greenPoints->destroyChildren();
    showOwn(*greenPoints, *clickArea, fieldList, mapPanel->fortList, 0);
    const auto* capital = Wow3MapArea::capitalOf(_info->id);
    const bool here = mapPanel->tile && mapPanel->tile->city == _info->id;
    if (here || capital) mapPanel->point(here ? war.selfPos() : toPoint(capital->position));
}

void Wow3MapDetailPanel::showYellowPoint(WorldPos tile) {
    const Vec2 foot = clickArea->place(tile);
    yellowPoint->node().moveTo(foot + Vec2{0, yellowPoint->node().size.y * .44f});
}

// --- the whole world ---

void Wow3MapPanel::onCreate() {
    ReturnBtn->onClick = {this, [] { main->worldArmy->wow3MapPanel.leave(); }};
    goBtn->onClick = {this, &Wow3MapPanel::go};
    tabBtn.onChange = {this, &Wow3MapPanel::turnTo};
    mapBg->onClick = {this, [this](Vec2 tile) {
                          const int country = Wow3MapArea::meant(areaList, *mapBg, tile);
                          if (!country) return;
                          told_ ? askCountry(country) : void(tapped_ = country);
                      }};
    for (auto* number : {&*xPosTxt, &*yPosTxt}) {
        number->limit = 4;
        number->onSubmit = {this, [this](std::string) { showYellowPoint(); }};
    }
}

void Wow3MapPanel::onEnable() { ask(); }
void Wow3MapPanel::onDisable() { fortList.clear(); }

void Wow3MapPanel::ask() {
    told_ = false;
    tapped_ = 0;
    BuildCountryList.clear();
    fieldList.clear();
    // What gets no answer stays unknown, and the next question follows all the same.
    auto otherwise = [this, round = ++round_](auto next) {
        auto goOn = [this, round, next] {
            if (round == round_) next();
        };
        return Handler<>(this, goOn);
    };
    auto toldWorld = [this](const Message& msg) { onWorld(msg); };
    auto askWorld = [=, this] {
        Socket->AskNewest(CMD.WorldWar_building, {{"country", 0}}, {this, toldWorld}, otherwise([this] { show(); }));
    };
    auto toldForts = [=, this](const Message& msg) {
        fortList = msg.as<std::vector<Army::FortressBasicInfo>>("list");
        askWorld();
    };
    auto askForts = [=, this] {
        Socket->AskNewest(CMD.WorldWar_getFortressList, {}, {this, toldForts}, otherwise(askWorld));
    };
    auto toldTile = [=, this](const Message& msg) {
        tile = BaseData::json2info<WorldWarData::TileInfo>(msg.data());
        askForts();
    };
    auto& war = Data->of<WorldWarData>();
    Socket->AskNewest(CMD.WorldWar_tile, {{"x", war.x.get()}, {"y", war.y.get()}}, {this, toldTile},
        otherwise(askForts));
}

void Wow3MapPanel::onWorld(const Message& msg) {
    backCapList = Army::initBuildingInfo(msg.data());
    if (msg.data().has("field")) fieldList = Army::initBuildingList(msg.data()["field"]);
    show();
}

Wow3MapArea* Wow3MapPanel::areaOf(int country) {
    return country >= 1 && country <= countries ? &areaList[size_t(country - 1)] : nullptr;
}

void Wow3MapPanel::show() {
    for (int id = 1; id <= countries; ++id)
        if (auto* row = Cache->WowCityMapList[id]) areaOf(id)->show(*row, Wow3MapArea::Overview);
    showMarks();
    Wow3MapArea* here = areaOf(tile ? tile->city : 0);
    if (!here || !here->info()) openBig = true; // a tap on the sea
    told_ = true;
    if (tapped_) return askCountry(tapped_);
    openBig ? showWorld() : askCountry(here->id());
}

void Wow3MapPanel::showMarks() {
    constexpr float capital = 62;
    for (Node* old : {&*lands, &*points, &*greenPoints})
        old->destroyChildren();
    for (int id = 1; id <= countries; ++id) {
        const auto* city = Wow3MapArea::capitalOf(id);
        if (!city) continue;
        const int state = std::clamp(backCapList[city->id].state, 0, 2);
        WorldPicture::mark(*points, "point" + std::to_string(id), "bigcity0" + std::to_string(state + 1), capital,
            mapBg->place(toPoint(city->position)));
        if (!state) continue;
        const auto [middle, half] = countryRoom(id); // the whole country in the colour of its holder
        auto& land = WorldPicture::mark(*lands, "land" + std::to_string(id),
            "countryHeld" + std::to_string(id * 10 + state), 0, middle);
        land.node().size = half * 2;
    }
    auto& home = Data->of<WorldWarData>().mainCityPos;
    selfCity->setActive(bool(home));
    if (home) selfCity->node().moveTo(mapBg->place(*home));
    showOwn(*greenPoints, *mapBg, fieldList, fortList, 1);
}

void Wow3MapPanel::askCountry(int country) {
    select = areaOf(country);
    if (!select || !select->info()) return;
    Socket->AskNewest(CMD.WorldWar_building, {{"country", country}}, {this, &Wow3MapPanel::onCountry});
}

void Wow3MapPanel::onCountry(const Message& msg) {
    const int country = msg.data()["country"].number();
    if (!select || select->id() != country) return;
    detailPanel->backCityList = Army::initBuildingInfo(msg.data());
    detailPanel->allyList = Army::initBuildingList(msg.data()["ally"]);
    auto [own, fresh] = BuildCountryList.try_emplace(country);
    if (fresh) {
        own->second.country = country;
        std::ranges::copy_if(fieldList, std::back_inserter(own->second.fieldList),
            [country](auto& field) { return field.country == country; });
    }
    detailPanel->fieldList = own->second.fieldList;
    showAreaInfo();
}

void Wow3MapPanel::showAreaInfo() {
    openBig = false;
    titleTxt->setActive(false);
    detailPanel->show(*select->info());
    showDetailScroll(*select->info());
}

void Wow3MapPanel::showWorld() {
    titleTxt->setActive(true);
    detailPanel->setActive(false);
    showDefaultYellowPoint();
    showMainScroll();
}

// --- the list ---

void Wow3MapPanel::bindRows() {
    for (auto* row : scrollView->rows())
        if (auto to = row->pos()) row->itself->onClick = {this, [this, to] { point(*to); }};
    scrollView->Reposition();
}

void Wow3MapPanel::showTabs(bool ofCountry) { // only the list of a single country names its barriers
    tabBtn.choose(Cities);
    tabBtn[Barriers].setActive(ofCountry);
    process().layouts().arrange(*this, "world", !ofCountry);
}

void Wow3MapPanel::showMainScroll() {
    showTabs(false);
    scrollView->removeItems();
    for (int id = 1; id <= countries; ++id)
        if (const auto* city = Wow3MapArea::capitalOf(id)) scrollView->addItem(city, backCapList[city->id], false);
    bindRows();
}

void Wow3MapPanel::showDetailScroll(const wow_city_map& country) {
    showTabs(true);
    scrollView->removeItems();
    for (auto& area : Army::initCityMap(country).caList) {
        for (auto* one : area.abList)
            scrollView->addItem(one, detailPanel->backCityList[one->id], isDuke(area, *one));
        const wow_alliance_building_info* none = nullptr;
        if (area.abList.size() % 2) scrollView->addItem(none, BuildingInfo(), false);
    }
    bindRows();
}

void Wow3MapPanel::showBarrierScroll(const wow_city_map& country) {
    scrollView->removeItems();
    for (auto* one : Army::initCityMap(country).barrList)
        scrollView->addItem(one, detailPanel->backCityList[one->id], false);
    bindRows();
}

void Wow3MapPanel::showFortScroll() {
    scrollView->removeItems();
    for (auto& fortress : fortList)
        scrollView->addItem(fortress);
    bindRows();
}

void Wow3MapPanel::turnTo(int tab) {
    const bool near = detailPanel->isActive();
    if (tab == Fortresses) return showFortScroll();
    if (tab == Barriers && near) return showBarrierScroll(*detailPanel->info());
    if (tab == Cities) near ? showDetailScroll(*detailPanel->info()) : showMainScroll();
}

// --- a place on the map ---

void Wow3MapPanel::point(WorldPos to) {
    xPosTxt->set(std::to_string(to.x));
    yPosTxt->set(std::to_string(to.y));
    showYellowPoint();
}

void Wow3MapPanel::showDefaultYellowPoint() { point(Data->of<WorldWarData>().selfPos()); }

void Wow3MapPanel::showYellowPoint() {
    auto mend = [](Input& number) {
        constexpr int last = 1000;
        const int value = std::clamp(toNumber(number.text()), 0, last);
        number.set(std::to_string(value));
        return value;
    };
    const WorldPos to{mend(*xPosTxt), mend(*yPosTxt)};
    if (detailPanel->isActive()) return detailPanel->showYellowPoint(to);
    yellowPoint->setActive(true);
    yellowPoint->node().moveTo(mapBg->place(to) + Vec2{0, yellowPoint->node().size.y * .44f});
}

void Wow3MapPanel::go() {
    showYellowPoint(); // also uses numbers that were typed but not confirmed
    main->worldMap->showWorldWarPos(toNumber(xPosTxt->text()), toNumber(yPosTxt->text()));
}
