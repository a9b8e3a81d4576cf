// Ways to become stronger: the player's current values, and six groups of advice and offers, which open with a tap.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "hub/windows/AdventureGuideItem.h"

class AdventureGuideGroup : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> arm{this, "arm"};                                  // of the signpost
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"}; // contents of the group
    Field<Sprite> arrowSp{this, "arrowSp"};
    std::vector<Ref<AdventureGuideItem>> rows; // hidden while the group is closed
    bool isPop = true;                         // the group is closed
    void fold(bool on);
    void onCreate() override;
};

class AdventureGuidePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> cpiTxt{this, "cpiTxt"}, arenaTxt{this, "arenaTxt"}, rankTxt{this, "rankTxt"}, descTxt{this, "descTxt"};
    Field<AdventureGuideScrollView> scrollView{this, "scrollView"};
    Field<Button> strategyBtn{this, "strategyBtn"};
    void unfold(int group); // 1 to 6
    void onCreate() override;
    void onEnable() override;

private:
    void onInfo(const Message& msg);
    void showStanding(int arena, int rank, int cpi);
    void showGroups();
    void toggle(AdventureGuideGroup& group);
    Replies replies{this, {{CMD.Guide_getinfo, {this, &AdventureGuidePanel::onInfo}, Replies::State}}};
    Template<AdventureGuideGroup> group_{"fatherItem"};
    std::vector<Ref<AdventureGuideGroup>> groups_;
    bool inPop = false; // a group is being opened
};
