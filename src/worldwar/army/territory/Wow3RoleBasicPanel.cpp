#include "worldwar/army/territory/Wow3RoleBasicPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "worldwar/army/territory/Mantle.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/society/WorldSocietyHub.h"

// --- a patch ---

void MantlePatch::show(const LandHeld& held, int place, float row, bool sunk, bool meant) {
    const int column = place % Mantle::across, near = std::clamp(int(std::lround(row)), 0, Mantle::rows - 1),
              cell = near * Mantle::across + column;
    setActive(true);
    const int torn = held.kind != LandHeld::Vacant && held.damaged() ? 1000 : 0;
    picture->set("mantlePatch" + std::to_string(torn + cell * 10 + held.kind));
    auto at = [&](float x, float y) { return Mantle::at(-1 + (float(column) + x) * 2 / Mantle::across, row + y); };
    auto wide = [&](float v) { return Mantle::at(1, v + .5f).x; };
    const Vec2 middle = at(.5f, .5f);
    constexpr float lifts = 14;
    node().moveTo(middle + Vec2{0, meant ? lifts : 0});
    node().scale = Vec2{1, 1} * (wide(row) / wide(float(near)));
    node().depth = -3900 + cell;
    const float above = std::clamp(1 + row * 1.6f, 0.f, 1.f),
                below = std::clamp(1 - (row - float(Mantle::rows - 1)) * 1.6f, 0.f, 1.f);
    node().alpha = std::min(above, below) * (sunk ? .3f : 1);
    const bool fort = held.kind == LandHeld::Fortress;
    levelTxt->setActive(held.level && !fort);
    levelTxt->set(std::to_string(held.level));
    levelTxt->node().moveTo(at(.17f, .82f) - middle);
    fortTxt->setActive(fort);
    fortTxt->set(std::to_string(held.level) + " " + held.name);
    fortTxt->node().moveTo(at(.5f, .88f) - middle);
    tornTxt->setActive(torn);
    tornTxt->set(StringUtil::formatCount(held.durable) + "/" + StringUtil::formatCount(held.whole));
    tornTxt->node().moveTo(at(.54f, .26f) - middle); // below the name of a fortress in the row before
    showWho(held.kind == LandHeld::Vacant ? 0 : place, at(.66f, .78f) - middle);
}

void MantlePatch::showWho(int place, Vec2 feet) {
    constexpr int each = 5, first = 4; // one patch out of five has a figure
    constexpr float tall = 76;
    const auto& heroes = Data->hero->heroList;
    const size_t which = 1 + size_t(place / each);
    who->setActive(place % each == first && which < heroes.size());
    if (!who->isActive()) return;
    const std::string& mod = heroes[which]->mod;
    if (who->model->model != mod) who->show(mod);
    who->standAt(feet, tall);
    who->node().depth = 0;
}

// --- the page ---

void Wow3RoleBasicPanel::onCreate() {
    land->onPatch = {this, &Wow3RoleBasicPanel::go};
    land->onPull = {this, &Wow3RoleBasicPanel::pull};
    land->onLet = {this, [this] {
                       pulled_ = false;
                       row_ = std::clamp(std::round(row_), 0.f, end());
                   }};
    for (size_t i = 0; i < income.size(); ++i) {
        constexpr float middle = 3;
        const float u = (float(i) - middle) / middle;
        income[i].node().moveTo({u * 272, -392 - 30 * u * u});
        income[i].itself->onClick = {this, [this, i] { lift(income[i].kind); }};
    }
    friendBtn->onClick = {this, [] { main->worldSociety->showWow3FirendPanel(); }};
    inputTxt->wraps = true;
    inputGo->hint = tr("Wow3RoleBasicPanel.hint");
    inputGo->onSubmit = {this, [this](const std::string&) { edit(); }};
    editBtn->onClick = {this, &Wow3RoleBasicPanel::edit};
    constexpr float tall = 330;
    lord->standAt(Mantle::feet, tall);
    lord->node().depth = -3700;
}

void Wow3RoleBasicPanel::onEnable() {
    lord->show(Data->role->mod);
    lifted_ = LandHeld::Vacant;
    write(false);
    roleNameTxt->set(plain(Data->role->role_name.get()));
    extraLogo->setActive(Data->role->icon_ex == 1);
    open_ = sewn_ = false;
    row_ = seen_ = 0;
    held_.clear();
    lay();
}

