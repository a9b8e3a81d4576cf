// The wishing tree: players draw lucky cards, see what others have drawn, and hang up wishes. Drawing also leads to
// four gifts, and tickets pay for exploring.
#pragma once
#include "core/session/Replies.h"
#include "core/tools/MovieUtils.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/rows/RollingLog.h"
#include "recruit/LuckCardCardPanel.h"
#include "recruit/LuckCardExplorePanel.h"

struct pay_info;

// A wish on the tree. It sways in the wind and when tapped.
class LuckCardItem : public BaseBehaviour {
public:
    Field<Sprite> typeBg{this, "typeBg"};
    Field<Button> paper{this, "typeBg"};
    Field<Label> contentTxt{this, "contentTxt"}, nameTxt{this, "nameTxt"};
    void show(const LuckCardWishInfo& wish);
    void swing() { MovieUtils::swing(node()); }
    void onCreate() override { paper->onClick = {this, &LuckCardItem::swing}; }
};

// One of the stars that fly out of the ball after a draw, and fall.
class LuckCardStars : public BaseBehaviour {
public:
    Field<Sprite> star{this, ""};
    void burst();
    void onUpdate() override;

private:
    Vec2 speed_;
    float time_ = 1e9f; // seconds since burst()
};

class LuckCardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, describeTxt{this, "describeTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<Node> ball{this, "ball"}; // hangs from the top edge
    Field<Button> Qiu{this, "ball/Qiu"};
    Field<Node> card{this, "ball/card"};
    Fields<LuckCardStars> stars{this, "star#", 14};
    Fields<LuckCardItem> wishItem{this, "wishItem#", 8, Hidden};

    // The five levels of a card.
    Fields<Label> levelTxt{this, "level#/levelTxt", 5}, timesTxt{this, "level#/timesTxt", 5};
    Field<Gauge> progress{this, "progress"};
    Field<Label> countTxt{this, "countTxt"};
    Fields<Button> package{this, "package#", 4};
    Fields<Sprite> packageTick{this, "packageTick#", 4, Hidden}; // it was paid with the draw that reached it
    Fields<Label> packageTxt{this, "packageTxt#", 4};
    Field<RollingLog> log{this, "log"}; // draws of other players

    Field<Button> choseBtn{this, "choseBtn"};
    Field<Label> drawTxt{this, "choseBtn/drawTxt"}, lastResTxt{this, "choseBtn/lastResTxt"};
    Field<Label> priceTxt{this, "priceTxt"}, voucherTxt{this, "voucherTxt", Hidden};
    Field<Sprite> voucherSp{this, "voucherSp", Hidden};
    Field<Label> endSign{this, "endSign", Hidden}; // no draws are left today
    Field<Button> exploreBtn{this, "exploreBtn"};
    Field<HeldTag> ticketNumTxt{this, "ticketNumTxt"};
    Field<Label> downTipTxt{this, "downTipTxt"};

    Field<LuckCardCardPanel> cardPanel{this, "cardPanel", Hidden};
    Field<LuckCardExplorePanel> explorePanel{this, "explorePanel", Hidden};

    void draw();                                    // pays with a voucher if there is one, else with money
    std::string costOf(const pay_info& draw) const; // what draw() would pay
    void wish(int type, const std::string& text);
    void search(int type); // 1: once, 2: ten times
    void hangCard();       // puts a new card into the ball
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override { cancelInvokes(); }

private:
    void ask();
    void show();
    void showDraw();
    void showGift();
    void showWishes();
    void addLog(const LuckCardNotify& drawn);
    void wind();
    void explore();
    void askShop(LuckCardExplorePanel::Entrance how);
    bool hasVoucher() const;
    void onGetInfo(const Message& msg);
    void onNotify(const Message& msg);
    void showCardPanel();
    Replies replies{this, {
                              {CMD.LuckCard_getinfo, {this, &LuckCardPanel::onGetInfo}, Replies::State},
                              {CMD.LuckCard_notify, {this, &LuckCardPanel::onNotify}},
                          }};
    LuckCardNotify drawn_;
    std::vector<std::string> found_; // reward texts: what explorers have brought, shown with the next prices
    float way_ = 0;                  // length of the progress bar, from 0 to 1
};
