// An actor in a film: it walks in, jumps over a stone or stumbles over it, looks around and speaks. Each move calls a
// handler at its end, so a scene is a chain of moves:
//
//   Field<MovieAvatar> saber{this, "saber"};
//   saber->show("saber");
//   saber->showEnterScreen(true, -60, 68, {this, [this] { saber->showTalkMsg(tr("Film.hello"), true, {}, 2.5f); }});
//
// "left" means: it comes from the left and looks to the right. Places are relative to the panel around it; times are in
// seconds. A new move replaces the current one; handlers that waited for the old move are called at the end of the new
// one.
#pragma once
#include "core/popups/Balloon.h"
#include "pieces/people/BaseAvatar.h"

class MovieAvatar : public BaseAvatar {
public:
    Field<Node> talkBg{this, "talkBg", Hidden}; // the balloon
    Field<Label> talkTxt{this, "talkBg/talkTxt"};

    void showEnterScreen(bool left, int toX, float fromY, Handler<> callback = {}, float runTime = 0);
    void showOutScreen(bool left, float fromY, Handler<> callback = {}); // starts where its last walk ended
    void showMoveToStone(bool left, float fromY, Handler<> callback = {});
    void jumpStone(float delay, bool left, float fromY, Handler<> callback = {}); // across the whole screen
    void showMoveFallDown(float delay, bool left, float fromY, Handler<> callback = {}, float runTime = 0,
        float fromX = 0, float toX = 0, float fallWidth = 0); // 0: the usual values
    void showFallDown(Vec2 from, Vec2 to, bool left, Handler<> callback = {});
    void showSmallJump(Handler<> callback = {}); // while it lies on the ground
    void showTalkMsg(const std::string& msg, bool left, Handler<> callback, float showTime, float delay = 0);
    void lookLeftAndRight(Handler<> callback, int count, float delayTime); // it turns count + 1 times

protected:
    // Rows for a jump of the model inside its node.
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
    std::vector<Handler<>> waiting_; // called when the current move ends
    Vec2 end_;                       // where its last walk ended
};
