#include "worldwar/society/talk/Wow3ChatPanel.h"
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/widgets/Touches.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"
#include "worldwar/society/talk/Talk.h"
#include "worldwar/society/talk/WorldLink.h"

void Wow3ChatPanel::onCreate() {
    ChatRoom::onCreate();
    chatEditBtn->onClick = {this, [this] { editPanel->setActive(true); }};
    constexpr float flicker = 1.3f;
    process().tween(glow->node(), Motion::Alpha, 1, .6f, flicker).with(Ease::InOut).looping(Play::PingPong);
    for (size_t right : {1u, 3u, 5u})
        guest[right].changeDirect = BaseAvatar::Left;
    for (size_t left : {0u, 2u, 4u})
        guest[left].changeDirect = BaseAvatar::Right;
}

void Wow3ChatPanel::onEnable() {
    if (!mayEnter(channel())) enter(WorldWarChatData::World); // the player has left the alliance meanwhile
    refill();
    gather();
    process().touches().focus(chatInput.get());
}

void Wow3ChatPanel::onUpdate() {
    Data->of<WorldWarChatData>().learn(channel());
    ChatRoom::onUpdate();
}

void Wow3ChatPanel::write(const std::string& text) {
    shares_ = text;
    chatInput->set(withoutMarkup(text));
}

// --- the lines ---

std::vector<ChatLine> Wow3ChatPanel::lines() const {
    std::vector<ChatLine> all;
    for (auto& msg : Data->of<WorldWarChatData>().lines(channel()))
        all.push_back(lineOf(msg));
    return all;
}

void Wow3ChatPanel::onSaid(const WorldWarChatMsg& msg) {
    if (msg.type != channel()) return;
    add(lineOf(msg));
    gather();
    const auto speaks = std::ranges::find(guests_, msg.uid);
    if (speaks != guests_.end()) guest[size_t(speaks - guests_.begin())].showJump({}, {});
}

void Wow3ChatPanel::onHistory(const int& channel) {
    if (channel != this->channel()) return;
    refill();
    gather();
}

void Wow3ChatPanel::gather() { // known guests keep their places
    std::vector<const WorldWarChatMsg*> here;
    auto& lines = Data->of<WorldWarChatData>().lines(channel());
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        const bool known = std::ranges::any_of(here, [&](auto* one) { return one->uid == line->uid; });
        if (!known && !line->system() && here.size() < guest.size()) here.push_back(&*line);
    }
    for (auto& uid : guests_)
        if (std::ranges::none_of(here, [&](auto* one) { return one->uid == uid; })) uid.clear();
    for (auto* one : here) {
        if (std::ranges::count(guests_, one->uid)) continue;
        const size_t free = size_t(std::ranges::find(guests_, "") - guests_.begin());
        guests_[free] = one->uid;
        guest[free].show(one->mod);
    }
    for (size_t i = 0; i < guest.size(); ++i)
        guest[i].setActive(!guests_[i].empty());
    stage->set("talkFire" + std::to_string(channel()));
}

ChatLine Wow3ChatPanel::lineOf(const WorldWarChatMsg& msg) {
    ChatLine line{.uid = msg.uid, .mod = msg.mod, .msg = talk::said(msg), .role_name = msg.role_name};
    if (msg.system()) {
        constexpr int golden = 7;
        line.mod = "saber";
        line.name = HeroConstants::getHeroName(tr("ChatScrollItem.nameTxt.3"), golden);
        return line;
    }
    line.name = talk::speaker(msg, "C8E2A0");
    if (!msg.pos) return line;
    constexpr const char* inks[] = {"F13B59", "CC7A51", "5CD4E9", "DC00FF"};
    constexpr int officers = 4;
    line.postIcon = msg.pos >= officers ? "2icon" : std::to_string(msg.pos) + "icon";
    line.post =
        std::string("[") + inks[std::clamp(msg.pos, 1, officers) - 1] + "]" + AlliancePost::name(msg.pos) + "[-]";
    return line;
}

// --- the channels ---

void Wow3ChatPanel::entered() { gather(); }

bool Wow3ChatPanel::mayEnter(int channel) {
    const auto& world = Data->of<WorldWarData>();
    if (channel != WorldWarChatData::Alliance || !world.alliance_id->empty()) return true;
    if (!world.Init) return false; // there may be an alliance
    auto chosen = [this](bool yes) {
        if (!yes) return enter(WorldWarChatData::World);
        setActive(false);
        main->worldSociety->showWow3UnionApplyPanel();
    };
    Dialog->show(tr("DialogDefaultTitle"), tr("Wow3ChatUnionChatWaring.text"), {this, chosen}, DialogManager::OkCancel,
        {tr("Wow3ChatPanel.goUnion"), tr("Wow3ChatPanel.returnWorld")});
    return false;
}

// --- taps on a line ---

std::vector<std::string> Wow3ChatPanel::offers() const {
    std::vector<std::string> all;
    for (int number : {1, 2, 3, 4})
        all.push_back(tr("Wow3ChatScrollItem.btn." + std::to_string(number)));
    return all;
}

void Wow3ChatPanel::act(const ChatLine& line, int offer) {
    switch (offer) {
    case 0: return main->worldSociety->showWow3InformationPanel(line.uid);
    case 1: return main->worldSociety->showWow3EmailWritePanel(line.role_name, line.uid);
    case 2: return talk::block(*this, line.uid);
    case 3: return talk::addContact(*this, line.uid);
    }
}

bool Wow3ChatPanel::follow(const std::string& target) {
    const WorldLink link(target);
    if (link) link.follow();
    return bool(link);
}

// --- sending ---

void Wow3ChatPanel::send(const std::string& text, Handler<> lost) {
    std::string line = text;
    const std::string shown = withoutMarkup(shares_);
    if (const size_t at = shown.empty() ? line.npos : line.find(shown); at != line.npos)
        line.replace(at, shown.size(), shares_);
    Socket->AskInTurn(CMD.WorldWar_chat, {{"type", channel()}, {"text", line}}, {}, lost);
}
