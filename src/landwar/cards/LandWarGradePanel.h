// The rankings of the land war: of the players, and of the orders on the player's present land. They ask for new data
// whenever they open.
//   Field<LandWarGradePanel> gradePanel{this, "gradePanel", Hidden};     gradePanel->setActive(true);
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"
#include "pieces/rows/RankItem.h"

class LandWarGradeItem : public RankItem { // a line in chalk
public:
    Field<Sprite> line{this, "line"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}; // the player's order
    void show(const LandWarData::PersonRankInfo& who);
};

class LandWarGradePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> rankTxt{this, "rankTxt"}, tipTxt{this, "tipTxt"};
    Field<LoopScrollView<LandWarGradeItem>> scrollView{this, "scrollView"};
    void onEnable() override;

private:
    void onRanks(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_roleranks, {this, &LandWarGradePanel::onRanks}}}};
};

class LandWarGradeItem2 : public BaseBehaviour {
public:
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt"};
    Field<Label> nameTxt{this, "nameTxt"}, gradeTxt{this, "gradeTxt"};
    Field<Label> percentTxt1{this, "percentTxt1"}, percentTxt2{this, "percentTxt2"}; // minerals; share of the score
    void show(const LandWarData::KnightRankInfo& order);
};

class LandWarGradePanel2 : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> rankTxt{this, "rankTxt"}, tipTxt{this, "tipTxt"};
    Field<DynamicScrollView<LandWarGradeItem2>> scrollView{this, "scrollView"};
    void onEnable() override;

private:
    void onRanks(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_unionranks, {this, &LandWarGradePanel2::onRanks}}}};
};
