#include "knights/KnightHall.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"

namespace {
struct Place { // of the leader, of the row behind, of those who sit at the table
    Vec2 feet;
    float high, nameAt; // the name: so far above the feet
};
constexpr Place of[KnightHall::places] = {{{0, 128}, 140, -22}, {{-108, 96}, 104, -12}, {{108, 96}, 104, -12},
    {{-150, -34}, 126, 8}, {{150, -34}, 126, 8}, {{-214, 78}, 100, -12}, {{214, 78}, 100, -12}, {{-272, -44}, 122, 0},
    {{272, -44}, 122, 0}};
constexpr float walks = .45f, honoured = 1; // seconds
constexpr size_t longestName = 8, longestWords = 22;
} // namespace

// --- somebody ---

void KnightGuest::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void KnightGuest::show(const KnightData::MemberInfo& member, int rank) {
    uid_ = member.uid;
    avatar->show(member.mod);
    leaderSign->show(member.pos == KnightData::Leader ? member.pos : int(KnightData::Member));
    nameTxt->set(HeroConstants::getHeroName(plain(cutTo(member.role_name, longestName)), member.quality));
    if (std::exchange(rank_, rank) != rank) medal->set("rank" + std::to_string(rank));
    medal->setActive(rank >= 1 && rank <= 3);
}

void KnightGuest::comeIn(size_t place, float delay) {
    const Place& there = of[place];
    const float side = there.feet.x < 0 ? -1.f : 1.f;
    const Vec2 from = place ? there.feet + Vec2{side * 240, -14} : there.feet - Vec2{0, 60};
    setActive(true);
    node().depth = -int(there.feet.y);
    avatar->standAt({0, 0}, there.high * 1.3f); // with the air above the head
    lookBtn->node().size = {there.high * .6f, there.high};
    lookBtn->node().moveTo({0, there.high / 2});
    nameTxt->node().moveTo({0, there.nameAt});
    leaderSign->node().moveTo({-nameTxt->measure().x / 2 - 18, there.nameAt});
    medal->node().moveTo({side * -there.high * .3f, there.high * .16f});
    avatar->changeDirect = side < 0 ? BaseAvatar::Right : BaseAvatar::Left;
    avatar->changeState = BaseAvatar::walk;
    node().moveTo(from);
    moves->realTime = honour->realTime = true;
    auto arrive = [this] { avatar->changeState = BaseAvatar::stand; };
    moves
        ->play({{node(), Motion::Place, from, there.feet, walks, delay, Ease::Linear},
            {node(), Motion::Alpha, 0, 1, .15f, delay}})
        .then({this, arrive});
    if (medal->isActive())
        honour->play({{medal, Motion::Scale, Vec2{0, 0}, Vec2{1, 1}, .25f, delay + honoured - .1f * float(rank_),
            Ease::OutBack}});
}

void KnightGuest::leave() {
    uid_.clear();
    moves->stop();
    setActive(false);
}

// --- all of them ---

void KnightHall::show(std::vector<KnightData::MemberInfo> members, const std::string& notice) {
    std::ranges::stable_sort(members, std::greater(), &KnightData::MemberInfo::total);
    std::map<std::string, int> ranks;
    for (auto& m : members)
        ranks.emplace(m.uid, int(ranks.size()) + 1);
    const auto online = [](auto& m) { return m.online == 1; };
    const int here = int(std::ranges::count_if(members, online));
    onlineTxt->set(tr("KnightHall.onlineTxt", here));
    std::erase_if(members, [&](auto& m) { return !online(m); });
    std::ranges::stable_sort(members, std::greater(), [](auto& m) { return m.pos == KnightData::Leader; });
    if (members.size() > places) { // there is always a place for the player
        auto self = std::ranges::find(members, Data->role->uid.get(), &KnightData::MemberInfo::uid);
        if (self != members.end() && self - members.begin() >= int(places)) std::swap(members[places - 1], *self);
        members.resize(places);
    }

    const bool empty = std::ranges::none_of(guest, [](auto& g) { return g->isActive(); });
    for (size_t i = 0; i < places; ++i) { // the first one stands on the steps
        auto stays = std::ranges::find(members, guest[i].uid(), &KnightData::MemberInfo::uid);
        if (stays == members.end() || (i == 0) != (stays == members.begin())) guest[i].leave();
    }
    int come = 0;
    for (auto& m : members) {
        const bool first = &m == &members.front();
        auto at = std::ranges::find(guest, m.uid, [](auto& g) { return g->uid(); });
        const bool isNew = at == guest.end();
        if (isNew) at = std::ranges::find(guest, "", [](auto& g) { return g->uid(); });
        if (at == guest.end()) continue;
        if (isNew && !first && at == guest.begin()) ++at;
        (*at)->show(m, m.total > 0 ? ranks[m.uid] : 0);
        if (isNew) (*at)->comeIn(size_t(at - guest.begin()), first ? 0 : .2f + .1f * float(come++));
    }
    const bool led = !members.empty() && members.front().pos == KnightData::Leader;
    say(led ? notice : "", empty ? 1.3f : 0);
}

void KnightHall::say(const std::string& notice, float delay) {
    if (std::exchange(said_, notice) == notice) return;
    if (notice.empty()) return speech->hush();
    std::string words = notice; // all of it stands on the page of the order
    std::ranges::replace(words, '\n', ' ');
    if (unitsOf(words) > longestWords) words = cutTo(words, longestWords) + "……";
    constexpr Vec2 besideLeader{104, 178}; // above is their banner
    constexpr float aDay = 86400;
    speech->say(plain(words), besideLeader, {.stay = aDay, .delay = delay, .side = Balloon::Right, .widest = 214});
    speech->node().dress.look = "speech:8"; // its tail points aside
}
