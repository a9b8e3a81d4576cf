#include "factionwar/siege/WarPlayerItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "factionwar/results/LeagueWarStone.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

static constexpr float nameSize = .8f; // small, because there are many names
static constexpr float jumpHeight = 50, jumpUpTime = .15f, jumpDownTime = .1f;

void WarPlayerItem::onCreate() {
    old = node().pos();
    Avatar->jumpHeight = jumpHeight;
    Avatar->jumpUpTime = jumpUpTime;
    Avatar->jumpDownTime = jumpDownTime;
    // All face the middle.
    Avatar->changeDirect = old.x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
    Avatar->standAt({}, high());
    Avatar->node().depth = 0;
}

float WarPlayerItem::high() const {
    const float down = std::clamp((222 - old.y) / 584, 0.f, 1.f);
    return 88 + 34 * down;
}

void WarPlayerItem::leave() {
    node().halt();
    node().moveTo(old);
    node().scale = {1, 1};
    busy_ = false;
    info = {};
    showIf(false, Avatar, heroNameTxt, skillLight, hitTail, selSign);
}

void WarPlayerItem::dress(const std::string& name, int quality, const std::string& model, int side) {
    showIf(true, Avatar, heroNameTxt);
    heroNameTxt->node().scale = {nameSize, nameSize};
    heroNameTxt->set(HeroConstants::getHeroName(plain(name), quality));
    constexpr float rim = 4; // of the letters
    Node& text = heroNameTxt->node();
    const float half = std::min(heroNameTxt->measure().x, text.size.x) * nameSize / 2 + rim;
    const float most = process().canvasSize().x / 2 - half; // names of those at the edge stay on the screen
    text.moveTo({std::clamp(old.x, -most, most) - old.x, text.rest().y});
    Avatar->show(Faction::inClothes(model, side));
}

void WarPlayerItem::show(const LeagueWarData::Enemy& member, int side) {
    info = member;
    dress(member.role_name, member.quality, member.mod, side);
}

void WarPlayerItem::showOwn(int side) {
    auto& role = *Data->role;
    Avatar->standAt({}, high() * 1.12f);
    info.uid = role.uid;
    dress(role.role_name, role.quality, role.mod, side);
    selSign->setActive(true);
    heroNameTxt->node().scale = {1, 1};
}

// --- a blow ---

Vec2 WarPlayerItem::target(const LeagueWarStone& stone) { return {stone.node().rest().x < 0 ? -165.f : 165.f, -141}; }

bool WarPlayerItem::showAttack(bool isSkill, LeagueWarStone& stone, Handler<> callback) {
    if (busy_) return false;
    busy_ = true;
    auto strike = [this, isSkill, callback, stone = Ref(&stone)] {
        if (stone) stone->UnderAttack(isSkill);
        process().after(.1f, callback);
        showJumpTo(old, {this, [this] { busy_ = false; }});
    };
    auto landed = [this, strike] { showTail({this, strike}); };
    Avatar->State(BaseAvatar::attack); // the blade is raised during the leap and comes down at the landing
    dust->setActive(true);
    process().tween(dust->node(), Motion::Scale, Vec2{.6f, .6f}, Vec2{1.2f, 1}, .4f);
    process().tween(dust->node(), Motion::Alpha, 1, 0, .4f);
    showJumpTo(target(stone), {this, landed});
    return true;
}

void WarPlayerItem::showJumpTo(Vec2 to, Handler<> callback) {
    process().tweenTo(node(), Motion::Place, to, jumpUpTime);
    Avatar->showJump({}, {}, std::move(callback));
}

void WarPlayerItem::showTail(Handler<> callback) {
    constexpr float length = .15f;
    const float ahead = Avatar->changeDirect == BaseAvatar::Right ? 1.f : -1.f;
    hitTail->node().moveTo({ahead * high() * .5f, high() * .5f});
    moves_
        ->play({{hitTail, Motion::Scale, Vec2{-ahead * .7f, .7f}, Vec2{-ahead * 1.2f, 1.2f}, length},
            {hitTail, Motion::Alpha, 1, .4f, length}})
        .then(std::move(callback))
        .together({this, [this] { hitTail->setActive(false); }});
}

void WarPlayerItem::showSkillLight(Handler<> callback) {
    constexpr float wait = .2f, grows = .2f, stays = 1, length = .3f;
    skillLight->setActive(false);
    SoundUtils::PlaySFX("magic");
    moves_
        ->play({{skillLight, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, length, wait, Ease::OutBack},
            {skillLight, Motion::Alpha, 0, 1, length * .5f, wait}})
        .then(std::move(callback))
        .together({{skillLight, Motion::Alpha, 1, 0, .2f}});
    auto grow = [this](float from, float to, float delay) { // the name keeps its size
        process().tween(heroNameTxt->node(), Motion::Scale, Vec2{1, 1} * (1 / from), Vec2{1, 1} * (1 / to), grows,
            delay);
        return &process().tween(node(), Motion::Scale, Vec2{1, 1} * from, Vec2{1, 1} * to, grows, delay);
    };
    grow(1, 2, wait)->only({this, [grow] { grow(2, 1, stays); }});
}
