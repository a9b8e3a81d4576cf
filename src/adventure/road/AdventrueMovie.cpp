#include "adventure/road/AdventrueMovie.h"
#include "adventure/AdventureHub.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/people/HeroBox.h"

static constexpr Vec2 layerSize{1280, 512};

void AdventrueMovie::onCreate() {
    farfar->speed = 10;
    far->speed = 40;
    middle->speed = 100;
    front->speed = 120;
    lane->clip = true;
    monsters->nears = {this, [this] { heroes->strike(); }};
    monsters->callback = {this, &AdventrueMovie::showAvatarDead};
    loot->settled = {this, &AdventrueMovie::updateTime};
    boxBtn->onClick = {this, [] { Socket->Ask(CMD.RoleExplore_box); }};
    boxBtn->onLong = {this, [] { main->adventure->showBoxTip(); }};
    sign->onClick = {this, [] { main->adventure->showWorldPanel(); }};
    enterNew->onClick = newRightBtn->onClick = {this, [this] { enter(Data->of<AdventureData>().id + 1); }};
    newLeftBtn->onClick = {this, [this] { enter(Data->of<AdventureData>().id - 1); }};
    for (auto& piece : pieces)
        piece->color = "barGold";
    line1->color = line2->color = "barGold";
}

void AdventrueMovie::onEnable() {
    invoke(.3f, &AdventrueMovie::updateTime, 1);
    invoke(2.5f, &AdventrueMovie::checkEnterNew);
    updateTime();
}

// --- the site ---

static std::string anHour(int second) { return StringUtil::formatCount(int64_t(second) * 3600) + "/h"; }

void AdventrueMovie::show() {
    auto& story = Data->of<AdventureData>();
    auto* site = story.nowMain;
    if (!site) return;
    auto* hero = site->hero_show.empty() ? nullptr : Cache->heroList[toNumber(site->hero_show)];
    heroNew->setActive(hero && site->id == story.openid);
    enterNew->setActive(site->id + 1 == story.openid);
    if (hero) {
        heroNew->heroItem->show(hero->model, hero->appraise);
        heroNew->itself->onClick = {this, [hero] { main->heroes->showCardPanel(*hero); }};
        heroNew->crossTxt->set(tr("AdventrueMovie.crossTxt", site->hero_desc));
    }
    perExpTxt->set(anHour(site->team_exp_sec));
    perGoldTxt->set(anHour(site->coin_sec));
    mapNameTxt->set(std::to_string(site->area_id) + "-" + std::to_string(site->site_id) + " " + site->site);
    areaSp->set(site->small_icon.empty() ? "" : "smallworldicon" + site->small_icon);
    initMap();
    updateTime();
    newRightBtn->setActive(false);
    newLeftBtn->setActive(false);
    areaSp->setActive(true);
    cancelInvoke(&AdventrueMovie::checkEnterNew);
    invoke(2.5f, &AdventrueMovie::checkEnterNew);
}

void AdventrueMovie::initMap() {
    constexpr std::string_view usual = "9_far,9_farfar,9_middle";
    auto& story = Data->of<AdventureData>();
    const std::string& scene = story.nowMain->scene;
    for (auto& name : StringUtil::Split(scene.empty() ? usual : scene, ',')) {
        const std::string layer = name.substr(std::min(name.find('_'), name.size() - 1) + 1);
        for (auto [word, to] : {std::pair("farfar", &farfar), {"far", &far}, {"middle", &middle}, {"front", &front}})
            if (layer == word) (*to)->show(name, layerSize);
    }
    monsters->show(story.nowMain->scene_show);
    screenEvents->restart();
    cancelInvoke(&AdventrueMovie::showStartMovie);
    invoke(.5f, &AdventrueMovie::showStartMovie);
}

void AdventrueMovie::lineUp() {
    const bool others = std::exchange(Data->hero->heroChange, false), same = heroes->ahead == goal->who();
    if (same && !others && !heroes->empty()) return;
    heroes->ahead = goal->who();
    heroes->initHeroList();
    const float meet = heroes->front() + 74;
    monsters->meetAt(meet);
    screenEvents->start = {meet, -109};
    for (auto* sign : {&goldSign, &expSign})
        (*sign)->node().moveTo({meet, -55});
}

// --- time ---

void AdventrueMovie::updateTime() {
    auto& story = Data->of<AdventureData>();
    const auto way = story.way();
    goal->show(way);
    lineUp();
    if (!story.current->id) return;
    placeWay(way);
    if (story.nowMain) loot->show(*story.nowMain);
}

void AdventrueMovie::placeWay(const AdventureData::Way& way) {
    const int here = std::min(way.passed, 2);
    for (int i = 0; i < 3; ++i) {
        stones[size_t(i)].setActive(way.passed > i);
        stones[size_t(i)].set(way.next > i + 1 ? "Eventpointfinsh" : "Eventpoint");
        pieces[size_t(i)].held = way.passed > i ? 1 : 0;
    }
    if (way.next > 3 || Data->of<AdventureData>().hasJoined()) heroNew->setActive(false);
    for (auto* line : {&line1, &line2}) {
        (*line)->held = way.part;
        (*line)->node().moveTo(pieces[size_t(here)].node().rest());
    }
    constexpr float middle = 126, aboveWords = 137;
    this->way->moveTo({0, heroNew->node().active() ? aboveWords : middle});
    if (goal->open())
        goal->eventCDTxt->node().moveTo(this->way->rest() + line1->node().rest()); // the time until the one after it
}

