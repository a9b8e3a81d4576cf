// Everything that depends on the time: the estimated time of the server, the light over the town, and the music.
#pragma once
#include "hub/HubPart.h"

std::string townNow(); // picture of the town for the current hour

class ClockHub : public HubPart {
public:
    void playIndexMusic(); // music of the current panel, or that of the hour
    void onCreate() override;
    void onEnable() override;

private:
    void updateTime(const int& serverTime);
    void updateLocalTime(); // once a second
    void showSky();
    void showCached();
    void rest(); // returns unused memory
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
