// The entry to the land war: time until it opens, the best fighters, the holders of the lands, and the three rivals and
// three allies of the player's order.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandView.h"
#include "landwar/LandWarChoicePanel.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarRulesPanel.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

class LandWarHolding : public LandView { // a land and its holder
public:
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> unameTxt{this, "unameTxt"}; // name of the holder, or that the land is free
    void showHolder(const LandWarData::Held& holder);
};

class LandWarRelationItem : public BaseBehaviour { // a place for a rival or an ally
public:
    Field<Button> itself{this, ""};
    Field<Sprite> waitBtn{this, "waitBtn"}; // shown while the place is free
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> shortName{this, "shortName", Hidden}, effectSign{this, "effectSign", Hidden};
    Field<Button> reduceBtn{this, "reduceBtn", Hidden}; // ends the relation
    void show(const LandWarData::relationInfo* relation);
};

class LandWarTopItem : public BaseBehaviour { // one of the best fighters
public:
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    Field<Sprite> unAvatar{this, "unAvatar"}; // shown while the fighter is not known
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden};
    void show(const LandWarData::TopPlayer& player);
};

class LandWarFirstPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Sprite> zoneSp{this, "zoneSp", Hidden}; // shown if orders of other servers take part
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<CountdownLabel> endTimeTxt{this, "endTimeTxt", Hidden};
    Fields<LandWarTopItem> top{this, "top#", 3};
    Field<Label> describeTxt{this, "describeTxt"}; // explains the three fighters
    Field<Button> goodBtn{this, "goodBtn"};        // applauds them
    Field<Sprite> goodeffect{this, "goodeffect", Hidden};
    Fields<LandWarHolding> land{this, "land#", 9};
    Field<Label> enemyTxt{this, "enemyTxt"}, firendTxt{this, "firendTxt"};
    Fields<LandWarRelationItem> relation{this, "relation#", LandWarData::relations}; // rivals first
    Field<Label> effectTxt{this, "effectTxt"};
    Field<Button> shopBtn{this, "shopBtn"};
    Field<Node> unState{this, "unState"}, startState{this, "startState", Hidden};
    Field<Label> UnabletipTxt{this, "unState/UnabletipTxt"};
    Field<Button> enterBtn{this, "startState/enterBtn"};
    Field<Label> perTxt{this, "startState/perTxt"}; // progress of the war
    Field<Label> knightmedalTxt{this, "knightmedalTxt"}, medalTxt{this, "medalTxt"};

    Field<LandWarChoicePanel> choicePanel{this, "LandWarChoicePanel", Hidden};
    Field<LandWarRulesPanel> tipPanel{this, "LandWarRulesPanel", Hidden};

    void onCreate() override;
    void onUpdate() override { fit(); }
    void onDisable() override { cancelInvokes(); }

private:
    void fit();
    void ask();
    void show();
    void showRelations();
    void showTime();
    void awaitWar();
    void choose(int place);
    void applaud();
    void enter();
    void onInfo(const Message& msg);
    void bindMedals(Bindings& bind);
    Replies replies{this, {
                              {CMD.UnionWar_getinfo, {this, &LandWarFirstPanel::onInfo}, Replies::State},
                              {CMD.Union_getinfo, {this, [this](const Message&) { show(); }}},
                              {CMD.UnionWar_relation, {this, [this](const Message&) { ask(); }}},
                              {CMD.UnionWar_close, {this, [this](const Message&) { ask(); }}},
                          }};
    Bindings bindings{this, [this](auto& bind) { bindMedals(bind); }};
    float air_ = 0; // additional height of each row at present
};
