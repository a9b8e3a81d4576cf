// The player's fights with what each did to their place. The arena and the ladder each have such a log; every fight in
// it can be watched again.
//
//   class ArenaReplayListPanel : public FightLog { // asks for its fights whenever it is shown
//   public:
//       ArenaReplayListPanel() : FightLog(CMD.Ladder_getFightList) {}
//       const Fights& read(Json list) override { … } // into the model
//   };
#pragma once
#include "arena/ArenaData.h"
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "pieces/rows/CombatLogItem.h"

// One of them. A place that was won points up, one that was lost down.
class ReplayListScrollItem : public CombatLogItem {
public:
    Field<Sprite> upSign{this, "upSign", Hidden};
    Field<Label> rankTxt{this, "rankTxt"}; // so many places
    void show(const ArenaData::ReplayList& log);
};

class FightLog : public BaseBehaviour { // what both panels have
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<LoopScrollView<ReplayListScrollItem>> list{this, "list"};
    void onEnable() override;

protected:
    using Fights = std::vector<ArenaData::ReplayList>;
    explicit FightLog(std::string_view command) : command_(command) {}
    virtual const Fights& read(Json list) = 0;

private:
    std::string_view command_;
    Replies replies{this, {{command_, {this, [this](const Message& msg) { list->fill(read(msg.data()["list"])); }}}}};
};
