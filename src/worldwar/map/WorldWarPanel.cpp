#include "worldwar/map/WorldWarPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/runes/WorldWarRuneData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"

// --- income ---

void WorldWarPanel::sendInCome() { Socket->Send(CMD.WorldWar_income); }

void WorldWarPanel::onIncome(const Message& msg) {
    Data->of<WorldWarEconomyData>().upres = msg.as<WorldWarEconomyData::UpResInfo>();
    income->show();
}

void WorldWarPanel::onTechDone(const Message& msg) {
    const int id = msg.data()["id"].number();
    constexpr int exchange = 29;
    if (id == exchange) Data->of<WorldWarData>().exchange = 1;
    if (id == 18 || (id >= 21 && id <= 28)) sendInCome(); // these sciences raise the income
}

void WorldWarPanel::follow(Bindings& bind) {
    bindStores(bind, {this, &WorldWarPanel::onStock}, AtOnce); // much is spent while the map is hidden
    auto& world = Data->of<WorldWarData>();
    bind(world.license_num, {this, &WorldWarPanel::onLicence}, AtOnce);
    bind(world.license_expire, {this, &WorldWarPanel::onLicence});
    auto& news = main->worldMap->news;
    bind(news.report, {this, [this](const int& unread) { reportTipSign->show(unread); }}, AtOnce);
    bind(news.alliance, {this, [this](const int& fresh) { unionTip->show(fresh); }});
}

// --- licences ---

void WorldWarPanel::onLicence(const int&) {
    licenceTxt->set(
        std::to_string(Data->of<WorldWarData>().license_num) + "/" + Cache->setting("wow_license_card_max"));
}

void WorldWarPanel::buyLicence() {
    const int left = std::max(0, Cache->number("wow_license_card_buy_max") - Data->of<WorldWarData>().license_buy);
    const std::string text = tr("WorldWarPanel.licenceBtn.tip.1", Cache->setting("wow_license_card_buy_num"),
        Cache->setting("wow_license_card_buy"), left);
    auto bought = [](const Message& msg) { Data->of<WorldWarData>().license_buy = msg.data()["buy"].number(); };
    confirmSpend(DiamondsTip::Wow3LicenseBuy, text,
        {this, [this, bought] { Socket->Ask(CMD.WorldWar_buyLicense, {}, {this, bought}); }});
}

// --- the screen ---

void WorldWarPanel::onCreate() {
    backBtn->onClick = {this, &WorldWarPanel::leave};
    returnBtn->onClick = {this, &WorldWarPanel::leave};
    licenceBtn->onClick = {this, &WorldWarPanel::buyLicence};
    markMenuBtn->onClick = {this, [this] { slideMarks(!markList->active()); }};
    posBtn->onClick = {this, [this] { posDetail->active() ? posDetail->setActive(false) : showPosDetail(); }};
    elsewhere->itself->onClick = {this, [this] {
                                      hideWarInfo();
                                      map->showPos(elsewhere->tile());
                                  }};
    openBtn->onClick = {this, [this] { slideMenu(!Grid2->active()); }};
    bindDoors();
}

void WorldWarPanel::onEnable() {
    Socket->Send(CMD.WorldWar_tips);
    showTroopScrollView();
    main->guide->bind(targetBtn, {161001});
    main->guide->bind(map->mapMenu->atkBtn, {161005});
}

void WorldWarPanel::leave() {
    map->hideSelcet(); // the player has looked at the chosen tile
    main->worldMap->hideWorldWarPanel();
    main->showIndexPanel();
}

void WorldWarPanel::show() { // back to the initial state; from now on asks for the income every ten minutes
    constexpr float refresh = 600;
    sendInCome();
    cancelInvoke(&WorldWarPanel::sendInCome);
    invoke(refresh, &WorldWarPanel::sendInCome, refresh);
    Grid2->setActive(false);
    upPanel->setActive(true);
    openBtn->node().turn = 0;
    income->turn(false);
    backItem->setActive(false);
    markList->setActive(true);
    markList->scale = {1, 1}; // it may have been folded away
    markMenuBtn->node().turn = 0;
    posDetail->setActive(false);
}

