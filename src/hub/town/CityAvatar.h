// Somebody on the square: a friend of the player, or one who just passes by.
#pragma once
#include "battle/BaseAvatar.h"

class CityAvatar : public BaseAvatar {
public:
    Field<Button> body{this, "body"};
    Field<Label> nameTxt{this, "nameTxt", Hidden}; // on a sign at its feet
    Field<Node> talkBg{this, "talkBg", Hidden};
    Field<Label> talkTxt{this, "talkBg/talkTxt"};
    bool talks() const { return talkBg->active(); }
    void live(Vec2 feet, float high, const std::string& name);
    void showName();

    void showTalkMsg(const std::string& msg);
    void lookLeftAndRight(Handler<> callback, int count, float delayTime); // turns once more than count

    // Scenes to play with
    void showFallDown(Vec2 from, Vec2 to, bool left, Handler<> callback);
    void showSmallJump(Handler<> callback);
    void showMoveFallDown(float delay, bool left, float fromY, Handler<> callback, float runTime = 0, float fromX = 0,
        float toX = 0, float fallWidth = 0);
    void showOutScreen(bool left, float fromY, Handler<> callback);
    void jumpStone(float delay, bool left, float fromY, Handler<> callback);

private:
    void showTalkPoint();
    void hop(float height, float up, float down, Handler<> callback);
    void go(Vec2 from, Vec2 to, float seconds, Handler<> callback);
    std::string msgStr;
    int pCount = 0;
};
