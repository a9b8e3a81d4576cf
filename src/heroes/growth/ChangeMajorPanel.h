// The lead hero's job. Each weapon type has three, which are unlocked with the player's level. The lead hero can change
// to any unlocked job at any time.
//   main->heroes->showChangeMajorPanel(nullptr);
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct weapon_type_change;

// One of the three jobs of the selected weapon type.
class HeroMajorItem : public BaseBehaviour {
public:
    Field<Node> select{this, "select", Hidden}; // marks the selected job
    Field<Sprite> icon{this, "icon"}, lockImg{this, "lockImg", Hidden};
    Field<Label> majorTxt{this, "majorTxt"}, needTxt{this, "needTxt"};
    Field<Button> con{this, ""};
    void show(const weapon_type_change& job, bool selected);
    void onCreate() override;
    int id = 0;

private:
    Around<class ChangeMajorPanel> panel_{this};
};

// Shows the change from the old job to the new one.
class ChangeMajorOKPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Moves> moves{this, ""};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Node> bg{this, "bg"}, kuang1{this, "kuang1"}, kuang2{this, "kuang2"};
    Field<BaseAvatar> avatar1{this, "kuang1/avatar"}, avatar2{this, "kuang2/avatar"};
    Field<Sprite> majorIcon1{this, "kuang1/icon"}, majorIcon2{this, "kuang2/icon"};
    Field<Label> txt1{this, "kuang1/txt"}, txt2{this, "kuang2/txt"};
    Field<Sprite> arrow{this, "arrow"};
    Field<Label> sucTxt{this, "sucTxt"}, defaultTxt{this, "defaultTxt"};
    void show(int now, int old); // now, old: job ids
    void onCreate() override;
};

class ChangeMajorPanel : public BaseBehaviour {
public:
    static constexpr int Types = 5;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"}, currentTxt{this, "currentTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> lockImg{this, "lockImg", Hidden};
    Field<Moves> moves{this, ""};
    Field<Celebration> lightEffect{this, "lightEffect", Hidden};
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"};
    Tabs tabBtn{this, "tabBtn#", std::vector<std::string>(Types)};
    Fields<HeroMajorItem> item{this, "item#", 3, Hidden};
    Field<Label> descTxt{this, "descTxt"}, goodTxt{this, "goodTxt"};
    Field<Label> nowTxt{this, "nowTxt", Hidden};
    Field<Button> lockBtn{this, "lockBtn"}, changeBtn{this, "changeBtn", Hidden};
    Field<ChangeMajorOKPanel> changeOkPanel{this, "changeOkPanel", Hidden};

    void showMajor(const weapon_type_change* job); // null: the first job. Jobs needn't be loaded yet.
    void show(int type, int job);
    void showSelect(int job) { show(_nowMajor, job); }
    void onCreate() override;

private:
    void showJob(const weapon_type_change& job);
    void unlock();
    void change();
    void onJobsBack(const Message& msg);
    void onUnlockBack(int job);
    void onChangeBack(int job, int old);
    Replies replies{this, {{CMD.RoleHero_jobs, {this, &ChangeMajorPanel::onJobsBack}, Replies::State}}};
    int _nowMajor = 1, _nowType = 0; // the selected weapon type and job
};

// Announces a job that was unlocked by a new level.
class NewMajorPanel : public BaseBehaviour {
public:
    Field<Celebration> celebration{this, "celebration"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> title{this, "title"};
    Field<Sprite> majorImg{this, "majorImg"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Button> goBtn{this, "goBtn"}, closeBtn{this, "closeBtn"};
    void show(const weapon_type_change& job);
    void onCreate() override;

private:
    int job_ = 0;
};
