#include "worldwar/society/alliance/Wow3Union0ccupyPanel.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/land/Countries.h"
#include "worldwar/map/land/WorldPos.h"

// By type. The menu has another order.
enum : int { City = 1, Capital, Pass, Duke };
static constexpr int filters[] = {0, Duke, Pass, City, Capital};

std::string Wow3Union0ccupyPanel::typeName(int type) {
    auto at = std::ranges::find(filters, type);
    if (!type || at == std::end(filters)) return "";
    return tr("Wow3Union0ccupyPanel.manorTypeTxt" + std::to_string(at - filters + 1));
}

std::string Wow3Union0ccupyPanel::pictureOf(int type) { // the map's picture with the player's blue flag
    return type == Capital ? "bigCity2" : type == Pass ? "barrier2" : "smallCity2";
}

void Wow3Union0ccupyManorItem::show(const WorldWarSocietyData::AllianceCityInfo& city) {
    const WorldPos at{city.x, city.y};
    ground->set("alliancePlot" + std::to_string(spotAt(at).country));
    icon->set(Wow3Union0ccupyPanel::pictureOf(city.type));
    nameTxt->set(plain(city.name));
    levelTxt->set(tr("Wow3UnionPanel.levelTxt", city.level));
    typeTxt->set(Wow3Union0ccupyPanel::typeName(city.type));
    countryTxt->set(plain(city.country));
    posTxt->set(tr("Wow3Union0ccupyPanel.posTxt", at.x, at.y));
    posBtn->onClick = {this, [at] { main->worldMap->showWorldWarPos(at.x, at.y); }};
}

void Wow3Union0ccupyPanel::onCreate() {
    std::vector<std::string> words{tr("Wow3Union0ccupyPanel.manorTypeTxt1")};
    for (int type : filters)
        if (type) words.push_back(typeName(type));
    manorTypeBtn->fill(words);
    auto showOthers = [this] {
        list->removeItems();
        show();
    };
    manorTypeBtn->onChange = {this, showOthers};
}

void Wow3Union0ccupyPanel::onUpdate() {
    constexpr float around = 288;
    sand->follow(*list, {212, 244}, around);
    compass->setActive(list->cells.each && list->cells.all % list->cells.each);
    compass->node().moveTo(GroundLines::placeAfter(*list));
}

void Wow3Union0ccupyPanel::onCities(const Message& msg) {
    cities_ = msg.as<std::vector<WorldWarSocietyData::AllianceCityInfo>>("list");
    show();
}

void Wow3Union0ccupyPanel::show() {
    auto all = cities_;
    if (const int type = filters[manorTypeBtn->chosen()])
        std::erase_if(all, [type](auto& one) { return one.type != type; });
    list->update(all);
    NumTxt->set(tr("Wow3Union0ccupyPanel.NumTxt", all.size()));
}
