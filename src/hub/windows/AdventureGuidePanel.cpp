#include "hub/windows/AdventureGuidePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"

static constexpr float unfolds = .15f; // seconds for opening a group

// --- a group ---

void AdventureGuideGroup::onCreate() { arrowSp->set("guideArrow"); }

void AdventureGuideGroup::fold(bool on) {
    isPop = on;
    process().tweenTo(arrowSp->node(), Motion::Turn, on ? 0 : -180, unfolds);
    for (auto& row : rows)
        row->setActive(!on);
}

// --- the panel ---

void AdventureGuidePanel::onCreate() {
    strategyBtn->onClick = {this, [] { main->heroes->showAllStrategyPanel(); }};
}

void AdventureGuidePanel::onEnable() {
    showStanding(0, 0, 0);
    arenaTxt->set(""); // not known yet
    showGroups();
}

void AdventureGuidePanel::onInfo(const Message& msg) {
    Json data = msg.data();
    showStanding(data["arena_id"].number(), data["arena_rank"].number(), data["cpi"].number());
}

void AdventureGuidePanel::showStanding(int arena, int rank, int cpi) {
    cpiTxt->set(Data->role->cpi.text());
    auto* menu = Cache->MenusList["ArenaPanel"];
    const bool open = !menu || Data->role->level >= menu->level;
    auto* league = Cache->ArenaInfoList[std::max(arena, 1)];
    rankTxt->set(open && rank > 0 ? tr("AdventureGuidePanel.rankTxt", rank) : "");
    arenaTxt->set(open ? league ? tr("AdventureGuidePanel.league", league->name) : ""
                       : tr("AdventureGuidePanel.arenaTxt", menu->level));
    const bool enough = Data->role->cpi >= cpi;
    descTxt->set(enough ? tr("AdventureGuidePanel.enough") : tr("AdventureGuidePanel.descTxt", cpi));
    descTxt->setActive(cpi > 0); // the guide says it
}

void AdventureGuidePanel::showGroups() {
    scrollView->removeItems();
    groups_.clear();
    std::vector<const act_guide*> advice;
    for (auto& row : Cache->ActGuideList)
        advice.push_back(&row);
    std::ranges::sort(advice, {}, &act_guide::id);
    for (int key = 1001; key <= 1006; ++key) {
        auto* name = Cache->ActGuideKeyList[key];
        auto& group = group_.make(scrollView->node());
        group.arm->set("guideArm" + std::to_string(key - 1000));
        group.nameTxt->set(name ? name->name : "");
        group.itself->onClick = {this, [this, g = Ref(&group)] { toggle(*g); }};
        std::vector<std::string> names;
        for (auto* row : advice) {
            if (row->key != key) continue;
            auto& item = scrollView->addItem(*row);
            group.rows.emplace_back(&item);
            names.push_back(item.titleTxt->plainText());
        }
        group.descTxt->set(StringUtil::join(names, " · "));
        group.fold(true);
        groups_.emplace_back(&group);
    }
    scrollView->Reposition();
}

void AdventureGuidePanel::unfold(int group) {
    auto& chosen = *groups_.at(size_t(group - 1));
    if (chosen.isPop) toggle(chosen);
}

void AdventureGuidePanel::toggle(AdventureGuideGroup& group) {
    if (inPop) return;
    inPop = true;
    Ref<Node> last(group.rows.empty() ? &group.node() : &group.rows.back()->node());
    process().after(unfolds, {this, [this, last] {
                                  inPop = false;
                                  if (last && last->active()) scrollView->reveal(*last);
                              }});
    std::vector<std::pair<Ref<Node>, Vec2>> before;
    for (auto& n : scrollView->node().children())
        before.emplace_back(n.get(), n->active() ? n->pos() : group.node().pos());
    group.fold(!group.isPop);
    scrollView->refresh();
    for (auto& [n, at] : before) // rows slide from their old place to the new one
        if (n->active()) process().tween(*n, Motion::Shift, at - n->pos(), Vec2{}, unfolds);
}
