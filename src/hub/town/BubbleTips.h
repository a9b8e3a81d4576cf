// Ailin reminds the player of events at this hour, or of something they can now get: a line slides in where the town
// shows what is said. A tap on its button leads there.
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
    void onUpdate() override;

private:
    void slide(Vec2 from, Vec2 over, Vec2 to, float first, Handler<> end);
};

class BubbleTips : public BaseBehaviour {
public:
    bool speaks() const; // one is visible
    void onCreate() override;

private:
    struct tipInfo {
        const act_bubble_up* row = nullptr;
        DayHours hours;
        int64_t closedUntil = 0; // the end of the hours in which the player has closed it
        Ref<IndexTipPanel> indexTipPanel;
        bool runs(int64_t now) const;
    };
    void clipTipTime();
    void checkTipPanel(); // called each second
    void hide(tipInfo& tip);
    void onTipClick(int id, bool go);
    std::map<int, tipInfo> tipTimeList;
    Template<IndexTipPanel> tipPanel{"IndexTipPanel"};
    bool inHideMovie = false; // one is sliding out; the next one waits
};
