// A price: the icon of what is spent, and how much of it. The number is red as long as the player has less.
//   Field<PriceTag> priceTxt{this, "priceTxt"};     priceTxt->show("2:gold:100");       // a reward text
//   priceTxt->show(*ResInfo::str2info(row.req), 5); // five times
#pragma once
#include "data/ResInfo.h"
#include "engine/widgets/Widgets.h"

class PriceTag : public Label {
public:
    void show(std::string_view resStr);
    void show(const ResInfo& res, int64_t times = 1);
    void showNeed(std::string_view resStr); // when it is too dear also how much there is: 260/500
    void showNeed(const ResInfo& res);
    void showMoney(int yuan);   // ￥6
    void set(std::string text); // no price at all: a word instead
    void onUpdate() override;   // what the player has may change while one looks
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    void write();
    ResInfo price_; // without a key: it costs nothing, or money
    int64_t held_ = 0;
    bool tellsHeld_ = false;
    std::string icon_;
};

// How much the player has of what a reward text names: a currency or an item. Gift diamonds count as diamonds.
int64_t heldOf(std::string_view key);

// The same as it changes, beside prices where no bar tells it.
//   Field<HeldTag> goldHeldTxt{this, "goldHeldTxt"};     goldHeldTxt->show("gold");
class HeldTag : public Label {
public:
    void show(std::string key);
    void onUpdate() override;

private:
    std::string key_;
    int64_t held_ = -1;
};
