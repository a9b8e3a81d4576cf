// The first page of the player's faction: its king, what the king has written, the hours of its war, and the doors to
// the court, the prayer, the boss hunt, the goddesses and the war. Except for the war, each door opens a page on top of
// this one.
//
//   main->factions->showPage(LeaguePage::Goddesses); // opens the faction with that page
#pragma once
#include "core/lists/DropDown.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/TipsManager.h"
#include "core/session/Anew.h"
#include "factions/FactionsHub.h"
#include "factions/court/LeagueHonorPanel.h"
#include "factions/goddess/LeagueGodnessPanel.h"
#include "factions/goddess/LeagueHunterPanel.h"
#include "factions/goddess/LeagueWelfarePanel.h"
#include "hub/town/IndexPanel.h"

// Here the king edits the description of the faction.
class LeagueEditPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Label> nameHint{this, "paper/nameHint"}, shortHint{this, "paper/shortHint"}, toloHint{this, "paper/toloHint"},
        descHint{this, "paper/descHint"};
    Field<Input> nameTxt{this, "paper/nameTxt"}, shortTxt{this, "paper/shortTxt"};
    Field<DropDown> selectBtn{this, "paper/selectBtn"}; // kind of the members' chat group outside the game
    Field<Input> toloTxt{this, "paper/toloTxt"}, descTxt{this, "paper/descTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, saveBtn{this, "saveBtn"};
    void show();
    void onCreate() override;

private:
    void save();
    std::vector<std::string> kinds_;
};

class LeagueInfoPanel : public BaseBehaviour {
public:
    static constexpr int doors = 5, war = 4; // court, prayer, hunt, goddesses, war

    Field<Sprite> logo{this, "logo"};
    Field<Label> nameTxt{this, "nameTxt"}, shortTxt{this, "shortTxt"}, kingTxt{this, "kingTxt"},
        leagueWarTimeTxt{this, "leagueWarTimeTxt"};
    Fields<Button> btn{this, "btn#", doors};
    Fields<Node> view{this, "btn#/view", doors}; // a small view of the page behind the door
    Field<Sprite> court{this, "btn1/view/court"}, throne{this, "btn1/view/throne"}, tower{this, "btn3/view/tower"};
    Fields<Sprite> frame{this, "btn#/frame", doors}, sign{this, "btn#/sign", doors};
    Field<Animation> host{this, "host"}; // a figure of the faction
    Fields<TipSign> tip{this, "btn#/tip", doors, Hidden};
    Fields<LockSign> lock{this, "btn#/lock", doors, Hidden}; // shows the level at which the door opens
    Field<Label> descTxt{this, "descTxt"}, toloTxt{this, "toloTxt", Hidden};
    Field<Button> editBtn{this, "editBtn", Hidden};

    Field<LeagueEditPanel> editPanel{this, "editPanel", Hidden};
    Field<LeagueHonorPanel> honorPanel{this, "honorPanel", Hidden};
    Field<LeagueWelfarePanel> welfarePanel{this, "welfarePanel", Hidden};
    Field<LeagueHunterPanel> hunterPanel{this, "hunterPanel", Hidden};
    Field<LeagueGodnessPanel> godnessPanel{this, "godnessPanel", Hidden};

    void turnTo(LeaguePage page); // opens the page when the server has sent the faction's state
    void showCourt(int type);     // opens the court at once; type: see LeagueHonorPanel::show
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void closePages();
    void ask();
    void onInfo(const Message& msg);
    void dress();
    void showDots();
    void askHours();
    void showHours();
    void enter(LeaguePage page); // a tap on the door; refused below its level
    void open(LeaguePage page);
    void toWar();
    Around<class LeaguePanel> page_{this};
    LeaguePage next_ = LeaguePage::None;
    Replies replies{this, {{CMD.League_getinfo, {this, &LeagueInfoPanel::onInfo}}}};
    Anew anew{this, [this] { ask(); }};
};
