#include "worldwar/society/post/Wow3EmailPanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "social/chat/ChatRoom.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

using Society = WorldWarSocietyData;

namespace {
enum Pose { Sleeps, Brings, Waits };
std::string birdOf(int type, Pose pose) { return "postBird" + std::to_string(type) + std::to_string(pose); }
bool fromGame(int type) { return type == int(PostKind::Game); }

// Only letters of the game may contain colours.
std::string written(const std::string& text, int type) { return withPlaces(fromGame(type) ? text : plainLines(text)); }

std::string ago(int time) { return StringUtil::ago(Services::Data->role->now() - time); }
} // namespace

// --- a row ---

void Wow3EmailPersonaltem::onCreate() {
    openBtn->onClick = {this, [this] { panel_->open(id_); }};
}

static std::string titleOf(const Society::MailGetmsgInfo& mail, int type) {
    if (fromGame(type)) return tr("Wow3EmailPersonaltem.titleTxt");
    if (type == int(PostKind::Player)) return plain(mail.title);
    return AlliancePost::officer(mail.pos) ? plain(mail.title) + " " + AlliancePost::name(mail.pos) : "";
}

void Wow3EmailPersonaltem::show(const Society::MailGetmsgInfo& mail, int type) {
    id_ = mail.id;
    const bool fresh = mail.isnew;
    hole->set(fresh ? "postHole1" : "postHole0");
    slip->set(fresh ? "postSlip1" : "postSlip0");
    openSign->set(birdOf(type, Sleeps));
    closeSign->set(birdOf(type, Brings));
    constexpr float hop = 5, beat = .42f; // the bird with a new letter is impatient
    process().tween(closeSign->node(), Motion::Shift, Vec2{}, Vec2{0, hop}, beat).looping(Play::PingPong);
    openSign->setActive(!fresh);
    closeSign->setActive(fresh);
    fileSign->setActive(!mail.res.empty() && !panel_->emailDetail->taken(mail.id));
    titleTxt->set(titleOf(mail, type));
    timeTxt->set(ago(mail.time));
    const std::string line = inOneLine(mail.text);
    contentTtxt->set(fromGame(type) ? line : plain(line));
}

// --- texts ---

static float fit(Label& text, float width) { // returns the height
    text.wraps = true;
    text.node().size = {width, text.measure(width).y + 4};
    return text.node().size.y;
}

void PostTextItem::show(const std::string& text) {
    constexpr float width = 494;
    contentTxt->set(text);
    node().dress.board = {width, fit(*contentTxt, width)};
    placeOnBoard(contentTxt->node(), {});
}

void Wow3EmailDialogueItem::show(const Society::MailGetMsgReplyInfo& line) {
    constexpr float width = 360, head = 28, rim = 12, whole = 524;
    const bool mine =
        line.from.empty() ? line.title == Data->role->role_name.get() : line.from == Data->role->uid.get();
    nameTxt->set(plain(line.title));
    timeTxt->set(ago(line.time));
    dialogueTxt->set(withPlaces(plainLines(line.text)));
    const float text = fit(*dialogueTxt, width), high = text + head + 2 * rim;
    const float side = (whole - width) / 2 - rim - 4, x = mine ? side : -side, top = high / 2 - rim;
    node().dress.board = {whole, high};
    paper->set(mine ? "postWords1" : "postWords0");
    paper->node().size = {width + 2 * rim + 8, high};
    placeOnBoard(paper->node(), {x, 0});
    placeOnBoard(nameTxt->node(), {x - width / 4, top - head / 2 + 2});
    placeOnBoard(timeTxt->node(), {x + width / 4, top - head / 2 + 2});
    placeOnBoard(dialogueTxt->node(), {x, top - head - text / 2});
}

// --- a letter ---

void Wow3EmailDetailPanel::onCreate() {
    const Handler<> close{this, [this] { setActive(false); }};
    black->onClick = closeBtn->onClick = close;
    OrangeBtn->onClick = {this, &Wow3EmailDetailPanel::confirm};
    returnBtn->onClick = {this, [this] { main->worldSociety->showWow3EmailWritePanel(_info.title, _info.fuid); }};
}