void WorldWarPanel::renew() { // the next list of troops shows the screen as if it was new, with the country's income
    bindings.enabled(isActive()); // binds to the new models
    showTroop_ = false;
    fresh_ = true;
}

void WorldWarPanel::onLogin(const Message&) {
    Socket->Send(CMD.WorldWar_getinfo);
    Socket->Send(CMD.WorldWar_tips);
}

// A locked door ("not open yet") keeps its red dot.
void WorldWarPanel::bindDoors() {
    auto seen = [](auto& slot, auto& tip) {
        if (slot.loaded()) tip->setActive(false);
    };
    mBtn1->onClick = {this, [] { main->worldArmy->showWow3ArmyPanel(); }};
    mBtn2->onClick = {this, [this, seen] {
                          auto& society = *main->worldSociety;
                          const auto& world = Data->of<WorldWarData>();
                          if (!world.Init) return; // there may be an alliance
                          if (world.alliance_id->empty()) return society.showWow3UnionApplyPanel();
                          main->worldMap->news.alliance.update(0);
                          society.showWow3UnionPanel("");
                          seen(society.wow3UnionPanel, unionTip);
                      }};
    mBtn3->onClick = {this, [] { main->worldRunes->showRunePanel(0); }};
    mBtn4->onClick = {this, [this, seen] {
                          main->worldRunes->showWorkShopPanel();
                          seen(main->worldRunes->wow3WorkshopPanel, workShopTip);
                      }};
    mBtn5->onClick = {this, [] { main->worldArmy->showWow3RolePanel(); }};
    mBtn6->onClick = {this, [] { main->worldSociety->showWow3RankingPanel(); }};
    mBtn7->onClick = {this, [] { main->worldEconomy->showWow3PolicyPanel(); }};
    lookBtn->onClick = {this, [] { main->worldArmy->showWow3MapPanel(); }};
    targetBtn->onClick = {this, [this, seen] {
                              main->worldSociety->showWow3TargetPanel();
                              seen(main->worldSociety->wow3TargetPanel, targetTipGo);
                              seen(main->worldSociety->wow3TargetPanel, targetTipGo1);
                          }};
    emailBtn->onClick = {this, &WorldWarPanel::openMail};
    reportBtn->onClick = {this, [] { main->worldArmy->showWow3ReportPanel(); }};
    newsBtn->onClick = {this, [] { main->worldSociety->showWow3NewsPanel(); }};
}

void WorldWarPanel::openMail() {
    main->worldSociety->showWow3EmailPanel(msg_[0], msg_[1], msg_[2]);
    if (!main->worldSociety->wow3EmailPanel.loaded()) return;
    std::ranges::fill(msg_, 0);
    emailTip->setActive(false);
}

void WorldWarPanel::slideMenu(bool open) {
    constexpr float seconds = .1f, high = 108;
    const Vec2 out = Grid2->rest(), in = out - Vec2{0, high};
    auto& slide = process().tween(*Grid2, Motion::Shift, open ? in - out : Vec2{}, open ? Vec2{} : in - out, seconds);
    Grid2->setActive(true);
    upPanel->setActive(!open); // the doors take the place of the newest chat message
    slide.only({this, [this, open] { Grid2->setActive(open); }});
    process().tweenTo(openBtn->node(), Motion::Turn, open ? 180.f : 0.f, seconds);
}

void WorldWarPanel::slideMarks(bool open) {
    constexpr float seconds = .1f;
    posDetail->setActive(false);
    markList->setActive(true);
    process()
        .tween(*markList, Motion::Scale, open ? Vec2{0, 1} : Vec2{1, 1}, open ? Vec2{1, 1} : Vec2{0, 1}, seconds)
        .only({this, [this, open] { markList->setActive(open); }});
    process().tween(markMenuBtn->node(), Motion::Turn, open ? 180.f : 0.f, open ? 0.f : 180.f, seconds);
}

