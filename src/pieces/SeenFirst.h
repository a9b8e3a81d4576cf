// A door that opens, a lamp that is lit: the player sees it before the pop-up of what came with it.
//   Field<SeenFirst> first{this, ""};
//   first->asks();                  // as the request leaves, since the answer brings the pop-up along
//   first->runs(1.2f);              // as the answer starts what is to be seen
#pragma once
#include "core/panels/BaseBehaviour.h"

class SeenFirst : public BaseBehaviour {
public:
    void asks(); // without an answer the pop-ups wait no longer than some seconds
    void runs(float seconds);
    void onDisable() override { end(); }

private:
    void end();
    bool holds_ = false;
};
