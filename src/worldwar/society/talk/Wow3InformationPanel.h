// Another player of the world war, who looks down from the wall above their gate and says what they have written about
// themselves. It stands open for friends; the cloths tell country and alliance.
//   main->worldSociety->showWow3InformationPanel(uid);
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

class Wow3InformationPanel : public BaseBehaviour {
public:
    enum Type { Stranger = 1, Contact, Blocked }; // the last two: from their lists, where one adds and blocks
    Field<Stage> stage{this, "stage"};
    Fields<Sprite> roof{this, "roof#", 2}; // their colour: whose friend they are
    Field<Sprite> grate{this, "gate/grate"};
    Field<BaseAvatar> hero{this, "hero", Hidden};
    Field<Label> introduceTxt{this, "introduceTxt", Hidden}; // what they say
    Field<Label> gpnameTxt{this, "gpnameTxt"}, powerTxt{this, "powerTxt"};
    Field<Sprite> countryFlag{this, "countryFlag"}, unionFlag{this, "unionFlag"};
    Field<Label> countryTxt{this, "countryTxt"}, unnameTxt{this, "unnameTxt"};
    Field<Button> addBtn{this, "addBtn", Hidden}, blackBtn{this, "blackBtn", Hidden}, mailBtn{this, "mailBtn", Hidden};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};

    void show(const std::string& uid, int type);
    void onCreate() override;

private:
    void ask();
    void onRole(const Message& msg);
    void showButtons();
    void showSide();
    int side() const;   // WorldSide
    void open(bool on); // the gate
    std::string eid, name_, alliance_;
    int type_ = Stranger;
    bool open_ = false;
    Replies replies{this, {{CMD.Role_loginr, {this, [this](const Message&) { ask(); }}}}};
};
