// Things that were won fly to the place where the player's amount of them is shown.
//   main->role->fly("crystal", 30, numTxt->node(), &getBtn->node());
#pragma once
#include "core/panels/BaseBehaviour.h"

class Diamond : public BaseBehaviour {
public:
    // thing: name of a picture, such as an item's icon. from: where they were won; without it they start all over the
    // middle of the screen. However many things are won at once, only some two dozen fly, at least one of each.
    void show(const std::string& thing, int64_t count, const Node& to, const Node* from = nullptr);
    void onCreate() override;

private:
    struct Flight {
        std::string thing;
        Vec2 start, end;
    };
    struct Win {
        std::string thing;
        int64_t count;
        Vec2 from, around, to;
        float waits;
    };
    void deal(); // shares the sky among all that was won in this frame
    void movie(const Flight& f);
    std::vector<Win> won_;
    int64_t flies_ = 0;
    Pool<Sprite> flying_;
};