void Wow3RoleBasicPanel::show(const Message& msg) {
    const Json told = msg.data();
    auto number = [&](const char* name) { return told[name].big(); };
    auto ofMost = [&](const char* num, const char* most) {
        return std::to_string(number(num)) + "/" + std::to_string(number(most));
    };
    auto* country = Cache->WowCityMapList[told["city"].number()];
    const std::string alliance = plain(told["alliance"].text()), land = country ? country->name : "";
    unionNameTxt->setActive(!alliance.empty() || country);
    unionNameTxt->set(alliance.empty() ? land : tr("Wow3RoleBasicPanel.countryTxt", alliance, land));
    forceTxt->set(tr("Wow3RoleBasicPanel.forceTxt", number("power")));
    medalTxt->set(tr("Wow3RoleBasicPanel.medalTxt", number("exploit")));
    fightTxt->set(tr("Wow3RoleBasicPanel.fightTxt", number("total")));
    armyTxt->set(tr("Wow3RoleBasicPanel.armyTxt", ofMost("troop_num", "troop_max")));
    runeFildTxt->set(tr("Wow3RoleBasicPanel.runeFildTxt", ofMost("rune_field_num", "rune_field_max")));
    most_ = told["field_max"].number();
    says_ = told["text"].text();
    if (!inputGo->isActive()) write(false);
    showIncome(told["income"].text());
    arrange();
}

void Wow3RoleBasicPanel::showIncome(std::string_view text) { // in the order of the text
    const auto items = ResInfo::str2itemList(text);
    for (size_t i = 0; i < income.size(); ++i) {
        MantleIncome& one = income[i];
        one.setActive(i < items.size());
        if (i >= items.size()) continue;
        one.kind = landOf(items[i].sysid);
        one.sprite->set("mantleTassel" + std::to_string(int(one.kind)));
        one.txt->set("+" + std::to_string(items[i].num));
    }
}

// --- the mantle ---

void Wow3RoleBasicPanel::arrange() {
    held_.clear();
    auto& army = Data->of<WorldWarArmyData>();
    for (auto& fortress : army.fortresses.list)
        held_.push_back(heldAs(fortress));
    const size_t fortresses = held_.size();
    for (auto& field : army.fields.list)
        if (LandHeld held = heldAs(field); held.kind != LandHeld::Vacant) held_.push_back(std::move(held));
    std::ranges::stable_sort(held_, [](const LandHeld& a, const LandHeld& b) {
        auto rank = [](const LandHeld& one) {
            return std::tuple(one.kind != LandHeld::Fortress, !one.damaged(), -one.level);
        };
        return rank(a) < rank(b);
    });
    if (int(held_.size() - fortresses) < most_) held_.emplace_back(); // room for another field
    row_ = std::min(row_, end());
    lay();
    const bool told = !army.fields.list.empty() || !army.fortresses.list.empty();
    if (!told || std::exchange(open_, true)) return;
    constexpr float latest = 2; // the sewing starts when the cloth is there
    for (auto& one : patch)
        process().tween(one->node(), Motion::Fade, 0, 1, .1f, latest);
    process().picture().prepare({{"mantleCloth", cloth->node().size}, {"mantleSheen", sheen->node().size}},
        {this, &Wow3RoleBasicPanel::unroll});
}

// The lord throws the mantle open: row after row the things on the patches stand up, and the pendants swing.
void Wow3RoleBasicPanel::unroll() {
    process().sound().effect("whoosh");
    constexpr float each = .08f, rises = .3f, swings = .25f;
    for (size_t i = 0; i < patch.size(); ++i) {
        const float late = each * float(i / Mantle::across) + .02f * float(i % Mantle::across);
        process().tween(patch[i].node(), Motion::Press, .3f, 1, rises, late).with(Ease::OutBack);
        process().tween(patch[i].node(), Motion::Fade, 0, 1, rises / 2, late);
    }
    for (size_t i = 0; i < income.size(); ++i) {
        const float late = each * float(Mantle::rows) + .03f * float(i);
        process().tween(income[i].node(), Motion::Turn, i % 2 ? 14 : -14, 0, 2 * swings, late).with(Ease::OutBack);
    }
}

