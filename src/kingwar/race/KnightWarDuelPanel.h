// A knock-out of the king war, in a theatre by night. Sixteen racers sit in its boxes, a golden light marks the
// player's way, and the two finalists stand in the middle below the crown. The knock-outs of the areas and the race for
// the crown share this panel, which KnightWarPanel opens.
#pragma once
#include "core/panels/CountdownLabel.h"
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
    Field<Label> nameTxt{this, "nameTxt"}, roundTxt{this, "roundTxt"}; // name of the land or race; its round
    Field<CountdownLabel> nextTxt{this, "nextTxt", Hidden};            // until the next round is decided
    Field<Button> introduceBtn{this, "introduceBtn"}, emperorBtn{this, "emperorBtn"};

    Field<Bracket> bracket{this, "bracket"};
    Fields<Sprite> last{this, "last#", 2}; // lines to the stands of the finalists
    Fields<KnightWarDuelPlayer> leftList{this, "leftPlayer#", 8}, rightList{this, "rightPlayer#", 8};
    Field<Sprite> crown{this, "crown"};
    Field<Sprite> duel{this, "duel"}; // crossed swords at the player's next match, otherwise at the final
    Field<KnightWarFinalist> leftTeam{this, "leftTeam"}, rightTeam{this, "rightTeam"};
    Field<Node> winners{this, "winners"};
    Field<Sprite> winSign{this, "winners/winSign", Hidden};
    Field<ReplayButton> redPlay{this, "redPlay", Hidden};
    Field<Button> likeBtn{this, "likeBtn", Hidden};

    // The player's cards and events.
    Field<KnightWarEventList> scrollView{this, "scrollView"};
    Field<Label> eventTxt{this, "eventTxt"};
    Field<CardInHand> card{this, "card"}; // the card that is played next
    Field<Label> restTxt{this, "restTxt"};
    Field<Button> rankRewardBtn{this, "rankRewardBtn"};
    Field<Moves> thrown{this, "thrown", Hidden}; // a card on its way to a racer
    Field<Sprite> thrownCard{this, "thrown"};
    Field<Moves> news{this, "news"};

    Field<KnightWarEventPanel> eventPanel{this, "KnightWarEventPanel", Hidden};
    Field<KnightWarCardOKPanel> cardOKPanel{this, "KnightWarCardOKPanel", Hidden};
    Field<KnightWarDuelRewardPanel> rewardPanel{this, "KnightWarDuelRewardPanel", Hidden};

    int type = 0;        // KingWarData::RaceType
    void open(int race); // asks for this race and shows it
    void show();
    void select(KnightWarDuelPlayer& player);
    void playOn(const KingWarData::RaceMemberInfo& racer);
    void openEvent(int id);
    void removeEvent(int race, int id);
    void onCardInfo(int race, const Message& msg);
    const kingwar_card* held() const; // the next card; null: none
    std::vector<int64_t> heldCards() const;
    void onCreate() override;
    void onEnable() override { ask(); }
    void onDisable() override;

private:
    void ask();
    void onRaceInfo(int race, const Message& msg);
    void showRacers();
    void showFinal();
    void showHead();
    void showEvent();
    void showCard();
    void showNews(int from);
    void stepForward();
    void crownWinner();
    void throwCard(const KingWarData::RaceMemberInfo& racer, const kingwar_card& played);
    void like();
    void showRewards();
    int placeOf(std::string_view uid) const; // -1: not a racer
    KnightWarDuelPlayer& player(int place) const;
    int step() const;
    int round() const;    // of the war: who has won the last one is shown until the next gets that far
    bool IsInWar = false; // the player is a racer
    int shown_ = 0;       // rounds drawn so far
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
