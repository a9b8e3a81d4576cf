#include "battle/BattleResult.h"
#include "battle/BattleArmy.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/people/BaseAvatar.h"

namespace {
struct Spot {
    Vec2 feet;
    float high;
};
// Whoever struck last stands in the middle; the next ones beside and behind, from the nearest on.
constexpr Spot spots[] = {{{6, -340}, 232}, {{156, -316}, 142}, {{-152, -316}, 142}, {{-150, -168}, 124},
    {{154, -168}, 124}, {{266, -298}, 142}, {{-264, -298}, 142}, {{-254, -176}, 124}, {{254, -176}, 124},
    {{-136, -52}, 108}, {{136, -52}, 108}, {{-212, -60}, 108}, {{212, -60}, 108}, {{-286, -72}, 108},
    {{286, -72}, 108}};
// The same around what was won: that lies in the middle before them all, and nobody stands between it and the button.
constexpr Spot aroundLoot[] = {{{92, -204}, 236}, {{-106, -196}, 176}, {{226, -212}, 168}, {{-232, -212}, 168},
    {{-204, -100}, 136}, {{184, -92}, 140}, {{-292, -84}, 130}, {{284, -100}, 136}, {{-276, -322}, 150},
    {{276, -322}, 150}, {{-96, -58}, 120}, {{70, -58}, 120}, {{-226, -40}, 112}, {{230, -40}, 112}, {{20, -40}, 112}};
constexpr float walks = .6f;
} // namespace

// --- what was won ---

void BattleLoot::show(const std::string& award) {
    const auto items = ResInfo::str2itemList(award);
    lies_ = StringUtil::Split(award, ResInfo::SEPARATOR_EXTERNAL);
    setActive(!items.empty());
    if (items.empty()) return;
    const size_t many = std::min(items.size(), things.size());
    constexpr float wide = 420, most = 196; // of the cloth, free for them; from one to the next
    const float step = std::min(most, wide / float(many)), large = std::min(1.f, step / 170);
    Moves::Rows fall{
        {cloth, Motion::Scale, Vec2{.1f, .5f}, Vec2{1, 1}, .25f, .35f, Ease::OutBack},
        {light, Motion::Alpha, 0, 1, .4f, .5f},
    };
    for (size_t i = 0; i < things.size(); ++i) {
        Sprite& thing = things[i];
        thing.setActive(i < many);
        if (i >= many) continue;
        const ItemInfo& item = items[i];
        if (item.sysid == "coin" || item.sysid == "exp")
            thing.set("battleHeap_" + item.sysid);
        else
            Res->showItemIcon(thing, item);
        amounts[i].set("+" + StringUtil::formatCount(item.num));
        names[i].set(item.baseInfo ? item.baseInfo->name : "");
        Node& n = thing.node();
        const Vec2 place{step * (float(i) - float(many - 1) / 2), 28};
        const float delay = .55f + .12f * float(i);
        n.moveTo(place);
        fall.push_back({n, Motion::Alpha, 0, 1, .08f, delay});
        fall.push_back({n, Motion::Shift, Vec2{0, 240}, Vec2{}, .26f, delay, Ease::In});
        fall.push_back({n, Motion::Scale, Vec2{.9f, 1.1f} * large, Vec2{1.16f, .84f} * large, .06f, delay + .26f});
        fall.push_back(
            {n, Motion::Scale, Vec2{1.16f, .84f} * large, Vec2{large, large}, .16f, delay + .32f, Ease::OutBack});
    }
    moves->play(std::move(fall));
}

void BattleLoot::leave(Handler<> gone) {
    if (!isActive()) return gone();
    Moves::Rows rise{{light, Motion::Alpha, 1, 0, .3f}, {cloth, Motion::Alpha, 1, 0, .2f, .25f}};
    for (size_t i = 0; i < std::min(things.size(), lies_.size()); ++i) {
        Sprite& thing = things[i];
        if (!thing.isActive()) continue;
        constexpr int stars = 12;
        if (thing.name() == "battleHeap_exp")
            main->role->fly("exp", stars, main->expPanel->expTxt->node(), &thing.node());
        else
            main->role->flyHome(lies_[i], thing.node());
        rise.push_back({thing, Motion::Shift, Vec2{}, Vec2{0, 40}, .3f});
        rise.push_back({thing, Motion::Alpha, 1, 0, .2f, .1f});
    }
    constexpr float flight = 2; // then the player looks at what else it brings, such as a new level
    main->beginReveal();
    process().after(flight, {main.get(), &IndexMain::endReveal});
    moves->play(std::move(rise)).then(std::move(gone));
}

// --- those who won ---

std::vector<BattleAvatar*> BattleResult::order(const BattleArmy& army, int first) {
    std::vector<BattleAvatar*> own;
    for (auto& [index, hero] : army.allHeros)
        if (hero) own.push_back(hero.get());
    auto foremost = [&](auto* hero) { return std::pair{hero->info->index != first, hero->info->pos}; };
    std::ranges::sort(own, {}, foremost);
    return own;
}

