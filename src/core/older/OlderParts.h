// Small things that panels once carried.
#pragma once
#include "core/panels/BaseBehaviour.h"

// Stays at one end of a label, however long its text is: a mark, an icon.
class CloseLabel : public BaseBehaviour {
public:
    Ref<Label> label;
    float disX = 0, disY = 0;
    // font: at the left end; isCenter: the text stands around the middle of the label
    bool font = true, isCenter = true;
    void onUpdate() override;
};

// The state of an event on its button: nothing, in progress, ready.
class EventBtn : public BaseBehaviour {
public:
    Field<Node> growStone{this, "growStone", Hidden}, questEffect{this, "questEffect", Hidden},
        arrow{this, "arrow", Hidden};
    Field<Sprite> lightStone{this, "lightStone", Hidden};
    Field<Label> cdTxt{this, "cdTxt", Hidden};
    int state = 0; // 1 empty, 2 full, 3 in progress
    void initState();
    void showState(float percent, const std::string& cd = "");
};

// A strip without ends: what leaves it on one side comes back on the other. Its children are moved with its Scroll.
class UIWrapHeroList : public BaseBehaviour {
public:
    float itemSize = 100;
    int minIndex = 0, maxIndex = 0;       // equal: no limit
    Handler<Node&, int> onInitializeItem; // the real index of a child that has changed its place
    void SortBasedOnScrollMovement();
    void WrapContent(); // after each movement

private:
    float& along(Vec2& place) const { return horizontal() ? place.x : place.y; }
    bool horizontal() const;
};
