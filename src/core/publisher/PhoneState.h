// The phone's network and battery, asked once a minute. Bars with a clock show both.
#pragma once
#include "core/panels/SceneSingleton.h"

class PhoneState : public SceneSingleton<PhoneState> {
public:
    std::string network; // name of a picture, "wifi1" or "mobilesignal"; empty: no network
    float battery = 0;   // from 0 to 1
    void ask();
    void onCreate() override;
};
