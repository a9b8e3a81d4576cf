#include "dungeons/collection/CollectPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "data/records/Items.h"
#include "dungeons/DungeonTables.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/collection/CollectData.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "pieces/people/BaseAvatar.h"

enum Set { In = 1, Out = 2 };

// --- a collection ---

void CollectItem::onCreate() {
    itself->onClick = {this, [this] { panel_->showSelect(*info_); }};
}

void CollectItem::show(const hero_collect_info* row) {
    info_ = row;
    auto* face = HeroConstants::getHeroInfo(row->icon);
    icon->set(face ? "head_" + face->model : std::to_string(row->icon));
    ring->set("fettersring" + std::to_string(row->appraise));
    nameTxt->set(ItemConstants::getColorNameByQuality(row->name, row->appraise));
    refresh();
}

void CollectItem::refresh() {
    auto& book = Data->of<CollectData>();
    done->setActive(book.isDone(*info_));
    tipNum->show(book.canTip(*info_));
}

void CollectItem::seal() {
    done->setActive(true);
    process().tween(done->node(), Motion::Scale, Vec2{3, 3}, Vec2{1, 1}, .2f).with(Ease::In);
    process().sound().effect("dagu");
}

void CollectItem::mark(bool on) {
    select->setActive(on);
    if (on) tipNum->hide();
}

// --- a place for a card ---

void CollectHeroItem::onCreate() { itself->onClick = {this, &CollectHeroItem::tap}; }

void CollectHeroItem::show(const std::string& cardId, int collection, int position) {
    info = ItemInfo::createItemInfoByBaseId(cardId, 1);
    id = collection;
    pos = position;
    auto* who = info.hero();
    plate->dress.look = "quality:" + std::to_string(who ? who->appraise : 1);
    plate->touch();
    hero->show(who ? who->model : "");
    major->set(who ? HeroConstants::getMajor(*who) : "");
    nameTxt->set(who ? HeroConstants::getHeroName(*who) : "");
    setActive(true);
    refresh();
}

void CollectHeroItem::refresh() {
    moves->stop();
    card->flash = 0;
    has_ = Data->of<CollectData>().checkHas(id, pos);
    const bool held = !has_ && Data->bag->getItemCount(info.sysid) > 0, missing = !has_ && !held;
    mask1->setActive(held);
    heroNameTxt->setActive(held);
    plate->setActive(!missing);
    for (auto& c : corner) {
        c->setActive(has_);
        c->node().alpha = 1;
        c->node().scale = {1, 1};
    }
    card->turn = held ? 6 : 0;
    card->scale = held ? Vec2{1.05f, 1.05f} : Vec2{1, 1};
    card->shift = held ? Vec2{2, 10} : Vec2{};
    hero->model->node().tint = missing ? Color{24, 28, 60} : Color{255, 255, 255};
    hero->shadow->setActive(!missing);
    node().depth = held ? 1 : 0; // a hovering card covers its neighbours
}

void CollectHeroItem::settle() { // the card rises, turns upright and drops; then the corners hold it
    refresh();
    Moves::Rows rows{{card, Motion::Turn, 6, 0, .2f}, {card, Motion::Shift, Vec2{2, 10}, Vec2{0, 34}, .2f},
        {card, Motion::Scale, Vec2{1.05f, 1.05f}, Vec2{1.14f, 1.14f}, .2f},
        {card, Motion::Shift, {}, Vec2{}, .1f, .2f, Ease::In},
        {card, Motion::Scale, {}, Vec2{1, 1}, .1f, .2f, Ease::In}};
    float late = .3f;
    for (auto& c : corner) {
        rows.push_back({c, Motion::Alpha, 0, 1, .05f, late});
        rows.push_back({c, Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, .1f, late});
        late += .05f;
    }
    rows.push_back({card, Motion::Flash, {}, .6f, .04f, .28f});
    rows.push_back({card, Motion::Flash, {}, 0, .3f, .32f});
    moves->play(std::move(rows));
    process().sound().effect("page");
}

void CollectHeroItem::shine(float delay) {
    moves->play({{card, Motion::Flash, {}, .45f, .06f, delay}, {card, Motion::Flash, {}, 0, .3f, delay + .06f}});
}

void CollectHeroItem::tap() {
    if (!has_ && !mask1->isActive()) return;
    auto set = [this, type = has_ ? Out : In, collection = id, place = pos] { panel_->set(type, collection, place); };
    const std::string card = ItemConstants::getColorNameByQuality(info);
    // Who puts many cards into the book can tick "don't ask again".
    if (!has_) return confirmSpend("CollectCard", tr("CollectHeroItem.Dialog1", card), {this, set});
    confirm(tr("CollectHeroItem.Dialog", card), {this, set});
}

// --- a reward of the chapter ---

