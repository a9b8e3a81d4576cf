// A log of the player's fights, with the change of place in each. The arena and the ladder have one each; every fight
// can be watched again.
//
//   class ArenaReplayListPanel : public FightLog { // requests the fights whenever it is shown
//   public:
//       ArenaReplayListPanel() : FightLog(CMD.Ladder_getFightList) {}
//   };
#pragma once
#include "arena/ArenaData.h"
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "pieces/rows/CombatLogItem.h"

// A fight in the log, with an arrow up if the player gained places, or down if places were lost.
class ReplayListScrollItem : public CombatLogItem {
public:
    Field<Sprite> upSign{this, "upSign", Hidden};
    Field<Label> rankTxt{this, "rankTxt"}; // number of places gained or lost
    void show(const ArenaData::ReplayList& log);
};

class FightLog : public BaseBehaviour { // the base of both logs
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<LoopScrollView<ReplayListScrollItem>> list{this, "list"};
    void onEnable() override;

protected:
    explicit FightLog(std::string_view command) : command_(command) {}

private:
    void onFights(const Message& msg) { list->update(msg.as<std::vector<ArenaData::ReplayList>>("list")); }
    std::string_view command_;
    Replies replies{this, {{command_, {this, &FightLog::onFights}}}};
};
