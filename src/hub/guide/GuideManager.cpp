#include "hub/guide/GuideManager.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "heroes/HeroesHub.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuidePanel.h"
#include "hub/guide/GuideTables.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

// Preferences of each role: the current step (0: the tutorial waits for a new level), the one that a new level has
// interrupted by starting another chain, and the last level that was handled.
static std::string stepOf(const RoleData& role) { return role.key("guide"); }
static std::string putOffOf(const RoleData& role) { return role.key("guide put off"); }
static std::string levelOf(const RoleData& role) { return role.key("guide level"); }

void GuideManager::onCreate() {
    Node& n = node().child("GuidePanel");
    n.setActive(false);
    overlay = &n.add<GuidePanel>();
    overlay->black->onClick = {this, &GuideManager::blackClick};
    overlay->msgBox->nextTxt->node().add<Button>().onClick = {this, &GuideManager::blackClick}; // it lies above "black"
    overlay->skip->onClick = {this, &GuideManager::skip};
}

void GuideManager::onStart() { // binds the doors of the town
    for (auto& row : main->rows().menus())
        if (Button* door = row.guide.empty() ? nullptr : main->town->indexPanel->button(row.button))
            bind(door, row.guide);
    constexpr float townIsThere = 1;
    if (process().preferences().has(stepOf(*Data->role))) invoke(townIsThere, &GuideManager::goOn);
}

void GuideManager::goOn() {
    auto& known = process().preferences();
    if (known.number(levelOf(*Data->role)) < Data->role->level) checkShow("level:" + Data->role->level.text());
    if (!nowGuide) goBack(known.number(stepOf(*Data->role)));
}

void GuideManager::panels(PanelList& all) {
    all.add("GuidePanel", [this] { showGuide(60001); });
}

// --- calls by panels ---

void GuideManager::bind(const Ref<Touch>& btn, const std::vector<int>& steps, Vec2 deff, Dir dir, bool noClick) {
    for (int id : steps)
        btnList[id] = {btn, dir, deff, noClick};
}

void GuideManager::unbind(const Ref<Touch>& btn) {
    std::erase_if(btnList, [&](auto& one) { return one.second.btn == btn; });
}

void GuideManager::bindFinish(int step, Handler<> act) { finishList[step] = std::move(act); }

void GuideManager::checkShow(std::string_view trigger) {
    auto* row = Cache->of<GuideTables>().GuideTriggerList[trigger];
    if (!row) return;
    process().log.info("[Guide trigger]-> " + row->key + " ");
    auto* first = Cache->GuideList[row->guide_id];
    if (!first) return process().log.error("guide" + std::to_string(row->guide_id) + " 引导数据配置错误");
    if (trigger.find("level") != trigger.npos) main->showIndexPanel();
    process().preferences().set(levelOf(*Data->role), Data->role->level.get());
    if (nowGuide) process().preferences().set(putOffOf(*Data->role), nowGuide->id);
    showGuide(*first);
}

void GuideManager::showGuide(int id) {
    if (auto* step = Cache->GuideList[id]) showGuide(*step);
}

// --- a step ---

void GuideManager::showGuide(const ::guide& step) {
    nowGuide = &step;
    phase_ = Waits;
    astraySince_ = process().scaled();
    remember(step.id);
    cover(false);
    overlay->hidePointer();
    checkGuide();
}

void GuideManager::remember(int step) {
    if (step || Data->role->level > 1) process().preferences().set(stepOf(*Data->role), step); // level 1 begins anew
}

// To the last step, up to this one, whose button is shown. If there is none, the first one waits for its button.
void GuideManager::goBack(int from) {
    auto& steps = Cache->GuideList;
    auto* step = steps[from];
    while (step && !button(*step)) {
        auto before = std::ranges::find(steps, step->id, &::guide::next_id);
        if (before == steps.end() || (*before).id == from) break;
        const int instead = (*before).resume_id;
        step = instead ? steps[instead] : &*before;
        if (instead) break;
    }
    step ? showGuide(*step) : finish();
}

