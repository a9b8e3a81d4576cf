#include "knights/KnightHall.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

namespace {
struct Place { // a place for a member: first the leader's, then the others
    Vec2 feet;
    float high, nameAt; // nameAt: height of the name above the feet
};
// The names of the second row are above the heads of the first.
constexpr Place of[KnightHall::places] = {{{0, 128}, 140, -22}, {{-120, 106}, 90, -12}, {{120, 106}, 90, -12},
    {{-150, -34}, 108, 8}, {{150, -34}, 108, 8}, {{-222, 94}, 88, -12}, {{222, 94}, 88, -12}, {{-272, -44}, 106, 0},
    {{272, -44}, 106, 0}};
constexpr float walks = .45f, honoured = 1; // seconds
} // namespace

// --- a member ---

void KnightGuest::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void KnightGuest::show(const KnightData::MemberInfo& member, int rank) {
    uid_ = member.uid;
    avatar->show(member.mod);
    leaderSign->show(member.pos == KnightData::Leader ? member.pos : int(KnightData::Member));
    nameTxt->set(HeroConstants::getHeroName(plain(member.role_name), member.quality));
    if (std::exchange(rank_, rank) != rank) medal->set("rank" + std::to_string(rank));
    medal->setActive(rank >= 1 && rank <= 3);
}

void KnightGuest::comeIn(size_t place, float delay) {
    const Place& there = of[place];
    const float side = there.feet.x < 0 ? -1.f : 1.f;
    const Vec2 from = place ? there.feet + Vec2{side * 240, -14} : there.feet - Vec2{0, 60};
    setActive(true);
    node().depth = -int(there.feet.y);
    avatar->standAt({0, 0}, there.high * 1.3f); // the picture has space above the head
    lookBtn->node().size = {there.high * .6f, there.high};
    lookBtn->node().moveTo({0, there.high / 2});
    constexpr float edge = 314; // keeps long names inside the window
    const float half = std::min(nameTxt->measure().x, nameTxt->node().size.x) / 2;
    const float aside = std::clamp(there.feet.x, half - edge, edge - half) - there.feet.x;
    nameTxt->node().moveTo({aside, there.nameAt});
    const float signs = std::max(there.high * .16f, there.nameAt + 26); // above the name
    leaderSign->node().moveTo({side * there.high * .3f, signs});
    medal->node().moveTo({side * -there.high * .3f, signs});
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

// --- all members ---

using Members = std::vector<KnightData::MemberInfo>;

// The members who are online, by contribution. The leader comes first, and the player is always included.
static Members present(Members all) {
    std::erase_if(all, [](auto& m) { return m.online != 1; });
    std::ranges::stable_sort(all, std::greater(), &KnightData::MemberInfo::total);
    std::ranges::stable_sort(all, std::greater(), [](auto& m) { return m.pos == KnightData::Leader; });
    if (all.size() <= KnightHall::places) return all;
    auto& last = all[KnightHall::places - 1];
    auto self = std::ranges::find(all, Services::Data->role->uid.get(), &KnightData::MemberInfo::uid);
    if (self != all.end() && &*self > &last) std::swap(last, *self);
    all.resize(KnightHall::places);
    return all;
}

void KnightHall::show(const Members& members) {
    onlineTxt->set(tr("KnightHall.onlineTxt", std::ranges::count(members, 1, &KnightData::MemberInfo::online)));
    const Members here = present(members);
    const bool opens = std::ranges::none_of(guest, [](auto& g) { return g->isActive(); });
    for (size_t i = 0; i < places; ++i) { // the first place is the leader's
        auto self = std::ranges::find(here, guest[i].uid(), &KnightData::MemberInfo::uid);
        if (self == here.end() || (i == 0) != (self == here.begin())) guest[i].leave();
    }

    float delay = 0;
    for (auto& m : here) {
        auto byUid = [](auto& g) { return g->uid(); };
        auto at = std::ranges::find(guest, m.uid, byUid);
        const bool comes = at == guest.end();
        if (comes) at = std::ranges::find(guest, "", byUid);
        (*at)->show(m, KnightData::rankOf(m, members));
        if (comes) (*at)->comeIn(size_t(at - guest.begin()), delay);
        delay = delay > 0 ? delay + .1f : .2f;
    }
    led_ = !here.empty() && here.front().pos == KnightData::Leader;
    constexpr float allAreThere = 1.3f;
    say(opens ? allAreThere : 0);
}

void KnightHall::announce(const std::string& notice) {
    notice_ = notice;
    say(0);
}

void KnightHall::say(float delay) {
    std::string words = led_ ? notice_ : ""; // the order's page shows the full text
    if (std::exchange(said_, words) == words) return;
    if (words.empty()) return speech->hush();
    std::ranges::replace(words, '\n', ' ');
    constexpr Vec2 besideLeader{104, 178};                 // below the order's banner
    constexpr float aDay = GameDay::length, windows = 260; // windows: lower edge of the names of the lands
    speech->text->size = 18;                               // mostly one line, which leaves the faces below free
    speech->text->fixed |= Label::Size;
    speech->say(plain(words), besideLeader,
        {.stay = aDay, .delay = delay, .side = Balloon::Right, .widest = 214, .lines = 2});
    Node& balloon = speech->node();
    balloon.dress.look = "speech:8"; // with the tail at the side
    balloon.moveTo({balloon.rest().x, std::min(balloon.rest().y, windows - balloon.size.y / 2)});
}
