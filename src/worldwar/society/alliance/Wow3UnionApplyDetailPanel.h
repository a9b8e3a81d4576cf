// Applicants for the player's alliance. Officers accept or refuse them.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/session/Replies.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3UnionApplyDetailItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Button> lookBtn{this, "lookBtn"}, canelBtn{this, "canelBtn"}, okBtn{this, "okBtn"};
    void show(const WorldWarSocietyData::AllianceApplyInfo& info);
    void onCreate() override;

private:
    Around<class Wow3UnionApplyDetailPanel> panel_{this};
    std::string uid_;
};

class Wow3UnionApplyDetailPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<LoopScrollView<Wow3UnionApplyDetailItem>> list{this, "list"};
    Handler<> onClose; // the members may have changed
    void answer(const std::string& uid, std::string_view command);
    void onDisable() override { onClose(); }

private:
    void onList(const Message& msg);
    std::vector<WorldWarSocietyData::AllianceApplyInfo> applicants_;
    Replies replies{this, {
                              {CMD.WorldWar_getApplyList, {this, &Wow3UnionApplyDetailPanel::onList}, Replies::State},
                              {CMD.WorldWar_applyx, {this, [this](const Message&) { replies.ask(); }}}, // new applicant
                          }};
};
