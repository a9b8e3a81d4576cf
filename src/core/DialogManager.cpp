#include "core/DialogManager.h"
#include "core/DataManager.h"

template <> DialogManager* Service<DialogManager>::get() const { return DialogManager::Instance(); }
template <> DiamondsDialogManager* Service<DiamondsDialogManager>::get() const { return DiamondsDialogManager::Instance(); }

static constexpr int above = 1000; // every panel of the features

static void open(Component& dialog) { // comes forward with a small swing
    dialog.node().depth = above;
    dialog.setActive(true);
    dialog.process().tween(dialog.node(), Motion::Scale, Vec2{.85f, .85f}, Vec2{1, 1}, .2f).with(Ease::OutBack).inRealTime();
}

static std::string textOr(const std::vector<std::string>& texts, size_t i, const char* key) {
    return i < texts.size() && !texts[i].empty() ? texts[i] : tr(key);
}

void DialogManager::onCreate() {
    okBtn->onClick = yesBtn->onClick = {this, [this] { answer(true); }};
    cancelBtn->onClick = {this, [this] { answer(false); }};
    hide();
}

void DialogManager::show(
    const std::string& titleStr, const std::string& contextStr, DialogCallback callBack, short type, const std::vector<std::string>& btnTxt) {
    title->set(titleStr), context->set(contextStr);
    dialogCallback = std::move(callBack);
    okBtn->setActive(type == OkCancel), cancelBtn->setActive(type == OkCancel), yesBtn->setActive(type != OkCancel);
    okTxt->set(textOr(btnTxt, 0, "BtnEnsure")), cancelTxt->set(textOr(btnTxt, 1, "BtnCancel")), yesTxt->set(textOr(btnTxt, 0, "BtnEnsure"));
    open(*this);
}

void DialogManager::answer(bool yes) {
    hide();
    auto callback = dialogCallback; // it may ask the next question
    callback(yes);
}

void DiamondsDialogManager::onCreate() {
    okBtn->onClick = {this, [this] { answer(true); }};
    cancelBtn->onClick = {this, [this] { answer(false); }};
    hide();
}

void DiamondsDialogManager::show(
    const std::string& titleStr, const std::string& contextStr, bool check, DialogCallback callBack, const std::vector<std::string>& btnTxt) {
    toggle->set(false);
    if (check) { // hidden first: the callback may ask a question of its own
        hide();
        return callBack(true, false);
    }
    title->set(titleStr), context->set(contextStr);
    dialogCallback = std::move(callBack);
    okTxt->set(textOr(btnTxt, 0, "BtnEnsure")), cancelTxt->set(textOr(btnTxt, 1, "BtnCancel"));
    open(*this);
}

void DiamondsDialogManager::answer(bool yes) {
    hide();
    auto callback = dialogCallback;
    callback(yes, toggle->on());
}

void confirmSpend(const char* kind, const std::string& question, Handler<> spend, const std::string& title) {
    if (!spend) return;
    constexpr auto& data = Services::Data;
    Services::DiamondsDialog->show(title.empty() ? tr("DialogDefaultTitle") : title, question, data->checkDiamondsTip(kind),
        {spend.owner(), [kind, spend](bool yes, bool ticked) {
             if (yes && ticked) data->addDiamondsTip(kind);
             if (yes) spend();
         }});
}
