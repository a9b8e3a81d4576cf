// The negotiation market: up to four heroes are had for hero soul, at once or after a while in a room of the inn, where
// they wait until a deadline.
#pragma once
#include "core/models/BaseData.h"
#include "core/popups/DialogManager.h"
#include "core/session/Replies.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "recruit/KeepScrollItem.h"

struct THeroInfo { // as the server describes them
    int id = 0;    // of a kept one: who it is
    int uid = 0;   // who it is
    int price = 0;
    int status = 0; // 0: can be had; 1: was had; else waits in a room
    int expire = 0; // of a kept one: until then
    int per = 0;    // percent of the usual price
};
BOOST_DESCRIBE_STRUCT(THeroInfo, (), (id, uid, price, status, expire, per))

struct TavernInfo {
    int flush_hero_num = 0; // so often the offers were refreshed
    int buy_num = 0;        // rooms that were bought
    int room_max = 0;       // open rooms
    std::vector<THeroInfo> playersList;
    std::map<int, THeroInfo> negotiateList; // by room, from 0
    static TavernInfo read(Json from);
};
BOOST_DESCRIBE_STRUCT(TavernInfo, (), (flush_hero_num, buy_num, room_max))

class TavernHeroItem : public BaseBehaviour {
public:
    Field<Button> heroBtn{this, "heroBtn"}; // leads to the hero's card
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

// What to do with a hero who waits in a room.
class TavernOKPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // the inn, where they talk
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    Field<CountdownLabel> disTxt{this, "disTxt"};
    Field<PriceTag> countTxt{this, "countTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, removeBtn{this, "removeBtn"}, okBtn{this, "okBtn"};
    void show(const hero_info& who, const THeroInfo& info, int room);
    void follow(const std::map<int, THeroInfo>& rooms); // closes when somebody else is there now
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
    Field<Label> countTxt{this, "freshBtn/countTxt"}; // what a refresh costs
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
