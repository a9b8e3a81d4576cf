#include "battle/BattleResult.h"
#include "battle/BattleArmy.h"
#include "core/panels/standOut.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "pieces/people/BaseAvatar.h"

namespace {
using Spot = BaseAvatar::Pose;
// The fighter who struck last is in the middle. The others stand beside and behind, nearest first.
constexpr Spot spots[] = {{{6, -340}, 232}, {{156, -316}, 142}, {{-152, -316}, 142}, {{-150, -168}, 124},
    {{154, -168}, 124}, {{266, -298}, 142}, {{-264, -298}, 142}, {{-254, -176}, 124}, {{254, -176}, 124},
    {{-136, -52}, 108}, {{136, -52}, 108}, {{-212, -60}, 108}, {{212, -60}, 108}, {{-286, -72}, 108},
    {{286, -72}, 108}};
// The same with loot, which lies in the foreground with nobody in front of it.
constexpr Spot lootSpots[] = {{{92, -204}, 236}, {{-106, -196}, 176}, {{226, -212}, 168}, {{-232, -212}, 168},
    {{-204, -100}, 136}, {{184, -92}, 140}, {{-292, -84}, 130}, {{284, -100}, 136}, {{-276, -322}, 150},
    {{276, -322}, 150}, {{-96, -58}, 120}, {{70, -58}, 120}, {{-226, -40}, 112}, {{230, -40}, 112}, {{20, -40}, 112}};
constexpr float walks = .6f;

void placeFighter(BaseAvatar& who, const std::string& model, Spot at) {
    at.high *= 1.38f; // height of the node, which is larger than the figure
    at.looks = at.feet.x < 20 ? BaseAvatar::Right : BaseAvatar::Left;
    who.pose(model, at);
}
} // namespace

std::vector<BattleAvatar*> BattleResult::order(const BattleArmy& army, int first) {
    std::vector<BattleAvatar*> own;
    for (auto& [index, hero] : army.allHeros)
        if (hero) own.push_back(hero.get());
    auto foremost = [&](auto* hero) { return std::pair{hero->info->index != first, hero->info->pos}; };
    std::ranges::sort(own, {}, foremost);
    return own;
}

void BattleResult::gather(const BattleArmy& army, const BattleData::End& end, bool aroundLoot) {
    auto own = order(army, end.striker);
    fallen_.reset();
    raises_ = own.empty() || own[0]->info->weapon_type != Weapon::Lance;
    const float beside = own.size() < 4 && !aroundLoot ? 1.3f : 1; // a few winners can be larger
    for (size_t i = 0; i < winners.size(); ++i) {
        BaseAvatar& winner = winners[i];
        winner.setActive(false);
        if (i >= own.size()) continue;
        fallen_[i] = end.hp.at(own[i]->info->index) < 1;
        Spot at = aroundLoot ? lootSpots[i] : spots[i];
        if (i > 0) {
            at.high *= beside;
            at.feet.x *= beside;
        }
        placeFighter(winner, own[i]->model->model, at);
        Vec2 to = winner.node().pos(), from = own[i]->standInit + Vec2{0, at.high / 2};
        winner.node().moveTo(from);
        winner.showMoveTo(to, {}, walks);
    }
}

void BattleResult::offerHelp(bool on) { // its button is then the golden one
    guideBtn->setActive(on);
    standOut(*endBtn, !on);
}

void BattleResult::cheer() { // repeats itself
    auto& chance = process().chance;
    raises_ ? winners[0].showAttack() : winners[0].showJump({}, {});
    for (size_t i = 1; i < winners.size(); ++i)
        if (winners[i].isActive() && !fallen_[i] && chance.between(0, 2) == 0) winners[i].showJump({}, {});
    const int last = std::max(0, int(std::ranges::count_if(winners, [](auto& w) { return w->isActive(); })) - 1);
    for (auto face : {BaseAvatar::Love, BaseAvatar::Music}) {
        const auto who = size_t(chance.between(std::min(1, last), last));
        winners[who].showEmotion(fallen_[who] ? BaseAvatar::Chaos : face);
    }
    invoke(2.6f, &BattleResult::cheer);
}

void BattleResult::showWin(const std::string& place, const BattleArmy& army, const BattleData::End& end,
    const std::string& won) {
    const bool paid = !won.empty();
    setActive(true);
    lose->setActive(false);
    ground->set(place + "Dawn");
    flag->set("battleFlag");
    flag->node().size = {350, 350};
    flag->node().moveTo(paid ? Vec2{-12, -24} : Vec2{-2, -14});
    flag->node().depth = paid ? 100 : 20; // in front of the winners if there is loot, otherwise behind them
    gather(army, end, paid);
    paid ? loot->show(won) : loot->setActive(false);
    offerHelp(false);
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

// Nobody is on the ground any more: three fighters stand beside the flag.
void BattleResult::showLose(const std::string& place, const BattleArmy& army, bool guide) {
    static constexpr Spot sad[] = {{{0, -46}, 150}, {{-136, -84}, 158}, {{136, -84}, 158}};
    setActive(true);
    win->setActive(false);
    loot->setActive(false);
    ground->set(place);
    flag->set("battleFallenFlag");
    flag->node().size = {250, 250};
    flag->node().moveTo({0, -146});
    flag->node().depth = 300; // in front of them
    for (auto& winner : winners)
        winner->setActive(false);
    auto own = order(army, 0);
    for (size_t i = 0; i < std::min(own.size(), std::size(sad)); ++i)
        placeFighter(winners[i], own[i]->model->model, sad[i]);
    sigh();
    offerHelp(guide);
    moves->play({
        {ground, Motion::Alpha, 0, 1, .4f},
        {flag, Motion::Alpha, 0, 1, .3f, .2f},
        {lose, Motion::Scale, Vec2{1.5f, 1.5f}, Vec2{1, 1}, .3f, .2f},
        {lose, Motion::Alpha, 0, 1, .2f, .2f},
    });
}
