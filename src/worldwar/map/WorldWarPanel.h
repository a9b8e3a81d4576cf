// The main screen of the world war: the map in a thin frame. The stores are at the top, the player's marching troops on
// the left, news on the right, and the doors to all other panels of the war at the bottom.
#pragma once
#include "core/models/BaseData.h"
#include "core/popups/TipsManager.h"
#include "worldwar/map/ElsewhereBoard.h"
#include "worldwar/map/WorldIncome.h"
#include "worldwar/map/WorldWarBackItem.h"
#include "worldwar/map/land/WorldWarMap.h"
#include "worldwar/society/talk/Wow3MainUpPanel.h"

class WorldWarPanel : public BaseBehaviour {
public:
    Field<WorldWarMap> map{this, "WorldWar"};

    // At the top
    Field<WorldIncome> income{this, "resList"};
    Field<Button> backBtn{this, "backBtn"}, returnBtn{this, "returnBtn", Hidden}; // both lead to the town
    Field<Label> licenceTxt{this, "licenceTxt"};
    Field<Button> licenceBtn{this, "licenceBtn"};

    // Troops
    Field<WorldWarTroopScrollView> troopScrollView{this, "troopScrollView", Hidden};
    Field<Wow3WarListScrollView> warListScrollView{this, "warScrollView", Hidden};
    Field<WorldWarBackItem> backItem{this, "infoItemPanel", Hidden};

    // News
    Field<Sprite> newsGlass{this, "news/glass"};
    Field<Button> targetBtn{this, "news/targetBtn"}, emailBtn{this, "news/emailBtn"}, reportBtn{this, "news/reportBtn"},
        newsBtn{this, "news/newsBtn", Hidden};
    Field<TipSign> targetTipGo{this, "news/targetBtn/targetTip", Hidden},
        targetTipGo1{this, "news/targetBtn/targetTip1", Hidden}, emailTip{this, "news/emailBtn/tipNum", Hidden},
        reportTipSign{this, "news/reportBtn/tipNum", Hidden}, newsTipNum{this, "news/newsBtn/newsTipNum", Hidden};
    Field<Label> targetTipNumTxt{this, "news/targetBtn/targetTip/targetTipTxt"},
        newsTipTxt{this, "news/newsBtn/newsTipNum/newsTipTxt"};

    Field<ElsewhereBoard> elsewhere{this, "elsewhere", Hidden};

    // Bookmarks
    Field<Button> markMenuBtn{this, "markMenuBtn"};
    Field<Node> markList{this, "markList"};
    Field<Button> posBtn{this, "markList/posBtn"}, lookBtn{this, "markList/lookBtn"};
    Field<Node> posDetail{this, "posDetail", Hidden};
    Field<WorldWarMarkScrollView> markScrollView{this, "posDetail/markScrollView"};

    Field<Wow3MainUpPanel> upPanel{this, "Wow3MainUpPanel"}; // the newest chat message

    // The doors. The second row slides out of the first one.
    Field<Node> Grid2{this, "bottomMenu/Grid2", Hidden};
    Field<Button> mBtn5{this, "bottomMenu/Grid2/mBtn5"}, mBtn6{this, "bottomMenu/Grid2/mBtn6"},
        mBtn7{this, "bottomMenu/Grid2/mBtn7"};
    Field<Button> mBtn1{this, "bottomMenu/mBtn1"}, mBtn2{this, "bottomMenu/mBtn2"}, mBtn3{this, "bottomMenu/mBtn3"},
        mBtn4{this, "bottomMenu/mBtn4"}, openBtn{this, "bottomMenu/openBtn"};
    Field<TipSign> armyTip{this, "bottomMenu/mBtn1/tipNum", Hidden}, unionTip{this, "bottomMenu/mBtn2/tipNum", Hidden},
        runeTip{this, "bottomMenu/mBtn3/runeTip", Hidden}, workShopTip{this, "bottomMenu/mBtn4/workshopTip", Hidden};

    int skip2Fort = 0;    // opens the list of fortresses for this troop
    int newsCountTip = 0; // unread news

    void renew(); // after a restart of the war
    void checkRuneTips();
    void showTargets(int rewards); // at their door; without any, a small mark says that there are targets to reach
    void showNews(int waiting);    // waiting: number of unread news
    void sendInCome();

    // Troops
    void showBackItem(const auto& army) { // a WarListInfo or a LineInfo
        makeRoom();
        backItem->show(army);
        backItem->setActive(true);
    }
    void showBackItems(WorldPos tile, Json guards);
    bool showsInfoItem() const { return backItem->node().active(); } // also below another panel
    void hideWarInfo();
    void makeRoom(); // for a sheet above the lower bar
    void showPosDetail();
    void refreshPosDetail(); // does nothing while it is hidden

    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void leave();
    void bindDoors();
    void buyLicence();
    void follow(Bindings& bind);
    void onStock(const int&) { income->show(); }
    void onLicence(const int&);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void slideMenu(bool open);
    void slideMarks(bool open);
    void openMail();
    void showNewsButton(bool on);
    void showTroopScrollView();
    void goTo(const WorldWarArmyData::WarListInfo& troop);

    void onWarList(const Message& msg);
    void onTroopChange(const Message& msg);
    void onIncome(const Message& msg);
    void onTechDone(const Message& msg);
    void onMail(const Message& msg);
    void onTips(const Message& msg);
    void onAchievement(const Message& msg);
    void onPutNew(const Message& msg);
    void onLogin(const Message& msg);
    bool fresh_ = true;      // the first list of troops hasn't come yet
    bool showTroop_ = false; // a troop has changed since the screen was made
    WorldPos warListPos_;
    int msg_[3] = {}; // 1: unread mail of players, the alliance, the game
    Replies replies{this,
        {
            {CMD.WorldWar_warlist, {this, &WorldWarPanel::onWarList}, Replies::Alive},
            {CMD.WorldWar_finish, {this, &WorldWarPanel::onTroopChange}, Replies::Alive},
            {CMD.WorldWar_attack, {this, &WorldWarPanel::onTroopChange}, Replies::Alive},
            {CMD.WorldWar_retreat, {this, &WorldWarPanel::onTroopChange}, Replies::Alive},
            {CMD.WorldWar_income, {this, &WorldWarPanel::onIncome}, Replies::Alive},
            {CMD.WorldWar_fieldnotify, {this, [this](const Message&) { sendInCome(); }}, Replies::Alive},
            {CMD.WorldWar_techdone, {this, &WorldWarPanel::onTechDone}, Replies::Alive},
            {CMD.WorldWar_msg, {this, &WorldWarPanel::onMail}, Replies::Alive},
            {CMD.WorldWar_tips, {this, &WorldWarPanel::onTips}, Replies::Alive},
            {CMD.WorldWar_achievement, {this, &WorldWarPanel::onAchievement}, Replies::Alive},
            {CMD.WorldWar_applyx, {this, [this](const Message&) { unionTip->show(1); }}, Replies::Alive},
            {CMD.WorldWar_putnew, {this, &WorldWarPanel::onPutNew}, Replies::Alive},
            // after a new connection the server tells everything again
            {CMD.Role_loginr, {this, &WorldWarPanel::onLogin}, Replies::Alive},
        }};
};
