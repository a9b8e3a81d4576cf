// The player chooses an order as a rival or an ally in the land war.
//   choicePanel->show(LandWarData::Ally, 4); // for the fifth place
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"

class LandWarChoiceItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<KnightBadge> badge{this, "badge"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}, countTxt{this, "countTxt"}, stateTxt{this, "stateTxt"};
    Field<Toggle> toggle1{this, "toggle1"};
    void show(const LandWarData::UnionList& order);
    void select(bool on) { toggle1->set(on); }
    const std::string& id() const { return info.id; }
    void onCreate() override;

private:
    Around<class LandWarChoicePanel> panel_{this};
    LandWarData::UnionList info;
};

class LandWarChoicePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "title"}, descTxt{this, "descTxt"}, descTxt1{this, "descTxt1"};
    Field<Label> callTxt{this, "callTxt"};
    Field<DynamicScrollView<LandWarChoiceItem>> scrollView{this, "scrollView"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void show(LandWarData::Relation type, int pos); // pos: the place, from 0
    void choose(const std::string& id);
    void onCreate() override;

private:
    void confirm();
    void showList();
    Choice<std::string> chosen_;
    int _pos = 0;
};
