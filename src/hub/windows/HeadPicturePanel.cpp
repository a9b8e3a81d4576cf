#include "hub/windows/HeadPicturePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "pieces/people/HeroBox.h"

// --- a picture ---

void HeadPictureItem::onCreate() {
    itself->onClick = {this, [this] { panel->select(id_); }};
}

void HeadPictureItem::show(int heroId) {
    auto* hero = HeroConstants::getHeroInfo(heroId);
    id_ = {heroId, hero ? hero->model : ""};
    heroBox->show(id_.name, hero ? hero->appraise : 0);
}

void HeadPictureItem::show(const std::string& name) {
    id_ = {0, name};
    heroBox->show(name, 7);
}

void HeadPictureItem::select(bool on) {
    selectSign->setActive(on);
    process().tweenTo(node(), Motion::Scale, on ? Vec2{1.05f, 1.05f} : Vec2{1, 1}, .1f);
}

// --- the panel ---

void HeadPicturePanel::onCreate() { okBtn->onClick = {this, &HeadPicturePanel::save}; }

void HeadPicturePanel::onGetMod(const Message& msg) {
    Data->role->initHeadPicture(msg.data());
    show();
}

void HeadPicturePanel::show() {
    auto& role = *Data->role;
    scrollView->clear();
    for (auto& name : role.exheadPictureList.get())
        scrollView->addItem(name);
    auto& heroes = role.headPictureList.get();
    default_id = heroes.empty() ? 0 : heroes.front();
    HeadPictureItem* first = nullptr;
    for (int id : heroes) {
        if (!HeroConstants::getHeroInfo(id)) continue;
        auto& item = scrollView->addItem(id);
        if (id == default_id) first = &item;
    }
    if (first) first->defaultSign->setActive(true);
    // The server tells only which hero is used; other pictures are recognised by the player's current icon.
    auto* used = scrollView->find([&](auto& item) {
        return role.custom ? item.id().hero == role.custom : item.id() == HeadPicture{0, role.icon};
    });
    if (!used && role.custom == 0) used = first;
    if (used && !chosen.one()) chosen.choose(used->id()); // it stays so until the window is opened anew
    chosen.mark(*scrollView);
    scrollView->refresh();
    okBtn->setActive(true);
}

void HeadPicturePanel::select(const HeadPicture& head) {
    chosen.choose(head);
    chosen.mark(*scrollView);
}

void HeadPicturePanel::save() {
    const HeadPicture* head = chosen.one();
    if (!head) return;
    JsonObject wanted{{"heroid", head->name}, {"type", 1}};
    if (head->hero) wanted = {{"heroid", head->hero == default_id ? 0 : head->hero}};
    Socket->Ask(CMD.Role_setmod, wanted, {this, [this](auto&) { setActive(false); }}); // the role changes by itself
}