const GuideManager::GuideInfo* GuideManager::button(const ::guide& step) const {
    auto found = btnList.find(step.id);
    return found != btnList.end() && found->second.btn && found->second.btn->isActive() ? &found->second : nullptr;
}

// True if the player is where the step belongs.
bool GuideManager::there() const {
    if (!nowGuide->movie.empty()) return !way_.page || way_.page->live();
    return button(*nowGuide) || (nowGuide->click != 1 && !btnList.contains(nowGuide->id));
}

bool GuideManager::reachable(const Touch& btn) const {
    const Vec2 at = btn.node().onCanvas();
    if (std::abs(at.y) > process().canvasSize().y / 2) return false;
    constexpr float still = 1;
    if (phase_ == Waits && btn.node().shift.length() > still) return false; // it slides in
    const Touch* met = process().touches().under(at, &overlay->node());
    for (const Node* n = met ? &met->node() : nullptr; n; n = n->page ? nullptr : n->parent()) // a sign may cover it
        if (n == &btn.node()) return true;
    return false;
}

// True if the step can be shown now, and its button be pressed.
bool GuideManager::free() const {
    if (!main->canShowGuide() || !there()) return false;
    auto* shown = button(*nowGuide);
    if (!shown) return !Dialog->isActive() && !DiamondsDialog->isActive();
    const Touch& btn = *shown->btn;
    if (!btn.enabled && !shown->noClick) return false;
    if (Socket->rests(&btn)) return false; // a tap would do nothing yet
    return reachable(btn);
}

// If the answer got lost, what has been done is known only after the next sign-in.
bool GuideManager::answered() const {
    return !Socket->tapWaits() && Socket->signedIn() && !Socket->rests(overlay->black.get());
}

void GuideManager::checkGuide() {
    if (!nowGuide) return;
    if (phase_ == Asks && answered()) return Socket->refused() ? goBack(nowGuide->id) : checkNext();
    auto* shown = button(*nowGuide);
    if (phase_ == Shows && shown && shown->btn != gInfo.btn) phase_ = Waits; // as its list was filled anew
    const bool now = free();
    if (now && phase_ == Waits) present();
    cover(now && phase_ == Shows);

    constexpr double patience = 1; // a pop-up may still bring the button
    const bool astray = !there() && main->nowPanel() == main->town->indexPanel.node();
    if (!astray) astraySince_ = process().scaled();
    const bool back = process().scaled() - astraySince_ > patience;
    if (back && main->canShowGuide() && !Socket->tapWaits()) goBack(nowGuide->id);
}

void GuideManager::cover(bool on) {
    overlay->setActive(on);
    if (!on) return;
    main->heroes->heroLevel->setActive(false); // announcements would lie grey below the lesson
    Node& quest = *main->town->indexPanel->questTip;
    if (quest.live()) quest.setActive(false); // else it waits for the town
}

void GuideManager::present() {
    phase_ = Shows;
    if (!nowGuide->voice.empty()) {
        process().log.info("[Guide voice]-> " + nowGuide->voice + " ");
        SoundUtils::PlayGuideSFX(nowGuide->voice);
    }
    main->heroes->hideHero();
    main->social->chatPanel.hide();
    overlay->dim(nowGuide->type != 3);
    auto* shown = button(*nowGuide);
    gInfo = shown ? *shown : GuideInfo();
    if (!nowGuide->movie.empty()) return presentMovie();
    if (shown) point();
    overlay->msgBox->show(nowGuide->desc, nowGuide->model, {this, &GuideManager::checkNext});
    overlay->msgBox->nextTxt->setActive(!shown || shown->noClick);
    overlay->speakAt(500 - 10 * float(nowGuide->style));
}

// A hand shows how to drag something. The step ends when a panel calls checkNext().
void GuideManager::presentMovie() {
    static constexpr std::pair<std::string_view, std::pair<Vec2, Vec2>> movies[] = {
        {"movie1", {{-167, -361}, {18, -143}}},
        {"movie2", {{-142, -425}, {13, -285}}},
    };
    auto movie = std::ranges::find(movies, nowGuide->movie, [](auto& one) { return one.first; });
    if (movie == std::end(movies)) return process().log.error(nowGuide->movie + " 不支持！");
    auto [from, to] = way_.page ? std::pair(way_.from, way_.to) : movie->second;
    overlay->msgBox->show(nowGuide->desc, nowGuide->model, {});
    overlay->msgBox->nextTxt->setActive(false);
    overlay->speakAt(120);
    overlay->sweep(from, to);
}

