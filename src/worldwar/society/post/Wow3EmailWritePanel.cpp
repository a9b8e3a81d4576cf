#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "engine/Process.h"
#include "engine/flow/FlowTheme.h"
#include "engine/system/Utf.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroBox.h"
#include "social/chat/ChatRoom.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

// --- the choice of the recipient ---

void ContactsScrollItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(who_); }};
}

void ContactsScrollItem::show(const Recipient& who) {
    who_ = who;
    icon->show(who.mod, Quality::Ordinary); // it is unknown
    nameTxt->set(plain(who.name));
}

void Wow3EmailContactsPanel::onCreate() {
    tabBtn.onChange = {this, [this](int) { ask(); }};
    allBtn->onClick = {this, [this] {
                           writePanel->readdress("", "", Wow3EmailWritePanel::Alliance);
                           setActive(false);
                       }};
}

void Wow3EmailContactsPanel::show() {
    enum { Members, Contacts };
    tabBtn.choose(Data->of<WorldWarData>().alliance_id->empty() ? Contacts : Members);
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
    std::vector<Recipient> all;
    for (auto& one : msg.as<std::vector<WorldWarSocietyData::GetContactInfo>>("list"))
        all.push_back({one.uid, one.role_name, one.mod});
    list->fill(std::move(all));
}

void Wow3EmailContactsPanel::onMembers(const Message&) {
    if (tabBtn.chosen()) return;
    std::vector<Recipient> all;
    for (auto& one : Data->of<WorldWarSocietyData>().allianceMemberList) {
        if (one.uid == Data->role->uid.get())
            allBtn->setActive(AlliancePost::officer(one.pos));
        else
            all.push_back({one.uid, one.role_name, one.mod});
    }
    list->fill(std::move(all));
}

void Wow3EmailContactsPanel::choose(const Recipient& who) {
    writePanel->readdress(who.name, who.uid, Wow3EmailWritePanel::Personal);
    setActive(false);
}

// --- the sheet ---

void Wow3EmailWritePanel::onCreate() {
    contactBtn->onClick = {this, [this] { ContactsPanel->show(); }};
    sendBtn->onClick = {this, &Wow3EmailWritePanel::send};
    inputTxt->hint = tr("Wow3EmailWritePanel.inputTxt");
    inputTxt->lines = true;
    inputTxt->onChange = {this, &Wow3EmailWritePanel::showRoom};
}

int Wow3EmailWritePanel::room() const { return inputTxt->limit - int(unitsOf(inputTxt->text())); }

void Wow3EmailWritePanel::showRoom() {
    lastTxt->set(room() < 0                  ? tr("Wow3EmailWritePanel.over", -room())
                 : !inputTxt->text().empty() ? tr("Wow3EmailWritePanel.left", room())
                 : _type == Alliance         ? tr("Wow3EmailWritePanel.lastTxt.1", room())
                                             : tr("Wow3EmailWritePanel.lastTxt.2"));
}

void Wow3EmailWritePanel::address(const std::string& name, const std::string& uid, int type) {
    // An unsent draft for the same recipient stays.
    if (uid != _uid || type != _type) inputTxt->set("");
    _uid = uid;
    _type = type;
    struct Sheet { // the small sheet for one pigeon, or the large one for several
        int most, font;
        float high;
        const char* bird;
    };
    const Sheet own = type == Alliance ? Sheet{Cache->number("wow_mail_word_num"), 21, 480, "postBird22"}
                                       : Sheet{30, 34, 380, "postBird12"};
    inputTxt->limit = own.most;
    inputTxt->font = own.font;
    showRoom();
    const std::string to = type == Alliance ? tr("Wow3EmailWritePanel.everybody") : plain(name);
    nameTxt->set(to.empty() ? tr("Wow3EmailWritePanel.nobody") : tr("Wow3EmailWritePanel.to", to));
    fromTxt->set(plain(Data->role->role_name.get()));
    titleTxt->set(tr("Wow3EmailPanel.writeTxt"));
    writer->show(Data->hero->master->mod);
    bird->set(own.bird);

    constexpr float top = 70, wide = 584, above = 94, below = 74; // above, below: distances from the text to the edges
    paper->moveTo({0, top - own.high / 2});
    paper->size = sheet->node().size = {wide, own.high};
    head->moveTo({0, own.high / 2});
    foot->moveTo({0, -own.high / 2});
    inputTxt->node().moveTo({0, (below - above) / 2});
    inputTxt->node().size.y = own.high - above - below;
    sheet->set("letterSheet" + std::to_string(std::lround(float(own.font) * theme::lineHigh)));
}

