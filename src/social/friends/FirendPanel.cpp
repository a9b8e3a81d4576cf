#include "social/friends/FirendPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/Moves.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/HeroBox.h"

// --- a player ---

// Name, power and when they were last there, in any kind of row.
template <class Row> static void introduce(Row& row, const FirendData::FirendInfo& info) {
    row.nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), std::max(info.quality, 2)));
    row.vipTxt->setActive(info.vip > 0);
    row.vipTxt->set(tr("FirendScrollItem.vipTxt", info.vip));
    row.fightTxt->set(tr("FirendScrollItem.fightTxt", info.cpi));
    row.timeTxt->set(info.online == 1
                         ? tr("FirendScrollItem.timeTxt.1")
                         : StringUtil::ago(std::abs(int64_t(Services::Data->role->now()) - info.login_time)));
}

void FirendScrollItem::onCreate() {
    headBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    agreeBtn->onClick = {this, [this] { panel_->agree(uid_); }};
    addBtn->onClick = {this, [this] { panel_->add(uid_); }};
    delBtn->onClick = {this, [this] { type_ == black ? panel_->forgive(uid_) : panel_->remove(uid_); }};
}

void FirendScrollItem::show(const FirendData::FirendInfo& info, showType type) {
    uid_ = info.uid;
    type_ = type;
    introduce(*this, info);
    head->show(info.mod, std::max(info.quality, 2));
    agreeBtn->setActive(type == agreeFirend);
    addBtn->setActive(type == addFirend);
    delBtn->setActive(type == delFirend || type == black);
    selectBtn->setActive(type == princess);
}

// --- a friend on the tree ---

void FriendOnBranch::onCreate() {
    blessBtn->often = true;
    seat->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    fightBtn->onClick = {this, [this] { Socket->Ask({CMD.Friend_fight, CMD.Combat_complete}, {{"uid", uid_}}); }};
    blessBtn->onClick = {this, [this] { panel_->bless(uid_); }};
    getBtn->reward = true;
    getBtn->onClick = {this, [this] { panel_->collect(uid_); }};
}

void FriendOnBranch::show(const FirendData::FirendInfo& info) {
    uid_ = info.uid;
    introduce(*this, info);
    const bool there = info.online == 1;
    figure->show(info.mod);
    constexpr int64_t longAway = 3 * 86400;
    const bool lies = !there && Data->role->now() - info.login_time >= longAway;
    figure->play(there ? "sit" : lies ? "sleep" : "doze");
    if (lies) figure->node().shift = {-28, -10}; // the head is beside the feet
    lamp->setActive(there);
    if (!there) figure->node().tint = {204, 210, 236}; // out of the light
    heart->setActive(std::ranges::count(Data->of<FirendData>().bless_in.get(), uid_, &FirendData::BlessInfo::uid) > 0);
    checkBless();
}

void FriendOnBranch::show(const FirendData::BlessInfo& info) {
    uid_ = info.uid;
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    vipTxt->setActive(info.vip > 0);
    vipTxt->set(tr("FirendScrollItem.vipTxt", info.vip));
    descTxt->setActive(true);
    descTxt->set(tr("FriendOnBranch.descTxt", priceOf("friend_bless_recv_res")));
    figure->show(info.mod);
    figure->play("sit");
    heart->setActive(true);
    getBtn->setActive(true);
    checkBless();
    showIf(false, fightTxt, timeTxt, fightBtn, blessBtn);
}

void FriendOnBranch::checkBless() {
    blessed_ = Data->of<FirendData>().isBlessed(uid_);
    blessBtn->enable(!blessed_, tr("FriendOnBranch.blessed"));
}

void FriendOnBranch::onUpdate() { // the branch grows from the trunk, which is in the middle
    enum Looks { Blossoms = 1, ToTheLeft = 2 };
    const float x = panel_->list->node().rest().x + node().rest().x; // the panel has arranged them
    const int looks = Blossoms * blessed_ + ToTheLeft * (x < 0);
    if (std::exchange(looks_, looks) != looks) branch->set("friendBranch" + std::to_string(looks));
}

// --- new friends ---

void FirendAddPanel::onCreate() {
    freshBtn->onClick = {this, &FirendAddPanel::refresh};
    searchBtn->onClick = {this, &FirendAddPanel::OnSubmit};
    input->onSubmit = {this, [this](const std::string&) { OnSubmit(); }};
    input->hint = tr("FirendAddPanel.defaultStr");
}

void FirendAddPanel::show() {
    setActive(true);
    if (!list->Length()) Socket->AskNewest(CMD.Friend_recommend, {}, {this, &FirendAddPanel::onRecommend});
}

void FirendAddPanel::refresh() {
    Socket->Ask(CMD.Friend_recommend, {{"refresh", 1}}, {this, &FirendAddPanel::onRecommend});
}

void FirendAddPanel::onRecommend(const Message& msg) {
    recommended_ = msg.as<std::vector<FirendData::FirendInfo>>();
    list->fill(recommended_, FirendScrollItem::addFirend);
}

