// The rankings of the world war. Each player with land has an isle in the sky; stronger players float higher. The
// second tab has the alliances.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/RankBadge.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "worldwar/society/WorldWarSocietyData.h"

// An isle with a plate beside it, alternating between left and right.
class RankIsle : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // opens the owner's card
    Field<Node> isle{this, "isle"}, plate{this, "plate"};
    Field<Sprite> yellowBox{this, "plate/yellowBox", Hidden};                 // marks the player's own
    Field<Sprite> light{this, "isle/light", Hidden}, land{this, "isle/land"}; // light: only for the first three
    Field<RankBadge> rankTxt{this, "isle/rankTxt"};
    Field<Label> nameTxt{this, "plate/nameTxt"}, levelTxt{this, "plate/levelTxt"}, ssTxt{this, "plate/ssTxt"},
        zldTxt{this, "plate/zldTxt"}, powerTxt{this, "plate/powerTxt"}; // ssTxt: the country

protected:
    void place(int rank, int country, int size);
};

class Wow3RankItem : public RankIsle {
public:
    Field<BaseAvatar> icon{this, "isle/icon"};
    Field<Label> ysTxt{this, "plate/ysTxt"}; // number of fortresses; zldTxt: fields
    void show(const WorldWarSocietyData::PlayerRankInfo& player);
};

class Wow3UnRankItem : public RankIsle { // zldTxt: number of members
public:
    Field<Sprite> flag{this, "isle/flag"};
    Field<Label> signTxt{this, "isle/signTxt"};
    void show(const WorldWarSocietyData::AllianceRankInfo& alliance);
};

class Wow3RankingPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> sky{this, "heaven/sky"}; // rises while the list scrolls down
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn{this, "tabBtn#", {"players", "alliances"}};

    Field<Wow3RankItem> myWow3RankItem{this, "players/myWow3RankItem", Hidden};
    Field<Label> smalltitleTxt{this, "players/smalltitleTxt"};
    Field<LoopScrollView<Wow3RankItem>> list{this, "players/list", Hidden};

    Field<Wow3UnRankItem> unmyWow3RankItem{this, "alliances/unmyWow3RankItem", Hidden};
    Field<Node> myWow3ApplyItem{this, "alliances/myWow3ApplyItem", Hidden}; // shown if the player has no alliance
    Field<Label> unrankTxt{this, "alliances/myWow3ApplyItem/unrankTxt"};
    Field<Button> applyBtn{this, "alliances/myWow3ApplyItem/applyBtn"};
    Field<Label> untitleTxt{this, "alliances/untitleTxt"};
    Field<LoopScrollView<Wow3UnRankItem>> list1{this, "alliances/list1", Hidden};
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void turn(int tab);
    static void ask(int tab);
    void OnPlayerRank(const Message& msg);
    void OnAllianceRank(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_playerRank, {this, &Wow3RankingPanel::OnPlayerRank}},
                              {CMD.WorldWar_allianceRank, {this, &Wow3RankingPanel::OnAllianceRank}},
                          }};
    int first_ = 0; // the tab with which the panel has opened
};
