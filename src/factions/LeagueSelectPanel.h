// Who has no faction yet chooses one of the three here, or leaves it to chance and is rewarded for that.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

struct league_info;

// What chance has chosen: its flag is raised.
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

// One of the three: its flag, somebody who belongs to it, and what it stands for.
class LeagueChoiceItem : public BaseBehaviour {
public:
    Field<Sprite> cloth{this, "cloth"};
    Field<Button> whole{this, "cloth"}; // as good as its button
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
    Fields<LeagueChoiceItem> btn{this, "btn#", 3}; // by the id of the faction
    Field<Label> defaultTxt{this, "defaultTxt"};
    Field<GiftLine> grid{this, "grid"}; // for who trusts to chance
    Field<Button> autoBtn{this, "autoBtn"};
    Field<LeagueSuccessPanel> success{this, "success", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void choose(int id);
    void join(int id); // 0: by chance
    void joined(int id, bool byChance);
    void wander(int id); // a light goes from flag to flag, slower and slower, and stays there
    void light(int id);  // 0: all
};
