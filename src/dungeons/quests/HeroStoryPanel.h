// Stories of heroes. The player gets a reward for reading one, and then the next one opens.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"
#include "pieces/people/MovieAvatar.h"

struct hero_info;

// A hero's story with its reward.
class HeroStoryDetailPanel : public BaseBehaviour {
public:
    Field<Sprite> land{this, "land"}, ring{this, "ring"}, titleImg{this, "titleImg"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    Field<MovieAvatar> avatar{this, "avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"};
    Fields<Label> txt{this, "grid/txt#", 6};
    Field<Label> descTxt{this, "descTxt"};
    Fields<ItemBox> item{this, "items/item#", 4, Hidden};
    Field<Button> okBtn{this, "okBtn"};
    void show(const hero_info& info);
    void onCreate() override;

private:
    void jump();
    const hero_info* _info = nullptr;
};

class HeroStoryScrollItem : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"}; // a picture of the hero's home
    Field<HeroBox> hero{this, "hero"};
    Field<Button> heroBtn{this, "hero"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<Button> openBtn{this, "openBtn"};
    void show(const hero_info* info);
    const hero_info& heroInfo() const { return *heroInfo_; }
    void onCreate() override;

private:
    Link<HeroStoryDetailPanel> panel_{this};
    const hero_info* heroInfo_ = nullptr;
};

class HeroStoryPanel : public BaseBehaviour {
public:
    Field<Label> defaultTxt{this, "defaultTxt"}, countTxt{this, "countTxt"};
    Field<DynamicScrollView<HeroStoryScrollItem>> list{this, "list"};
    Field<HeroStoryDetailPanel> panel{this, "panel", Hidden};

private:
    void onNews(const Message& msg);
    void onReward(const Message& msg);
    void showCount();
    Replies replies{this, {
                              {CMD.RoleScout_getHeroNews, {this, &HeroStoryPanel::onNews}, Replies::State},
                              {CMD.RoleScout_getHeroReward, {this, &HeroStoryPanel::onReward}},
                          }};
};
