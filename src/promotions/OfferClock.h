// A countdown to the end of an offer. It is red on the last day. At the end it shows that the offer is over. Some
// offers also hide their button in the town then; the others leave that to the server, which may still take claims.
//
//   Field<OfferClock> cdTxt{this, "cdTxt"};                       // texts: Panel.cdTxt = 还有 {0}, Panel.cdTxt.over
//   cdTxt->show(info.end_time);
//   cdTxt->show(info.end_time, &Data->role->act_forever);         // hides this offer's button
//   cdTxt->waits = [] { return Data->of<PromotionData>().actForever.state == 1; }; // keeps the button while true
//   cdTxt->settle();                                              // call it when that may have changed
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/CountdownLabel.h"
#include "core/tools/GameDay.h"

class OfferClock : public CountdownLabel {
public:
    int64_t red = GameDay::length; // seconds before the end when it becomes red
    std::function<bool()> waits;   // true while the player has a reward to claim
    Handler<> over;
    // end 0: unknown, hides the countdown. door: the property that shows the button in the town.
    void show(int64_t end, Property<int>* door = nullptr);
    void settle();
    void onUpdate() override;

private:
    void finish();
    Property<int>* door_ = nullptr;
    Ref<const BaseData> model_;
};
