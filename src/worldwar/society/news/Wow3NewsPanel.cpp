#include "worldwar/society/news/Wow3NewsPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/society/WorldSocietyHub.h"

namespace {
using Society = WorldWarSocietyData;

constexpr float sliding = .3f;
constexpr int pictures = 5;                                                        // pictures of a page that turns
constexpr int welcome = 1, settled = 2, taken = 3, ranking = 4, won = 5, lost = 6; // types of news

std::string inked(std::string_view colour, const std::string& text) {
    return "[" + std::string(colour) + "]" + text + "[-]";
}
std::string value(const std::string& text) { return inked("c92828", plain(text)); }

const wow_alliance_building_info* cityOf(int id) { return Services::Cache->WowAllianceBuildingInfoList[id]; }
std::string levelOf(const wow_alliance_building_info* city) {
    return city ? city->name + "Lv." + std::to_string(city->level) : "";
}
int countryOf(const wow_alliance_building_info* city) { return city ? city->id / 100 : 0; }

struct Best {
    std::string name;
    int quality = 0;
};
std::vector<Best> bestOf(const std::string& ranks) { // format: "name,quality;name,quality"
    std::vector<Best> all;
    for (auto& entry : StringUtil::Split(ranks, ';')) {
        const size_t cut = entry.rfind(',');
        if (cut != entry.npos) all.push_back({entry.substr(0, cut), toNumber(entry.substr(cut + 1))});
    }
    return all;
}

void showBest(const Fields<NewsHeroItem>& places, const std::string& ranks) {
    const auto best = bestOf(ranks);
    for (size_t i = 0; i < places.size(); ++i) {
        places[i].setActive(i < best.size());
        if (i < best.size()) places[i].show(int(i) + 1, best[i].name, best[i].quality);
    }
}

} // namespace

// --- the rows ---

void NewsHeroItem::show(int place, const std::string& name, int quality) {
    constexpr const char* inks[] = {"4A3226", "2E7A34", "22609A", "7A3AA8", "B4600E", "B42222", "9A6A00",
        "7A6210"}; // colours of the grades, dark enough on paper
    icon->set("head_" + Data->of<WorldWarSocietyData>().faceOf(name));
    medal->set("rank" + std::to_string(place));
    nameTxt->set(inked(inks[std::clamp(quality, 1, 8) - 1], plain(name)));
}

void News6Item::show(const Society::News4List* row) {
    auto text = [row](std::string Society::News4List::* member) { return row ? plain(row->*member) : ""; };
    if (row) numTxt6->set(std::to_string(row->rank));
    nameTxt6->set(text(&Society::News4List::name));
    countryTxt6->set(text(&Society::News4List::country_name));
    allianceTxt6->set(
        row && row->alliance_name.empty() ? tr("Wow3NewsPanel.noAllianece") : text(&Society::News4List::alliance_name));
    powerTxt6->set(row ? StringUtil::formatCount(row->power) : "");
}

void Wow3News3Item::show(const Society::News56List& notice) {
    enum { FromSomebody = 1, Free = 2 };
    auto alliance = [](const std::string& name) {
        return name.empty() ? tr("Wow3News3Item.allianceTxt3") : value(name);
    };
    auto* city = cityOf(notice.city_id);
    const std::string place = value(levelOf(city));
    icon->set("newsCut" + std::to_string(city ? std::clamp(city->type, 1, 3) : 1));
    timeTxt->set(tr("Wow3News3Item.timeTxt", StringUtil::timeFormat(notice.time)));
    countryTxt->set(value(notice.country_name));
    const std::string& by = notice.type == Free ? notice.name : notice.name_a;
    descTxt->set(notice.type == Free ? tr("Wow3News3Item.type3Txt", alliance(by), place)
                                     : tr("Wow3News3Item.type4Txt", alliance(by), place, alliance(notice.name_b)));
}

// --- the list of news ---

void Wow3NewsPanel::onCreate() {
    anims->rate = 1 / .07f;
    getBtn->onClick = {this, &Wow3NewsPanel::claim};
    okBtn->onClick = {this, &Wow3NewsPanel::turnPage};
    corner->onClick = {this, [this] { getBtn->isActive() ? claim() : turnPage(); }};
    hideNews();
    headTxt->set("");
    pageTxt->set("");
}

void Wow3NewsPanel::onEnable() {
    cutting_ = false;         // the coupon's animation was interrupted
    std::vector<Ahead> pages; // pages turn faster than they can be painted
    for (int i = 1; i <= pictures; ++i)
        pages.push_back({"newsTurn" + std::to_string(i), anims->node().size});
    process().picture().prepare(pages);
    slideIn();
    auto meet = [](const Message& msg) {
        Data->of<WorldWarSocietyData>().remember(msg.as<std::vector<Society::PlayerRankInfo>>("list"));
    };
    Socket->AskNewest(CMD.WorldWar_playerRank, {}, {this, meet}); // news tell names only, but show faces
}

