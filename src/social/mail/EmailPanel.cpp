#include "social/mail/EmailPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/standOut.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "pieces/ItemBox.h"

// --- a letter in the list ---

void EmailScrollItem::onCreate() {
    openedImg->set("letterRead");
    fileSign->set("gift");
    itself->onClick = openBtn->onClick = {this, [this] { panel_->open(id_); }};
}

void EmailScrollItem::show(const EmailData::Mail& mail) {
    id_ = mail.id;
    nameTxt->set(mail.title);
    timeTxt->set(StringUtil::ago(Data->role->now() - mail.time));
    bool done = mail.state != EmailData::New && !mail.hasGift();
    newImg->set(mail.state == EmailData::New ? "letterSealed" : "letterOpened");
    newImg->setActive(!done);
    openedImg->setActive(done);
    fileSign->setActive(mail.hasGift());
}

// --- an open letter ---

void EmailDetailPanel::onCreate() { okBtn->onClick = {this, &EmailDetailPanel::confirm}; }

void EmailDetailPanel::show(const EmailData::Mail& mail) {
    id_ = mail.id;
    title->set(mail.title);
    contentTxt->set(mail.content);
    auto items = ResInfo::str2itemList(mail.attachment);
    gifts->setActive(!items.empty());
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(i < items.size());
        if (i < items.size()) item[i].show(items[i], ItemBox::InFull);
    }
    attachTxt->setActive(!items.empty());
    attachTxt->set(tr("EmailDetailPanel.attachTxt", items.size()));
    bool claimed = !mail.attachment.empty() && !mail.hasGift();
    okTxt->set(tr(claimed ? "EmailDetailPanel.claimed" : mail.hasGift() ? "EmailDetailPanel.claim" : "BtnEnsure"));
    okBtn->enable(!claimed);
    setActive(true);
}

void EmailDetailPanel::confirm() {
    auto* mail = Data->of<EmailData>().find(id_);
    if (mail && mail->hasGift()) panel_->claim(id_);
    setActive(false);
}

// --- the mailbox ---

void EmailPanel::onCreate() { batchBtn->onClick = {this, &EmailPanel::batch}; }

void EmailPanel::ask() { replies.ask(); }

// Another letter may come while the list is still loading, so only the newest request counts.
void EmailPanel::onNew(const Message&) { Socket->AskNewest(CMD.RoleEmail_getlist, {}, {}); }

void EmailPanel::onList(const Message& msg) {
    Data->of<EmailData>().msgList = msg.as<std::vector<EmailData::Mail>>("list");
    Data->role->email.update(0); // all are seen
    showMails();
}

static bool hasGifts() {
    return std::ranges::any_of(Services::Data->of<EmailData>().msgList, &EmailData::Mail::hasGift);
}

void EmailPanel::showMails() {
    auto& mails = Data->of<EmailData>().msgList;
    list->update(mails);
    countTxt->set(tr("EmailPanel.countTxt", mails.size()));
    countTxt->setActive(!mails.empty()); // the list itself says that it is empty
    batchBtn->enable(!mails.empty());    // it also puts away what was claimed before
    standOut(*batchBtn, hasGifts());
}

void EmailPanel::open(int id) {
    auto* mail = Data->of<EmailData>().find(id);
    if (!mail) return;
    detail->show(*mail);
    Socket->Send(CMD.RoleEmail_read, {{"id", id}});
    if (mail->state != EmailData::New) return;
    mail->state = EmailData::Opened;
    showMails();
}

void EmailPanel::claim(int id) {
    auto claimed = [this, id](const Message&) {
        if (auto* mail = Data->of<EmailData>().find(id)) mail->state = EmailData::Claimed;
        showMails();
    };
    Socket->AskInTurn(CMD.RoleEmail_fetch, {{"id", id}}, {this, claimed});
}

void EmailPanel::batch() { // letters whose gifts had been claimed before are put away
    auto done = [this, gifts = hasGifts(), before = Data->of<EmailData>().msgList.size()](const Message&) {
        const size_t now = Data->of<EmailData>().msgList.size();
        if (now < before)
            Tip->show(tr("EmailPanel.putAway", before - now));
        else if (!gifts)
            Tip->show(tr("EmailPanel.noGifts"));
        ask();
    };
    Socket->Ask(CMD.RoleEmail_batch, {}, {this, done});
}

void EmailPanel::onDel(const Message& msg) {
    auto gone = msg.as<std::vector<int>>("delete");
    std::erase_if(Data->of<EmailData>().msgList,
        [&](auto& mail) { return std::ranges::find(gone, mail.id) != gone.end(); });
    showMails();
}
