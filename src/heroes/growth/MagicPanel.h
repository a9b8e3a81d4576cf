// The lead hero's treasures, collected stage by stage. When a stage is complete it can be opened, and the lead hero
// gets the next quality.
//   main->heroes->showMagicAndProfilePanel();
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "dungeons/quests/QuestPanel.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct treasure_formation;

// One treasure of the stage; a shadow if it is missing.
class MagicBall : public BaseBehaviour {
public:
    Field<Sprite> ring{this, "ring"}, icon{this, "icon"};
    Field<Button> con{this, ""};
    void show(const std::string& item, bool held);
    void onCreate() override;

private:
    std::string item_;
};

// Compares the lead hero before and after a stage was opened.
class MagicSuccessPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"};
    Field<Label> title{this, "title"};
    Field<HeroBox> hero1{this, "hero1"}, hero2{this, "hero2"};
    Field<Sprite> arrow{this, "arrow"};
    Field<Label> cpiTxt{this, "cpiTxt"}, descTxt{this, "descTxt"};
    Field<Button> okBtn{this, "okBtn"};
    // before: the lead hero's quality until now. next: what the next stage brings; empty: there is none
    void show(const treasure_formation& stage, int before, const std::string& next);
    void onCreate() override;
};

class MagicPanel : public BaseBehaviour {
public:
    static constexpr int Most = 6; // treasures in a stage
    Field<Stage> stage{this, "stage"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Fields<MagicBall> ball{this, "ball#", Most, Hidden};
    Field<Label> title{this, "title"}, nameTxt{this, "nameTxt"};
    Field<Button> newLeftBtn{this, "newLeftBtn", Hidden}, newRightBtn{this, "newRightBtn", Hidden};
    Field<Sprite> oranged{this, "oranged", Hidden}; // marks an open stage
    Field<Label> wakeTxt{this, "wakeTxt"};
    Field<Label> defaultTxt1{this, "defaultTxt1"}, descTxt1{this, "descTxt1"}; // effect of this stage
    Field<Label> defaultTxt2{this, "defaultTxt2"}, descTxt2{this, "descTxt2"}; // effect of the next one
    Field<Button> okBtn{this, "okBtn"};
    Field<MagicSuccessPanel> success{this, "success", Hidden};

    void showMagic(int stage);
    static std::string getEffectStr(const treasure_formation& stage);
    void onCreate() override;
    void onEnable() override;

private:
    void showFrame(const treasure_formation& stage);
    void showBalls(const std::vector<std::string>& treasures);
    void open();
    void onInfo(const Message& msg);
    void onOpen(int stage, int before, const Message& msg);
    Replies replies{this, {{CMD.Magic_getinfo, {this, &MagicPanel::onInfo}, Replies::State}}};
    int _look = 0; // the selected stage
};

// Describes a treasure and where to find it.
class MagicDetailPanel : public BaseBehaviour {
public:
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"};
    Field<Sprite> ball{this, "ball"};
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"}, getTxt{this, "getTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, okBtn{this, "okBtn"};
    void show(const std::string& item);
    void show(Json added); // for treasures that were just found; shows the last one
    void onCreate() override;
    void onEnable() override;
};

// The lead hero's panel: the treasures, with buttons for the player's card and the quests.
class MagicAndProfilePanel : public BaseBehaviour {
public:
    Field<MagicPanel> magic{this, "magic"};
    Field<Button> backBtn{this, "magic/closeBtn"}, profileBtn{this, "magic/profileBtn"},
        questBtn{this, "magic/questBtn"};
    Field<ProfilePanel> quests{this, "quests", Hidden};
    void onCreate() override;
    void onEnable() override;
};
