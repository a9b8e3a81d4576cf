#include "knights/home/KnightInvitePanel.h"
#include "core/lists/RecordKey.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "hub/IndexMain.h"
#include "knights/KnightHead.h"
#include "knights/KnightsHub.h"

void KnightInviteItem::onCreate() {
    rejectBtn->calm = true; // they may never ask again
    okBtn->onClick = {this, [this] { panel_->accept(id_); }};
    rejectBtn->onClick = {this, [this] { panel_->reject(id_); }};
}

void KnightInviteItem::show(const KnightData::InviteInfo& info) {
    if (!id_.empty() && id_ != info.id) node().renew(); // the others move up when one has gone
    id_ = info.id;
    node().record = recordKey(id_);
    shortName->show(info.short_name);
    nameTxt->set(KnightHead::inOneLine(info.name));
    levelTxt->set(tr("KnightInviteItem.levelTxt", info.level));
    numTxt->set(tr("KnightInviteItem.numTxt", info.num, info.max));
}

void KnightInvitePanel::onList(const Message& msg) {
    const auto all = msg.as<std::vector<KnightData::InviteInfo>>("list");
    const size_t shown = std::min(all.size(), item.size());
    constexpr float apart = 170;
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(i < shown);
        if (i >= shown) continue;
        item[i].show(all[i]);
        item[i].node().moveTo(inMiddle(i, shown, {apart, 0}));
    }
    noneTxt->setActive(shown == 0);
    moreTxt->setActive(all.size() > shown);
    moreTxt->set(tr("KnightInvitePanel.moreTxt", all.size() - shown));
}

void KnightInvitePanel::onBeInvited(const Message&) { // another invitation, which is shown at once
    Data->role->union_invite.update(0);
    replies.ask();
}

void KnightInvitePanel::accept(const std::string& id) {
    auto accepted = [](const Message& msg) { main->knights->accepted(msg.data()["id"].text()); };
    Socket->Ask(CMD.Union_accept, {{"id", id}}, {this, accepted});
}

void KnightInvitePanel::reject(const std::string& id) {
    auto rejected = [this](const Message&) {
        auto& waiting = Data->of<KnightData>().invite_num;
        waiting.update(std::max(0, waiting - 1));
        replies.ask();
    };
    Socket->AskInTurn(CMD.Union_reject, {{"id", id}}, {this, rejected});
}
