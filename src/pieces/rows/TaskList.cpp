#include "pieces/rows/TaskList.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/ItemBox.h"

// --- a row ---

void TaskItem::onCreate() {
    getBtn->onClick = {this, [this] { list_->claim(task_); }};
    goBtn->calm = true; // it comes where the last reward was claimed
    goBtn->onClick = {this, &TaskItem::go};
}

void TaskItem::go() { // the menu's panel replaces this window; if it is still locked, this window stays
    if (task_.go)
        task_.go();
    else
        main->town->indexPanel->showPanelByMenu(task_.menu);
}

static std::string progress(const Task& task) { // a text that becomes a bar
    if (task.max <= 0) return "";
    const bool open = task.state == ClaimButton::NotYet;
    int64_t num = open ? std::clamp<int64_t>(task.num, 0, task.max) : task.max; // finished tasks have a full bar
    return (task.text.empty() ? "(" : " (") + StringUtil::formatCount(num) + "/" + StringUtil::formatCount(task.max) +
           ")";
}

static std::string noteOf(const Task& task) {
    const char* look = task.state == ClaimButton::Open      ? "paperNoteGold:"
                       : task.state == ClaimButton::Claimed ? "paperNoteGrey:"
                                                            : "paperNote:";
    return look + std::to_string(task.pin);
}

void TaskItem::show(const Task& task) {
    task_ = task;
    node().dress.fixed = list_->notes;
    if (list_->notes) node().dress.look = noteOf(task);
    bg->set(list_->notes ? "" : task.ground);
    icon->set(task.icon);
    titleTxt->set(task.title);
    tagTxt->set(task.tag);
    descTxt->set(task.text + progress(task));
    rewards->show(task.res);

    const bool leads = task.state == ClaimButton::NotYet && (task.go || !task.menu.empty());
    const bool known = task.state >= ClaimButton::NotYet && task.state <= ClaimButton::Claimed;
    goBtn->setActive(leads);
    goTxt->set(tr(task.menu == "RechargePanel" ? "TaskItem.recharge" : "TaskItem.go"));
    getBtn->setActive(known && !leads);
    if (known) getBtn->show(task.state);
    list_->dress(*this, task);
}

// --- the list ---

std::string Task::identity() const {
    std::string request(claim.command);
    addCompact(request, claim.data);
    return claim.command.empty() ? title : request;
}

std::vector<Task> TaskList::ordered() const {
    std::vector<Task> shown = tasks_;
    auto turn = [](const Task& task) {
        return task.state == ClaimButton::Open ? 0 : task.state == ClaimButton::NotYet ? 1 : 2;
    };
    if (order == ClaimableFirst) std::ranges::stable_sort(shown, {}, turn);
    return shown;
}

void TaskList::fill(std::vector<Task> tasks) {
    tasks_ = std::move(tasks);
    DynamicScrollView::fill(ordered());
}

void TaskList::update(std::vector<Task> tasks) {
    tasks_ = std::move(tasks);
    DynamicScrollView::update(ordered());
}

void TaskList::claim(const Task& task) {
    auto& then = task.claim.then;
    const Living* owner = then ? then.owner() : this; // the handler of a model is called even if this list is closed
    auto claimed = [list = Ref(this), task = task.identity(), then](const Message& msg) {
        if (list) list->mark(task);
        then(msg);
    };
    Socket->AskInTurn(task.claim.command, task.claim.data, {owner, claimed});
}

void TaskList::mark(const std::string& task) {
    auto claimed = std::ranges::find(tasks_, task, &Task::identity);
    // A listener of the same command may have changed the tasks already.
    if (claimed == tasks_.end() || claimed->state != ClaimButton::Open) return;
    claimed->state = ClaimButton::Claimed;
    DynamicScrollView::update(ordered());
}
