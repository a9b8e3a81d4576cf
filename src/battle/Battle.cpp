#include "battle/Battle.h"
#include "battle/BattleHub.h"
#include "core/aids/Debuger.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "data/records/Heroes.h"
#include "data/records/Menus.h"
#include "engine/draw/Canvas.h"
#include "engine/sound/Sound.h"
#include "engine/system/Preferences.h"
#include "engine/system/Utf.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/session/ClockHub.h"
#include "hub/town/TownHub.h"
#include "worldwar/map/WorldMapHub.h"

namespace {
constexpr float slow = 1.2f, usual = 2, fast = 3; // speeds of the fight
constexpr Vec2 beside{300, 0};                    // starting point of the armies, relative to their places

bool isSeen(const BattleData::Action& action) {
    bool known = action.type <= BattleData::ACT_DEL_BUFF || action.type == BattleData::ACT_TRIGGER_SKILL;
    return known && (action.side >= 0 || !action.to.empty());
}

float speedOf(const std::string& kept) {
    float wanted = toNumber<float>(kept);
    for (float speed : {slow, fast})
        if (std::abs(wanted - speed) < .01f) return speed;
    return usual;
}

void setActive(std::initializer_list<Component*> parts, bool on) {
    for (auto* part : parts)
        part->setActive(on);
}
} // namespace

void Battle::onCreate() {
    army1->battle = army2->battle = this;
    nameTxt1->face = nameTxt2->face = Face::Bold;
    skipBtn->onClick = {this, &Battle::showResult};
    pauseBtn->onClick = {this, &Battle::pause};
    quickBtn->onClick = {this, &Battle::quicken};
    resultPanel->endBtn->onClick = {this, [this] { resultPanel->loot->isActive() ? takeLoot() : leave(false); }};
    resultPanel->guideBtn->onClick = {this, [this] { leave(true); }};
    resultPanel->replayBtn->onClick = {this, &Battle::show};
}

void Battle::onEnable() { show(); }

void Battle::onDisable() {
    node().halt();
    effects->clear();
    process().timeScale = 1;
    if (Socket && main) main->clock->playIndexMusic();
}

void Battle::callBack(const Message& msg) {
    node().halt(); // ends everything that belongs to the old fight
    Data->of<BattleData>().initBattle(msg.data());
    invoke(.2f, &Battle::show);
}

// --- the beginning ---

void Battle::show() {
    auto& report = Data->of<BattleData>();
    if (!report.complete()) return;
    node().halt();
    // First of all: whatever is wrong with the report, the player can leave.
    constexpr float entry = .7f; // seconds until both sides have come; then the countdown begins
    skipFrom_ = process().scaled() + entry + (Data->role->isGm || Data->role->vip == 3 ? 3 : 11);
    showPurses(false);
    report.restart();
    process().sound().music("Battle");
    effects->clear();
    ::setActive({startSign.get(), startBlack.get(), startFight.get(), resultPanel.get(), skillShow1.get(),
                    skillShow2.get(), skillTalkShow1.get(), skipBtn.get(), arrow.get(), beaten1.get(), beaten2.get()},
        false);
    ::setActive(
        {pauseBtn.get(), quickBtn.get(), endTimeTxt.get(), resultPanel->replayBtn.get(), resultPanel->endBtn.get()},
        true);
    endTimeTxt->set("");
    report.damaged ? skipBtn->setActive(true) : invoke(1, &Battle::showSkipTime);

    nameTxt1->set(plain(report.team1().name));
    nameTxt2->set(plain(report.team2().name));
    fightNum1->set(tr("Battle.fightNum", report.team1().cpi));
    fightNum2->set(tr("Battle.fightNum", report.team2().cpi));
    roundSign->set("1");
    const std::string land = main ? main->rows().landOf(Fight::Type(report.type.get())) : "";
    bg->set(Res->getBattleBg("battleBG" + (land.empty() ? "1" : land)));
    bg->node().tint = {};

    auto& preferences = process().preferences();
    process().timeScale = speedOf(preferences.text(GlobalTools::UserInfoSpeed));
    checkGuide = !preferences.has(GlobalTools::SpeedGuide);
    showSpeed();
    showPaused();

    formation_ = Formation(report.heroArr1, report.heroArr2);
    army1->show(report.heroArr1, true, formation_);
    army2->show(report.heroArr2, false, formation_);
    field->moveTo({});
    army1->node().alpha = army2->node().alpha = 1;
    army1->node().moveTo(beside * -1);
    army2->node().moveTo(beside);
    letFireflies();
    hangPennants();
    roundCount = 0;
    roundList.clear();
    tarigger.clear();
    prepare();
}

