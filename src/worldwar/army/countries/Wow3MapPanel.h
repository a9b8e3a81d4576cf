// The whole world of the war on one picture: the holders of the capitals, the player's land, and a way to any tile. A
// tap on a country enlarges it, with its cities, barriers and allies.
#pragma once
#include "core/lists/Tabs.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "worldwar/army/countries/WorldPicture.h"
#include "worldwar/army/countries/Wow3MapArea.h"
#include "worldwar/army/countries/Wow3MapItem.h"
#include "worldwar/map/WorldWarData.h"

class Wow3MapPanel;

// One enlarged country. The overview asks the server about it and opens it.
class Wow3MapDetailPanel : public BaseBehaviour {
public:
    using BuildingInfo = WorldWarArmyData::BuildingInfo;
    using BuildingField = WorldWarArmyData::BuildingField;
    Field<Sprite> selectTex{this, "selectTex"};
    Field<WorldPicture> clickArea{this, "clickArea"};
    Field<Node> points{this, "clickArea/points"}, greenPoints{this, "clickArea/greenPoints"},
        bluePoints{this, "clickArea/bluePoints"};
    Field<Sprite> selfCity{this, "clickArea/selfCity", Hidden}, yellowPoint{this, "clickArea/yellowPoint"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<Label> LabelTxt{this, "LabelTxt#", 4};

    std::map<int, BuildingInfo> backCityList; // building id to its holder
    std::vector<BuildingField> allyList, fieldList;
    void show(const wow_city_map& row);
    void showYellowPoint(WorldPos tile);
    const wow_city_map* info() const { return _info; }
    void onCreate() override;

private:
    void showTowns();
    void showPlaces();
    Around<Wow3MapPanel> mapPanel{this};
    const wow_city_map* _info = nullptr;
};

class Wow3MapPanel : public BaseBehaviour {
public:
    using BuildingInfo = WorldWarArmyData::BuildingInfo;
    using BuildingField = WorldWarArmyData::BuildingField;
    using BuildingCountry = WorldWarArmyData::BuildingCountry;
    static constexpr int countries = 9;

    Field<Stage> stage{this, "stage"};
    Field<WorldPicture> mapBg{this, "mapBg"};
    Field<Node> lands{this, "lands"}, points{this, "mapBg/points"}, greenPoints{this, "mapBg/greenPoints"};
    Field<Sprite> selfCity{this, "mapBg/selfCity", Hidden}, yellowPoint{this, "mapBg/yellowPoint", Hidden};
    Fields<Wow3MapArea> areaList{this, "area#", countries};
    Fields<Label> seaTxt{this, "seaTxt#", 3}, LabelTxt{this, "LabelTxt#", 3};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> ReturnBtn{this, "ReturnBtn"};
    Field<Wow3MapDetailPanel> detailPanel{this, "detailPanel", Hidden};
    Tabs tabBtn{this, "tabBtn#", {"", "", ""}};
    Field<Wow3MapScrollView> scrollView{this, "scrollView"};
    Field<Input> xPosTxt{this, "xPosTxt"}, yPosTxt{this, "yPosTxt"};
    Field<Button> goBtn{this, "goBtn"};

    std::optional<WorldWarData::TileInfo> tile; // the tile that the player viewed on the land map
    std::vector<WorldWarArmyData::FortressBasicInfo> fortList;
    bool openBig = false; // opens with the whole world; false: with the country of that tile

    void show();
    void showAreaInfo();
    void showMainScroll();
    void showDetailScroll(const wow_city_map& country);
    void showBarrierScroll(const wow_city_map& country);
    void showFortScroll();
    void showDefaultYellowPoint();
    void showYellowPoint(); // marks the tile of the two typed numbers
    void point(WorldPos at);
    void showWorld(); // back from a country
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Tab { Cities, Barriers, Fortresses };
    void ask();
    void askCountry(int country);
    void onWorld(const Message& msg);
    void onCountry(const Message& msg);
    void showMarks();
    void turnTo(int tab);
    void showTabs(bool ofCountry);
    void bindRows();
    void go();
    Wow3MapArea* areaOf(int country); // null: unknown country
    Wow3MapArea* select = nullptr;
    int round_ = 0;     // of the questions about the world, which are asked anew each time the panel is shown
    bool told_ = false; // the world's answers have come
    int tapped_ = 0;    // the country that the player has tapped before; it opens then
    std::map<int, BuildingInfo> backCapList;
    std::vector<BuildingField> fieldList;
    std::map<int, BuildingCountry> BuildCountryList;
};
