// A knock-out of the king war, in a theatre by night: sixteen racers sit in its boxes, golden light shows the player's
// way from box to box, and the last two stand before everybody, below the crown. That of an area and the race for the
// crown look alike. KnightWarPanel opens it.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "kingwar/Bracket.h"
#include "kingwar/race/KnightWarCards.h"
#include "kingwar/race/KnightWarDuelPlayer.h"
#include "kingwar/race/KnightWarDuelRewardPanel.h"

struct kingwar_card;

class KnightWarDuelPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> landSp{this, "landSp"};
    Field<Label> nameTxt{this, "nameTxt"}, roundTxt{this, "roundTxt"}; // whose knock-out, and how far it is
    Field<Button> introduceBtn{this, "introduceBtn"}, emperorBtn{this, "emperorBtn"};

    Field<Bracket> bracket{this, "bracket"};
    Fields<Sprite> last{this, "last#", 2}; // to the stands of the last two
    Fields<KnightWarDuelPlayer> leftList{this, "leftPlayer#", 8}, rightList{this, "rightPlayer#", 8};
    Field<Sprite> crown{this, "crown"};
    Field<Sprite> duel{this, "duel"}; // swords: where the player fights next, else where the last two do
    Field<KnightWarFinalist> leftTeam{this, "leftTeam"}, rightTeam{this, "rightTeam"};
    Field<Node> winners{this, "winners"};
    Field<Sprite> winSign{this, "winners/winSign", Hidden};
    Field<ReplayButton> redPlay{this, "redPlay", Hidden};
    Field<Button> likeBtn{this, "likeBtn", Hidden};

    // On the table
    Field<KnightWarEventList> scrollView{this, "scrollView"};
    Field<Label> eventTxt{this, "eventTxt"};
    Field<Button> card{this, "card"}; // the one that is played next
    Field<Label> restTxt{this, "restTxt"};
    Field<Button> rankRewardBtn{this, "rankRewardBtn"};
    Field<Moves> thrown{this, "thrown", Hidden}; // a card on its way to a racer
    Field<Sprite> thrownCard{this, "thrown"};
    Field<Moves> news{this, "news"};

    Field<KnightWarEventPanel> eventPanel{this, "KnightWarEventPanel", Hidden};
    Field<KnightWarCardOKPanel> cardOKPanel{this, "KnightWarCardOKPanel", Hidden};
    Field<KnightWarDuelRewardPanel> rewardPanel{this, "KnightWarDuelRewardPanel", Hidden};

    int type = 0;        // KingWarData::RaceType
    void open(int race); // that one, anew
    void show();
    void select(KnightWarDuelPlayer& player);
    void playOn(const KingWarData::RaceMemberInfo& racer);
    void openEvent(int id);
    void removeEvent(int race, int id);
    void onCardInfo(int race, Json data);
    const kingwar_card* held() const; // the next card; null: there is none
    std::vector<int> heldCards() const;
    void onCreate() override;
    void onEnable() override { ask(); }
    void onDisable() override;

private:
    void ask();
    void onRaceInfo(int race, const Message& msg);
    void showRacers();
    void showFinal();
    void placeSwords(int own);
    void showHead();
    void showEvent();
    void showCard();
    void showNews(int from);
    void stepForward();
    void crownWinner();
    void throwCard(const KingWarData::RaceMemberInfo& racer, const kingwar_card& played);
    void like();
    void showRewards();
    int placeOf(std::string_view uid) const; // -1: is no racer
    KnightWarDuelPlayer& player(int place) const;
    Bracket::Marks marks() const;
    int step() const;
    bool IsInWar = false; // the player races
    int shown_ = 0;       // rounds that are drawn by now
    Ref<KnightWarDuelPlayer> selectPlayer;
    Around<class KnightWarPanel> knightWarPanel{this};
    Replies replies{this,
        {
            {CMD.KingWar_getRaceInfo, {this, [this](const Message& msg) { onRaceInfo(KingWarData::AreaRace, msg); }}},
            {CMD.KingWar_getEmperorRaceInfo,
                {this, [this](const Message& msg) { onRaceInfo(KingWarData::EmperorRace, msg); }}},
        }};
    Anew anew{this, [this] { ask(); }};
};