void Wow3EmailWritePanel::showServerInfo(const std::string& name, const std::string& uid, int type) {
    address(name, uid, type);
    contactBtn->setActive(true);
    fromMailbox_ = false;
}

void Wow3EmailWritePanel::readdress(const std::string& name, const std::string& uid, int type) {
    const std::string words = inputTxt->text();
    address(name, uid, type);
    if (fromMailbox_) mailbox_ = {name, uid, type};
    inputTxt->set(words);
    showRoom();
}

void Wow3EmailWritePanel::showWrite() {
    showServerInfo(mailbox_.name, mailbox_.uid, mailbox_.type);
    fromMailbox_ = true;
}

void Wow3EmailWritePanel::show(const std::string& name, const std::string& uid, bool /*closebool*/) {
    address(name, uid, Personal);
    titleTxt->set(tr("Wow3EmailWritePanel.titleTxt"));
    contactBtn->setActive(false);
}

void Wow3EmailWritePanel::send() {
    const std::string words = inputTxt->text();
    if (words.empty()) return Tip->show(tr("BBSPanel.OnSubmit.tip"));
    if (room() < 0) return Tip->show(lastTxt->text());
    if (_type == Personal && _uid.empty()) return ContactsPanel->show();
    JsonObject letter{{"type", _type}, {"text", inOneLine(words)}};
    if (_type != Alliance) letter["to"] = _uid;
    auto gone = [this, words, to = _uid, type = _type](const Message&) {
        const bool same = to == _uid && type == _type && words == inputTxt->text(); // or the player writes another
        if (same && isActive()) return fly();
        Tip->show(tr("Wow3EmailWritePanel.email.Tip"));
        if (same) inputTxt->set("");
    };
    Socket->Ask(CMD.WorldWar_sendMsg, letter, {this, gone});
}

// --- sending ---

void Wow3EmailWritePanel::fly() {
    flies_ = true;
    sendBtn->setActive(false);
    ContactsPanel->setActive(false);
    SoundUtils::PlaySFX("page");
    const Vec2 perch = bird->node().pos(), tower = lamp->node().pos();
    constexpr float rolls = .24f, hops = .26f, flight = 1;
    auto setOut = [this, perch, tower] {
        SoundUtils::PlaySFX("wings");
        showIf(false, paper, roll, bird);
        writer->play("wave");
        const bool several = _type == Alliance;
        Moves::Rows rows;
        for (size_t i = 0; i < (several ? birds.size() : 1); ++i) {
            const float late = .1f * float(i), lasts = flight - late;
            birds[i].play(several ? "postFlight2" : "postFlight1", 2);
            rows.push_back({birds[i], Motion::Place, perch + Vec2{-50 * float(i), 0}, tower, lasts, late, Ease::InOut});
            rows.push_back({birds[i], Motion::Scale, Vec2{1, 1}, Vec2{.1f, .1f}, lasts, late, Ease::Out});
        }
        const Vec2 falls = perch + Vec2{30, -40};
        rows.push_back({feather, Motion::Place, falls, falls + Vec2{110, -250}, flight, .1f, Ease::InOut});
        rows.push_back({feather, Motion::Turn, -30, 70, flight, .1f});
        moves->play(std::move(rows))
            .then({this, [this] { writer->play("cheer"); }})
            .then({{lamp, Motion::Alpha, 0, 1, .12f}})
            .after(.2f, {this, [] { main->worldSociety->wow3EmailWritePanel.leave(); }});
    };
    moves
        ->play({
            {paper, Motion::Scale, Vec2{1, 1}, Vec2{.12f, .3f}, rolls, 0, Ease::In},
            {paper, Motion::Alpha, 1, 0, .06f, rolls},
            {roll, Motion::Place, paper->pos(), perch + Vec2{90, 30}, hops, rolls, Ease::InOut},
        })
        .then({this, setOut});
}

void Wow3EmailWritePanel::onDisable() { // everything returns to its place for the next letter
    moves->stop();
    if (std::exchange(flies_, false)) inputTxt->set("");
    paper->scale = {1, 1};
    paper->alpha = 1;
    showIf(true, paper, bird, sendBtn);
    showIf(false, roll, lamp, feather);
    for (auto& one : birds)
        one->setActive(false);
    writer->play("sit");
}
