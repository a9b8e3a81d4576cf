// For players without an alliance: crossroads below the hills of the alliances. The player applies by a tap or by name,
// or founds an alliance. After leaving one there is a waiting time.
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
    Field<Label> applyTxt{this, "applyTxt", Hidden}; // the application has no answer yet
    void show(const WorldWarSocietyData::AllianceCheckInfo& info);
    void onCreate() override;

private:
    Around<class Wow3UnionApplyPanel> panel_{this};
    std::string id_;
};

// One of the best alliances: the banner on its hill shows the level.
class AllianceBanner : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> itself{this, ""};
    void show(const WorldWarSocietyData::AllianceCheckInfo& info);
};

class Wow3UnionBuildPanel : public BaseBehaviour { // founds an alliance
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> cloth{this, "preview/cloth"}; // preview of the banner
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
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden}; // waiting time before the next application
    Field<LoopScrollView<Wow3UnionApplyItem>> list{this, "list"};
    Field<Input> inputTxt{this, "byName/inputTxt"};
    Field<Button> applyBtn{this, "byName/applyBtn"}; // applies to the alliance with the typed name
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
