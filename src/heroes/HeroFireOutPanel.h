// Asks whether a hero shall be dismissed, with all that comes back for them. It opens when the server has told that.
//   Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};
//   fireOutPanel->onSold = {this, &NewFormationPanel::sold}; // the answer, after the hero has gone
//   fireOutPanel->show(*hero);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/GameSocket.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"

class HeroFireOutPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // the way on which they leave
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> getTxt{this, "getTxt"}; // what stands above the returns
    Field<ItemGrid> rewards{this, "rewards"};
    Field<Button> backBtn{this, "backBtn"}, okBtn{this, "okBtn"};
    GameSocket::SocketCallback onSold;
    void show(const HeroInfo& who);
    void onCreate() override;

private:
    void open(const HeroInfo& who, std::string_view returns);
    void sell();
    int pid_ = 0, master_ = 0; // who is named
};
