#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/flow/FlowTheme.h"
#include "heroes/HeroData.h"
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
    closeBtn->onClick = {this, &Wow3EmailWritePanel::leave};
    contactBtn->onClick = {this, [this] { ContactsPanel->show(); }};
    sendBtn->onClick = {this, &Wow3EmailWritePanel::send};
    inputTxt->hint = tr("Wow3EmailWritePanel.inputTxt");
    inputTxt->lines = true;
    inputTxt->onChange = {this, &Wow3EmailWritePanel::showRoom};
}

void Wow3EmailWritePanel::showRoom() {
    const std::string& text = inputTxt->text();
    const auto letters = std::ranges::count_if(text, [](char c) { return (c & 0xc0) != 0x80; });
    const bool all = _type == Alliance;
    lastTxt->set(letters ? tr("Wow3EmailWritePanel.left", inputTxt->limit - letters)
                 : all   ? tr("Wow3EmailWritePanel.lastTxt.1", inputTxt->limit)
                         : tr("Wow3EmailWritePanel.lastTxt.2"));
}

void Wow3EmailWritePanel::address(const std::string& name, const std::string& uid, int type) {
    // What was typed for the same recipient and has not gone out is still there.
    if (uid != _uid || type != _type) inputTxt->set("");
    _uid = uid;
    _type = type;
    const bool all = type == Alliance;
    const int most = all ? Cache->number("wow_mail_word_num") : 30;
    inputTxt->limit = most;
    showRoom();
    nameTxt->set(all            ? tr("Wow3EmailWritePanel.to", tr("Wow3EmailWritePanel.everybody"))
                 : name.empty() ? tr("Wow3EmailWritePanel.nobody")
                                : tr("Wow3EmailWritePanel.to", plain(name)));
    fromTxt->set(plain(Data->role->role_name.get()));
    writer->show(Data->hero->master->mod);
    titleTxt->set(tr("Wow3EmailPanel.writeTxt"));
    sendBtn->enable(true);
    constexpr float top = 70, small = 380, large = 470; // what one pigeon can carry, and several
    const Vec2 size{584, all ? large : small};
    paper->moveTo({0, top - size.y / 2});
    paper->size = sheet->node().size = size;
    inputTxt->font = all ? 25 : 34;
    sheet->set("letterSheet" + std::to_string(int(std::lround(float(inputTxt->font) * theme::lineHigh))));
    const float up = size.y / 2, head = 44, foot = 40;
    nameTxt->node().moveTo({-50, up - head});
    contactBtn->node().moveTo({200, up - head});
    inputTxt->node().size = {510, size.y - 2 * (head + foot)};
    inputTxt->node().moveTo({0, (foot - head) / 2 - 8});
    lastTxt->node().moveTo({-130, foot - up});
    fromTxt->node().moveTo({90, foot - up});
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
        const bool same = to == _uid && type == _type; // else another one is being written
        if (same && isActive()) return fly();
        Tip->show(tr("Wow3EmailWritePanel.email.Tip"));
        if (same) inputTxt->set("");
    };
    Socket->Ask(CMD.WorldWar_sendMsg, letter, {this, gone});
}

// --- the pigeon sets out ---

void Wow3EmailWritePanel::fly() {
    sendBtn->enable(false);
    sendBtn->setActive(false);
    SoundUtils::PlaySFX("page");
    const Vec2 from = bird->node().pos(), sheet = paper->pos(), tower = lamp->node().pos();
    constexpr float rolls = .24f, hops = .26f, flies = 1;
    moves->play({
        {paper, Motion::Scale, Vec2{1, 1}, Vec2{.12f, .3f}, rolls, 0, Ease::In},
        {paper, Motion::Alpha, 1, 0, .06f, rolls},
        {roll, Motion::Place, sheet, from + Vec2{90, 30}, hops, rolls, Ease::InOut},
    });
    auto arrives = [this] { writer->play("cheer"); };
    auto setOut = [this, from, tower, arrives] {
        SoundUtils::PlaySFX("wings");
        roll->setActive(false);
        bird->setActive(false);
        writer->play("wave");
        const std::string wings = _type == Alliance ? "postFlight2" : "postFlight1";
        Moves::Rows rows;
        for (size_t i = 0; i < (_type == Alliance ? flight.size() : 1); ++i) {
            const float late = .1f * float(i), far = flies - late;
            flight[i].play(wings, 2);
            rows.push_back({flight[i], Motion::Place, from + Vec2{-50 * float(i), 0}, tower, far, late, Ease::InOut});
            rows.push_back({flight[i], Motion::Scale, Vec2{1, 1}, Vec2{.1f, .1f}, far, late, Ease::Out});
        }
        const Vec2 falls = from + Vec2{30, -40};
        rows.push_back({feather, Motion::Place, falls, falls + Vec2{110, -250}, flies, .1f, Ease::InOut});
        rows.push_back({feather, Motion::Turn, -30, 70, flies, .1f});
        moves->play(std::move(rows))
            .then({this, arrives})
            .then({{lamp, Motion::Alpha, 0, 1, .12f}})
            .after(.2f, {this, &Wow3EmailWritePanel::leave});
    };
    moves->then({this, setOut});
}

void Wow3EmailWritePanel::onDisable() { // the next letter finds all in its place
    moves->stop();
    if (!sendBtn->enabled) inputTxt->set(""); // it is on its way
    sendBtn->enable(true);
    sendBtn->setActive(true);
    paper->scale = {1, 1};
    paper->alpha = 1;
    roll->setActive(false);
    lamp->setActive(false);
    feather->setActive(false);
    bird->setActive(true);
    writer->play("sit");
    for (auto& one : flight)
        one->setActive(false);
}