void CollectChest::show(const hero_collect_reward& tier) {
    auto& book = Data->of<CollectData>();
    const bool paid = book.isPaid(tier.chapter, tier.num), open = book.canReward(tier.chapter, tier.num);
    setActive(true);
    countTxt->set(std::to_string(tier.num));
    rays->setActive(open);
    taken->setActive(paid);
    chest->grey = paid;
    chest->node().tint = open || paid ? Color{255, 255, 255} : Color{150, 150, 160};
    chest->node().scale = open ? Vec2{1.25f, 1.25f} : Vec2{1, 1};
}

// --- the book ---

void CollectPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("CollectPanel.str"));
    btn.onChange = {this, [this](int tab) {
                        btn.dot(tab, 0);
                        showTypeList(tab + 1, Plain);
                    }};
    for (auto& chapter : Cache->of<DungeonTables>().HeroCollectChapterList)
        if (chapter.chapter_id >= 1 && chapter.chapter_id <= int(btn.size()))
            btn[size_t(chapter.chapter_id - 1)].node().at("Label").need<Label>().set(chapter.chapter_name);
    awardBtn->onClick = {this, [this] {
                             if (!selectInfo) return Tip->show(tr("CollectPanel.noCards"));
                             main->dungeons->showCollectRewardPanel(selectInfo->chapter);
                         }};
    battleBtn->onClick = {this, [this] { collectBattlePanel->setActive(true); }};
}

void CollectPanel::onEnable() {
    collectBattlePanel->setActive(false);
    btn.choose(0);
    selectInfo = nullptr;
    for (size_t i = 1; i < btn.size(); ++i)
        btn[i].node().setActive(false);
    findCandidates(); // as far as the login has told
    showTypeList(1, WithTips);
    showCombo();
}

void CollectPanel::onDisable() {
    if (Data) Data->of<CollectData>().collectTip.update(0);
}

static int tabOf(int quality) { return quality <= 3 ? 1 : quality >= 6 ? 4 : quality - 2; }

void CollectPanel::openAt(int collection) { wanted_ = Cache->HeroCollectInfoList[collection]; }

void CollectPanel::onInfo(const Message& msg) {
    auto& book = Data->of<CollectData>();
    book.initData(msg.data());
    book.init();
    findCandidates();
    if (auto* page = std::exchange(wanted_, nullptr)) {
        btn.choose(tabOf(page->appraise) - 1);
        selectInfo = page;
    }
    showTypeList(btn.chosen() + 1, WithTips);
}

void CollectPanel::onPaid(const Message& msg) {
    Data->of<CollectData>().paid(msg.data()["id"].number(), msg.data()["num"].number());
    findCandidates(); // it may have brought a card
    showTypeList(btn.chosen() + 1, WithTips);
}

void CollectPanel::findCandidates() {
    candidates.clear();
    auto add = [this](int id) {
        if (!std::ranges::count(candidates, id)) candidates.push_back(id);
    };
    for (auto& card : Data->bag->getItemByType(ItemInfo::TypeHero))
        for (auto& id : StringUtil::Split(Cache->HeroCollectInfoIndexsList(card->sysid), ','))
            add(toNumber(id));
    for (auto& [id, collection] : Data->of<CollectData>().collectList)
        add(id);
}

void CollectPanel::showTypeList(int type, Pass pass) {
    std::vector<const hero_collect_info*> rows;
    for (int id : candidates) {
        auto* row = Cache->HeroCollectInfoList[id];
        if (!row) continue;
        if (tabOf(row->appraise) == type) rows.push_back(row);
        if (pass == Plain || row->chapter < 1 || row->chapter > int(btn.size())) continue;
        btn[size_t(row->chapter - 1)].node().setActive(true);
        if (row->chapter != type && Data->of<CollectData>().canTip(*row)) btn.dot(row->chapter - 1, 1);
    }
    const hero_collect_info* before = std::ranges::count(rows, selectInfo) ? selectInfo : nullptr;
    selectInfo = nullptr;
    collectlist->fill(rows);
    for (auto& place : hero)
        place->setActive(false);
    const bool any = !rows.empty();
    emptyTxt->setActive(!any);
    for (auto* label : {&nameTxt, &descTxt, &effectTxt, &rateTxt})
        (*label)->set("");
    cpiTxt->setActive(any);
    if (any) showSelect(before ? *before : *rows.front());
    showAwards();
}

CollectItem* CollectPanel::rowOf(const hero_collect_info* info) const {
    return collectlist->find([info](auto& row) { return &row.info() == info; });
}

void CollectPanel::showSelect(const hero_collect_info& info) {
    if (auto* row = selectInfo ? rowOf(selectInfo) : nullptr) {
        row->mark(false);
        row->refresh();
    }
    selectInfo = &info;
    if (auto* row = rowOf(&info)) row->mark(true);
    nameTxt->set(ItemConstants::getColorNameByQuality(info.name, info.appraise));
    descTxt->set(info.desc);
    showHeroes();
    showEffect();
    showCpi(false);
}