void Wow3EmailDetailPanel::show(const Society::MailGetmsgInfo& mail, int type) {
    _info = mail;
    _type = type;
    title->set(birdOf(type, Waits));
    nameTxt->set(fromGame(type) ? tr("Wow3EmailDetailPanel.nameTxt") : plain(mail.title));
    timeTxt->set(GameDay::text(mail.time, tr("Wow3EmailDetailPanel.timeTxt")));
    const bool gifts = fromGame(type) && !mail.res.empty();
    scrollView->fill(std::vector{written(mail.text, type)});
    Enclosure->setActive(gifts);
    for (auto& box : item)
        box->setActive(false);
    if (gifts) showItems(item, mail.res, ItemBox::InFull);
    showButtons();
    setActive(true);
    fit(gifts);
}

// A short letter gets a short sheet.
void Wow3EmailDetailPanel::fit(bool gifts) {
    constexpr float edge = 390, top = 250, least = 96, most = 470, withGifts = 300, rim = 16, foot = 62;
    const float text = scrollView->getChild(0)->dress.board.y + rim;
    Node& view = scrollView->node();
    view.size.y = std::clamp(text, least, gifts ? withGifts : most);
    view.moveTo({0, top - view.size.y / 2});
    float y = top - view.size.y;
    if (gifts) {
        Enclosure->node().moveTo({0, y - 26});
        for (size_t i = 0; i < item.size(); ++i)
            item[i].node().moveTo({100 * (float(i) - 2), y - 92});
        y -= 146;
    }
    if (OrangeBtn->isActive() || returnBtn->isActive()) {
        for (auto* button : {OrangeBtn.get(), returnBtn.get()})
            button->node().moveTo({0, y - 50});
        y -= 92;
    }
    darkbg3->node().size.y = edge - y + foot;
    darkbg3->node().moveTo({0, edge - darkbg3->node().size.y / 2});
}

void Wow3EmailDetailPanel::showButtons() {
    OrangeBtn->setActive(fromGame(_type));
    returnBtn->setActive(!fromGame(_type) && _info.fuid != Data->role->uid.get());
    OrangeBtn->enable(!taken(_info.id), tr("Wow3EmailDetailPanel.taken"));
    Enclosure->set(tr(taken(_info.id) ? "Wow3EmailDetailPanel.taken" : "Wow3EmailDetailPanel.Enclosure"));
}

void Wow3EmailDetailPanel::confirm() {
    if (_info.res.empty()) return setActive(false);
    auto taken = [this, id = _info.id](const Message&) {
        delList.push_back(id);
        panel_->showList();
        if (id == _info.id) setActive(false);
    };
    Socket->AskInTurn(CMD.WorldWar_fetchMsgRes, {{"id", _info.id}, {"type", _type}}, {this, taken});
}

// --- a conversation ---

void Wow3EmailBoxPanel::onCreate() {
    const Handler<> close{this, [this] { setActive(false); }};
    black->onClick = closeBtn->onClick = close;
    replyBtn->onClick = {this, &Wow3EmailBoxPanel::reply};
    inputTxt->hint = tr("Wow3EmailWritePanel.inputTxt");
}

void Wow3EmailBoxPanel::show(const Society::MailGetmsgInfo& mail) {
    if (id != mail.id) inputTxt->set(""); // a draft for the same player stays
    id = mail.id;
    nameTxt->set(plain(mail.title));
    list1->removeItems();
    setActive(true);
    load();
}

void Wow3EmailBoxPanel::load() {
    Socket->AskNewest(CMD.WorldWar_getMsgReply, {{"id", id}}, {this, &Wow3EmailBoxPanel::onThread});
}

void Wow3EmailBoxPanel::onThread(const Message& msg) {
    list1->fill(msg.as<std::vector<Society::MailGetMsgReplyInfo>>("list"));
    toEnd_ = true;
}

void Wow3EmailBoxPanel::onUpdate() {
    if (std::exchange(toEnd_, false)) list1->moveTo(list1->room());
}

void Wow3EmailBoxPanel::reply() {
    if (inputTxt->text().empty()) return Tip->show(tr("BBSPanel.OnSubmit.tip"));
    auto sent = [this, to = id](const Message&) {
        Tip->show(tr("Wow3EmailWritePanel.email.Tip"));
        if (to != id) return; // the player has opened another conversation
        inputTxt->set("");
        if (isActive()) fly();
    };
    const JsonObject letter{{"type", int(PostKind::Player)}, {"text", inOneLine(inputTxt->text())}, {"to", id}};
    Socket->Ask(CMD.WorldWar_sendMsg, letter, {this, sent});
}

