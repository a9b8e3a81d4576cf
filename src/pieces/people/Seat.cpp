#include "pieces/people/Seat.h"
#include "data/ItemConstants.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

void Seat::onCreate() {
    look->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void Seat::showHolder(bool there) {
    taken_ = there;
    showIf(there, shadow, avatar, look);
    chair->tint = there ? Color{} : Color{150, 168, 176}; // darker while it is free
}

void Seat::show(const Holder& holder) {
    uid_ = holder.uid;
    showHolder(true);
    avatar->show(holder.mod);
    posSign->setActive(!holder.badge.empty());
    posSign->set(holder.badge);
    nameTxt->set(ItemConstants::getColorNameByQuality(plain(holder.name), holder.quality));
}

void Seat::showFree(const std::string& text) {
    showHolder(false);
    posSign->setActive(false);
    nameTxt->set(text);
}
