// What goes on by itself, one request after the other: fights, floors, stages. It ends in one way, whatever the reason:
// nothing is left to do, the player stops it, the server refuses or stays silent, the panel is hidden.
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

    // The next step begins with this request; then hears the answer, but not when the run was stopped meanwhile.
    void ask(GameSocket::Command command, const JsonObject& data, GameSocket::SocketCallback then);
    void goOn(); // The step is over, with all that was to be seen of it. Does nothing when the run has ended.
    void stop(); // At once; while an answer is under way, when it has come.
    void enabled(bool on) override {
        if (!on) end();
    }

private:
    void end();
    Component* owner_;
    Handler<> next_, ended_;
    int times_ = 0; // it was started
    bool runs_ = false, waits_ = false, stops_ = false;
};