// Two or three cards in a row are large, four are smaller.
void CollectPanel::showHeroes() {
    auto cards = StringUtil::Split(selectInfo->req_item, ',');
    const size_t count = std::min(cards.size(), hero.size()), each = count <= 4 ? 2 : count <= 6 ? 3 : 4;
    const float room = 448, size = each < 4 ? 1 : .76f;
    constexpr Vec2 middle{71, 116};
    const float apart = CollectHeroItem::whole.x * size + (each == 2 ? 44.f : 10.f);
    const Vec2 cell{std::min(room / float(each), apart), CollectHeroItem::whole.y * size + 10};
    for (size_t i = 0; i < hero.size(); ++i) {
        if (i >= count) {
            hero[i].setActive(false);
            continue;
        }
        Node& place = hero[i].node();
        place.moveTo(middle + inMiddle(i, count, cell, each));
        place.scale = {size, size};
        hero[i].show(cards[i], selectInfo->id, int(i));
    }
}

void CollectPanel::showEffect() {
    int placed = 0;
    for (auto& place : hero)
        placed += place->isActive() && place->has();
    std::string gives;
    for (auto& [name, value] : HeroConstants::getFightEffect(selectInfo->effect_value))
        gives += (gives.empty() ? "" : "、") + name + " +" + value;
    auto* count = Cache->of<DungeonTables>().HeroCollectCountList[selectInfo->req_num];
    effectTxt->set(tr("CollectPanel.showStr", gives));
    rateTxt->set(tr("CollectPanel.showStr1", placed, selectInfo->req_num, count ? count->rate(placed) : 0));
}

void CollectPanel::showCpi(bool counts) {
    auto& book = Data->of<CollectData>();
    const int each = selectInfo ? book.powerOf(selectInfo->chapter) : 0;
    const int power = each * int(Data->hero->fightList.size());
    cpiTxt->setActive(book.Init && selectInfo);
    counts ? cpiTxt->showCount(power) : cpiTxt->set(std::to_string(power));
}

void CollectPanel::showAwards() {
    auto& book = Data->of<CollectData>();
    const int chapter = selectInfo ? selectInfo->chapter : btn.chosen() + 1, has = book.countOf(chapter);
    auto* row = Cache->of<DungeonTables>().HeroCollectChapterList[chapter];
    perTxt->set(tr("CollectPanel.perTxt", row ? row->chapter_name : "", has));
    awardTip->show(selectInfo && book.canReward(chapter));
    const auto tiers = CollectData::rewardsOf(chapter);
    filled_ = 0;
    for (size_t i = 0; i < chest.size(); ++i) { // each chest has an equal part of the bar
        if (i >= tiers.size()) {
            chest[i].setActive(false);
            continue;
        }
        chest[i].show(*tiers[i]);
        const int from = i ? tiers[i - 1]->num : 0, to = tiers[i]->num;
        if (to > from) filled_ += std::clamp(float(has - from) / float(to - from), 0.f, 1.f);
    }
    filled_ /= float(std::clamp<size_t>(tiers.size(), 1, chest.size()));
    fillBar();
}

void CollectPanel::fillBar() {
    per->held = filled_;
    per->gained = 0;
}

void CollectPanel::showCombo() { // shows the best combo
    const combine_skill_info* best = nullptr;
    auto rank = [](const combine_skill_info& info) {
        auto has = CollectBattleItem::count(info);
        return std::tuple(has.owned == info.req_num, has.owned, has.near, info.appraise);
    };
    for (auto& info : Cache->CombineSkillInfoList)
        if (!best || rank(info) > rank(*best)) best = &info;
    combo->setActive(best);
    if (best) combo->show(*best, 0);
}

void CollectPanel::set(int type, int id, int pos) {
    Socket->AskInTurn(CMD.Collect_set, {{"type", type}, {"id", id}, {"pos", pos}},
        {this, [this, pos, type](const Message& msg) { onSet(msg, pos, type); }});
}

void CollectPanel::onSet(const Message& msg, int pos, int type) {
    const int id = msg.data()["id"].number();
    auto* changed = Cache->HeroCollectInfoList[id];
    auto& book = Data->of<CollectData>();
    const bool wasDone = changed && book.isDone(*changed);
    book.placed(msg.data());
    if (!selectInfo || !changed) return;
    if (auto* row = rowOf(changed)) {
        row->refresh();
        if (changed == selectInfo) row->mark(true);
        if (!wasDone && book.isDone(*changed)) row->seal();
    }
    for (auto& place : hero)
        if (place->isActive()) place->refresh();
    if (changed == selectInfo && type == In && size_t(pos) < hero.size()) hero[size_t(pos)].settle();
    for (size_t i = 0; type == In && i < hero.size(); ++i)
        if (int(i) != pos && hero[i].isActive() && hero[i].has()) hero[i].shine(.4f + .08f * float(i));
    showEffect();
    const float before = per->held;
    showAwards();
    if (filled_ > before) { // the bar moves a little later, when the player has seen the card
        per->held = before;
        per->gained = filled_ - before;
        invoke(.8f, &CollectPanel::fillBar);
    }
    showCpi(true);
}
