// A racer in the knock-out of the king war: in a box of the theatre, or as a finalist on a stand.
#pragma once
#include "core/panels/Moves.h"
#include "kingwar/KingWarData.h"
#include "pieces/forward.h"

class KnightWarDuelPlayer : public BaseBehaviour {
public:
    enum Look { Out, Own, In, Rival }; // Out: beaten, sits in the dark

    Field<Button> itself{this, ""};
    Field<Sprite> lodge{this, "lodge"};
    Field<Sprite> noneSign{this, "noneSign"}; // closed curtains: the box is empty
    Field<BaseAvatar> avatar{this, "Avatar", Hidden};
    Field<Sprite> sill{this, "sill"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, severTxt{this, "severTxt"}, knightTxt{this, "knightTxt"};
    Field<Label> goodTxt{this, "goodTxt", Hidden}, badTxt{this, "badTxt", Hidden}; // cards played on this racer
    Field<Sprite> loseSign{this, "loseSign", Hidden}, selfSign{this, "selfSign", Hidden};

    Field<Node> menu{this, "menu", Hidden};
    Field<Button> cardBtn{this, "menu/atkBtn"}, lookBtn{this, "menu/lookBtn"};

    void show(const KingWarData::RaceMemberInfo& info, Look look);
    void showNone(const std::string& str);
    void showCounts(const KingWarData::RaceMemberInfo& info);
    void showMenu();
    void hideMenu();
    const KingWarData::RaceMemberInfo& info() const { return _info; }
    const std::string& uid() const { return _info.uid; } // empty: nobody is there
    bool menuShow() const { return open_; }
    virtual void onCreate() override;

protected:
    virtual void stand(Look look); // draws the figure and its surroundings
    KingWarData::RaceMemberInfo _info;

private:
    bool self() const;
    Around<class KnightWarDuelPanel> duelPanel{this};
    bool open_ = false; // the menu is open
};

class KnightWarFinalist : public KnightWarDuelPlayer {
protected:
    void stand(Look look) override;
};
