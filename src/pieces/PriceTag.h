// A price: the icon of what is spent, and how much of it. The number is red when the player has less.
//   Field<PriceTag> priceTxt{this, "priceTxt"};     priceTxt->show("2:gold:100");       // a reward text
//   priceTxt->show(*ResInfo::str2info(row.req), 5); // five times
#pragma once
#include "engine/widgets/Widgets.h"

struct ResInfo;

class PriceTag : public Label {
public:
    void show(std::string_view resStr);
    void show(const ResInfo& res, int64_t times = 1);
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    std::string icon_;
};

// How much the player has of what a reward text names: a currency or an item. Gift diamonds count as diamonds.
int64_t heldOf(std::string_view key);
