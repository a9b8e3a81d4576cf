#include "worldwar/army/reports/ReportField.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "worldwar/army/reports/ReportWords.h"
#include "worldwar/map/land/Terrain.h"

using Army = WorldWarArmyData;

static std::string groundOf(int win) {
    return "reportField" + std::to_string(std::clamp(win, 0, int(ReportField::untold)));
}

// --- the word over a side ---

void ReportMark::show(Outcome outcome, bool own) {
    constexpr int large = 102, small = 64;
    static constexpr const char* words[] = {"ReportMark.won", "ReportMark.lost", "ReportMark.tied"};
    light->setActive(outcome == Won);
    wordTxt->set(tr(words[outcome]));
    wordTxt->size = outcome == Won ? large : small;
    wordTxt->letters = outcome == Won && own ? "gold" : outcome == Won ? "orange" : "silver";
}

// --- the two lines of figures ---

namespace {

using Place = BaseAvatar::Pose; // on the left side, the leader's first
constexpr Place winners[] = {{{-76, 108}, 196}, {{-240, 108}, 160}, {{-204, 160}, 138}, {{-138, 164}, 136},
    {{-288, 164}, 136}};
constexpr Color evening{196, 190, 226}; // on those who have lost
constexpr Place losers[] = {{{-268, 176}, 142}, {{-126, 122}, 124}, {{-236, 106}, 128}, {{-134, 182}, 110},
    {{-202, 214}, 80}};

} // namespace

void ReportField::prepare(Process& process, int win, Handler<> done) {
    process.picture().prepare({{groundOf(win), process.canvasSize()}, {"reportPaper", {644, 660}},
                                  {"reportRod", {636, 34}}, {"reportCloth", {560, 66}}, {"reportLaurel", {214, 214}}},
        std::move(done));
}

void ReportField::lay(const Beaten& one) { // some can still sit or run
    enum { Leader, Runs = 4 };
    BaseAvatar& who = *one.who;
    if (one.place == Leader) {
        who.model->play("sit");
        who.face->set("face_Chaos");
        who.face->setActive(true);
    } else if (one.place == Runs) {
        who.changeDirect = who.changeDirect == BaseAvatar::Left ? BaseAvatar::Right : BaseAvatar::Left;
        who.nowDirect(who.changeDirect);
        who.model->play("walk");
    } else {
        who.model->play("lie");
    }
}

void ReportField::line(Fields<BaseAvatar>& row, const Army::ReportTroop& troop, bool left, int win) {
    const bool lost = win == (left ? DefenderWon : AttackerWon), tied = win == NobodyWon;
    constexpr Color day{255, 246, 236};
    for (size_t i = 0; i < row.size(); ++i) {
        BaseAvatar& who = row[i];
        const bool alone = troop.list.empty(); // the report only names the leader
        const bool there = alone ? i == 0 && !troop.mod.empty() : i < troop.list.size();
        who.setActive(there);
        if (!there) continue;
        Place place = lost ? losers[i] : winners[i];
        if (!left) place.feet.x = -place.feet.x;
        who.pose(i == 0 && !troop.mod.empty() ? troop.mod : troop.list[i].mod, place);
        who.node().tint = lost || tied ? evening : day;
        const int alive = alone ? troop.alive : troop.list[i].alive;
        if (alive <= 0) beaten_.push_back({&who, i});
    }
}

void ReportField::fall() {
    if (beaten_.empty()) return;
    const Beaten one = beaten_.back();
    beaten_.pop_back();
    lay(one);
}

// --- the whole field ---

void ReportField::showPlace(const Army::ReportDetail& report, Color light) {
    const bool ofAlliances = report.type == 2 || report.type == 3, built = report.type == 5;
    auto* building = ofAlliances ? Cache->WowAllianceBuildingInfoList[report.tileid] : nullptr;
    enum { City = 1, Capital, Pass };
    const bool land = !ofAlliances && !built && Cache->WowPersonalBuildingInfoList[report.tileid];
    place->set(building ? building->type == Pass      ? "barrier0"
                          : building->type == Capital ? "bigCity0"
                                                      : "smallCity0"
               : built  ? "Fortress3"
               : land   ? "tile_" + terrainName(report.tileid)
                        : "");
    place->node().tint = light;
}

