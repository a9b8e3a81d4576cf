#include "social/chat/ChatEditPanel.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"

std::string ChatEditPanel::channels() {
    return Process::current().preferences().text(GlobalTools::ChatHistoryMsg, "1,2,3,4");
}

void ChatEditPanel::onCreate() {
    submitBtn->onClick = {this, &ChatEditPanel::submit};
    tipControlBtn->onChange = {this, [this](bool on) { process().preferences().set(GlobalTools::ChatMsg, int(on)); }};
}

void ChatEditPanel::onEnable() {
    std::string chosen = channels();
    for (size_t i = 0; i < checkBox.size(); ++i)
        checkBox[i].set(chosen.find(std::to_string(i + 1)) != chosen.npos);
    tipControlBtn->set(process().preferences().number(GlobalTools::ChatMsg, 1) == 1);
}

void ChatEditPanel::submit() {
    std::string chosen;
    for (size_t i = 0; i < checkBox.size(); ++i)
        if (checkBox[i].on()) chosen += (chosen.empty() ? "" : ",") + std::to_string(i + 1);
    if (chosen.empty()) return Tip->show(tr("ChatEditPanel.submitBtn.tip"));
    process().preferences().set(GlobalTools::ChatHistoryMsg, chosen);
    Socket->Send(CMD.Chat_all, {{"types", chosen}});
    setActive(false);
}
