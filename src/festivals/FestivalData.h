// Data of the festival of lights, the anniversary, the golden sign and the magical girls.
#pragma once
#include "core/models/BaseData.h"

// --- the festival of lights ---

struct ActFestivalCalendar {
    std::string title, today;                                 // dates are month and day: "5.1"
    int space = 0;                                            // empty cells before the first date
    std::vector<std::string> calendar;                        // all dates in order
    std::map<std::string, std::string> daily;                 // by date: a reward text
    std::map<std::string, std::string> counter;               // by the number of prayers needed: a reward text
    std::vector<std::string> daily_done;                      // dates with a claimed reward
    std::vector<std::string> counter_done;                    // keys of "counter" with a claimed reward
    int total = 0;                                            // all prayers
    std::map<std::string, int64_t> list;                      // by date: number of prayers, maybe sent as a text
    enum Day { Plain, Open, Coming, Missed, Claimed, Quiet }; // Plain: no reward. Quiet: no prayer yet
    Day dayOf(const std::string& date) const;
    std::vector<int> steps() const; // the keys of "counter" as numbers, lowest first
};
BOOST_DESCRIBE_STRUCT(ActFestivalCalendar, (),
    (title, today, space, calendar, daily, counter, daily_done, counter_done, total, list))

struct ActFestivalGift {
    std::vector<std::string> list; // reward texts; the first one is free
    std::vector<int> cards, done;  // indices in "list", from 0: those that the player's cards unlock, and those claimed
};
BOOST_DESCRIBE_STRUCT(ActFestivalGift, (), (list, cards, done))

struct FestivalOffer { // an offer in the shop of the festival or of the golden sign
    int id = 0;
    std::string desc, des;       // the name; one of them is empty
    std::string req, res;        // reward texts: price and item
    int num = 0, max = 0;        // taken by this player, and the limit
    int discount = 0, total = 0; // total: taken by all players
    const std::string& name() const { return desc.empty() ? des : desc; }
};
BOOST_DESCRIBE_STRUCT(FestivalOffer, (), (id, desc, des, req, res, num, max, discount, total))

struct ActFestival {
    std::string id, title, desc, start_time, end_time; // both times are texts for display
    ActFestivalCalendar canlendar;
    ActFestivalGift gift;
    std::vector<FestivalOffer> shop;
};
BOOST_DESCRIBE_STRUCT(ActFestival, (), (id, title, desc, start_time, end_time))

// --- the anniversary ---

struct ActAnniversaryTask {
    int id = 0;           // row of act_anniversary_day
    int num = 0, max = 0; // progress, and how much is needed
    int state = 0;        // 1: claimed
};
BOOST_DESCRIBE_STRUCT(ActAnniversaryTask, (), (id, num, max, state))

struct ActAnniversarytDayInfo {
    int lastDay = 0, day = 0; // lastDay: the last open day. day: the day of these tasks; 6: all days are over
    std::string actId;        // row of act_anniversary
    std::vector<ActAnniversaryTask> list;
};
BOOST_DESCRIBE_STRUCT(ActAnniversarytDayInfo, (), (lastDay, day, actId, list))

struct ActAnniversaryOffer {
    int id = 0, num = 0; // row of act_anniversary_exchange, and how often it was taken
};
BOOST_DESCRIBE_STRUCT(ActAnniversaryOffer, (), (id, num))

// --- the golden sign ---

struct GoldSignSign {     // a day
    int day = 0;          // from 1
    std::string req, res; // reward texts: the price if the day was missed, and the reward
    enum State { Missed = 1, Free, Coming, Signed };
    int state = 0;
    int identity() const { return day; }
};
BOOST_DESCRIBE_STRUCT(GoldSignSign, (), (day, req, res, state))

struct GoldSignGift {
    int id = 0;
    enum Type { Today = 1, Days }; // Days: for signing in on a number of days
    int type = 0, num = 0, max = 0;
    std::string req, res; // reward texts; req of the first gift is the price of a missed day
    int state = 0;        // 1: can be claimed, 2: claimed
};
BOOST_DESCRIBE_STRUCT(GoldSignGift, (), (id, type, num, max, req, res, state))

struct GoldSignAim { // a goal for activity, or for recharging, which has "amount" instead of desc, num and max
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
    int kind = 0;         // 1: gold, others: dark gold
    int wish_num = 0;     // wishes so far
    std::string wish_req; // price of the next wish; empty: free
    std::vector<GoldSignWish> wish_list;
    std::vector<GoldSignSign> sign;
    std::vector<std::string> pro_sign; // days with a luxury sign-in, as numbers
    std::vector<GoldSignGift> pro_gift;
    std::vector<GoldSignAim> active, recharge;
    std::vector<FestivalOffer> exchangeList; // sent by a message of its own
    bool proSigned(int day) const { return std::ranges::find(pro_sign, std::to_string(day)) != pro_sign.end(); }
};
BOOST_DESCRIBE_STRUCT(GoldSignData, (),
    (id, start_time, end_time, day, kind, wish_num, wish_req, wish_list, sign, pro_sign, pro_gift, active, recharge))

// --- the magical girls ---

struct ActMagicGirl {
    int type = 0; // which of the events this is, 1 to 5
    int start_time = 0, end_time = 0, close_time = 0;
    std::map<std::string, std::string> chars; // by "1" to "4": a written character of the sentence
    std::string exchange_req, exchange_res;   // reward texts: how many of each character are needed, and the prize
    std::string res_1, res_2, res_3;          // reward texts of the three girls
    int cpi_1 = 0, cpi_2 = 0, cpi_3 = 0;
    std::map<std::string, int> items; // by the same numbers: how many of each character the player has
    std::vector<int> girls;           // girls who were beaten
    int num = 0;                      // books of girl 1; those of the others are items
    std::map<std::string, int> buy;   // by girl: books bought
    bool beaten(int girl) const { return std::ranges::find(girls, girl) != girls.end(); }
    int have(int character) const { return countOf(items, character); }
    int bought(int girl) const { return countOf(buy, girl); }
    std::vector<int> needs() const; // how many of each character are needed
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
    std::map<int, ActAnniversarytDayInfo> anniversary; // by day; only days that the server has sent
    std::vector<ActAnniversaryOffer> anniversaryShop;
    GoldSignData goldSign;
    ActMagicGirl actMagicGirl;

    void initActFestival(Json data);
    ActAnniversarytDayInfo& initAnniversaryInfo(Json data);
    void initGoldSign(Json data);
};

namespace girls {
ActMagicGirl& event(); // the current event
} // namespace girls

namespace goldsign {
GoldSignData& event(); // the current event
} // namespace goldsign
