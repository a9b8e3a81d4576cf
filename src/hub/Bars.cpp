#include "hub/Bars.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Settings.h"
#include "engine/system/Numbers.h"

// Binds a handler and calls it at once. Handlers that were bound before are not called.
template <class T> static void show(Bindings& bind, Property<T>& from, std::type_identity_t<Handler<const T&>> to) {
    bind(from, to);
    to(from);
}

static void flash(Sprite& light) {
    light.setActive(true);
    auto over = [&light] { light.setActive(false); };
    Process::current().tween(light.node(), Motion::Alpha, 1, 0, .6f).only({&light, over});
}

// --- the player's resources ---

void ResBar::follow(Bindings& bind) {
    cpi2Txt->set(Data->role->cpi.text());
    bind(Data->role->cpi, {this, [this](const int& value) { cpi2Txt->showCount(value); }});
}

// --- the player ---

void TopBar::follow(Bindings& bind) {
    auto& role = *Data->role;
    show(bind, role.level, {this, &TopBar::updateLevel});
    show(bind, role.quality, {this, &TopBar::updateQuality});
    show(bind, role.vip, {this, &TopBar::updateVip});
    show(bind, role.icon, {this, &TopBar::updateIcon});
    cpiTxt->set(role.cpi.text());
    bind(role.cpi, {this, &TopBar::showCpi});
}

void TopBar::updateLevel(const int& value) {
    levelText->set(GlobalTools::current().isReviewBuild ? tr("IndexMain.levelText", value) : std::to_string(value));
}

void TopBar::updateQuality(const int& value) {
    heroBG->set("ascending" + std::to_string(value));
    updateNameTxt(value);
}

void TopBar::updateNameTxt(const int& value) {
    nameText->set(HeroConstants::getHeroName(plain(Data->role->role_name.get()), value));
}

void TopBar::showCpi(const int& value) {
    cpiTxt->showCount(value);
    flash(*cpiEffect);
}

void TopBar::updateIcon(const std::string& value) { heroHead->set(value.empty() ? "" : "head_" + value); }

// --- experience ---

void ExpBar::follow(Bindings& bind) {
    bind(Data->role->level, {this, &ExpBar::updateExp});
    show(bind, Data->role->exp, {this, &ExpBar::updateExp});
}

void ExpBar::showExp() {
    auto& role = *Data->role;
    auto* next = Cache->RoleLevelupExpList[asInt(int64_t(role.level) + 1)];
    int64_t needed = next ? next->exp() : 0, missing = std::max<int64_t>(0, sumOf(needed, -int64_t(role.exp)));
    expLine->held = next && needed > 0 ? float(role.exp) / float(needed) : 1;
    expTxt->set(next ? tr("IndexMain.expTxt.state2", StringUtil::formatCount(missing)) : tr("IndexMain.expTxt.state1"));
    if (std::exchange(shown_, role.exp) == role.exp || !next) return;
    flash(*expEffect);
}
