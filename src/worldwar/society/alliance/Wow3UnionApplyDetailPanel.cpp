#include "worldwar/society/alliance/Wow3UnionApplyDetailPanel.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "worldwar/society/WorldSocietyHub.h"

void Wow3UnionApplyDetailItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->worldSociety->showWow3InformationPanel(uid_); }};
    okBtn->onClick = {this, [this] { panel_->answer(uid_, CMD.WorldWar_agree); }};
    canelBtn->onClick = {this, [this] { panel_->answer(uid_, CMD.WorldWar_reject); }};
}

void Wow3UnionApplyDetailItem::show(const WorldWarSocietyData::AllianceApplyInfo& info) {
    uid_ = info.uid;
    nameTxt->set(tr("Wow3UnionApplyDetailItem.nameTxt", plain(info.role_name)));
}

void Wow3UnionApplyDetailPanel::onList(const Message& msg) {
    applicants_ = msg.as<std::vector<WorldWarSocietyData::AllianceApplyInfo>>("list");
    list->update(applicants_);
}

void Wow3UnionApplyDetailPanel::answer(const std::string& uid, std::string_view command) {
    auto done = [this, uid](const Message&) {
        std::erase_if(applicants_, [&](auto& one) { return one.uid == uid; });
        list->update(applicants_);
    };
    Socket->AskInTurn(command, {{"uid", uid}}, {this, done});
}
