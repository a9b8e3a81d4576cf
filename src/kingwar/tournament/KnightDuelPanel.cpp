#include "kingwar/tournament/KnightDuelPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "knights/KnightData.h"
#include "pieces/people/BaseAvatar.h"

using RaceInfo = KnightDuelData::RaceInfo;

static std::string nameOr(const std::string& order, const char* open) {
    return order.empty() ? tr(open) : plain(order);
}

static int colorOf(const std::string& order) { // the colour of its badge; grey without an order
    constexpr int grey = 7;
    return order.empty() ? grey : KnightBadge::colorOf(order);
}

// --- an order with its tent ---

void DuelOrder::show(const std::string& order, State state) {
    badge->setActive(!order.empty());
    if (!order.empty()) badge->show(order);
    badge->node().alpha = state == Out ? .8f : 1;
    const int look = order.empty() || state == Out ? 10 : state == Own ? 20 : 0;
    tent->set("fairTent" + std::to_string(look + colorOf(order)));
    nameTxt->set(nameOr(order, "LandWarFirstPanel.shortTxt"));
    nameTxt->letters = state == Own ? "gold" : "white";
    nameTxt->node().alpha = order.empty() ? .7f : 1;
}

void DuelTeam::show(const std::string& order, bool own) {
    badge->show(order);
    badge->node().alpha = order.empty() ? .6f : 1; // a bare shield waits for each finalist
    nameTxt->set((own ? "[FFE27C]" : "[FFFFFF]") + nameOr(order, "LandWarFirstPanel.shortTxt"));
}

void DuelMember::show(const KnightDuelData::MemberInfo* member) {
    majorSp->setActive(member);
    nameTxt->node().alpha = member ? 1 : .55f;
    if (!member) return nameTxt->set(tr("KnightDuelPanel.nameTxt"));
    majorSp->set(HeroConstants::getMajor(member->weapon_type));
    nameTxt->set(HeroConstants::getHeroName(plain(member->name), member->quality));
}

// --- a rider ---

void DuelRider::mountUp(const std::string& model, int color, Side side) {
    color_ = color;
    side_ = side == Left ? -1.f : 1.f; // the pictures show riders who come from the right
    mount->set("fairMount" + std::to_string(color));
    cloth->set("fairCaparison" + std::to_string(color));
    avatar->show(holding(model, Tool::Nothing));
    avatar->shadow->setActive(false);
}

void DuelRider::sit(float high, float up) { // high: the rider's height; up: how far the horse lifts its cloth
    constexpr float size = .7f;             // so that the matches around the lists stay visible
    node().scale = {size * side_, size};
    mount->node().moveTo({0, -16});
    mount->node().turn = 0;
    cloth->node().moveTo({-2, -38 + up});
    avatar->standAt({6, -94}, high);
    avatar->model->node().turn = 0;
    lance->setActive(true);
    lance->node().moveTo({-96, -6});
    lance->node().turn = -3;
}

void DuelRider::charge() {
    sit(300, 0);
    lance->set("fairLance" + std::to_string(color_));
    avatar->model->play("charge");
}

void DuelRider::wins() {
    sit(300, 0);
    lance->set("fairLance" + std::to_string(color_ + 10));
    avatar->model->play("charge");
}

void DuelRider::falls() {
    sit(262, 34);
    lance->setActive(false);
    mount->node().turn = -10;
    avatar->standAt({30, 64}, 262);
    avatar->model->play("dead");
    avatar->model->node().turn = -46;
}

// --- positions ---

static constexpr float apart = 78; // distance between tents
static constexpr float heights[2][4] = {{300, 254, 218, 190},
    {-200, -152, -112, -76}}; // upper and lower half, by round

