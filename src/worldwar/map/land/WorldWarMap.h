// The map of the world war: land with a million tiles that the player drags. Only the areas around the view are loaded.
//
//   main->worldMap->showWorldWarPos(412, 87);      // from anywhere: opens the map at this tile
//   map->showPos({412, 87});                       // moves the view there and opens the tile's menu
//   Data->of<WorldWarData>().countdown(tile, …), map->redraw(tile);   // tiles are drawn from their records
//   map->lookArmy(march);                          // the view follows this army
//
// This class moves the view with the signs on its tiles (WorldFloor.h), and opens the tile that is tapped. WorldAreas
// loads the land, WorldLand draws it, and TileEvents hears what happens there.
#pragma once
#include "core/session/Replies.h"
#include "worldwar/map/FortRaised.h"
#include "worldwar/map/Nearest.h"
#include "worldwar/map/WorldWarMapMenu.h"
#include "worldwar/map/land/CitySiege.h"
#include "worldwar/map/land/CityWon.h"
#include "worldwar/map/land/FieldWon.h"
#include "worldwar/map/land/Marches.h"
#include "worldwar/map/land/TileEvents.h"
#include "worldwar/map/land/WorldAreas.h"
#include "worldwar/map/land/WorldFloor.h"
#include "worldwar/map/land/WorldLand.h"

class WorldWarPanel;

class WorldWarMap : public Pane, public Services {
public:
    using Pos = WorldPos;
    Field<WorldLand> land{this, "ground/land"};
    Field<Node> floors{this, "ground/floors"};
    Field<Marches> marches{this, "ground/armies"};
    Field<MarchWays> lines{this, "ground/lines"};
    Field<CitySiege> siege{this, "ground/siege", Hidden};
    Field<CityWon> cityWon{this, "ground/taken", Hidden};
    Field<FieldWon> fieldWon{this, "ground/won"};
    Field<FortRaised> raised{this, "ground/raised"};
    Field<WorldSky> sky{this, "sky"};
    Field<WorldWarMapMenu> mapMenu{this, "menu", Hidden}; // moves with the land, but lies above the clouds
    Field<Button> citySp{this, "citySp", Hidden};         // leads to the player's city; shown when that is far away
    Field<Sprite> cityArrow{this, "citySp/arrow"};
    Field<Label> disTxt{this, "citySp/disTxt"};
    Field<WorldAreas> areas{this, "areas"};
    Field<TileEvents> events{this, "events"};

    WorldFloor* getFloorTran(Pos tile) const; // null: the tile is out of view
    int searchMap(Pos tile) const { return land->terrain.at(tile); }
    Pos middle() const { return tileAt(place()); }

    void whenKnown(Handler<> go); // at once, or after the first answer; only the newest one is kept
    void showPos(Pos tile);       // moves there and opens the menu
    void showNearest(Goal goal, const std::string& yields = {}); // the same for a place that one could take now
    void goHome();
    void showSelect(Pos tile);
    void hideSelcet();     // also closes the menu
    void redraw(Pos tile); // also the tiles around, which share its borders
    void redraw();
    void askTile(Pos tile);                         // its menu opens with the answer, if it is still chosen
    void askGuards(Pos tile);                       // the same, but no menu opens
    void learn(const WorldWarData::TileInfo& tile); // takes over an answer about a tile; an open menu is updated
    void clearWorldWar(); // restarts the war for the player; the caller then sends "WorldWar.getinfo"

    void lookArmy(int march);
    void openFortress(int id);
    bool sees(Pos tile) const; // false below the bars and at the very edge

    Vec2 nearest(Vec2 place) const override; // any tile can be moved to the middle
    void onCreate() override;
    void onEnable() override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onUpdate() override;

private:
    Around<WorldWarPanel> panel_{this};

    // Moving the view
    void follow();
    void showAround();                           // another tile is in the middle now
    void go(Pos tile, std::optional<Pos> opens); // opens: the tile to open there
    void arrive();
    void followArmy();

    // Drawing
    void fit();
    WorldFloor& floorFor(Pos tile) const; // may still show another tile
    void showFloor(Pos tile);             // its signs, if it is in view
    void drawLand();
    void moveArmies();
    void clearSky();
    void showHome();

    // The chosen tile
    void pick(Vec2 place);
    void openTile(Pos tile);
    void onTileInfo(const Message& msg);
    void showSheet(const WorldWarData::TileInfo& tile);
    void placeMenu();
    void bringIntoView(Pos tile);
    void leaveTile();

    // Cities under attack, and newly won ones: only the one nearest to the middle is shown
    template <class Places> std::optional<Pos> nearestOf(const Places& places, auto belongs) const;
    void showSiege();
    void showCityWon();
    void note(const WorldWarData::TileInfo& tile);

    // What the server says
    void onWorldInfo(const Message& msg);
    void onMigrateInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_getinfo, {this, &WorldWarMap::onWorldInfo}, Replies::Alive},
                              {CMD.WorldWar_migrate, {this, &WorldWarMap::onMigrateInfo}, Replies::Alive},
                          }};

    int half_ = 9;                       // number of tiles from the middle to the edge of the window
    std::vector<WorldFloor*> floorList_; // a tile uses the entry of its x and y modulo 2 * half_
    bool known_ = false;                 // the first answer has arrived
    bool stale_ = false;                 // tiles have changed since the last drawing
    Handler<> go_;                       // what waits for the first answer
    std::optional<Pos> opens_;           // the tile to open when the land stops moving
};
