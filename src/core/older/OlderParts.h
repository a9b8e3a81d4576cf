// Small helpers that panels once used.
#pragma once
#include "core/panels/BaseBehaviour.h"

// Keeps an icon at the beginning or end of a label, however long the text is.
class CloseLabel : public BaseBehaviour {
public:
    Ref<Label> label;
    float disX = 0, disY = 0;
    // font: at the left end. isCenter: the text is centred in the label.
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

// An endless strip: a child that leaves on one side comes back on the other. It lies inside a Scroll, which moves it.
class UIWrapHeroList : public BaseBehaviour {
public:
    float itemSize = 100;
    int minIndex = 0, maxIndex = 0;       // equal: no limits
    Handler<Node&, int> onInitializeItem; // A child was moved to a new place and now stands for this index.
    void SortBasedOnScrollMovement();
    void WrapContent(); // call it after each movement

private:
    float& along(Vec2& place) const { return horizontal() ? place.x : place.y; }
    bool horizontal() const;
};
