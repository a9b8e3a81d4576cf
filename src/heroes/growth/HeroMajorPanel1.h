// The training ground. Proofs raise the mastery of each of the five weapon types, which makes all heroes of that type
// stronger. One type is the main one, whose power counts more.
//   main->heroes->showMajorPanel();
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/PropList.h"

class HeroMajorPanel1 : public BaseBehaviour {
public:
    static constexpr int Types = 5;
    Field<Stage> stage{this, "stage"};
    Field<BaseAvatar> avatar{this, "avatar"}; // a typical hero of the type
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<Sprite> major{this, "major"};
    Field<Label> majorLevelTxt{this, "majorLevelTxt"};
    Field<Label> mainSign{this, "mainSign", Hidden}, auxSign{this, "auxSign", Hidden};
    Field<Moves> moves{this, ""};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Tabs equip{this, "equip#", std::vector<std::string>(Types)};

    // Description of the type, and the values that mastery gives: now and at the next level
    Field<Label> introDesc1Txt{this, "gains/introDesc1Txt"}, introDesc2Txt{this, "gains/introDesc2Txt"};
    Field<Label> introDesc3Txt{this, "gains/introDesc3Txt"};
    Field<DynamicCountLabel> cpiTxt{this, "gains/cpiTxt"};
    Fields<Label> effect{this, "gains/effect#", 4, Hidden};
    Field<Label> majorEffectTxt{this, "gains/majorEffectTxt"}, majorPromoteTxt{this, "gains/majorPromoteTxt"};
    // Cost of the next level
    Field<Node> need{this, "need"};
    Field<ItemBox> item{this, "need/item"};
    Field<Label> majorNeedTxt{this, "need/majorNeedTxt"};
    Field<Gauge> bar{this, "need/bar"};
    Field<Button> okBtn{this, "okBtn"}, upBtn{this, "upBtn"};

    void show(int type);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void turnTo(int type);
    void showMastery();
    void showEffects(int level);
    void showNeed(int level);
    void showTips();
    void onInfo(const Message& msg);
    void onUp(const Message& msg);
    void onType(const Message& msg);
    Replies replies{this, {{CMD.RoleTeam_getWeaponTypes, {this, &HeroMajorPanel1::onInfo}, Replies::State}}};
    int _type = 1;
};
