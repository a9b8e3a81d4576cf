#include "festivals/lights/ActFestivalPrayinfoPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "festivals/lights/ActFestivalPanel.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/people/BaseAvatar.h"

static constexpr int once = 1, tenTimes = 2; // types of the request
static constexpr Vec2 hands{-46, -70};       // the player's hands, where the lights start

void ActFestivalPrayinfoPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    exchangeTxt->source = &own->node();
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    buttonBtn1->onClick = {this, [this] { pray(once); }};
    buttonBtn2->onClick = {this, [this] { pray(tenTimes); }};
    granted->onBest = {this, &ActFestivalPrayinfoPanel::cheer};
}

void ActFestivalPrayinfoPanel::onEnable() {
    if (granted->node().active()) granted->leave(); // the player had left during the animation
    gatherGuests();
    own->pose(holding(Data->role->mod, Tool::Lantern), {{2, -214}, 178});
    process().tween(*wish, Motion::Shift, Vec2{0, -7}, Vec2{0, 7}, 3).with(Ease::InOut).looping(Play::PingPong);
    process().tween(*wish, Motion::Turn, -5, 1, 4.3f).with(Ease::InOut).looping(Play::PingPong);
}

void ActFestivalPrayinfoPanel::gatherGuests() {
    auto lit = [](const char* mod) { return holding(mod, Tool::Lantern); };
    gather(guest,
        {{lit("xierwei"), {{-178, -214}, 172}}, {lit("lilisi"), {{158, -208}, 150}},
            {"saixili", {{246, -218}, 146, "wave"}}, {lit("maerta"), {{-268, -204}, 140}},
            {lit("keke"), {{-96, -190}, 116}}, {"aerwen", {{96, -188}, 118}}, {"tobi", {{-222, -184}, 108, "cheer"}},
            {lit("yaselan"), {{206, -184}, 112}}, {"zefei", {{-144, -180}, 100}}, {lit("bulomu"), {{136, -180}, 102}}});
}

void ActFestivalPrayinfoPanel::showLog(const Message& msg) {
    std::vector<std::string> lines;
    for (Json line : msg.data()["logs"])
        lines.push_back(line.text());
    tipsGrid->show(std::move(lines));
}

// --- a prayer ---

// How much the player has of each item. heldOf() doesn't serve here, as it adds both kinds of diamonds.
static std::map<std::string, int64_t> belongings() {
    std::map<std::string, int64_t> all;
    for (auto& item : Services::Cache->ItemList) {
        auto* currency = Services::Data->role->property(item.id);
        all[item.id] = currency ? toNumber<int64_t>(currency->text()) : Services::Data->bag->getItemCount(item.id);
    }
    return all;
}

void ActFestivalPrayinfoPanel::pray(int type) {
    auto prayed = [this, type](const Message& msg) { onPrayed(type, msg); };
    before_ = belongings();
    Socket->Ask(CMD.ActFestival_pray, {{"type", type}}, {this, prayed});
}

void ActFestivalPrayinfoPanel::onPrayed(int type, const Message& msg) {
    const int daily = msg.data()["daily"].number(-1); // 1: today's gift can be claimed
    if (daily == 0 || daily == 1) festivalPanel_->light(ActFestivalPanel::Calendar, daily == 1);

    std::vector<ItemInfo> came;
    if (!msg["change"]["give"]) // "give" rewards have a window of their own
        for (auto& [kind, num] : belongings())
            if (num > before_[kind]) came.push_back(ItemInfo::createItemInfoByBaseId(kind, num - before_[kind]));
    const int lanterns = type == tenTimes ? 10 : 1, opening = granted->show(std::move(came), lanterns, hands);
    SoundUtils::PlaySFX("rise");
    own->model->play("cheer");
    release(lanterns - opening);

    auto end = [this, line = msg.data()["text"].text()] {
        if (!line.empty()) tipsGrid->add(line);
    };
    granted->onEnd = {this, [this, end] {
                          end();
                          lookDown();
                      }};
    if (opening) return lookUp();
    end();
    invoke(1.6f, &ActFestivalPrayinfoPanel::calm);
}

void ActFestivalPrayinfoPanel::release(int many) { // the lights without a reward
    auto& chance = process().chance;
    for (int i = 0; i < many; ++i) {
        Sprite& light = rising_.take(*sky);
        Node& n = light.node();
        light.set("festSail");
        const float size = many == 1 ? 150.f : 112.f;
        n.size = {size, size};
        // If there are several, they rise on both sides of the large one.
        const float way = i % 2 ? 1.f : -1.f, delay = .2f + .1f * float(i);
        const float side = many == 1 ? 0 : way * (150 + 130 * float(i) / float(many));
        const Vec2 middle{side + 30 * chance.part() - 15, many == 1 ? 210 : 30 + 34 * float(i) + 20 * chance.part()},
            end{side * .7f + 160 * chance.part() - 80, 400 + 130 * chance.part()};
        n.need<Moves>()
            .play({
                {n, Motion::Place, hands, middle, .8f, delay},
                {n, Motion::Scale, Vec2{.25f, .25f}, Vec2{1, 1}, .7f, delay},
                {n, Motion::Alpha, 0, 1, .12f, delay},
            })
            .then({
                {n, Motion::Place, middle, end, 1.5f, 0, Ease::InOut},
                {n, Motion::Scale, Vec2{1, 1}, Vec2{.16f, .16f}, 1.3f, 0, Ease::InOut},
                {n, Motion::Alpha, 1, 0, .4f, 1.3f},
            })
            .then({&light, [this, &light] { rising_.give(light); }});
    }
}

// Hides everything except the sky and the people while the rewards are shown.
void ActFestivalPrayinfoPanel::lookUp() {
    main->reveal(*granted);
    showRest(0);
    buttonBtn1->setActive(false);
    buttonBtn2->setActive(false);
}

// The buttons, which cost tickets, come back only when the icons of the rewards have landed, so that a player who taps
// too often doesn't press them.
void ActFestivalPrayinfoPanel::lookDown() {
    constexpr float flight = 1.4f;
    showRest(1);
    gatherGuests();
    calm();
    invoke(flight, &ActFestivalPrayinfoPanel::offerAgain);
}

void ActFestivalPrayinfoPanel::showRest(float fade) {
    for (Node* n : {&*wish, &*shore, &tipsGrid->node(), &qipaoTxt->node(), &closeBtn->node()})
        process().tweenTo(*n, Motion::Fade, fade, .35f);
    process().tweenTo(lights->node(), Motion::Fade, .45f + .55f * fade, .6f);
}

void ActFestivalPrayinfoPanel::offerAgain() {
    for (Button* button : {buttonBtn1.get(), buttonBtn2.get()}) {
        button->setActive(true);
        process().tween(button->node(), Motion::Fade, 0, 1, .3f);
    }
}

void ActFestivalPrayinfoPanel::cheer() {
    for (auto& one : guest)
        one->model->play("cheer");
}

void ActFestivalPrayinfoPanel::calm() { own->model->play("stand"); }
