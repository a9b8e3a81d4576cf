// Packs of red packets. The buyer keeps a part of each pack and gives the rest to other players in the chat. The panel
// shows the last speakers of the chat at the windows of a house.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"
#include <set>

struct pay_info;

// A pack on the counter.
class ActRedShowItem : public BaseBehaviour {
public:
    Field<Sprite> showItem{this, "showItem"}; // the picture shows as many packets as the pack has
    Field<Sprite> gem{this, "gem"};
    Field<Label> getTxt1{this, "getTxt1"};           // the buyer's part
    Field<Label> getTxt2{this, "getTxt2"};           // the part of the other players
    Field<Label> desc2Txt{this, "desc2Txt", Hidden}; // an extra reward
    Field<Button> buyBtn{this, "buyBtn"};
    Field<Label> prizeTxt{this, "buyBtn/prizeTxt"};
    Field<Label> voucherTxt{this, "voucherTxt", Hidden}, getTxt{this, "getTxt", Hidden};
    void show(const PromotionData::ActRedInfo& pack);
    void onCreate() override;

private:
    Around<class ActRedpacketPanel> panel_{this};
    PromotionData::ActRedInfo pack_;
};

class ActRedpacketPanel : public BaseBehaviour {
public:
    static constexpr int friends = 8;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<OfferClock> timeTxt{this, "timeTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<BaseAvatar> guest{this, "friend#", friends, Hidden}; // the last speakers of the chat
    Fields<Sprite> rail{this, "rail#", friends};                // in front of each window
    Fields<Sprite> shutter{this, "shutter#", friends, Hidden};  // closed windows without a player
    Fields<Label> friendTxt{this, "friendTxt#", friends, Hidden};
    Field<BaseAvatar> own{this, "own"}; // at the door
    Fields<Sprite> packet{this, "packet#", 6};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Frames> snow{this, "snow"};
    Fields<ActRedShowItem> pack{this, "ActRedShowItem#", 3, Hidden};
    Field<Moves> moves{this, ""};

    void take(const PromotionData::ActRedInfo& pack);
    // True while this pack is being paid, until the server has delivered it.
    bool rests(int pack) const { return pack == paying_; }
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void onInfo(const Message& msg);
    void onPaid(const Message& msg);
    void show();
    void showFriends();
    void handOut(); // throws a packet to each window
    void thank();
    Replies replies{this, {
                              {CMD.ActRedpacket_getinfo, {this, &ActRedpacketPanel::onInfo}, Replies::State},
                              {CMD.ActRedpacket_notify, {this, [this](const Message&) { replies.ask(); }}},
                              {CMD.Resource_new, {this, &ActRedpacketPanel::onPaid}},
                          }};
    int paying_ = 0;         // number of the pack that is being paid; 0: none
    bool delivered_ = false; // the payment has arrived, but not the new list of packs
    std::set<int> taken_;    // packs that were taken in the last list
    bool known_ = false;
};