// The armies walk in after half a second, or when the report's pictures are painted; but at most three seconds later.
void Battle::prepare() {
    constexpr float rest = .5f, patience = 3;
    std::vector<Ahead> pictures = effects->pictures(Data->of<BattleData>());
    pictures.insert(pictures.begin(), {bg->name()});
    for (auto& army : {army1.get(), army2.get()})
        for (auto& [index, hero] : army->allHeros)
            for (const char* action : {"walk", "stand"})
                pictures.push_back({hero->model->model, {0, formation_.stands[index].high}, action,
                    hero->changeDirect == BaseAvatar::Right});
    waits_ = 2;
    process().picture().prepare(pictures, {this, &Battle::ready});
    invoke(rest, &Battle::ready);
    invoke(patience, &Battle::showEnter);
    prepareNext();
}

// Loads the pictures for the next blow. Figures that will grow by more than a quarter are painted twice as large.
void Battle::prepareNext() {
    auto coming = roundList.empty() ? Data->of<BattleData>().getRoundAction(std::max(roundCount, 1)) : roundList;
    auto strikes = [](auto* action) { return action->type <= BattleData::ACT_SKILL_ATTACK; };
    auto next = std::ranges::find_if(coming, strikes);
    if (next == coming.end()) return;
    std::vector<Ahead> pictures;
    auto add = [&](int who, const char* action, float size) {
        if (BattleAvatar* hero = army1->getHeroFromAll(who))
            pictures.push_back({hero->model->model, {0, size * formation_.stands[who].high}, action,
                hero->changeDirect == BaseAvatar::Right});
    };
    BattleAvatar* striker = army1->getHeroFromAll((*next)->from);
    const int weapon = striker ? striker->info->weapon_type : Weapon::None;
    const float size = formation_.stands[(*next)->from].grown > 1.25f ? 2 : 1;
    for (const char* action : {"stand", "attack"})
        add((*next)->from, action, size);
    if (weapon == Weapon::Sword || weapon == Weapon::Lance) add((*next)->from, "walk", size); // others don't walk
    for (auto& hit : (*next)->to) {
        if (hit.damage < 0) add(hit.id, "hurt", 1);
        if (hit.hp < 1) add(hit.id, "dead", 1);
    }
    const Skill_info* skill = Cache->SkillInfo[(*next)->data.skillid];
    if (const GreatSkill great(skill, weapon); striker && great) {
        const BattleArmy& army = striker->left ? *army1 : *army2;
        std::ranges::copy(great.pictures(*effects, army.greatAim(**next)), std::back_inserter(pictures));
    }
    process().picture().prepare(pictures);
}

void Battle::ready() {
    const bool both = --waits_ == 0; // the pause and the pictures
    if (both && !resultPanel->isActive()) showEnter();
}

void Battle::showEnter() {
    cancelInvoke(&Battle::showEnter);
    waits_ = 0;
    constexpr float time = .4f;
    army1->showState(BaseAvatar::walk);
    army2->showState(BaseAvatar::walk);
    auto stand = [this] {
        army1->showState(BaseAvatar::stand);
        army2->showState(BaseAvatar::stand);
    };
    process().tween(army1->node(), Motion::Place, beside * -1, Vec2{}, time).with(Ease::Linear).only({});
    process().tween(army2->node(), Motion::Place, beside, Vec2{}, time).with(Ease::Linear).only({this, stand});
    invoke(.2f, &Battle::showInfo);
}

