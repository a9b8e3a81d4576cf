// A land in the war of the orders: its mines on a mountain at sunrise, the players who dig there, and the race between
// the player's order and the leading one. It changes even if the player does nothing, as the server reports everybody
// who arrives, is hit or is driven out. LandWarHub opens it with the land in LandWarData::landInfo.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/Cooldown.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandWarListPanel2.h"
#include "landwar/cards/LandWarCards.h"
#include "landwar/cards/LandWarGradePanel.h"
#include "landwar/cards/LandWarWindows.h"
#include "landwar/field/LandWarMineral.h"
#include "landwar/field/MinePlaces.h"
#include "pieces/ChatButton.h"
#include "pieces/PriceTag.h"

class LandWarPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Fields<LandWarMineral> mineralList{this, "mineral#", MinePlaces::most, Hidden};

    // The race: the leading order, the land, the player's order.
    Field<KnightBadge> leftShortNameTxt{this, "leftShortNameTxt"}, rightShortNameTxt{this, "rightShortNameTxt"};
    Field<Label> leftScoreTxt{this, "leftScoreTxt"}, leftMineralTxt{this, "leftMineralTxt"};
    Field<Label> aheadTxt{this, "aheadTxt", Hidden}; // shown if the player's order is in the lead
    Field<Label> rightScoreTxt{this, "rightScoreTxt"}, rightMineralTxt{this, "rightMineralTxt"};
    Field<Label> rightRankTxt{this, "rightRankTxt"};
    Field<Label> titleTxt{this, "titleTxt"};
    Fields<Sprite> star{this, "star#", 6, Hidden};
    Field<CountdownLabel> endTimeTxt{this, "endTimeTxt"};
    Field<Gauge> race{this, "race"};
    Field<Label> leftMinesTxt{this, "leftMinesTxt"}, rightMinesTxt{this, "rightMinesTxt"}; // number of mines held

    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> fullTxt{this, "fullTxt", Hidden};

    // The controls at the bottom.
    Field<LandWarCards> cards{this, "cards"}; // also shows the animations of cards
    Field<Toggle> checkBox{this, "checkBox"}; // digs at double speed
    Field<Label> digCount{this, "digCount"};
    Field<Button> addBtn{this, "addBtn"};
    Field<Cooldown> warCd{this, "warCd", Hidden};
    Field<HeldTag> ticketHeldTxt{this, "ticketHeldTxt"}, goldHeldTxt{this, "goldHeldTxt"};
    Field<Button> warListBtn{this, "warListBtn"}, knightRankBtn{this, "knightRankBtn"};

    Field<LandWarGradePanel2> knightPanel{this, "knightPanel", Hidden};
    Field<LandWarListPanel2> listPanel{this, "listPanel", Hidden};
    Field<LandWarGradePanel> gradePanel{this, "gradePanel", Hidden};
    Field<LandWarBuyPanel> buyPanel{this, "buyPanel", Hidden};
    Field<LandWarTipPanel> blancePanel{this, "blancePanel", Hidden};
    Field<LandWarFirePanel> _firePanel{this, "_firePanel", Hidden};

    // Paints the land's mountain until the server lets the player in.
    static void prepare(int star);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void show();
    void showAhead();
    void showMines();
    void showFightCD();
    void sendAhead();
    void setSpeed(bool on);
    LandWarMineral* at(int pos) const; // null: no such mine is shown
    std::vector<Vec2> minesOf(const std::string& order) const;

    void onSync(const Message& msg);
    void onOccupy(const Message& msg);
    void onLeave(const Message& msg);
    void onFire(const Message& msg);
    void onKill(const Message& msg);
    void onDouble(const Message& msg);
    void onClearCd(const Message& msg);
    void onAhead(const Message& msg);
    void onPush(const Message& msg);
    void onBalance(const Message& msg);
    void onNotify(const Message& msg);
    void comeBack();
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    Replies replies{this, {
                              {CMD.UnionWar_sync, {this, &LandWarPanel::onSync}},
                              {CMD.UnionWar_syncdouble, {this, &LandWarPanel::onDouble}},
                              {CMD.UnionWar_occupy, {this, &LandWarPanel::onOccupy}},
                              {CMD.UnionWar_leave, {this, &LandWarPanel::onLeave}},
                              {CMD.UnionWar_fire, {this, &LandWarPanel::onFire}},
                              {CMD.UnionWar_kill, {this, &LandWarPanel::onKill}},
                              {CMD.UnionWar_clearcd, {this, &LandWarPanel::onClearCd}},
                              {CMD.UnionWar_ahead, {this, &LandWarPanel::onAhead}},
                              {CMD.UnionWar_push, {this, &LandWarPanel::onPush}},
                              {CMD.UnionWar_balance, {this, &LandWarPanel::onBalance}},
                              {CMD.UnionWar_notify, {this, &LandWarPanel::onNotify}},
                              // The connection was lost, and with it all messages since.
                              {CMD.Role_loginr, {this, [this](const Message&) { comeBack(); }}},
                          }};
};
