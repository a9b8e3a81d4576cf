// A figure on the square: a friend of the player, or a passer-by.
#pragma once
#include "pieces/people/MovieAvatar.h"

class CityAvatar : public MovieAvatar {
public:
    Field<Button> body{this, "body"};
    Field<Label> nameTxt{this, "nameTxt", Hidden}; // on a sign at the feet
    bool talks() const { return talkBg->active(); }
    void live(Vec2 feet, float high, const std::string& name);
    void showName();

    void showTalkMsg(const std::string& msg);

private:
    void showTalkPoint();
    std::string msgStr;
    int pCount = 0;
};
