// Festivals, the anniversary, the gold sign and the magical girls, as the server tells of them.
#pragma once
#include "core/models/BaseData.h"

// --- the festival of lights ---

struct ActFestivalCalendar {
    std::string title, today;                                 // dates are month and day: "5.1"
    int space = 0;                                            // cells before the first date
    std::vector<std::string> calendar;                        // the dates, in their order
    std::map<std::string, std::string> daily;                 // by date: a reward text
    std::map<std::string, std::string> counter;               // by the prayers it takes: likewise
    std::vector<std::string> daily_done;                      // dates
    std::vector<std::string> counter_done;                    // as in "counter"
    int total = 0;                                            // prayers
    std::map<std::string, int> list;                          // by date: so many
    enum Day { Plain, Open, Coming, Missed, Claimed, Quiet }; // Plain: it brings nothing. Quiet: nobody has prayed yet
    Day dayOf(const std::string& date) const;
    std::vector<int> steps() const; // the numbers of "counter", the lowest first
};
BOOST_DESCRIBE_STRUCT(ActFestivalCalendar, (),
    (title, today, space, calendar, daily, counter, daily_done, counter_done, total, list))

struct ActFestivalGift {
    std::vector<std::string> list; // reward texts; the first one is free
    std::vector<int> cards, done;  // which of them are open, which were taken; from 0
};
BOOST_DESCRIBE_STRUCT(ActFestivalGift, (), (list, cards, done))

struct FestivalOffer { // of the festival's shop, and of that of the gold sign
    int id = 0;
    std::string desc, des;       // its name comes under either
    std::string req, res;        // reward texts: what it costs, what it is
    int num = 0, max = 0;        // taken by the player, of so many
    int discount = 0, total = 0; // total: taken by all
    const std::string& name() const { return desc.empty() ? des : desc; }
};
BOOST_DESCRIBE_STRUCT(FestivalOffer, (), (id, desc, des, req, res, num, max, discount, total))

struct ActFestival {
    std::string id, title, desc, start_time, end_time; // both times are texts to be read
    ActFestivalCalendar canlendar;
    ActFestivalGift gift;
    std::vector<FestivalOffer> shop;
};
BOOST_DESCRIBE_STRUCT(ActFestival, (), (id, title, desc, start_time, end_time))

// --- the anniversary ---

struct ActAnniversaryTask {
    int id = 0;           // row of act_anniversary_day
    int num = 0, max = 0; // so far, and needed
    int state = 0;        // 1: claimed
};
BOOST_DESCRIBE_STRUCT(ActAnniversaryTask, (), (id, num, max, state))

struct ActAnniversarytDayInfo {
    int lastDay = 0, day = 0; // the last one that is open; the one of these tasks, 6: all are over
    std::string actId;        // row of act_anniversary
    std::vector<ActAnniversaryTask> list;
};
BOOST_DESCRIBE_STRUCT(ActAnniversarytDayInfo, (), (lastDay, day, actId, list))

struct ActAnniversaryOffer {
    int id = 0, num = 0; // row of act_anniversary_exchange; taken so often
};
BOOST_DESCRIBE_STRUCT(ActAnniversaryOffer, (), (id, num))

// --- the gold sign ---

struct GoldSignSign {     // a day
    int day = 0;          // from 1
    std::string req, res; // reward texts: what it costs when it was missed, what it brings
    enum State { Missed = 1, Free, Coming, Signed };
    int state = 0;
};
BOOST_DESCRIBE_STRUCT(GoldSignSign, (), (day, req, res, state))

struct GoldSignGift {
    int id = 0;
    enum Type { Today = 1, Days }; // today's luxury sign, or so many of them
    int type = 0, num = 0, max = 0;
    std::string req, res; // req: of the first one, what a missed day costs
    int state = 0;        // 1: waits, 2: claimed
};
BOOST_DESCRIBE_STRUCT(GoldSignGift, (), (id, type, num, max, req, res, state))

