// A player without a faction chooses one of the three here. Leaving the choice to chance brings a reward.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct league_info;

// Shows the faction that was chosen by chance.
class LeagueSuccessPanel : public BaseBehaviour {
public:
    Field<Celebration> celebration{this, "celebration"};
    Field<Label> title{this, "title"};
    Field<Sprite> icon{this, "icon"};
    Field<Label> descTxt{this, "descTxt"};
    Field<GiftLine> grid{this, "grid"};
    Field<Button> backBtn{this, "backBtn"}, okBtn{this, "okBtn"};
    void show(const league_info& info);
    void onCreate() override;
};

// One of the three factions: its flag, a figure in its clothes, and its description.
class LeagueChoiceItem : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"};
    Field<Button> whole{this, "cloth"}; // a tap on the cloth does the same as joinBtn
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"};
    Field<Button> joinBtn{this, "joinBtn"};
    void show(const league_info& info);
};

class LeagueSelectPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Fields<LeagueChoiceItem> btn{this, "btn#", 3}; // in the order of the factions' ids
    Field<Label> defaultTxt{this, "defaultTxt"};
    Field<GiftLine> grid{this, "grid"}; // the reward for leaving the choice to chance
    Field<Button> autoBtn{this, "autoBtn"};
    Field<LeagueSuccessPanel> success{this, "success", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void choose(int id);
    void join(int id); // 0: chosen by chance
    void joined(int id, bool byChance);
    void wander(int id); // a light moves from flag to flag, slower and slower, and stops at this one
    void light(int id);  // 0: lights all flags
    void onReturn(const Message& msg);
    Replies replies{this, {{CMD.Role_loginr, {this, &LeagueSelectPanel::onReturn}}}};
};
