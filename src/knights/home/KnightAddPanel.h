// The applicants to the player's order, who wait before its door.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/models/DataManager.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

class KnightAddScrollItem : public BaseBehaviour {
public:
    Field<BaseAvatar> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> lookBtn{this, ""}; // opens the player's card
    Field<Button> canelBtn{this, "canelBtn"}, okBtn{this, "okBtn"};
    void show(const KnightData::MemberInfo& info);
    void walkFrom(Vec2 place); // on the canvas
    void onCreate() override;
    void onUpdate() override;

private:
    Around<class KnightAddPanel> panel_{this};
    std::string uid_, model_;
};

class KnightAddPanel : public BaseBehaviour {
public:
    enum Answer { Agree = 1, Refuse };
    Field<Stage> stage{this, "stage"};
    Field<KnightBadge> badge{this, "badge"};
    Field<Sprite> door{this, "door", Hidden}; // open, while somebody comes in
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<LoopScrollView<KnightAddScrollItem>> list{this, "list"};
    Fields<BaseAvatar> guest{this, "guest#", 4, Hidden}; // those who go, into the house or back to the road
    void answer(const std::string& uid, Answer answer);
    void onDisable() override;

private:
    void onList(const Message& msg);
    void onNotify(const Message& msg);
    void answered(const std::string& uid, Answer answer);
    void leave(Vec2 from, const std::string& model, Answer answer);
    void openDoor(); // for a moment
    void shutDoor();
    std::vector<KnightData::MemberInfo> applicants_;
    size_t gone_ = 0; // how many have left since the panel was made
    Replies replies{this, {
                              {CMD.Union_getApplyList, {this, &KnightAddPanel::onList}, Replies::State},
                              {CMD.Union_notify, {this, &KnightAddPanel::onNotify}},
                          }};
    Bindings bindings{this,
        [this](auto& bind) { bind(Data->of<KnightData>().short_name, {this, &KnightAddPanel::showBadge}, AtOnce); }};
    void showBadge(const std::string& name) { badge->show(name); }
};
