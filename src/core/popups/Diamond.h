// What was won flies to where the player's amount of it stands.
//   main->role->fly("crystal", 30, numTxt->node(), &getBtn->node());
#pragma once
#include "core/panels/BaseBehaviour.h"

class Diamond : public BaseBehaviour {
public:
    // thing: a picture's name, such as an item's icon. Up to twenty of them are seen. from: where it was won; else they
    // come from all over the middle.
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
