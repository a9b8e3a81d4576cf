// The player's quests and their progress. The server replaces a finished quest by the next one of its chain.
#pragma once
#include "core/models/BaseData.h"

struct quest_info;

class QuestData : public BaseData {
public:
    struct QuestInfo {
        int id = 0;
        int num = 0, max = 0;             // progress, and what is needed
        int state = 0;                    // 1: done, the reward can be claimed
        int nextid = 0;                   // the id that replaces this one; 0: the chain has ended
        const quest_info* info = nullptr; // null: the design data don't have this quest
    };
    Property<JsonValue> list{this, "list"};
    std::map<int, QuestInfo> questList;
    Property<int> doneCount{this, "doneCount"}; // red dot: number of rewards to claim

    void init();                            // call this after a reply has filled list
    QuestInfo updateQuest(QuestInfo quest); // Replaces the quest by nextid, which it returns; 0: chain ended.
    int getDoneCount() const;
    const QuestInfo* getDoneQuest() const; // null: none is done
};
BOOST_DESCRIBE_STRUCT(QuestData::QuestInfo, (), (id, num, max, state, nextid))
