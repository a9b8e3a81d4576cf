#include "knights/KnightPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/DayHours.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Menus.h"
#include "engine/draw/Text.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "kingwar/KingWarHub.h"
#include "knights/KnightTables.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightHomeHub.h"
#include "knights/home/WorldWarMarriagePanel.h"
#include "landwar/LandWarHub.h"

static int levelOf(const char* menu) { // the player's level that opens this menu
    auto* row = Services::Cache->MenusList[menu];
    return row ? row->level : 0;
}

// --- a member in the list ---

void KnightMemberItem::onCreate() {
    MemberRow::onCreate();
    opreateBtn->onClick = {this, [this] { panel_->manage(info); }};
}

static MemberLine lineOf(const KnightData::MemberInfo& member) {
    return {
        .uid = member.uid,
        .name = member.role_name,
        .mod = member.mod,
        .quality = member.quality,
        .level = member.level,
        .badge = PostSign::of(member.pos),
        .total = member.total,
        .online = member.online == 1,
        .time = member.time,
    };
}

void KnightMemberItem::show(const KnightData::MemberInfo& member) {
    info = member;
    auto& role = *Data->role;
    showMember(lineOf(member));
    totalTxt->set(std::to_string(member.total)); // whole, as they are sorted by it
    donateTxt->set(member.daily ? tr("KnightMemberItem.today", StringUtil::formatCount(member.daily))
                                : tr("KnightMemberItem.todayNumTxt"));
    const int rank = KnightData::rankOf(member, Data->of<KnightData>().memberList);
    rankTxt->show(rank);
    rankTxt->setActive(rank > 0);
    node().tint = member.online == 1 ? Color{} : Color{206, 206, 222};
    opreateBtn->setActive(role.union_pos == KnightData::Leader && member.uid != role.uid.get());
}

// --- the hall ---

void KnightPanel::onCreate() {
    for (auto* tab : {&tabBtn1, &menberBtn, &tabBtn3})
        (*tab)->group = true;
    tabBtn1->page = order.get();
    menberBtn->page = members.get();
    tabBtn3->page = marriage.get();
    menberBtn->set(true);
    marriage->setActive(false); // it asks for its list when it is first opened
    marriage->add<WorldWarMarriagePanel>();
    menberBtn->onChange = {this, [this](bool) { askMembers(); }};

    auto& home = *main->knightHome;
    Tooltip::explain(*tipBtn, tr("KnightPanel.str"));
    knightRankBtn->onClick = {this, [&home] { home.showKnightRankPanel(); }};
    editBtn->onClick = {this, [this] { editPanel->setActive(true); }};
    examineBtn->onClick = {this, [&home] {
                               Data->role->union_apply.update(0);
                               home.showKnightAddPanel();
                           }};
    autoInviteBtn->onClick = {this, [this] { Socket->Ask(CMD.Union_invite, {}, {this, &KnightPanel::onInvoteInfo}); }};
    exitKnightBtn->onClick = {this, &KnightPanel::quit};
    tipPanel->onLead = {this, [this](const std::string& uid) { leaderTipPanel->show(uid); }};
    totalBtn->onClick = {this, [this] { sortBy(false); }};
    timeBtn->onClick = {this, [this] { sortBy(true); }};
    bigBtn1->onClick = {this, [] { main->landWar->showLandWarFirstPanel(); }};
    for (auto& land : cityList)
        land->onVisit = {this, [this] { bigBtn1->tap(); }};
    bigBtn2->onClick = {this, [this] {
                            duelTipNum->hide();
                            main->kingWar->showKnightDuelPanel();
                        }};
    bigBtn3->onClick = {this, [&home] {
                            Data->role->union_home.update(0);
                            home.showKnightHomePanel();
                        }};
}

// Gives the pages the space between the hall, the tabs and the doors.
void KnightPanel::fit() {
    constexpr float tabs = 54, doors = 152, captions = 24, width = 608;
    const float canvas = process().canvasSize().y;
    if (std::exchange(fitted_, canvas) == canvas) return;
    const float top = canvas / 2 - Stage::room(process(), stage->node().size.y).y - tabs, bottom = doors - canvas / 2;
    const float room = top - bottom;
    for (auto* page : {&order, &members, &marriage}) {
        (*page)->size = {width, room};
        (*page)->moveTo({0, (top + bottom) / 2});
    }
    Node& list = memberScrollView->node();
    list.size = {width, room - captions};
    list.moveTo({0, -captions / 2});
    totalBtn->node().moveTo({116, (room - captions) / 2});
    timeBtn->node().moveTo({-110, (room - captions) / 2});
}

void KnightPanel::onEnable() {
    main->knightHome->prepare();
    fit();
    const bool marries = Data->role->level >= levelOf("knightMarriagePanel");
    tabBtn3->setActive(marries);
    process().layouts().arrange(*this, "twoTabs", !marries);
    if (Data->of<KnightData>().id == Data->role->union_id.get()) show(); // the last known state, until the answer comes
}

void KnightPanel::askMembers() { Socket->Send(CMD.Union_getMemberList); }

void KnightPanel::welcome() {
    SoundUtils::PlaySFX(SoundUtils::levelup);
    auto& badge = head->shortNameTxt;
    hanging->play({{badge, Motion::Scale, Vec2{2.4f, 2.4f}, Vec2{1, 1}, .4f, .3f, Ease::In}})
        .then({{glory, Motion::Alpha, 0, 1, .1f}, {glory, Motion::Turn, 0, 70, 2.4f},
            {badge, Motion::Scale, Vec2{1.14f, 1.14f}, Vec2{1, 1}, .3f, 0, Ease::OutBack},
            {glory, Motion::Alpha, 1, 0, .8f, 1.6f}})
        .then({this, [this] { glory->setActive(false); }});
}

