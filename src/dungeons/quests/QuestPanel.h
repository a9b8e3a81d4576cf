// The list of quests with progress and rewards; quests whose reward can be claimed come first. For an open quest, a
// button leads to the place where the player can work on it.
#pragma once
#include "core/session/Replies.h"
#include "dungeons/quests/QuestData.h"
#include "pieces/rows/TaskList.h"

// The first page of the quest window.
class QuestPanel : public BaseBehaviour {
public:
    Field<TaskList> list{this, "list"};
    void show() { addQuestItems(); }
    void addQuestItems();
    void changed(); // call this after a change; several in one frame cause only one update
    void onCreate() override;
    void onEnable() override;

    struct QuestCompare {
        static int Compare(const QuestData::QuestInfo& x, const QuestData::QuestInfo& y); // below 0: x comes first
    };

private:
    Replies replies{this, {{CMD.Role_getInfo, {this, [this](auto&) { addQuestItems(); }}}}}; // after a new sign-in
};

// The same list in the lead hero's window. It asks the server for the quests when it opens.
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
