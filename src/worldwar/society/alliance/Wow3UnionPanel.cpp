#include "worldwar/society/alliance/Wow3UnionPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/map/land/Countries.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

// --- cities ---

void AllianceCityItem::show(const WorldWarSocietyData::AllianceCityInfo& city) {
    const int country = spotAt(WorldPos{city.x, city.y}).country;
    ground->set("alliancePlot" + std::to_string(country));
    icon->set(Wow3Union0ccupyPanel::pictureOf(city.type));
    nameTxt->set(plain(city.name));
    levelTxt->set(tr("Wow3UnionPanel.levelTxt", city.level));
    itself->onClick = {this, [at = WorldPos{city.x, city.y}] { main->worldMap->showWorldWarPos(at.x, at.y); }};
    setActive(true);
}

void AllianceGains::show(const std::string& reward) {
    const auto all = ResInfo::str2list(reward);
    const size_t count = std::min(all.size(), most);
    const bool many = count > 4;
    const float side = many ? 32 : 44, each = std::min(628 / float(std::max<size_t>(count, 1)), 190.f);
    for (size_t i = 0; i < most; ++i) {
        icon[i].setActive(i < count);
        desTxt[i].setActive(i < count);
        if (i >= count) continue;
        const float middle = inMiddle(i, count, {each, 0}).x;
        icon[i].set(all[i].key);
        icon[i].node().size = {side, side};
        desTxt[i].set("+" + StringUtil::formatCount(all[i].num));
        desTxt[i].size = many ? 18 : 22;
        const float words = desTxt[i].measure().x, left = middle - (side + words) / 2;
        icon[i].node().moveTo({left + side / 2, 0});
        desTxt[i].node().size = {words + 6, 30};
        desTxt[i].node().moveTo({left + side + words / 2 + 3, 0});
    }
    desnuillTxt->setActive(!count);
}

// --- the base of both pages ---

void AlliancePage::onCreate() {
    infoBtn->onClick = {this, [this] { infoPanel->setActive(true); }};
    infoPanel->onNotice = {this, [this](const std::string& text) { hill->announce(text); }};
    ownNameBtn->onClick = {this, [this] { main->worldSociety->showWow3InformationPanel(owner_); }};
}

void AlliancePage::fold(bool known) { showIf(known, hill->yard, gains, ownNameBtn, plusTxt); }

void AlliancePage::draw(const AllianceHill::Info& info, const AllianceHill::Info* before) {
    fold(true);
    owner_ = info.owner;
    ownNameBtn->setActive(!info.owner_name.empty());
    ownNameTxt->set(tr("Wow3UnionPanel.ownNameTxt", plain(info.owner_name)));
    gains->show(info.city_res);
    auto* level = AllianceHill::levelOf(toNumber(info.level));
    plusTxt->set(level && level->plus ? tr("Wow3UnionPanel.plusTxt", level->plus) : "");
    hill->raise(info, before);
    infoPanel->show(info, hill->own);
}

// --- the player's alliance ---

void Wow3UnionPanel::onCreate() {
    AlliancePage::onCreate();
    memberBtn->onClick = {this, [this] {
                              refresh();
                              memberPanel->setActive(true);
                          }};
    memberPanel->onChange = {this, &Wow3UnionPanel::refresh};
    cityBtn->onClick = {this, [this] { occupyPanel->setActive(true); }};
    applyBtn->onClick = {this, [this] {
                             tipNum->hide();
                             applyPanel->setActive(true);
                         }};
    emailBtn->onClick = {this, [] { main->worldSociety->writeToAlliance(); }};
    applyPanel->onClose = {this, &Wow3UnionPanel::refresh};
    fold(false);
}

void Wow3UnionPanel::onEnable() { // shows the last known state until the answer comes
    auto& society = Data->of<WorldWarSocietyData>();
    if (society.allianceInfo && !society.allianceInfo->id.empty()) show(nullptr);
}

