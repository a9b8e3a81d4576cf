// The time left until a moment of the server's clock: 05:12:40, or 02天05:12:40 when it is a day or more.
//
//   Field<CountdownLabel> cdTxt{this, "cdTxt"};
//   cdTxt->show(info.end_time, {this, &ArenaPanel::refresh}); // called when the time is over
//   cdTxt->askAt(info.next_time, {this, &ArenaPanel::ask});   // called when the server has something new
//   cdTxt->showUntil(info.protect);                           // seen only until then
//   cdTxt->set(tr("ArenaPanel.free"));                        // stops the clock
//
// If the label has a text such as "ArenaPanel.cdTxt = 剩余 {0}", the time is put into it. A text
// "ArenaPanel.cdTxt.over" takes its place at the end.
#pragma once
#include "core/panels/BaseBehaviour.h"

class CountdownLabel : public Label, public Services {
public:
    enum Format { Minutes, Hours, Days }; // The largest unit. Days are shown only if there are any.
    // end: Unix seconds. If it has passed already, "over" is called with the next tick.
    void show(int64_t end, Handler<> over = {}, Format format = Days);
    // While the label is seen, "ask" is called when the time is over for the server, too (renewedUntil), and then every
    // five seconds until another moment is shown: its clock may be further behind, so that it refuses or tells the same
    // moment again.
    void askAt(int64_t end, Handler<> ask, Format format = Days);
    // Hides the label when the time is over, or at once if it has passed already or isn't known (0).
    void showUntil(int64_t end, Handler<> over = {}, Format format = Days);
    void set(std::string text);
    void stop();          // the text stays as it is
    int64_t left() const; // seconds; 0: the time is over

private:
    void tick();
    void end();
    int64_t end_ = 0, shown_ = -1;
    Format format_ = Days;
    Handler<> over_;
    bool asks_ = false;
    double rests_ = 0; // until then it doesn't ask again, in real seconds
};
