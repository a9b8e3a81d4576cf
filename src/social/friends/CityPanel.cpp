#include "social/friends/CityPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "events/EventsHub.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

static constexpr size_t usual = 40, most = 50; // number of figures on the square; there is no room for more than "most"

// The figures stand in loose rows, which are filled from the front.
static constexpr struct Line {
    float y, high;
    int count;
    bool near = true; // near enough to read a name
} lines[] = {{-428, 136, 3}, {-300, 118, 4}, {-186, 104, 5}, {-108, 92, 6, false}, {-40, 82, 7, false},
    {24, 72, 8, false}, {80, 64, 8, false}, {130, 56, 9, false}};

void CityPanel::onCreate() {
    btn3->onClick = {this, [] { main->events->showActivityPanel("MerchantPanel"); }};
    nameFirst = StringUtil::Split(tr("CreateRole.nameFirst"), ',');
    nameSecond = StringUtil::Split(tr("CreateRole.nameSecond"), ',');
}

void CityPanel::onEnable() {
    countTxt->set("");
    if (Socket) Socket->Send(CMD.Friend_online);
}

void CityPanel::onDisable() {
    crowd->destroyChildren();
    heroList.clear();
    cancelInvokes();
}

// All names for passers-by, but for those of the player and of friends who are there.
std::vector<std::string> CityPanel::namesOfStrangers() const {
    auto& friends = Data->of<FirendData>().online.get();
    std::vector<std::string> names;
    for (auto& first : nameFirst)
        for (auto& second : nameSecond)
            if (std::string name = first + second;
                name != Data->role->role_name && !std::ranges::count(friends, name, &FirendData::Online::role_name))
                names.push_back(std::move(name));
    return names;
}

std::string CityPanel::getRandomName() { // each is there once
    if (names_.empty()) names_ = namesOfStrangers();
    if (names_.empty()) return "";
    std::swap(process().chance.of(names_), names_.back());
    std::string name = std::move(names_.back());
    names_.pop_back();
    return name;
}

void CityPanel::onOnlineBack(const Message& msg) {
    auto& model = Data->of<FirendData>();
    model.online = msg.as<std::vector<FirendData::Online>>("online");
    auto& friends = model.online.get();
    countTxt->set(friends.empty() ? tr("CityPanel.countTxt.none") : tr("CityPanel.countTxt", friends.size()));
    for (auto& one : friends)
        if (heroList.size() < most) creatHeros(one);
    if (friends.size() > most && !std::exchange(crowded, true))
        process().log.warning(std::to_string(friends.size()) + " friends are online: the square has no room for all");
    names_ = namesOfStrangers();
    while (heroList.size() < usual)
        creatHeros({.role_name = getRandomName(), .mod = "head" + std::to_string(process().chance.between(1, 16))});
    cancelInvokes();
    invoke(1, &CityPanel::showRun, 1);
}

void CityPanel::creatHeros(const FirendData::Online& info) {
    auto& chance = process().chance;
    int place = int(heroList.size());
    const Line* line = lines;
    while (place >= line->count && line + 1 != std::end(lines))
        place -= line++->count;
    const float room = 620 / float(line->count);
    const int aside = int(room * .05f);
    const Vec2 feet{room * (float(place) + .5f) - 310 + float(chance.between(-aside, aside)),
        line->y + float(chance.between(-8, 8))};
    auto& one = heroPrefab.make(*crowd);
    one.changeDirect = chance.between(0, 99) > 49 ? BaseAvatar::Right : BaseAvatar::Left;
    const std::string faction = info.short_name.empty() ? "" : plain("[" + info.short_name + "]");
    one.live(feet, line->high, faction, plain(info.role_name), line->near || !info.uid.empty() ? room * .9f : 640);
    one.show(info.mod);
    const bool isFriend = !info.uid.empty();
    if (isFriend || line->near) one.showName();
    auto meet = [this, &one, uid = info.uid, near = line->near] {
        if (!uid.empty()) return main->town->showPlayerInfoPanel(uid);
        if (!near) { // there is only room for one such name
            if (greeted_) greeted_->showName(false);
            greeted_ = &one;
        }
        one.showName();
        one.showEmotion(BaseAvatar::Love);
    };
    one.body->onClick = {&one, meet};
    heroList.emplace_back(&one);
    auto talks = [](auto& other) { return other->talks(); };
    const bool inFront = line == lines, taken = inFront && std::ranges::any_of(heroList, talks); // one talks there
    if (!info.main.empty() && !taken && chance.between(0, 99) > 79)
        one.showTalkMsg(tr("CityPanel.temp", info.main), inFront);
}

void CityPanel::showRun() {
    auto& chance = process().chance;
    if (heroList.empty()) return;
    CityAvatar& one = *chance.of(heroList);
    if (one.talks()) return;
    int r = chance.between(0, 99);
    if (r > 80) {
        one.showRandomEmotion();
    } else if (r > 60) {
        Vec2 home = one.node().rest(), there = home;
        const int far = one.named() ? 12 : 150; // signs with names stay apart
        there.x = std::clamp(home.x + float(chance.between(-far, far)), -290.f, 290.f);
        one.lookLeftAndRight({}, 2, .7f);
        one.showMoveTo(there, {&one, [&one, home] { one.showMoveTo(home, {}, .5f); }}, .5f);
    } else if (r > 40) {
        one.showJump({}, {});
    } else if (r > 10) {
        one.showRound(360);
    } else if (r > 0) {
        one.lookLeftAndRight({}, 2, .7f);
    }
}
