// Chooses the player's profile picture: a hero's head, or one of some special pictures.
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"

class HeadPicturePanel;

struct HeadPicture {
    int hero = 0;     // 0: a special picture
    std::string name; // name of the model or picture
    bool operator==(const HeadPicture&) const = default;
};

class HeadPictureItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<HeroBox> heroBox{this, "heroBox"};
    Field<Node> selectSign{this, "selectSign", Hidden};
    Field<Label> defaultSign{this, "defaultSign", Hidden}; // marks the picture that every player has at first
    void show(int heroId);
    void show(const std::string& name);
    void select(bool on);
    void onCreate() override;
    const HeadPicture& id() const { return id_; }

private:
    Around<HeadPicturePanel> panel{this};
    HeadPicture id_;
};

class HeadPicturePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, defaultTxt1{this, "defaultTxt1"};
    Field<DynamicScrollView<HeadPictureItem>> scrollView{this, "scrollView"};
    Field<Label> defaultTxt2{this, "defaultTxt2"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> okBtn{this, "okBtn", Hidden}; // stands where the heads end, so it comes with them
    void show();
    void select(const HeadPicture& head);
    void onCreate() override;
    void onEnable() override { chosen.clear(); }

private:
    void save();
    void onGetMod(const Message& msg);
    Replies replies{this, {{CMD.Role_getmod, {this, &HeadPicturePanel::onGetMod}, Replies::State}}};
    Choice<HeadPicture> chosen;
    int default_id = 0;
};