void BattleResult::place(BaseAvatar& who, const std::string& model, Vec2 feet, float high) {
    who.setActive(true);
    who.hideEmotion();
    who.changeDirect = feet.x < 20 ? BaseAvatar::Right : BaseAvatar::Left;
    who.changeState = BaseAvatar::stand;
    who.show(model);
    who.standAt(feet, high * 1.38f); // of the node around the figure
}

void BattleResult::gather(const BattleArmy& army, int last, bool around) {
    auto own = order(army, last);
    raises_ = own.empty() || own[0]->info->weapon_type != Weapon::Lance;
    const float beside = own.size() < 4 && !around ? 1.3f : 1; // there is room for them
    for (size_t i = 0; i < winners.size(); ++i) {
        BaseAvatar& winner = winners[i];
        winner.setActive(false);
        if (i >= own.size()) continue;
        auto [feet, high] = around ? aroundLoot[i] : spots[i];
        if (i > 0) {
            high *= beside;
            feet.x *= beside;
        }
        place(winner, own[i]->model->model, feet, high);
        Vec2 to = winner.node().pos(), from = own[i]->standInit + Vec2{0, high / 2};
        winner.node().moveTo(from);
        winner.showMoveTo(to, {}, walks);
    }
}

void BattleResult::cheer() { // again and again
    auto& chance = process().chance;
    raises_ ? winners[0].showAttack() : winners[0].showJump({}, {});
    for (size_t i = 1; i < winners.size(); ++i)
        if (winners[i].isActive() && chance.between(0, 2) == 0) winners[i].showJump({}, {});
    const int last = std::max(0, int(std::ranges::count_if(winners, [](auto& w) { return w->isActive(); })) - 1);
    for (auto face : {BaseAvatar::Love, BaseAvatar::Music})
        winners[size_t(chance.between(std::min(1, last), last))].showEmotion(face);
    invoke(2.6f, &BattleResult::cheer);
}

void BattleResult::showWin(const std::string& place, const BattleArmy& army, int last, const std::string& award) {
    setActive(true);
    lose->setActive(false);
    ground->set(place + "Dawn");
    flag->set("battleFlag");
    flag->node().size = {350, 350};
    flag->node().moveTo(award.empty() ? Vec2{-2, -14} : Vec2{-12, -24});
    flag->node().depth = award.empty() ? 20 : 100;
    gather(army, last, !award.empty());
    loot->show(award);
    guideBtn->setActive(false);
    endBtn->node().dress.look = "primary";
    Vec2 none{.01f, .01f}, large{1.14f, 1.14f}, whole{1, 1};
    moves
        ->play({
            {ground, Motion::Alpha, 0, 1, .4f},
            {flag, Motion::Alpha, 0, 1, .3f, .3f},
            {win, Motion::Scale, none, large, .2f, .3f},
            {win, Motion::Scale, large, whole, .1f, .5f},
            {winStar, Motion::Scale, Vec2{.3f, .3f}, whole, .6f, .3f},
        })
        .after(.1f, {this, &BattleResult::cheer});
}

void BattleResult::sigh() {
    static constexpr BaseAvatar::Face faces[] = {BaseAvatar::Sweat, BaseAvatar::dian, BaseAvatar::Sweat};
    for (size_t i = 0; i < std::size(faces); ++i)
        if (winners[i].isActive()) winners[i].showEmotion(faces[i]);
    invoke(3.5f, &BattleResult::sigh);
}

// Nobody stays lying: three of them stand beside the banner.
void BattleResult::showLose(const std::string& place, const BattleArmy& army, bool guide) {
    static constexpr Spot sad[] = {{{0, -46}, 150}, {{-136, -84}, 158}, {{136, -84}, 158}};
    setActive(true);
    win->setActive(false);
    loot->setActive(false);
    ground->set(place);
    flag->set("battleFallenFlag");
    flag->node().size = {250, 250};
    flag->node().moveTo({0, -146});
    flag->node().depth = 300; // before them
    for (auto& winner : winners)
        winner->setActive(false);
    auto own = order(army, 0);
    for (size_t i = 0; i < std::min(own.size(), std::size(sad)); ++i) {
        this->place(winners[i], own[i]->model->model, sad[i].feet, sad[i].high);
    }
    sigh();
    guideBtn->setActive(guide);
    endBtn->node().dress.look = guide ? "button" : "primary"; // gold is the way to help
    moves->play({
        {ground, Motion::Alpha, 0, 1, .4f},
        {flag, Motion::Alpha, 0, 1, .3f, .2f},
        {lose, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .3f, .2f},
        {lose, Motion::Alpha, 0, 1, .2f, .2f},
    });
}
