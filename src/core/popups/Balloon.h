// What somebody says, in a balloon over the head. It grows with its words and points to who says them.
//
//   Field<Balloon> talkBg{this, "talkBg", Hidden};
//   talkBg->say(tr("LadderPanel.proud"), avatar->overHead());
//   talkBg->say(plain(player.words), avatar->overHead(), {.stay = 5}); // of a player
//
// Its label is "talkBg/talkTxt". What was being said before gives way, and nobody is told of its end.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class Balloon : public BaseBehaviour {
public:
    Field<Label> text{this, "talkTxt"};
    enum Where { Inwards, Left, Right }; // of the head. Inwards: towards the middle of the screen
    struct Way {
        float in = .35f, stay = 3, out = .2f, delay = 0; // seconds
        Where side = Inwards;
        float widest = 300; // of the words; then they take another line
        int lines = 99;     // so many at most; a finger reads the rest
        bool below = false; // hangs under the place: for who stands at the upper edge
    };
    // head: on the canvas. end: when the balloon is gone
    void say(const std::string& words, Vec2 head, const Way& way, Handler<> end = {});
    void say(const std::string& words, Vec2 head) { say(words, head, Way()); }
    void hush();

private:
    Field<Moves> moves{this, ""};
};
