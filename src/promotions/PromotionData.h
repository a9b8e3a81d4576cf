// Offers for a limited time, as the server sent them last.
#pragma once
#include "core/models/BaseData.h"

class PromotionData : public BaseData {
public:
    PromotionData();
    ~PromotionData() override;

    // --- golden heroes ---

    struct ActGoldHeroInfo { // a reward for having a hero
        int index = 0;
        std::string name, title;
        int heroid = 0;
        std::string desc, res;
        int state = 0; // 1: can be claimed, 2: claimed
    };
    struct ActGoldenHero {
        int end_time = 0;
        std::vector<ActGoldHeroInfo> list;
    };
    ActGoldenHero actGoldHero;

    // --- rare heroes ---

    struct ActHeroLimit {
        int id = 0, start_time = 0, end_time = 0;
        std::string name;
        int quality = 0;                             // decides the colour of the name
        std::vector<int> show_list, hero_list;       // hero ids: those shown in front, and all that can be found
        std::vector<int> combine_list;               // combos that these heroes would complete
        int ticket_origin = 0, ticket_discount = 0;  // price of one search: the full price, and the percentage to pay
        int gold_origin = 0, gold_discount = 0;      // price of ten searches
        std::vector<std::string> logs;               // heroes found by other players, newest first
        static int price(int origin, int discount) { // rounded as on the server
            return int(std::ceil(float(discount) / 100.f * float(origin)));
        }
    };
    ActHeroLimit actHeroLimit;

    // --- the goblin merchant ---

    struct ActGoblinInfo {
        int num = 0, buy = 0; // num: free refreshes left; buy: refreshes that were paid
        struct Goods {
            int id = 0; // row of act_goblin_shop
            bool there = false;
        };
        std::vector<Goods> list; // one for each pocket
    };
    ActGoblinInfo actgoblin;
    void initActGoblin(Json data);

    // --- five offers at the fountain ---

    struct ActPayMoreInfo { // a total of all payments
        int id = 0, num = 0, max = 0;
        int state = 0; // 1: can be claimed, 2: claimed
        std::string res;
    };
    struct ActPayOnceInfo { // a single payment of this amount
        int id = 0, pay_id = 0, amount = 0, state = 0;
        std::string res;
    };
    struct ActHeroBankInfo { // a day of the event, from 1
        int day = 0;
        int value = 0; // payments needed on this day, in yuan
        int state = 0;
        std::string res;
    };
    struct ActMallInfo { // an item of a shop
        int id = 0;
        std::string req, res;
        int total = 0;
        int num = 0, max = 0; // how often it was bought, and the limit
        int discount = 0;     // the price to pay, in tenths of the full price; 0: no discount
        std::string desc;
    };
    struct OfferTime {
        int start_time = 0, end_time = 0;
    };
    template <class Entry> struct Offer : OfferTime {
        std::vector<Entry> list;
        BOOST_DESCRIBE_CLASS(Offer, (OfferTime), (list), (), ())
    };
    Offer<ActPayMoreInfo> actPayMore;
    Offer<ActPayOnceInfo> actPayOnce;
    Offer<ActHeroBankInfo> actHeroBank;
    Offer<ActMallInfo> actMall, actMallSpecial; // paid with crystals, and with the event's own coins

    // --- the card for life ---

    struct ActForever {
        int state = 0; // 1: the player has the card and can claim the bonus, 2: claimed
        int end_time = 0;
        std::vector<std::string> logs; // players who got the bonus
    };
    ActForever actForever;

    // --- packs of red packets ---

    struct ActRedInfo {
        int index = 0;               // 1 is free
        std::string res;             // reward text: the buyer's part
        int red_id = 0, red_num = 0; // row of red_packet, and how many of them to give away
        int pay_id = 0;              // row of pay_info with the price
        int done = 0;                // 1: taken
        std::string res_ex;          // reward text: an extra reward
        std::string req;             // a voucher that can pay for it
    };
    struct ActRedData {
        int end_time = 0;
        std::vector<ActRedInfo> list;
    };
    ActRedData actRedInfo;

    // --- a chain of purchases: each opens the next ---

    struct ActSpecialList {
        int index = 0; // position in the chain, from 1
        std::string desc;
        int gold = 0, discount = 0; // the price, and how many tenths of the full price it is
        std::string res;
        int fullPrice() const { return discount > 0 ? gold / discount * 10 : 0; }
    };
    struct ActSpecialAct {
        std::string id;
        int start_time = 0, end_time = 0, close_time = 0;
        std::vector<ActSpecialList> list;
    };
    struct ActSpecialInfo {
        int index = 0;                    // the offer for sale; 0: all were bought
        std::map<std::string, int> count; // by index: how often it was bought
        ActSpecialAct act;
    };
    ActSpecialInfo actSpecialInfo;

