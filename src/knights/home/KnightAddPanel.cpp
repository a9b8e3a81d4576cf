#include "knights/home/KnightAddPanel.h"
#include "core/models/DataManager.h"
#include "data/HeroConstants.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

void KnightAddScrollItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    okBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Agree); }};
    canelBtn->onClick = {this, [this] { panel_->answer(uid_, KnightAddPanel::Refuse); }};
}

void KnightAddScrollItem::show(const KnightData::MemberInfo& info) {
    uid_ = info.uid;
    icon->show(info.mod, info.quality);
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(tr("KnightAddScrollItem.levelTxt", info.level));
    cpiTxt->set(tr("KnightAddScrollItem.cpiTxt", info.cpi));
}

void KnightAddPanel::onEnable() { Socket->Send(CMD.Union_getApplyList); }

void KnightAddPanel::onList(const Message& msg) {
    Data->knight->initAddInfo(msg.data()["list"]);
    list->update(Data->knight->addList);
    showGuests();
}

void KnightAddPanel::showGuests() {
    auto& all = Data->knight->addList;
    waiting_.clear();
    for (size_t i = 0; i < guest.size(); ++i) {
        guest[i].setActive(i < all.size());
        if (i >= all.size()) continue;
        waiting_.push_back(all[i].uid);
        guest[i].show(all[i].mod);
        guest[i].changeDirect = i < guest.size() / 2 ? BaseAvatar::Right : BaseAvatar::Left;
    }
}

void KnightAddPanel::answer(const std::string& uid, Answer answer) {
    Socket->AskInTurn(CMD.Union_check, {{"uid", uid}, {"type", int(answer)}},
        {this, [this, uid](const Message&) { answered(uid); }});
}

void KnightAddPanel::answered(const std::string& uid) {
    std::erase_if(Data->knight->addList, [&](auto& one) { return one.uid == uid; });
    list->update(Data->knight->addList);
    showGuests();
}
