// An adventure at the edge of a fight: somebody waits in a side street and has something to offer. The player tries
// their luck or walks on. Data->of<LeagueWarData>().type says which one it is.
//   eventPanel->show();
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/people/AvatarPanel.h"

struct league_war_event;

class LeagueWarEventPanel : public BaseBehaviour {
public:
    Field<Stage> bg{this, "bg"};
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Sprite> light{this, "light", Hidden}; // around what may be won
    Field<ItemBox> gift{this, "gift", Hidden};  // when it is a thing
    Field<Sprite> sign{this, "sign", Hidden};   // when it is courage or strength
    Field<Sprite> msgSign{this, "msgSign"};     // an adventure, good news, bad news
    Field<Label> showTxt{this, "showTxt"};      // the story
    Field<Gauge> odds{this, "odds"};            // how likely success is
    Field<Sprite> needle{this, "needle"};       // runs over them and stops where luck will have it
    Field<Label> descTxt{this, "descTxt"};      // the chances, then the outcome
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"}, goodBtn{this, "goodBtn", Hidden};

    struct Part;
    static void prepare(Process& process, int event); // its place is painted meanwhile
    void show();
    void reveal(bool success); // how it ends, when luck has decided
    void onCreate() override;
    void onDisable() override;

private:
    void offer(bool open); // the player can choose
    void answer(bool accepts);
    void onInfo(const Message& msg);
    void spin(bool success);
    void lure(const Part& part);
    const league_war_event* event_ = nullptr;
    Field<Moves> luck_{this, "odds"}, entrance_{this, "msgSign"};
};
