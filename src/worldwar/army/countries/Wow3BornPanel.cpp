#include "worldwar/army/countries/Wow3BornPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

static constexpr float above = 46;             // how far the chosen country rises
static constexpr float high = 162, small = 76; // height of the player's figure, and of the inhabitants
static constexpr int coast = 5;                // countries up to this one lie at the sea and take newcomers
static constexpr Vec2 standing{34, -58};       // place of the player's figure, from the middle of the country
static constexpr Vec2 people[] = {{-52, -62}, {-20, -78}, {-74, -40}};

// The riches of a country: a text and a sprite.
static constexpr const char* riches[] = {"wood", "mizunotama", "food", "iron", "mizunotama", "hinotama", "kinotama",
    "rock", "ruin"};

static Vec2 middleOf(const Wow3MapArea& area) { return countryRoom(area.id()).middle; }

void Wow3BornPanel::onCreate() {
    ReturnBtn->onClick = {this, [] {
                              main->worldMap->hideWorldWarPanel();
                              main->worldArmy->wow3BornPanel.close();
                              main->showIndexPanel();
                          }};
    goBtn->onClick = {this, &Wow3BornPanel::settle};
    veil->node().scale = {4, 4}; // it is soft, so a small picture is enough
    mapBg->onClick = {this, [this](Vec2 tile) {
                          const int country = Wow3MapArea::meant(areaList, *mapBg, tile);
                          if (country && select) choose(areaList[size_t(country - 1)]);
                      }};
}

void Wow3BornPanel::onEnable() {
    goBtn->enable(false);
    std::vector<Ahead> lands; // the player may choose any of them next
    for (int id = 1; id <= countries; ++id)
        lands.push_back({Res->getTexture2D("Wow3Map" + std::to_string(id), "worldWar"), landOnMap(id).size});
    process().picture().prepare(lands);
}

void Wow3BornPanel::onState(const Message& msg) {
    stateList.clear();
    for (Json one : msg.data()["list"])
        stateList[one["id"].number()] = one["state"].number();
    for (int id = 1; id <= countries; ++id)
        if (auto* row = Cache->WowCityMapList[id]) areaList[size_t(id - 1)].show(*row, stateList[id]);
    if (select) return showInfo(); // requested again after a new sign-in
    choose(areaList[size_t(process().chance.between(0, coast - 1))]);
}

void Wow3BornPanel::choose(Wow3MapArea& area) {
    if (select == &area || !area.info()) return;
    if (select) {
        select->setActive(true);
        sink();
    }
    select = &area;
    area.setActive(false); // the large name below is enough
    rise();
    showInfo();
    speak();
}

// --- the text about a country ---

void Wow3BornPanel::showInfo() {
    const wow_city_map& row = *select->info();
    const std::string id = std::to_string(row.id);
    nameTxt->set(row.name);
    descTxt->set(row.des);
    iconSp->set("countrySign" + id);
    constexpr float tall = 352;
    const float foot = 38 - process().canvasSize().y / 2;
    local->pose("country" + id, {{-226, foot}, tall});

    const std::string rich = riches[row.id - 1];
    richSp->set(rich);
    richTxt->set(tr("Wow3BornPanel.rich." + rich));
    const auto place = [](int country) {
        const auto* city = Wow3MapArea::capitalOf(country);
        return city ? toPoint(city->position) : WorldPos{};
    };
    const WorldPos way = place(row.id) - place(countries);
    const int far = int(std::hypot(float(way.x), float(way.y)) * float(Cache->real("wow_distance_unit")));
    wayTxt->set(far ? tr("Wow3BornPanel.way", far) : tr("Wow3BornPanel.there"));

    const int state = select->state();
    const bool closed = !row.born && state <= Wow3MapArea::Unknown;
    stateTxt->setActive(state > Wow3MapArea::Unknown || closed);
    stateTxt->letters = state == Wow3MapArea::Free ? "green" : "red";
    stateTxt->set(tr(closed                       ? "Wow3BornPanel.closed"
                     : state == Wow3MapArea::Full ? "Wow3BornPanel.full"
                                                  : "Wow3BornPanel.free"));
    goBtn->enable(true); // the server decides whom a country takes
}

// The inhabitant comes from the side and talks once the player's figure has landed.
void Wow3BornPanel::speak() {
    constexpr float comes = .25f, talks = .3f, wait = .2f;
    process().tween(local->node(), Motion::Shift, Vec2{-90, 0}, Vec2{}, comes, .05f);
    process().tween(local->node(), Motion::Alpha, 0, 1, comes, .05f);
    process().tween(nameTxt->node(), Motion::Scale, Vec2{.7f, .7f}, Vec2{1, 1}, comes, .05f).with(Ease::OutBack);
    process().tween(descTxt->node(), Motion::Scale, Vec2{.6f, .3f}, Vec2{1, 1}, talks, wait).with(Ease::OutBack);
    process().tween(descTxt->node(), Motion::Alpha, 0, 1, talks / 2, wait);
}

// --- the chosen country rises ---

static void layLand(Sprite& to, int country, const std::string& picture) {
    to.set(picture);
    to.setActive(true);
    const auto [size, earth] = landOnMap(country);
    to.node().moveTo(countryRoom(country).middle - Vec2{0, earth / 2});
    to.node().size = size;
}

void Wow3BornPanel::sink() {
    const int id = select->id();
    layLand(*sinkTex, id, selectTex->name());
    const Vec2 flat = sinkTex->node().rest();
    process()
        .tween(sinkTex->node(), Motion::Place, flat + Vec2{0, above}, flat, .2f)
        .with(Ease::In)
        .only({this, [this] { sinkTex->setActive(false); }});
}