void FirendAddPanel::asked(const std::string& uid) {
    std::erase_if(recommended_, [&](auto& one) { return one.uid == uid; });
    list->update(recommended_, FirendScrollItem::addFirend);
}

void FirendAddPanel::OnSubmit() {
    std::string name = input->text();
    if (name.empty()) return Tip->show(tr("FirendAddPanel.OnSubmit.tip"));
    auto asked = [this, name](const Message&) {
        if (input->text() == name) input->set("");
        Tip->show(tr("FirendPanel.onAddByName.tip"));
    };
    Socket->Ask(CMD.Friend_addFriendByName, {{"role_name", name}}, {this, asked});
}

// --- requests ---

void FirendAgreePanel::onCreate() {
    okBtn->onClick = {this, [this] { panel_->agreeAll(); }};
    noBtn->onClick = {this, [this] { panel_->ignoreAll(); }};
}

void FirendAgreePanel::onDisable() { panel_->showRequests(); }

void FirendAgreePanel::show() {
    setActive(true);
    showList();
}

void FirendAgreePanel::showList() {
    list->update(Data->of<FirendData>().notifyList, FirendScrollItem::agreeFirend);
    okBtn->enable(list->Length() > 0);
    noBtn->enable(list->Length() > 0);
}

// --- removing friends ---

void FirendDelPanel::show() {
    setActive(true);
    showList();
}

void FirendDelPanel::showList() { list->update(Data->of<FirendData>().friends.get(), FirendScrollItem::delFirend); }

void FirendBlackPanel::show() {
    setActive(true);
    showList();
}

void FirendBlackPanel::showList() {
    auto& friends = Data->of<FirendData>();
    list->update(friends.black.get(), FirendScrollItem::black);
    numTxt->set(tr("FirendBlackPanel.numTxt", friends.black->size(), Cache->setting("black_max")));
}

// --- the panel ---

void FirendPanel::onCreate() {
    firendBtn->group = blessBtn->group = true;
    firendBtn->set(true);
    firendBtn->onChange = {this, [this](bool) { showList(); }};
    blessBtn->onChange = {this, [this](bool) {
                              bTip->hide();
                              showList();
                          }};
    inviteBtn->onClick = {this, [this] {
                              fTip->hide();
                              agreePanel->show();
                          }};
    addBtn->onClick = {this, [this] { addPanel->show(); }};
    delBtn->onClick = {this, [this] { delPanel->show(); }};
    blackBtn->onClick = {this, [this] { blackPanel->show(); }};
}

// A longer window shows more branches. A single friend sits on the left; who says that there is none, on the third one.
void FirendPanel::onUpdate() {
    constexpr float above = 190, below = 106, both = 636, left = 316, noFriends = 840;
    Node& tree = list->node();
    const float canvas = process().canvasSize().y;
    const Vec2 size{list->Length() == 1 ? left : both, list->Length() == 0 ? noFriends : canvas - above - below};
    const Vec2 place{(size.x - both) / 2, (canvas - size.y) / 2 - above};
    if (tree.size != size || tree.rest() != place) {
        tree.size = size;
        tree.moveTo(place);
        tree.touch();
    }
    process().arrange(); // once for all branches, which look where they grow
}

static int blessingsLeft(int done) { // for today
    return std::max(0, Services::Cache->number("friend_send_max") - done);
}

void FirendPanel::onGetInfo(const Message& msg) {
    auto& friends = Data->of<FirendData>();
    friends.initData(msg.data());
    friends.init();
    showList(From::Here);
    showRequests();
    bTip->showNumber(int(friends.bless_in->size()), isFirend() && blessingsLeft(friends.bless_in_num) > 0);
    Data->role->fnotify.update(0);
    Data->role->fbless.update(0);
    agreePanel->showList();
    delPanel->showList();
    blackPanel->showList();
}

void FirendPanel::showRequests() {
    fTip->showNumber(int(Data->of<FirendData>().notifyList.size()), !agreePanel->isActive());
}

void FirendPanel::showList() { showList(From::Start); }

void FirendPanel::showList(From from) {
    list->node().dress.key = isFirend() ? "FirendPanel.list" : "FirendPanel.blessings"; // the text for an empty list
    list->node().touch();
    auto& friends = Data->of<FirendData>();
    if (from == From::Start) list->used = false; // the other list has an order of its own
    if (isFirend())
        list->update(friends.friends.get());
    else
        list->update(friends.bless_in.get());
    if (from == From::Start) list->toStart();
    showTwigs();
    showCounts();
}

void FirendPanel::showTwigs() { // where nobody sits, with a lantern
    const size_t rows = size_t(list->Length());
    for (size_t i = 0; i < twig.size(); ++i)
        twig[i].setActive(i >= rows);
}

