// Toasts: short texts that rise and fade by themselves, one every 0.4 s at the most, beside what the player reads.
#pragma once
#include "core/panels/SceneSingleton.h"
#include <deque>

// The text of one toast, and since when it is there.
class Tips : public BaseBehaviour {
public:
    Field<Label> label{this, "label"};
    double showTime = 0; // real seconds
    float y = 0;         // where it rises to
};

class TipsManager : public SceneSingleton<TipsManager> {
public:
    Field<Node> panel{this, "panel"};
    void show(const std::string& msg, int size = 20);
    void removeAllTips(); // those that are there for more than 20 s
    void onCreate() override;
    std::function<void(const std::string& msg)> heard; // each toast, as it is asked for

private:
    struct MsgInfo {
        std::string msg;
        int size;
    };
    float findRoom(Vec2 size) const;
    void thinOut();
    void beginMovie();
    void moveList(float height);
    void hideTip(Tips& tip);
    void remove(Tips& tip);
    std::vector<Ref<Tips>> list;
    std::deque<MsgInfo> showList;
    Template<Tips> tip_{"Tip"};
};

// The red dot on a button behind which something waits.
class TipSign : public BaseBehaviour {
public:
    void onCreate() override { node().dress.look = "dot"; }
    void show(int count, bool check = true);
    void hide() { setActive(false); }
};
