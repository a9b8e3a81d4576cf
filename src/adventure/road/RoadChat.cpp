#include "adventure/road/RoadChat.h"
#include "core/tools/GlobalTools.h"
#include "data/ItemConstants.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/system/Preferences.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

void RoadChat::onCreate() { _closeScreen = process().preferences().number(GlobalTools::ScreenMsg) == 1; }

// Markup in players' messages is shown as written; only announcements are coloured.
static std::string textOf(const ChatData::Msg& line) {
    return line.uid == "sys" ? line.msg : withFaces(plain(line.msg));
}

void RoadChat::onSaid(const ChatData::Msg& line) {
    showScreenTxt(textOf(line));
    showTalkMsg(textOf(line));
}

// --- floating lines ---

void RoadChat::showScreen(bool on) {
    _closeScreen = !on;
    screenTxts->setActive(on);
}

void RoadChat::onUpdate() { shown_ += Process::frameTime * double(process().timeScale); }

// The lowest free lane, or the one that is free first. All lanes are below the heroes' feet.
RoadChat::Lane RoadChat::lane(float seconds) {
    constexpr float lowest = -212, high = 27;
    const double now = shown_;
    auto free = std::ranges::find_if(free_, [&](double since) { return since <= now; });
    if (free == free_.end()) free = std::ranges::min_element(free_);
    const double start = std::max(*free, now);
    *free = start + seconds;
    return {lowest + high * float(free - free_.begin()), float(start - now)};
}

void RoadChat::addScreenTxt(const std::string& text) {
    constexpr int most = 30;
    if (!isActive() || text.empty() || _closeScreen || flying_ > most) return;
    auto& chance = process().chance;
    Label& line = pool_.take(*screenTxts);
    line.size = chance.between(20, 25);
    line.letters = "white";
    line.fixed = Label::Size | Label::Ink | Label::Align;
    const bool colored = chance.between(0, 99) < 20;
    const int quality = chance.between(Quality::Green, Quality::Golden);
    line.set(colored ? ItemConstants::getColorNameByQuality(text, quality) : text);
    Node& n = line.node();
    n.size = line.measure() + Vec2{4, 0};
    n.dress.hint = "free";
    constexpr float speed = 90, gap = 60; // the same for all lines, so that none overtakes another
    const float edge = process().canvasSize().x / 2 + 30 + n.size.x / 2, seconds = 2 * edge / speed;
    const auto [y, wait] = lane((n.size.x + gap) / speed);
    ++flying_;
    Handler<> gone{&line, [this, &line] {
                       --flying_;
                       pool_.give(line);
                   }};
    process().tween(n, Motion::Place, Vec2{edge, y}, Vec2{-edge, y}, seconds, wait).with(Ease::Linear).only(gone);
}

void RoadChat::showScreenTxt(const std::string& text) {
    constexpr int many = 11;
    addScreenTxt(text);
    if (main->social->chatPanel.visible()) {
        msgCount = 0;
    } else if (!main->town->indexPanel->chatTipSign->isActive() && ++msgCount >= many) {
        Data->of<ChatData>().unread.update(1);
        msgCount = 0;
    }
}

// --- the balloon ---

void RoadChat::showTalkMsg(const std::string& text) {
    constexpr size_t most = 30;
    if (text.empty() && !main->chatBtnPanel->active()) return;
    if (main->town->indexPanel->bottomMask->active()) return; // it would cover the buttons
    const std::string read = withoutMarkup(text);
    const Vec2 corner = node().onCanvas({274, -246}); // leaves the next event visible
    talkbg->say(unitsOf(read) > most ? plain(inBrief(read, most)) : text, corner,
        {.in = .15f, .stay = 3.5f, .side = Balloon::Left, .widest = 10 * 18 + 4});
}

// --- the latest lines ---

void RoadChat::showTalkMsgHistory() {
    static constexpr const char* colors[] = {"", "[ffc926]", "[00e4ff]", "[d200ff]", "[ff8026]"};
    talkHistory->setActive(main->town->indexPanel->chatBtn->enabled);
    auto& lines = Data->of<ChatData>().allChatList.get();
    const size_t seen = std::min(lines.size(), talkHistoryList.size());
    veil->setActive(seen > 0);
    for (size_t i = 0; i < talkHistoryList.size(); ++i) {
        Label& label = talkHistoryList[i];
        label.setActive(i < seen);
        if (i >= seen) continue;
        auto& line = lines[lines.size() - seen + i];
        const bool known = line.type > 0 && line.type < int(std::size(colors));
        const std::string key = "AdventrueMovie.showTalkHistoryItem.strPrefix" + std::to_string(line.type);
        const std::string prefix = known ? colors[line.type] + tr(key) : "";
        label.set(prefix + textOf(line));
    }
}