void Wow3BornPanel::rise() {
    const int id = select->id();
    selectTex->setActive(true);
    Res->showWorldWarTexture(*selectTex, "Wow3Map" + std::to_string(id));
    layLand(*selectTex, id, selectTex->name());
    const Vec2 flat = selectTex->node().rest(), middle = middleOf(*select);
    constexpr float wait = .1f, long_ = .35f;
    process().tween(selectTex->node(), Motion::Place, flat, flat + Vec2{0, above}, long_, wait).with(Ease::OutBack);
    for (auto* around : {&*veil, &*light}) {
        around->setActive(true);
        around->node().moveTo(middle + Vec2{0, above / 2});
        process().tween(around->node(), Motion::Alpha, 0, 1, .5f, wait);
    }
    flag->setActive(false);
    dust->setActive(false);
    for (auto& one : folk)
        one->setActive(false);
    leap(middle + standing + Vec2{0, above});
}

void Wow3BornPanel::leap(Vec2 to) {
    constexpr float half = .2f, arc = 90;
    const bool there = self->isActive();
    Node& node = self->node();
    const Vec2 from = node.rest();
    if (!there) {
        self->setActive(true);
        self->show(dressed(Data->role->mod, Side::Blue));
    }
    self->standAt(to, high);
    const Vec2 end = node.rest();
    self->changeDirect = there && end.x > from.x ? BaseAvatar::Right : BaseAvatar::Left;
    auto landed = [this] {
        plant();
        self->changeDirect = BaseAvatar::Left;
        greet();
    };
    process()
        .tween(node, Motion::Place, there ? from : end + Vec2{0, 300}, end, half * 2)
        .with(Ease::InOut)
        .only({this, landed});
    auto fall = [this] { process().tween(self->node(), Motion::Shift, Vec2{0, arc}, Vec2{}, half).with(Ease::In); };
    process().tween(node, Motion::Shift, Vec2{}, Vec2{0, arc}, half).only({this, fall});
    SoundUtils::PlaySFX("whoosh");
}

void Wow3BornPanel::plant() {
    const Vec2 foot = middleOf(*select) + Vec2{-34, above - 20};
    SoundUtils::PlaySFX("thump");
    flag->setActive(true);
    const Vec2 up = foot + Vec2{0, flag->node().size.y / 2};
    process().tween(flag->node(), Motion::Place, up + Vec2{0, 60}, up, .12f).with(Ease::In);
    dust->setActive(true);
    dust->node().moveTo(middleOf(*select) + standing + Vec2{0, above + 6});
    process().tween(dust->node(), Motion::Scale, Vec2{.5f, .5f}, Vec2{1.2f, 1.2f}, .35f);
    process().tween(dust->node(), Motion::Alpha, 1, 0, .35f).only({this, [this] { dust->setActive(false); }});
}

void Wow3BornPanel::greet() {
    self->model->play("cheer");
    const std::string id = std::to_string(select->id());
    for (size_t i = 0; i < std::size(people); ++i) {
        const Vec2 feet = middleOf(*select) + people[i] + Vec2{0, above};
        folk[i].pose("country" + id + "folk" + std::to_string(i + 1),
            {.feet = feet, .high = small, .does = "cheer", .looks = BaseAvatar::Right});
        process().tween(folk[i].node(), Motion::Alpha, 0, 1, .2f, .05f * float(i));
    }
}

// --- the decision ---

void Wow3BornPanel::settle() { // for a whole season
    if (!select) return;
    const auto chosen = [this] { return select ? select->id() : 0; };
    auto go = [this, chosen] {
        Socket->Ask(CMD.WorldWar_enter, {{"cityid", chosen()}}, {this, [this](const Message&) { enter(); }});
    };
    confirm(tr("Wow3BornPanel.ask", select->info()->name), {this, go}, {this, chosen},
        {.yes = tr("Wow3BornPanel.goTxt")});
}

// The war begins anew for the player. The view moves into the land while the server tells of the new city.
void Wow3BornPanel::enter() {
    if (auto* war = main->worldMap->worldWarPanel.get()) war->map->clearWorldWar();
    Socket->Send(CMD.WorldWar_getinfo);
    self->model->play("cheer");
    SoundUtils::PlaySFX("levelup");
    constexpr float glows = .45f, goes = .7f, near = 5;
    const Vec2 middle = middleOf(*select) + Vec2{0, above};
    mapBg->enabled = false; // no more taps
    goBtn->enable(false);
    for (auto& one : node().children()) // names and bars go, the land stays
        if (one->dress.edge != Vec2() || one->get<Wow3MapArea>() || one->get<Label>() || one.get() == &local->node())
            process().tweenTo(*one, Motion::Alpha, 0, glows);
    process().tween(light->node(), Motion::Scale, Vec2{1, 1}, Vec2{1.7f, 1.7f}, glows);
    for (auto* around : {&*veil, &*light}) // these are too large to grow with the land
        process().tween(around->node(), Motion::Alpha, 1, 0, .2f, glows);
    process().tween(node(), Motion::Shift, Vec2{}, middle * -near, goes, glows).with(Ease::In);
    process()
        .tween(node(), Motion::Scale, Vec2{1, 1}, Vec2{near, near}, goes, glows)
        .with(Ease::In)
        .only({this, &Wow3BornPanel::goIn});
}

void Wow3BornPanel::goIn() {
    main->worldArmy->wow3BornPanel.close();
    main->worldMap->showWorldWarPanel(); // asks for the state of the new country
    main->guide->checkShow("worldwar:city");
}
