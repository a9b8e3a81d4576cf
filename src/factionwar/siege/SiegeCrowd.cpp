#include "factionwar/siege/SiegeCrowd.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/Drawn.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"

// --- who is there ---

void SiegeCrowd::show() {
    for (auto* all : {&leftShow, &rightShow})
        for (auto& place : *all)
            place->leave();
    player1->leave();
    player2->leave();
    auto& war = Data->of<LeagueWarData>();
    onLeft_ = war.city.attack == war.league;
    self().showOwn(Faction::orFirst(onLeft_ ? war.city.attack : war.city.defend));
    for (auto& member : war.list_attack.get())
        add(member, true);
    for (auto& member : war.list_defend.get())
        add(member, false);
}

WarPlayerItem* SiegeCrowd::find(const std::string& uid) const {
    for (auto* all : {&leftShow, &rightShow})
        for (auto& place : *all)
            if (place->info.uid == uid) return place.get();
    return nullptr;
}

void SiegeCrowd::add(const LeagueWarData::Enemy& member, bool left) {
    if (member.uid.empty() || member.uid == Data->role->uid.get()) return; // the player has a separate place
    if (auto* there = find(member.uid)) there->leave();                    // told twice
    std::vector<WarPlayerItem*> free;
    for (auto& place : left ? leftShow : rightShow)
        if (place->free()) free.push_back(place.get());
    auto& city = Data->of<LeagueWarData>().city;
    if (!free.empty()) drawn(process().chance, free)->show(member, left ? city.attack : city.defend);
}

void SiegeCrowd::remove(const std::string& uid) {
    auto& war = Data->of<LeagueWarData>();
    for (auto* side : {&war.list_attack, &war.list_defend})
        std::erase_if(side->edit(), [&](auto& one) { return one.uid == uid; });
    if (auto* there = find(uid)) there->leave();
}

void SiegeCrowd::onJoinInfo(const Message& msg) {
    if (!node().active()) return;
    remove(msg.data()["uid"].text()); // they may have been here already, perhaps on the other side
    auto& war = Data->of<LeagueWarData>();
    const auto member = msg.as<LeagueWarData::Enemy>();
    war.joinEnemy(member);
    add(member, member.league_id == war.city.attack);
}

void SiegeCrowd::onLeaveInfo(const Message& msg) {
    const std::string uid = msg.data()["uid"].text();
    if (uid.empty() || uid == Data->role->uid.get()) return setActive(false); // the player has left
    if (node().active()) remove(uid);
}

// --- blows ---

void SiegeCrowd::onKillInfo(const Message& msg) {
    if (!node().active()) return;
    auto& war = Data->of<LeagueWarData>();
    war.initKills(msg.data());
    const bool left = msg.data()["league_id"].number() == war.city.attack;
    std::vector<WarPlayerItem*> there;
    int busy = 0;
    for (auto& place : left ? leftShow : rightShow) {
        if (!place->free()) there.push_back(place.get());
        busy += place->busy();
    }
    constexpr int most = 3; // further blows at the same time are only counted
    const Blow blow = msg.data()["super"].number() == 1 ? Great : Ordinary;
    const bool seen = isActive() && !main->inBattle() && !there.empty() && busy < most;
    const Handler<> landed{warItem.get(), &WarInfoItem::showKills};
    if (!seen || !strike(*drawn(process().chance, there), blow, landed)) landed();
}

bool SiegeCrowd::strike(WarPlayerItem& who, Blow blow, Handler<> landed) {
    auto& stone = struckBy(who);
    if (!who.showAttack(blow == Great, stone, std::move(landed))) return false;
    drawWay(who, WarPlayerItem::target(stone), blow);
    return true;
}

void SiegeCrowd::drawWay(const WarPlayerItem& who, Vec2 to, Blow blow) {
    const Vec2 from = who.home() + Vec2{0, 30}, way = to + Vec2{0, 40} - from;
    const bool own = &who == &self();
    auto& war = Data->of<LeagueWarData>();
    const int side = from.x < 0 ? war.city.attack : war.city.defend;
    Sprite& ribbon = ways_.take(*air);
    Node& n = ribbon.node();
    ribbon.set(own ? "siegeGreatLeap" : "siegeLeap" + std::to_string(Faction::orFirst(side)));
    constexpr float length = 320;
    n.size = {length, 150};
    n.moveTo((from + to + Vec2{0, 40}) * .5f);
    const float size = std::hypot(way.x, way.y) / length, wide = blow == Great ? 1.7f : own ? .8f : 1;
    const float turned = way.x < 0 ? -1.f : 1.f; // leaps to the left are mirrored
    n.scale = {turned * size, size * wide};
    n.turn = std::atan2(way.y * turned, way.x * turned) * 57.29578f;
    const float stays = own ? .3f : .12f;
    auto fade = [this, &ribbon, stays] {
        auto gone = [this, &ribbon] { ways_.give(ribbon); };
        process().tween(ribbon.node(), Motion::Alpha, 1, 0, .35f, stays).only({this, gone});
    };
    process().tween(n, Motion::Alpha, 0, 1, .1f).only({this, fade});
    if (own && blow == Great) leaveImage(who.home(), to);
}

void SiegeCrowd::leaveImage(Vec2 from, Vec2 to) {
    imageAvatar_->changeDirect = self().Avatar->changeDirect;
    imageAvatar_->standAt({}, self().high() * 1.7f);
    imageAvatar_->show(self().Avatar->model->model);
    image_->node().moveTo((from + to) * .5f + Vec2{0, 30});
    auto gone = [this] { image_->setActive(false); };
    image_->play({{image_, Motion::Alpha, .45f, 0, .5f, .08f, Ease::In}}).then({this, gone});
    image_->setActive(true);
}
