// Toasts: short texts that rise and fade by themselves. A new one comes every 0.4 s at most, where it covers little,
// and stays there: it only makes way for a title, for what somebody says and for what the player has just got.
//   Tip->show(tr("LeagueCityPoint.Tip"));
#pragma once
#include "core/panels/SceneSingleton.h"
#include <deque>

// One toast.
class Tips : public BaseBehaviour {
public:
    Field<Label> label{this, "label"};
    double showTime = 0; // when it appeared, in real seconds
    float y = 0;         // the height to which it rises
};

class TipsManager : public SceneSingleton<TipsManager> {
public:
    Field<Node> panel{this, "panel"};
    void show(const std::string& msg, int size = 20);
    void remind(const std::string& msg); // unless it can still be read
    void letPass(double seconds);        // a pop-up comes first: new toasts wait, and then lie beside it
    void removeAllTips();                // only those older than 20 s
    void onCreate() override;
    std::function<void(const std::string& msg)> heard; // called for each toast as soon as it is asked for

private:
    struct MsgInfo {
        std::string msg;
        int size;
    };
    void beginMovie();
    void giveWay();
    void moveList(float height);
    void hideTip(Tips& tip, float delay = 0);
    void remove(Tips& tip);
    std::vector<Ref<Tips>> list;
    std::deque<MsgInfo> showList;
    double waits_ = 0; // until then no toast comes
    Template<Tips> tip_{"Tip"};
};

// The light at a name or a button: something is waiting behind it.
class TipSign : public BaseBehaviour {
public:
    Handler<> onTurn; // called when it appears or goes out
    void show(int count, bool check = true);
    void showNumber(int count, bool check = true); // for things that can be counted: the light says how many wait
    void hide() { setActive(false); }
    void onCreate() override { node().dress.look = "dot"; }
    void onEnable() override { onTurn(); }
    void onDisable() override { onTurn(); }
};
