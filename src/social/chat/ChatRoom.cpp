#include "social/chat/ChatRoom.h"
#include "core/lists/DropDown.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/Process.h"
#include "engine/system/Log.h"
#include "engine/system/Utf.h"
#include "engine/widgets/Touches.h"
#include "pieces/people/BaseAvatar.h"
#include "social/ChatData.h"

// --- a line ---

std::string inOneLine(std::string text) {
    for (std::string_view mark : {"\\r", "\r", "\\n", "\n"})
        for (size_t at = 0; (at = text.find(mark, at)) != text.npos;)
            text.erase(at, mark.size());
    return text;
}

void ChatScrollItem::onCreate() {
    itself->onClick = {this, [this] { room_->tapped(*this); }};
}

static void showMark(Sprite& sign, Label& word, const std::string& icon, const std::string& text) {
    sign.set(icon);
    sign.setActive(!icon.empty());
    word.set(text);
    word.setActive(!text.empty());
}

void ChatScrollItem::show(const ChatLine& line) {
    line_ = line;
    ownBg->set("talkBg");
    ownBg->setActive(line.uid == Data->role->uid.get());
    yellowBg->set("yellowBg");
    yellowBg->setActive(line.uid == "sys");
    avatar->show(line.mod);
    nameTxt->set(line.name);
    contentTxt->set(line.uid == "sys" ? line.msg : withFaces(inOneLine(line.msg)));
    if (isBlank(contentTxt->plainText())) contentTxt->set("……");
    showMark(*posSign, *posTxt, line.postIcon, line.post);
    showMark(*zoneSign, *zoneTxt, line.zoneIcon, line.zone);
    kingSign->set("town_crown");
    kingSign->setActive(line.king);
}

// --- the room ---

void ChatRoom::onCreate() {
    // Puts them above what the derived panel adds.
    for (Node* below : {&list->node(), &chatInput->node(), &sendBtn->node()})
        below->toLast();
    tabBtn.onChange = {this, &ChatRoom::choose};
    sendBtn->onClick = {this, &ChatRoom::submit};
    chatInput->hint = tr("ChatPanel.defaultStr");
    chatInput->limit = 100;
    chatInput->onSubmit = {this, [this](const std::string&) { submit(); }};
}

void ChatRoom::choose(int tab) {
    if (!mayEnter(tab + 1)) return tabBtn.refused(tab);
    refill();
    entered();
}

void ChatRoom::enter(int channel) {
    tabBtn.choose(channel - 1);
    refill();
}

void ChatRoom::refill() {
    fresh_.clear();
    list->fill(lines());
    toEnd();
}

void ChatRoom::toEnd() { atEnd_ = true; }

void ChatRoom::add(ChatLine line) {
    fresh_.push_back(std::move(line));
    if (fresh_.size() > most) fresh_.erase(fresh_.begin());
}

void ChatRoom::onUpdate() {
    if (!fresh_.empty()) { // builds the rows only once, however many lines have come
        for (auto& line : std::exchange(fresh_, {}))
            list->addItem(line);
        while (list->Length() > int(most))
            list->removeItemAtFirst();
        toEnd();
    }
    stayAtEnd();
}

void ChatRoom::stayAtEnd() { // also when the list gets shorter
    const float room = list->room();
    if (atEnd_ || (list->offset >= room_ && room != room_)) list->moveTo(room);
    room_ = room;
    atEnd_ = false;
}

// --- the menu of a line ---

void ChatRoom::tapped(const ChatScrollItem& row) {
    Vec2 finger = row.contentTxt->node().fromCanvas(process().touches().finger());
    if (std::string link = row.contentTxt->linkAt(finger); !link.empty() && follow(link)) return;
    const ChatLine& line = row.line();
    if (line.uid == Data->role->uid.get() || line.uid == "sys") return;
    Handler<int> chosen{this, [this, line](int offer) { act(line, offer); }};
    constexpr int none = -1;
    node().child("").add<DropDownPanel>().show(row.avatar->node(), offers(), none, chosen);
}

bool ChatRoom::follow(const std::string& link) {
    process().log.info("a link in the chat: " + link);
    return false;
}

// --- sending ---

void ChatRoom::submit() {
    std::string typed = chatInput->text(), text = inOneLine(typed);
    if (isBlank(text) || isCommand(typed)) return;
    chatInput->set("");
    send(text, {this, [this, typed] { chatInput->giveBack(typed); }});
}
