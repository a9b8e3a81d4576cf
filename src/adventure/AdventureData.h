// The idle adventure: the heroes' current site and its events.
#pragma once
#include "core/models/BaseData.h"
#include <array>

struct main;
struct main_event;

class AdventureData : public BaseData {
public:
    AdventureData();
    ~AdventureData() override;

    struct Current { // the current site and the progress there
        int id = 0, map = 0;
        int first = 0;                           // 1: the heroes are here for the first time
        int startTime = 0;                       // server time at which point was valid
        int point = 0;                           // seconds that the heroes have walked
        std::map<std::string, JsonValue> events; // completed events, by number from "1"
        int boxPoint = 0, boxTime = 0;
        int num = 0, openid = 0;
        int64_t waits = 0; // power of those who have won the last fight here and wait for the player; 0: nobody does
    };
    Property<int> id{this, "id"};               // the current site, a row of main
    Property<int> openid{this, "openid"};       // the last site that is open
    Property<Current> current{this, "current"}; // id 0: not known yet
    const ::main* nowMain = nullptr;            // the row of the current site

    void init();               // call this after a reply has filled the fields
    int getCrossCount() const; // number of the next event, from 1; 4: all are completed
    bool hasJoined() const;    // the hero who is seen at this site

    // The three events of a site. Each can be opened after a certain time, and they must be completed in order.
    struct Event {
        int id = 0;      // a row of main_event
        int seconds = 0; // time after the previous event
    };
    struct Way {
        std::array<Event, 3> events;
        int64_t gone = 0; // seconds since the heroes came to the site
        int passed = 0;   // number of events whose time has come
        int next = 1;     // the next event to complete; 4: none
        float part = 0;   // progress to the next event, 0 to 1
        int64_t left = 0; // seconds until then; 0 or less: its time has come
        bool open() const { return next <= 3 && passed >= next; }
        int64_t until(int event) const; // seconds from the start of the site to this event
    };
    Way way() const; // the current state

    // The sites of an area in walking order; empty: there is no such area
    static std::vector<const ::main*> getMapList(int areaId);
    static const ::main* getAreaInfo(int areaId); // the first site, which has the area's data
};
BOOST_DESCRIBE_STRUCT(AdventureData::Current, (),
    (id, map, first, startTime, point, events, boxPoint, boxTime, num, openid, waits))
