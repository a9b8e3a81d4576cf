// The fighters of an order in the tournament. Officers pick them by hand, a limited number of each weapon type. What
// they pick (KnightDuelData::typeList) stays picked, saved or not, until the server tells the fighters anew.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
#include "kingwar/KnightDuelData.h"

class KnightDuelMemberScrollItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, majorTxt{this, "majorTxt"}, levelTxt{this, "levelTxt"},
        cpiTxt{this, "cpiTxt"};
    Field<Toggle> checkBox{this, "checkBox"};
    void show(const KnightDuelData::RacerInfo& racer);
    void onCreate() override;

private:
    void choose();
    Around<class KnightDuelMemberPanel> panel_{this};
    KnightDuelData::RacerInfo _info;
};

class KnightDuelMemberPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> descTxt{this, "descTxt"};
    Tabs btn{this, "btn#", {"", "", "", "", ""}}; // one for each weapon type
    Field<DynamicScrollView<KnightDuelMemberScrollItem>> list{this, "list"};
    Field<Label> selectTxt{this, "selectTxt"}, majorTxt{this, "majorTxt"};
    Field<Button> okBtn{this, "okBtn"};
    int most(int type) const; // how many can be picked
    void showCount();
    void onCreate() override;
    void onEnable() override;

private:
    void showTypeList(int type);
    void showMember();
    void onListBack(const Message& msg);
    std::vector<KnightDuelData::RacerInfo> racers_;
    Replies replies{this, {{CMD.UnionRace_getlist, {this, &KnightDuelMemberPanel::onListBack}, Replies::State}}};
};
