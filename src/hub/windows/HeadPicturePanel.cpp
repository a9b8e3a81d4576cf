#include "hub/windows/HeadPicturePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"

// --- one head ---

void HeadPictureItem::onCreate() {
    itself->onClick = SoundUtils::clicked({this, [this] { panel->select(*this); }});
}

void HeadPictureItem::show(int heroId) {
    auto* hero = HeroConstants::getHeroInfo(heroId);
    _id = heroId;
    _exid = hero ? hero->model : "";
    heroBox->show(_exid, hero ? hero->appraise : 0);
}

void HeadPictureItem::show(const std::string& name) {
    _id = 0;
    _exid = name;
    heroBox->show(name, 7);
}

void HeadPictureItem::select(bool on) {
    selectSign->setActive(on);
    process().tween(node(), Motion::Scale, node().scale, on ? Vec2{1.05f, 1.05f} : Vec2{1, 1}, .1f);
}

// --- all of them ---

void HeadPicturePanel::onCreate() {
    closeBtn->onClick = SoundUtils::clicked({this, [this] { setActive(false); }});
    okBtn->onClick = SoundUtils::clicked({this, &HeadPicturePanel::save});
}

void HeadPicturePanel::onEnable() {
    if (Socket) Socket->Send(CMD.Role_getmod);
}

void HeadPicturePanel::onGetMod(const Message& msg) {
    Data->role->initHeadPicture(msg.data());
    show();
}

void HeadPicturePanel::show() {
    auto& role = *Data->role;
    scrollView->removeItems();
    for (auto& name : role.exheadPictureList.get())
        scrollView->addItem(name);
    HeadPictureItem* first = nullptr;
    for (int id : role.headPictureList.get()) {
        if (HeroConstants::getHeroInfo(id)) {
            auto& item = scrollView->addItem(id);
            if (!first) first = &item;
        }
    }
    default_id = first ? first->heroId() : 0;
    if (first) first->defaultSign->setActive(true);
    // The server names only the hero in use; a further picture is known by the head that the player shows.
    auto* used = scrollView->find([&](auto& item) {
        return role.custom ? item.heroId() == role.custom : !item.heroId() && role.icon == item.name();
    });
    if (!used && role.custom == 0) used = first;
    lastSelect = {};
    if (used) select(*used);
    scrollView->Reposition();
}

void HeadPicturePanel::select(HeadPictureItem& item) {
    if (lastSelect) lastSelect->select(false);
    lastSelect = &item;
    item.select(true);
}

void HeadPicturePanel::save() {
    if (!lastSelect) return;
    if (int id = lastSelect->heroId())
        Socket->Send(CMD.Role_setmod, {{"heroid", id == default_id ? 0 : id}});
    else
        Socket->Send(CMD.Role_setmod, {{"heroid", lastSelect->name()}, {"type", 1}});
}
