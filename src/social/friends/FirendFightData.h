// The friendship challenge: six opponents, seven fights and three chests for wins. Several times a day a new round
// begins.
#pragma once
#include "core/models/BaseData.h"

class FirendFightData : public BaseData {
public:
    static constexpr int opponents = 6, fights = 7;
    struct FightList { // an opponent
        std::string id, name;
        int level = 0;
        std::string mod;
        int cpi = 0, robot = 0;
        int died = 0; // 1: the player has beaten them
        int quality = 0;
    };
    Property<int> expire{this, "expire"};
    Property<int> win_num{this, "win_num"}, fight_num{this, "fight_num"};
    Property<JsonValue> reward_first{this, "reward_first"};
    Property<int> refresh_num{this, "refresh_num"}; // how often the player has asked for new opponents
    Property<std::vector<FightList>> list{this, "list"};
    Property<JsonValue> reward{this, "reward"}; // has a member for each opened chest
    Property<int> inspire{this, "inspire"};     // how often the player has boosted their strength

    void fill(Json data) {
        initData(data);
        told_ |= data.has("reward");
    }
    bool getRewardTaken(int chest) const { // until the server has sent the chests, all count as opened
        return !told_ || Json(reward.get()).has(std::to_string(chest));
    }

private:
    bool told_ = false;
};
BOOST_DESCRIBE_STRUCT(FirendFightData::FightList, (), (id, name, level, mod, cpi, robot, died, quality))
