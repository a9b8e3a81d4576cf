// Quests and how far they are. The server leads each chain: what is done gives way to the next.
#pragma once
#include "core/models/BaseData.h"

struct quest_info;

class QuestData : public BaseData {
public:
    struct QuestInfo {
        int id = 0;
        int num = 0, max = 0;             // so far; needed
        int state = 0;                    // 1: done, and its award waits
        int nextid = 0;                   // what it becomes; 0: the chain has ended
        const quest_info* info = nullptr; // the row; null: there is none
    };
    Property<JsonValue> list{this, "list"};
    std::map<int, QuestInfo> questList;
    Property<int> doneCount{this, "doneCount"}; // red dot: awards that wait

    void init();                            // after a reply has filled it
    QuestInfo updateQuest(QuestInfo quest); // gives back what it has become
    int getDoneCount() const;
    const QuestInfo* getDoneQuest() const; // null: none
};
BOOST_DESCRIBE_STRUCT(QuestData::QuestInfo, (), (id, num, max, state, nextid))
