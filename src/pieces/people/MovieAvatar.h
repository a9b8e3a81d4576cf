// A figure that plays a part: it walks in, jumps over a stone or trips on it, looks around and speaks. Each move tells
// when it is over, so a scene is a chain of them:
//
//   Field<MovieAvatar> saber{this, "saber"};
//   saber->show("saber");
//   saber->showEnterScreen(true, -60, 68, {this, [this] { saber->showTalkMsg(tr("Film.hello"), true, {}, 2.5f); }});
//
// "left": it comes from the left and faces right. Places are those of the panel around it, lengths seconds. A move that
// begins while another is under way takes its place; what waited for that one is told at the end of the new one.
#pragma once
#include "core/popups/Balloon.h"
#include "pieces/people/BaseAvatar.h"

class MovieAvatar : public BaseAvatar {
public:
    Field<Node> talkBg{this, "talkBg", Hidden}; // the balloon
    Field<Label> talkTxt{this, "talkBg/talkTxt"};

    void showEnterScreen(bool left, int toX, float fromY, Handler<> callback = {}, float runTime = 0);
    void showOutScreen(bool left, float fromY, Handler<> callback = {}); // from where its last walk ended
    void showMoveToStone(bool left, float fromY, Handler<> callback = {});
    void jumpStone(float delay, bool left, float fromY, Handler<> callback = {}); // across the whole screen
    void showMoveFallDown(float delay, bool left, float fromY, Handler<> callback = {}, float runTime = 0,
        float fromX = 0, float toX = 0, float fallWidth = 0); // 0: the usual
    void showFallDown(Vec2 from, Vec2 to, bool left, Handler<> callback = {});
    void showSmallJump(Handler<> callback = {}); // of somebody who lies there
    void showTalkMsg(const std::string& msg, bool left, Handler<> callback, float showTime, float delay = 0);
    void lookLeftAndRight(Handler<> callback, int count, float delayTime); // turns once more than count

protected:
    // A jump of the figure within its place.
    Moves::Rows hop(Vec2 from, Vec2 to, float height, float up, float down, float delay = 0);

private:
    Moves& go(bool left, Vec2 from, Vec2 to, float seconds, float delay = 0);
    Moves& trip(Vec2 from, Vec2 to, bool left);
    void bounce();
    void tell(Moves& after, Handler<> callback);
    void over();
    Vec2 lying() const;
    Field<Moves> moves{this, ""}, glances{this, "model"};
    Field<Balloon> speech{this, "talkBg"};
    std::vector<Handler<>> waiting_; // for the end of the move that is under way
    Vec2 end_;                       // of its last walk
};
