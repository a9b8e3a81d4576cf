// For players without an alliance: a land on whose hills the alliances have planted their banners. Members hold the
// rope of each, and there one joins them. The player applies by a tap or by name, or raises a banner on the free mast.
// After leaving an alliance there is a waiting time.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/GroundLines.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3UnionApplyItem : public BaseBehaviour { // the hill of an alliance
public:
    Field<Sprite> hill{this, "hill"}, crew{this, "crew"}, cloth{this, "cloth"};
    Field<BaseAvatar> self{this, "self", Hidden}; // stands at the rope after applying
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, cityTxt{this, "cityTxt"}, numTxt{this, "numTxt"};
    Field<Button> itself{this, ""}, lookBtn{this, "lookBtn"}, applyBtn{this, "applyBtn"},
        cancelBtn{this, "cancelBtn", Hidden};
    Field<Label> applyTxt{this, "applyTxt", Hidden}; // the application has no answer yet
    Field<Label> fullTxt{this, "fullTxt", Hidden};
    void show(const WorldWarSocietyData::AllianceCheckInfo& info);
    void onCreate() override;

private:
    Around<class Wow3UnionApplyPanel> panel_{this};
    std::string id_;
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
    Field<GroundLines> land{this, "land"};
    Fields<Sprite> camp{this, "land/camp#", 3}; // at the sides, if the window is wide and the list isn't
    Field<BaseAvatar> self{this, "self"};       // at the free mast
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
    void onUpdate() override;

private:
    void applyByName();
    void onList(const Message& msg);
    void onAgree(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_getAllianceList, {this, &Wow3UnionApplyPanel::onList}, Replies::State},
                              {CMD.WorldWar_agreex, {this, &Wow3UnionApplyPanel::onAgree}},
                          }};
};
