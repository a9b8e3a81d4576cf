// The calendar: rounds of 25 days, each with a reward.
#pragma once
#include "core/models/BaseData.h"

class SignInData : public BaseData {
public:
    static constexpr int days = 25;
    Property<int> round{this, "round"};
    Property<int> count{this, "count"};     // today's place in the round, from 1
    Property<int> add{this, "add"};         // so many missed days were made up for
    Property<JsonValue> list{this, "list"}; // by day: 1 for those that were claimed; a new round has none
    bool getSignState(int day) const { return Json(list.get()).has(std::to_string(day)); }
    void init(Json data); // all that "Sign.getinfo" tells
    void sign(Json data); // what "Sign.start" tells: a day was claimed
};
