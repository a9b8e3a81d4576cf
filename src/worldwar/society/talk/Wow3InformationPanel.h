// The card of another player: they look down from the wall above their gate and say their own introduction. The gate is
// open for allies; the cloths show country and alliance.
//   main->worldSociety->showWow3InformationPanel(uid);
#pragma once
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

class Wow3InformationPanel : public BaseBehaviour {
public:
    enum Type { Stranger = 1, Contact, Blocked }; // Contact, Blocked: opened from the list with that name
    Field<Stage> stage{this, "stage"};
    Fields<Sprite> roof{this, "roof#", 2}; // coloured by side()
    Field<Sprite> grate{this, "gate/grate"};
    Field<BaseAvatar> hero{this, "hero", Hidden};
    Field<Label> introduceTxt{this, "introduceTxt", Hidden}; // the introduction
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
    void open(bool on); // opens or closes the gate
    std::string eid, name_, alliance_;
    int type_ = Stranger;
    bool open_ = false;
};
