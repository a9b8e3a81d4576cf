// How an order is known everywhere: a shield in its colour with its one character. And the sign of a post in it.
//
//   Field<KnightBadge> shortName{this, "shortName"};    shortName->show(info.short_name);
//   Field<PostSign> leaderSign{this, "leaderSign"};     leaderSign->show(info.pos);
//   ownerTxt->set(orderName(info.short_name, info.name));                    // in texts: ☆灯☆灯塔
//
// It is a picture like others: a square as large as its place.
#pragma once
#include "engine/widgets/Widgets.h"

class KnightBadge : public Label {
public:
    void show(const std::string& shortName);        // of what players wrote only the first character is taken
    static int colorOf(std::string_view shortName); // of its cloth, which tents and banners share: 0 to 7
    void draw(Canvas&) override;
    Visual* copy() const override;
};

std::string orderName(const std::string& shortName, const std::string& name); // as players wrote them

class PostSign : public Sprite {
public:
    static std::string of(int pos); // its picture; empty: none
    void show(int pos);             // KnightData::Post; nothing for a plain member
};
