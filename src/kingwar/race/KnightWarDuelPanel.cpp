#include "kingwar/race/KnightWarDuelPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "kingwar/KingWarTables.h"
#include "kingwar/KnightWarPanel.h"
#include "pieces/people/BaseAvatar.h"

// --- positions ---

static constexpr float boxes = 246, apart = 92;      // half the distance of the two rows; distance between boxes
static constexpr float matchesAt[] = {140, 104, 68}; // distances from the middle
static constexpr float upperStand = 136, lowerStand = -154;

static Vec2 boxAt(int place) { return {place < 8 ? -boxes : boxes, 382 - apart * float(place % 8)}; }

static Bracket::Plan theatrePlan() {
    Bracket::Plan plan;
    for (int i = 0; i < Bracket::places; ++i)
        plan.from[size_t(i)] = {i < 8 ? -170.f : 170.f, boxAt(i).y};
    for (size_t round = 0; round < Bracket::rounds; ++round)
        for (int i = 0, many = 8 >> round; i < many; ++i) {
            auto height = [&](int from) {
                return round ? plan.matches[round - 1][size_t(from)].y : plan.from[size_t(from)].y;
            };
            const float x = matchesAt[round];
            plan.matches[round].push_back({i < many / 2 ? -x : x, (height(i * 2) + height(i * 2 + 1)) / 2});
        }
    plan.margin = {16, 16};
    plan.line = [](const Bracket::Line& line) {
        return "warLine" + std::to_string(int(line.way) + (line.up ? 10 : 0));
    };
    plan.match = [](const Bracket::Line& line, bool watched) {
        return "warSeal" + std::to_string(!watched                     ? 0
                                          : line.way == Bracket::Own   ? 2
                                          : line.way == Bracket::Rival ? 3
                                                                       : 1);
    };
    plan.rivals = true;
    return plan;
}

void KnightWarDuelPanel::onCreate() {
    bracket->place(theatrePlan());
    for (int place = 0; place < Bracket::places; ++place)
        player(place).node().moveTo(boxAt(place));
    const float from = bracket->at(2, 0).y;
    for (size_t i = 0; i < last.size(); ++i) {
        const float to = i ? lowerStand - 20 : upperStand - 20;
        last[i].node().moveTo({i ? matchesAt[2] : -matchesAt[2], (from + to) / 2});
        last[i].node().size = {32, std::abs(from - to) + 32};
    }
    winners->scale = {1.45f, 1.45f}; // so that its places fall on both stands
    introduceBtn->onClick = {this, [this] {
                                 const char* rules = type == KingWarData::EmperorRace ? "KnightWarDuelPanel.descTxt1"
                                                                                      : "KnightWarDuelPanel.descTxt";
                                 notice(tr(rules), {}, {.title = tr("KnightWarDuelPanel.introduceBtn")});
                             }};
    emperorBtn->onClick = {this, [this] { knightWarPanel->askLog(); }};
    card->onTake = {this, [this] {
                        if (!selectPlayer || !selectPlayer->menuShow() || !card->give()) return;
                        selectPlayer->hideMenu();
                        playOn(selectPlayer->info());
                    }};
    rankRewardBtn->onClick = {this, &KnightWarDuelPanel::showRewards};
    likeBtn->onClick = {this, &KnightWarDuelPanel::like};
}

KnightWarDuelPlayer& KnightWarDuelPanel::player(int place) const {
    return place < 8 ? leftList[size_t(place)] : rightList[size_t(place) - 8];
}

int KnightWarDuelPanel::placeOf(std::string_view uid) const {
    auto& war = Data->of<KingWarData>();
    if (uid.empty() || !war.race) return -1;
    auto& all = war.race->list;
    auto found = std::ranges::find(all, uid, &KingWarData::RaceMemberInfo::uid);
    return found == all.end() ? -1 : int(found - all.begin());
}

// --- messages of the server ---

void KnightWarDuelPanel::open(int race) {
    if (std::exchange(type, race) != race) Data->of<KingWarData>().race.reset(); // the other race has other racers
    show();
    if (isActive()) ask();
    setActive(true);
}

void KnightWarDuelPanel::onDisable() { news->finish(); }

void KnightWarDuelPanel::ask() {
    if (type == KingWarData::AreaRace) Socket->Send(CMD.KingWar_getRaceInfo);
    if (type == KingWarData::EmperorRace) Socket->Send(CMD.KingWar_getEmperorRaceInfo);
}

// Preference with the round of the race that the player has seen last.
static std::string lookKey(int race) { return Services::Data->role->key("kingwar" + std::to_string(race)); }

