// Leaving a country for another one: what stays behind, and a question that nobody answers by mistake.
#pragma once
#include "core/session/Replies.h"

class Wow3MigratePanel;

class Wow3MigrateTransferPanel : public BaseBehaviour { // the phrase has to be typed
public:
    Field<Label> txt1{this, "bg/txt1"};
    Field<Input> UIInput{this, "bg/UIInput"};
    Field<Button> OrangeBtn{this, "bg/OrangeBtn"}, noBtn{this, "bg/noBtn"}, closeBtn{this, "closeBtn"};
    void onCreate() override;

private:
    Around<Wow3MigratePanel> panel_{this};
};

class Wow3MigratePanel : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, countryTxt{this, "countryTxt"}, areaTxt{this, "areaTxt"},
        allianceTxt{this, "allianceTxt"};
    Fields<Label> descTxt{this, "descTxt#", 6};
    Field<Button> okBtn{this, "okBtn"};
    Field<Wow3MigrateTransferPanel> transfer{this, "Wow3MigrateTransferPanel", Hidden};
    Handler<> close; // the menu around it

    int field_num = 0;
    std::string alliance;
    void confirm();
    void onCreate() override;

private:
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_migrateInfo, {this, &Wow3MigratePanel::onInfo}, Replies::State}}};
};
