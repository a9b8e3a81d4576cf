// The sign-in calendar: rounds of 25 days, each with a reward.
#pragma once
#include "core/models/BaseData.h"

class SignInData : public BaseData {
public:
    static constexpr int days = 25;
    Property<int> round{this, "round"};
    Property<int> count{this, "count"};     // today's day in the round, from 1
    Property<int> add{this, "add"};         // how many missed days were claimed for diamonds
    Property<JsonValue> list{this, "list"}; // claimed days; empty in a new round
    bool getSignState(int day) const { return Json(list.get()).has(std::to_string(day)); }
    void init(Json data); // data of "Sign.getinfo"
    void sign(Json data); // data of "Sign.start": a day was claimed
};
