// Delays the pop-ups for rewards until an animation is over.
//   Field<Moment> moment{this, ""};
//   moment->begin();         // when the player taps, before asking the server
//   moment->end(.8f);        // once for each begin(): seconds after the reply; without a reply call end()
#pragma once
#include "core/panels/BaseBehaviour.h"

class Moment : public BaseBehaviour {
public:
    void begin();
    void end(float seconds = 0);
    void onDisable() override { begun_ = 0; }

private:
    void over();
    // Calls of begin() without an end(); a second tap, which is not sent, ends before the first one is answered.
    int begun_ = 0;
};
