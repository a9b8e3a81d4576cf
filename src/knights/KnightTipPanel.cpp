#include "knights/KnightTipPanel.h"
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/system/Utf.h"
#include "knights/KnightHead.h"
#include "knights/KnightTables.h"
#include "pieces/people/HeroBox.h"

// --- handing over the leadership ---

void KnightLeaderTipPanel::onCreate() {
    answerTxt->onSubmit = {this, [this](const std::string&) { check(); }};
    okBtn->onClick = {this, [this] {
                          agree();
                          setActive(false);
                      }};
}

void KnightLeaderTipPanel::agree() {
    Socket->Ask(CMD.Union_position, {{"uid", _uid}, {"pos", int(KnightData::Leader)}});
}

void KnightLeaderTipPanel::show(const std::string& uid) {
    _uid = uid;
    answerTxt->set("");
    okBtn->enable(false);
    errorSign->setActive(false);
    setActive(true);
}

void KnightLeaderTipPanel::onUpdate() { // leaving the field submits the answer, too
    if (std::exchange(typing_, answerTxt->focused()) && !typing_) check();
}

void KnightLeaderTipPanel::check() { // 8 is right, also with blanks or a leading 0
    constexpr int right = 8;
    int number = 0;
    const bool correct = readNumber(answerTxt->text(), number) && number == right;
    okBtn->enable(correct);
    errorSign->setActive(!correct);
}

// --- choosing a post ---

void KnightTipPanel::onCreate() {
    auto& posts = Cache->of<KnightTables>().UnionPositionList;
    for (size_t i = 0; i < choices; ++i) {
        toggle[i].group = true;
        auto* post = posts[int(i) + 1];
        tipTxts[i].set(i == Expel ? tr("KnightTipPanel.expel") : post ? post->desc : "");
    }
    saveBtn->onClick = {this, &KnightTipPanel::save};
}

void KnightTipPanel::show(const KnightData::MemberInfo& member) {
    _uid = member.uid;
    hero->show(member.mod, member.quality);
    describeTxt->set(tr("KnightTipPanel.describeTxt",
        HeroConstants::getHeroName(KnightHead::inOneLine(member.role_name), member.quality)));
    setActive(true);
}

void KnightTipPanel::onEnable() {
    for (auto& one : toggle)
        one->set(false);
}

void KnightTipPanel::onInfo(const Message& msg) {
    Json data = msg.data();
    pos2Txt->set(tr("KnightTipPanel.pos2Txt", data["num2"].number(), data["max2"].number()));
    pos3Txt->set(tr("KnightTipPanel.pos3Txt", data["num3"].number(), data["max3"].number()));
}

void KnightTipPanel::save() {
    auto on = [this](Choice choice) { return toggle[choice].on(); };
    if (std::ranges::none_of(toggle, [](auto& one) { return one->on(); }))
        return notice(tr("KnightTipPanel.Dialog2"), {}, {.title = tr("KnightTipPanel.Dialog1")});
    setActive(false);
    for (auto [choice, pos] :
        {std::pair{Post2, KnightData::Deputy}, {Post3, KnightData::Knight}, {Plain, KnightData::Member}})
        if (on(choice)) return void(Socket->Ask(CMD.Union_position, {{"uid", _uid}, {"pos", int(pos)}}));
    if (on(Expel)) return void(Socket->Ask(CMD.Union_kick, {{"uid", _uid}}));
    onLead(_uid);
}