void FirendPanel::showCounts() {
    auto& friends = Data->of<FirendData>();
    firendTxt->set(isFirend() ? tr("FirendPanel.firendTxt.1", blessingsLeft(friends.blessCount))
                              : tr("FirendPanel.firendTxt.2", blessingsLeft(friends.bless_in_num)));
    countTxt->set(tr("FirendPanel.countTxt", friends.friends->size(), Cache->setting("friend_num_max")));
}

// --- blessings ---

void FirendPanel::bless(const std::string& uid) {
    Socket->AskInTurn(CMD.Friend_bless, {{"uid", uid}, {"type", 1}},
        {this, [this, uid](const Message& msg) { blessed(uid, msg.data()["num"].number()); }});
}

void FirendPanel::blessed(const std::string& uid, int count) {
    Data->of<FirendData>().initBless(uid, count);
    showCounts();
    auto* row = isFirend() ? rowOf(uid) : nullptr;
    if (!row) return;
    raiseHeart(*row);
    row->checkBless();
    process().tween(row->branch->node(), Motion::Flash, .9f, 0, .6f); // it begins to blossom
    row->node().toLast();                                             // the next friend comes to the same place
    list->node().touch();
    list->node().renew(); // and nobody fights the one who has come there meanwhile
}

FriendOnBranch* FirendPanel::rowOf(const std::string& uid) const {
    return list->find([&](auto& row) { return row.uid() == uid; });
}

void FirendPanel::raiseHeart(const FriendOnBranch& row) {
    if (!isActive()) return;
    Sprite& heart = flying_.take(*hearts);
    heart.set("heart_token");
    Node& n = heart.node();
    n.size = {46, 46};
    const Vec2 from = (row.getBtn->isActive() ? row.getBtn : row.blessBtn)->node().onCanvas();
    const Vec2 to = from + Vec2{process().chance.part() * 50 - 25, 110};
    n.need<Moves>()
        .play({{n, Motion::Place, from, to, .8f},
            {n, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .25f, 0, Ease::OutBack}, {n, Motion::Alpha, 1, 0, .3f, .5f}})
        .then({this, [this, &heart] { flying_.give(heart); }});
}

void FirendPanel::collect(const std::string& uid) {
    auto collected = [this, uid](const Message& msg) {
        if (auto* row = isFirend() ? nullptr : rowOf(uid)) raiseHeart(*row);
        auto& friends = Data->of<FirendData>();
        friends.removeBlessIn(msg.data()["list"]);
        friends.bless_in_num = msg.data()["num"].number();
        showList(From::Here);
    };
    Socket->AskInTurn(CMD.Friend_bless, {{"uid", uid}, {"type", 2}}, {this, collected});
}

// --- adding and removing friends ---

void FirendPanel::add(const std::string& uid) {
    auto asked = [this, uid](const Message& msg) {
        addPanel->asked(uid);
        Tip->show(tr("FirendPanel.onAddByName.tip"));
        joined(msg.as<Friends>("succ")); // some players accept at once
    };
    Socket->AskInTurn(CMD.Friend_addFriend, {{"uid", uid}}, {this, asked});
}

void FirendPanel::agree(const std::string& uid) {
    Socket->AskInTurn(CMD.Friend_agree, {{"uid", uid}},
        {this, [this](const Message& msg) { joined(msg.as<Friends>()); }});
}

void FirendPanel::agreeAll() {
    Socket->Ask(CMD.Friend_agree, {}, {this, [this](const Message& msg) { joined(msg.as<Friends>()); }});
}

void FirendPanel::joined(const Friends& list) {
    Data->of<FirendData>().addFirend(list);
    showList(From::Here);
    agreePanel->showList();
}

void FirendPanel::ignoreAll() {
    // Requests that come in the meantime stay.
    auto ignored = [this, all = Data->of<FirendData>().notifyList](const Message&) {
        for (auto& one : all)
            Data->of<FirendData>().removeNotify(one.uid);
        agreePanel->showList();
    };
    Socket->Ask(CMD.Friend_ignore, {}, {this, ignored});
}

void FirendPanel::remove(const std::string& uid) {
    auto& friends = Data->of<FirendData>().friends.get();
    auto who = std::ranges::find(friends, uid, &FirendData::FirendInfo::uid);
    if (who == friends.end()) return;
    auto gone = [this](const Message& msg) {
        Data->of<FirendData>().delFirend(msg.data()["uid"].text());
        showList(From::Here);
        delPanel->showList();
    };
    auto ask = [this, uid, gone] { Socket->AskInTurn(CMD.Friend_delFriend, {{"uid", uid}}, {this, gone}); };
    confirm(tr("FirendPanel.remove", plain(who->role_name)), {this, ask});
}

void FirendPanel::forgive(const std::string& uid) {
    auto forgiven = [this](const Message& msg) {
        Data->of<FirendData>().removeBlack(msg.data()["uid"].text());
        blackPanel->showList();
    };
    Socket->AskInTurn(CMD.Friend_delBlack, {{"uid", uid}}, {this, forgiven});
}
