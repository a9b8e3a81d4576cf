// Packs of red packets. Whoever takes one keeps a part and hands out the rest in the chat. Here the chat is a house in
// the snow, and those who talk there lean out of its windows.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/SeenFirst.h"
#include "pieces/people/BaseAvatar.h"
#include "promotions/OfferClock.h"
#include "promotions/PromotionData.h"
#include <set>

struct pay_info;

// One pack on the counter.
class ActRedShowItem : public BaseBehaviour {
public:
    Field<Sprite> showItem{this, "showItem"}; // as many packets as are in it
    Field<Sprite> gem{this, "gem"};
    Field<Label> getTxt1{this, "getTxt1"};           // what the player keeps
    Field<Label> getTxt2{this, "getTxt2"};           // what the others get
    Field<Label> desc2Txt{this, "desc2Txt", Hidden}; // what else there is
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
    Fields<BaseAvatar> guest{this, "friend#", friends, Hidden}; // who has written last
    Fields<Sprite> rail{this, "rail#", friends};                // before each window
    Fields<Sprite> shutter{this, "shutter#", friends, Hidden};  // nobody is there
    Fields<Label> friendTxt{this, "friendTxt#", friends, Hidden};
    Field<BaseAvatar> own{this, "own"}; // at the door
    Fields<Sprite> packet{this, "packet#", 6};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Frames> snow{this, "snow"};
    Fields<ActRedShowItem> pack{this, "ActRedShowItem#", 3, Hidden};
    Field<Moves> moves{this, ""};
    Field<SeenFirst> first{this, ""};

    void take(const PromotionData::ActRedInfo& pack);
    bool rests(int pack) const { return pack == paying_; } // it was paid, and the server has not yet told of it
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
    int paying_ = 0;         // the pack that is being paid; 0: none
    bool delivered_ = false; // the money has come, but not the news of the pack
    std::set<int> taken_;    // packs, when it was last told
    bool known_ = false;
};