// --- places ---

void WorldWarPanel::showPosDetail() {
    map->hideSelcet();
    hideWarInfo();
    posDetail->setActive(true);
    std::vector<WorldWarData::MarkInfo> marks;
    if (auto& known = Data->of<WorldWarData>().markList)
        for (auto& mark : *known) { // fortresses come first
            const bool fortress = mark.type == TILE_FORTRESS;
            marks.insert(fortress ? marks.begin() : marks.end(), mark);
        }
    constexpr float each = 84, rim = 24, least = 2, most = 5; // height of a row, of the edge; least and most rows
    Node& list = markScrollView->node();
    const float low = posDetail->pos().y - posDetail->size.y / 2;
    list.size.y = each * std::clamp(float(marks.size()), least, most);
    posDetail->size.y = list.size.y + rim;
    posDetail->moveTo({posDetail->pos().x, low + posDetail->size.y / 2});
    posDetail->touch();
    markScrollView->fill(marks);
    auto rows = markScrollView->rows();
    for (size_t i = 0; i < rows.size(); ++i) {
        auto go = [this, at = marks[i].pos()] {
            hideWarInfo();
            map->showPos(at);
        };
        rows[i]->itself->onClick = rows[i]->goBtn->onClick = {this, go};
    }
}

void WorldWarPanel::refreshPosDetail() {
    if (posDetail->active()) showPosDetail();
}

// --- troops ---

void WorldWarPanel::hideWarInfo() {
    posDetail->setActive(false);
    backItem->setActive(false);
    warListScrollView->setActive(false);
}

void WorldWarPanel::makeRoom() {
    hideWarInfo();
    if (Grid2->active()) slideMenu(false);
}

void WorldWarPanel::goTo(const WorldWarArmyData::WarListInfo& troop) {
    showBackItem(troop);
    if (map->marches->has(troop.taskid))
        map->lookArmy(troop.taskid);
    else
        map->showPos({troop.x, troop.y});
}

void WorldWarPanel::showTroopScrollView() {
    auto& troops = Data->of<WorldWarArmyData>().warList;
    constexpr float each = 50;
    Node& list = troopScrollView->node();
    troopScrollView->setActive(!troops.empty());
    const float high = each * float(troops.size()); // below its end, taps belong to the map
    list.dress.at.y += (list.size.y - high) / 2;
    list.size.y = high;
    list.touch();
    troopScrollView->fill(troops);
    auto rows = troopScrollView->rows();
    for (size_t i = 0; i < rows.size(); ++i) {
        rows[i]->node().moveTo({0, list.size.y / 2 - each * (float(i) + .5f)});
        auto look = [this, id = troops[i].id] {
            for (auto& troop : Data->of<WorldWarArmyData>().warList)
                if (troop.id == id) return goTo(troop);
        };
        rows[i]->itself->onClick = {this, look};
    }
}

void WorldWarPanel::onWarList(const Message& msg) {
    auto& army = Data->of<WorldWarArmyData>();
    army.warList = msg.as<std::vector<WorldWarArmyData::WarListInfo>>("list");
    showTroopScrollView();
    if (showsInfoItem() && backItem->troop()) {
        auto& troops = army.warList;
        auto troop = std::ranges::find(troops, *backItem->troop(), &WorldWarArmyData::WarListInfo::id);
        if (troop != troops.end())
            goTo(*troop);
        else
            backItem->setActive(false);
    }
    if (warListScrollView->isActive()) map->askTile(warListPos_);
    if (std::exchange(fresh_, false) || !showTroop_) show();
}

void WorldWarPanel::onTroopChange(const Message&) {
    showTroop_ = true;
    Socket->Send(CMD.WorldWar_warlist);
}

