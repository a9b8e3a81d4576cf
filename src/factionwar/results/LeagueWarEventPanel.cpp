#include "factionwar/results/LeagueWarEventPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "factionwar/LeagueWarData.h"
#include "factionwar/results/WarEventTables.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

// --- texts ---

struct LeagueWarEventPanel::Part { // the success or the failure of an event
    bool success;
    int type;
    const std::string& value;
    std::string color() const { return success ? "00ff00" : "ff0000"; }
    std::string word() const { return tr(success ? "LeagueWarEventPanel.sucStr.1" : "LeagueWarEventPanel.sucStr.2"); }
    std::string sign() const { return toNumber(value) > 0 ? "+" : ""; } // negative numbers have their own sign
};

namespace {
using Part = LeagueWarEventPanel::Part;

Part partOf(const league_war_event& event, bool success) {
    if (success) return {true, event.type_success, event.value_success};
    return {false, event.type_fail, event.value_fail};
}

// The texts of the offer and of the outcome differ only in their beginnings.
std::string told(const std::string& text, const Part& part, const auto&... begins) {
    const std::string key = "LeagueWarEventPanel." + text + "." + std::to_string(part.type);
    switch (part.type) {
    case league_war_event::Morale: return tr(key, begins..., part.sign(), part.value);
    case league_war_event::Damage: return tr(key, begins..., part.value);
    case league_war_event::Reward:
        if (auto item = ResInfo::str2item(part.value))
            return tr(key, begins..., ItemConstants::getColorNameByQuality(*item), item->num);
        return "";
    case league_war_event::Nothing: return tr(key, begins...);
    }
    return "";
}

std::string getDescByType(const Part& part, int rate) {
    return told("getDescByType", part, part.color(), rate, part.word());
}
std::string getResultByType(const Part& part) { return told("getResultByType", part, part.color(), part.word()); }

} // namespace

// --- the offer ---

void LeagueWarEventPanel::onCreate() {
    odds->sides = true;
    okBtn->onClick = {this, [this] { answer(true); }};
    cancelBtn->onClick = {this, [this] { answer(false); }};
    goodBtn->onClick = {this, [this] { setActive(false); }};
}

static std::string pictureOf(int event, const char* state = "") { // state: 2 after good luck, 3 after bad luck
    return ResourceManager::getLeagueEventBg("event" + std::to_string(event) + state);
}
static const char* stateOf(bool success) { return success ? "2" : "3"; }

void LeagueWarEventPanel::prepare(Process& process, int event) {
    process.picture().prepare({{pictureOf(event), {640, 0}}});
}

void LeagueWarEventPanel::show() {
    auto& type = Data->of<LeagueWarData>().type;
    event_ = Cache->of<WarEventTables>().LeagueWarEventList[type];
    if (!event_) return void(type = 0);
    bg->set(pictureOf(event_->id));
    setActive(true);
    main->reveal(*this);
    msgSign->set("randomevent");
    showTxt->set(event_->desc);
    descTxt->set(getDescByType(partOf(*event_, true), event_->rate_success) + "\n" +
                 getDescByType(partOf(*event_, false), 100 - event_->rate_success));
    descTxt->node().scale = {1, 1};
    odds->held = float(event_->rate_success) / 100;
    offer(true);
    goodBtn->setActive(false);
    needle->setActive(false);

    lure(partOf(*event_, true));

    const std::string own = Faction::inClothes(Data->role->mod, Data->role->league_id);
    constexpr float near = 1.3f;
    avatarPanel->node().scale = {near, near};
    avatarPanel->show(true, own, "warGuest" + std::to_string(event_->id), false);
    entrance_->play({
        {msgSign, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .3f, 0, Ease::OutBack},
        {msgSign, Motion::Alpha, 0, 1, .15f},
    });
}

void LeagueWarEventPanel::offer(bool open) {
    okBtn->setActive(open);
    cancelBtn->setActive(open);
}

// The possible reward floats between the two figures.
void LeagueWarEventPanel::lure(const Part& part) {
    auto thing = part.type == league_war_event::Reward ? ResInfo::str2item(part.value) : std::nullopt;
    gift->setActive(bool(thing));
    if (thing) gift->show(*thing);
    const bool power = part.type == league_war_event::Morale || part.type == league_war_event::Damage;
    sign->setActive(power);
    sign->set(part.type == league_war_event::Morale ? "warLureMorale" : "warLureDamage");
    sign->grey = !part.success;
    light->setActive(part.success);
}

void LeagueWarEventPanel::onDisable() {
    Data->of<LeagueWarData>().type = 0; // an event is offered only once
    luck_->stop();
    setActive(false); // also when it was closed together with the battlefield
}

void LeagueWarEventPanel::answer(bool accepts) {
    JsonObject choice{{"id", Data->of<LeagueWarData>().city.id}, {"choose", accepts ? 1 : 0}};
    if (accepts) return void(Socket->Ask(CMD.League_event, choice, {this, &LeagueWarEventPanel::onInfo}));
    Socket->Ask(CMD.League_event, choice);
    setActive(false);
}

// --- the outcome ---

void LeagueWarEventPanel::onInfo(const Message& msg) {
    const Json data = msg.data();
    auto& war = Data->of<LeagueWarData>();
    war.hurt = data["hurt"].number();
    war.morale.update(data["morale"].number());
    if (data["choose"].number() != 1) return setActive(false);
    if (isActive()) spin(data["success"].number() == 1);
}

void LeagueWarEventPanel::spin(bool success) { // the server has decided the result before
    offer(false);
    auto on = [this](float part) { return odds->node().rest() + Vec2{(part - .5f) * odds->node().size.x, 0}; };
    const float from = success ? 0 : odds->held, to = success ? odds->held : 1;
    const float chance = .2f + .6f * process().chance.part(); // not close to the border
    const Vec2 left = on(0), right = on(1), rest = on(from + (to - from) * chance);
    process().picture().prepare({{pictureOf(event_->id, stateOf(success)), {640, 0}}});
    SoundUtils::PlaySFX("dieLeaps");
    luck_->play({{needle, Motion::Place, left, right, .35f, 0, Ease::InOut}})
        .then({{needle, Motion::Place, right, left, .35f, 0, Ease::InOut}})
        .then({{needle, Motion::Place, left, rest, .55f, 0, Ease::Out}})
        .after(.25f, {this, [this, success] { reveal(success); }});
}

void LeagueWarEventPanel::reveal(bool success) {
    const Part part = partOf(*event_, success);
    SoundUtils::PlaySFX(success ? "heal" : "fall");
    bg->set(pictureOf(event_->id, stateOf(success)));
    msgSign->set(success ? "goodnews" : "badnews");
    showTxt->set(success ? event_->desc_success : event_->desc_fail);
    descTxt->set(getResultByType(part));
    offer(false);
    goodBtn->setActive(true);
    lure(part);
    avatarPanel->avatarList[0].showEmotion(success ? BaseAvatar::Love : BaseAvatar::Sweat);
    avatarPanel->avatarRight->showEmotion(success ? BaseAvatar::Music : BaseAvatar::Chaos);
    entrance_->play({
        {msgSign, Motion::Scale, Vec2{1.6f, 1.6f}, Vec2{1, 1}, .25f, 0, Ease::OutBack},
        {msgSign, Motion::Alpha, 0, 1, .1f},
        {bg, Motion::Flash, success ? .8f : .35f, 0, .4f},
        {descTxt, Motion::Scale, Vec2{.6f, .6f}, Vec2{1.4f, 1.4f}, .3f, 0, Ease::OutBack},
    });
}
