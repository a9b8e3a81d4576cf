#include "recruit/RecuitPanel.h"
#include "adventure/AdventureData.h"
#include "core/lists/standInRow.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/RecuitData.h"

// --- a hero who was found ---

void RecuitHeroItem::onCreate() {
    recuitBtn->onClick = {this, [this] { recuit->confirmPanel->show(*_info, ConfirmPanel::Found); }};
    heroBtn->onClick = {this, [this] {
                            if (_info) main->heroes->showCardPanel(*_info);
                        }};
}

void RecuitHeroItem::showInfo(const hero_info* hero) {
    bool fresh = hero && hero != _info;
    _info = hero;
    pan->set(HeroConstants::getQualityPan(hero ? hero->appraise : 1));
    showIf(hero, Avatar, majorSign, qualityTxt, recuitBtn);
    heroName->set(hero ? HeroConstants::getHeroName(*hero) : "？？？");
    saysTxt->set(hero ? hero->quote : tr("Hero.says." + std::to_string(process().chance.between(1, 9))));
    if (!hero) return;
    Avatar->show(hero->model);
    majorSign->set(HeroConstants::getMajor(*hero));
    qualityTxt->set(HeroConstants::getHeroRarityByQuality(hero->appraise));
    if (!fresh) return;
    process().tween(Avatar->node(), Motion::Flash, 1, 0, .5f);
    process().tween(Avatar->node(), Motion::Alpha, .1f, 1, .5f);
}

void RecuitHeroItem::Jump() {
    if (Avatar->isActive()) Avatar->showJump({}, {});
}

// --- recruiting ---

void ConfirmPanel::onCreate() {
    recuitBtn->onClick = {this, &ConfirmPanel::sign};
    keepBtn->onClick = {this, [this] { send(CMD.RoleScout_save); }};
    noKeepBtn->onClick = {this, [this] { send(CMD.RoleScout_cancel); }};
}

void ConfirmPanel::show(const hero_info& who, From from) {
    _info = &who;
    from_ = from;
    hero->show(who.model);
    nameTxt->set(tr("Recuit.Confirm", HeroConstants::getHeroName(who)));
    auto price = ResInfo::str2list(who.sign_res);
    getPrice->show(price.empty() ? ResInfo() : price[0]);
    auto item = price.size() > 1 ? ResInfo::res2item(price[1]) : std::nullopt;
    getItem->set(item && item->baseInfo ? ItemConstants::getColorNameByQuality(*item) + " " +
                                              StringUtil::ofNeeded(heldOf(item->sysid), item->num)
                                        : "");
    keepBtn->setActive(from == Found);
    noKeepBtn->setActive(from == Room);
    enable(true);
    setActive(true);
}

void ConfirmPanel::enable(bool on) {
    for (auto* button : {recuitBtn.get(), keepBtn.get(), noKeepBtn.get()})
        button->enable(on);
}

void ConfirmPanel::sign() {
    enable(false);
    auto joined = [this, who = _info](auto&) {
        if (!isActive()) return;
        setActive(false);
        recuitPanel->recuitOk->show(*who);
    };
    Socket->Ask(CMD.RoleScout_sign, {{"uid", _info->uid}, {"storage", int(from_ == Room)}}, {this, joined},
        {this, [this] { enable(true); }});
}

void ConfirmPanel::send(std::string_view command) {
    Socket->Ask(command, {{"uid", _info->uid}});
    setActive(false);
}

void RecuitOKPanel::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
}

void RecuitOKPanel::show(const hero_info& who) {
    hero->show(who.model);
    nameTxt->set(tr("RecuitOKPanel.nameTxt", HeroConstants::getHeroName(who)));
    setActive(true);
    main->reveal(*this); // what the new card is good for is told afterwards
    celebration->begin("levelup").together({{hero, Motion::Scale, Vec2{.5f, .5f}, Vec2{1, 1}, .3f, 0, Ease::OutBack}});
}

// --- the panel ---

void RecuitPanel::onCreate() {
    leftBtn->onClick = {this, [this] { turn(-1); }};
    RightBtn->onClick = {this, [this] { turn(1); }};
    RecuitBtn1->onClick = {this, [this] { search(Normal); }};
    RecuitBtn2->onClick = {this, [this] { search(Pro); }};
}

void RecuitPanel::onEnable() {
    currentScout = nullptr;
    for (auto& level : Cache->of<RecruitTables>().ScoutInfo) { // sorted from the highest level down
        bool open = level.unlock_level <= Data->of<AdventureData>().id;
        if (open && (!currentScout || level.unlock_level > currentScout->unlock_level)) currentScout = &level;
    }
    showScout();
    showHeros();
    showKeep();
    invoke(5, &RecuitPanel::jump, 5);
}

void RecuitPanel::ask() { replies.ask(); }

void RecuitPanel::onInfo(const Message& msg) {
    Data->of<RecuitData>().initData(msg.data());
    showScout();
    showHeros();
    showKeep();
}

