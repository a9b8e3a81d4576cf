// Friends, requests for friendship, blocked players, and the blessings that friends send each other.
#pragma once
#include "core/models/BaseData.h"

class FirendData : public BaseData {
public:
    FirendData();
    ~FirendData() override;

    struct FirendInfo { // a player in any of the lists
        std::string uid, role_name;
        std::string mod; // model of the head
        int vip = 0, cpi = 0;
        int online = 0; // 1: online
        int quality = 0;
        int league_id = 0;
        std::string league_short;
        int bless = 0; // 1: can be blessed today
        int login_time = 0;
        const std::string& identity() const { return uid; }
    };
    struct BlessInfo { // a blessing that the player can collect
        std::string uid, role_name, mod;
        int vip = 0, cpi = 0, online = 0, quality = 0;
        int friend_ = 0, time = 0;
        std::string settings;
        int status = 0, league_id = 0;
    };
    struct Online { // a friend who is online
        std::string uid, role_name, mod;
        int vip = 0, cpi = 0, quality = 0;
        std::string short_name; // short name of their faction
        int position = 0;
        std::string main; // what they are doing
    };

    Property<std::vector<FirendInfo>> friends{this, "friend"}; // those who can be blessed come first
    Property<std::vector<FirendInfo>> black{this, "black"};
    Property<std::vector<BlessInfo>> bless_in{this, "bless_in"};
    Property<JsonValue> notify{this, "notify"};                      // requests as told; the member names don't matter
    Property<std::vector<std::string>> bless_out{this, "bless_out"}; // uids of the friends blessed today
    Property<int> bless_in_num{this, "bless_in_num"};                // blessings collected today
    Property<std::vector<Online>> online{this, "online"};

    std::vector<FirendInfo> notifyList;
    int blessCount = 0; // blessings sent today

    void init();                                         // call it after initData()
    void addFirend(const std::vector<FirendInfo>& list); // also removes their requests
    void delFirend(std::string_view uid);
    void removeNotify(std::string_view uid);
    void removeBlack(std::string_view uid);
    void removeBlessIn(Json uids);
    void initBless(const std::string& uid, int count); // a friend was blessed
    bool isBlessed(std::string_view uid) const { return std::ranges::count(bless_out.get(), uid) > 0; }

private:
    void sortFriends();
};
BOOST_DESCRIBE_STRUCT(FirendData::FirendInfo, (),
    (uid, role_name, mod, vip, cpi, online, quality, league_id, league_short, bless, login_time))
BOOST_DESCRIBE_STRUCT(FirendData::BlessInfo, (),
    (uid, role_name, mod, vip, cpi, online, quality, friend_, time, settings, status, league_id))
BOOST_DESCRIBE_STRUCT(FirendData::Online, (), (uid, role_name, mod, vip, cpi, quality, short_name, position, main))