void WorldWarPanel::showBackItems(WorldPos tile, Json guards) {
    using WarListInfo = WorldWarArmyData::WarListInfo;
    if (showsInfoItem()) return;
    using enum WarListInfo::State;
    warListPos_ = tile;
    std::vector<WarListInfo> here;
    for (Json one : guards) {
        auto& troop = here.emplace_back(BaseData::json2info<WarListInfo>(one));
        troop.id = one["troop"].number();
        troop.state = Holding;
    }
    for (auto& troop : Data->of<WorldWarArmyData>().warList) {
        const bool stays = troop.state != Marching && troop.state != Returning && troop.state != Holding;
        const bool listed = std::ranges::any_of(here, [&](auto& one) { return one.id == troop.id && one.side == 1; });
        if (WorldPos{troop.x, troop.y} == tile && stays && !listed) here.push_back(troop);
    }
    constexpr float row = 120, most = 176;
    warListScrollView->node().size.y = std::min(row * float(here.size()), most);
    warListScrollView->node().touch();
    warListScrollView->setActive(!here.empty());
    warListScrollView->fill(here);
}

// --- red dots and news ---

void WorldWarPanel::onTips(const Message& msg) {
    const Json data = msg.data();
    Data->of<WorldWarSocietyData>().initTipList(data);
    showTargets(data["count"].number());
    runeTip->show(data["rune"].number() == 1);
    workShopTip->show(data["factory"].number() == 1);
    for (size_t i = 0; i < std::size(msg_); ++i)
        msg_[i] = data["msg" + std::to_string(i + 1)].number();
    if (std::ranges::count(msg_, 1)) emailTip->show(1);
    showNews(data["msg4"].number());
    armyTip->show(data["troop"].number());
    unionTip->show(data["apply"].number() || main->worldMap->news.alliance);
}

void WorldWarPanel::showTargets(int rewards) {
    targetTipGo->show(rewards);
    targetTipNumTxt->set(std::to_string(rewards));
    targetTipGo1->setActive(rewards < 1 && !Data->of<WorldWarSocietyData>().waiting.empty());
}

void WorldWarPanel::checkRuneTips() {
    auto& runes = Data->of<WorldWarRuneData>();
    if (runes.runeTipList) runeTip->show(!runes.runeTipList->empty());
}

void WorldWarPanel::showNews(int waiting) {
    newsCountTip = waiting;
    newsTipNum->show(newsCountTip);
    newsTipTxt->set(std::to_string(newsCountTip));
    showNewsButton(newsCountTip);
}

void WorldWarPanel::showNewsButton(bool on) { // the last button of its row
    constexpr float each = 74, rim = 10, top = 153;
    const float high = each * (on ? 4 : 3) + rim;
    newsBtn->setActive(on);
    newsGlass->node().size.y = high;
    newsGlass->node().moveTo({0, top - high / 2});
}

void WorldWarPanel::onPutNew(const Message&) {
    if (!main->worldSociety->wow3NewsPanel.visible()) ++newsCountTip;
    newsTipTxt->set(std::to_string(newsCountTip));
    newsTipNum->show(newsCountTip);
    showNewsButton(true);
}

void WorldWarPanel::onMail(const Message& msg) {
    const int type = msg.data()["type"].number();
    if (type >= 1 && type <= int(std::size(msg_))) msg_[type - 1] = 1;
    emailTip->show(1);
}

void WorldWarPanel::onAchievement(const Message& msg) {
    const int id = msg.data()["id"].number();
    constexpr int limited = 4;
    auto* target = Cache->WowMissonList[id];
    if (target && target->type == limited && !Data->of<WorldWarData>().target_open) return;
    main->worldSociety->showTargetDone(id);
    if (target) ++Data->of<WorldWarSocietyData>().waiting[target->type];
    showTargets(msg.data()["count"].number(1));
}
