#include "promotions/offers/QuestionnairePanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "engine/system/Utf.h"
#include "promotions/PromotionData.h"

enum { Open = 1, Sent };

void QuestionnairePanel::onCreate() {
    dialogTxt->hint = tr("QuestionnairePanel.wuTxt");
    for (auto& one : cell)
        one->set("voteSquare");
    gotoBtn->onClick = {this, &QuestionnairePanel::send};
}

void QuestionnairePanel::onEnable() { show(); }

void QuestionnairePanel::onUpdate() {
    std::string_view left = dialogTxt->text();
    for (auto& one : letter) {
        std::string character;
        if (!left.empty()) addChar(character, takeChar(left));
        one->set(plain(character));
    }
}

void QuestionnairePanel::show() {
    auto& vote = Data->of<PromotionData>().vote;
    // An answer that was just sent stays visible.
    const bool open = vote.state == Open, read = open || !dialogTxt->text().empty();
    titleTxt->set(vote.title);
    describeTxt1->set(vote.resinfo);
    describeTxt2->set(vote.info);
    timeTxt->show(vote.end_time);
    gotoBtn->setActive(open);
    dialogTxt->setActive(open);
    for (size_t i = 0; i < cell.size(); ++i) {
        cell[i].setActive(read);
        letter[i].setActive(read);
    }
    seal->setActive(vote.state == Sent);
    keeper->pose("anni", {{-150, 252}, 220});
    keeper->node().depth = -9; // behind the letter, looking over its edge
}

void QuestionnairePanel::send() {
    if (unitsOf(dialogTxt->text()) > longest) return Tip->show(tr("QuestionnairePanel.Tip", longest));
    auto sent = [this](const Message&) {
        Data->of<PromotionData>().vote.state = Sent;
        show();
        SoundUtils::PlaySFX("waxSeal");
        process().tween(seal->node(), Motion::Press, 2.4f, 1, .3f).with(Ease::In);
        Tip->show(tr("QuestionnairePanel.Tip1"));
    };
    Socket->Ask(CMD.ActVote_vote, {{"vote", dialogTxt->text()}}, {this, sent});
}