void ReportField::showEmpty(const Army::ReportDetail& report) {
    finish();
    ground->set(groundOf(untold));
    showPlace(report, evening);
    for (size_t i = 0; i < attacker.size(); ++i) {
        attacker[i].setActive(false);
        defender[i].setActive(false);
    }
    showIf(false, attackSp, defendSp, banner, standard);
}

void ReportField::show(const Army::ReportDetail& report, const Army::ReportDetailList& fight, How how) {
    falls_->stop();
    light_->finish();
    beaten_.clear();
    if (how == Comes)
        ground->set(groundOf(fight.win));
    else if (ground->name() != groundOf(fight.win))
        ground->fadeTo(groundOf(fight.win), .2f);
    showPlace(report, {});
    line(attacker, fight.attacker, true, fight.win);
    line(defender, fight.defender, false, fight.win);
    showMarks(report, fight);
    if (how == Comes) return begin(fight);
    cheer(fight.win);
    finish();
}

void ReportField::showMarks(const Army::ReportDetail& report, const Army::ReportDetailList& fight) {
    using enum ReportMark::Outcome;
    const bool tied = fight.win == NobodyWon, left = fight.win == AttackerWon;
    attackSp->setActive(true);
    defendSp->setActive(true);
    attackSp->show(tied ? Tied : left ? Won : Lost, own(fight.attacker));
    defendSp->show(tied ? Tied : left ? Lost : Won, own(fight.defender));
    const bool last = &fight == &report.list.back();
    const bool holds = left ? own(fight.attacker) && report.hold == 1 : !tied && own(fight.defender);
    banner->setActive(last && holds);
    standard->setActive(!tied);
    const Vec2 torn = standard->node().rest();
    standard->node().moveTo({left ? std::abs(torn.x) : -std::abs(torn.x), torn.y});
}

void ReportField::cheer(int win) {
    if (win == NobodyWon) return;
    auto& leader = win == AttackerWon ? attacker[0] : defender[0];
    if (leader.model->action == "stand") leader.model->play("cheer");
}

void ReportField::begin(const Army::ReportDetailList& fight) {
    const bool tied = fight.win == NobodyWon, left = fight.win == AttackerWon;
    const bool ownWon = !tied && own(left ? fight.attacker : fight.defender);
    const bool ownLost = !tied && own(left ? fight.defender : fight.attacker);
    auto sound = [ownWon, ownLost] {
        if (ownWon || ownLost) SoundUtils::PlaySFX(ownWon ? "win" : "lose");
    };
    constexpr Color grey{150, 152, 190}, white{255, 255, 255};
    constexpr Vec2 full{1, 1}, small{1.3f, 1.3f}, large{2, 2};
    Moves::Rows words, planted;
    for (auto* mark : {&attackSp, &defendSp}) {
        const bool wins = !tied && (mark == &attackSp) == left;
        words.push_back({*mark, Motion::Alpha, 0, 1, .1f});
        words.push_back({*mark, Motion::Scale, wins ? large : small, full, .2f, 0, Ease::In});
    }
    if (banner->node().active()) {
        planted.push_back({banner, Motion::Shift, Vec2{0, 160}, Vec2{}, .2f, 0, Ease::In});
        planted.push_back({banner, Motion::Alpha, 0, 1, .08f});
    }
    light_->play({{ground, Motion::Tint, grey, white, .4f, calm + .2f}})
        .then({this, sound})
        .then(std::move(words))
        .then({this, [this, win = fight.win] { cheer(win); }})
        .then(std::move(planted));
    falls_->play({{place, Motion::Alpha, 1, 1, calm + .2f}});
    std::ranges::reverse(beaten_); // fall() takes them from the end
    for (size_t i = 0; i < beaten_.size(); ++i)
        falls_->after(.06f, {this, &ReportField::fall});
}

void ReportField::finish() {
    light_->finish();
    falls_->stop();
    while (!beaten_.empty())
        fall();
}
