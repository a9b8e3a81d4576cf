#include "adventure/road/RoadChat.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/tools/GlobalTools.h"
#include "data/ItemConstants.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/flow/Layouts.h"
#include "engine/system/Preferences.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

static constexpr float lineHeight = 25;

void RoadChat::onCreate() {
    _closeScreen = process().preferences().number(GlobalTools::ScreenMsg) == 1;
    talkHistory->node().clip = true;
    talkHistory->onClick = {this, [] { main->social->showChatPanel(); }};
    talkHistory->onMove = {this, [this](Vec2 step) { scroll(shown_ + step.y / lineHeight); }};
    talkHistory->onHold = {this, [this](bool held) {
                               if (!held) scroll(std::round(shown_));
                           }};
}

void RoadChat::onUpdate() { // a reminder takes the lower line, and its buttons end the upper one
    auto& town = *main->town->indexPanel.get();
    const Town now{.reminder = town.tipPanels->speaks(), .chat = town.chatBtn->enabled};
    if (std::exchange(town_, now) == now) return;
    process().layouts().arrange(*this, "reminded", now.reminder);
    showTalkMsgHistory();
}

// Markup in players' messages is shown as written; only announcements are coloured.
static std::string wordsOf(const ChatData::Msg& line) { return line.uid == "sys" ? withoutMarkup(line.msg) : line.msg; }
static std::string written(const std::string& words) { return withFaces(plain(words)); }
static std::string written(const ChatData::Msg& line) { return line.uid == "sys" ? line.msg : written(line.msg); }

void RoadChat::onSaid(const ChatData::Msg& line) {
    const bool robot = line.uid == "npc"; // they count towards the dot even if nobody sees them
    showTalkMsg(wordsOf(line), line.mod);
    if (robot || sky().live()) showScreenTxt(written(line));
}

// --- flying lines ---

void RoadChat::onFloats(const ChatData::Msg& line) { addScreenTxt(written(line)); }

Node& RoadChat::sky() const { return *road_->screenTxts; }

void RoadChat::showScreen(bool on) {
    _closeScreen = !on;
    sky().setActive(on);
}

void RoadChat::addScreenTxt(const std::string& text) {
    constexpr size_t most = 30;
    if (!isActive() || text.empty() || _closeScreen || sky().children().size() > most) return;
    auto& chance = process().chance;
    Node& n = sky().child("screenTxt");
    auto& line = n.add<Label>();
    line.size = chance.between(20, 25);
    line.letters = "white";
    line.fixed = Label::Size | Label::Ink | Label::Align;
    const bool colored = chance.between(0, 99) < 20;
    const int quality = chance.between(Quality::Green, Quality::Golden);
    line.set(colored ? ItemConstants::getColorNameByQuality(text, quality) : text);
    n.size = line.measure() + Vec2{4, 0};
    n.dress.hint = "free";

    constexpr float speed = 90; // of all lines, so that none runs into another
    const float edge = process().canvasSize().x / 2 + 30, half = n.size.x / 2;
    const Vec2 begin = freePlace(edge) + Vec2{half, 0}, end{-edge - half, begin.y};
    auto& flight = process().tween(n, Motion::Place, begin, end, (begin.x - end.x) / speed);
    flight.with(Ease::Linear).only({&line, [&n] { n.destroy(); }});
}

// Where a line begins: in the highest lane that is free, as the heroes hide more of the lower ones. If none is, it
// follows the others in the lane that is free first, so that a busy chat is no wall of words.
Vec2 RoadChat::freePlace(float edge) const {
    constexpr int highest = 199, apart = 28, lanes = 4;
    Vec2 best;
    for (int lane = 0; lane < lanes; ++lane) {
        Vec2 free{edge, float(highest - lane * apart)};
        for (auto& line : sky().children())
            if (line->rest().y == free.y) free.x = std::max(free.x, line->rest().x + line->size.x / 2 + apart);
        if (lane == 0 || free.x < best.x) best = free;
    }
    return best;
}

void RoadChat::showScreenTxt(const std::string& text) {
    constexpr int many = 11;
    addScreenTxt(text);
    if (!main->town->indexPanel->chatTipSign->node().active()) ++msgCount;
    if (main->social->chatPanel.visible())
        msgCount = 0;
    else if (msgCount >= many)
        Data->of<ChatData>().unread.update(std::exchange(msgCount, 0));
}

