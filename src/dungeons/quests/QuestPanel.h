// The list of quests, each with how far it is and what it brings: those that can be claimed come first. What is open
// leads to where it is worked on.
#pragma once
#include "core/session/Replies.h"
#include "dungeons/quests/QuestData.h"
#include "pieces/rows/TaskList.h"

// A page of the quest window.
class QuestPanel : public BaseBehaviour {
public:
    Field<TaskList> list{this, "list"};
    void show() { addQuestItems(); }
    void addQuestItems();
    void changed(); // a quest, or many at once: they are shown in the next frame
    void onEnable() override;

    struct QuestCompare {
        static int Compare(const QuestData::QuestInfo& x, const QuestData::QuestInfo& y); // below 0: x comes first
    };

private:
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](auto&) { addQuestItems(); }}}}}; // after a new sign-in
};

// The same in the role's window, which asks for them anew.
class ProfilePanel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> list{this, "list"};

private:
    void refresh();
    Replies replies{this, {
                              {CMD.Quest_getinfo, {this, [this](const Message&) { refresh(); }}, Replies::State},
                              {CMD.Quest_done, {this, [this](const Message&) { refresh(); }}},
                          }};
};
