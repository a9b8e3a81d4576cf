#include "worldwar/army/fortress/Wow3FortressPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/army/fortress/Fortress.h"
#include "worldwar/map/WorldIncome.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"

// --- the name ---

void Wow3BuildOkPanel::onCreate() {
    cancleBtn->onClick = {this, [this] { setActive(false); }};
    auto founded = [this](const Message&) { inputTxt->set(""); }; // the next one gets a name of its own
    okBtn->onClick = {this, [this, founded] {
                          setActive(false);
                          Socket->Ask(CMD.WorldWar_fortress,
                              {{"x", tile_.x}, {"y", tile_.y}, {"name", inputTxt->text()}}, {this, founded});
                      }};
}

void Wow3BuildOkPanel::show(WorldPos tile, const wow_personal_building_info* land) {
    tile_ = tile;
    tipTxt->set(tr("Wow3BuildOkPanel.tipTxt", land ? land->name : "", land ? land->level : 0, tile.x, tile.y));
    inputTxt->hint = tr("Wow3BuildOkPanel.hint", land ? land->name : ""); // so the server calls it then
    setActive(true);
}

// --- founding ---

static int licences() { return Services::Cache->number("wow_fortress_create_license"); }

void Wow3FortressBuildPanel::onCreate() { buildBtn->onClick = {this, &Wow3FortressBuildPanel::build}; }

void Wow3FortressBuildPanel::show(WorldPos tile, const wow_personal_building_info* land) {
    tile_ = tile;
    land_ = land;
    buildOkPanel->setActive(false);
    tipMsgTxt->set(Cache->setting("wow_fortress_create_des_2"));
    timeTxt->set(StringUtil::timeFormat(Cache->real("wow_fortress_create_cd"), true));
    showCost();
    setActive(true);
}

void Wow3FortressBuildPanel::showCost() {
    licenceMsgTxt->set(StringUtil::ofNeeded(Data->of<WorldWarData>().license_num, licences()));
    constexpr int mostLicences = 10000; // a table with a higher price forbids founding
    const std::string lacks = cost->show(Cache->setting("wow_fortress_create_cost"), FortressCost::Founds);
    buildBtn->enable(lacks.empty() && licences() <= mostLicences, lacks);
}

void Wow3FortressBuildPanel::build() {
    if (Data->of<WorldWarData>().license_num < licences()) return Tip->show(tr("Wow3FortressBuildPanel.Tip"));
    buildOkPanel->show(tile_, land_);
}

// --- the plan ---

void Wow3FortressPanel::onCreate() {
    sheet->high = 900;
    closeBtn->onClick = {this, [this] {
                             if (!sheet->inAnim) sheet->hideMovie();
                         }};
}

void Wow3FortressPanel::open(const char* title, const char* setting, int level, int builds) {
    TitleTxt->set(tr(title));
    desMsgTxt->set(Cache->setting(setting));
    LvTxt->set(tr("Wow3FortressPanel.LvTxt", level, Fortress::highest));
    fortressSp->set("fortSketch" + std::to_string(std::clamp(builds, 1, Fortress::highest)));
}

void Wow3FortressPanel::onEnable() { sheet->slideIn(); }

void Wow3FortressPanel::follow(Bindings& bind) {
    bindStores(bind, {this, &Wow3FortressPanel::onStock});
    bind(Data->of<WorldWarData>().license_num, {this, &Wow3FortressPanel::onStock});
}

void Wow3FortressPanel::onStock(const int&) { // the prices say what is missing
    if (buildPanel->isActive()) buildPanel->showCost();
    if (upPanel->isActive()) upPanel->show();
}

void Wow3FortressPanel::found(WorldPos tile, const wow_personal_building_info* land) {
    tile_ = tile;
    upPanel->setActive(false);
    buildPanel->show(tile, land);
    open("FortressPanel.BuildTitle", "wow_fortress_create_des_1", 1, 1);
}

void Wow3FortressPanel::raise(int fortress) {
    buildPanel->setActive(false);
    upPanel->fortress = fortress;
    upPanel->show();
    const auto& base = Data->of<WorldWarArmyData>().base(fortress);
    tile_ = {base.x, base.y};
    open("FortressPanel.UpTitle", "wow_fortress_lvup_des", base.level, base.level + 1);
}

void Wow3FortressPanel::onChange(const Message&) { // nobody builds on land that is lost
    const auto* tile = Data->of<WorldWarData>().getPosInfo(tile_);
    if (tile && tile->side != SIDE_SELF) sheet->hideMovie();
}

// The map shows how long the construction takes.
void Wow3FortressPanel::onBegun(const Message& msg) {
    const Json data = msg.data();
    const WorldPos tile{data["x"].number(), data["y"].number()};
    Data->of<WorldWarData>().countdown(tile, WorldWarData::Countdown::Build, data["expire"].big());
    if (auto* war = main->worldMap->worldWarPanel.get()) {
        war->map->redraw(tile);
        war->map->raised->begin(tile);
    }
    if (isActive()) sheet->hideMovie();
}