    // --- a question to all players ---

    struct VoteData {
        std::string id, title, resinfo, info;
        int version = 0;
        int state = 0; // 1: the player can answer
        int end_time = 0;
    };
    VoteData vote;

    // --- gift codes, news of versions, sharing ---

    struct InviteInfo {
        std::string code; // the player's own code
        int count = 0;    // friends who used it
    };
    InviteInfo inviteInfo;

    std::vector<int> versionInfo; // versions whose reward was claimed

    struct ShareInfo {
        int id = 0;
        std::string name, res, num, max;
        int state = 0; // 1: can be claimed, 2: claimed
    };
    std::vector<ShareInfo> shareList;

    // --- hero cards, collected in daily pieces ---

    struct CardCollectListInfo {
        int id = 0;       // row of card_collect_list
        int urgent = 0;   // it ends soon
        int tips = 0;     // rewards to claim
        int end_time = 0; // 0: it has ended
    };
    struct CardCollectCardInfo {
        int id = 0;
        int day = 0;                           // today, 1 to 7
        int daily = 0;                         // 1: the gift for every day was claimed today
        int done = 0;                          // 1: all pieces are there
        std::map<std::string, JsonValue> list; // by day: the claimed pieces
        enum Piece { Later, Missed, Today, Taken };
        Piece piece(int day) const; // day 0: the gift for every day
        int taken() const;          // number of claimed pieces
    };
    struct CardCollect {
        std::vector<CardCollectListInfo> list;
        CardCollectCardInfo show; // the card that is shown
    };
    CardCollect cardCollect;
};
BOOST_DESCRIBE_STRUCT(PromotionData::ActGoldHeroInfo, (), (index, name, title, heroid, desc, res, state))
BOOST_DESCRIBE_STRUCT(PromotionData::ActGoldenHero, (), (end_time, list))
BOOST_DESCRIBE_STRUCT(PromotionData::ActHeroLimit, (),
    (id, start_time, end_time, name, quality, show_list, hero_list, combine_list, ticket_origin, ticket_discount,
        gold_origin, gold_discount, logs))
BOOST_DESCRIBE_STRUCT(PromotionData::ActPayMoreInfo, (), (id, num, max, state, res))
BOOST_DESCRIBE_STRUCT(PromotionData::ActPayOnceInfo, (), (id, pay_id, amount, state, res))
BOOST_DESCRIBE_STRUCT(PromotionData::ActHeroBankInfo, (), (day, value, state, res))
BOOST_DESCRIBE_STRUCT(PromotionData::OfferTime, (), (start_time, end_time))
BOOST_DESCRIBE_STRUCT(PromotionData::ActMallInfo, (), (id, req, res, total, num, max, discount, desc))
BOOST_DESCRIBE_STRUCT(PromotionData::ActForever, (), (state, end_time, logs))
BOOST_DESCRIBE_STRUCT(PromotionData::ActRedInfo, (), (index, res, red_id, red_num, pay_id, done, res_ex, req))
BOOST_DESCRIBE_STRUCT(PromotionData::ActRedData, (), (end_time, list))
BOOST_DESCRIBE_STRUCT(PromotionData::ActSpecialList, (), (index, desc, gold, discount, res))
BOOST_DESCRIBE_STRUCT(PromotionData::ActSpecialAct, (), (id, start_time, end_time, close_time, list))
BOOST_DESCRIBE_STRUCT(PromotionData::ActSpecialInfo, (), (index, count, act))
BOOST_DESCRIBE_STRUCT(PromotionData::VoteData, (), (id, title, resinfo, info, version, state, end_time))
BOOST_DESCRIBE_STRUCT(PromotionData::InviteInfo, (), (code, count))
BOOST_DESCRIBE_STRUCT(PromotionData::ShareInfo, (), (id, name, res, num, max, state))
BOOST_DESCRIBE_STRUCT(PromotionData::CardCollectListInfo, (), (id, urgent, tips, end_time))
BOOST_DESCRIBE_STRUCT(PromotionData::CardCollectCardInfo, (), (id, day, daily, done, list))
BOOST_DESCRIBE_STRUCT(PromotionData::CardCollect, (), (list, show))
