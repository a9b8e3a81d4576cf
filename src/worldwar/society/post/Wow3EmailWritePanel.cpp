#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroBox.h"
#include "social/chat/ChatRoom.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

// --- who gets it ---

void ContactsScrollItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(who_); }};
}

void ContactsScrollItem::show(const Recipient& who) {
    who_ = who;
    icon->show(who.mod, 0);
    nameTxt->set(plain(who.name));
}

void Wow3EmailContactsPanel::onCreate() {
    closeBtn->onClick = {this, [this] { setActive(false); }};
    tabBtn.onChange = {this, [this](int) { ask(); }};
    allBtn->onClick = {this, [this] {
                           writePanel->showServerInfo("", "", Wow3EmailWritePanel::Alliance);
                           setActive(false);
                       }};
}

void Wow3EmailContactsPanel::show() {
    enum { Members, Contacts };
    tabBtn.choose(Data->worldWar->alliance_id->empty() ? Contacts : Members);
    setActive(true);
    ask();
}

void Wow3EmailContactsPanel::ask() {
    list->removeItems();
    allBtn->setActive(false);
    tabBtn.chosen() ? Socket->AskNewest(CMD.WorldWar_getContactList, {}, {this, &Wow3EmailContactsPanel::onContacts})
                    : Socket->AskNewest(CMD.WorldWar_getMemberList, {}, {this, &Wow3EmailContactsPanel::onMembers});
}

void Wow3EmailContactsPanel::onContacts(const Message& msg) {
    if (!tabBtn.chosen()) return;
    auto& society = *Data->worldWarSociety;
    society.initGetContactList(msg.data());
    std::vector<Recipient> all;
    for (auto& one : society.getContactList)
        all.push_back({one.uid, one.role_name, one.mod});
    list->fill(std::move(all));
}

void Wow3EmailContactsPanel::onMembers(const Message& msg) {
    if (tabBtn.chosen()) return;
    auto& society = *Data->worldWarSociety;
    society.initAllianceMemberList(msg.data());
    std::vector<Recipient> all;
    for (auto& one : society.allianceMemberList) {
        if (one.uid == Data->role->uid.get())
            allBtn->setActive(AlliancePost::officer(one.pos));
        else
            all.push_back({one.uid, one.role_name, one.mod});
    }
    list->fill(std::move(all));
}

void Wow3EmailContactsPanel::choose(const Recipient& who) {
    writePanel->showServerInfo(who.name, who.uid, Wow3EmailWritePanel::Personal);
    setActive(false);
}

// --- the paper ---

void Wow3EmailWritePanel::onCreate() {
    black->onClick = closeBtn->onClick = {this, &Wow3EmailWritePanel::leave};
    contactBtn->onClick = {this, [this] { ContactsPanel->show(); }};
    sendBtn->onClick = {this, &Wow3EmailWritePanel::send};
    inputTxt->hint = tr("Wow3EmailWritePanel.inputTxt");
    inputTxt->lines = true;
}

void Wow3EmailWritePanel::address(const std::string& name, const std::string& uid, int type) {
    // What was typed for the same recipient and has not gone out is still there.
    if (uid != _uid || type != _type) inputTxt->set("");
    _uid = uid;
    _type = type;
    const bool all = type == Alliance;
    const int most = all ? Cache->number("wow_mail_word_num") : 30;
    inputTxt->limit = most;
    lastTxt->set(all ? tr("Wow3EmailWritePanel.lastTxt.1", most) : tr("Wow3EmailWritePanel.lastTxt.2"));
    nameTxt->set(all            ? tr("Wow3EmailWritePanel.everybody")
                 : name.empty() ? tr("Wow3EmailWritePanel.nobody")
                                : plain(name));
    titleTxt->set(tr("Wow3EmailPanel.writeTxt"));
    sendBtn->enable(true);
    constexpr float top = 104, small = 176, large = 344, rim = 40; // what one pigeon can carry, and several
    const Vec2 size{604, all ? large : small};
    paper->moveTo({0, top - size.y / 2});
    paper->size = sheet->node().size = size;
    inputTxt->node().size = size - Vec2{2 * rim + 20, rim};
    bird->set(all ? "postBird22" : "postBird12");
}

void Wow3EmailWritePanel::showServerInfo(const std::string& name, const std::string& uid, int type) {
    address(name, uid, type);
    contactBtn->setActive(true);
}

void Wow3EmailWritePanel::showWrite() { showServerInfo("", "", Personal); }

void Wow3EmailWritePanel::show(const std::string& name, const std::string& uid, bool /*closebool*/) {
    address(name, uid, Personal);
    titleTxt->set(tr("Wow3EmailWritePanel.titleTxt"));
    contactBtn->setActive(false);
}

void Wow3EmailWritePanel::leave() { main->worldSociety->wow3EmailWritePanel.leave(); }

void Wow3EmailWritePanel::send() {
    if (inputTxt->text().empty()) return Tip->show(tr("BBSPanel.OnSubmit.tip"));
    JsonObject letter{{"type", _type}, {"text", inOneLine(inputTxt->text())}};
    if (_type != Alliance) letter["to"] = _uid;
    auto gone = [this, to = _uid, type = _type](const Message&) {
        Tip->show(tr("Wow3EmailWritePanel.email.Tip"));
        if (to != _uid || type != _type) return; // another one is being written
        isActive() ? fly() : inputTxt->set("");
    };
    Socket->Ask(CMD.WorldWar_sendMsg, letter, {this, gone});
}

// --- the pigeon sets out ---

void Wow3EmailWritePanel::fly() {
    sendBtn->enable(false);
    SoundUtils::PlaySFX("page");
    const Vec2 from = bird->node().pos(), sheet = paper->pos();
    constexpr float rolls = .24f, hops = .26f, flies = .8f;
    moves->play({
        {paper, Motion::Scale, Vec2{1, 1}, Vec2{.12f, .4f}, rolls, 0, Ease::In},
        {paper, Motion::Alpha, 1, 0, .06f, rolls},
        {roll, Motion::Place, sheet, from + Vec2{20, -40}, hops, rolls, Ease::InOut},
    });
    auto setOut = [this, from] {
        SoundUtils::PlaySFX("wings");
        roll->setActive(false);
        bird->setActive(false);
        const std::string wings = _type == Alliance ? "postFlight2" : "postFlight1";
        Moves::Rows rows;
        for (size_t i = 0; i < (_type == Alliance ? flight.size() : 1); ++i) {
            const float late = .12f * float(i);
            flight[i].play(wings, 2);
            const Vec2 away{470 - 120 * float(i), 700};
            rows.push_back({flight[i], Motion::Place, from + Vec2{-60 * float(i), 0}, away, flies, late, Ease::In});
            rows.push_back({flight[i], Motion::Scale, Vec2{1, 1}, Vec2{.5f, .5f}, flies, late, Ease::In});
        }
        moves->play(std::move(rows)).then({this, &Wow3EmailWritePanel::leave});
    };
    moves->then({this, setOut});
}

void Wow3EmailWritePanel::onDisable() { // the next letter finds all in its place
    moves->stop();
    if (!sendBtn->enabled) inputTxt->set(""); // it is on its way
    sendBtn->enable(true);
    paper->scale = {1, 1};
    paper->alpha = 1;
    roll->setActive(false);
    bird->setActive(true);
    for (auto& one : flight)
        one->setActive(false);
}
