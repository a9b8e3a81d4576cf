// How long an offer stands. Its last hours are red. At the end it says so, and the door in the town closes.
//
//   Field<OfferClock> cdTxt{this, "cdTxt"};                       // texts: Panel.cdTxt = 还有 {0}, Panel.cdTxt.over
//   cdTxt->show(info.end_time, Data->role->act_mall);
//   cdTxt->waits = [] { return Data->of<PromotionData>().actForever.state == 1; }; // then the door stays open …
//   cdTxt->settle();                                              // … until that has changed
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/CountdownLabel.h"
#include "core/tools/GameDay.h"

class OfferClock : public CountdownLabel {
public:
    int64_t red = GameDay::length; // so long before the end
    std::function<bool()> waits; // something that the player has earned
    Handler<> over;
    void show(int64_t end, Property<int>& door); // end 0: nobody knows when
    void settle();
    void onUpdate() override;

private:
    void finish();
    Property<int>* door_ = nullptr;
    Ref<const BaseData> model_;
};
