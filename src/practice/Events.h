// What the calendar means for a role: the doors of the town open and close, what is asked too late is refused, and an
// event that comes round begins with nothing done. Answers sees to it, so deeds and files only say what an event gives.
#pragma once
#include "practice/Deed.h"

namespace practice {

class Events {
public:
    Events(const Calendar& calendar, double now) : calendar_(calendar), now_(now) {}

    bool isOver(std::string_view command) const; // this wants more of an event that isn't open than a look

    void turnDoors(Deed& deed) const; // opens and closes them; those that open are lit until the first visit

    bool entered(std::string_view command) const;           // this opens the window of an event with a door
    void visit(Deed& deed, std::string_view command) const; // whoever asks something of an event has been there

    // Forgets what was done the last time, in all that have begun since then.
    void beginAnew(Owned& owned, int64_t since) const;

    // What files say of an event: "$Calendar.act_mall.end" is filled in, and for a role that is kept nothing is done
    // yet.
    void tell(std::string_view command, JsonValue& data) const;
    void leaveOutOver(std::string_view command, JsonValue& data) const; // in a list of events

    std::string news() const; // a line for each that runs, with its last day
    // The same for what the player's level opens, if one has begun or closed since the last time; else nothing. New
    // ones come first, closed ones last. "told" remembers them by name, with their beginning.
    std::string news(Deed& deed, JsonObject& told) const;

private:
    const Calendar& calendar_;
    const double now_;
};

} // namespace practice
