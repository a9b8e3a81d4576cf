#include "worldwar/society/alliance/AllianceHill.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "engine/draw/Text.h"
#include "hub/IndexMain.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

namespace {
using Place = BaseAvatar::Pose;
// On each rope the first member stands nearest to the mast and is the smallest; the last one is cut off by the edge.
constexpr Place ropes[] = {{{-180, -14}, 146, "haul"}, {{180, -14}, 146, "haul"}, {{-245, -38}, 152, "haul"},
    {{245, -38}, 152, "haul"}, {{-308, -66}, 158, "haul"}, {{308, -66}, 158, "haul"}};
constexpr Place beside[] = {{{-102, -50}, 158}, {{102, -50}, 158}}, below{{0, -66}, 232, "cheer"};
constexpr unsigned leads = 0xd9822b; // only the leader wears this colour

constexpr float lowest = 230, highest = 294, reached = 308; // the banner's middle; reached: the yard is at the star
constexpr float opens = 1.4f, climbs = .8f, under = 118;    // in seconds; under: distance below its place at first

constexpr unsigned signs = 5;

float placeAt(float part) { return lowest + (highest - lowest) * part; }
} // namespace

const wow_alliance_level* AllianceHill::levelOf(int level) {
    auto& rows = Cache->of<AllianceTables>().WowalliancelevelList;
    if (auto* row = rows[level]) return row;
    for (auto& last : rows)
        return level > last.level ? &last : nullptr;
    return nullptr;
}

int AllianceHill::signOf(const std::string& id) {
    unsigned sum = 0;
    for (char letter : id)
        sum = sum * 31 + uint8_t(letter);
    return 1 + int(sum % signs);
}

std::string AllianceHill::bannerOf(const std::string& id, Whose whose) {
    return (whose == Own ? "allianceBanner" : "allianceCloth") + std::to_string(signOf(id));
}

AllianceHill::Height AllianceHill::heightOf(const Info& info) {
    const int level = toNumber(info.level);
    auto* next = Cache->of<AllianceTables>().WowalliancelevelList[level + 1];
    if (!next || next->next_exp <= 0) return {level, 1};
    return {level, std::clamp(float(info.exp) / float(next->next_exp), 0.f, 1.f)};
}

// --- the members ---

void AllianceHill::gather(const Members& members) {
    std::vector<const Members::value_type*> all;
    for (auto& one : members)
        all.push_back(&one);
    auto rank = [](auto* one) { // by post, then by contribution of this week
        const int post = one->pos == AlliancePost::Member ? 9 : one->pos == AlliancePost::Counsel ? 3 : one->pos;
        return std::pair(post, -one->week_point);
    };
    std::ranges::stable_sort(all, std::less(), rank);
    auto next = all.begin();
    auto takes = [&](bool officers) { return next != all.end() && (!officers || AlliancePost::officer((*next)->pos)); };

    met_ = 0;
    auto place = [&](BaseAvatar& figure, const Place& at, unsigned cloth) {
        const std::string& mod = (*next)->mod;
        figure.pose(mod.empty() ? "" : dressed(mod, cloth), at);
        if (figure.isActive()) meet(figure.node(), (*next)->uid);
        ++next;
    };
    led_ = takes(true) && (*next)->pos == AlliancePost::Leader;
    leader->setActive(led_);
    if (led_) place(*leader, below, leads);
    for (size_t i = 0; i < officer.size(); ++i) {
        officer[i].setActive(false);
        const bool many = all.size() >= lookBtn.size(); // plain members then fill free places
        if (takes(!many)) place(officer[i], beside[i], Side::Friend);
    }
    for (size_t i = 0; i < hauler.size(); ++i) {
        hauler[i].setActive(false);
        if (takes(false)) place(hauler[i], ropes[i], Side::Friend);
    }
    for (size_t i = met_; i < lookBtn.size(); ++i)
        lookBtn[i].setActive(false);
    for (size_t i = 0; i < rope.size(); ++i)
        rope[i].setActive(hauler[i].isActive());
}

void AllianceHill::meet(const Node& figure, const std::string& uid) {
    constexpr float wide = .5f, high = .72f; // size of the body in its node
    Button& button = lookBtn[met_++];
    button.node().size = {figure.size.x * wide, figure.size.x * high};
    button.node().moveTo(figure.rest() - Vec2{0, figure.size.x * .19f});
    button.node().depth = figure.depth + 1;
    button.onClick = {this, [uid] { main->worldSociety->showWow3InformationPanel(uid); }};
    button.setActive(true);
}

