// The idle adventure: where the heroes are and what they meet.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

struct main;

class AdventureData : public BaseData {
public:
    struct Current { // the site, and how far they are there
        int id = 0, map = 0;
        int first = 0;                           // 1: they have just come here for the first time
        int startTime = 0;                       // when the server told point
        int point = 0;                           // seconds on the way
        std::map<std::string, JsonValue> events; // those that are over, by their number from "1"
        int boxPoint = 0, boxTime = 0;
        int num = 0, openid = 0;
    };
    Property<int> id{this, "id"};         // the site: a row of main
    Property<int> openid{this, "openid"}; // the newest one that may be entered
    Property<JsonValue> current{this, "current"};
    std::optional<Current> currentInfo; // empty until the server has told it
    const ::main* nowMain = nullptr;    // the row

    void init() { // after a reply has filled it
        if (!current->is_null()) changeCurrent(JsonValue(current.get()));
    }
    void changeCurrent(const JsonValue& site);
    int getCrossCount() const; // the event that comes next, from 1; 4: all are over
};
BOOST_DESCRIBE_STRUCT(AdventureData::Current, (),
    (id, map, first, startTime, point, events, boxPoint, boxTime, num, openid))
