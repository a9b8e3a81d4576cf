// The hall of the player's order: its badge between the windows to its lands, and the members who are online. Below
// them are the tabs for the members, the order's details and marriages, and three doors to the land war, the tournament
// and the home.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/HoursWatch.h"
#include "core/panels/RankBadge.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightCityAwardItem.h"
#include "knights/KnightEditPanel.h"
#include "knights/KnightHall.h"
#include "knights/KnightHead.h"
#include "knights/KnightTipPanel.h"
#include "pieces/rows/MemberRow.h"

class KnightMemberItem : public MemberRow {
public:
    Field<RankBadge> rankTxt{this, "rankTxt"};            // by total contribution
    Field<Button> opreateBtn{this, "opreateBtn", Hidden}; // for the leader only
    void show(const KnightData::MemberInfo& member);
    void onCreate() override;

private:
    Around<class KnightPanel> panel_{this};
    KnightData::MemberInfo info;
};

class KnightPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<KnightHall> hall{this, "hall"};
    Field<KnightHead> head{this, "head"};
    Field<Sprite> glory{this, "glory", Hidden}; // shines behind the badge while it is hung up
    Field<Moves> hanging{this, "head/shortNameTxt"};
    Field<Sprite> zone{this, "zone", Hidden}; // the order fights orders of other servers
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"}, knightRankBtn{this, "knightRankBtn"},
        editBtn{this, "editBtn", Hidden};
    Fields<KnightCityAwardItem> cityList{this, "city#", 4};
    Field<Button> autoInviteBtn{this, "autoInviteBtn"}; // calls for new members
    Field<Label> expireTimeTxt{this, "expireTimeTxt", Hidden};
    Field<Button> examineBtn{this, "examineBtn"}; // opens the list of applicants
    Field<TipSign> notifyTipNum{this, "examineBtn/tipNum", Hidden};

    Field<Toggle> tabBtn1{this, "tabBtn1"}, menberBtn{this, "menberBtn"}, tabBtn3{this, "tabBtn3"};
    Field<Node> order{this, "order"}, members{this, "members"};
    Field<Node> marriage{this, "marriage"}; // parent of WorldWarMarriagePanel
    // The order's details.
    Field<KnightHead> facts{this, "order/facts"};
    Field<Label> notice{this, "order/notice"}, noticeTxt{this, "order/noticeTxt"};
    Field<Button> exitKnightBtn{this, "order/exitKnightBtn"};
    // The members.
    Field<Label> memberTxt{this, "menberBtn/memberTxt"};
    Field<Button> totalBtn{this, "members/totalBtn"}, timeBtn{this, "members/timeBtn"};
    Field<Label> contributionTxt{this, "members/totalBtn/contributionTxt"},
        onlineTxt{this, "members/timeBtn/onlineTxt"};
    Field<LoopScrollView<KnightMemberItem>> memberScrollView{this, "members/memberScrollView"};

    // The doors to the land war, the tournament and the home.
    Field<Button> bigBtn1{this, "doors/bigBtn1"}, bigBtn2{this, "doors/bigBtn2"}, bigBtn3{this, "doors/bigBtn3"};
    Field<Sprite> bigBtn1limitSign{this, "doors/bigBtn1/limitSign", Hidden};
    Field<Label> limitLevelTxt{this, "doors/bigBtn1/limitLevelTxt", Hidden};
    Field<Label> warTxt{this, "doors/bigBtn1/warTxt", Hidden}; // on its day: when the war begins, or that it runs
    Field<HoursWatch> war{this, ""};
    Field<TipSign> homeTipNum{this, "doors/bigBtn3/tipNum", Hidden}, duelTipNum{this, "doors/bigBtn2/tipNum", Hidden};

    Field<KnightEditPanel> editPanel{this, "editPanel", Hidden};
    Field<KnightTipPanel> tipPanel{this, "tipPanel", Hidden};
    Field<KnightLeaderTipPanel> leaderTipPanel{this, "leaderTipPanel", Hidden};

    void welcome(); // For a new member: hangs up the order's badge.
    void show();
    void showCity();
    void showExpireTime();
    void manage(const KnightData::MemberInfo& member);
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override { fit(); }
    void onDisable() override { cancelInvokes(); }

private:
    // Sorts the members by contribution or by last visit. Tapping the same column again reverses the order.
    struct Sorting {
        bool byTime = false, totalUp = false, timeUp = false;
    };
    void fit();
    void askMembers();
    void showMembers();
    void sortBy(bool time);
    void showDots();
    void showWar();
    void quit();
    void onInfo(const Message& msg);
    void onMemberListInfo(const Message& msg);
    void onInvoteInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.Union_getinfo, {this, &KnightPanel::onInfo}, Replies::State},
                              {CMD.Union_getMemberList, {this, &KnightPanel::onMemberListInfo}, Replies::State},
                              // Somebody has a new post, has left or has joined.
                              {CMD.Union_position, {this, [this](const Message&) { replies.ask(); }}},
                              {CMD.Union_kick, {this, [this](const Message&) { replies.ask(); }}},
                              {CMD.Union_check, {this, [this](const Message&) { replies.ask(); }}},
                              // The land war is over, and the order has other lands.
                              {CMD.UnionWar_close, {this, [this](const Message&) { replies.ask(); }}},
                              // Marriages allow the order more members.
                              {CMD.Union_marrynotify, {this, [this](const Message&) { replies.ask(); }}},
                              // The player has given something in the home, which covers this panel.
                              {CMD.Union_donate, {this, [this](const Message&) { askMembers(); }}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind); // updates the dots on the doors
    Sorting sorting_;
    float fitted_ = 0; // height of the canvas for which the pages were laid out
};
