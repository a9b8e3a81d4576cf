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
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

// Preferences of each role: the step at which the tutorial continues after the next start (0: it waits for a new
// level), and the last level that it has handled.
static std::string stepOf(const RoleData& role) { return role.key("guide"); }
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
    if (began()) invoke(townIsThere, &GuideManager::goOn);
}

void GuideManager::goOn() {
    auto& known = process().preferences();
    if (known.number(levelOf(*Data->role)) < Data->role->level) checkShow("level:" + Data->role->level.text());
    if (!isGuide) showGuide(left());
}

void GuideManager::backInTown() {
    if (!isGuide || phase_ == Asks || inTown()) return;
    const bool gone = btnList.contains(nowGuide->id) && !shown(); // what it speaks of was left behind
    if (!gone && free()) return;                                  // it goes on here
    left() ? showGuide(left()) : finish();
}

bool GuideManager::began() const { return process().preferences().has(stepOf(*Data->role)); }
int GuideManager::left() const { return process().preferences().number(stepOf(*Data->role)); }
void GuideManager::goOnAt(int step) {
    if (step || Data->role->level > 1) process().preferences().set(stepOf(*Data->role), step); // level 1 begins anew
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
    if (std::exchange(isGuide, false)) putOff_ = left();
    showGuide(*first);
}

void GuideManager::showGuide(int id) {
    if (auto* step = Cache->GuideList[id]) showGuide(*step);
}

// --- a step ---

void GuideManager::showGuide(const ::guide& step) {
    if (!isGuide) { // a new chain begins
        goOnAt(step.id);
        process().preferences().set(levelOf(*Data->role), Data->role->level.get());
        before_.clear();
    }
    nowGuide = &step;
    isGuide = true;
    phase_ = Waits;
    cover(false);
    overlay->hidePointer();
    checkGuide();
}

const GuideManager::GuideInfo* GuideManager::bound() const {
    auto found = btnList.find(nowGuide->id);
    return found != btnList.end() && found->second.btn ? &found->second : nullptr;
}

bool GuideManager::shown() const { return bound() && bound()->btn->isActive(); }
bool GuideManager::inTown() const { return bound() && bound()->btn->node().around<IndexPanel>(); }

bool GuideManager::reachable(const Touch& btn) const {
    const Vec2 at = btn.node().onCanvas();
    if (!btn.isActive() || std::abs(at.y) > process().canvasSize().y / 2) return false;
    constexpr float still = 1;
    if (phase_ == Waits && btn.node().shift.length() > still) return false; // it slides in
    const Touch* met = process().touches().under(at, &overlay->node());
    for (const Node* n = met ? &met->node() : nullptr; n; n = n->page ? nullptr : n->parent()) // a sign may cover it
        if (n == &btn.node()) return true;
    return false;
}

// True if nothing more important is on the screen and the button can be pressed.
bool GuideManager::free() const {
    if (!main || !main->canShowGuide() || main->inBattle() || main->revealing() || main->role->levelWaits())
        return false;
    if (!nowGuide->movie.empty() && way_.page && !way_.page->live()) return false; // the player has left the page
    auto* button = bound();
    if (button && (button->btn->isActive() || nowGuide->click == 1)) {
        if (!button->btn->enabled && !button->noClick) return false;
        if (Socket->rests(button->btn.get())) return false; // a tap would do nothing yet
        if (phase_ == Waits) {
            if (Socket->tapWaits()) return false; // its answer may bring something that covers the button
            main->town->indexPanel->bring(*button->btn);
        }
        return reachable(*button->btn);
    }
    return nowGuide->click != 1 && !Dialog->isActive() && !DiamondsDialog->isActive();
}

void GuideManager::checkGuide() {
    if (phase_ == Over) return;
    if (phase_ == Asks && !Socket->tapWaits()) return answered();
    if (seen_ && !overlay->node().active()) return end(); // the overlay was closed by something else
    const bool other = nowType == Tip && bound() && bound()->btn != gInfo.btn; // as its list was filled anew
    if (phase_ == Shows && other) phase_ = Waits;
    const bool now = free();
    if (now && phase_ == Waits) present();
    cover(now && phase_ == Shows);
}

void GuideManager::cover(bool on) {
    seen_ = on;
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
    if (!nowGuide->movie.empty()) return presentMovie();
    nowType = shown() ? Tip : Talk;
    gInfo = nowType == Tip ? *bound() : GuideInfo();
    if (nowType == Tip) {
        if (inTown()) goOnAt(nowGuide->id); // no other step is remembered
        point();
    }
    overlay->msgBox->show(nowGuide->desc, nowGuide->model, {this, &GuideManager::checkNext});
    overlay->msgBox->nextTxt->setActive(nowType == Talk || gInfo.noClick);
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
    gInfo = {};
    nowType = Tip;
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
    if (phase_ == Over || nowGuide->id != step) return; // the button itself has ended the chain or started another step
    if (Socket->tapWaits()) {
        phase_ = Asks;
        return overlay->hidePointer();
    }
    before_.push_back(nowGuide);
    checkNext();
}

void GuideManager::answered() {
    phase_ = Waits;
    if (Socket->refused()) {
        while (!shown() && !before_.empty()) { // a menu closes with the tap
            nowGuide = before_.back();
            before_.pop_back();
        }
    } else {
        before_.clear();
        checkNext();
    }
    auto home = [this] { // the player may have left before the answer
        if (!main->away()) backInTown();
    };
    constexpr float popUpComes = 1; // the lesson may go on in one that the answer brings
    process().after(popUpComes, {this, home});
}

void GuideManager::blackClick() {
    if (nowType == Tip && !gInfo.noClick) return;
    overlay->hidePointer();
    overlay->msgBox->showTalk();
}

void GuideManager::checkNext() {
    if (!isGuide || phase_ == Over) return; // the chain was skipped
    const int step = nowGuide->id;
    if (nowGuide->resume_id) goOnAt(std::max(0, nowGuide->resume_id));
    if (auto finish = finishList.find(step); finish != finishList.end()) Handler<>(finish->second)();
    if (nowGuide->id != step || !isGuide) return; // the handler has started another step
    overlay->hidePointer();
    if (nowGuide->next_id == 0) {
        process().log.info("[Guide Over]");
        return finish();
    }
    process().log.info("[Guide Next]->" + std::to_string(nowGuide->next_id));
    auto* next = Cache->GuideList[nowGuide->next_id];
    if (next && next->id != step) return showGuide(*next);
    process().log.error("guide" + std::to_string(nowGuide->next_id) + " 引导数据配置错误");
    end();
}

void GuideManager::passed(int step) {
    if (nowGuide && nowGuide->id == step) checkNext();
}

void GuideManager::skip() {
    putOff_ = 0;
    main->town->indexPanel->showBottomMask(false); // a lesson may have opened it, and it lies over the road's button
    end();
}

void GuideManager::leave(int first) {
    if (isGuide && left() == first) skip();
}

void GuideManager::finish() {
    end();
    showGuide(std::exchange(putOff_, 0));
}

void GuideManager::end() {
    goOnAt(0);
    isGuide = false;
    phase_ = Over;
    overlay->hidePointer();
    cover(false);
}