static Bracket::Plan fairPlan() {
    Bracket::Plan plan;
    auto placeOf = [](int half, int round, int i) {
        const float wide = float(1 << round); // distance between places of this round
        return Vec2{(float(i) * wide + (wide - 1) / 2 - 3.5f) * apart, heights[half][round]};
    };
    for (int i = 0; i < Bracket::places; ++i)
        plan.from[size_t(i)] = placeOf(i / 8, 0, i % 8);
    for (int round = 1; round <= Bracket::rounds; ++round)
        for (int i = 0, each = 8 >> round; i < each * 2; ++i)
            plan.matches[size_t(round) - 1].push_back(placeOf(i / each, round, i % each));
    plan.margin = {18, 26};
    plan.line = [](const Bracket::Line& line) {
        auto& races = Services::Data->of<KnightDuelData>().race1.get();
        const RaceInfo* first =
            line.who >= 0 && size_t(line.who) / 2 < races.size() ? &races[size_t(line.who) / 2] : nullptr;
        const int color = colorOf(!first ? "" : line.who % 2 ? first->right : first->left);
        const int went = line.way == Bracket::Own ? 20 : line.way >= Bracket::Won ? 10 : 0;
        return "fairGarland" + std::to_string(color + went + (line.up ? 100 : 0));
    };
    plan.match = [](const Bracket::Line& line, bool watched) {
        return "fairReplay" + std::to_string(!watched ? 0 : line.way == Bracket::Own ? 2 : 1);
    };
    return plan;
}

void KnightDuelPanel::onCreate() {
    bracket->place(fairPlan());
    for (int i = 0; i < 8; ++i) {
        const float x = (float(i) - 3.5f) * apart;
        upList[size_t(i)].node().moveTo({x, heights[0][0] + 62});
        downList[size_t(i)].node().moveTo({x, heights[1][0] - 50});
    }
    timeTxt->set(tr("KnightDuelPanel.timeTxt", Cache->setting("union_tournament_sign_time")));
    rewardTxt->set(tr("KnightDuelPanel.rewardTxt", Cache->setting("union_tournament_multi")));
    changeBtn->onClick = {this, [this] { changePanel->setActive(true); }};
    onceBtn->onClick = {this, [] { Socket->Ask(CMD.UnionRace_auto); }};
    boxBtn->onClick = {this, [this] {
                           Data->of<KnightDuelData>().reward = 0;
                           roundLight->hide();
                           awardPanel->setActive(true);
                       }};
    good1Btn->onClick = {this, [this] { like(*good1Btn, *leftRider); }};
    good2Btn->onClick = {this, [this] { like(*good2Btn, *rightRider); }};
    show();
    showMembers();
}

void KnightDuelPanel::onEnable() { Data->role->union_race.update(0); }

void KnightDuelPanel::onDisable() {
    cdTxt->stop();
    joust->finish();
}

void KnightDuelPanel::onInfo(const Message& msg) {
    auto& duel = Data->of<KnightDuelData>();
    duel.initData(msg.data());
    duel.initInfo(changePanel->isActive() ? KnightDuelData::Kept : KnightDuelData::Anew);
    showMembers();
    show();
}

void KnightDuelPanel::tellPicked(const Message& msg) {
    auto& duel = Data->of<KnightDuelData>();
    duel.initData(msg.data());
    duel.initInfo();
    checkSelectState();
    showMembers();
}

void KnightDuelPanel::onPicked(const Message& msg) { tellPicked(msg); }

void KnightDuelPanel::onAuto(const Message& msg) {
    Tip->show(tr("KnightDuelPanel.Tip2"));
    tellPicked(msg);
}

void KnightDuelPanel::show() {
    showBracket();
    showPairs();
    showFinal();
    showLists();
    showLikes();
    checkSelectState();
    showCdTime();
    roundLight->show(Data->of<KnightDuelData>().reward);
}

// --- the bracket ---

static std::vector<Bracket::Match> matchesOf(const std::vector<RaceInfo>& races) {
    std::vector<Bracket::Match> all;
    for (auto& race : races)
        all.push_back({race.done == 1, race.win != 0, race.combatid});
    return all;
}

void KnightDuelPanel::showBracket() {
    auto& duel = Data->of<KnightDuelData>();
    auto& races = duel.race1.get();
    int own = -1;
    for (size_t i = 0; i < races.size(); ++i)
        if (int self = races[i].self; self == 1 || self == 2) own = int(i) * 2 + self - 1;
    bracket->show({matchesOf(races), matchesOf(duel.race2), matchesOf(duel.race3)}, own);

    const RaceInfo last = duel.race4->empty() ? RaceInfo() : duel.race4->front();
    const std::string& champion = last.win ? last.right : last.left;
    for (int place = 0; place < Bracket::places; ++place) {
        auto& order = place < 8 ? upList[size_t(place)] : downList[size_t(place) - 8];
        const RaceInfo first = size_t(place) / 2 < races.size() ? races[size_t(place) / 2] : RaceInfo();
        const std::string& name = place % 2 ? first.right : first.left;
        const bool out = last.done == 1 ? name != champion : bracket->out(place);
        order.show(name, place == own ? DuelOrder::Own : out ? DuelOrder::Out : DuelOrder::In);
    }
}

