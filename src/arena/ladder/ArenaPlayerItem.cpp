#include "arena/ladder/ArenaPlayerItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "pieces/people/BaseAvatar.h"

static constexpr int better = 8; // number of places in the upper half

bool ArenaPlayerItem::isSelf() const { return there_ && info.id == Data->role->uid.get(); }

void ArenaPlayerItem::show(int place, const LadderData::Member* member) {
    place_ = place;
    there_ = member;
    info = member ? *member : LadderData::Member();
    talk->hush();
    const bool self = isSelf();
    node().scale = self ? Vec2{1.1f, 1.1f} : Vec2{1, 1};
    showIf(there_, Avatar, heroNameTxt, cpiTxt);
    lostTxt->setActive(false);
    dust->setActive(false);
    selfSign->setActive(self);
    light(self);
    showRank(place);
    heartTxt->setActive(info.good > 0);
    heartTxt->set(std::to_string(info.good));
    deadTxt->setActive(info.bad > 0);
    deadTxt->set(std::to_string(info.bad));
    orderTxt->setActive(!info.uname.empty());
    orderTxt->set(plain(StringUtil::getStarName(info.uname)));
    if (!there_) return;

    heroNameTxt->set(HeroConstants::getHeroName("[b]" + plain(info.name) + "[/b]", info.quality));
    cpiTxt->set(std::to_string(info.cpi));

    const bool lowest = place > 12; // has less space above
    const float high = self && !lowest ? 150 : place == 1 ? 158 : place <= 3 ? 134 : place <= better ? 126 : 118;
    const auto looks = node().rest().x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
    Avatar->pose(info.mod, {.feet = feet(), .high = high, .looks = looks});
    selfSign->node().moveTo(feet() + Vec2{0, Avatar->model->top() + (lowest ? 10.f : 22.f)});
    // Only the player's own place is lit; all others are in the dusk.
    Avatar->model->node().tint = self ? Color{} : place <= better ? Color{190, 188, 230} : Color{156, 162, 214};
}

void ArenaPlayerItem::showRank(int place) {
    const bool medal = place <= 2 && !GlobalTools::current().isReviewBuild;
    rankSign->setActive(medal);
    rankSign->set("rank" + std::to_string(place));
    rankTxt->setActive(!medal);
    rankTxt->set(std::to_string(place));
    rankTxt->letters = isSelf() ? "gold" : "white";
    rankTxt->size = isSelf() ? 34 : 26;
    const bool wide = isSelf() && place > 9, atEdge = node().rest().x < -200;
    rankTxt->node().moveTo({wide && atEdge ? -37.f : -47.f, feet().y});
}

void ArenaPlayerItem::light(bool on) {
    ring->setActive(on);
    floor->set(on ? "ownFloor" : place_ <= better ? "floor" : "StoneTable2");
    floor->tint = on ? Color{} : Color{196, 194, 232};
}

void ArenaPlayerItem::leapFrom(const ArenaPlayerItem& other, Handler<> landed) {
    const Vec2 home = Avatar->node().pos();
    Avatar->jumpHeight = 90;
    Avatar->jumpUpTime = .22f;
    Avatar->node().moveTo(home + other.node().pos() - node().pos());
    Avatar->node().layer = 1; // in front of all others during the leap
    Avatar->showJumpTo(home, {this, [this, landed] {
                                  Avatar->node().layer = 0;
                                  dust->setActive(true);
                                  process().tween(dust->node(), Motion::Scale, Vec2{.5f, .5f}, Vec2{1.2f, 1}, .35f);
                                  process().tween(dust->node(), Motion::Alpha, 1, 0, .35f);
                                  process().call(landed);
                              }});
}

// --- talk ---

void ArenaPlayerItem::showTalk() {
    if (!there_) return;
    std::string text = info.sign;
    if (text.empty()) {
        auto some = StringUtil::Split(Cache->setting("personal_sign"), ',');
        text = some[size_t(process().chance.between(0, int(some.size()) - 1))];
    }
    talk->say(plain(text), Avatar->overHead(), {.out = .35f, .widest = 170});
}
