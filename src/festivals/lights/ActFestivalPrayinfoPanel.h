// The jetty from which players send up lights with their prayers.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "festivals/Purse.h"
#include "festivals/lights/GrantedWishes.h"
#include "festivals/lights/Lights.h"
#include "pieces/forward.h"
#include "pieces/rows/RollingLog.h"

class ActFestivalPrayinfoPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Lights> lights{this, "lights"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};

    Field<Node> wish{this, "wish"}; // the large light above the player
    Field<BaseAvatar> own{this, "own"};
    Fields<BaseAvatar> guest{this, "guest#", 10};
    Field<Label> qipaoTxt{this, "qipaoTxt"};
    Field<Node> sky{this, "sky"}; // new lights rise here
    Field<RollingLog> tipsGrid{this, "tipsGrid"};

    Field<Node> shore{this, "shore"}; // the shore with the next lanterns
    Field<Button> buttonBtn1{this, "buttonBtn1"}, buttonBtn2{this, "buttonBtn2"};
    Field<GrantedWishes> granted{this, "granted", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void gatherGuests();
    void pray(int type);
    void onPrayed(int type, const Message& msg);
    void release(int many);
    void lookUp();
    void lookDown();
    void showRest(float fade);
    void offerAgain();
    void cheer();
    void calm();
    void showLog(const Message& msg);
    Around<class ActFestivalPanel> festivalPanel_{this};
    Pool<Sprite> rising_;
    std::map<std::string, int64_t> before_; // how much the player had of each item before the prayer
    Replies replies{this, {
                              {CMD.ActFestival_prayinfo, {this, &ActFestivalPrayinfoPanel::showLog}, Replies::State},
                          }};
};