void Battle::showInfo() {
    constexpr float time = .4f, comes = .2f, goes = 1.2f;
    constexpr float words = 364, swords = 428; // heights above all heads
    opening->play({
        {startBlack, Motion::Scale, Vec2{1, 0}, Vec2{1, 1}, time},
        {startBlack, Motion::Scale, Vec2{1, 1}, Vec2{1, 0}, time, 1.4f},
        {startFight, Motion::Place, Vec2{410, words}, Vec2{0, words}, time, comes},
        {startFight, Motion::Place, Vec2{0, words}, Vec2{-500, words}, time, goes, Ease::In},
        {startSign, Motion::Place, Vec2{-502, swords}, Vec2{0, swords}, time, comes},
        {startSign, Motion::Place, Vec2{0, swords}, Vec2{552, swords}, time, goes, Ease::In},
    });
    process().after(comes + time * .7f, {this, [] { SoundUtils::PlaySFX("swords"); }});
    invoke(goes + time, &Battle::begin);
}

void Battle::begin() {
    startBlack->setActive(false);
    startFight->setActive(false);
    startSign->setActive(false);
    opening->stop();
    showBattleScreen();
    if (Data->of<BattleData>().winner == 0) process().picture().prepare({{bg->name() + "Dawn"}}); // for the result
    invoke(.2f, &Battle::showRound);
}

void Battle::letFireflies() { // they drift over the field
    auto& chance = process().chance;
    for (auto& fly : fireflies) {
        fly->set(bg->name() + "Air");
        const float side = float(2 * chance.between(5, 14)); // only a few sizes, as each must be painted once
        fly->node().size = {side, side};
        Vec2 from{float(chance.between(-250, 250)), float(chance.between(-430, 260))};
        Vec2 to = from + Vec2{float(chance.between(-70, 70)), float(chance.between(20, 90))};
        float time = 5 + 4 * chance.part();
        process().tween(fly->node(), Motion::Place, from, to, time).with(Ease::InOut).looping(Play::PingPong);
        process().tween(fly->node(), Motion::Alpha, .1f, 1, time * .31f).with(Ease::InOut).looping(Play::PingPong);
    }
}

static size_t standing(WalkTable<BattleData::Hero>& heros) {
    size_t all = 0;
    for (auto& hero : heros)
        all += hero.hp > 0;
    return all;
}

void Battle::hangPennants() {
    auto& report = Data->of<BattleData>();
    auto hang = [this](Pennants& side, const char* picture, auto& heros) {
        side.hang(picture, formation_.crowd() && heros.size() > 1 ? standing(heros) : 0);
    };
    hang(*ours, "battlePennant1", report.heroArr1);
    hang(*theirs, "battlePennant2", report.heroArr2);
    theirs->node().scale.x = -1; // starts at the other edge
}

void Battle::showSkipTime() { // in the player's seconds, which are fewer the quicker the fight goes
    const double rest = skipFrom_ - process().scaled();
    if (rest <= 0) {
        skipBtn->setActive(true);
        return endTimeTxt->set("");
    }
    endTimeTxt->set(tr("Battle.endTimeTxt", int(std::ceil(rest / speed()))));
    invoke(.1f, &Battle::showSkipTime);
}

void Battle::showBattleScreen() {
    screenTxts->destroyChildren();
    auto& report = Data->of<BattleData>();
    addScreenTxt(report.team1().sign, false, 0);
    addScreenTxt(report.team2().sign, true, .5f);
}