void Wow3UnionPanel::onInfo(const Message& msg) {
    auto& society = Data->of<WorldWarSocietyData>();
    const auto before = society.allianceInfo;
    society.allianceInfo = msg.as<AllianceHill::Info>();
    main->worldSociety->belongTo(society.allianceInfo->id);
    if (!society.allianceInfo->id.empty()) return show(before ? &*before : nullptr);
    main->worldSociety->wow3UnionPanel.close(); // the player was removed from the alliance
    main->worldSociety->showWow3UnionApplyPanel();
}

void Wow3UnionPanel::show(const AllianceHill::Info* before) {
    auto& info = *Data->of<WorldWarSocietyData>().allianceInfo;
    draw(info, before);
    hill->announce(info.notice);
    emailBtn->setActive(AlliancePost::officer(info.pos));
    memberTxt->set(tr("Wow3UnionPanel.memberTxt", info.num, info.max));
    cityTxt->set(tr("Wow3UnionPanel.cityNumTxt", info.city_num));
    showDoors();
}

void Wow3UnionPanel::showDoors() { // two doors share the room of three
    auto& society = Data->of<WorldWarSocietyData>();
    const int waiting = society.allianceInfo->apply_num;
    const bool three = waiting && AlliancePost::officer(society.allianceInfo->pos);
    applyBtn->setActive(three);
    tipNum->show(waiting);
    constexpr int most = 99; // as all lights tell
    tipTxt->set(std::to_string(std::min(waiting, most)));
    constexpr float gap = 16;
    const float small = three ? 176 : 270, large = three ? 220 : 320;
    const float left = three ? -300 : -(small + large + gap) / 2;
    auto place = [](Node& door, float from, float width) {
        door.size.x = width;
        door.dress.at.x = from + width / 2;
        door.touch();
    };
    place(cityBtn->node(), left, small);
    place(memberBtn->node(), left + small + gap, large);
}

void Wow3UnionPanel::onMembers(const Message&) {
    auto& society = Data->of<WorldWarSocietyData>();
    auto& all = society.allianceMemberList;
    hill->gather(all);
    if (memberPanel->isActive()) memberPanel->show();
    const size_t faces = std::min(all.size(), head.size());
    for (size_t i = 0; i < head.size(); ++i) {
        head[i].setActive(i < faces);
        if (i >= faces) continue;
        constexpr float each = 62;
        head[i].set("head_" + all[i].mod);
        head[i].node().moveTo(inMiddle(i, faces, {each, 0}) + Vec2{0, head[i].node().rest().y});
    }
    if (society.allianceInfo) hill->announce(society.allianceInfo->notice);
}

void Wow3UnionPanel::onCities(const Message& msg) { // shows the cities of the highest levels; the door leads to all
    auto all = msg.as<std::vector<WorldWarSocietyData::AllianceCityInfo>>("list");
    std::ranges::stable_sort(all, std::greater(), &WorldWarSocietyData::AllianceCityInfo::level);
    for (size_t i = 0; i < city.size(); ++i)
        i < all.size() ? city[i].show(all[i]) : city[i].setActive(false);
}

void Wow3UnionPanel::onApply(const Message&) {
    auto& society = Data->of<WorldWarSocietyData>();
    if (!society.allianceInfo) return;
    ++society.allianceInfo->apply_num;
    showDoors();
}

// --- other alliances ---

void Wow3OtherUnionPanel::onCreate() {
    AlliancePage::onCreate();
    hill->own = false;
    fold(false);
}

void Wow3OtherUnionPanel::look(const std::string& id) {
    auto told = [this](const Message& msg) { show(msg.as<AllianceHill::Info>()); };
    Socket->AskNewest(CMD.WorldWar_alliance, {{"id", id}}, {this, told});
}

void Wow3OtherUnionPanel::show(const AllianceHill::Info& info) {
    draw(info, nullptr);
    memberTxt->set(tr("Wow3UnionPanel.memberTxt", info.num, info.max));
    cityNumTxt->set(tr("Wow3UnionPanel.cityNumTxt", info.city_num));
    hill->guard("", info.id);
    if (info.owner.empty()) return;
    auto met = [this, info](const Message& msg) {
        hill->guard(msg.data()["mod"].text(), info.id);
        hill->announce(info.notice);
    };
    Socket->AskNewest(CMD.WorldWar_role, {{"uid", info.owner}}, {this, met});
}
