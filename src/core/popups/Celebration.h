// What the player has achieved comes in light and rising stars, with its sound, and goes at a tap on the backdrop.
//
//   Field<Celebration> celebration{this, "celebration"};                        // its middle is where the light is
//   celebration->closes(*black, {this, &PrizePanel::close}); // in onCreate
//   celebration->begin(SoundUtils::levelup).then({{card, Motion::Alpha, 0, 1, .2f}});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class Celebration : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> rays{this, "rays"};
    Field<Moves> rising{this, "stars"};
    Fields<Sprite> star{this, "stars/star#", 12};

    // first: what unfolds before the light. What is to come after the light is added to what this returns.
    Moves& begin(std::string_view sound = "", Moves::Rows first = {});
    // Until the light is there a tap was still meant for what stood here before; the third one counts.
    void closes(Button& backdrop, Handler<> close);

private:
    void burst();
    void tap();
    Handler<> close_;
    std::string sound_;
    bool lit_ = false;
    int early_ = 0; // taps
};
