// What a tap brings is told once its moment is over: a lid springs off, a gleam runs along a sentence.
//   Field<Moment> moment{this, ""};
//   moment->begin();         // at the tap, before the server is asked
//   moment->end(.8f);        // once for each begin: so long after the answer; at once when there is none
#pragma once
#include "core/panels/BaseBehaviour.h"

class Moment : public BaseBehaviour {
public:
    void begin();
    void end(float seconds = 0);
    void onDisable() override { over(); }

private:
    void over();
    bool lasts_ = false;
    int begun_ = 0; // a second tap, which is not sent, ends before the first one is answered
};
