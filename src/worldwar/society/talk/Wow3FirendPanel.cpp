#include "worldwar/society/talk/Wow3FirendPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "hub/IndexMain.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/talk/Wow3InformationPanel.h"

static std::vector<WorldWarSocietyData::GetContactInfo>& chosen() {
    return Services::Data->of<WorldWarSocietyData>().selectList;
}

// --- a window ---

void Wow3firendItem::onCreate() {
    boxBtn->onClick = {this, [this] {
                           const int type = blocked_ ? Wow3InformationPanel::Blocked : Wow3InformationPanel::Contact;
                           main->worldSociety->showWow3InformationPanel(_info.uid, type);
                       }};
    checkBoxBtn->onChange = {this, &Wow3firendItem::choose};
    checkBoxBtn->sound = "flameLit";
}

void Wow3firendItem::show(const WorldWarSocietyData::GetContactInfo& info, bool blocked) {
    _info = info;
    blocked_ = blocked;
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    fightTxt->set(tr("Wow3firendItem.fightTxt", StringUtil::format(info.cpi)));
    hero->show(info.mod);
    light(false);
}

void Wow3firendItem::light(bool on) {
    window->set(on ? "talkWindow1" : "talkWindow0");
    gou->set(on ? "talkLamp1" : "talkLamp0");
    shutter->setActive(blocked_ && !on);
}

void Wow3firendItem::choose(bool on) {
    light(on);
    std::erase_if(chosen(), [this](auto& one) { return one.uid == _info.uid; });
    if (on) chosen().push_back(_info);
}

void Wow3firendItem::leave(bool shuts) {
    if (!checkBoxBtn->on()) return;
    hero->play("wave");
    if (!shuts) return;
    constexpr float seconds = .2f;
    shutter->setActive(true);
    process().sound().effect("coatShuts");
    process().tween(shutter->node(), Motion::Scale, Vec2{.1f, 1}, Vec2{1, 1}, seconds).with(Ease::In);
}

// --- the tower ---

void Wow3FirendPanel::onCreate() {
    tabBtn.onChange = {this, &Wow3FirendPanel::turnTo};
    auto does = [this](Button& button, std::string_view command, Change to, const char* done) {
        button.onClick = {this, [=, this] { change(command, to, done); }};
    };
    does(*delBtn, CMD.WorldWar_setContact, Off, "Wow3FirendPanel.onAdd.tip");
    does(*blackBtn, CMD.WorldWar_setBlack, On, "ChatPanel.onBlack.tip");
    does(*remBtn, CMD.WorldWar_setBlack, Off, "Wow3FirendPanel.onBlack.tip1");
    does(*addBtn, CMD.WorldWar_setContact, On, "Wow3ChatAddContact.text");
}

void Wow3FirendPanel::show() {
    tabBtn.choose(Contacts);
    turnTo(Contacts);
}

void Wow3FirendPanel::turnTo(int tab) {
    delBtn->setActive(tab == Contacts);
    blackBtn->setActive(tab == Contacts);
    remBtn->setActive(tab == Blocked);
    addBtn->setActive(tab == Blocked);
    list->removeItems();
    ask();
}

void Wow3FirendPanel::ask() {
    chosen().clear();
    const int tab = tabBtn.chosen();
    auto told = [this, tab](const Message& msg) {
        if (tab != tabBtn.chosen()) return;
        chosen().clear();
        list->update(msg.as<std::vector<WorldWarSocietyData::GetContactInfo>>("list"), tab == Blocked);
    };
    Socket->AskNewest(tab == Contacts ? CMD.WorldWar_getContactList : CMD.WorldWar_getBlacklist, {}, {this, told});
}

void Wow3FirendPanel::change(std::string_view command, Change to, const char* done) {
    std::string uids;
    for (auto& one : chosen())
        uids += (uids.empty() ? "" : ",") + one.uid;
    const bool shuts = command == CMD.WorldWar_setBlack && to == On;
    auto tell = [this, uids, done, shuts](const Message&) {
        if (uids.empty()) return ask();
        Tip->show(tr(done));
        chosen().clear();
        for (auto* row : list->rows())
            row->leave(shuts);
        constexpr float parting = .7f;
        invoke(parting, &Wow3FirendPanel::ask);
    };
    Socket->Ask(command, {{"uid", uids}, {"type", int(to)}}, {this, tell}); // after a refusal all stay chosen
}
