// The negotiation market. It offers up to four heroes for hero soul. A hero can be bought at once or kept in a room of
// the inn until a deadline.
#pragma once
#include "core/models/BaseData.h"
#include "core/popups/DialogManager.h"
#include "core/session/Replies.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "recruit/KeepScrollItem.h"

struct THeroInfo { // an offer or a kept hero, as the server sends it
    int id = 0;    // hero id, only for kept heroes
    int uid = 0;   // hero id, only for offers
    int price = 0;
    int status = 0; // 0: for sale, 1: sold, others: kept in a room
    int expire = 0; // end of the time in the room
    int per = 0;    // percentage of the usual price
};
BOOST_DESCRIBE_STRUCT(THeroInfo, (), (id, uid, price, status, expire, per))

struct TavernInfo {
    int flush_hero_num = 0; // refreshes so far today
    int buy_num = 0;        // rooms bought
    int room_max = 0;       // rooms that are open
    std::vector<THeroInfo> playersList;
    std::map<int, THeroInfo> negotiateList; // by room, from 0
    static TavernInfo read(Json from);
};
BOOST_DESCRIBE_STRUCT(TavernInfo, (), (flush_hero_num, buy_num, room_max))

class TavernHeroItem : public BaseBehaviour {
public:
    Field<Button> heroBtn{this, "heroBtn"}; // opens the hero's card
    Field<BaseAvatar> hero{this, "hero"};
    Field<Sprite> majorSign{this, "majorSign"}, classSign{this, "classSign"};
    Field<Label> nameTxt{this, "nameTxt"}, perTxt{this, "perTxt"}, inTxt{this, "inTxt", Hidden};
    Field<PriceTag> countTxt{this, "countTxt"};
    Field<Button> changeBtn{this, "changeBtn"}, keepBtn{this, "keepBtn"};
    Field<Label> statusTxt{this, "statusTxt", Hidden};
    void show(const THeroInfo& info);
    void onCreate() override;

private:
    Around<class TavernPanel> panel_{this};
    const hero_info* _hero = nullptr;
    THeroInfo _info;
};

// Asks what to do with a hero who is kept in a room.
class TavernOKPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // a table in the inn
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    Field<CountdownLabel> disTxt{this, "disTxt"};
    Field<PriceTag> countTxt{this, "countTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, removeBtn{this, "removeBtn"}, okBtn{this, "okBtn"};
    void show(const hero_info& who, const THeroInfo& info, int room);
    // closes the window if another hero, or none, is in the room now
    void follow(const std::map<int, THeroInfo>& rooms);
    void onCreate() override;

private:
    void send(std::string_view command);
    int room_ = 0, who_ = 0;
};

class TavernPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"};
    Field<Label> soulTxt{this, "soulTxt"};
    Fields<TavernHeroItem> heros{this, "hero#", 4, Hidden};
    Fields<KeepScrollItem> keep{this, "keep#", 5};
    Field<Button> mergyBtn{this, "mergyBtn"}, freshBtn{this, "freshBtn"};
    Field<Label> countTxt{this, "freshBtn/countTxt"}; // price of a refresh
    Field<TavernOKPanel> okPanel{this, "okPanel", Hidden};

    void exchange(const hero_info& who, int price);
    void onCreate() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void showKeepArea();
    void showHeros();
    void openRoom(int room);
    FreeOrPrice flushCost() const;
    void flush();
    int priceOfOffer(int uid) const;
    Replies replies{this, {
                              {CMD.RoleMerge_heroInfo, {this, &TavernPanel::onInfo}, Replies::State},
                              {CMD.RoleMerge_heroFlush, {this, &TavernPanel::onInfo}},
                              {CMD.RoleMerge_exchangeHero, {this, &TavernPanel::onInfo}},
                              {CMD.RoleMerge_addNegotiate, {this, &TavernPanel::onInfo}},
                              {CMD.RoleMerge_exchangeNegotiate, {this, &TavernPanel::onInfo}},
                              {CMD.RoleMerge_delNegotiate, {this, &TavernPanel::onInfo}},
                              {CMD.RoleMerge_buyRoom, {this, &TavernPanel::onInfo}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    TavernInfo info_;
};
