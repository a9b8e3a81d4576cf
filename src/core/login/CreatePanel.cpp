#include "core/login/CreatePanel.h"
#include "core/login/LoginMain.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/RoleReport.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"

static std::vector<const weapon_type_change*> jobsOf(int major) { // the first is the one that a new role has
    std::vector<const weapon_type_change*> jobs;
    for (auto& job : Services::Cache->WeaponTypeChangeList)
        if (job.type == major) jobs.push_back(&job);
    std::ranges::sort(jobs, {}, &weapon_type_change::id);
    return jobs;
}

void CreatePanel::onCreate() {
    front_ = avatarImg->node().rest();
    randomBtn->onClick = {this, &CreatePanel::getRandomName};
    randomBtn->often = true;
    goBtn->onClick = {this, &CreatePanel::go};
    serverBtn->onClick = {this, &CreatePanel::leaveServer};
    for (auto& b : heroBtns)
        b->onClick = {this, [this, major = b->node().number] { showMajorInfo(major); }};
}

void CreatePanel::onStart() {
    if (nameFirst.empty()) {
        nameFirst = StringUtil::Split(tr("CreateRole.nameFirst"), ',');
        nameSecond = StringUtil::Split(tr("CreateRole.nameSecond"), ',');
    }
    for (size_t i = 0; i < strangers.size(); ++i)
        if (auto jobs = jobsOf(heroBtns[i].node().number); !jobs.empty()) strangers[i].show(jobs.front()->model);
    showMajorInfo(Weapon::Sword);
    getRandomName();
}

void CreatePanel::show(const std::string& nameStr) {
    _username = nameStr;
    setActive(true);
    sent_.clear(); // the server has just said that the account has no role
    if (std::exchange(again_, false)) go();
}

void CreatePanel::leave(Handler<> enter) {
    if (sent_.empty() || sent_ == choice()) return enter();
    notice(tr("CreatePanel.made", plain(Json(sent_["roleName"]).text())), enter);
}

// --- the class ---

void CreatePanel::showMajorInfo(int major) {
    _selectMajor = major;
    for (size_t i = 0; i < heroBtns.size(); ++i) {
        Node& place = heroBtns[i].node();
        const bool chosen = place.number == major;
        place.tint = chosen ? Color{} : Color{170, 170, 205};
        strangers[i].setActive(!chosen);
        if (chosen) comeDown(place);
    }
    auto* info = Cache->WeaponTypeInfoListList[major];
    nameTxt->set(tr("CreatePanel.heroBtn" + std::to_string(major)));
    placeTxt->set(info ? info->position : "");
    majorTxt->set(info ? info->intro : "");
    majorImg->set("occupationcolor" + std::to_string(major));
    const auto jobs = jobsOf(major);
    avatarImg->show(jobs.empty() ? "" : jobs.front()->model); // the same figure as in the town
    for (size_t i = 0; i < majors.size(); ++i) {
        majors[i].set(i < jobs.size() ? jobs[i]->icon : "");
        majorTxts[i].set(i < jobs.size() ? jobs[i]->name : "");
    }
    enterMovie(majorImg->node());
}

void CreatePanel::enterMovie(Node& target) {
    process().tween(target, Motion::Place, Vec2{-570, 185}, Vec2{64, 185}, .2f);
}

void CreatePanel::comeDown(const Node& from) {
    constexpr float farAway = .36f, way = .35f;
    Node& figure = avatarImg->node();
    process().tween(figure, Motion::Place, from.rest(), front_, way).with(Ease::Out);
    process().tween(figure, Motion::Scale, Vec2{farAway, farAway}, Vec2{1, 1}, way).with(Ease::Out);
}

// --- the name ---

void CreatePanel::getRandomName() {
    std::string first = process().chance.of(nameFirst);
    username->set(first + process().chance.of(nameSecond));
}

void CreatePanel::go() {
    goBtn->enable(false);
    invoke(5, &CreatePanel::offerAgain);
    if (Socket->signedIn() && sent_.empty()) return enrol();
    again_ = true;
    Socket->Connected() ? signIn() : ConnectSocket({this, &CreatePanel::onConnected});
}

JsonObject CreatePanel::choice() const {
    const std::string& account = Manager->loginMsg.userName;
    return {{"userName", account.empty() ? _username : account}, {"roleName", username->text()},
        {"major", _selectMajor}};
}

void CreatePanel::enrol() {
    sent_ = choice();
    Socket->Send(CMD.Role_register, sent_, {this, &CreatePanel::onEnrolLost});
}

void CreatePanel::onEnrolLost() {
    if (Socket->refused()) sent_.clear();
    onLost();
}

void CreatePanel::onLost() {
    offerAgain();
    const bool told = Socket->refused() || Dialog->isActive(); // the player reads why
    if (isActive() && !told) Tip->show(tr("ServerSelectPanel.again"));
}

void CreatePanel::offerAgain() { goBtn->enable(true); }

void CreatePanel::onConnected(bool good) {
    if (good) return signIn();
    again_ = false;
    offerAgain();
    Tip->show(tr("ServerSelectPanel.Tip.show5"), 20);
}

void CreatePanel::signIn() {
    if (Manager->loginMsg.userName.empty()) Manager->loginMsg.userName = _username;
    Manager->SendLogin({this, &CreatePanel::onSignInLost});
}

void CreatePanel::onSignInLost() {
    onLost();
    if (!Socket->refused() || !login) return;
    setActive(false);
    login->offerSignIn();
}

void CreatePanel::leaveServer() {
    again_ = false;
    offerAgain();
    setActive(false);
    login->serverSelect->showServerInfo(login->serverSelect->nowInfo); // ends the connection and makes a new one
}

void CreatePanel::regCallBack(const Message&) {
    signIn();
    Manager->setExtData(RoleReport::createRole(username->text()));
}
