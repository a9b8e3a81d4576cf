// Shows what the player has just received: up to six things, the best of more, which slide in one after the other.
//   main->items->awardGivePanel.load().show("3:bread:5;3:sword:1", true);
#pragma once
#include "pieces/Unfolding.h"
#include "pieces/forward.h"

struct ItemInfo;
struct ResInfo;

class AwardGivePanel : public Unfolding {
public:
    Field<Animation> hero{this, "hero"}; // the lead hero, cheering
    Field<Node> grid{this, "grid"};
    Fields<ItemBox> itembox{this, "grid/itembox#", 6, Hidden};
    Fields<Label> itemTxt{this, "grid/itembox#/itemTxt", 6};
    Field<Label> tipTxt{this, "tipTxt"};
    // showNow: false waits for open pop-ups. heading: a text's key, for what isn't new to the player.
    void show(const std::string& resStr, bool showNow, const std::string& heading = "AwardGivePanel.got");
    // The name in the colour of its quality, like "剑+3". item: that of the box which shows res.
    static std::string nameOf(const ResInfo& res, const ItemInfo& item);

private:
    void showAward(const std::string& resStr, const std::string& heading);
    void showLater(const std::string& resStr, const std::string& heading);
    void showWaiting();
    void showItem(const std::string& resStr);
    void place(size_t count);
    void showMovie();
    std::string waiting_; // rewards that arrive at once under the same heading are shown together
    std::string heading_; // of these
};