// The needle flies once around a new field and pulls its thread tight.
void Wow3RoleBasicPanel::sew() {
    auto& kept = process().preferences();
    const std::string key = Data->role->key("fields");
    const bool first = !kept.has(key);
    const auto before = StringUtil::Split(kept.text(key), ';');
    auto isNew = [&](const LandHeld& held) {
        return held.kind != LandHeld::Vacant && held.kind != LandHeld::Ally &&
               std::ranges::find(before, p2str(held.pos)) == before.end();
    };
    const size_t place = size_t(std::ranges::find_if(held_, isNew) - held_.begin());
    kept.set(key, StringUtil::join(held_, ";", [](const LandHeld& held) { return p2str(held.pos); }));
    if (first || place >= size_t(Mantle::across * Mantle::rows) || seen_ > 0) return;
    constexpr float open = .9f, side = .15f, pulls = .25f; // the mantle is thrown open first
    const int cell = int(place);
    const Vec2 corners[] = {Mantle::inCell(cell, .06f, .06f), Mantle::inCell(cell, .94f, .06f),
        Mantle::inCell(cell, .94f, .94f), Mantle::inCell(cell, .06f, .94f), Mantle::inCell(cell, .06f, .06f)};
    constexpr float turns[] = {-90, -180, -270, -360}; // it points where it flies
    Moves::Rows way;
    for (size_t i = 0; i < std::size(turns); ++i) {
        const float late = open + side * float(i);
        way.push_back({needle, Motion::Place, corners[i], corners[i + 1], side, late, Ease::InOut});
        way.push_back({needle, Motion::Turn, turns[i], turns[i], .01f, late});
    }
    MantlePatch& one = patch[place % patch.size()];
    stitches->play(std::move(way))
        .then({{needle, Motion::Alpha, 1, 0, pulls}, {one, Motion::Press, .8f, 1, pulls, 0, Ease::OutBack}});
}

float Wow3RoleBasicPanel::end() const {
    const int rows = int(held_.size() + Mantle::across - 1) / Mantle::across;
    return float(std::max(0, rows - Mantle::rows));
}

void Wow3RoleBasicPanel::lay() {
    const int first = std::max(0, int(std::floor(seen_)) * Mantle::across);
    for (size_t i = 0; i < patch.size(); ++i) {
        const size_t place = size_t(first) + i;
        MantlePatch& one = patch[place % patch.size()];
        const float row = float(int(place) / Mantle::across) - seen_;
        const bool there = place < held_.size() && row > -.95f && row < float(Mantle::rows) - .35f;
        if (!there) {
            one.setActive(false);
            continue;
        }
        const LandHeld& held = held_[place];
        const bool meant = lifted_ != LandHeld::Vacant && held.kind == lifted_;
        one.show(held, int(place), row, lifted_ != LandHeld::Vacant && !meant, meant);
    }
}

void Wow3RoleBasicPanel::onUpdate() {
    if (open_ && !sewn_ && replies.told()) {
        sewn_ = true;
        sew();
    }
    if (seen_ == row_) return;
    constexpr float nearness = .004f, share = .3f;
    seen_ = pulled_ || std::abs(seen_ - row_) < nearness ? row_ : seen_ + (row_ - seen_) * share;
    lay();
}

void Wow3RoleBasicPanel::pull(float way) {
    constexpr float rowHigh = 92, beyond = .4f;
    pulled_ = true;
    row_ = std::clamp(row_ + way / rowHigh, end() > 0 ? -beyond : 0, end() > 0 ? end() + beyond : 0);
}

void Wow3RoleBasicPanel::go(Vec2 at) {
    const Vec2 place = at + land->node().rest();
    float best = 70;
    const LandHeld* meant = nullptr;
    for (size_t i = 0; i < held_.size(); ++i) {
        const float row = float(int(i) / Mantle::across) - seen_;
        if (row < -.5f || row > float(Mantle::rows) - .5f) continue;
        const float column = float(int(i) % Mantle::across) + .5f;
        const float far = (place - Mantle::at(-1 + column * 2 / Mantle::across, row + .5f)).length();
        if (far >= best) continue;
        best = far;
        meant = &held_[i];
    }
    if (!meant) return;
    auto open = [pos = meant->pos, vacant = meant->kind == LandHeld::Vacant] {
        vacant ? main->worldMap->showWorldWarPanel() : main->worldMap->showWorldWarPos(pos.x, pos.y);
    };
    MantlePatch& one = patch[size_t(meant - held_.data()) % patch.size()];
    constexpr float sinks = .1f; // the patch sinks under the finger before the map opens
    process().tween(one.node(), Motion::Press, 1, .86f, sinks).only({this, open});
}

void Wow3RoleBasicPanel::lift(LandHeld::Kind kind) {
    lifted_ = lifted_ == kind ? LandHeld::Vacant : kind;
    lay();
}

// --- the lord's words ---

void Wow3RoleBasicPanel::write(bool on) {
    inputGo->setActive(on);
    inputTxt->setActive(!on);
    inputTxt->set(says_.empty() ? tr("Wow3RoleBasicPanel.hint") : plain(says_));
    editTxt->set(tr(on ? "BtnSave" : "BtnEdit"));
}

void Wow3RoleBasicPanel::edit() {
    if (!inputGo->isActive()) {
        write(true);
        inputGo->set(says_);
        return process().touches().focus(inputGo.get());
    }
    const std::string text = inputGo->text();
    auto saved = [this, text](const Message&) {
        says_ = text;
        write(false);
    };
    Socket->Ask(CMD.WorldWar_save, {{"text", text}}, {this, saved}); // if refused, the text can still be edited
}