// Pairs that have met already are marked by the pennants.
void KnightDuelPanel::showPairs() {
    for (auto& text : vsTxtList)
        text->setActive(false);
    auto tell = [this](const std::vector<RaceInfo>& races, size_t from, int round) {
        for (size_t i = 0; i < races.size(); ++i) {
            auto& race = races[i];
            if (race.done == 1) continue;
            Label& text = vsTxtList[from + i];
            text.set(tr("KnightDuelPanel.vs", nameOr(race.left, "KnightDuelPanel.value"),
                nameOr(race.right, "KnightDuelPanel.value")));
            const float half = i < races.size() / 2 ? 1.f : -1.f;
            text.node().moveTo(bracket->at(round, int(i)) + Vec2{0, half * 34});
            text.setActive(true);
        }
    };
    auto& duel = Data->of<KnightDuelData>();
    tell(duel.race2, 0, 1);
    tell(duel.race3, 4, 2);
}

void KnightDuelPanel::showFinal() {
    auto& duel = Data->of<KnightDuelData>();
    const RaceInfo last = duel.race4->empty() ? RaceInfo() : duel.race4->front();
    const bool done = last.done == 1;
    rightTeam->show(last.left, last.self == 1);
    leftTeam->show(last.right, last.self == 2);
    rightTeam->winSp->setActive(done && last.win == 0);
    leftTeam->winSp->setActive(done && last.win != 0);
    redPlay->setActive(done);
    redPlay->node().need<Sprite>().set("fairReplay" + std::to_string(last.combatid.empty() ? 0 : last.self ? 2 : 1));
    redPlay->show(last.combatid);
}

void KnightDuelPanel::showLikes() {
    auto& duel = Data->of<KnightDuelData>();
    const bool won = !duel.race5->empty() && !duel.race4->empty();
    const bool left = won && duel.race4->front().win != 0;
    good1Btn->setActive(won && left);
    good2Btn->setActive(won && !left);
    for (auto* flower : {&good1Btn, &good2Btn})
        (*flower)->enable(duel.agree == 1, tr("KnightDuelPanel.liked"));
}

void KnightDuelPanel::like(Button& flower, DuelRider& to) {
    auto thrown = [this, &flower, &to](const Message&) {
        Data->of<KnightDuelData>().agree = 0;
        showLikes();
        main->role->fly("fairLike", 8, to.avatar->model->node(), &flower.node());
    };
    Socket->Ask(CMD.UnionRace_agree, {}, {this, thrown});
}

// --- the riders ---

static std::string riderOf(const std::string& order, bool own) {
    static constexpr const char* riders[] = {"lead_lance_1", "baerda", "lead_lance_3", "kaen", "jialeisi", "salaman",
        "aogusi", "lead_lance_2"};
    const std::string mod = own ? Services::Data->role->mod.get() : "";
    return !mod.empty() ? mod : riders[colorOf(order)];
}

// The last fight is shown as a still. Before the first one nobody rides.
void KnightDuelPanel::showLists() {
    const RaceInfo* fought = nullptr;
    auto& duel = Data->of<KnightDuelData>();
    for (auto* races : {&duel.race1, &duel.race2, &duel.race3, &duel.race4})
        for (auto& race : races->get())
            if (race.done == 1 && (!fought || race.self || races == &duel.race4)) fought = &race;
    const bool last = !duel.race4->empty() && fought == &duel.race4->front();
    rightRider->setActive(fought);
    clash->setActive(fought);
    boy->setActive(!fought);
    if (!fought) return play();
    const bool swapped = last; // in the final the order on the right rides on the left
    auto& from = swapped ? fought->right : fought->left;
    auto& other = swapped ? fought->left : fought->right;
    const int self = !fought->self ? 0 : swapped ? 3 - fought->self : fought->self;
    leftRider->mountUp(riderOf(from, self == 1), colorOf(from), DuelRider::Left);
    rightRider->mountUp(riderOf(other, self == 2), colorOf(other), DuelRider::Right);
    const bool leftWins = (fought->win != 0) == swapped;
    const std::string fight = fought->left + "/" + fought->right + "/" + fought->combatid;
    const bool seen = std::exchange(seen_, fight) == fight;
    seen ? blow(leftWins) : ride(leftWins);
}

