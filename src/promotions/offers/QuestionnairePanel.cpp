#include "promotions/offers/QuestionnairePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"
#include "engine/system/Utf.h"
#include "promotions/PromotionData.h"

void QuestionnairePanel::onCreate() {
    dialogTxt->hint = tr("QuestionnairePanel.wuTxt");
    gotoBtn->onClick = {this, &QuestionnairePanel::send};
}

void QuestionnairePanel::onEnable() {
    show();
    ask();
}

void QuestionnairePanel::ask() { Socket->Send(CMD.ActVote_getinfo); }

void QuestionnairePanel::onGetinfo(const Message& msg) {
    Data->promotions->initVoteInfo(msg.data());
    show();
}

void QuestionnairePanel::show() {
    auto& vote = Data->promotions->vote;
    const bool open = vote.state == 1;
    titleTxt->set(vote.title);
    describeTxt1->set(vote.resinfo);
    describeTxt2->set(vote.info);
    timeTxt->show(vote.end_time, Data->role->vote);
    gotoBtn->setActive(open);
    dialogTxt->setActive(open);
    keeper->changeDirect = BaseAvatar::Right;
    keeper->show("anni");
}

void QuestionnairePanel::send() {
    if (unitsOf(dialogTxt->text()) > longest) return Tip->show(tr("QuestionnairePanel.Tip", longest));
    auto sent = [this](const Message&) {
        gotoBtn->setActive(false);
        dialogTxt->setActive(false);
        Tip->show(tr("QuestionnairePanel.Tip1"));
    };
    Socket->Ask(CMD.ActVote_vote, {{"vote", dialogTxt->text()}}, {this, sent});
}