void KnightPanel::onInfo(const Message&) {
    if (!Data->of<KnightData>().id->empty())
        show(); // the hub has filled the model; without an order it has opened the search for one
}

void KnightPanel::show() {
    auto& order = Data->of<KnightData>();
    head->show(order.card());
    facts->show(order.card());
    noticeTxt->set(plainLines(order.notice.get()));
    hall->announce(order.notice);
    memberTxt->set(tr("KnightPanel.memberTxt", order.num, order.max));
    zone->setActive(order.zone == 1);
    zone->node().moveTo({head->knightNameTxt->measure().x / 2 + 26, zone->node().rest().y});
    editBtn->setActive(order.owner == Data->role->uid.get());

    cancelInvoke(&KnightPanel::showExpireTime);
    invoke(60, &KnightPanel::showExpireTime, 60);
    showExpireTime();

    const int level = levelOf("LandWarFirstPanel");
    const bool open = Data->role->level >= level;
    limitLevelTxt->set(tr("KnightPanel.limitLevelTxt", level));
    limitLevelTxt->setActive(!open);
    bigBtn1limitSign->setActive(!open);
    bigBtn1->enable(open, tr("KnightPanel.limitLevelTxt", level));
    bigBtn1->node().tint = open ? Color{} : Color{150, 150, 176};
    war->watch(DayHours(Cache->setting("union_war_time")), {this, &KnightPanel::showWar});
    showWar();
    showDots();
    showCity();
}

void KnightPanel::showWar() {
    const auto next = war->next();
    const bool today = next && GameDay::begin(next->from) == GameDay::begin(Data->role->now());
    warTxt->setActive(bigBtn1->enabled && (war->running() || today) && main->landWar->isWarDay());
    warTxt->set(war->running() ? tr("KnightPanel.war.now")
                : today        ? tr("KnightPanel.war", GameDay::clock(next->from))
                               : "");
}

void KnightPanel::follow(Bindings& bind) {
    auto& role = *Data->role;
    for (auto* waits : {&role.union_apply, &role.union_home, &role.union_race})
        bind(*waits, {this, [this](const int&) { showDots(); }});
}

void KnightPanel::showDots() {
    auto& role = *Data->role;
    notifyTipNum->show(role.union_apply, examineBtn->enabled);
    homeTipNum->show(role.union_home, bigBtn3->enabled);
    duelTipNum->show(role.union_race, bigBtn2->enabled);
}

void KnightPanel::showCity() {
    auto& order = Data->of<KnightData>();
    auto* row = Cache->of<KnightTables>().UnionLevelList[order.level];
    const auto levels = StringUtil::Split(Cache->setting("union_occupy_level"), ',');
    for (size_t i = 0; i < cityList.size(); ++i) {
        auto& slot = cityList[i];
        if (i < order.landsDic.size())
            slot.show(order.landsDic[i].first, order.landsDic[i].second);
        else if (row && int(i) >= row->land_max)
            slot.showLimit(i < levels.size() ? levels[i] : "");
        else
            slot.showOpen();
    }
}

void KnightPanel::showExpireTime() {
    const int left = Data->of<KnightData>().invite_expire - Data->role->now();
    expireTimeTxt->setActive(left >= 0);
    if (left >= 0) expireTimeTxt->set(tr("KnightPanel.expireTimeTxt", StringUtil::timeFormatOnlyMin(left, true)));
}

void KnightPanel::onInvoteInfo(const Message& msg) {
    Data->of<KnightData>().invite_expire = msg.data()["invite_expire"].number();
    showExpireTime();
}

void KnightPanel::quit() {
    auto left = [](const Message&) {
        Tip->show(tr("KnightPanel.Tip"));
        main->knights->left();
        main->showIndexPanel();
    };
    auto leave = [this, left] { Socket->Ask(CMD.Union_quit, {}, {this, left}); };
    const char* question = Data->of<KnightData>().num == 1 ? "KnightPanel.Dialog.last" : "KnightPanel.Dialog";
    confirm(tr(question, Cache->setting("union_exit_cd")), {this, leave});
}

// --- members ---

void KnightPanel::onMemberListInfo(const Message& msg) {
    auto& order = Data->of<KnightData>();
    order.memberList = msg.as<std::vector<KnightData::MemberInfo>>("list");
    sorting_ = {};
    showMembers();
    hall->show(order.memberList);
}

void KnightPanel::sortBy(bool time) {
    sorting_.byTime = time;
    bool& up = time ? sorting_.timeUp : sorting_.totalUp;
    up = !up;
    memberScrollView->used = false; // this order is asked for
    showMembers();
}

void KnightPanel::showMembers() {
    auto members = Data->of<KnightData>().memberList;
    auto compare = [](int64_t a, int64_t b, bool up) { return up ? a <=> b : b <=> a; };
    auto before = [&](auto& a, auto& b) {
        const auto total = compare(a.total, b.total, sorting_.totalUp);
        const auto time = compare(a.time, b.time, sorting_.timeUp);
        const auto first = sorting_.byTime ? time : total;
        return (first != 0 ? first : sorting_.byTime ? total : time) < 0;
    };
    std::ranges::stable_sort(members, before);
    auto arrow = [](bool up) { return up ? " ▲" : " ▼"; };
    contributionTxt->set(tr("KnightPanel.contributionTxt") + arrow(sorting_.totalUp));
    onlineTxt->set(tr("KnightPanel.timeTxt") + arrow(sorting_.timeUp));
    memberScrollView->update(std::move(members));
}

void KnightPanel::manage(const KnightData::MemberInfo& member) { tipPanel->show(member); }
