#include "heroes/growth/ChangeMajorPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Items.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/growth/Cheer.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>

static constexpr Color shade{70, 74, 120}; // tint of a locked job

static bool isOpen(int job) { return Services::Data->hero->majorOpenList.contains(job); }

static int currentJob() {
    auto* lead = Services::Data->hero->master->baseInfo;
    return lead ? lead->job : 0;
}

static std::string nameOf(int job) {
    auto* row = Services::Cache->WeaponTypeChangeList[job];
    return row ? row->name : "";
}

// --- one of the three jobs ---

void HeroMajorItem::onCreate() {
    con->onClick = {this, [this] { panel_->showSelect(id); }};
}

void HeroMajorItem::show(const weapon_type_change& job, bool selected) {
    id = job.id;
    majorTxt->set(job.name);
    icon->set(job.icon);
    icon->grey = !isOpen(job.id);
    lockImg->setActive(!isOpen(job.id));
    needTxt->setActive(!isOpen(job.id));
    needTxt->set(Data->role->level < job.condition ? tr("HeroMajorItem.needTxt.1", job.condition)
                                                   : tr("HeroMajorItem.needTxt.2"));
    select->setActive(selected);
    setActive(true);
}

// --- the panel ---

void ChangeMajorPanel::onCreate() {
    tabBtn.onChange = {this, [this](int tab) {
                           static constexpr int first[] = {2, 4, 8, 11, 14}; // selected first, by weapon type
                           show(tab + 1, first[tab]);
                       }};
    lockBtn->onClick = {this, &ChangeMajorPanel::unlock};
    changeBtn->onClick = {this, &ChangeMajorPanel::change};
}

void ChangeMajorPanel::showMajor(const weapon_type_change* job) {
    _nowMajor = job ? std::clamp(job->type, 1, Types) : 1;
    _nowType = job ? job->id : 2;
    tabBtn.choose(_nowMajor - 1);
    if (!Data->hero->majorOpenList.empty()) show(_nowMajor, _nowType); // otherwise the server's answer shows it
}

void ChangeMajorPanel::show(int type, int id) {
    _nowMajor = type;
    std::vector<const weapon_type_change*> jobs;
    for (auto& job : Cache->WeaponTypeChangeList)
        if (job.type == type) jobs.push_back(&job);
    std::ranges::stable_sort(jobs, {}, &weapon_type_change::condition);
    auto chosen = std::ranges::find(jobs, id, &weapon_type_change::id);
    if (chosen == jobs.end()) chosen = jobs.begin();
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(i < jobs.size());
        if (i < jobs.size()) item[i].show(*jobs[i], jobs[i] == *chosen);
    }
    if (!jobs.empty()) showJob(**chosen);
}

void ChangeMajorPanel::showJob(const weapon_type_change& job) {
    _nowType = job.id;
    const bool locked = !isOpen(job.id), now = job.id == currentJob();
    avatar->show(job.model);
    avatar->node().tint = locked ? shade : Color{};
    icon->set(job.icon);
    nameTxt->set(job.name);
    lockImg->setActive(locked);
    lockBtn->setActive(locked);
    lockBtn->enable(Data->role->level >= job.condition, tr("HeroMajorItem.needTxt.1", job.condition));
    nowTxt->setActive(now && !locked);
    changeBtn->setActive(!now && !locked);
    descTxt->set(job.desc_1);
    goodTxt->set(tr("ChangeMajorPanel.goodTxt", job.desc_2, job.desc_3));
    currentTxt->set(tr("ChangeMajorPanel.currentTxt", nameOf(currentJob())));
}

// --- requests ---

void ChangeMajorPanel::unlock() {
    Socket->Ask(CMD.RoleHero_unlock, {{"id", _nowType}},
        {this, [this](const Message& msg) { onUnlockBack(msg.data()["id"].number()); }});
}

void ChangeMajorPanel::change() {
    Socket->Ask(CMD.RoleHero_change, {{"id", _nowType}},
        {this, [this, job = _nowType](const Message& msg) { onChangeBack(job, msg.data()["old"].number()); }});
}

void ChangeMajorPanel::onJobsBack(const Message& msg) {
    Data->hero->initMajor(msg.data()["list"]);
    show(_nowMajor, _nowType);
}

void ChangeMajorPanel::onUnlockBack(int job) {
    Data->hero->majorOpenList[job] = job;
    auto* row = Cache->WeaponTypeChangeList[job];
    const bool seen = row && row->type == _nowMajor;
    show(_nowMajor, seen ? job : _nowType);
    if (!seen) return; // the player looks at another weapon type now
    lockImg->setActive(true);
    moves
        ->play({{lockImg, Motion::Turn, -14, 14, .1f}, {lockImg, Motion::Turn, 14, -10, .1f, .1f},
            {lockImg, Motion::Turn, -10, 0, .1f, .2f}})
        .then({{lockImg, Motion::Scale, Vec2{1, 1}, Vec2{2, 2}, .25f}, {lockImg, Motion::Alpha, 1, 0, .25f},
            {avatar, Motion::Tint, shade, Color{255, 255, 255}, .5f}})
        .together({this, [this] { cheer(*lightEffect); }})
        .after(.3f, {this, [this] { lockImg->setActive(false); }});
}

void ChangeMajorPanel::onChangeBack(int job, int old) {
    show(_nowMajor, _nowType);
    changeOkPanel->show(job, old);
}

// --- the new job is announced ---

void ChangeMajorOKPanel::onCreate() {
    black->onClick = {this, [this] { setActive(false); }};
}

void ChangeMajorOKPanel::show(int now, int old) {
    struct Side {
        int job;
        BaseAvatar* avatar;
        Sprite* icon;
        Label* name;
    };
    for (auto& side : {Side{old, avatar1.get(), majorIcon1.get(), txt1.get()},
             Side{now, avatar2.get(), majorIcon2.get(), txt2.get()}}) {
        auto* job = Cache->WeaponTypeChangeList[side.job];
        side.avatar->show(job ? job->model : "");
        side.icon->set(job ? job->icon : "");
        side.name->set(job ? job->name : "");
    }
    setActive(true);
    constexpr Vec2 full{1, 1};
    showIf(false, kuang1, kuang2, arrow, sucTxt, defaultTxt);
    moves->play({{bg, Motion::Scale, Vec2{1, .1f}, full, .15f}})
        .then({{kuang1, Motion::Shift, Vec2{-250, 0}, Vec2{}, .2f}, {kuang2, Motion::Shift, Vec2{250, 0}, Vec2{}, .2f},
            {arrow, Motion::Alpha, 0, 1, .2f}})
        .then({{sucTxt, Motion::Scale, Vec2{5.1f, 5.1f}, full, .15f}})
        .then({this, [this] { cheer(*celebration, {}, "win"); }})
        .together({{defaultTxt, Motion::Alpha, 0, 1, .5f}});
}

// --- a job was unlocked ---

void NewMajorPanel::onCreate() {
    goBtn->onClick = {this, [this] {
                          main->heroes->showChangeMajorPanel(Cache->WeaponTypeChangeList[job_]);
                          main->heroes->hideNewChangeMajorPanel();
                      }};
}

void NewMajorPanel::show(const weapon_type_change& job) {
    job_ = job.id;
    avatar->show(job.model);
    majorImg->set(job.icon);
    tipTxt->set(tr("NewMajorPanel.tipTxt", job.name));
    setActive(true);
    celebration->begin("levelup", {{avatar, Motion::Shift, Vec2{0, -60}, Vec2{}, .25f}});
}
