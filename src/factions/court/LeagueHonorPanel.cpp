#include "factions/court/LeagueHonorPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "factionwar/FactionWarHub.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

using Position = LeagueData::Position;

// Heights in the hall, measured down from its upper edge.
static constexpr float middle = 568;     // the centre of the room
static constexpr float underSteps = 700; // the banners begin here
static Vec2 inRoom(float x, float down) { return {x, middle - down}; }

// --- posts ---

void CourtPost::show(const league_position& post, int faction, bool own) {
    plate->set("courtPlaque" + std::to_string(own ? 0 : faction));
    nameTxt->set(post.name);
    Tooltip::explain(*itself, post.desc);
    const auto gift = ResInfo::str2list(post.reward);
    for (size_t i = 0; i < icon.size(); ++i) {
        const bool there = i < gift.size();
        icon[i].setActive(there);
        numTxt[i].setActive(there);
        if (!there) continue;
        auto item = ItemInfo::createItemInfoByBaseId(gift[i].key, gift[i].num);
        icon[i].set(item.baseInfo ? item.baseInfo->icon : "");
        numTxt[i].set(StringUtil::formatCount(gift[i].num));
    }
}

void CourtBanner::show(const Position* holder, int faction, int group, Vec2 size) {
    node().size = size;
    for (Node* part : {&cloth->node(), &roll->node()}) {
        part->size = size - Vec2{5, 2};
        part->moveTo({});
    }
    nameTxt->node().size = {size.x - 12, 26};
    nameTxt->node().moveTo({0, group == 1 && holder ? 18.f : holder ? 4.f : -6.f});
    cloth->set("Honorbanner" + std::to_string((faction - 1) * 10 + group));
    cloth->setActive(holder);
    roll->set("rolledPennon" + std::to_string(faction));
    roll->setActive(!holder);
    nameTxt->set(holder ? ItemConstants::getColorNameByQuality(plain(holder->role_name), holder->quality)
                        : tr("LeagueHonorPanel.nameTxt"));
    nameTxt->node().alpha = holder ? 1 : .7f;
}

// --- the page ---

void LeagueHonorPanel::onCreate() {
    returnBtn->onClick = {this, &LeagueHonorPanel::leave};
    boxBtn->onClick = {this, [this] { awardPanel->show(); }};
    for (auto& button : addBtn)
        button->onClick = {this, [this] { setPanel->show(); }};
    using Avatars = std::initializer_list<Ref<BaseAvatar>>;
    for (auto& left : Avatars{consort[0].avatar, minister[0].avatar, minister[1].avatar}) // so that all face the middle
        left->changeDirect = BaseAvatar::Right;
    ray[0].node().scale.x = -1;
}

void LeagueHonorPanel::show(int type) {
    type_ = type;
    setActive(true);
    showGift(Data->role->league_gift == 1);
}

void LeagueHonorPanel::showGift(bool waits) {
    constexpr Color onGold{92, 48, 10}, onSign{255, 233, 184};
    roundLight->setActive(waits);
    boxTip->show(waits);
    boxTxt->node().dress.look = waits ? "primary" : "sign";
    boxTxt->color = waits ? onGold : onSign;
}

void LeagueHonorPanel::follow(Bindings& bind) {
    bind(Data->role->league_gift, {this, [this](const int& waits) { showGift(waits == 1); }});
}

void LeagueHonorPanel::onEnable() {
    dress();
    showTime();
    showCourt();
    if (Data->of<LeagueData>().flush_time == 0) Socket->Send(CMD.League_getinfo);
}

void LeagueHonorPanel::dress() { // in the faction's colours
    const int faction = Faction::orFirst(Data->role->league_id);
    const std::string number = std::to_string(faction);
    hall->set("courtHall" + number);
    cloth->set("courtTitle" + number);
    crest->set("icon" + number);
    auto* row = Faction::row(faction);
    title->set(tr("LeagueHonorPanel.court", row ? row->short_name : ""));
    king->chair->set("throne" + number);
    for (auto& one : consort)
        one->chair->set("goldenSeat" + number);
    for (auto& one : minister)
        one->chair->set("woodenSeat" + number);
    for (int pos = 1; pos <= posts; ++pos)
        if (auto* post = Cache->LeaguePositionList[std::to_string(pos)])
            sign[size_t(pos) - 1].show(*post, faction, Data->of<LeagueData>().position.get() == post->position);
}

