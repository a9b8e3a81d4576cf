#include "promotions/heroes/ActGoldheroPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/HeroConstants.h"
#include "data/ResInfo.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "promotions/PromotionsHub.h"
#include "recruit/RecruitHub.h"

static const char* poseOf(const PromotionData::ActGoldHeroInfo& award, bool lit) {
    return award.state ? "stand" : lit ? "stir" : "statue";
}

// --- a hero at the side ---

void GoldStatueItem::show(const PromotionData::ActGoldHeroInfo& award, BaseAvatar::Direct looks) {
    auto& who = *HeroConstants::getHeroInfo(award.heroid);
    setActive(true);
    const char* does = poseOf(award, false);
    avatar->pose(who.model, {.feet = {0, -92}, .high = 290, .does = does, .shadow = false, .looks = looks});
    nameTxt->set(award.name.empty() ? who.name : award.name);
    stateTxt->set(tr("GoldStatueItem.state" + std::to_string(std::clamp(award.state, 0, 2))));
}

// --- the panel ---

std::vector<ActGoldheroPanel::Award*> ActGoldheroPanel::awards() {
    constexpr size_t places = 3;
    std::vector<Award*> all;
    for (auto& award : Data->of<PromotionData>().actGoldHero.list)
        if (all.size() < places && HeroConstants::getHeroInfo(award.heroid)) all.push_back(&award);
    return all;
}

void ActGoldheroPanel::onCreate() {
    goToBtn->onClick = {this, [] {
                            main->promotions->hideActGoldheroPanel();
                            main->recruit->showCallPanel();
                        }};
    Container->onClick = {this, [this] {
                              if (auto all = awards(); chosen_ < all.size())
                                  main->heroes->showCardPanel(*HeroConstants::getHeroInfo(all[chosen_]->heroid));
                          }};
    getBtn->onClick = {this, &ActGoldheroPanel::claim};
    timeTxt->waits = [] { return std::ranges::any_of(awards(), [](auto* award) { return award->state == 1; }); };
}

void ActGoldheroPanel::onEnable() { show(); }

void ActGoldheroPanel::onInfo(const Message&) { // PromotionsHub has already updated the data
    chosen_ = 0;
    show();
}

void ActGoldheroPanel::show() {
    auto all = awards();
    const bool any = !all.empty();
    showIf(any, avatar, Container, heronameTxt, nameTxt, targetTxt, majorSign, levelSign, getBtn);
    timeTxt->show(Data->of<PromotionData>().actGoldHero.end_time, &Data->role->act_goldenhero);
    showOthers();
    if (any) showChosen(*all[std::min(chosen_, all.size() - 1)]);
}

void ActGoldheroPanel::choose(size_t award) { // moves the light to this hero
    chosen_ = award;
    show();
    constexpr Color shade{12, 40, 68}, light{12, 40, 68, 0};
    constexpr Vec2 narrow{.12f, 1}, wide{1, 1};
    process().tween(beam->node(), Motion::Scale, narrow, wide, .45f, .1f);
    process().tween(avatar->node(), Motion::Silhouette, shade, light, .4f, .15f);
}

void ActGoldheroPanel::showOthers() {
    auto all = awards();
    size_t place = 0;
    for (size_t i = 0; i < all.size(); ++i) {
        if (i == chosen_) continue;
        auto& statue = tabBtn[place++];
        statue.show(*all[i], place == 1 ? BaseAvatar::Right : BaseAvatar::Left);
        statue.itself->onClick = {this, [this, i] { choose(i); }};
    }
    for (size_t i = 0; i < tabBtn.size(); ++i) {
        side[i].setActive(i < place);
        if (i >= place) tabBtn[i].setActive(false);
    }
}

void ActGoldheroPanel::showChosen(const Award& award) {
    auto& who = *HeroConstants::getHeroInfo(award.heroid);
    avatar->pose(who.model, {.feet = {0, -146}, .high = 560, .does = poseOf(award, true), .shadow = false});
    flakes->setActive(!award.state);
    heronameTxt->set(who.name);
    majorSign->set(HeroConstants::getMajor(who));
    levelSign->set(HeroConstants::getClassStr(who));
    nameTxt->set(award.title);
    targetTxt->set(tr("ActGoldheroPanel.targetTxt1", HeroConstants::getHeroName(who),
        tr(award.state ? "ActGoldheroPanel.targetTxt3" : "ActGoldheroPanel.targetTxt2")));
    getBtn->show(ClaimButton::State(std::clamp(award.state, 0, 2)));

    const size_t gifts = showItems(itemBox, award.res);
    plinth->set("goldPlinth" + shown(gifts));
    for (size_t i = 0; i < gifts; ++i)
        itemBox[i].node().moveTo(inMiddle(i, gifts, {gifts > 4 ? 66.f : 96.f, 0}) + Vec2{0, -286});

    const std::string says = award.state ? tr("ActGoldheroPanel.thanks") : award.desc;
    says.empty() ? talk->hush()
                 : talk->say(says, {132, 208}, {.in = .2f, .stay = 60, .side = Balloon::Right, .widest = 140});
    if (award.state == 1 && awake_.insert(award.index).second) fallOff();
}

void ActGoldheroPanel::fallOff() {
    constexpr float unseen = .3f, whole = 1;
    avatar->model->play("awaken", {this, [this] { avatar->showAttack(); }});
    SoundUtils::PlaySFX("goldFalls");
    flakes->setActive(true);
    process().tween(flakes->node(), Motion::Scale, Vec2{.4f, .4f}, Vec2{1.5f, 1.5f}, .9f, unseen);
    process().tween(flakes->node(), Motion::Alpha, whole, 0, .7f, unseen + .5f);
    for (float delay = whole; auto& gift : itemBox)
        process().tween(gift->node(), Motion::Press, .2f, 1, .35f, delay += .12f).with(Ease::OutBack);
}

void ActGoldheroPanel::claim() {
    auto all = awards();
    if (chosen_ >= all.size()) return;
    auto taken = [this, index = all[chosen_]->index](const Message&) {
        for (auto& award : Data->of<PromotionData>().actGoldHero.list)
            if (award.index == index) award.state = 2;
        show();
        timeTxt->settle(); // if this was the last reward, the event's button in the town can go
    };
    Socket->Ask(CMD.ActGoldenHero_reward, {{"index", all[chosen_]->index}}, {this, taken});
}
