#include "arena/ladder/ArenaPanel.h"
#include "arena/ArenaHub.h"
#include "arena/ladder/LadderTables.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/RenewHours.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/TownHub.h"

ArenaPlayerItem& ArenaPanel::place(int rank) const {
    const size_t i = size_t(rank) - 1;
    return i < player.size() ? player[i] : losePlayer[i - player.size()];
}

void ArenaPanel::onCreate() {
    for (int rank = 1; rank <= LadderData::places; ++rank)
        place(rank).itself->onClick = {this, [this, rank] { select(rank); }};
    titleTxt->set(tr("ArenaPanel.titleTxt.none"));
    showMembers(); // nobody is known yet, so the places are empty
    card->show(nullptr);
    card->onTake = {this, [this] {
                        if (!menu->active() || !card->give()) return;
                        cardOKPanel->show(chosen_);
                        closeMenu();
                    }};
    ground->sound = "";
    ground->onClick = {this, [this] {
                           card->give(); // to nobody
                           closeMenu();
                       }};
    cover->sound = "";
    cover->onClick = {this, &ArenaPanel::endNews};
    Tooltip::explain(*tipBtn, tr("ArenaPanel.tipBtn.pressTxt"));
    hisBtn->onClick = {this, [this] { replayPanel->setActive(true); }};
    cardListBtn->onClick = {this, [this] { arenaCardListPanel->setActive(true); }};
    settlement->onOpen = {this, [] {
                              if (Data->of<LadderData>().Init) main->arena->showAwardPanel(1);
                          }};
    settlement->claimBtn->onClick = {this, [] { Socket->Ask(CMD.Ladder_reward); }};
    settlement->onHour = {this, &ArenaPanel::ask};
    cd->offer({DiamondsTip::ArenaCD, "ArenaPanel.cdBtn.DiamondsDialog", priceOf("ladder_clearcd_cost")},
        {this, &ArenaPanel::clearCooldown});

    atkBtn->calm = true; // it comes where the last fight was left
    atkBtn->onClick = {this, &ArenaPanel::attack};
    lookBtn->onClick = {this, [this] {
                            main->town->showPlayerInfoPanel(chosen_.id);
                            closeMenu();
                        }};
    cardBtn->onClick = {this, [this] {
                            cardOKPanel->show(chosen_);
                            closeMenu();
                        }};
}

void ArenaPanel::onEnable() {
    closeMenu();
    card->setActive(!GlobalTools::current().isReviewBuild);
    from_ = 0;
    Data->role->ladder = 0;
    bindGuide();
    if (Data->of<LadderData>().Init) show();
}

void ArenaPanel::onDisable() {
    if (main) main->arena->left(main->inBattle());
    cancelInvokes();
    endNews();
}

void ArenaPanel::bindGuide() {
    auto& guide = *main->guide;
    auto won = [this] { // the game was closed after the fight: go on with the card
        const int own = ownPlace(), last = int(Data->of<LadderData>().members->size());
        if (own && own < last) main->guide->showGuide(1507);
    };
    guide.bindFinish(15003, {this, won});
    guide.bind(atkBtn, {15005});
    guide.bind(card->itself, {1507});
    guide.bindFinish(1507, {this, [this] { card->give(); }}); // back into the hand, as the next steps lead to the menu
    guide.bind(cardBtn, {15008});
    guide.bind(cardOKPanel->okBtn, {15009});
    guide.bind(list, {15011}, {}, GuideManager::UP, true);
    guide.bind(backBtn, {15012}, {}, GuideManager::DOWN);
}

// The lesson is about two others, to be fought and to get a card. The first stands above the player, as a place is won
// with the fight, and has less power, if anybody from the fifth place on has.
void ArenaPanel::bindPlaces() {
    constexpr int first = 5, neighbour = 6;
    const int own = ownPlace();
    auto weaker = [this](int rank) {
        auto* member = place(rank).member();
        return member && member->cpi < Data->role->cpi;
    };
    int rival = first;
    while (rival < own && !weaker(rival))
        ++rival;
    if (rival >= own) rival = first;
    auto& guide = *main->guide;
    if (own) guide.bind(place(own).itself, {15003}, {}, GuideManager::UP, true);
    guide.bind(place(rival).itself, {15004});
    guide.bind(place(own == neighbour ? rival : neighbour).itself, {15007});
}

// --- answers ---

void ArenaPanel::ask() { replies.ask(); }

void ArenaPanel::onInfo(const Message& msg) {
    endNews();
    auto& ladder = Data->of<LadderData>();
    ladder.init(msg.data());
    Data->role->ladder = 0; // 0: the player has seen the news
    const int from = ladder.lastLook().rank, now = ownPlace();
    if (from != now) from_ = 0;
    show();
    if (from && from != now && now) showMove(from);
    ladder.look({ladder.id, ladder.gid, now});
    if (ladder.change != 1) return;
    ladder.change = 0;
    arenaResultPanel->show();
}

void ArenaPanel::onCard(const Message& msg) {
    Data->of<LadderData>().init(msg.data());
    showCardInfo();
    ask();
}

