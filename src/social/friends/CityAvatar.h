// A figure on the square: a friend of the player, or a passer-by.
#pragma once
#include "pieces/people/MovieAvatar.h"

class CityAvatar : public MovieAvatar {
public:
    Field<Button> body{this, "body"};
    Field<Label> nameTxt{this, "nameTxt", Hidden}; // on a sign at the feet
    bool talks() const { return talkBg->active(); }
    // room: the width for its name; if that is too narrow, the name is shown without the faction.
    void live(Vec2 feet, float high, const std::string& faction, const std::string& name, float room);
    void showName(bool on = true);
    bool named() const { return nameTxt->isActive(); }

    void showTalkMsg(const std::string& msg);

private:
    void showTalkPoint();
    std::string msgStr;
    int pCount = 0;
};
