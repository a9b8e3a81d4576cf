// Leaving a country for another one: what stays behind, and a confirmation that nobody gives by mistake.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"

class Wow3MigratePanel;

class Wow3MigrateTransferPanel : public BaseBehaviour { // the player confirms by typing a phrase
public:
    Field<Label> txt1{this, "bg/txt1"};
    Field<Input> UIInput{this, "bg/UIInput"};
    Field<Button> noBtn{this, "bg/noBtn"}, OrangeBtn{this, "bg/OrangeBtn"}, closeBtn{this, "closeBtn"};
    void onCreate() override;

private:
    Around<Wow3MigratePanel> panel_{this};
};

class Wow3MigratePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Fields<Sprite> board{this, "board#", 3}; // things that stay behind, on boards under the gate's beam
    Fields<Label> headTxt{this, "headTxt#", 3};
    Field<Sprite> cart{this, "cart"};
    Field<BaseAvatar> self{this, "self"};
    Fields<BaseAvatar> folk{this, "folk#", 3}; // the neighbours
    Field<Label> nameTxt{this, "nameTxt"}, countryTxt{this, "countryTxt"}, areaTxt{this, "areaTxt"},
        allianceTxt{this, "allianceTxt"};
    Fields<Label> descTxt{this, "descTxt#", 6};
    Field<Button> okBtn{this, "okBtn"};
    Field<Wow3MigrateTransferPanel> transfer{this, "Wow3MigrateTransferPanel", Hidden};
    Handler<> close; // closes the surrounding menu

    int field_num = 0;
    std::string alliance;
    void confirm();
    void onCreate() override;
    void onEnable() override;

private:
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_migrateInfo, {this, &Wow3MigratePanel::onInfo}, Replies::State}}};
};
