// The court of the faction: its king, the two consorts and the marshals stand before their seats, and the members of
// the banner groups are named on cloths below. The king may give a free consort's seat to a friend
// (LeagueSetPositionPanel). Each post brings a daily gift, to be taken from the chest (LeagueHonorAwardPanel).
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factions/LeagueData.h"
#include "factions/court/LeagueHonorAwardPanel.h"
#include "factions/court/LeagueSetPositionPanel.h"
#include "pieces/people/Seat.h"

struct league_position;

// A post and its daily gift, on a plate at the front of a step. Holding a finger on it explains the post.
class CourtPost : public BaseBehaviour {
public:
    Field<Sprite> plate{this, "plate"};
    Field<Button> itself{this, ""};
    Field<Label> nameTxt{this, "nameTxt"};
    Fields<Sprite> icon{this, "icon#", 2, Hidden};
    Fields<Label> numTxt{this, "numTxt#", 2, Hidden};
    void show(const league_position& post, int faction, bool own);
};

// A cloth with the name of a member of a banner group. It is rolled up while the place is free.
class CourtBanner : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"}, roll{this, "roll"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const LeagueData::Position* holder, int faction, int group, Vec2 size);
};

class LeagueHonorPanel : public BaseBehaviour {
public:
    static constexpr int posts = LeagueData::Position::LastBanner, consorts = 2, ministers = 4, groups = 4;

    Field<Scroll> scrollView{this, "scrollView"};
    Field<Node> room{this, "scrollView/room"};
    Field<Stage> hall{this, "scrollView/room/hall"};
    Fields<Sprite> ray{this, "scrollView/room/ray#", consorts, Hidden}; // lights a seat that the player can give away
    Field<Throne> king{this, "scrollView/room/king"};
    Fields<Seat> consort{this, "scrollView/room/consort#", consorts}; // left and right of the king
    Fields<LowSeat> minister{this, "scrollView/room/minister#", ministers};
    Fields<Sprite> circlet{this, "scrollView/room/circlet#", consorts, Hidden};
    Fields<Button> addBtn{this, "scrollView/room/addBtn#", consorts, Hidden};
    Field<Sprite> roundLight{this, "scrollView/room/roundLight", Hidden};
    Field<Button> boxBtn{this, "scrollView/room/boxBtn"};
    Field<Label> boxTxt{this, "scrollView/room/boxBtn/boxTxt"};
    Field<TipSign> boxTip{this, "scrollView/room/boxBtn/boxTip", Hidden};
    Fields<Sprite> rule{this, "scrollView/room/rule#", groups}; // a line behind the plates of the banner groups
    Fields<CourtPost> sign{this, "scrollView/room/sign#", posts};
    Fields<Node> grid{this, "scrollView/room/grid#", groups};
    Field<CountdownLabel> cdTxt{this, "scrollView/room/cdTxt"}; // time until the next court is called
    Field<Label> rankTxt{this, "scrollView/room/rankTxt"};

    Field<Sprite> cloth{this, "cloth"}, crest{this, "crest"}; // decorate the title
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};

    Field<LeagueSetPositionPanel> setPanel{this, "setPanel", Hidden};
    Field<LeagueHonorAwardPanel> awardPanel{this, "awardPanel", Hidden};

    void show(int type);                    // 0: returns to the faction's page; otherwise to the war map
    void appointed() { appointed_ = true; } // the next list contains a new consort, who is crowned
    static void prepare();                  // paints the hall in advance
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void ask() { replies.ask(); }
    void leave();
    void dress();
    void fit();
    void showGift(bool waits);
    void showTime();
    void onInfo(const Message& msg);
    void onCourt(const Message& msg);
    std::vector<LeagueData::Position> holders(int post) const;
    std::string free() const;
    void showCourt();
    void showConsort(int side, const std::optional<LeagueData::Position>& holder);
    struct Rows;
    static Rows rowsOf(int group, float below);
    static float lengthOfHall();
    float showBanners(int group, float below); // returns where they end
    void crown(int side);
    void spray(Vec2 at);
    int type_ = 0;
    bool appointed_ = false;
    Vec2 fits_; // size of the window for which the hall was laid out
    Fields<Moves> ceremony{this, "scrollView/room/ray#", consorts};
    Template<CourtBanner> banner_{"banner"};
    Pool<Sprite> stars_;
    Replies replies{this, {
                              {CMD.League_getPosList, {this, &LeagueHonorPanel::onCourt}, Replies::State},
                              {CMD.League_getinfo, {this, &LeagueHonorPanel::onInfo}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
