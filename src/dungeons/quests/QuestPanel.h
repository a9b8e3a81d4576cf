// The list of quests, each with how far it is and what it brings: those that can be claimed come first. What is open
// leads to where it is worked on.
#pragma once
#include "core/panels/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "dungeons/quests/QuestData.h"
#include "items/ItemBox.h"

class QuestScrollItem : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"}, icon{this, "icon"};
    Field<Label> typeTxt{this, "typeTxt"}, titleTxt{this, "titleTxt"}, questTxt{this, "questTxt"};
    Field<Grid> rewards{this, "rewards"};
    Field<Label> undoneTxt{this, "undoneTxt", Hidden}; // nowhere to go for this one
    Field<Button> goBtn{this, "goBtn", Hidden}, awardBtn{this, "awardBtn", Hidden};
    void show(const QuestData::QuestInfo& quest);
    void onCreate() override;

private:
    Template<SmallIconItem> smallIcon_{"smallIcon"};
    QuestData::QuestInfo quest_;
};
using QuestScrollView = DynamicScrollView<QuestScrollItem>;

// A page of the quest window.
class QuestPanel : public BaseBehaviour {
public:
    Field<QuestScrollView> list{this, "list"};
    void show() { addQuestItems(); }
    void addQuestItems();
    void onEnable() override;

    struct QuestCompare {
        static int Compare(const QuestData::QuestInfo& x, const QuestData::QuestInfo& y); // below 0: x comes first
    };

private:
};

// The same in the role's window, which asks for them anew.
class ProfilePanel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<QuestScrollView> list{this, "list"};
    void onEnable() override;

private:
    void refresh();
    Replies replies{this, {
                              {CMD.Quest_getinfo, {this, [this](const Message&) { refresh(); }}},
                              {CMD.Quest_done, {this, [this](const Message&) { refresh(); }}},
                          }};
};
