// The badge of an order of knights: a coloured shield with a single character. Also the sign of a member's post.
//
//   Field<KnightBadge> shortName{this, "shortName"};    shortName->show(info.short_name);
//   Field<PostSign> leaderSign{this, "leaderSign"};     leaderSign->show(info.pos);
//   ownerTxt->set(orderName(info.short_name, info.name));                    // in texts: ☆灯☆灯塔
//
// The badge is a square picture that fits into its node.
#pragma once
#include "engine/widgets/Widgets.h"

class KnightBadge : public Label {
public:
    void show(const std::string& shortName);        // only the first character is shown
    static int colorOf(std::string_view shortName); // 0 to 7; tents and banners have the same colour
    void draw(Canvas&) override;
    Visual* copy() const override;
};

std::string orderName(const std::string& shortName, const std::string& name); // markup in them has no effect

class PostSign : public Sprite {
public:
    static std::string of(int pos); // name of the picture; empty: none
    void show(int pos);             // pos: a KnightData::Post; plain members have no sign
};