void KnightWarDuelPanel::onRaceInfo(int race, const Message& msg) {
    if (race != type) return;
    news->finish();
    auto& kingwar = Data->of<KingWarData>();
    kingwar.initRaceInfo(msg.data());
    auto& preferences = process().preferences();
    const std::string war = std::to_string(round()) + ":";
    const std::string before = preferences.text(lookKey(type));
    preferences.set(lookKey(type), war + std::to_string(step()));
    const int seen = before.starts_with(war) ? toNumber(before.substr(war.size())) : step();
    if (seen < step()) return showNews(seen);
    show();
}

int KnightWarDuelPanel::step() const {
    auto& war = Data->of<KingWarData>();
    return war.race ? std::clamp(war.race->step, 0, 4) : 0;
}

int KnightWarDuelPanel::round() const {
    auto& war = Data->of<KingWarData>();
    const bool last = step() == 4 && war.nextRound(type, 3) > Data->role->now();
    return war.round - int(last);
}

void KnightWarDuelPanel::show() {
    shown_ = step();
    IsInWar = placeOf(Data->role->uid.get()) >= 0;
    showRacers();
    showFinal();
    showHead();
    showEvent();
    showCard();
}

// --- the racers ---

static std::vector<Bracket::Match> matchesOf(const std::vector<KingWarData::RaceRaceInfo>& races) {
    std::vector<Bracket::Match> all;
    for (auto& race : races)
        all.push_back({!race.uid.empty(), race.winner != 0, race.combatid});
    return all;
}

void KnightWarDuelPanel::showRacers() {
    Bracket::Rounds rounds;
    auto& war = Data->of<KingWarData>();
    for (int round = 0; war.race && round < std::min(shown_, int(Bracket::rounds)); ++round)
        rounds[size_t(round)] = matchesOf(war.race->raceList[size_t(round)]);
    bracket->show(rounds, placeOf(Data->role->uid.get()));

    for (int place = 0; place < Bracket::places; ++place) {
        auto& box = player(place);
        if (!war.race || size_t(place) >= war.race->list.size()) {
            box.showNone(tr("KnightWarDuelPlayer.open"));
            continue;
        }
        box.show(war.race->list[size_t(place)], bracket->out(place)       ? KnightWarDuelPlayer::Out
                                                : place == bracket->own() ? KnightWarDuelPlayer::Own
                                                                          : KnightWarDuelPlayer::In);
        box.cardBtn->enable(IsInWar, tr("KnightWarDuelPanel.looksOn"));
    }
}

void KnightWarDuelPanel::showFinal() {
    auto& war = Data->of<KingWarData>();
    const KingWarData::RaceRaceInfo final =
        shown_ >= 4 && !war.race->raceList[3].empty() ? war.race->raceList[3][0] : KingWarData::RaceRaceInfo();
    const bool crowned = !final.uid.empty();
    winSign->setActive(false);
    for (size_t half = 0; half < 2; ++half) {
        KnightWarFinalist& stand = half ? *rightTeam : *leftTeam;
        const int who = bracket->winner(2, int(half));
        const int way = who < 0 ? Bracket::Open : who == bracket->own() ? Bracket::Own : Bracket::Rival;
        last[half].set("warLine" + std::to_string(way + (half ? 0 : 10)));
        if (who < 0) {
            stand.showNone(tr("KnightWarDuelPlayer.open"));
            continue;
        }
        auto racer = war.race->list[size_t(who)];
        const bool won = crowned && racer.uid == final.uid;
        if (won) racer.mod = wearing(racer.mod, Headwear::Crown);
        stand.show(racer, who == bracket->own() ? KnightWarDuelPlayer::Own : KnightWarDuelPlayer::Rival);
        stand.cardBtn->enable(IsInWar, tr("KnightWarDuelPanel.looksOn"));
        stand.avatar->model->play(won ? "cheer" : crowned ? "lie" : "stand");
        if (!won) continue;
        const bool emperors = type == KingWarData::EmperorRace;
        winSign->node().moveTo({0, half ? (emperors ? -97.f : -103.f) : (emperors ? 103.f : 97.f)});
        winSign->setActive(true);
    }
    crown->setActive(!crowned);
    duel->setActive(!crowned);
    const auto next = bracket->next();
    const float size = next ? .7f : 1;
    duel->node().moveTo(next.value_or(Vec2{0, 22}));
    duel->node().scale = {size, size};
    redPlay->setActive(crowned);
    redPlay->node().need<Sprite>().set(final.combatid.empty() ? "warSeal0" : "warSeal2");
    redPlay->show(final.combatid);
}

