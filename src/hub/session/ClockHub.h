// What the hour brings: the server's clock as the device reckons it, the light over the town, and the music of the time
// of day.
#pragma once
#include "hub/HubPart.h"

std::string townNow(); // its picture at this hour

class ClockHub : public HubPart {
public:
    void playIndexMusic(); // of the panel that is shown, or else of the hour
    void onCreate() override;
    void onEnable() override;

private:
    void updateTime(const int& serverTime);
    void updateLocalTime(); // each second
    void showSky();
    void showCached();
    void rest(); // gives memory back
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
