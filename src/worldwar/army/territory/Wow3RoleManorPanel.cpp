#include "worldwar/army/territory/Wow3RoleManorPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"

// --- a row ---

void Wow3RoleManorItem::onCreate() {
    posBtn->onClick = {this, [this] { main->worldMap->showWorldWarPos(pos_.x, pos_.y); }};
}

void Wow3RoleManorItem::show(const LandHeld& held) {
    pos_ = held.pos;
    land->setActive(!held.picture.empty());
    if (!held.picture.empty()) land->set(held.picture);
    nameTxt->set(held.name);
    levelTxt->set("Lv." + std::to_string(held.level));
    for (size_t i = 0; i < resSp.size(); ++i) {
        resSp[i].setActive(i < held.resources.size());
        if (i < held.resources.size()) resSp[i].set(held.resources[i]);
    }
    armyTxt->setActive(held.troops >= 0);
    armyTxt->set(tr("Wow3RoleManorItem.armyTxt", held.troops));
    durable->held = held.whole > 0 ? float(held.durable) / float(held.whole) : 0;
    durable->color = held.damaged() ? "barRed" : "barFill";
    durTxt->set(std::to_string(held.durable) + "/" + std::to_string(held.whole));
    posTxt->set(std::to_string(held.pos.x) + "," + std::to_string(held.pos.y));
}

// --- fields ---

static constexpr LandHeld::Kind sifted[] = {LandHeld::Vacant, LandHeld::Wood, LandHeld::Iron, LandHeld::Food,
    LandHeld::Rock, LandHeld::Fire, LandHeld::Grove, LandHeld::Water, LandHeld::Ally}; // the filters; Vacant: all land

void Wow3RoleManorPanel::onCreate() {
    std::vector<std::string> words{tr("Wow3RoleManorPanel.manorTypeTxt")};
    for (size_t i = 1; i < std::size(sifted); ++i)
        words.push_back(tr("Wow3RoleManorPanel.manorTypeTxt" + std::to_string(i + 1)));
    manorType->fill(std::move(words));
    manorType->onChange = {this, &Wow3RoleManorPanel::show};
}

void Wow3RoleManorPanel::onEnable() { manorType->choose(0); }

void Wow3RoleManorPanel::show() {
    const auto& fields = Data->of<WorldWarArmyData>().fields.list;
    const LandHeld::Kind wanted = sifted[size_t(std::max(0, manorType->chosen()))];
    std::vector<LandHeld> rows;
    int allied = 0;
    for (auto& field : fields) {
        LandHeld held = heldAs(field);
        allied += held.kind == LandHeld::Ally;
        if (wanted == LandHeld::Vacant || held.kind == wanted) rows.push_back(std::move(held));
    }
    NumTxt->set(tr(allied ? "Wow3RoleManorPanel.NumTxt.ally" : "Wow3RoleManorPanel.NumTxt", fields.size(), allied));
    list->fill(std::move(rows));
}

// --- fortresses ---

void Wow3RoleFortressPanel::show() {
    const auto& fortresses = Data->of<WorldWarArmyData>().fortresses;
    NumTxt->set(tr("Wow3RoleFortressPanel.NumTxt", fortresses.list.size(), fortresses.max));
    std::vector<LandHeld> rows;
    for (auto& fortress : fortresses.list)
        rows.push_back(heldAs(fortress));
    list->update(std::move(rows));
}
