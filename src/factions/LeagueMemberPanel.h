// The members of the player's faction, and its log.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "factions/LeagueData.h"
#include "pieces/rows/MemberRow.h"

class LeagueMemberScrollItem : public MemberRow {
public:
    void show(const LeagueData::MemberInfo& info);
};
using LeagueMemberScrollView = LoopScrollView<LeagueMemberScrollItem>;

class LeagueMemberPanel : public BaseBehaviour {
public:
    Fields<Label> txt{this, "heads/txt#", 4}; // headings of the columns
    Field<LeagueMemberScrollView> list{this, "list"};

private:
    void onMembers(const Message& msg);
    Replies replies{this, {{CMD.League_getMembers, {this, &LeagueMemberPanel::onMembers}, Replies::State}}};
};

class LeagueMessageScrollItem : public BaseBehaviour {
public:
    Field<Label> showTxt{this, "showTxt"};
    void show(const LeagueData::Message& line) { showTxt->set("[A8442C]" + line.time + "[-]   " + line.msg); }
};
using LeagueMessageScrollView = DynamicScrollView<LeagueMessageScrollItem>;

// The chronicle: a scroll on the wall of the keep, which winds from roll to roll. A herald shows it to the people.
class LeagueMessagePanel : public BaseBehaviour {
public:
    Field<LeagueMessageScrollView> list{this, "list"};
    Field<Sprite> sheet{this, "sheet"}, people{this, "people"};
    Field<Animation> herald{this, "herald"};
    void onEnable() override;

private:
    void onLogs(const Message& msg);
    Replies replies{this, {{CMD.League_getLogs, {this, &LeagueMessagePanel::onLogs}, Replies::State}}};
};