void GuideManager::point() {
    struct Side {
        Vec2 away; // distance from the edge of the button
        float turn;
        bool mirrored;
    };
    static constexpr Side sides[] = {{{0, 1}, 0, false}, {{0, -1}, 0, true}, {{-1, 0}, 90, false},
        {{1, 0}, -90, false}};
    constexpr float beyond = 28, hand = 110; // hand: the space that it needs
    const Node& button = gInfo.btn->node();
    const float seen = button.dress.look.empty() ? .34f : .5f; // the picture of a house doesn't fill its button
    const Vec2 at = button.onCanvas(), half = button.size * seen, room = process().canvasSize() * .5f;
    auto away = [&](Dir dir) {
        const Vec2 side = sides[dir].away;
        return Vec2{side.x * (half.x + beyond), side.y * (half.y + beyond)} + gInfo.deff;
    };
    auto fits = [&](Dir dir) { return std::abs((at + away(dir) + sides[dir].away * hand).y) < room.y; };
    Dir dir = gInfo.dir;
    if (dir <= DOWN && !fits(dir)) dir = dir == UP ? DOWN : UP;
    auto tapped = [this, step = nowGuide->id] { used(step); };
    overlay->point(gInfo.btn, away(dir), sides[dir].turn, sides[dir].mirrored,
        gInfo.noClick ? Handler<>() : Handler<>(this, tapped));
}

// --- the player's taps ---

void GuideManager::used(int step) {
    if (!nowGuide || nowGuide->id != step) return; // the button itself has ended the chain or started another step
    if (Socket->tapWaits()) return void(phase_ = Asks);
    checkNext();
    constexpr double never = std::numeric_limits<double>::infinity();
    astraySince_ = never; // a tap that has led nowhere is asked for again only when the player comes back to the town
}

void GuideManager::blackClick() {
    if (!overlay->msgBox->nextTxt->isActive()) return;
    overlay->hidePointer();
    overlay->msgBox->showTalk();
}

void GuideManager::checkNext() {
    if (!nowGuide) return; // the chain was skipped
    auto* step = nowGuide;
    if (auto finish = finishList.find(step->id); finish != finishList.end()) Handler<>(finish->second)();
    if (nowGuide != step) return; // the handler has started another step
    if (step->next_id == 0) {
        process().log.info("[Guide Over]");
        return finish();
    }
    process().log.info("[Guide Next]->" + std::to_string(step->next_id));
    auto* next = Cache->GuideList[step->next_id];
    if (next && next != step) return showGuide(*next);
    process().log.error("guide" + std::to_string(step->next_id) + " 引导数据配置错误");
    end();
}

void GuideManager::passed(int step) {
    if (nowGuide && nowGuide->id == step) checkNext();
}

void GuideManager::skip() {
    if (!nowGuide) return;
    process().preferences().set(putOffOf(*Data->role), 0);
    main->town->indexPanel->showBottomMask(false); // a lesson may have opened it, and it lies over the road's button
    end();
}

void GuideManager::leave(int first) {
    auto& steps = Cache->GuideList;
    auto* step = steps[first];
    for (int rest = steps.Count(); rest > 0 && step && step != nowGuide; --rest) // a chain may lead back to itself
        step = steps[step->next_id];
    if (step && step == nowGuide) finish();
}

void GuideManager::finish() {
    end();
    auto& known = process().preferences();
    const int interrupted = known.number(putOffOf(*Data->role));
    if (!interrupted) return;
    known.set(putOffOf(*Data->role), 0);
    goBack(interrupted);
}

void GuideManager::end() {
    remember(0);
    nowGuide = nullptr;
    overlay->hidePointer();
    cover(false);
}
