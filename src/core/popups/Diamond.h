// Things that were won fly to the place where the player's amount of them is shown.
//   main->role->fly("crystal", 30, numTxt->node(), &getBtn->node());
#pragma once
#include "core/panels/BaseBehaviour.h"

class Diamond : public BaseBehaviour {
public:
    // thing: name of a picture, such as an item's icon; at most twenty are shown. from: where they were won; without it
    // they start all over the middle of the screen.
    void show(const std::string& thing, int64_t count, const Node& to, const Node* from = nullptr);
    void onCreate() override;

private:
    struct Flight {
        std::string thing;
        Vec2 start, end;
    };
    void movie(const Flight& f);
    Pool<Sprite> flying_;
};