// --- the balloon ---

void RoadChat::showTalkMsg(const std::string& text, const std::string& model) {
    constexpr size_t most = 30, few = 4;
    if (text.empty() && !main->chatBtnPanel->active()) return;
    interrupted_ = !told_.empty();
    const std::string room(unitsOf(text) <= few ? 7 : 0, ' ');
    say(written(inBrief(text, most)) + room, model, 3.5f);
}

void RoadChat::tell(const std::string& text) {
    told_ = text;
    interrupted_ = false;
    say(tr("RoadChat.ailin", text), "ailin", 8);
}

void RoadChat::takeBack(const std::string& text) {
    if (told_ != text) return;
    told_.clear();
    if (!std::exchange(interrupted_, false)) hideTalk();
}

void RoadChat::say(const std::string& words, const std::string& model, float seconds) {
    constexpr float air = 26, beside = 22, edges = 56;
    head->set("head_" + model);
    head->setActive(!model.empty());
    showTxt->set(words);
    const float wide = std::min(showTxt->measure().x + air, talkHistory->node().size.x - edges);
    paper->size.x = wide;
    showTxt->node().size.x = wide - air + 2;
    for (Node* n : {paper.get(), &showTxt->node()})
        n->moveTo({beside + wide / 2, 0});
    talkbg->setActive(true);
    process().tween(*talkbg, Motion::Scale, Vec2{.75f, .75f}, Vec2{1, 1}, .15f);
    cancelInvoke(&RoadChat::hideTalk);
    invoke(seconds, &RoadChat::hideTalk);
    showLatest();
}

void RoadChat::hideTalk() {
    cancelInvoke(&RoadChat::hideTalk);
    talkbg->setActive(false);
    if (std::exchange(interrupted_, false) && isActive()) return tell(told_);
    told_.clear();
    showLatest();
}

// --- the last lines ---

void RoadChat::showTalkMsgHistory() {
    if (!main || !main->town->indexPanel.loaded()) return; // the game ends
    talkHistory->setActive(main->town->indexPanel->chatBtn->enabled);
    if (!talkHistory->node().active()) return;
    auto& lines = Data->of<ChatData>().allChatList.get();
    for (size_t i = 0; i < talkHistoryList.size(); ++i) {
        Label& label = talkHistoryList[i];
        label.setActive(i < lines.size());
        label.node().moveTo({0, -lineHeight * (float(i) + .5f)});
        if (i < lines.size()) showTalkHistoryItem(lines[i], label);
    }
    showLatest();
}

void RoadChat::showTalkHistoryItem(const ChatData::Msg& info, Label& label) {
    static constexpr const char* colors[] = {"", "[ffc926]", "[00e4ff]", "[d200ff]", "[ff8026]"};
    constexpr float sides = 24;
    const bool known = info.type > 0 && info.type < int(std::size(colors));
    const std::string key = "AdventrueMovie.showTalkHistoryItem.strPrefix" + std::to_string(info.type);
    label.node().size.x = talkHistory->node().size.x - sides;
    label.set((known ? colors[info.type] + tr(key, plain(info.name)) : "") + written(info));
    label.node().touch(); // the same text may have another width now
}

int RoadChat::lines() const {
    return int(std::ranges::count_if(talkHistoryList, [](auto& label) { return label->node().active(); }));
}

void RoadChat::showLatest() { // what the balloon says isn't written below it
    const bool speaks = talkbg->active();
    const int all = lines();
    talkHistoryGrid->alpha = speaks && town_.reminder ? 0 : 1;
    for (int i = 0; i < all; ++i)
        talkHistoryList[size_t(i)].node().alpha = speaks && i + 1 == all ? 0 : 1;
    int last = all;
    auto isWhole = [](const Label& label) { return !label.abridged() && label.measure().x <= label.node().size.x; };
    while (town_.reminder && last > 0 && !isWhole(talkHistoryList[size_t(last - 1)]))
        --last; // only one line has room beside a reminder: the latest that is read whole
    scroll(float(last ? last : all));
}

void RoadChat::scroll(float last) { // the line that is seen at the lower edge
    const auto all = float(lines());
    const float high = talkHistory->node().size.y;
    shown_ = std::clamp(last, std::min(high / lineHeight, all), all);
    talkHistoryGrid->moveTo({0, lineHeight * shown_ - high / 2});
}
