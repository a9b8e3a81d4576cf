#include "worldwar/society/talk/Wow3InformationPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/talk/Talk.h"

void Wow3InformationPanel::onCreate() {
    auto& hub = *main->worldSociety; // it tells what was done even if the card has closed
    addBtn->onClick = {this, [this, &hub] { talk::addContact(hub, eid, {this, [this] { open(true); }}); }};
    blackBtn->onClick = {this, [this, &hub] { talk::block(hub, eid, {this, [this] { open(false); }}); }};
    mailBtn->onClick = {this, [this] {
                            setActive(false);
                            main->worldSociety->showWow3EmailWritePanel(name_, eid);
                        }};
}

void Wow3InformationPanel::show(const std::string& uid, int type) { // the card is empty until the answer comes
    eid = uid;
    type_ = type;
    name_.clear();
    for (auto* label : {gpnameTxt.get(), powerTxt.get(), countryTxt.get(), unnameTxt.get()})
        label->set("");
    showIf(false, hero, introduceTxt, addBtn, blackBtn, mailBtn, countryFlag, unionFlag);
    for (auto& one : roof)
        one->set("talkRoof0");
    open_ = false;
    grate->node().shift = {};
    ask();
}

void Wow3InformationPanel::ask() {
    auto lost = [this, uid = eid] {
        if (uid == eid && Socket->refused()) setActive(false); // unknown player
    };
    Socket->AskNewest(CMD.WorldWar_role, {{"uid", eid}}, {this, &Wow3InformationPanel::onRole}, {this, lost});
}

void Wow3InformationPanel::onRole(const Message& msg) {
    const Json data = msg.data();
    const std::string says = data["text"].text();
    name_ = data["role_name"].text();
    alliance_ = data["alliance"].text();
    gpnameTxt->set(plain(name_));
    powerTxt->set(tr("Wow3InformationPanel.powerTxt", StringUtil::format(data["power"].big())));
    hero->show(data["mod"].text());
    hero->setActive(true);
    introduceTxt->set(plain(says));
    introduceTxt->setActive(!says.empty());
    auto* country = Cache->WowCityMapList[data["city"].number()];
    countryTxt->set(country ? country->name : "");
    countryFlag->setActive(country);
    unnameTxt->set(plain(alliance_));
    unionFlag->setActive(!alliance_.empty());
    showButtons();
    showSide();
    if (!alliance_.empty()) Data->of<WorldWarSocietyData>().learnAlliance({this, &Wow3InformationPanel::showSide});
}

void Wow3InformationPanel::showSide() {
    const int whose = side();
    for (auto& one : roof)
        one->set("talkRoof" + std::to_string(whose));
    unionFlag->set("talkCloth" + std::to_string(whose));
    open(type_ == Contact || (type_ != Blocked && (whose == SIDE_SELF || whose == SIDE_ALLY)));
}

void Wow3InformationPanel::showButtons() {
    const bool self = eid == Data->role->uid.get();
    mailBtn->setActive(!self);
    addBtn->setActive(!self && type_ == Stranger);
    blackBtn->setActive(!self && type_ == Stranger);
}

int Wow3InformationPanel::side() const {
    if (eid == Data->role->uid.get()) return SIDE_SELF;
    if (alliance_.empty()) return SIDE_NONE;
    const std::string own = Data->of<WorldWarSocietyData>().ownAlliance();
    if (own == alliance_) return SIDE_ALLY;
    for (auto& [area, tiles] : Data->of<WorldWarData>().mapEventList) // tiles of neighbours tell their side
        for (auto& [pos, tile] : tiles.posList)
            if (tile.type == TILE_CITY && tile.city.uname == name_) return tile.side;
    return own.empty() ? SIDE_NONE : SIDE_ENEMY;
}

void Wow3InformationPanel::open(bool on) {
    if (std::exchange(open_, on) == on) return;
    constexpr float high = 330, up = .6f, down = .25f;
    auto& node = grate->node();
    process()
        .tweenTo(node, Motion::Shift, on ? Vec2{0, high} : Vec2{}, on ? up : down)
        .with(on ? Ease::InOut : Ease::In);
    process().sound().effect(on ? "doorOpens" : "fall");
    hero->model->play(on ? "wave" : "stand");
}