void KnightWarDuelPanel::showHead() {
    const bool emperors = type == KingWarData::EmperorRace;
    auto& war = Data->of<KingWarData>();
    auto& race = war.race;
    const bool known = race || emperors;
    landSp->set(emperors ? "Competition" : race ? "Division" + std::to_string(race->areaid) : "");
    if (emperors)
        nameTxt->set(tr("KnightWarDuelPanel.emperors"));
    else if (race)
        nameTxt->set(
            KingWarData::getColorByStar(race->star) + tr("KnightWarDuelPanel.nameTxt", race->name, race->star));
    nameTxt->setActive(known);
    const bool awaits = emperors && race && race->list.empty(); // the racers for the crown are not known yet
    const bool won =
        race && shown_ == 4 && !race->raceList[3].empty() && race->raceList[3][0].uid == Data->role->uid.get();
    const std::string state = awaits            ? "KnightWarDuelPanel.awaits"
                              : won && emperors ? "KnightWarDuelPanel.emperor"
                              : won             ? "KnightWarDuelPanel.elector"
                                                : "KnightWarDuelPanel.step" + std::to_string(shown_);
    roundTxt->set(tr("KnightWarDuelPanel.roundTxt", round(), tr(state)));
    const int64_t next = race ? war.nextRound(type, step()) : 0;
    nextTxt->setActive(next);
    if (next) nextTxt->askAt(next, {this, &KnightWarDuelPanel::ask});
    const int agree = emperors && race && shown_ == step() ? race->agree : 0;
    likeBtn->setActive(agree != 0);
    likeBtn->enable(agree == 1, tr("KnightWarDuelPanel.liked"));
}

void KnightWarDuelPanel::like() {
    auto liked = [this](const Message&) {
        auto& war = Data->of<KingWarData>();
        if (!war.race) return;
        war.race->agree = 2;
        showHead();
        main->role->fly("goodmark", 6, winSign->node(), &likeBtn->node());
    };
    Socket->Ask(CMD.KingWar_agree, {}, {this, liked});
}

// Starts from the state that the player has seen last. Then the lines light up, beaten racers fall asleep, and the
// finalists step forward.
void KnightWarDuelPanel::showNews(int from) {
    const int to = step();
    show();
    shown_ = from;
    showRacers();
    showFinal();
    showHead();
    auto shine = [this, from, to] {
        shown_ = to;
        showRacers();
        for (int round = from; round < std::min(to, int(Bracket::rounds)); ++round) {
            auto& all = bracket->lines(round);
            for (size_t i = 0; i < all.size(); ++i)
                if (bracket->lineOf(round, int(i)).way >= Bracket::Won)
                    process().tween(all[i].node(), Motion::Alpha, 0, 1, .6f).with(Ease::InOut);
        }
    };
    news->play({}).after(.3f, {this, shine}).after(.6f, {this, [this] {
                                                             const bool stood = !leftTeam->uid().empty();
                                                             showFinal();
                                                             showHead();
                                                             if (!stood && !leftTeam->uid().empty()) stepForward();
                                                             if (winSign->isActive()) crownWinner();
                                                         }});
}

void KnightWarDuelPanel::stepForward() {
    for (auto* finalist : {leftTeam.get(), rightTeam.get()})
        if (!finalist->uid().empty())
            process().tween(finalist->avatar->node(), Motion::Shift, Vec2{0, 150}, Vec2{}, .4f).with(Ease::OutBack);
}

void KnightWarDuelPanel::crownWinner() {
    process().tween(winSign->node(), Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .3f).with(Ease::OutBack);
    SoundUtils::PlaySFX(SoundUtils::levelup);
}

// --- the menu of a racer ---

void KnightWarDuelPanel::select(KnightWarDuelPlayer& player) {
    if (card->give()) return playOn(player.info());
    if (selectPlayer && selectPlayer.get() != &player && selectPlayer->menuShow()) selectPlayer->hideMenu();
    selectPlayer = &player;
    player.menuShow() ? player.hideMenu() : player.showMenu();
}

void KnightWarDuelPanel::playOn(const KingWarData::RaceMemberInfo& racer) {
    auto& war = Data->of<KingWarData>();
    auto* now = war.race ? war.race->member(racer.uid) : nullptr;
    if (now) cardOKPanel->show(*now, type);
}

std::vector<int64_t> KnightWarDuelPanel::heldCards() const {
    auto& war = Data->of<KingWarData>();
    return war.race ? war.race->cards : std::vector<int64_t>();
}

const kingwar_card* KnightWarDuelPanel::held() const {
    const auto cards = heldCards();
    return cards.empty() ? nullptr : Cache->of<KingWarTables>().KingwarCardList[int(cards.front())];
}

void KnightWarDuelPanel::onCardInfo(int race, const Message& msg) {
    Json data = msg.data();
    auto& now = Data->of<KingWarData>().race;
    if (race != type || !now) return; // only the race shown is updated; the other one is asked for when it opens
    now->cards = msg.as<decltype(now->cards)>("cards");
    std::erase_if(now->events, [&](auto& event) { return event.id == data["evid"].number(); });
    showEvent();
    showCard();
    auto* racer = now->member(data["uid"].text());
    auto* played = Cache->of<KingWarTables>().KingwarCardList[data["cardid"].number()];
    if (racer) {
        racer->good = data["good"].number();
        racer->bad = data["bad"].number();
    }
    if (!played) return;
    Tip->show((played->bad() ? "[FF0000]" : "[00FF00]") + played->effect());
    if (racer) throwCard(*racer, *played);
}

