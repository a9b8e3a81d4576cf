#include "adventure/WorldPanel.h"
#include "adventure/AdventureData.h"
#include "adventure/AdventureHub.h"
#include "adventure/AdventureTables.h"
#include "adventure/AreaPlaces.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"

// "10-30": the levels from the area's first site to its last. A site's own text is "10,15".
static std::string levelsOf(int area) {
    auto sites = AdventureData::getMapList(area);
    if (sites.empty()) return "";
    auto first = StringUtil::Split(sites.front()->level_fit, ','),
         last = StringUtil::Split(sites.back()->level_fit, ',');
    return first.size() == 2 && last.size() == 2 ? tr("WorldPanel.levels", first[0], last[1]) : "";
}

static std::string nameOf(int area) {
    auto* row = Services::Cache->of<AdventureTables>().MainAreaList[area];
    return row ? row->area : "";
}

static int newestArea() {
    auto* newest = Services::Cache->mainList[Services::Data->of<AdventureData>().openid];
    return newest ? newest->area_id : 0;
}

// --- a site ---

void WorldItem::show(const ::main& site) {
    auto& story = Data->of<AdventureData>();
    id = site.id;
    isGray = false;
    title->set(tr("WorldItem.title", site.site, site.level_limit));
    sign->set("smallworldicon" + site.small_icon);
    showStar("");
    if (site.id > story.openid) return showGray();
    itself->enable(true);
    aSign->set("roadHere");
    aSign->setActive(site.id == story.id);
}

void WorldItem::showGray() {
    if (std::exchange(isGray, true)) return;
    showStar("");
    sign->set(sign->name() + "UN");
    aSign->setActive(false);
    itself->enable(false, tr("WorldItem.shut"));
}

void WorldItem::showStar(const std::string& value) {
    auto lit = StringUtil::Split(value, ',');
    std::string stars;
    for (auto* number : {"1", "2", "3"})
        stars += std::ranges::find(lit, number) != lit.end() ? "★" : "☆";
    starTxt->set(stars);
}

// --- the sites of an area ---

void WorldSelectPanel::onCreate() {
    for (auto& item : worldItems)
        item->itself->onClick = {this, [this, item] { choose(*item); }};
    leftBtn->onClick = {this, [this] { nowCount > 1 ? show(nowCount - 1) : Tip->show(tr("WorldSelectPanel.Tip2")); }};
    rightBtn->onClick = {this,
        [this] { nowCount < newestArea() ? show(nowCount + 1) : Tip->show(tr("WorldSelectPanel.Tip1")); }};
}

void WorldSelectPanel::show(int area) {
    nowCount = area;
    Socket->AskNewest(CMD.RoleExplore_getlist, {{"areaid", area}}, {this, &WorldSelectPanel::onList});
    auto sites = AdventureData::getMapList(area);
    if (sites.empty()) return Tip->show(tr("WorldSelectPanel.Tip3", area), 20);
    stage->set("storyPlace" + std::to_string(area));
    title->set(nameOf(area));
    levelTxt->set(levelsOf(area));
    for (size_t i = 0; i < worldItems.size(); ++i) {
        worldItems[i].setActive(i < sites.size());
        if (i < sites.size()) worldItems[i].show(*sites[i]);
    }
    setActive(true);
}

void WorldSelectPanel::onList(const Message& msg) {
    for (auto& [site, stars] : msg.data()["list"].members())
        for (auto& item : worldItems)
            if (item->isActive() && item->id == toNumber(site) && !item->isGray) item->showStar(Json(stars).text());
}

void WorldSelectPanel::choose(const WorldItem& item) {
    if (item.id == Data->of<AdventureData>().id) return toRoad();
    main->adventure->adventrue->checkEnterMap(item.id);
}

void WorldSelectPanel::toRoad() { main->showIndexPanel(); }

// --- the map ---

void WorldArea::show(const ::main& first, bool here) {
    sign->set("mapLand" + std::to_string(first.area_id));
    nameTxt->set(nameOf(first.area_id));
    levelTxt->set(levelsOf(first.area_id));
    fight->set("roadHere");
    fight->setActive(here);
    setActive(true);
}

void WorldPanel::onCreate() {
    for (size_t i = 0; i < maps.size(); ++i) {
        maps[i].node().moveTo(areaPlaces[i]);
        maps[i].itself->onClick = {this, [this, area = int(i) + 1] { selectPanel->show(area); }};
    }
}

void WorldPanel::onEnable() {
    selectPanel->setActive(false);
    auto& story = Data->of<AdventureData>();
    if (!story.Init || !story.nowMain) return;
    for (int area = newestArea(); area > 0; --area)
        if (auto* first = AdventureData::getAreaInfo(area); first && size_t(area) <= maps.size())
            maps[size_t(area - 1)].show(*first, area == story.nowMain->area_id);
}
