#include "dungeons/board/Party.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"

static constexpr Vec2 places[] = {{-70, -16}, {-196, -10}, {-152, 46}, {-52, 42}, {-254, 40}}; // positions of the feet
static constexpr float height = 200; // height of a figure, with space above the head

void Party::show() {
    size_t i = 0;
    for (auto& [pos, hero] : Data->hero->fightList) {
        if (i == avatarList.size()) break;
        avatarList[i].pose(hero->mod, {.feet = places[i], .high = height, .looks = BaseAvatar::Right});
        ++i;
    }
    for (; i < avatarList.size(); ++i)
        avatarList[i].setActive(false);
    stand();
}

void Party::walk() {
    walks_ = true;
    since_ = process().scaled();
    for (size_t i = 0; i < avatarList.size(); ++i) {
        avatarList[i].changeState = BaseAvatar::walk;
        dust[i].setActive(avatarList[i].node().active());
    }
}

void Party::stand(BaseAvatar::Face feeling) {
    walks_ = false;
    for (auto& one : avatarList)
        one->changeState = BaseAvatar::stand;
    for (auto& puff : dust)
        puff->setActive(false);
    feel(feeling);
}

void Party::feel(BaseAvatar::Face feeling) {
    for (auto& one : avatarList)
        if (one->node().active()) one->showEmotion(feeling);
}

void Party::cheer() { // all jump, one after the other
    float delay = 0;
    for (auto& one : avatarList) {
        if (!one->node().active()) continue;
        process().after(delay, {one.get(), [hero = one.get()] {
                                    hero->showJump({}, {});
                                    hero->showEmotion(BaseAvatar::Music);
                                }});
        delay += .12f;
    }
}

void Party::onUpdate() { // each puff of dust grows and fades behind the heels, then the next one follows
    if (!walks_) return;
    constexpr double lasts = .5;
    for (size_t i = 0; i < dust.size(); ++i) {
        float age = float(std::fmod((process().scaled() - since_) / lasts + .3 * double(i), 1.));
        Node& puff = dust[i].node();
        puff.moveTo(places[i] + Vec2{-34 - 44 * age, 12 + 8 * age});
        puff.scale = {.5f + .6f * age, .5f + .6f * age};
        puff.alpha = std::min(1.f, 1.6f * (1 - age));
        puff.depth = avatarList[i].node().depth - 1;
    }
}