void ArenaPanel::onReward(const Message&) {
    Data->of<LadderData>().reward = 1;
    showReward();
}

void ArenaPanel::onRank(const Message& msg) { rankPanel->show(msg.as<std::vector<LadderData::RankMember>>()); }

// --- places ---

void ArenaPanel::show() {
    showMembers();
    bindPlaces();
    showEvents();
    auto& ladder = Data->of<LadderData>();
    auto* division = Cache->of<LadderTables>().LadderList[ladder.id];
    titleTxt->set(tr("ArenaPanel.titleTxt", division ? division->name : "", ladder.gid));
    constexpr int highest = 7;
    restTxt->setActive(division && division->ladder_rank != highest);
    if (division) restTxt->set(tr("ArenaPanel.restTxt", division->up_num));
    titlebg->set("title" + std::to_string(ladder.id + 1));
    showReward();
    showCooldown();
    showCardInfo();
    cancelInvokes();
    invoke(1, &ArenaPanel::tick, 1);
}

int ArenaPanel::ownPlace() const {
    auto* self = Data->of<LadderData>().getMember(Data->role->uid.get());
    return self ? self->rank : 0;
}

void ArenaPanel::showMembers() {
    const LadderData::Member* at[LadderData::places + 1] = {};
    auto& ladder = Data->of<LadderData>();
    for (auto& member : ladder.members.get())
        at[member.rank] = &member;
    for (int rank = 1; rank <= LadderData::places; ++rank)
        place(rank).show(rank, at[rank]);
    movedTxt->setActive(false);
    climb->setActive(false);
    const int own = ownPlace();
    beam->setActive(own);
    if (own) moveLight(own, 0);
    if (own && from_) hangNews();
    if (!menu->active()) return;
    auto* chosen = ladder.getMember(chosen_.id);
    if (!chosen || chosen->rank != chosen_.rank) closeMenu();
}

void ArenaPanel::showEvents() {
    auto& events = Data->of<LadderData>().events.get();
    list->show(events);
    eventTxt->setActive(true);
    eventTxt->set(events.empty() ? tr("ArenaPanel.eventTxt.none") : tr("ArenaPanel.eventTxt", events.size()));
}

void ArenaPanel::showReward() {
    auto& ladder = Data->of<LadderData>();
    auto state = ladder.getCanReward() ? ClaimButton::Open : ladder.reward ? ClaimButton::Claimed : ClaimButton::NotYet;
    settlement->show("ladder_balance_time", state);
}

void ArenaPanel::tick() {
    showTired();
    if (Data->role->now() % 9 == 0) showTalkMsg();
    showUseTime();
}

void ArenaPanel::showTalkMsg() { place(process().chance.between(1, LadderData::places)).showTalk(); }

// --- changes since the last visit ---

int ArenaPanel::behind(int rank) const { // the depth right behind the player at this place
    return -1501 - int(place(rank).node().pos().y + ArenaPlayerItem::feet().y);
}

void ArenaPanel::moveLight(int rank, float seconds) { // moves the light to this place
    const Node& to = place(rank).node();
    const Vec2 at = to.pos() + ArenaPlayerItem::feet() + Vec2{0, beam->node().size.y / 2 - 24};
    beam->node().depth = behind(rank);
    process().tweenTo(beam->node(), Motion::Place, at, seconds).with(Ease::InOut);
}

void ArenaPanel::endNews() {
    while (news->playing()) // each part of the animation starts the next one
        news->finish();
}

// First everybody stands at their old places. Then the player changes places with the one who has that place now.
void ArenaPanel::showMove(int from) {
    if (from < 1 || from > LadderData::places) return;
    const int to = ownPlace();
    auto* other = place(from).member();
    const LadderData::Member me = *place(to).member(), they = other ? *other : LadderData::Member();
    from_ = from;
    place(from).show(from, &me);
    place(to).show(to, other ? &they : nullptr);
    moveLight(from, 0);
    cover->setActive(true);
    news->play({}).after(.4f, {this, [this, from] { leap(from); }}).after(.4f, {this, &ArenaPanel::tellMove});
}

void ArenaPanel::leap(int from) {
    const int to = ownPlace();
    auto &left = place(from), &mine = place(to);
    const bool alone = !mine.member();
    const LadderData::Member me = *left.member(), they = alone ? LadderData::Member() : *mine.member();
    mine.show(to, &me);
    left.show(from, alone ? nullptr : &they);
    mine.light(false);
    mine.rankTxt->set(std::to_string(from));
    mine.leapFrom(left, {this, [&mine] { mine.light(mine.isSelf()); }});
    if (!alone) left.leapFrom(mine, {});
    moveLight(to, .4f);
}

