#include "arena/Arena2ContributePanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "data/ResInfo.h"
#include "items/ItemInfo.h"

static ArenaData& model() { return *Services::Data->arena; }

void Arena2ContributeItem::onCreate() {
    getBtn->onClick = {this, [this] { panel_->claim(id_); }};
}

void Arena2ContributeItem::show(const ArenaData::ContributeList& goal) {
    id_ = goal.id;
    constexpr size_t most = 5;
    titleTxt->set(plain(goal.desc));
    auto items = ResInfo::str2itemList(goal.res);
    if (items.size() > most) items.resize(most);
    rewards->show(items);
    constexpr int place = 1;
    bool done =
        goal.type == place ? model().rank > 0 && model().rank <= goal.value : goal.state || model().glory >= goal.value;
    int64_t now = goal.type == place ? model().rank : goal.state ? goal.value : model().glory.get();
    std::string progress = (done ? "[00FF00]" : "[FF0000]") + std::to_string(now) + "/" + std::to_string(goal.value);
    numTxt->set(tr(goal.type == place ? "Arena2ContributeItem.place" : "Arena2ContributeItem.glory", progress));
    bool known = goal.state >= ClaimButton::NotYet && goal.state <= ClaimButton::Claimed;
    getBtn->setActive(known);
    if (known) getBtn->show(ClaimButton::State(goal.state));
}

std::vector<ArenaData::ContributeList> Arena2ContributePanel::sorted() {
    auto all = model().contributeList;
    auto turn = [](const ArenaData::ContributeList& goal) {
        int group = goal.state == ClaimButton::Open ? 0 : goal.state == ClaimButton::NotYet ? 1 : 2;
        return std::pair(group, goal.id);
    };
    std::ranges::stable_sort(all, {}, turn);
    return all;
}

void Arena2ContributePanel::show() {
    scrollView->fill(sorted());
    setActive(true);
}

void Arena2ContributePanel::claim(int id) {
    auto claimed = [this, id](const Message&) {
        auto& all = model().contributeList;
        auto goal = std::ranges::find(all, id, &ArenaData::ContributeList::id);
        if (goal == all.end()) return;
        goal->state = ClaimButton::Claimed;
        scrollView->update(sorted());
    };
    Socket->AskInTurn(CMD.Arena_achievementres, {{"id", id}}, {this, claimed});
}
