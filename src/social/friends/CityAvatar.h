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

    // In front of all others there is room for the balloon below the name. Further back it covers somebody's face, so
    // it only shows from time to time.
    void showTalkMsg(const std::string& msg, bool inFront);

private:
    void speak();
    void showTalkPoint();
    Field<Balloon> words{this, "talkBg"};
    std::string msgStr;
    bool inFront_ = false;
    int pCount = 0;
};
