// What the phone says of its network and its battery, asked once a minute. Bars with a clock show both.
#pragma once
#include "core/panels/SceneSingleton.h"

class PhoneState : public SceneSingleton<PhoneState> {
public:
    std::string network; // a sprite: "wifi1", "mobilesignal"; empty: none
    float battery = 0;   // a part of 1
    void ask();
    void onCreate() override;
};
