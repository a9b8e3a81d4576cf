// The ranking of the land for which the player has signed up. Its coach has sixteen seats, because sixteen players go
// on to the knock-out: the first one drives, and those from the seventeenth on run behind.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "kingwar/signup/LandCoach.h"

class KnightWarLandItem : public BaseBehaviour {
public:
    Field<Sprite> paper{this, "paper"}, rankSign{this, "rankSign"}, model{this, "model"};
    Field<Label> rankTxt{this, "rankTxt"}, nameTxt{this, "nameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Label> cutTxt{this, "cutTxt", Hidden}; // a line after the last rank with a seat
    void show(const KingWarData::LandListInfo& info);
};

class KnightWarLandPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> landSp{this, "landSp"};
    Field<Label> nameTxt{this, "nameTxt"}, ruleTxt{this, "ruleTxt"};
    Field<CountdownLabel> doingTxt{this, "doingTxt"}; // until the ranking is final
    Fields<Sprite> lamp{this, "lamp#", 4};
    Field<LandCoach> coach{this, "coach"};
    Fields<BaseAvatar> runner{this, "runner#", 3, Hidden};
    Field<Label> resultTxt{this, "resultTxt"};
    Field<LoopScrollView<KnightWarLandItem>> scrollView{this, "scrollView"};
    Field<Button> lookBtn{this, "lookBtn"};
    void show(); // also called when the war has moved on
    void onCreate() override;

private:
    void showCoach();
    void onInfo(const Message& msg);
    Around<class KnightWarPanel> knightWarPanel{this};
    Replies replies{this, {
                              {CMD.KingWar_getLandInfo, {this, &KnightWarLandPanel::onInfo}, Replies::State},
                          }};
};