void Wow3NewsPanel::slideIn() { // the paper slides onto the table; its text appears when it lies there
    constexpr Vec2 below{0, -1150};
    opened_ = process().scaled();
    for (auto& part : node().children())
        if (part->get<Sprite>() && part->name.starts_with('~') && part->name != "~candle")
            process().tween(*part, Motion::Shift, below, Vec2{}, sliding);
    process().tween(titleTxt->node(), Motion::Shift, below, Vec2{}, sliding);
}

void Wow3NewsPanel::printed() {
    const float wait = std::max(0.f, sliding - float(process().scaled() - opened_));
    for (Node* part : {&*news1, &*news2, &*news3, &*news6, &event->node(), &flag->node(), &winner->node(),
             &comrade->node(), &beaten[0].node(), &beaten[1].node(), &titleSp->node(), &*resObj, &getTxt->node(),
             &scissors->node(), &getBtn->node(), &headTxt->node(), &dayTxt->node(), &descTxt->node(), &corner->node(),
             &okBtn->node(), &okTxt->node(), &pageTxt->node(), &noteTxt->node()})
        process().tween(*part, Motion::Fade, 0, 1, .12f, wait);
}

void Wow3NewsPanel::onDisable() { // the map shows the number of unread news
    auto* war = main->worldMap->worldWarPanel.get();
    if (war && replies.told()) war->showNews(int(unread_.size()));
}

void Wow3NewsPanel::onNewsInfo(const Message& msg) {
    unread_ = msg.as<std::vector<int>>("list");
    if (turning()) return;
    if (shown_ && (okBtn->isActive() || std::ranges::count(unread_, shown_))) return showCount();
    askNext();
}

void Wow3NewsPanel::onPutNews(const Message& msg) { // a new page lies behind all that wait
    const int key = msg.data()["key"].number();
    if (!replies.told() || std::ranges::count(unread_, key)) return;
    unread_.push_back(key);
    shown_ ? showCount() : askNext();
}

void Wow3NewsPanel::askNext() {
    if (unread_.empty()) return showNobody();
    const int key = unread_[0];
    auto lost = [this, key] {
        if (Socket->refused()) skip(key); // after other answers the server sends the list again
    };
    Socket->AskNewest(CMD.WorldWar_getNewInfo, {{"key", key}}, {}, {this, lost});
}

void Wow3NewsPanel::skip(int key) { // the server no longer knows this one
    std::erase(unread_, key);
    askNext();
}

void Wow3NewsPanel::onNewInfo(const Message& msg) {
    if (turning()) return;
    news_ = msg.as<Society::NewsInfo>();
    shown_ = news_.key;
    ++read_;
    if (news_.res.empty()) std::erase(unread_, news_.key);
    show();
}

// --- a page ---

void Wow3NewsPanel::hideNews() {
    showIf(false, news1, news2, news3, news6, noneObj, event, flag, winner, comrade, &beaten[0], &beaten[1], titleSp,
        resObj, getTxt, hole, scissors, getBtn, okBtn, corner);
    descTxt->set("");
    dayTxt->set("");
    noteTxt->set("");
    okTxt->set("");
}

void Wow3NewsPanel::headline(const std::string& text) { headTxt->set(text); }
void Wow3NewsPanel::sentence(const std::string& text) { descTxt->set(text); }

void Wow3NewsPanel::show() {
    constexpr int vignettes[] = {1, 5, 6, 2, 4, 3}; // by type
    hideNews();
    const int type = news_.type;
    const bool known = type >= welcome && type <= lost;
    titleSp->setActive(known);
    if (known) titleSp->set("N_Title" + std::to_string(vignettes[type - 1]));
    switch (type) {
    case welcome: showNews1(); break;
    case settled:
    case taken: showCity(); break;
    case ranking: showRanking(); break;
    case won:
    case lost: showNotices(); break;
    default: headline(tr("Wow3NewsPanel.special"));
    }
    showReward();
    showCount();
    printed();
}