void KnightDuelPanel::play() { // two boys play with one horse
    constexpr float small = .88f;
    seen_.clear();
    leftRider->mountUp("pipu", 4, DuelRider::Left);
    leftRider->charge();
    leftRider->lance->setActive(false);
    leftRider->node().scale = leftRider->node().scale * small;
    leftRider->node().moveTo({-30, 22});
    boy->pose("finn", {{74, -26}, 118, "cheer"});
}

static constexpr Vec2 winnerAt{96, 26}, loserAt{136, 28}, blowAt{58, 42};

void KnightDuelPanel::blow(bool leftWins) {
    const float side = leftWins ? 1.f : -1.f; // they meet on the loser's side
    auto &winner = leftWins ? *leftRider : *rightRider, &loser = leftWins ? *rightRider : *leftRider;
    winner.wins();
    loser.falls();
    winner.node().moveTo({-side * winnerAt.x, winnerAt.y});
    loser.node().moveTo({side * loserAt.x, loserAt.y});
    clash->node().moveTo({side * blowAt.x, blowAt.y});
    clash->setActive(true);
}

void KnightDuelPanel::ride(bool leftWins) {
    constexpr float far = 420, start = .3f, run = .9f;
    const float side = leftWins ? 1.f : -1.f, meets = side * blowAt.x;
    clash->setActive(false);
    leftRider->charge();
    rightRider->charge();
    auto struck = [this, leftWins] {
        blow(leftWins);
        SoundUtils::PlaySFX("hit");
    };
    joust
        ->play({
            {leftRider, Motion::Place, Vec2{-far, winnerAt.y}, Vec2{meets - 120, winnerAt.y}, run, start, Ease::In},
            {rightRider, Motion::Place, Vec2{far, winnerAt.y}, Vec2{meets + 120, winnerAt.y}, run, start, Ease::In},
        })
        .then({this, struck})
        .together({{clash, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .16f, 0, Ease::OutBack}});
}

// --- the player's order ---

void KnightDuelPanel::checkSelectState() {
    auto& duel = Data->of<KnightDuelData>();
    switch (duel.state) {
    case KnightDuelData::Waiting:
        stateTxt->set(duel.last->empty() ? tr("KnightDuelPanel.stateTxt2") : tr("KnightDuelPanel.stateTxt", duel.last));
        break;
    case KnightDuelData::Running: stateTxt->set(tr("KnightDuelPanel.stateTxt3")); break;
    case KnightDuelData::Over: stateTxt->set(tr("KnightDuelPanel.stateTxt4")); break;
    }
    const bool officer = Data->role->union_pos <= KnightData::Knight;
    changeBtn->enable(officer && !duel.typeList.empty(), officer ? "" : tr("KnightDuelPanel.Tip"));
}

void KnightDuelPanel::showCdTime() {
    auto& duel = Data->of<KnightDuelData>();
    const int state = duel.state;
    if (state == KnightDuelData::Waiting && duel.next_time > 0)
        return cdTxt->askAt(duel.next_time, {this, [this] { replies.ask(); }}, CountdownLabel::Hours);
    if (state == KnightDuelData::Running || state == KnightDuelData::Over)
        cdTxt->set(tr(state == KnightDuelData::Running ? "KnightDuelPanel.cdTxt3" : "KnightDuelPanel.cdTxt4"));
    else if (state == KnightDuelData::Waiting)
        cdTxt->set(tr("KnightDuelPanel.cdTxt1"));
}

void KnightDuelPanel::showMembers() {
    for (auto& place : memberList)
        place->show(nullptr);
    auto& duel = Data->of<KnightDuelData>();
    for (auto& member : duel.list.get())
        if (member.pos >= 1 && member.pos <= KnightDuelData::fighters) memberList[size_t(member.pos) - 1].show(&member);
    teamTxt->set(tr("KnightDuelPanel.teamTxt", duel.list->size(), KnightDuelData::fighters));
}
