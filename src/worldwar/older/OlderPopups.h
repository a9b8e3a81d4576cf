// Windows of older versions of the world war: another player's city or land, orders to spy and to march, reports,
// letters, and three containers with tabs. Most of their buttons do nothing. Each window is a row of a table with its
// widgets.
//   OlderWarPanel& popup = ToolKit::loadPrefab<OlderWarPanel>(parent, "WorldWarSpyPanel");
//   popup.build("WorldWarSpyPanel");
//   popup.show(tile);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/map/WorldWarData.h"

class PanelList;

class OlderWarPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    void build(std::string_view name);
    void show(const WorldWarData::TileInfo& tile); // the shown city or land, or the new place of the player's city
    void show(int tab);                            // for containers
    static void panels(PanelList& all);

private:
    void press(int does);
    WorldWarData::TileInfo tile_;
    std::vector<std::string> pages_;
};
