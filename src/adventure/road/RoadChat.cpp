#include "adventure/road/RoadChat.h"
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

static constexpr float lineHeight = 23;

void RoadChat::onCreate() {
    _closeScreen = process().preferences().number(GlobalTools::ScreenMsg) == 1;
    talkHistory->onClick = {this, [] { main->social->showChatPanel(); }};
}

void RoadChat::showScreen(bool on) {
    _closeScreen = !on;
    showTalkMsgHistory();
}

void RoadChat::onUpdate() { // a reminder takes the lower line, and its buttons end the upper one
    const bool reminded = main->town->indexPanel->tipPanels->speaks();
    if (std::exchange(reminded_, reminded) == reminded) return;
    process().layouts().arrange(*this, "reminded", reminded);
    showTalkMsgHistory();
}

// After many lines that the player may have missed, the chat's dot is lit.
void RoadChat::onSaid(const ChatData::Msg&) {
    constexpr int many = 11;
    if (main->social->chatPanel.visible()) {
        msgCount = 0;
    } else if (!main->town->indexPanel->chatTipSign->isActive() && ++msgCount >= many) {
        Data->of<ChatData>().unread.update(1);
        msgCount = 0;
    }
}

// --- Ailin ---

void RoadChat::tell(const std::string& text) {
    constexpr float read = 8;
    showTxt->set(tr("RoadChat.ailin", text));
    talkbg->setActive(true);
    process().tween(*talkbg, Motion::Shift, Vec2{0, -20}, Vec2{}, .2f).with(Ease::OutBack);
    cancelInvoke(&RoadChat::hideTalk);
    invoke(read, &RoadChat::hideTalk);
    showTalkMsgHistory();
}

void RoadChat::hideTalk() {
    cancelInvoke(&RoadChat::hideTalk);
    talkbg->setActive(false);
    if (isActive()) showTalkMsgHistory();
}

// --- the latest lines ---

// Markup in players' messages is shown as written; only announcements are coloured.
static std::string read(const ChatData::Msg& line) {
    static constexpr const char* colors[] = {"[ffffff]", "[ffc926]", "[00e4ff]", "[d200ff]", "[ff8026]"};
    if (line.uid == "sys") return line.msg;
    const bool known = line.type > 0 && line.type < int(std::size(colors));
    return colors[known ? line.type : 0] + plain(line.name) + "[-] " + withFaces(plain(line.msg));
}

void RoadChat::write(Label& label, const std::string& text, int lines) {
    label.node().size.y = lineHeight * float(lines) + 4;
    label.wraps = lines > 1;
    label.set(text);
    label.setActive(!text.empty());
}

void RoadChat::showTalkMsgHistory() {
    if (!main || !main->town->indexPanel.loaded()) return; // the game ends
    talkHistory->setActive(main->town->indexPanel->chatBtn->enabled && !talkbg->active());
    auto& lines = Data->of<ChatData>().allChatList.get();
    Label &upper = talkHistoryList[0], &lower = talkHistoryList[1];
    auto latest = [&](size_t which) {
        return _closeScreen || lines.size() < which ? std::string() : read(lines[lines.size() - which]);
    };
    lower.node().moveTo({lower.node().rest().x, -lineHeight / 2});
    if (reminded_) {
        constexpr size_t recent = 5;
        for (size_t which = 1; which <= recent; ++which) { // the latest one that is read whole beside the buttons
            write(upper, latest(which), 1);
            if (upper.measure().x <= upper.node().size.x) break;
        }
        return write(lower, "", 1);
    }
    write(lower, latest(1), 1);
    const bool needsBoth = lower.measure().x > lower.node().size.x;
    write(upper, needsBoth ? "" : latest(2), 1);
    if (!needsBoth) return;
    lower.node().moveTo({lower.node().rest().x, 0});
    write(lower, latest(1), 2);
}
