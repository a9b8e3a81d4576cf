// The king war: a theatre by night with five doors. Behind the first one is what the player is to see of the war by
// now: the coaches that leave for the lands, the ranking of the own land, or its knock-out.
//
//   main->kingWar->showKnightWarPanel();                         // where the player was
//   main->kingWar->showKnightWarPanel(KnightWarPanel::Rewards);  // this door
#pragma once
#include "core/lists/Tabs.h"
#include "core/models/BaseData.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "hub/Bars.h"

class KnightWarDuelPanel;
class KnightWarEmperorLogPanel;
class KnightWarLandPanel;
class KnightWarRankPanel;
class KnightWarRewardPanel;
class KnightWarShopPanel;
class KnightWarSignPanel;

// What stays while the pages change: the doors, the way out, and what the player has.
class KnightWarDoorsPanel : public BaseBehaviour {
public:
    Tabs bottomBtn{this, "bottomBtn#", {"", "", "", "", ""}};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ResBar> res{this, "res"}; // the pages lie above that of the hub
};

class KnightWarPanel : public BaseBehaviour {
public:
    enum Door { Race, Emperor, Rewards, Ranks, Shop };
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"}; // numTxt: the round of the war
    Field<KnightWarDoorsPanel> doors{this, "KnightWarDoorsPanel"};

    void turnTo(Door door);
    Door door() const { return Door(doors->bottomBtn.chosen()); }
    void ask() { replies.ask(); } // how far the war is
    void askLog();                // of past emperors
    void showTipSign();           // what waits behind the doors
    void showRace();              // what the player is to see of the war by now
    void watch();                 // the knock-out of the land, as soon as there is one
    void showLandPanel();
    void showDuelPanel(int type);
    void onCreate() override;

private:
    void show(const Message& msg);
    void askWhenTheyLeave();
    void enter(Door door);
    void showSignPanel();
    void back();
    void seen(int bits);
    // The one page that is seen; made when it is first needed.
    template <class Page> Page& page(Ref<Page>& page);
    void turnPage(Node& to);

    Ref<KnightWarSignPanel> signPanel;
    Ref<KnightWarLandPanel> landPanel;
    Ref<KnightWarDuelPanel> duelPanel;
    Ref<KnightWarRewardPanel> rewardPanel;
    Ref<KnightWarRankPanel> rankPanel;
    Ref<KnightWarShopPanel> shopPanel;
    Ref<KnightWarEmperorLogPanel> logPanel;
    Ref<Node> page_;
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Replies replies{this, {
                              {CMD.KingWar_getinfo, {this, &KnightWarPanel::show}, Replies::State},
                          }};
};