void RecuitPanel::jump() { // the two outer heroes, then the middle one
    bool middle = jumps_++ % 2;
    for (size_t i = 0; i < hero.size(); ++i)
        if ((i == 1) == middle) hero[i].Jump();
}

// --- levels of scouting ---

const scout_info* RecuitPanel::beside(int way) const { // skips levels that the same site opens
    const int count = Cache->of<RecruitTables>().ScoutInfo.Count(), now = currentScout ? currentScout->unlock_level : 0;
    for (int n = way > 0 ? 1 : count; n >= 1 && n <= count; n += way)
        if (auto* level = Cache->of<RecruitTables>().ScoutInfo[n]; level && (level->unlock_level - now) * way > 0)
            return level;
    return nullptr;
}

void RecuitPanel::turn(int way) {
    auto* level = beside(way);
    if (!level) return;
    if (way > 0 && Data->role->level < level->unlock_level)
        return Tip->show(tr("RecuitPanel.Tip", level->unlock_level));
    currentScout = level;
    showScout();
}

void RecuitPanel::showScout() {
    auto& scouts = Data->of<RecuitData>();
    recuiteTypeTxt->set(currentScout ? currentScout->name : tr("RecuitPanel.closed"));
    descTxt->set(currentScout ? currentScout->desc_normal + "\n" + currentScout->desc_pro : "");
    price1->set(
        scouts.normalNum > 0 ? tr("RecuitPanel.price1") : tr("RecuitPanel.coins", priceOf("scout_normal_money")));
    price2->set(scouts.proNum > 0 ? tr("RecuitPanel.price1") : tr("FreeOrPrice.price", priceOf("scout_pro_gold")));
    leftBtn->enable(beside(-1));
    RightBtn->enable(beside(1));
    RecuitBtn1->enable(currentScout);
    RecuitBtn2->enable(currentScout);
}

void RecuitPanel::search(Kind kind) {
    Handler<> go{this, [this, kind] {
                     Socket->Ask(CMD.RoleScout_search, {{"level", currentScout->scout_level}, {"type", int(kind)}});
                 }};
    if (std::ranges::none_of(found_, [](auto* who) { return who && who->appraise >= Quality::Violet; })) return go();
    confirm(tr("RecuitPanel.Dialog1", HeroConstants::getHeroRarityByQuality(Quality::Violet)), go, {},
        {.title = tr("RecuitPanel.Dialog")});
}

// --- heroes ---

void RecuitPanel::showHeros() {
    auto& scouts = Data->of<RecuitData>();
    found_.clear();
    for (int id : scouts.list.get())
        if (auto* who = HeroConstants::getHeroInfo(id))
            found_.push_back(scouts.checkCanRecuit(id) ? who : nullptr);
        else
            process().log.error("hero " + std::to_string(id) + " can't find in cache!");
    found_.resize(hero.size());
    for (size_t i = 0; i < hero.size(); ++i)
        hero[i].showInfo(found_[i]);
    if (scouts.Init)
        cdTxt1->set(scouts.normalNum > 0 ? tr("RecuitPanel.free", scouts.normalNum.get()) : tr("RecuitPanel.noFree"));
    if (scouts.proNum < 1 && scouts.proExpire) {
        cdTxt2->askAt(scouts.proExpire, {this, &RecuitPanel::ask}, CountdownLabel::Hours);
    } else {
        cdTxt2->set(scouts.proNum > 0 ? tr("RecuitPanel.free", scouts.proNum.get()) : "");
    }
}

void RecuitPanel::showKeep() {
    constexpr int least = 5, most = 200; // more come only from a damaged server
    constexpr float apart = 128;
    auto& scouts = Data->of<RecuitData>();
    const float seen = KeepList->offset;
    KeepList->clear();
    for (auto& [key, kept] : Json(scouts.storage.get()).members())
        if (auto* who = HeroConstants::getHeroInfo(Json(kept)["uid"].number()))
            KeepList->addItem(*who, Json(kept)["expire"].big()).onClick = {this,
                [this, who] { confirmPanel->show(*who, ConfirmPanel::Room); }};
    const bool more = scouts.buyNum < Cache->number("scout_place_max"); // then there is one to buy
    const int rooms = std::max(least, std::min(scouts.storageMax.get(), most) + more);
    for (int room = KeepList->Length(); room < rooms; ++room)
        KeepList->addItem(room < scouts.storageMax ? KeepScrollItem::Free : KeepScrollItem::Locked).onClick = {this,
            &RecuitPanel::offerKeep};
    standInRow(*KeepList, apart);
    KeepList->moveTo(seen);
}

void RecuitPanel::offerKeep() {
    offerRoom([] { return Data->of<RecuitData>().buyNum.get(); }, {this, [] { Socket->Ask(CMD.RoleScout_buyPlace); }});
}