void LeagueHonorPanel::onInfo(const Message&) { // on a new day there is another gift
    showTime();
    if (awardPanel->isActive()) awardPanel->show();
}

void LeagueHonorPanel::showTime() {
    const int end = Data->of<LeagueData>().flush_time;
    auto callNext = [this] {
        Socket->Send(CMD.League_getinfo);
        ask();
    };
    if (end) cdTxt->askAt(end, {this, callNext});
}

void LeagueHonorPanel::leave() {
    setActive(false);
    if (type_) main->factionWar->showLeagueWar();
}

void LeagueHonorPanel::fit() {
    const Vec2 canvas = fits_ = process().canvasSize();
    const float high = lengthOfHall();
    Node& view = scrollView->node();
    view.size = canvas;
    view.moveTo({});
    scrollView->length = high;
    room->moveTo({0, canvas.y / 2 - middle + scrollView->offset});
    hall->node().size = {canvas.x, high};
    hall->node().moveTo({0, middle - high / 2});
}

void LeagueHonorPanel::onUpdate() {
    if (fits_ != process().canvasSize()) fit(); // the window was resized
}

// --- the holders of the posts ---

void LeagueHonorPanel::onCourt(const Message& msg) {
    auto& league = Data->of<LeagueData>();
    league.initPosition(msg.data());
    rankTxt->set(tr("LeagueHonorPanel.rankTxt", msg.data()["rank"].number()));
    for (auto& one : league.posList)
        if (one.pos < Position::King || one.pos > posts)
            CacheData::report("League.getPosList", "there is no post " + std::to_string(one.pos));
    showCourt();
    appointed_ = false;
}

std::vector<Position> LeagueHonorPanel::holders(int post) const {
    std::vector<Position> out;
    std::ranges::copy_if(Data->of<LeagueData>().posList, std::back_inserter(out),
        [post](auto& one) { return one.pos == post; });
    return out;
}

static Holder holderOf(const Position& one, int headwear) {
    return {
        .uid = one.uid,
        .name = one.role_name,
        .mod = Faction::inClothes(one.mod, Services::Data->role->league_id, headwear),
        .quality = one.quality,
    };
}

void LeagueHonorPanel::showCourt() {
    auto take = [this](Seat& seat, const std::vector<Position>& all, size_t which, int headwear) {
        if (which < all.size())
            seat.show(holderOf(all[which], headwear));
        else
            seat.showFree(free());
    };
    take(*king, holders(Position::King), 0, Headwear::Crown);
    for (size_t i = 0; i < ministers; ++i)
        take(minister[i], holders(Position::Minister), i, Headwear::None);
    auto& league = Data->of<LeagueData>();
    showConsort(0, league.fei1);
    showConsort(1, league.fei2);

    float below = underSteps;
    for (int group = 1; group <= groups; ++group)
        below = showBanners(group, below);
    fit();
}

std::string LeagueHonorPanel::free() const { // text on a free seat; empty before the first answer
    const bool known = replies.told() || !Data->of<LeagueData>().posList.empty();
    return known ? tr("LeagueHonorPanel.nameTxt") : "";
}

void LeagueHonorPanel::showConsort(int side, const std::optional<Position>& holder) {
    const size_t i = size_t(side);
    Seat& one = consort[i];
    ceremony[i].finish(); // ends the crowning of a consort who came while the page was closed
    const bool isNew = appointed_ && holder && !one.taken();
    const bool open = !holder && !free().empty() && Data->of<LeagueData>().isKing();
    if (holder)
        one.show(holderOf(*holder, isNew ? Headwear::None : Headwear::Circlet));
    else
        one.showFree(free());
    if (isNew) return crown(side);
    if (open) one.chair->tint = {};
    showIf(open, &ray[i], &circlet[i], &addBtn[i]);
}

// The banners of a group hang side by side, below the plate of their post. Heights are measured from the hall's upper
// edge.
struct LeagueHonorPanel::Rows {
    int places = 0, each = 5;
    Vec2 size;
    float plate = 0, first = 0, end = 0;
    Vec2 at(int place) const {
        const float column = float(place % each) + .5f, line = float(place / each) + .5f;
        return {size.x * column - 310, first + size.y * line};
    }
};

