// A speech balloon above a figure's head. Its size follows the text, and its tail points to the speaker.
//
//   Field<Balloon> talkBg{this, "talkBg", Hidden};
//   talkBg->say(tr("LadderPanel.proud"), avatar->overHead());
//   talkBg->say(plain(player.words), avatar->overHead(), {.stay = 5}); // words of another player
//
// Its label is "talkBg/talkTxt". A new text replaces the old one, whose end handler is then not called.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class Balloon : public BaseBehaviour {
public:
    Field<Label> text{this, "talkTxt"};
    enum Where { Inwards, Left, Right }; // side of the head; Inwards: towards the middle of the screen
    struct Way {
        float in = .35f, stay = 3, out = .2f, delay = 0; // seconds
        Where side = Inwards;
        float widest = 300; // of the text; longer lines are broken
        int lines = 99;     // the most lines; holding a finger on it shows the rest
        bool below = false; // below the given place, for speakers at the upper edge
    };
    // head: a place on the canvas. end: called when the balloon has gone.
    void say(const std::string& words, Vec2 head, const Way& way, Handler<> end = {});
    void say(const std::string& words, Vec2 head) { say(words, head, Way()); }
    void hush();

private:
    Field<Moves> moves{this, ""};
};
