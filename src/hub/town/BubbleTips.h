// A small bubble slides into the town and reminds the player of what opens at this hour, or of what is within reach
// next. A tap leads there.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/tools/DayHours.h"

struct act_bubble_up;

class IndexTipPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Button> tipGotoBtn{this, "tipGotoBtn"}, tipCloseBtn{this, "tipCloseBtn"};
    Field<Label> tipDescTxt{this, "tipDescTxt"};
    void show(const act_bubble_up& row);
    bool resting() const { return node().rest() == Vec2{}; }
    void showMovie();
    void hideMovie(Handler<> end);

private:
    void slide(Vec2 from, Vec2 over, Vec2 to, float first, Handler<> end);
};

class BubbleTips : public BaseBehaviour {
public:
    void onCreate() override;

private:
    struct tipInfo {
        const act_bubble_up* row = nullptr;
        DayHours hours;
        bool isClickClose = false; // by the player, until this window is over
        Ref<IndexTipPanel> indexTipPanel;
        bool runs(int64_t now) const;
    };
    void clipTipTime();
    void checkTipPanel(); // each second
    void hide(tipInfo& tip);
    void onTipClick(int id, bool go);
    std::map<int, tipInfo> tipTimeList;
    Template<IndexTipPanel> tipPanel{"IndexTipPanel"};
    bool inHideMovie = false; // the next one waits until this one is out
};
