// Celebrates what the player has achieved: light, rising stars and a sound. A tap on the backdrop closes it.
//
//   Field<Celebration> celebration{this, "celebration"};                        // the light is at its middle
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

    // first: motions before the light appears. Add whatever comes after the light to the returned sequence.
    Moves& begin(std::string_view sound = "", Moves::Rows first = {});
    // Two early taps are ignored, as they were probably meant for what was there before the light.
    void closes(Button& backdrop, Handler<> close);

private:
    void burst();
    void tap();
    Handler<> close_;
    std::string sound_;
    bool dark_ = false; // the light is still to come
    int early_ = 0;     // taps before the light
};
