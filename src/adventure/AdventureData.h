// The idle adventure: where the heroes are and what they meet.
#pragma once
#include "core/models/BaseData.h"
#include <array>
#include <optional>

struct main;
struct main_event;

class AdventureData : public BaseData {
public:
    AdventureData();
    ~AdventureData() override;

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

    // The three events of a site lie on a line of time. Each opens when its point is passed, and they are cleared in
    // their order.
    struct Event {
        int id = 0;      // a row of main_event
        int seconds = 0; // from the one before it
    };
    struct Way {
        std::array<Event, 3> events;
        int64_t gone = 0; // seconds since the site was entered
        int passed = 0;   // points
        int next = 1;     // the event to clear, 4: none
        float part = 0;   // of the way to the next point
        int64_t left = 0; // seconds until there; below 1: it is passed
        bool open() const { return next <= 3 && passed >= next; }
        int64_t until(int event) const; // seconds from the beginning to the point of this event
    };
    Way way() const; // as it is now

    // Of an area, in walking order; none: nobody knows the area
    static std::vector<const ::main*> getMapList(int areaId);
    static const ::main* getAreaInfo(int areaId); // stands for the area: its first site
};
BOOST_DESCRIBE_STRUCT(AdventureData::Current, (),
    (id, map, first, startTime, point, events, boxPoint, boxTime, num, openid))
