// Offers that stand for a while, as the server described them last.
#pragma once
#include "core/models/BaseData.h"

class PromotionData : public BaseData {
public:
    PromotionData();
    ~PromotionData() override;

    // --- golden heroes ---

    struct ActGoldHeroInfo { // an award for having a hero
        int index = 0;
        std::string name, title;
        int heroid = 0;
        std::string desc, res;
        int state = 0; // 1: it waits, 2: taken
    };
    struct ActGoldenHero {
        int end_time = 0;
        std::vector<ActGoldHeroInfo> actGoldHeroInfoList;
    };
    ActGoldenHero actGoldHero;
    void initActGoldHero(Json data);

    // --- heroes who are near for a few days ---

    struct ActHeroLimit {
        int id = 0, start_time = 0, end_time = 0;
        std::string name;
        int quality = 0;                             // colours the name
        std::vector<int> show_list, hero_list;       // heroes: who waits in front, all who can be found
        std::vector<int> combine_list;               // combos that they would complete
        int ticket_origin = 0, ticket_discount = 0;  // of one search: the full price, the percent that are paid
        int gold_origin = 0, gold_discount = 0;      // of ten
        std::vector<std::string> logs;               // what others have found, the newest first
        static int price(int origin, int discount) { // as the server reckons it
            return int(std::ceil(float(discount) / 100.f * float(origin)));
        }
    };
    ActHeroLimit actHeroLimit;
    void initActHeroLimit(Json data);

    // --- the goblin merchant ---

    struct ActGoblinInfo {
        int num = 0, buy = 0; // refreshes: free ones that are left, and those that were paid
        struct Goods {
            int id = 0; // a row of act_goblin_shop
            bool there = false;
        };
        std::vector<Goods> list; // in the order of his pockets
    };
    ActGoblinInfo actgoblin;
    void initActGoblin(Json data);

    // --- five offers at the fountain ---

    struct ActPayMoreInfo { // a sum of payments
        int id = 0, num = 0, max = 0;
        int state = 0; // 1: its reward waits, 2: taken
        std::string res;
    };
    struct ActPayOnceInfo { // a single payment of this size
        int id = 0, pay_id = 0, amount = 0, state = 0;
        std::string res;
    };
    struct ActHeroBankInfo { // a day, from 1
        int day = 0;
        int value = 0; // yuan that are to be paid on it
        int state = 0;
        std::string res;
    };
    struct ActMallInfo { // an exchange
        int id = 0;
        std::string req, res;
        int total = 0;
        int num = 0, max = 0; // so often done, so often possible
        int discount = 0;     // in tenths; 0: none
        std::string desc;
    };
    struct OfferTime {
        int start_time = 0, end_time = 0;
    };
    template <class Entry> struct Offer : OfferTime { std::vector<Entry> list; };
    Offer<ActPayMoreInfo> actPayMore;
    Offer<ActPayOnceInfo> actPayOnce;
    Offer<ActHeroBankInfo> actHeroBank;
    Offer<ActMallInfo> actMall, actMallSpecial; // for crystals, for the event's own coins
    template <class Entry> void init(Offer<Entry>& offer, Json data) {
        offer = {{data["start_time"].number(), data["end_time"].number()}, {}};
        for (Json entry : data["list"])
            offer.list.push_back(json2info<Entry>(entry));
    }

    // --- the card for life ---

    struct ActForever {
        int state = 0; // 1: the card is there and the bonus waits, 2: taken
        int end_time = 0;
        std::vector<std::string> logs; // who has got it
    };
    ActForever actForever;
    void initActForever(Json data);

    // --- packs of red packets ---

    struct ActRedInfo {
        int index = 0;               // 1 is free
        std::string res;             // reward text: what the player keeps
        int red_id = 0, red_num = 0; // a row of red_packet, and so many of them to hand out
        int pay_id = 0;              // a row of pay_info
        int done = 0;                // 1: taken
        std::string res_ex;          // reward text: what else there is
        std::string req;             // the voucher that pays it
    };
    struct ActRedData {
        int end_time = 0;
        std::vector<ActRedInfo> list;
    };
    ActRedData actRedInfo;
    void initActRedData(Json data);

    // --- a chain of purchases: each opens the next ---

    struct ActSpecialList {
        int index = 0; // its number in the chain, from 1
        std::string desc;
        int gold = 0, discount = 0; // the price, and how many tenths of the full one it is
        std::string res;
        int fullPrice() const { return discount > 0 ? gold / discount * 10 : 0; }
    };
    struct ActSpecialAct {
        std::string id;
        int start_time = 0, end_time = 0, close_time = 0;
        std::vector<ActSpecialList> list;
    };
    struct ActSpecialInfo {
        int index = 0;                    // for sale now; 0: all were bought
        std::map<std::string, int> count; // so often bought, by index
        ActSpecialAct act;
    };
    ActSpecialInfo actSpecialInfo;
    void initActSpecialInfo(Json data);

    // --- a question to all players ---

    struct VoteData {
        std::string id, title, resinfo, info;
        int version = 0;
        int state = 0; // 1: the player may answer
        int end_time = 0;
    };
    VoteData vote;
    void initVoteInfo(Json data);

    // --- codes, versions, things to share ---

    struct InviteInfo {
        std::string code; // the player's own
        int count = 0;    // friends who came with it
    };
    InviteInfo inviteInfo;
    void initInviteInfo(Json data);

    std::vector<int> versionInfo; // whose rewards were taken
    void initVersionInfo(Json data);

    struct ShareInfo {
        int id = 0;
        std::string name, res, num, max;
        int state = 0; // 1: its reward waits, 2: taken
    };
    std::vector<ShareInfo> shareList;
    void initShareData(Json data);

    // --- cards of heroes, collected day by day ---

    struct CardCollectListInfo {
        int id = 0;       // a row of card_collect_list
        int urgent = 0;   // it ends soon
        int tips = 0;     // rewards that wait
        int end_time = 0; // 0: it is over
    };
    struct CardCollectCardInfo {
        int id = 0;
        int day = 0;                           // today, 1 to 7
        int daily = 0;                         // 1: the gift of every day was taken
        int done = 0;                          // 1: complete
        std::map<std::string, JsonValue> list; // by the days that were taken
        enum Piece { Later, Missed, Today, Taken };
        Piece piece(int day) const; // 0: the gift of every day
        int taken() const;          // pieces
    };
    struct CardCollect {
        std::vector<CardCollectListInfo> list;
        CardCollectCardInfo show; // the first one that is seen
    };
    CardCollect cardCollect;
    void initCardCollect(Json data);
};
BOOST_DESCRIBE_STRUCT(PromotionData::ActGoldHeroInfo, (), (index, name, title, heroid, desc, res, state))
BOOST_DESCRIBE_STRUCT(PromotionData::ActHeroLimit, (),
    (id, start_time, end_time, name, quality, show_list, hero_list, combine_list, ticket_origin, ticket_discount,
        gold_origin, gold_discount, logs))
BOOST_DESCRIBE_STRUCT(PromotionData::ActPayMoreInfo, (), (id, num, max, state, res))
BOOST_DESCRIBE_STRUCT(PromotionData::ActPayOnceInfo, (), (id, pay_id, amount, state, res))
BOOST_DESCRIBE_STRUCT(PromotionData::ActHeroBankInfo, (), (day, value, state, res))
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
