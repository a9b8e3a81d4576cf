// An event after a fight: somebody in a side street makes an offer, and the player accepts the risk or walks on.
// Data->of<LeagueWarData>().type is the id of the event.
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
    Field<Sprite> light{this, "light", Hidden}; // around the possible reward
    Field<ItemBox> gift{this, "gift", Hidden};  // if the reward is an item
    Field<Sprite> sign{this, "sign", Hidden};   // if the reward is morale or damage
    Field<Sprite> msgSign{this, "msgSign"};     // an offer, good news or bad news
    Field<Label> showTxt{this, "showTxt"};      // the story
    Field<Gauge> odds{this, "odds"};            // chance of success
    Field<Sprite> needle{this, "needle"};       // runs along odds and stops at the result
    Field<Label> descTxt{this, "descTxt"};      // the chances, later the outcome
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"}, goodBtn{this, "goodBtn", Hidden};

    struct Part;
    static void prepare(Process& process, int event); // paints the scene of the event in advance
    void show();
    void reveal(bool success); // shows the outcome
    void onCreate() override;
    void onDisable() override;

private:
    void offer(bool open); // true: the player can choose
    void answer(bool accepts);
    void onInfo(const Message& msg);
    void spin(bool success);
    void lure(const Part& part);
    const league_war_event* event_ = nullptr;
    Field<Moves> luck_{this, "odds"}, entrance_{this, "msgSign"};
};
