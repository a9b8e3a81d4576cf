// The time left until a moment of the server's clock: 05:12:40, or 02天05:12:40 when it is a day or more.
//
//   Field<CountdownLabel> cdTxt{this, "cdTxt"};
//   cdTxt->show(info.end_time, {this, &ArenaPanel::refresh}); // called when the time is over
//
// If the label has a text such as "ArenaPanel.cdTxt = 剩余 {0}", the time is put into it.
//
// The clocks of server and device may differ. If the server sends the same moment again after it has passed here, the
// handler runs again, but its requests to the server are delayed, longer each time.
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountdownLabel : public Label, public Services {
public:
    enum Format { Minutes, Hours, Days }; // The largest unit. Days are shown only if there are any.
    // end: Unix seconds. If it has passed already, "over" is called with the next tick.
    void show(int64_t end, Handler<> over = {}, Format format = Days);
    void stop();          // the text stays as it is
    int64_t left() const; // seconds; 0: the time is over

private:
    void tick();
    void finish();
    int64_t end_ = 0, shown_ = -1;
    Format format_ = Days;
    Handler<> over_;
    int64_t ended_ = -1; // the last moment for which "over" was called
    float patience_ = 0; // seconds to wait before the next repeated request
};
