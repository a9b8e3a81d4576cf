#include "worldwar/society/alliance/Wow3UnionApplyPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AllianceHill.h"

constexpr size_t longestName = 6;

static void look(const std::string& id) { Services::main->worldSociety->showWow3UnionPanel(id); }

static void comeHome() { // closes the list and the panels above it
    auto& society = *Services::main->worldSociety;
    society.showWow3UnionPanel();
    society.wow3UnionApplyPanel.close();
}

// --- an alliance ---

void Wow3UnionApplyItem::onCreate() {
    itself->onClick = lookBtn->onClick = {this, [this] { look(id_); }};
    applyBtn->onClick = {this, [this] { panel_->apply(id_, Wow3UnionApplyPanel::Join); }};
    cancelBtn->onClick = {this, [this] { panel_->apply(id_, Wow3UnionApplyPanel::Withdraw); }};
}

static int handsOf(int members) { // who is seen at the rope, which has a free place behind them
    constexpr int each = 5, most = 4;
    return std::clamp((members + each - 1) / each, 0, most);
}

void Wow3UnionApplyItem::show(const WorldWarSocietyData::AllianceCheckInfo& info) {
    id_ = info.id;
    const bool applied = info.apply == 1, full = info.num >= info.max && !applied;
    constexpr int allHands = 5;
    const auto* country = Cache->WowCityMapList[info.city];
    hill->set("bannerHill" + std::to_string(country ? info.city : 0));
    crew->set("bannerCrew" + std::to_string(AllianceHill::signOf(info.id)) +
              std::to_string(full ? allHands : handsOf(info.num)));
    cloth->set(AllianceHill::bannerOf(info.id));
    nameTxt->set(plain(info.name));
    levelTxt->set(tr("Wow3UnionPanel.levelTxt", info.level));
    numTxt->set(tr("Wow3UnionPanel.memberTxt", info.num, info.max));
    cityTxt->set(country ? country->name : "");
    applyBtn->setActive(!applied);
    cancelBtn->setActive(applied);
    applyBtn->node().dress.look = full ? "plain" : "primary";
    applyTxt->setActive(applied);
    fullTxt->setActive(full);
    self->setActive(applied);
    if (!applied) return;
    self->show(Data->role->mod);
    self->model->play("haul");
}

// --- founding one ---

void Wow3UnionBuildPanel::onCreate() {
    inputTxt->hint = tr("Wow3UnionBuildPanel.hint");
    inputTxt->onSubmit = {this, [this](const std::string& name) { inputTxt->set(cutTo(name, longestName)); }};
    orangeBtn->onClick = {this, &Wow3UnionBuildPanel::found};
}

void Wow3UnionBuildPanel::onUpdate() { // the banner shows the name as it will be
    const std::string name = cutTo(inputTxt->text(), longestName);
    previewTxt->set(plain(name));
    cloth->set(AllianceHill::bannerOf(name, AllianceHill::Own));
}

void Wow3UnionBuildPanel::found() {
    const std::string name = inputTxt->text();
    if (isBlank(name)) return Tip->show(tr("Wow3UnionApplyPanel.inputTxt"));
    auto founded = [this, name](const Message&) { // the server tells only the name at first
        setActive(false);
        Data->of<WorldWarData>().alliance_id = name;
        comeHome();
    };
    Socket->Ask(CMD.WorldWar_createAlliance, {{"name", name}}, {this, founded});
}

// --- the land ---

void Wow3UnionApplyPanel::onCreate() {
    inputTxt->hint = tr("Wow3UnionApplyPanel.inputTxt");
    applyBtn->onClick = {this, &Wow3UnionApplyPanel::applyByName};
    createBtn->onClick = {this, [this] { buildPanel->setActive(true); }};
}

void Wow3UnionApplyPanel::onEnable() {
    self->show(Data->role->mod);
    self->changeDirect = BaseAvatar::Right;
}

void Wow3UnionApplyPanel::onUpdate() {
    constexpr float around = 306;
    land->follow(*list, {316, 270}, around);
    for (auto& one : camp) {
        const Vec2 at = one->node().dress.at;
        one->setActive(std::abs(at.x) > list->node().size.x / 2 && std::abs(at.x) < process().canvasSize().x / 2);
        one->node().moveTo(at + Vec2{0, list->offset});
    }
}

void Wow3UnionApplyPanel::onList(const Message& msg) {
    auto& all = Data->of<WorldWarSocietyData>().allianceList;
    all = msg.as<std::vector<WorldWarSocietyData::AllianceCheckInfo>>("list");
    list->update(all);
    cdTxt->showUntil(msg.data()["expire"].big(), {}, CountdownLabel::Hours);
}

void Wow3UnionApplyPanel::apply(const std::string& id, Wish wish) {
    auto done = [this, id, wish](const Message&) {
        auto& all = Data->of<WorldWarSocietyData>().allianceList;
        if (auto one = std::ranges::find(all, id, &WorldWarSocietyData::AllianceCheckInfo::id); one != all.end())
            one->apply = wish == Join;
        list->update(all);
    };
    Socket->AskInTurn(CMD.WorldWar_apply, {{"type", int(wish)}, {"id", id}}, {this, done});
}

void Wow3UnionApplyPanel::applyByName() {
    const std::string name = inputTxt->text();
    if (isBlank(name)) return Tip->show(tr("Wow3UnionApplyPanel.inputTxt"));
    auto done = [this](const Message&) {
        inputTxt->set("");
        replies.ask(); // the row then shows the application
    };
    Socket->Ask(CMD.WorldWar_apply2, {{"name", name}}, {this, done});
}

void Wow3UnionApplyPanel::onAgree(const Message& msg) {
    buildPanel->setActive(false);
    main->worldSociety->belongTo(msg.data()["id"].text());
    comeHome();
}