void Wow3EmailBoxPanel::fly() { // the pigeon takes the reply, and the conversation closes
    SoundUtils::PlaySFX("wings");
    bird->setActive(false);
    flight->setActive(true);
    flight->play("postFlight1", 2);
    constexpr Vec2 away{600, 380};
    constexpr float seconds = .7f;
    const Vec2 from = bird->node().pos();
    const Handler<> close{this, [this] { setActive(false); }};
    process().tween(flight->node(), Motion::Place, from, from + away, seconds).with(Ease::In).only(close);
}

void Wow3EmailBoxPanel::onDisable() {
    if (auto* away = process().tweenOf(flight->node(), Motion::Place)) away->stop();
    flight->setActive(false);
    bird->setActive(true);
}

// --- the mailbox ---

void Wow3EmailPanel::onCreate() {
    tabBtn.onChange = {this, &Wow3EmailPanel::turn};
    closeBtn->onClick = {this, [] { main->worldMap->showWorldWarPanel(); }};
    writeBtn->onClick = {this, [] { main->worldSociety->writeLetter(); }};
    relationBtn->onClick = {this, [] { main->worldSociety->showWow3FirendPanel(); }};
    addBtn->onClick = {this, [] { main->worldSociety->showWow3UnionApplyPanel(); }};
}

void Wow3EmailPanel::show(int players, int alliance, int game) {
    emailBox->setActive(false);
    emailDetail->setActive(false);
    const int unread[] = {players, alliance, game};
    for (int tab = 0; tab < int(std::size(unread)); ++tab)
        tabBtn.dot(tab, tab != tabBtn.chosen() && unread[tab]);
}

void Wow3EmailPanel::turn(int tab) {
    tabBtn.dot(tab, 0);
    list->removeItems();
    showNobody(false);
    list->setActive(false); // until the letters are known
    refresh();
}

void Wow3EmailPanel::refresh() { Socket->AskNewest(CMD.WorldWar_getmsgList, {{"type", type()}}, {}); }

void Wow3EmailPanel::onNew(const Message& msg) {
    const int from = msg.data()["type"].number();
    if (from == int(PostKind::Player) && emailBox->isActive()) emailBox->load(); // perhaps from the open conversation
    if (from == type()) return refresh();
    if (from >= 1 && from <= int(tabBtn.size())) tabBtn.dot(from - 1, 1);
}

void Wow3EmailPanel::onList(const Message& msg) {
    if (msg.data()["type"].number() != type()) return; // the player has changed the tab
    mails_ = msg.as<std::vector<Society::MailGetmsgInfo>>("list");
    showNobody(mails_.empty());
    showList();
}

void Wow3EmailPanel::showList() { list->update(mails_, type()); }

void Wow3EmailPanel::showNobody(bool nobody) {
    const bool alone = nobody && type() == int(PostKind::Alliance) && Data->of<WorldWarData>().alliance_id->empty();
    list->setActive(!nobody);
    girl->setActive(nobody);
    sleeper->set(birdOf(type(), Sleeps));
    tipTxt1->setActive(nobody);
    tipTxt2->setActive(nobody && type() == int(PostKind::Player));
    addBtn->setActive(alone);
    constexpr const char* texts[] = {"Wow3EmailPanel.tipTxt1", "Wow3EmailPanel.tipTxt1.2", "Wow3EmailPanel.tipTxt1.3"};
    tipTxt1->set(tr(alone ? "Wow3EmailPanel.tipTxt1.1" : texts[type() - 1]));
}

void Wow3EmailPanel::open(const std::string& id) {
    auto mail = std::ranges::find(mails_, id, &Society::MailGetmsgInfo::id);
    if (mail == mails_.end()) return;
    mail->isnew = 0;
    showList();
    SoundUtils::PlaySFX("page");
    type() == int(PostKind::Player) ? emailBox->show(*mail) : emailDetail->show(*mail, type());
    Socket->AskInTurn(CMD.WorldWar_readMsg, {{"id", id}, {"type", type()}});
}
