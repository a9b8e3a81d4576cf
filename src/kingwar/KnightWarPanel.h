// The king war, in a theatre with five doors. The first door leads to the current stage of the war: the coaches that
// leave for the lands, the ranking of the player's land, or its knock-out.
//
//   main->kingWar->showKnightWarPanel();                         // opens the last door
//   main->kingWar->showKnightWarPanel(KnightWarPanel::Rewards);  // opens this door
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

// The parts that stay while the pages change: the doors, the close button and the player's resources.
class KnightWarDoorsPanel : public BaseBehaviour {
public:
    Tabs bottomBtn{this, "bottomBtn#", {"", "", "", "", ""}};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ResBar> res{this, "res"}; // because the pages cover the hub's own
};

class KnightWarPanel : public BaseBehaviour {
public:
    enum Door { Race, Emperor, Rewards, Ranks, Shop };
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"}; // numTxt: the round of the war
    Field<KnightWarDoorsPanel> doors{this, "KnightWarDoorsPanel"};

    void turnTo(Door door);
    Door door() const { return Door(doors->bottomBtn.chosen()); }
    void ask() { replies.ask(); } // asks for the stage of the war
    void askLog();                // asks for the past emperors
    void showTipSign();           // shows dots on doors with news
    void showRace();              // opens the page for the current stage of the war
    void watch();                 // opens the knock-out of the land once it has begun
    void showLandPanel();
    void showDuelPanel(int type);
    void onCreate() override;

private:
    void show(const Message& msg);
    void askWhenTheyLeave();
    void enter(Door door);
    void showSignPanel();
    void back();
    void seen(Door door);
    // Pages are created when they are first needed. Only one is visible.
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