LeagueHonorPanel::Rows LeagueHonorPanel::rowsOf(int group, float below) {
    auto* post = Cache->LeaguePositionList[std::to_string(Position::FirstBanner + group - 1)];
    Rows rows{.places = post ? post->max : 0, .each = group == 1 ? 6 : 5};
    rows.size = {620.f / float(rows.each), group == 1 ? 94.f : 60.f};
    rows.plate = below + 26;
    rows.first = below + 48;
    rows.end = rows.first + rows.size.y * float((rows.places + rows.each - 1) / rows.each);
    return rows;
}

float LeagueHonorPanel::lengthOfHall() { // as long as its banners need, and at least as long as the window
    float below = underSteps;
    for (int group = 1; group <= groups; ++group)
        below = rowsOf(group, below).end;
    return std::max(below + 40, Process::current().canvasSize().y);
}

void LeagueHonorPanel::prepare() {
    const std::string name = "courtHall" + std::to_string(Faction::orFirst(Data->role->league_id));
    Process::current().picture().prepare({{name, {Process::canvas.x, lengthOfHall()}}});
}

float LeagueHonorPanel::showBanners(int group, float below) {
    const int post = Position::FirstBanner + group - 1;
    const Rows rows = rowsOf(group, below);
    const auto all = holders(post);
    if (int(all.size()) > rows.places)
        CacheData::report("League.getPosList", "more hold the post " + std::to_string(post) + " than there are places");
    sign[size_t(post) - 1].node().moveTo(inRoom(0, rows.plate));
    rule[size_t(group) - 1].node().moveTo(inRoom(0, rows.plate));
    Node& cloths = grid[size_t(group) - 1];
    cloths.destroyChildren();
    for (int i = 0; i < rows.places; ++i) {
        auto& banner = banner_.make(cloths);
        const Vec2 at = rows.at(i);
        banner.node().moveTo(inRoom(at.x, at.y));
        const Position* holder = i < int(all.size()) ? &all[size_t(i)] : nullptr;
        banner.show(holder, Faction::orFirst(Data->role->league_id), group, rows.size);
    }
    return rows.end;
}

// --- an appointment ---

// The new consort drops in, the circlet rises from its cushion and settles on their head, then the light fades.
void LeagueHonorPanel::crown(int side) {
    const size_t i = size_t(side);
    Seat& one = consort[i];
    Sprite& ring = circlet[i];
    const Vec2 cushion = ring.node().rest(), head = one.node().rest() + Vec2{0, 46};
    auto wears = [this, i, cushion] {
        auto& league = Data->of<LeagueData>();
        const auto& holder = i ? league.fei2 : league.fei1;
        if (holder) consort[i].avatar->show(holderOf(*holder, Headwear::Circlet).mod);
        circlet[i].setActive(false);
        circlet[i].node().moveTo(cushion);
        spray(consort[i].node().rest() + Vec2{0, 40});
        SoundUtils::PlaySFX(SoundUtils::levelup);
    };
    auto over = [this, i] {
        ray[i].setActive(false);
        ray[i].node().alpha = 1;
        addBtn[i].setActive(false);
        addBtn[i].node().scale = {1, 1};
    };
    ceremony[i]
        .play({
            {addBtn[i], Motion::Scale, Vec2{1, 1}, Vec2{0, 0}, .2f, 0, Ease::In},
            {one.avatar, Motion::Shift, Vec2{0, 110}, Vec2{0, 0}, .3f, .2f, Ease::In},
            {one.nameTxt, Motion::Alpha, 0, 1, .2f, .8f},
            {ring, Motion::Place, cushion, head + Vec2{0, 56}, .25f, .5f},
            {ring, Motion::Place, {}, head, .15f, .75f, Ease::In},
        })
        .then({this, wears})
        .then({{ray[i], Motion::Alpha, 1, 0, .5f}})
        .then({this, over});
}

void LeagueHonorPanel::spray(Vec2 at) {
    constexpr int many = 10;
    for (int i = 0; i < many; ++i) {
        Sprite& star = stars_.take(*room);
        star.set("courtStar");
        Node& n = star.node();
        n.size = {22, 22};
        const float way = float(i) * 6.283f / many, far = i % 2 ? 96.f : 66.f;
        const Vec2 to = at + Vec2{std::cos(way) * far, std::sin(way) * far};
        n.need<Moves>()
            .play({{n, Motion::Place, at, to, .5f}, {n, Motion::Alpha, 1, 0, .3f, .3f}})
            .then({this, [this, &star] { stars_.give(star); }});
    }
}