struct GoldSignAim { // of activity, or of recharge, which has an amount instead of a text and a count
    int id = 0;
    std::string desc, res;
    int num = 0, max = 0, amount = 0, state = 0;
};
BOOST_DESCRIBE_STRUCT(GoldSignAim, (), (id, desc, res, num, max, amount, state))

struct GoldSignWish { // a niche of the wheel
    int id = 0;
    std::string res;
    int done = 0; // 1: won
};
BOOST_DESCRIBE_STRUCT(GoldSignWish, (), (id, res, done))

struct GoldSignData {
    std::string id;
    int start_time = 0, end_time = 0, day = 0;
    int kind = 0;         // 1: gold, else dark gold
    int wish_num = 0;     // wishes so far
    std::string wish_req; // what the next one costs; empty: nothing
    std::vector<GoldSignWish> wish_list;
    std::vector<GoldSignSign> sign;
    std::vector<std::string> pro_sign; // days of luxury, as numbers
    std::vector<GoldSignGift> pro_gift;
    std::vector<GoldSignAim> active, recharge;
    std::vector<FestivalOffer> exchangeList; // told by itself
    bool proSigned(int day) const { return std::ranges::find(pro_sign, std::to_string(day)) != pro_sign.end(); }
};
BOOST_DESCRIBE_STRUCT(GoldSignData, (),
    (id, start_time, end_time, day, kind, wish_num, wish_req, wish_list, sign, pro_sign, pro_gift, active, recharge))

// --- the magical girls ---

struct ActMagicGirl {
    int type = 0; // 1 to 5: which event it is
    int start_time = 0, end_time = 0, close_time = 0;
    std::map<std::string, std::string> chars; // "1" to "4": a character
    std::string exchange_req, exchange_res;   // reward texts: so many of each, and for what
    std::string res_1, res_2, res_3;          // what each girl has
    int cpi_1 = 0, cpi_2 = 0, cpi_3 = 0;
    std::map<std::string, int> items; // characters that the player has, by the same numbers
    std::vector<int> girls;           // who was beaten
    int num = 0;                      // books of the first kind; the others are items
    std::map<std::string, int> buy;   // books that were bought, by girl
    bool beaten(int girl) const { return std::ranges::find(girls, girl) != girls.end(); }
    int have(int character) const { return countOf(items, character); }
    int bought(int girl) const { return countOf(buy, girl); }
    std::vector<int> needs() const; // so many of each character
    bool complete() const;

private:
    static int countOf(const std::map<std::string, int>& all, int number) {
        auto found = all.find(std::to_string(number));
        return found == all.end() ? 0 : found->second;
    }
};
BOOST_DESCRIBE_STRUCT(ActMagicGirl, (),
    (type, start_time, end_time, close_time, chars, exchange_req, exchange_res, res_1, res_2, res_3, cpi_1, cpi_2,
        cpi_3, items, girls, num, buy))

class FestivalData : public BaseData {
public:
    FestivalData();
    ~FestivalData() override;

    ActFestival actFestival;
    std::map<int, ActAnniversarytDayInfo> anniversary; // by day, as far as they were told
    std::vector<ActAnniversaryOffer> anniversaryShop;
    GoldSignData goldSign;
    ActMagicGirl actMagicGirl;

    void initActFestival(Json data);
    void initActFestivalCalendar(Json data);
    void initActFestivalGift(Json data);
    void initActFestivalShop(Json data);
    ActAnniversarytDayInfo& initAnniversaryInfo(Json data);
    void initActAnniversaryExchangeInfo(Json data);
    void initGoldSign(Json data);
    void initGoldSignExchange(Json list);
    void initActMagicGirl(Json data);
};

namespace girls {
ActMagicGirl& event(); // the one of this session
} // namespace girls

namespace goldsign {
GoldSignData& event(); // the one of this session
} // namespace goldsign
