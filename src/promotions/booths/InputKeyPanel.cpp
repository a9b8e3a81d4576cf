#include "promotions/booths/InputKeyPanel.h"
#include "core/models/DataManager.h"
#include "core/panels/SmallParts.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "pieces/ItemBox.h"
#include "promotions/PromotionData.h"

void InputKeyPanel::onCreate() {
    cdkeyTxt->hint = tr("InputKeyPanel.cdkeyTxt");
    keyBtn->onClick = {this, &InputKeyPanel::redeem};
    // Restores the player's own code, which can't be changed.
    keyTxt->onSubmit = {this, [this](std::string) { show(); }};
    copyBtn->onClick = {this, [] {
                            ClipboardTools::CopyToClipboard(Data->of<PromotionData>().inviteInfo.code);
                            Tip->show(tr("InputKeyPanel.onClick.tip"));
                        }};
}

void InputKeyPanel::onEnable() {
    descTxt->set(tr("InputKeyPanel.descTxt", Cache->number("invite_level")));
    grid->show(Cache->setting("invite_reward"));
    Socket->Send(CMD.ActGift_getinfo);
    show();
    say("InputKeyPanel.talk", Looks);
    invoke(3.4f, &InputKeyPanel::blink, 3.4f);
}

void InputKeyPanel::blink() {
    if (look_ == Smiles) return;
    constexpr float shut = .12f;
    eyes->set("hatchEyes" + shown(int(Blinks)));
    invoke(shut, &InputKeyPanel::lookAgain);
}

void InputKeyPanel::lookAgain() { eyes->set("hatchEyes" + shown(int(look_))); }

void InputKeyPanel::say(const char* words, Eyes look) {
    look_ = look;
    eyes->set("hatchEyes" + shown(int(look)));
    talk->say(tr(words), {40, 214}, {.in = .2f, .stay = 60, .side = Balloon::Right});
}

void InputKeyPanel::show() {
    auto& invite = Data->of<PromotionData>().inviteInfo;
    keyTxt->set(invite.code);
    copyBtn->enable(!invite.code.empty());
    getTxt->set(tr("InputKeyPanel.getTxt", invite.count, Cache->number("invite_num_max")));
}

void InputKeyPanel::redeem() {
    auto taken = [this](const Message&) {
        say("InputKeyPanel.right", Smiles);
        Tip->show(tr("InputKeyPanel.onReward.tip"));
    };
    auto wrong = [this] {
        if (Socket->refused()) say("InputKeyPanel.wrong", Doubts); // without an answer it may be right
    };
    const Sent sent = Socket->Ask(CMD.ActGift_fetch, {{"id", cdkeyTxt->text()}}, {this, taken}, {this, wrong});
    if (sent == Sent::Sent) cdkeyTxt->set("");
}