void Wow3NewsPanel::showNews1() { // the player has settled
    news1->setActive(true);
    const int country = Data->of<WorldWarData>().city;
    auto* row = Cache->WowCityMapList[country];
    headline(tr("Wow3NewsPanel.head1", plain(Data->role->role_name.get())));
    dayTxt->set(row ? tr("Wow3NewsPanel.sky" + std::to_string(country), row->name) : "");
    sentence(tr("Wow3NewsPanel.descTxt11", value(Data->role->role_name.get()), value(row ? row->name : "")));
    posTxt->set(tr("Wow3NewsPanel.posTxt1"));
    constexpr int peace = 4;
    paint(country, peace, true);
    stepOut(dressed(Data->role->mod, Side::Blue));
}

void Wow3NewsPanel::showCity() {
    auto& society = Data->of<WorldWarSocietyData>();
    const bool free = news_.type == settled;
    const auto& news = free ? news_.type2 : news_.type3;
    auto* city = cityOf(news.city_id);
    auto side = [](bool blue, const std::string& name) {
        return name.empty() ? value(tr("Wow3NewsPanel.noAllianece")) : inked(blue ? "2c58b8" : "b83a3a", plain(name));
    };
    const std::string own = society.ownAlliance();
    const bool ours = free || own.empty() || own != news.name_b; // the player's side is blue
    const int country = countryOf(city);
    const std::string where = plain(news.country_name) + " · " + levelOf(city);
    dayTxt->set(city ? tr("Wow3NewsPanel.sky" + std::to_string(country), where) : where);
    headline(tr(free ? "Wow3NewsPanel.head2" : "Wow3NewsPanel.head3", city ? city->name : ""));
    sentence(free ? tr("Wow3NewsPanel.descTxt25", value(news.owner), side(true, news.name))
                  : tr("Wow3NewsPanel.descTxt51", side(ours, news.name_a), side(!ours, news.name_b)));
    news2->setActive(true);
    constexpr float lower = 46; // used if there is no coupon
    news2->moveTo({0, news_.res.empty() ? -lower : 0});
    showBest(power, news.power_ranks);
    showBest(hurt, news.hurt_ranks);

    constexpr int notes = 6;
    if (news_.res.empty()) noteTxt->set(tr("Wow3NewsPanel.note" + std::to_string(1 + news.city_id % notes)));

    paint(country, city ? city->type : 1, ours);
    const unsigned cloth = ours ? Side::Blue : Side::Red, other = ours ? Side::Red : Side::Blue;
    std::vector<std::string> there; // whom the sentence names, then the best; nobody twice
    auto come = [&there](const std::string& name) {
        if (!name.empty() && !std::ranges::count(there, name)) there.push_back(name);
    };
    come(news.owner);
    for (auto& ranks : {news.power_ranks, news.hurt_ranks})
        for (auto& one : bestOf(ranks))
            come(one.name);
    stepOut(dressed(society.faceOf(there.empty() ? "" : there[0]), cloth),
        there.size() > 1 ? dressed(society.faceOf(there[1]), cloth) : "", free ? 0 : other);
}

void Wow3NewsPanel::paint(int country, int kind, bool ours) {
    event->setActive(true);
    event->set("newsEvent" + std::to_string(std::clamp(country, 1, 9) * 10 + std::clamp(kind, 1, 4)));
    flag->setActive(true);
    flag->set(ours ? "newsFlag" : "newsFlagRed");
}

void Wow3NewsPanel::stepOut(const std::string& first, const std::string& second, unsigned losers) {
    winner->pose(first, {{-178, -58}, 316, "cheer"});
    comrade->pose(second, {.feet = {20, 4}, .high = 176, .does = "cheer", .looks = BaseAvatar::Right});
    auto loser = [losers](const char* model) { return losers ? dressed(model, losers) : ""; };
    beaten[0].pose(loser("baerda"), {.feet = {186, 40}, .high = 156, .does = "dead", .shadow = false});
    beaten[1].pose(loser("rock_lu"), {.feet = {268, 108}, .high = 136, .does = "dead", .shadow = false});
    beaten[0].model->node().turn = -22;
    beaten[1].model->node().turn = -48;
    constexpr float wait = .3f, flight = .5f, leap = 1.8f;
    auto& moves = moves_->play({{flag, Motion::Scale, Vec2{1, .4f}, Vec2{1, 1}, .3f, wait, Ease::OutBack},
        {winner, Motion::Shift, Vec2{30, 44}, Vec2{}, .3f, wait, Ease::OutBack}});
    for (size_t i = 0; i < beaten.size(); ++i)
        if (beaten[i].isActive())
            moves.together({{beaten[i], Motion::Shift, Vec2{-90, -70} * float(i + 1), Vec2{}, flight, wait},
                {beaten[i], Motion::Turn, 360, 0, flight, wait}});
    moves.after(leap, {this, [this] { winner->model->play("stand"); }});
}