void Battle::addScreenTxt(const std::string& msg, bool enemy, float delay) {
    constexpr size_t most = 30, longest = 40;
    if (!isActive() || msg.empty() || screenTxts->children().size() > most) return;
    Node& n = screenTxts->child("");
    n.dress.hint = "free";
    Label& line = n.add<Label>();
    line.size = 28;
    line.letters = enemy ? "red" : "green";
    line.set(plain(inBrief(msg, longest)));
    const float y = enemy ? 0 : 38; // in the sky, above all heads
    float far = (process().canvasSize().x + line.measure().x) / 2 + 30;
    // It takes the same time at any speed of the fight.
    float seconds = (6 + process().chance.part() * 2) * process().timeScale;
    process()
        .tween(n, Motion::Place, Vec2{far, y}, Vec2{-far, y}, seconds, delay)
        .with(Ease::Linear)
        .only({&line, [&n] { n.destroy(); }});
}

// --- step by step ---

void Battle::showRound() {
    if (resultPanel->isActive() || startBlack->isActive()) return;
    for (;;) { // actions without anything to show are skipped at once
        if (roundList.empty() && !fetch()) return;
        auto& action = *roundList.front();
        roundList.erase(roundList.begin());
        action.side = Data->of<BattleData>().getTeamByHero(action.from);
        if (isSeen(action)) return play(action);
        Debuger::Log("nothing to show for an action of type " + std::to_string(action.type) + " by " +
                     std::to_string(action.from));
    }
}

bool Battle::fetch() { // loads the next step; false: there is none
    do {
        if (roundCount == 5) offerSpeed();
        tarigger.clear();
        for (auto* action : Data->of<BattleData>().getRoundAction(roundCount))
            (action->type == BattleData::ACT_TRIGGER_SKILL ? tarigger : roundList).push_back(action);
        ++roundCount;
    } while (roundCount == 1 && roundList.empty());
    if (roundList.empty() && !tarigger.empty()) mergeTriggers();
    if (!roundList.empty()) return true;
    showResult();
    return false;
}

// If a step has nothing but triggered skills, they are shown as a single action with their combined effects.
void Battle::mergeTriggers() {
    auto all = std::make_shared<BattleData::Effects>();
    for (auto* trigger : tarigger) {
        if (!trigger->data.heroList) continue;
        for (auto& effect : *trigger->data.heroList)
            if (auto* known = all->find(effect.index))
                known->hp += effect.hp;
            else
                all->add(effect.index, effect);
    }
    if (all->empty()) return;
    merged_ = *tarigger.front();
    merged_.data.heroList = all;
    roundList = tarigger = {&merged_};
}

void Battle::play(BattleData::Action& action) {
    roundSign->set(std::to_string(action.round));
    BattleData::Actions group{&action};
    if (action.type == BattleData::ACT_ADD_BUFF || action.type == BattleData::ACT_DEL_BUFF) {
        auto alike = [&](auto* other) { return other->type == action.type; };
        std::ranges::copy_if(roundList, std::back_inserter(group), alike);
        std::erase_if(roundList, alike);
    }
    BattleArmy& army = action.side == 1 ? *army2 : *army1;
    Handler<> back{this, [this, group] { handedBack(group); }};
    army.nameBuffs(group);
    for (auto* one : group)
        army.showAct(*one, tarigger, one == &action ? back : Handler<>());
    prepareNext();
}

void Battle::handedBack(const BattleData::Actions& group) {
    if (resultPanel->isActive()) return;
    if (roundCount == 1) return invoke(0, &Battle::showRound);
    changeHP(*group.front());
    for (auto* action : group)
        if (action->data.heroList) showEffects(*action->data.heroList);
    invoke(process().timeScale * .2f + .5f, &Battle::showRound);
}

// --- effects of a blow ---

