#include "social/chat/ChatEditPanel.h"
#include "core/panels/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"

void ChatEditPanel::onCreate() {
    submitBtn->onClick = {this, &ChatEditPanel::submit};
    tipControlBtn->onChange = {this, [this](bool on) { process().preferences().set(GlobalTools::ChatMsg, int(on)); }};
}

void ChatEditPanel::onEnable() {
    auto& kept = process().preferences();
    std::string channels = kept.text(GlobalTools::ChatHistoryMsg, "1,2,3,4");
    for (size_t i = 0; i < checkBox.size(); ++i)
        checkBox[i].set(channels.find(std::to_string(i + 1)) != channels.npos);
    tipControlBtn->set(kept.number(GlobalTools::ChatMsg, 1) == 1);
}

void ChatEditPanel::submit() {
    std::string channels;
    for (size_t i = 0; i < checkBox.size(); ++i)
        if (checkBox[i].on()) channels += (channels.empty() ? "" : ",") + std::to_string(i + 1);
    if (channels.empty()) return Tip->show(tr("ChatEditPanel.submitBtn.tip"));
    process().preferences().set(GlobalTools::ChatHistoryMsg, channels);
    Socket->Send(CMD.Chat_all, {{"types", channels}});
    setActive(false);
}