void Wow3NewsPanel::showRanking() {
    const auto& news = news_.type4;
    headline(tr("Wow3NewsPanel.head4"));
    dayTxt->set(tr("Wow3NewsPanel.descTxt61", news.num));
    news6->setActive(true);
    for (size_t i = 0; i < news6List.size(); ++i)
        news6List[i].show(i < news.list.size() ? &news.list[i] : nullptr);
    for (size_t i = 0; i < first.size(); ++i) {
        first[i].setActive(i < news.list.size());
        constexpr int golden = 7;
        if (i < news.list.size()) first[i].show(int(i) + 1, news.list[i].name, golden);
    }
}

void Wow3NewsPanel::showNotices() {
    const bool good = news_.type == won;
    const auto& notices = good ? news_.type5 : news_.type6;
    headline(tr(good ? "Wow3NewsPanel.head5" : "Wow3NewsPanel.head6"));
    dayTxt->set(tr(good ? "Wow3NewsPanel.timeTxt3.1" : "Wow3NewsPanel.timeTxt3.2"));
    news3->setActive(true);
    news3ScrollView->setActive(!notices.empty());
    news3ScrollView->fill(notices);
    noneObj->setActive(notices.empty());
    if (!notices.empty()) showNote(notices[0].city_id);
}

void Wow3NewsPanel::showNote(int city) {
    constexpr int notes = 6;
    if (news_.res.empty()) noteTxt->set(tr("Wow3NewsPanel.note" + std::to_string(1 + city % notes)));
}

void Wow3NewsPanel::showReward() {
    const std::string& res = news_.res;
    resObj->setActive(!res.empty());
    resObj->shift = {};
    resObj->scale = {1, 1};
    resObj->alpha = 1;
    scissors->setActive(!res.empty());
    scissors->node().moveTo({-238, -294});
    getBtn->setActive(!res.empty());
    getTxt->setActive(!res.empty());
    okBtn->setActive(res.empty());
    corner->setActive(true);
    boxList->largest = 82;
    boxList->show(res);
}

void Wow3NewsPanel::showCount() {
    const auto left = std::ranges::count_if(unread_, [this](int key) { return key != shown_; });
    pageTxt->set(std::to_string(read_) + "/" + std::to_string(read_ + left));
    okTxt->set(!okBtn->isActive() ? "" : tr(left ? "Wow3NewsPanel.next" : "Wow3NewsPanel.last"));
}

void Wow3NewsPanel::showNobody() {
    hideNews();
    shown_ = 0;
    noneObj->setActive(true);
    headline(tr("Wow3NewsPanel.none"));
    pageTxt->set("");
}

// --- turning the page ---

void Wow3NewsPanel::turnPage() {
    if (turning() || !shown_) return;
    if (unread_.empty()) return main->worldSociety->wow3NewsPanel.leave();
    showIf(false, getBtn, okBtn, corner);
    okTxt->set("");
    SoundUtils::PlaySFX("news");
    anims->play("newsTurn", pictures, false, {this, &Wow3NewsPanel::finish});
}

void Wow3NewsPanel::finish() {
    hideNews();
    headTxt->set("");
    shown_ = 0;
    askNext();
}

void Wow3NewsPanel::claim() {
    if (turning() || !shown_) return;
    auto paid = [this, key = shown_, res = news_.res](const Message&) {
        std::erase(unread_, key);
        if (shown_ == key) cutOut(res);
    };
    Socket->Ask(CMD.WorldWar_getNewAward, {{"key", shown_}}, {this, paid});
}

void Wow3NewsPanel::cutOut(const std::string& res) { // the scissors cut along the edge, and the coupon flies up
    constexpr float cut = .5f, lift = .35f, rest = .15f;
    constexpr Vec2 from{-238, -294}, to{262, -294};
    cutting_ = true;
    showIf(false, getBtn, getTxt, corner);
    auto gather = [this, res] {
        hole->setActive(true);
        main->role->flyHome(res, *resObj);
    };
    auto turn = [this] {
        cutting_ = false;
        resObj->setActive(false);
        scissors->setActive(false);
        turnPage();
    };
    SoundUtils::PlaySFX("snip");
    moves_->play({{scissors, Motion::Place, from, to, cut, 0, Ease::Linear}})
        .then({this, gather})
        .together({{*resObj, Motion::Shift, Vec2{}, Vec2{0, 260}, lift, 0, Ease::In},
            {*resObj, Motion::Scale, Vec2{1, 1}, Vec2{.2f, .2f}, lift, 0, Ease::In},
            {*resObj, Motion::Alpha, 1, 0, lift, 0, Ease::In}})
        .after(rest, {this, turn});
}
