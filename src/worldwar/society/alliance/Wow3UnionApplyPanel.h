// Who belongs to no alliance stands at the crossroads below the hills of the others: here one asks to be taken in, by a
// tap or by name, or raises a banner of one's own. Who has just left one waits.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3UnionApplyItem : public BaseBehaviour {
public:
    Field<Sprite> flag{this, "flag"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, numTxt{this, "numTxt"}, cityTxt{this, "cityTxt"};
    Field<Button> lookBtn{this, "lookBtn"}, applyBtn{this, "applyBtn"}, cancelBtn{this, "cancelBtn", Hidden};
    Field<Label> applyTxt{this, "applyTxt", Hidden}; // they have not answered yet
    void show(const WorldWarSocietyData::AllianceCheckInfo& info);
    void onCreate() override;

private:
    Around<class Wow3UnionApplyPanel> panel_{this};
    std::string id_;
};

// One of the best: its banner on its hill, as high as its level.
class AllianceBanner : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> itself{this, ""};
    void show(const WorldWarSocietyData::AllianceCheckInfo& info);
};

class Wow3UnionBuildPanel : public BaseBehaviour { // founding one
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> cloth{this, "preview/cloth"}; // as it will look
    Field<Label> previewTxt{this, "preview/previewTxt"};
    Field<Label> txt1{this, "txt1"};
    Field<Input> inputTxt{this, "inputTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, orangeBtn{this, "orangeBtn"};
    void onCreate() override;
    void onUpdate() override;

private:
    void found();
};

class Wow3UnionApplyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Fields<AllianceBanner> banner{this, "banner#", 3, Hidden};
    Field<BaseAvatar> self{this, "self"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden}; // so long until one can join again
    Field<LoopScrollView<Wow3UnionApplyItem>> list{this, "list"};
    Field<Input> inputTxt{this, "byName/inputTxt"};
    Field<Button> applyBtn{this, "byName/applyBtn"}; // by that name
    Field<Button> createBtn{this, "createBtn"};
    Field<Wow3UnionBuildPanel> buildPanel{this, "buildPanel", Hidden};
    enum Wish { Join = 1, Withdraw };
    void apply(const std::string& id, Wish wish);
    void onCreate() override;
    void onEnable() override;

private:
    void applyByName();
    void onList(const Message& msg);
    void onAgree(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_getAllianceList, {this, &Wow3UnionApplyPanel::onList}, Replies::State},
                              {CMD.WorldWar_agreex, {this, &Wow3UnionApplyPanel::onAgree}},
                          }};
};
