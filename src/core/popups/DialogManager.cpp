#include "core/popups/DialogManager.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Touches.h"

template <> DialogManager* Service<DialogManager>::get() const { return DialogManager::Instance(); }
template <> DiamondsDialogManager* Service<DiamondsDialogManager>::get() const {
    return DiamondsDialogManager::Instance();
}

static constexpr int above = 1000; // above all panels of the features

static std::string textOr(const std::vector<std::string>& texts, size_t i, const char* key) {
    return i < texts.size() && !texts[i].empty() ? texts[i] : tr(key);
}

void Question::onCreate() {
    okBtn->calm = true;
    okBtn->onClick = {this, [this] { close(true); }};
    cancelBtn->onClick = {this, [this] { close(false); }};
    hide();
}

void Question::onUpdate() {
    if (!about_.holds()) close(false);
}

bool Question::back() {
    bool asked = isActive();
    if (asked && cancelBtn->isActive()) close(false);
    return asked;
}

void Question::close(bool yes) {
    yes = yes && about_.holds();
    hide();
    auto& touches = process().touches();
    touches.answered();
    // What the handler asks for counts for the button that led to the question.
    Ref<Touch> before = std::exchange(touches.cause, cause_);
    answer(yes);
    touches.cause = before;
}

void Question::ask(const std::string& titleStr, const std::string& contextStr, const std::vector<std::string>& btnTxt,
    Subject about) {
    about_ = std::move(about);
    title->set(titleStr);
    context->set(contextStr);
    okTxt->set(textOr(btnTxt, 0, "BtnEnsure"));
    cancelTxt->set(textOr(btnTxt, 1, "BtnCancel"));
    node().depth = above;
    setActive(true);
    cause_ = process().touches().cause;
}

void DialogManager::onCreate() {
    Question::onCreate();
    yesBtn->onClick = okBtn->onClick;
}

void DialogManager::show(const std::string& titleStr, const std::string& contextStr, Subject about,
    DialogCallback callBack, short type, const std::vector<std::string>& btnTxt) {
    dialogCallback = std::move(callBack);
    okBtn->setActive(type == OkCancel);
    cancelBtn->setActive(type == OkCancel);
    yesBtn->setActive(type != OkCancel);
    yesTxt->set(textOr(btnTxt, 0, "BtnEnsure"));
    ask(titleStr, contextStr, btnTxt, std::move(about));
}

void DiamondsDialogManager::show(const std::string& titleStr, const std::string& contextStr, bool check,
    DialogCallback callBack, const std::vector<std::string>& btnTxt, Subject about) {
    toggle->set(false);
    toggle->calm = true; // once it is ticked, the next price is paid unseen
    // Without the panel's state the price may be wrong.
    const bool guesses = Socket && Socket->rests(process().touches().cause.get());
    if (guesses) return callBack(false, false);
    if (check) { // hide first: the callback may ask another question
        hide();
        return callBack(true, false);
    }
    dialogCallback = std::move(callBack);
    ask(titleStr, contextStr, btnTxt, std::move(about));
}

static std::string titleOf(const Captions& words) {
    return words.title.empty() ? tr("DialogDefaultTitle") : words.title;
}

void confirm(const std::string& question, Handler<> then, Subject about, const Captions& words) {
    auto answer = [then](bool yes) {
        if (yes) then();
    };
    Services::Dialog->show(titleOf(words), question, std::move(about), {then.owner(), answer}, DialogManager::OkCancel,
        {words.yes});
}

void confirmSpend(const char* kind, const std::string& question, Handler<> spend, Subject about,
    const Captions& words) {
    if (!spend) return;
    constexpr auto& data = Services::Data;
    auto answer = [kind, spend](bool yes, bool ticked) {
        if (yes && ticked) data->addDiamondsTip(kind);
        if (yes) spend();
    };
    Services::DiamondsDialog->show(titleOf(words), question, data->checkDiamondsTip(kind), {spend.owner(), answer},
        {words.yes}, std::move(about));
}

void notice(const std::string& text, Handler<> then, const Captions& words) {
    DialogManager::DialogCallback read;
    if (then) read = {then.owner(), [then](bool) { then(); }};
    Services::Dialog->show(titleOf(words), text, read, DialogManager::Yes, {words.yes});
}
