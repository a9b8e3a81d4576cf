// The rankings of the world war: the season with its remaining time, and the sieges, both with their rewards.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/RankBadge.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/society/WorldWarSocietyData.h"

// When the page changes, the glass turns around its ring.
void turnGlass(Sprite& glass, Sprite& shine);

// Cities of levels 3 to 6, and the points for each.
class WowCityPoints : public BaseBehaviour {
public:
    static constexpr int count = 4, lowest = 3;
    Fields<Sprite> city{this, "city#", count};
    Fields<Label> LvTxt{this, "LvTxt#", count}, LvGradeTxt{this, "LvGradeTxt#", count};
    void onCreate() override;
};

// An alliance on the heap of gold: better ranks stand higher.
class WowSeasonPlace : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<RankBadge> rankLabel{this, "rankLabel"};
    Field<Label> unionName{this, "unionName"}; // name and score
};

class WowSeasonPanel : public BaseBehaviour {
public:
    static constexpr int places = 5;
    Field<Stage> stage{this, "stage"};
    Field<Sprite> glass{this, "glass"}, shine{this, "shine"};
    Fields<BaseAvatar> hero{this, "hero#", places, Hidden};
    Fields<WowSeasonPlace> rank{this, "rank#Obj", places, Hidden};
    Field<BaseAvatar> own{this, "own", Hidden}; // the player's alliance, if it isn't among the best
    Field<Label> mygrade{this, "mygrade", Hidden};
    Field<Label> titleTxt{this, "titleTxt"}, cityTxt{this, "cityTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};

    Field<Label> nextTxt{this, "nextTxt"}; // the next goal, or the reward of the tapped rank
    Fields<ItemBox> gift{this, "gift#", 3, Hidden};
    Field<WowCityPoints> points{this, "points"};
    Field<Button> detBtn{this, "detBtn"};

    Field<Node> bg2{this, "bg2", Hidden}; // page of the running season
    Field<Scroll> scroll{this, "bg2/scroll"};
    Field<Label> MsgTxt{this, "bg2/scroll/MsgTxt"}, balanceTimeTxt{this, "bg2/balanceTimeTxt"},
        awardTimeTxt{this, "bg2/awardTimeTxt"}, tipTxt{this, "bg2/tipTxt"};
    Field<Button> returnBtn{this, "bg2/returnBtn"};
    void onCreate() override;
    void onEnable() override;

private:
    void OnMsg(const Message& msg);
    void InitValue();
    void showTimes(int64_t end, int64_t rewardEnd);
    void overtake(const std::string& alliance, int from); // from: the alliance's former rank
    void tell(int place);                                 // shows the reward of this rank
    void tellNext();
    int ownPlace() const; // 0: none, or unknown
    int64_t score_ = 0;
    Replies replies{this, {{CMD.WorldWar_getFInfo, {this, &WowSeasonPanel::OnMsg}, Replies::State}}};
};

// The ranking of sieges: ten alliances and the rewards of their ranks.
class WowCityRankItem : public BaseBehaviour {
public:
    Field<RankBadge> rankLabel{this, "rankLabel"};
    Field<Label> unionName{this, "unionName"}, grade{this, "grade"};
    Field<Sprite> rewardImg{this, "rewardImg"};
    Field<Label> rewardNum{this, "rewardNum"};
};

class WowCityRankPanel : public BaseBehaviour {
public:
    static constexpr int places = 10;
    Field<Stage> stage{this, "stage"};
    Field<Sprite> glass{this, "glass"}, shine{this, "shine"};
    Fields<BaseAvatar> hero{this, "hero#", 3, Hidden};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Label> placeTxt{this, "placeTxt"}; // rank of the player's alliance
    Field<Label> balanceTimeTxt{this, "balanceTimeTxt"}, closeTimeTxt{this, "closeTimeTxt"};
    Fields<WowCityRankItem> rank{this, "rank#Obj", places, Hidden};
    Field<Label> noneTxt{this, "noneTxt", Hidden};
    Field<Label> descTxt{this, "descTxt"};
    Field<WowCityPoints> points{this, "points"};
    void onEnable() override { turnGlass(*glass, *shine); }

private:
    void OnMsg(const Message& msg);
    void show(const std::vector<WorldWarSocietyData::CityRankInfo>& all);
    Replies replies{this, {{CMD.WorldWar_cityRankEvent, {this, &WowCityRankPanel::OnMsg}, Replies::State}}};
};
