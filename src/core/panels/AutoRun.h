// Repeats a request by itself, such as a series of fights or floors. Every run ends with one call of "ended", whatever
// the reason: nothing is left to do, the player stops it, the server refuses or stays silent, or the panel is hidden.
//
//   AutoRun run{this, {this, &HuntPanel::next}, {this, &HuntPanel::ended}};          // in the panel
//   autoBtn->enable(false), run.start();                                             // at the player's tap
//
//   void next() { floor < top ? run.ask(CMD.League_boss, {{"auto", 1}}, {this, &HuntPanel::fought}) : run.stop(); }
//   void fought(const Message&) { moves->play(…).then({this, [this] { run.goOn(); }}); }
//   void ended() { autoBtn->enable(true); }                                          // once for each start
#pragma once
#include "core/session/GameSocket.h"

class AutoRun : public FieldBase {
public:
    AutoRun(Component* owner, Handler<> next, Handler<> ended)
        : FieldBase(owner, ""), owner_(owner), next_(std::move(next)), ended_(std::move(ended)) {}
    void start(); // does nothing while it runs
    bool runs() const { return runs_; }
    bool unanswered() const { return waits_; } // for "ended": the last request was refused, or has no answer

    // Sends the request of the next step. "then" gets the answer, unless the run was stopped meanwhile.
    void ask(GameSocket::Command command, const JsonObject& data, GameSocket::SocketCallback then);
    void goOn(); // Call it when the step is over and everything was shown. Does nothing if the run has ended.
    void stop(); // Ends the run now, or when the pending answer arrives.
    void enabled(bool on) override {
        if (!on) end();
    }

private:
    void end();
    Component* owner_;
    Handler<> next_, ended_;
    int times_ = 0; // number of runs so far
    bool runs_ = false, waits_ = false, stops_ = false;
};
