// A price: an icon and an amount, in red while the player has too little.
//   Field<PriceTag> priceTxt{this, "priceTxt"};     priceTxt->show("2:gold:100");       // a reward text
//   priceTxt->show(*ResInfo::str2info(row.req), 5); // the price for five
#pragma once
#include "data/ResInfo.h"
#include "engine/widgets/Widgets.h"

class PriceTag : public Label {
public:
    void show(std::string_view resStr);
    void show(const ResInfo& res, int64_t times = 1);
    void showNeed(std::string_view resStr); // also shows how much the player has, if it is too little: 260/500
    void showNeed(const ResInfo& res, int64_t times = 1);
    void showMoney(int yuan);   // ￥6
    void set(std::string text); // shows a text instead of a price
    void onUpdate() override;   // follows the player's amount
    void draw(Canvas&) override;
    Visual* copy() const override;

private:
    void write();
    ResInfo price_; // has no key if it is free or paid with money
    int64_t held_ = 0;
    bool tellsHeld_ = false;
    std::string icon_;
};

// How much the player has of a currency or item, by its key in reward texts. Gift diamonds count as diamonds.
int64_t heldOf(std::string_view key);

// Shows how much the player has, for windows without a bar of resources. As there, gift diamonds ("ticket") are told
// apart from others ("gold").
//   Field<HeldTag> goldHeldTxt{this, "goldHeldTxt"};     goldHeldTxt->show("gold");
//   pointTxt->show("call_ticket", "CallPanel.pointTxt"); // the text, with the amount in its place {0}
class HeldTag : public Label {
public:
    void show(std::string key, std::string text = "");
    void onUpdate() override;

private:
    std::string key_, text_;
    int64_t held_ = -1;
};
