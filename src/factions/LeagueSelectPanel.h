// Who has no faction yet chooses one of the three here, or leaves it to chance and is rewarded for that.
#pragma once
#include "core/session/Replies.h"
#include "items/ItemBox.h"

struct league_info;

// What chance has chosen.
class LeagueSuccessPanel : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> descTxt{this, "descTxt"};
    Fields<ItemBox> item{this, "item#", 6};
    Field<Button> backBtn{this, "backBtn"}, okBtn{this, "okBtn"};
    void show(const league_info& info);
    void onCreate() override;
};

// One of the three: what it stands for.
class LeagueChoiceItem : public BaseBehaviour {
public:
    Field<Sprite> flag{this, "flag"};
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"};
    Field<Button> joinBtn{this, "joinBtn"};
    void show(const league_info& info);
};

class LeagueSelectPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Fields<LeagueChoiceItem> btn{this, "btn#", 3}; // by the id of the faction
    Field<Label> defaultTxt{this, "defaultTxt"};
    Fields<ItemBox> itembox{this, "itembox#", 6}; // for who trusts to chance
    Field<Button> autoBtn{this, "autoBtn"};
    Field<LeagueSuccessPanel> success{this, "success", Hidden};
    void onCreate() override;
    void onEnable() override;

private:
    void choose(int id);
    void join(int id); // 0: by chance
    void joined(int id, bool byChance);
};
