// The menu of a tile in the world war: a ring of buttons around it, on the left for the place itself, on the right for
// armies. Below the tile stand its yield and its guards.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/WorldWarMenuTip2.h"

struct ItemInfo;
struct wow_city_map;
struct wow_personal_building_info;

class WorldWarMap;

// A line of text below the tile.
class WorldWarMenuItem : public BaseBehaviour {
public:
    Field<Sprite> back{this, "back"}, iconSp{this, "iconSp"};
    Field<Label> getTxt{this, "getTxt"};
    void show(const std::string& icon, const std::string& text);
};

class WorldWarMapMenu : public BaseBehaviour {
public:
    enum menuType {
        Block, // no actions
        Self_City,
        Self_Res,
        Self_City_Out, // beside a city, or a wall
        Self_Fortress,
        Self_Building, // a building of the player's alliance
        None_Res,
        None_Checkpoint,
        Enemy_Res,
        Enemy_Fortress,
        Enemy_City,
        Enemy_City_Out,
        Enemy_Building,
        Ally_Fortress,
        Ally_Res,
        Ally_City,
        Ally_City_Out,
        Ally_Building,
        Hold_Checkpoint,
    };
    Field<Sprite> ring{this, "ring"}, halo{this, "halo", Hidden};

    Field<Node> topTip{this, "topTip"};
    Field<Label> resTxt{this, "topTip/resTxt"}, posTxt{this, "topTip/posTxt"}, nameTxt{this, "topTip/nameTxt"},
        perTxt{this, "topTip/perTxt"};
    Field<Gauge> lineSp{this, "topTip/lineSp"};

    Field<Button> signBtn{this, "mBtn1", Hidden}, posBtn{this, "mBtn2", Hidden}, cancelBtn{this, "mBtn3", Hidden},
        emailBtn{this, "emailBtn", Hidden};
    Field<Button> atkBtn{this, "mBtn5", Hidden}, moveBtn{this, "mBtn8", Hidden}, holdBtn{this, "mBtn6", Hidden},
        farmBtn{this, "mBtn7", Hidden}, buildBtn{this, "mBtn4", Hidden}, cityBtn{this, "cityBtn", Hidden},
        fBtn{this, "fBtn", Hidden}, reportBtn{this, "reportBtn", Hidden}; // reportBtn: for newly taken places

    Fields<WorldWarMenuItem> itemList{this, "tipDown/ring#", 7, Hidden};
    Field<CountdownLabel> protectTxt{this, "tipDown/protectTxt", Hidden};
    Field<WorldWarMenuTip2> tipcheckpointDown{this, "tipcheckpointDown", Hidden};

    WorldWarData::TileInfo tileInfo;
    const wow_personal_building_info* resInfo = nullptr; // the terrain's row

    void showMenu(const WorldWarData::TileInfo& tile, int terrain);
    void hideMenu();
    bool shows(WorldPos tile) const { return isActive() && tileInfo.pos() == tile; }
    menuType type() const { return type_; }
    float above() const { return above_; }   // room needed above the middle of the tile
    float below() const { return below_; }   // room needed below
    float beside() const { return beside_; } // room needed on each side
    void onCreate() override;

private:
    Around<WorldWarMap> map_{this};
    Around<class WorldWarPanel> panel_{this};
    menuType typeOf(int terrain) const;
    void showType();
    void showTitle();
    float firstRow() const;
    void showRows();
    void showButtons();
    void placeButtons();
    void placeInRow(bool won);
    void showProtection();

    void bookmark();
    void share();
    void giveUp();
    void march(March type);
    March attackType() const;
    menuType type_ = Block;
    float above_ = 0, below_ = 0, beside_ = 0;
    size_t rows_ = 0;
};