void AllianceHill::guard(const std::string& leaderModel, const std::string& id) {
    static constexpr unsigned cloths[signs] = {0xb8403a, 0x2f8f6c, 0x8a4ab8, 0xb86a2c, 0xb83c80};
    const unsigned ink = cloths[signOf(id) - 1];
    led_ = !leaderModel.empty();
    if (led_) leader->pose(dressed(leaderModel, ink), below);
    for (size_t i = 0; i < officer.size(); ++i)
        officer[i].pose(dressed("zhongjiaqishi", ink), beside[i]);
    for (auto& one : rope)
        one->setActive(false);
}

void AllianceHill::all(const char* action) {
    for (auto& one : hauler)
        one->model->play(action);
}

void AllianceHill::announce(const std::string& notice) {
    constexpr float aDay = GameDay::length;
    constexpr Vec2 besideHead{138, 66};
    std::string words = led_ ? notice : "";
    if (std::exchange(said_, words) == words) return;
    if (words.empty()) return speech->hush();
    if (std::ranges::count(words, '\n') > 1) std::ranges::replace(words, '\n', ' ');
    speech->text->size = 20;
    speech->text->fixed |= Label::Size;
    speech->say(plainLines(words), node().onCanvas(besideHead),
        {.stay = aDay, .delay = moves->playing() ? opens : 0, .side = Balloon::Right, .widest = 160, .lines = 5});
}

// --- the banner ---

void AllianceHill::write(const Info& info) {
    const Height now = heightOf(info);
    const auto* next = Cache->of<AllianceTables>().WowalliancelevelList[now.level + 1];
    const auto* country = Cache->WowCityMapList[info.city];
    nameTxt->set(plain(info.name));
    levelTxt->set(tr("Wow3UnionPanel.levelTxt", info.level));
    forceTxt->set((country ? country->name + " · " : "") + tr("Wow3UnionPanel.forceTxt", info.power));
    aim->setActive(next);
    if (next) nextTxt->set(tr("Wow3UnionPanel.levelTxt", now.level + 1));
    needTxt->set(next ? std::to_string(info.exp) + "/" + std::to_string(next->next_exp) : tr("Wow3UnionPanel.needTxt"));
}

void AllianceHill::raise(const Info& info, const Info* before) {
    cloth->set(bannerOf(info.id, own ? Own : Others));
    const Info old = before && before->id == info.id ? *before : info;
    const Height from = heightOf(old), to = heightOf(info);
    const bool grows = to.level > from.level;
    info_ = info;
    if (std::exchange(opened_, true)) {
        if (growing_) return; // the present animation ends with another look at the model
        if (grows) return grow();
        write(info);
        if (from.part != to.part) climb();
        return;
    }
    write(grows ? old : info);
    const Vec2 place{0, placeAt(grows ? from.part : to.part)};
    moves->play({{yard, Motion::Place, place - Vec2{0, under}, place, opens}});
    if (grows) moves->after(.3f, {this, &AllianceHill::grow});
}

void AllianceHill::climb() { // the haulers lean back, and the yard rises by the new experience
    moves->play({{yard, Motion::Place, {}, Vec2{0, placeAt(heightOf(info_).part)}, climbs}});
    for (auto& one : dust) {
        one->setActive(true);
        process().tween(one->node(), Motion::Scale, Vec2{.4f, .4f}, Vec2{1.2f, 1.2f}, climbs);
        process().tween(one->node(), Motion::Alpha, .9f, 0, climbs);
    }
}

// A new level: the yard reaches the star, which bursts; the cloth turns around the mast and shows the new number.
void AllianceHill::grow() {
    growing_ = true;
    constexpr float up = .6f, half = .3f, rests = .2f;
    const Vec2 edgeOn{0, 1}, whole{1, 1};
    moves->play({{yard, Motion::Place, {}, Vec2{0, reached}, up}})
        .then({this, &AllianceHill::burst})
        .after(rests, {{yard, Motion::Scale, whole, edgeOn, half, 0, Ease::In}})
        .then({this, [this] { write(info_); }})
        .then({{yard, Motion::Scale, edgeOn, whole, half, 0, Ease::OutBack}})
        .after(rests, {this, &AllianceHill::takeUpRope});
}

void AllianceHill::burst() {
    SoundUtils::PlaySFX(SoundUtils::levelup);
    rays->setActive(true);
    process().tween(rays->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1.5f, 1.5f}, 1);
    process().tween(rays->node(), Motion::Alpha, 1, 0, 1, .2f);
    process().tween(aim->node(), Motion::Scale, Vec2{1, 1}, Vec2{0, 0}, .3f);
    all("cheer");
}

void AllianceHill::takeUpRope() { // the haulers start again for the next level
    growing_ = false;
    process().tween(aim->node(), Motion::Scale, Vec2{0, 0}, Vec2{1, 1}, .4f).with(Ease::OutBack);
    all("haul");
    climb();
}