void ArenaPanel::tellMove() {
    const int from = from_, to = ownPlace();
    auto& mine = place(to);
    constexpr int counts = 6;
    for (int i = 1; i <= counts; ++i)
        news->after(.05f,
            {this, [&mine, shown = from + (to - from) * i / counts] { mine.rankTxt->set(std::to_string(shown)); }});
    const bool up = to < from;
    news->then({this, &ArenaPanel::hangNews})
        .together({{movedTxt, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .3f, 0, Ease::OutBack}});
    if (up)
        news->together({{climb, Motion::Shift, Vec2{0, -30}, Vec2{}, .3f}, {climb, Motion::Alpha, 0, 1, .3f}})
            .together({this, [] { SoundUtils::PlaySFX(SoundUtils::levelup); }});
    news->then({this, [this] { cover->setActive(false); }});
}

void ArenaPanel::hangNews() {
    const int to = ownPlace(), places = std::abs(from_ - to);
    const bool up = to < from_;
    const Vec2 foot = place(to).node().pos() + Vec2{0, -120};
    movedTxt->set(tr(up ? "ArenaPanel.movedTxt.up" : "ArenaPanel.movedTxt.down", places));
    movedTxt->node().dress.look = up ? "good" : "danger";
    movedTxt->node().moveTo(foot);
    movedTxt->setActive(true);
    climb->node().moveTo(foot);
    climb->setActive(up);
    auto& left = place(from_);
    left.lostTxt->set(tr("ArenaPanel.lostTxt", places));
    left.lostTxt->setActive(up && left.member());
}

// --- the menu of a player ---

void ArenaPanel::select(int rank) {
    auto* member = place(rank).member();
    const bool again = menu->active() && chosen_.rank == rank;
    closeMenu();
    if (!member || again) return;
    if (place(rank).isSelf()) return Tip->show(tr("ArenaPlayerItem.tip"));
    if (card->give()) return cardOKPanel->show(*member);
    chosen_ = *member;
    const Vec2 at = place(rank).node().pos();
    constexpr float side = 194;
    menu->moveTo({std::clamp(at.x, -side, side), at.y + (rank <= 12 ? -136 : 116)});
    lookBtn->enable(member->pc != 1);
    menu->setActive(true);
    if (!main->guide->isGuide()) process().tween(*menu, Motion::Scale, Vec2{}, Vec2{1, 1}, .1f);
}

void ArenaPanel::closeMenu() { menu->setActive(false); }

void ArenaPanel::attack() {
    Socket->Ask({CMD.Ladder_fight, CMD.Combat_complete}, {{"id", chosen_.id}});
    closeMenu();
}

void ArenaPanel::throwCard(const std::string& member, const played_card& played) {
    auto* target = Data->of<LadderData>().getMember(member);
    if (!target) return;
    const Vec2 to = place(target->rank).node().pos() + Vec2{0, 20};
    thrownCard->set(played.face());
    thrown->node().alpha = 1;
    thrown->setActive(true);
    thrown
        ->play({{thrown, Motion::Place, card->node().pos(), to, .45f, 0, Ease::InOut},
            {thrown, Motion::Scale, Vec2{1, 1}, Vec2{.34f, .34f}, .45f}, {thrown, Motion::Turn, 0, 360, .45f}})
        .then({{thrown, Motion::Scale, {}, Vec2{.7f, .7f}, .2f}, {thrown, Motion::Alpha, 1, 0, .25f}});
    SoundUtils::PlaySFX(SoundUtils::dingdong);
}

// --- cards on the table ---

void ArenaPanel::showCardInfo() {
    auto& ladder = Data->of<LadderData>();
    auto* now = ladder.nowCard();
    card->show(now);
    cardTxt->set(now ? now->name : "");
    restCardTxt->setActive(true);
    restCardTxt->set(tr("ArenaPanel.restCardTxt", ladder.cards->size(), Cache->setting("ladder_card_num")));
    showUseTime();
}

void ArenaPanel::showUseTime() {
    const int next = nextHour(Cache->setting("ladder_card_flush_time")), last = Cache->number("ladder_card_deadline");
    auto clock = [](int hour) { return StringUtil::timeFormat(hour * 3600., true); };
    useTimeTxt->set(next == 0            ? tr("ArenaPanel.useTimeTxt.state1", clock(last))
                    : hourOfDay() > last ? tr("ArenaPanel.useTimeTxt.state2")
                                         : tr("ArenaPanel.useTimeTxt.state3", clock(next)));
    const int before = std::exchange(lastHour_, next);
    if (before >= 0 && before != next && next != 0) ask(); // there are new cards
}

void ArenaPanel::showCooldown() {
    cd->show(Data->of<LadderData>().cd, {}, CountdownLabel::Minutes);
    showTired();
}

void ArenaPanel::showTired() { // the player can still fight during a short waiting time
    const bool tired = Data->of<LadderData>().cd - Data->role->now() > Cache->number("ladder_max_cdtime");
    cd->cdTxt->node().tint = tired ? Color{255, 120, 110} : Color{};
}

void ArenaPanel::clearCooldown() {
    auto cleared = [this](const Message&) {
        Data->of<LadderData>().cd = 0;
        showCooldown();
    };
    Socket->Ask(CMD.Ladder_clearcd, {}, {this, cleared});
}
