// Asks whether to dismiss a hero, and tells what all others lose and what the player gets back. It opens with the
// server's answer.
//   Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};
//   fireOutPanel->onSold = {this, &NewFormationPanel::sold}; // called with the answer when the hero is gone
//   fireOutPanel->show(*hero);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/GameSocket.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"

class HeroFireOutPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // the road on which the hero leaves
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> comboTxt{this, "comboTxt", Hidden}; // which combos end
    Field<Label> bonusTxt{this, "bonusTxt", Hidden}; // the bonus for grown heroes falls
    Field<Label> getTxt{this, "getTxt"};             // the line above what the player gets back
    Field<ItemGrid> rewards{this, "rewards"};
    Field<Button> backBtn{this, "backBtn"}, okBtn{this, "okBtn"};
    GameSocket::SocketCallback onSold;
    void show(const HeroInfo& who);
    void onCreate() override;

private:
    void open(const HeroInfo& who, std::string_view returns);
    void sell();
    int pid_ = 0, master_ = 0; // the hero in question; master_ is 1 for the lead hero
};
