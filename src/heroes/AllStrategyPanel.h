// The strategy guide: a list of topics, each with questions and answers.
#pragma once
#include "core/lists/DynamicScrollView.h"

struct hero_strategy;
struct hero_strategy_des;

class AllStrategyItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> itself{this, ""};
    void show(const hero_strategy* topic);

private:
    Around<class AllStrategyPanel> panel_{this};
};

class StrategyFormationItem : public BaseBehaviour {
public:
    Field<Label> questTxt{this, "questTxt"}, answerTxt{this, "answerTxt"};
    void show(const hero_strategy_des* question);
};

class AllStrategyPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Node> mainMenu{this, "mainMenu"};
    Field<DynamicScrollView<AllStrategyItem>> allStrategyScrollView{this, "mainMenu/allStrategyScrollView"};
    Field<Node> formation{this, "formation", Hidden};
    Field<Label> titleTxt{this, "formation/titleTxt"};
    Field<DynamicScrollView<StrategyFormationItem>> strategyFormationScrollView{this,
        "formation/strategyFormationScrollView"};
    Field<Button> nextTxt{this, "formation/nextTxt"}; // its text is the title of the next topic
    Field<Button> leftBtn{this, "leftBtn", Hidden}, backBtn{this, "listBtn", Hidden},
        rightBtn{this, "rightBtn", Hidden};
    void showMainMenu();
    void showFormation(int id);
    void onCreate() override;
    void onEnable() override { showMainMenu(); }

private:
    int nowId = 1;
};
