// The player's contacts in the world war, each at a window of one tower; blocked players are behind closed shutters.
// Selected ones have a lamp. The player can write to contacts, and the buttons at the bottom apply to all selected
// ones.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3firendItem : public BaseBehaviour {
public:
    Field<Sprite> window{this, "window"};
    Field<Animation> hero{this, "view/hero"};
    Field<Sprite> shutter{this, "shutter", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, fightTxt{this, "fightTxt"};
    Field<Button> boxBtn{this, "boxBtn"}; // opens the card
    Field<Toggle> checkBoxBtn{this, "checkBoxBtn"};
    Field<Sprite> gou{this, "checkBoxBtn/gou"}; // the lamp of a selected one
    void show(const WorldWarSocietyData::GetContactInfo& info, bool blocked);
    void leave(bool shuts); // animation after removing: a wave, or closing shutters
    void onCreate() override;

private:
    void light(bool on);
    void choose(bool on);
    WorldWarSocietyData::GetContactInfo _info;
    bool blocked_ = false;
};

class Wow3FirendPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", ""}}; // contacts, blocked players
    Field<DynamicScrollView<Wow3firendItem>> list{this, "list"};
    Field<Button> delBtn{this, "delBtn"}, blackBtn{this, "blackBtn"};             // for contacts
    Field<Button> remBtn{this, "remBtn", Hidden}, addBtn{this, "addBtn", Hidden}; // for blocked players

    void show(); // opens the tab of contacts
    void onCreate() override;

private:
    enum Tab { Contacts, Blocked };
    enum Change { On = 1, Off };
    void turnTo(int tab);
    void ask();
    void change(std::string_view command, Change to, const char* done);
    Anew anew{this, [this] { ask(); }};
};