void Battle::changeHP(const BattleData::Action& action) {
    if (action.type != BattleData::ACT_NORMAL_ATTACK && action.type != BattleData::ACT_SKILL_ATTACK) return;
    if (action.to.empty()) return Tip->show(tr("Battle.changeHP.tip"));
    const Skill_info* skill = Cache->SkillInfo[action.data.skillid];
    bool inTurn = skill && action.type == BattleData::ACT_SKILL_ATTACK;
    BattleAvatar* striker = army1->getHeroFromAll(action.from);
    std::optional<Vec2> quake; // origin of a shock that runs through the ground
    if (striker && striker->giant() && action.to.size() > 1) quake = striker->standInit;
    float wait = 0;
    for (auto& hit : action.to) {
        BattleAvatar* target = army1->getHeroFromAll(hit.id);
        if (!target) continue;
        target->showHP(hit.hp);
        target->showAtkEffect(hit);
        if (hit.back > 0) counter(*target, action.from);
        if (hit.damage >= 0 && hit.hp > 0) continue;
        auto struck = [target = Ref(target), skill, dead = hit.hp < 1, quake] {
            if (target) target->UnderAttack(skill, dead, quake);
        };
        wait += .02f;
        if (inTurn)
            process().after(wait, {this, struck});
        else
            struck();
    }
    const bool great = skill && !skill->effect_icon.empty();
    if (std::ranges::any_of(action.to, [](auto& hit) { return hit.damage < 0 || hit.hp < 1; }))
        SoundUtils::PlaySFX(great ? "blast" : "struck");
    if (great && action.crit())
        MovieUtils::shake(*field, 44, .4f);
    else
        MovieUtils::shake(*field, great ? 32 : 20, .3f);
    auto& report = Data->of<BattleData>();
    ours->show(standing(report.heroArr1));
    theirs->show(standing(report.heroArr2));
    showLastBlow(action);
}

// Slows time down for the last blow, until the result appears. After a victory, the light of the result screen begins
// here.
void Battle::showLastBlow(const BattleData::Action& action) {
    auto& report = Data->of<BattleData>();
    const bool fells = std::ranges::any_of(action.to, [](auto& hit) { return hit.hp < 1; });
    if (!fells || !roundList.empty() || !report.getRoundAction(roundCount).empty()) return;
    constexpr float lingers = .45f;
    process().timeScale = lingers;
    BattleAvatar* struck = army1->getHeroFromAll(action.to.back().id);
    if (report.winner == 0 && struck)
        effects->showEffect(!action.crit(), struck->chest(), "greatDawn46"); // in addition to its own flash
}

void Battle::showEvening() {
    constexpr Color day, dusk{176, 170, 208};
    constexpr float falls = .2f;
    evening->play({{bg, Motion::Tint, bg->node().tint, dusk, falls}})
        .after(BattleAvatar::untilNext, {{bg, Motion::Tint, dusk, day, falls}});
}

void Battle::counter(const BattleAvatar& from, int striker) {
    if (BattleAvatar* to = army1->getHeroFromAll(striker))
        effects->beam({.name = "battleCounter", .size = {200, 60}}, from.chest(), to->chest(), .3f);
}

void Battle::showEffects(const BattleData::Effects& all) {
    for (auto& effect : all)
        if (BattleAvatar* hero = army1->getHeroFromAll(effect.index)) hero->showSkillEffect(effect);
}

// --- the end ---