// --- going to another site ---

void AdventrueMovie::enter(int site) {
    if (checkEnterMap(site)) enterNew->setActive(false);
}

bool AdventrueMovie::checkEnterMap(int site) {
    delaySite = site;
    auto* row = Cache->mainList[site];
    std::vector<Ahead> layers; // are painted while the player reads
    for (auto& name : StringUtil::Split(row ? row->scene : "", ','))
        if (!name.empty()) layers.push_back({name, layerSize + Panorama::lap});
    process().picture().prepare(layers);
    main->adventure->showFightNotenoughPanel(row);
    return !row || Data->role->cpi >= row->cpi_limit;
}

void AdventrueMovie::sendEnter() {
    main->town->indexPanel->showBottomMask(false); // it lies over the button of the next event
    Handler<> go{this, [this] {
                     if (int site = std::exchange(delaySite, 0)) Socket->Ask(CMD.RoleExplore_start, {{"id", site}});
                 }};
    process().after(.3f, go);
}

void AdventrueMovie::callback(const Message& msg) {
    auto& story = Data->of<AdventureData>();
    story.current = msg.as<AdventureData::Current>();
    story.init();
    if (story.current->first == 1 && story.nowMain) {
        _showMsgList = StringUtil::Split(story.nowMain->chat_show, ';');
        showEnterMsg();
    }
    show();
}

void AdventrueMovie::showEnterMsg() { // messages on arrival, one after the other
    cancelInvoke(&AdventrueMovie::showEnterMsg);
    if (_showMsgList.empty()) return;
    chat->addScreenTxt(_showMsgList.front());
    _showMsgList.erase(_showMsgList.begin());
    invoke(3, &AdventrueMovie::showEnterMsg);
}

void AdventrueMovie::checkEnterNew() {
    auto& story = Data->of<AdventureData>();
    if (!story.nowMain || story.nowMain->id >= story.openid) return;
    constexpr float gap = 22;
    const Node& name = mapNameTxt->node();
    const float end = name.rest().x - name.size.x / 2 + std::min(mapNameTxt->measure().x, name.size.x);
    newRightBtn->node().moveTo({end + gap, name.rest().y});
    newRightBtn->setActive(true);
    newLeftBtn->setActive(story.id > 1);
    areaSp->setActive(story.id <= 1); // the arrow takes its place
}

void AdventrueMovie::onBoxBack(const Message& msg) {
    auto& story = Data->of<AdventureData>();
    if (!story.current->id) return;
    story.current.edit().boxPoint = msg.data()["boxPoint"].number();
    story.current.edit().boxTime = msg.data()["boxTime"].number();
    updateTime();
}

// --- the curtain with the name of the new site ---

void AdventrueMovie::showStartMovie() {
    if (++startCount == 1 || shading->isActive()) return;
    rightImage->set(mapNameTxt->text());
    curtain_->realTime = true;
    curtain_
        ->play({
            {shading, Motion::Scale, Vec2{1, .01f}, Vec2{1, 1}, .3f},
            {leftImage, Motion::Place, Vec2{-400, 0}, Vec2{-69, 0}, .3f},
            {rightImage, Motion::Place, Vec2{400, 0}, Vec2{44, 0}, .3f},
        })
        .after(1,
            {
                {shading, Motion::Scale, Vec2{1, 1}, Vec2{1, .01f}, .3f},
                {leftImage, Motion::Place, Vec2{-69, 0}, Vec2{-400, 0}, .3f},
                {rightImage, Motion::Place, Vec2{44, 0}, Vec2{400, 0}, .3f},
            })
        .then({this, [this] { showIf(false, shading, leftImage, rightImage); }});
}

// --- blows ---

void AdventrueMovie::showAvatarDead(int deadCount) {
    screenEvents->fall();
    if (!heroes->hit(deadCount)) return;
    const bool gold = process().chance.between(0, 99) >= 50;
    showGain(gold ? *goldSign : *expSign);
    SoundUtils::PlaySFX(gold ? "roadCoin" : "roadHit"); // quiet sounds, as they repeat all day
}

void AdventrueMovie::showGain(Sprite& sign) {
    Sprite& gain = gains_.take(node());
    Node& n = gain.node();
    gain.set(sign.name());
    n.size = sign.node().size;
    n.depth = sign.node().depth;
    const Vec2 from = sign.node().rest();
    Handler<> gone{&gain, [this, &gain] { gains_.give(gain); }};
    process().tween(n, Motion::Place, from, from + Vec2{0, 70}, .7f).only(gone);
    process().tween(n, Motion::Alpha, 1, 0, .4f, .3f);
}
