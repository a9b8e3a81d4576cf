// Friends, who asks for friendship, who is not wanted, and the blessings that friends send each other.
#pragma once
#include "core/models/BaseData.h"

class FirendData : public BaseData {
public:
    FirendData();
    ~FirendData() override;

    struct FirendInfo { // a player in any of the lists
        std::string uid, role_name;
        std::string mod; // the head
        int vip = 0, cpi = 0;
        int online = 0; // 1: is in the game
        int quality = 0;
        int league_id = 0;
        std::string league_short;
        int bless = 0; // 1: the player can bless this friend today
        int login_time = 0;
    };
    struct BlessInfo { // a blessing that waits for the player
        std::string uid, role_name, mod;
        int vip = 0, cpi = 0, online = 0, quality = 0;
        int friend_ = 0, time = 0;
        std::string settings;
        int status = 0, league_id = 0;
    };
    struct Online { // somebody who is in the game
        std::string uid, role_name, mod;
        int vip = 0, cpi = 0, quality = 0;
        std::string short_name; // of their faction
        int position = 0;
        std::string main; // what they are busy with
    };

    // As the server tells them.
    Property<std::vector<JsonValue>> friends{this, "friend"}, black{this, "black"}, bless_in{this, "bless_in"};
    Property<JsonValue> notify{this, "notify"}; // requests, by any names
    Property<std::vector<std::string>> bless_out{this, "bless_out"};
    Property<int> bless_in_num{this, "bless_in_num"}; // blessings that were collected today
    Property<std::vector<JsonValue>> online{this, "online"};

    std::vector<FirendInfo> friendList; // who can still be blessed comes first
    std::vector<FirendInfo> notifyList, blackList;
    std::vector<FirendInfo> addFirendList; // whom the server recommends
    std::vector<BlessInfo> blessInList;
    std::vector<std::string> blessOutList; // who was blessed today
    int blessCount = 0;
    std::vector<Online> onlineList;

    void init(); // after a reply has filled it
    void initAddFirend(Json list);
    void initOnline(Json list);
    void addFirend(Json list); // also answers their requests
    void delFirend(std::string_view uid);
    void removeNotify(std::string_view uid);
    void removeBlack(std::string_view uid);
    void removeBlessIn(Json uids);
    void initBless(Json uids); // these were blessed, too
    bool isBlessed(std::string_view uid) const { return std::ranges::find(blessOutList, uid) != blessOutList.end(); }

private:
    void sortFriends();
};
BOOST_DESCRIBE_STRUCT(FirendData::FirendInfo, (),
    (uid, role_name, mod, vip, cpi, online, quality, league_id, league_short, bless, login_time))
BOOST_DESCRIBE_STRUCT(FirendData::BlessInfo, (),
    (uid, role_name, mod, vip, cpi, online, quality, friend_, time, settings, status, league_id))
BOOST_DESCRIBE_STRUCT(FirendData::Online, (), (uid, role_name, mod, vip, cpi, quality, short_name, position, main))
