// Delays pop-ups until the player has seen what caused them, such as a door that opens.
//   Field<SeenFirst> first{this, ""};
//   first->asks();                  // when the request is sent, as the answer also brings the pop-up
//   first->runs(1.2f);              // when the answer has started the animation
#pragma once
#include "core/panels/BaseBehaviour.h"

class SeenFirst : public BaseBehaviour {
public:
    void asks(); // pop-ups wait for 6 seconds at most
    void runs(float seconds);

private:
    void end();
};