// The card flies to the racer, who is shaken by a bad card and pleased by a good one.
void KnightWarDuelPanel::throwCard(const KingWarData::RaceMemberInfo& racer, const kingwar_card& played) {
    std::vector<KnightWarDuelPlayer*> seen; // a finalist is shown twice
    const int place = placeOf(racer.uid);
    if (place >= 0) seen.push_back(&player(place));
    for (KnightWarDuelPlayer* finalist : {(KnightWarDuelPlayer*)leftTeam.get(), (KnightWarDuelPlayer*)rightTeam.get()})
        if (finalist->uid() == racer.uid) seen.push_back(finalist);
    if (seen.empty()) return;
    const Vec2 from = card->node().pos(), to = seen.back()->node().pos() + Vec2{0, 30}, middle = (from + to) * .5f;
    const float side = middle.x < 0 ? -1.f : 1.f;
    const Vec2 over = middle + Vec2{side * 70, 40};
    thrownCard->set(played.face());
    thrown->node().alpha = 1;
    thrown->setActive(true);
    auto arrive = [this, seen, racer, bad = played.bad()] {
        for (auto* one : seen) {
            one->showCounts(racer);
            auto& count = bad ? one->badTxt : one->goodTxt;
            process().tween(count->node(), Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, .35f).with(Ease::OutBack);
            if (bad)
                process().tween(one->avatar->node(), Motion::Flash, .7f, 0, .3f);
            else
                one->avatar->showEmotion(BaseAvatar::Love);
        }
        SoundUtils::PlaySFX(SoundUtils::dingdong);
    };
    thrown
        ->play({{thrown, Motion::Place, from, over, .25f, 0, Ease::In}, {thrown, Motion::Turn, 0, side * 180, .25f},
            {thrown, Motion::Scale, Vec2{1, 1}, Vec2{.7f, .7f}, .25f}})
        .then({{thrown, Motion::Place, over, to, .25f}, {thrown, Motion::Turn, side * 180, side * 360, .25f},
            {thrown, Motion::Scale, Vec2{.7f, .7f}, Vec2{.5f, .5f}, .25f}})
        .then({this, arrive})
        .together({{thrown, Motion::Alpha, 1, 0, .35f, .2f}});
}

// --- the player's cards and events ---

void KnightWarDuelPanel::showEvent() {
    auto& war = Data->of<KingWarData>();
    const auto events = war.race ? war.race->events : std::vector<KingWarData::RaceEventInfo>();
    scrollView->show(events);
    auto isShown = [this](auto& event) { return event.id == eventPanel->id(); };
    if (std::ranges::none_of(events, isShown)) eventPanel->setActive(false); // it has ended with its race
    eventTxt->setActive(IsInWar || !events.empty()); // nobody plays cards on those who only watch
    eventTxt->set(
        events.empty() ? tr("KnightWarDuelPanel.eventTxt.none") : tr("KnightWarDuelPanel.eventTxt", events.size()));
}

void KnightWarDuelPanel::openEvent(int id) {
    auto opened = [this, race = type](const Message& msg) {
        if (race != type || !isActive()) return; // the player has left
        eventPanel->show(msg.as<KingWarData::RaceEventDetail>());
    };
    Socket->AskNewest(CMD.KingWar_event, {{"type", type}, {"id", id}}, {this, opened});
}

void KnightWarDuelPanel::removeEvent(int race, int id) {
    auto& war = Data->of<KingWarData>();
    if (race != type || !war.race) return;
    std::erase_if(war.race->events, [id](auto& event) { return event.id == id; });
    showEvent();
}

void KnightWarDuelPanel::showCard() {
    const auto cards = heldCards();
    card->setActive(IsInWar);
    restTxt->setActive(IsInWar);
    card->show(held());
    restTxt->set(tr("KnightWarDuelPanel.restTxt", StringUtil::inked(!cards.empty(), std::to_string(cards.size()))));
}

void KnightWarDuelPanel::showRewards() {
    auto open = [this] {
        auto& war = Data->of<KingWarData>();
        auto* own = war.race ? war.race->member(Data->role->uid.get()) : nullptr;
        rewardPanel->show(type, own ? own->rank : 0);
    };
    if (Data->of<KingWarData>().landres) return open();
    auto told = [this, open](const Message& msg) {
        Data->of<KingWarData>().landres = msg.as<KingWarData::LandRes>();
        if (isActive()) open();
    };
    Socket->Ask(CMD.KingWar_getLandRes, {}, {this, told});
}
