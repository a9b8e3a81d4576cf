// The army of older versions: soldiers are plain counts by level. The player recruits, cures, shields and rests them.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/Tabs.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "pieces/ItemBox.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/older/CountSlider.h"

class WorldWarArmySlider : public CountSlider { // soldiers of one level
public:
    int level = 0;
    void show(const WorldWarArmyData::TroopInfo& troop);
};
class WorldWarArmyScrollView : public DynamicScrollView<WorldWarArmySlider> {};

// The price of recruiting or curing, beside the stock, which the server never tells.
class ArmyCosts : public BaseBehaviour {
public:
    Fields<Label> resourceTxt{this, "resourceTxt#", 4}; // food, wood, iron, crystal
    void show(const std::map<std::string, int64_t>& costs);
};

// Items that help an army. The server never sends any, and their buttons do nothing.
class WorldWarMarchItem : public BaseBehaviour {
public:
    Field<ItemBox> item{this, "ItemBox"};
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"};
    Field<CountSlider> sliderItem{this, "sliderItem"};
    Field<Button> useBtn{this, "useBtn", Hidden}, lockBtn{this, "lockBtn", Hidden}, buyBtn{this, "buyBtn", Hidden};
    void show(const ItemInfo& info);
};

class WorldWarStatePanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<WorldWarMarchItem>> scrollView{this, "scrollView"};
    void onEnable() override;
};

class WorldWarRecruitItem : public BaseBehaviour { // soldiers that can be dismissed
public:
    Field<WorldWarArmySlider> sliderItem{this, "sliderItem"};
    Field<Button> fireBtn{this, "fireBtn"};
    void show(const WorldWarArmyData::TroopInfo& troop);
};

class WorldWarRecruitPanel : public BaseBehaviour {
public:
    Field<ArmyCosts> upGrid{this, "upGrid"};
    Field<DropDown> popupList{this, "popupList"}; // chooses the level
    Field<CountSlider> sliderItem{this, "sliderItem"};
    Field<Label> timeTxt{this, "timeTxt"}, costTxt{this, "costTxt"}, levelTxt{this, "levelTxt"};
    Field<CountdownLabel> recruitTimeTxt{this, "recruitTimeTxt", Hidden};
    Field<DynamicScrollView<WorldWarRecruitItem>> scrollView{this, "ScrollView1"};
    Field<Button> recruitBtn{this, "recruitBtn"}, flashBtn{this, "flashBtn", Hidden};
    Field<WorldWarStatePanel> _statePanel{this, "WorldWarStatePanel", Hidden};
    void show();
    void onCreate() override;

private:
    int level() const { return popupList->chosen() + 1; }
    void showUp();
    void showDown();
    void showResourceTxt();
    void recruit();
    void onRecruit(const Message& msg);
    void onDismiss(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_recruit, {this, &WorldWarRecruitPanel::onRecruit}},
                              {CMD.WorldWar_dismiss, {this, &WorldWarRecruitPanel::onDismiss}},
                          }};
};

// The base of cure and rest: a slider for each level, and a limit for the sum.
class SoldierChoice : public BaseBehaviour {
public:
    Field<Label> numTxt{this, "numTxt"};
    Field<WorldWarArmyScrollView> scrollView{this, "ScrollView1"};

protected:
    void fill(const std::vector<WorldWarArmyData::TroopInfo>& soldiers);
    virtual void showChoice() = 0;
    int chosen() const;
    std::string pairs() const; // such as "2:50;3:20"
    std::string words() const; // such as "Lv.2剑兵: 50; …"
};

class WorldWarCurePanel : public SoldierChoice {
public:
    Field<ArmyCosts> upGrid{this, "upGrid"};
    Field<Label> numTxt1{this, "numTxt1"}, timeTxt{this, "timeTxt"}, cureNumTxt{this, "cureNumTxt"};
    Field<CountdownLabel> cureTimeTxt{this, "cureTimeTxt", Hidden};
    Field<Button> flashBtn{this, "flashBtn"}, cureBtn{this, "cureBtn"};
    Field<WorldWarStatePanel> _statePanel{this, "WorldWarStatePanel", Hidden};
    void show();
    void onCreate() override;

private:
    void showDown();
    void showChoice() override;
    void cure();
    void onCure(const Message& msg);
    int _cureNum = 0;
    std::string cureTip; // why curing isn't possible at present
    Replies replies{this, {{CMD.WorldWar_cure, {this, &WorldWarCurePanel::onCure}}}};
};

class WorldWarRestPanel : public SoldierChoice {
public:
    Field<Label> restNumTxt{this, "restNumTxt"}, timeTxt{this, "timeTxt"}, restingTxt{this, "restingTxt", Hidden};
    Field<CountdownLabel> restTimeTxt{this, "restTimeTxt", Hidden};
    Field<Button> restBtn{this, "restBtn"}, cancelBtn{this, "cancelBtn", Hidden};
    void show();
    void onCreate() override;

private:
    void showChoice() override;
    void rest();
    void wake();
    void onVacation(const Message& msg);
    int _vacationNum = 0;
    Replies replies{this, {{CMD.WorldWar_vacation, {this, &WorldWarRestPanel::onVacation}}}};
};

class WorldWarShieldPanel : public BaseBehaviour {
public:
    Field<Sprite> item{this, "item"};
    Field<Label> nameTxt{this, "nameTxt"}, numTxt{this, "numTxt"}, descTxt{this, "descTxt"};
    Field<Label> unTxt{this, "unTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden};
    Field<Gauge> progress{this, "progress", Hidden}; // full at the beginning
    Field<Button> startBtn{this, "startBtn"};
    void show();
    void onCreate() override;
    void onUpdate() override;

private:
    void onShield(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_shield, {this, &WorldWarShieldPanel::onShield}}}};
};

class WorldWarArmyPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs bottomItem{this, "bottomItem#", {"recruitPanel", "curePanel", "shieldPanel", "restPanel"}};
    Field<WorldWarRecruitPanel> recruitPanel{this, "recruitPanel"};
    Field<WorldWarCurePanel> curePanel{this, "curePanel", Hidden};
    Field<WorldWarShieldPanel> shieldPanel{this, "shieldPanel", Hidden};
    Field<WorldWarRestPanel> restPanel{this, "restPanel", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void show(int tab);
    void OnTroop(const Message& msg);
    void OnFinish(const Message& msg);
    int finnishBackType = 0; // kind of the work that has just ended; 0: none
    Replies replies{this, {
                              {CMD.WorldWar_troop, {this, &WorldWarArmyPanel::OnTroop}},
                              {CMD.WorldWar_finish, {this, &WorldWarArmyPanel::OnFinish}},
                          }};
};
