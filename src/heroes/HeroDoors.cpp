#include "heroes/HeroDoors.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "heroes/HeroGrowth.h"

// --- one door ---

void HeroDoor::show(Look look, const std::string& state, float done) {
    static constexpr const char* looks[] = {"quiet", "button", "primary"};
    constexpr float width = 120, high = 114, taller = 18; // taller: added to the height of a golden button
    golden = look == Golden;
    const float more = golden ? taller : 0;
    plate->dress.look = looks[look];
    plate->dress.fixed = true;
    plate->size = {width, high + more};
    plate->moveTo({0, more / 2});
    plate->touch();
    picture->node().scale = look == Golden ? Vec2{1.25f, 1.25f} : Vec2{1, 1};
    picture->node().moveTo({0, 22 + more * .6f});
    const Color brown{92, 48, 10}, white{255, 255, 255}, pale{206, 220, 255};
    nameTxt->color = look == Golden ? brown : white;
    stateTxt->color = look == Golden ? Color{140, 62, 8} : done >= 0 ? white : pale;
    stateTxt->set(state);
    part->setActive(done >= 0 && look != Golden);
    part->fill(done);
}

// --- all of them ---

static constexpr const char* menus[HeroDoors::Count] = {"HerosPanel_Formation", "HerosPanel_ExpPanel",
    "HerosPanel_StonePanel", "HerosPanel_EvolutionPanel", "HerosPanel_GemPanel"};

void HeroDoors::onCreate() {
    for (int i = 0; i < Count; ++i) {
        HeroDoor& door = btn[size_t(i)];
        door.picture->set("heroDoor" + std::to_string(i + 1));
        door.nameTxt->set(tr("HeroDoors.btn" + std::to_string(i + 1)));
        door.nameTxt->face = Face::Bold;
        door.button->onClick = {this, [this, i] { onOpen(i); }};
    }
}

void HeroDoors::show(const HeroInfo& hero, int open) {
    std::vector<Node*> seen;
    for (int i = 0; i < Count; ++i) {
        HeroDoor& door = btn[size_t(i)];
        auto* menu = Cache->MenusList[menus[i]];
        bool there = !menu || Data->role->level >= menu->level;
        door.setActive(there);
        if (!there) continue;
        seen.push_back(&door.node());
        HeroGrowth::Way way = HeroGrowth::way(hero, HeroGrowth::Door(i));
        const bool lit = i == open || open == None; // on a hero's card no page is open
        const auto usual = lit ? HeroDoor::Lit : HeroDoor::Quiet;
        door.show(way.ready && i != open ? HeroDoor::Golden : usual, way.state, way.done);
    }
    constexpr float step = 126; // distance between buttons; the visible ones are centred
    for (size_t i = 0; i < seen.size(); ++i)
        seen[i]->moveTo(inMiddle(i, seen.size(), {step, 0}));
}

void HeroDoors::hop() {
    constexpr float up = .12f, down = .18f, high = 14;
    float wait = 0;
    for (auto& door : btn) {
        if (!door->golden || !door->isActive()) continue;
        Node& node = door->node();
        process()
            .tween(node, Motion::Shift, Vec2{}, Vec2{0, high}, up, wait)
            .only({this,
                [this, &node] { process().tween(node, Motion::Shift, Vec2{0, high}, Vec2{}, down).with(Ease::In); }});
        wait += up;
    }
}

void HeroDoors::dots(const std::array<int, Count>& counts) {
    for (size_t i = 0; i < Count; ++i)
        btn[i].tip->show(counts[i]);
}
