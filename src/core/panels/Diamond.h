// Diamonds or gold that fly to where the player's amount stands when it has grown.
//   diamond.show(120, Diamond::Diamonds, &ticketTxt->node());
#pragma once
#include "core/panels/BaseBehaviour.h"

class Diamond : public BaseBehaviour {
public:
    enum Type { Gold, Diamonds, Tickets };
    void show(int64_t count, int pType = Diamonds, const Node* to = nullptr); // to: else the upper edge
    void onCreate() override;

private:
    struct Flight {
        std::string sprite;
        Vec2 end;
    };
    void movie(const Flight& f);
    Pool<Sprite> flying_;
};
