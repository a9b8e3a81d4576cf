// What the player has just been given: up to six things that slide in one after another.
//   main->items->awardGivePanel.load().show("3:bread:5;3:sword:1", true);
#pragma once
#include "core/panels/Celebration.h"
#include "items/ItemBox.h"

class AwardGivePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // around it
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"}, title{this, "title"}, grid{this, "grid"};
    Fields<ItemBox> itembox{this, "grid/itembox#", 6, Hidden};
    Fields<Label> itemTxt{this, "grid/itembox#/itemTxt", 6};
    Field<Label> tipTxt{this, "tipTxt"};
    void show(const std::string& resStr, bool showNow); // else after the pop-ups that are seen
    void onCreate() override;
    void onEnable() override { cover(true); }
    void onDisable() override { cover(false); }

private:
    void cover(bool on); // a new level and the tutorial wait behind it
    void showAward(const std::string& resStr);
    void showItem(const std::string& resStr);
    void place(size_t count);
    void showMovie();
};