void Battle::showResult() {
    if (resultPanel->isActive()) return;
    cancelInvokes();
    opening->stop();
    process().sound().music("");
    process().timeScale = 1; // the end is shown in real time
    auto& report = Data->of<BattleData>();
    ::setActive({skipBtn.get(), pauseBtn.get(), quickBtn.get(), endTimeTxt.get(), arrow.get(), skillTalkShow1.get(),
                    startBlack.get(), startFight.get(), startSign.get()},
        false);
    paused->setActive(false);
    const bool won = report.winner == 0; // the left side did
    const BattleData::End end = report.end();
    std::string loot = main ? main->battle->loot() : "";
    if (!BattleLoot::hasRoom(loot)) loot.clear();
    resultPanel->endTxt->set(tr(report.type == Fight::First ? "Battle.endBtnTxt.first"
                                : loot.empty()              ? "Battle.endBtnTxt"
                                                            : "Battle.endBtnTxt.loot"));
    for (Pennants* side : {ours.get(), theirs.get()})
        side->hang("", 0);
    beaten1->setActive(!won);
    beaten2->setActive(won);
    beaten1->node().scale.x = -1;
    auto rest = [won, this] { // quiet music after the fanfare, while the player stays here
        process().sound().music(won ? "Victory" : "Defeat");
    };
    process().after(won ? 2.2f : 3, {this, rest});
    for (auto* army : {army1.get(), army2.get()}) // those around the flag take over
        process().tween(army->node(), Motion::Alpha, 1, 0, .2f);
    if (won) {
        SoundUtils::PlaySFX("win");
        resultPanel->winTxt->set(tr(end.close ? "BattleResult.winTxt.close" : "BattleResult.winTxt"));
        resultPanel->showWin(bg->name(), *army1, end, loot);
        if (!loot.empty()) showPurses(true);
    } else {
        SoundUtils::PlaySFX("lose");
        const int64_t waits = main ? main->battle->waits() : 0;
        const int64_t missing = (waits ? waits : report.team2().cpi) - report.team1().cpi;
        const bool enough = waits && missing <= 0; // then the way leads back at once
        auto* guide = Cache->MenusList["AdventureGuidePanel"];
        const bool opens = guide && Data->role->level >= guide->level;
        const bool help = opens && !enough && main && !main->worldMap->worldWarPanel.loaded();
        const bool own = report.team1().name == Data->role->role_name.get(); // otherwise the player watches others
        resultPanel->loseTxt->set(tr(end.close ? "BattleResult.loseTxt.close" : "BattleResult.loseTxt"));
        resultPanel->showLose(bg->name(), *army1, help);
        resultPanel->adviceTxt->set(enough ? tr("BattleResult.enough")
                                    : help ? tr("BattleResult.missing", missing)
                                           : tr("BattleResult.adviceTxt"));
        resultPanel->adviceTxt->setActive(own && (enough || (help ? missing > 0 : guide && !opens)));
    }
}

// Shows the player's resources instead of the names, where the town has them, too, so that loot can fly there.
void Battle::showPurses(bool on) {
    heading->setActive(!on);
    if (!main) return;
    main->TopPanel->setActive(on);
    main->expPanel->setActive(on);
}

void Battle::leave(bool toGuide) {
    auto* hub = main.get();
    hub->battle->leave();
    if (toGuide) hub->town->showAdventureGuidePanel();
}

void Battle::takeLoot() { // hides the buttons, so that it can't be taken twice
    ::setActive({resultPanel->replayBtn.get(), resultPanel->endBtn.get()}, false);
    main->battle->takeLoot();
    resultPanel->loot->flyHome({this, [this] { leave(false); }});
}

// --- the player's buttons ---

void Battle::showSpeed() {
    float scale = process().timeScale;
    speedTxt->set(scale > usual ? "X4" : scale > slow ? "X2" : "X1");
}

void Battle::quicken() {
    arrow->setActive(false);
    const std::string& now = speedTxt->text();
    process().timeScale = now == "X1" ? usual : now == "X2" && Data->role->vip > 1 ? fast : slow;
    if (process().timeScale == slow) Tip->show(tr(now == "X2" ? "Battle.slow.locked" : "Battle.slow"));
    showSpeed();
    showPaused();
    process().preferences().set(GlobalTools::UserInfoSpeed, shown(process().timeScale));
}

float Battle::speed() const {
    const std::string& shown = speedTxt->text();
    return shown == "X4" ? fast : shown == "X2" ? usual : slow;
}

void Battle::pause() {
    process().timeScale = process().timeScale == 0 ? speed() : 0;
    showPaused();
}

void Battle::showPaused() {
    const bool stands = process().timeScale == 0;
    paused->setActive(stands);
    pauseIcon->set(stands ? "battlePlay" : "battlePause");
}

void Battle::offerSpeed() { // once on each device
    if (!checkGuide) return;
    checkGuide = false;
    arrow->setActive(speedTxt->text() == "X1");
    process().preferences().set(GlobalTools::SpeedGuide, 1);
}
