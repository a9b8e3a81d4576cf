// The time that is left until a moment of the server's clock: 05:12:40, from a day on 02天05:12:40.
//
//   Field<CountdownLabel> cdTxt{this, "cdTxt"};
//   cdTxt->show(info.end_time, {this, &ArenaPanel::refresh}); // what happens at the end
//
// With a text "ArenaPanel.cdTxt = 剩余 {0}" the time stands in it.
//
// The clocks of server and device may differ. When the server names a moment anew that is over here, its end happens
// again, but what that asks the server for is asked ever more rarely.
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountdownLabel : public Label, public Services {
public:
    enum Format { Minutes, Hours, Days }; // the largest part; Days only while there are any
    // Unix seconds; a moment that has passed ends it in the next step
    void show(int64_t end, Handler<> over = {}, Format format = Days);
    void stop();          // what it says stays
    int64_t left() const; // seconds; 0: it is over

private:
    void tick();
    void finish();
    int64_t end_ = 0, shown_ = -1;
    Format format_ = Days;
    Handler<> over_;
    int64_t ended_ = -1; // the moment whose end has happened
    float patience_ = 0; // until its end may ask again
};
