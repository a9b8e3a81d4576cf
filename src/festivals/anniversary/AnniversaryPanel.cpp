#include "festivals/anniversary/AnniversaryPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "festivals/FestivalTables.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

static FestivalTables& tables() { return Services::Cache->of<FestivalTables>(); }

// The friends in the order of their tasks, "each" a day.
static constexpr const char* guests[] = {"yaselan", "keke", "tobi", "baerda", "lilisi", "maerta", "saixili",
    "chenxifeiya", "leiou", "zefei", "aerwen", "bulomu", "ailin", "anyu_ye", "xierwei"};
static_assert(std::size(guests) == AnniversaryPanel::everybody);

// --- a task ---

static bool done(const ActAnniversaryTask& task) { return task.num >= task.max; }
static bool claimed(const ActAnniversaryTask& task) { return done(task) && task.state == 1; }

void AnniversaryItem::onCreate() {
    exchangeBtn->onClick = {this, [this] { anniversaryPanel_->claim(task_.id, *exchangeBtn->node().parent()); }};
    auto go = [this] { // the task's panel replaces this one; if it is locked, this one stays open
        auto* row = tables().ActAnniversarydayList[task_.id];
        if (row) main->town->indexPanel->showPanelByMenu(row->menu);
    };
    goBtn->onClick = {this, go};
}

void AnniversaryItem::show(const ActAnniversaryTask& task) {
    task_ = task;
    auto* row = tables().ActAnniversarydayList[task.id];
    titleTxt->set(row->title);
    const std::string count = std::to_string(std::min(task.num, task.max)) + "/" + std::to_string(task.max);
    countTxt->set(done(task) ? StringUtil::inked(true, count) : count);
    Grid->show(row->res);
    const bool waits = done(task) && !claimed(task), leads = !row->menu.empty() && row->menu != "ChatPanel";
    gold->setActive(waits);
    exchangeBtn->setActive(waits);
    goBtn->setActive(!done(task));
    goBtn->enable(leads, tr("AnniversaryPanel.anywhere"));
    alreadyTxt->setActive(claimed(task));
}

// --- requests and replies ---

void AnniversaryPanel::onCreate() {
    numTxt->show("1st_coin");
    photographer->changeDirect = BaseAvatar::Right;
    photographer->show("townBard");
    for (int i = 1; i <= days; ++i)
        day[size_t(i - 1)].itself->onClick = {this, [this, i] { open(i); }};
    mallBtn->itself->onClick = {this, &AnniversaryPanel::openShop};
}

void AnniversaryPanel::onEnable() {
    Data->of<FestivalData>().anniversary.clear();
    learnt_.assign(days + 1, false);
    seen_ = lastDay_ = 0;
    flash->setActive(false);
    print->setActive(false);
    draw();
    open(0);
    Socket->Send(CMD.ActAnniversary_redTip);
}

void AnniversaryPanel::open(int wanted) {
    wanted_ = wanted;
    if (wanted >= 1 && wanted <= days) day[size_t(wanted - 1)].tip->hide();
    auto told = [this, wanted](const Message& msg) {
        auto& info = Data->of<FestivalData>().initAnniversaryInfo(msg.data());
        lastDay_ = info.lastDay;
        actId_ = info.actId;
        if (info.day <= days) learnt_[size_t(info.day)] = true;
        if (wanted != wanted_) return; // the player has chosen something else
        if (info.day > days) return openShop();
        seen_ = info.day;
        draw();
        drawPrint();
        learnOthers();
    };
    Socket->AskNewest(CMD.ActAnniversary_getDayInfo, {{"day", wanted}}, {this, told});
}

void AnniversaryPanel::learnOthers() { // requests the tasks of all days, as the photograph shows all friends
    for (int i = 1; i <= std::min(lastDay_, days); ++i) {
        if (learnt_[size_t(i)]) continue;
        auto told = [this, i](const Message& msg) {
            learnt_[size_t(i)] = true;
            lastDay_ = Data->of<FestivalData>().initAnniversaryInfo(msg.data()).lastDay;
            drawPeople();
            drawFilm();
            drawPrint();
            learnOthers();
        };
        return void(Socket->AskNewest(CMD.ActAnniversary_getDayInfo, {{"day", i}}, {this, told}));
    }
}

void AnniversaryPanel::openShop() {
    wanted_ = shop;
    mallBtn->tip->hide();
    auto told = [this](const Message& msg) {
        Data->of<FestivalData>().anniversaryShop = msg.as<std::vector<ActAnniversaryOffer>>("list");
        if (wanted_ != shop) return;
        seen_ = shop;
        draw();
        drawPrint();
        Anniversarylist->fill(offers());
        learnOthers();
    };
    Socket->AskNewest(CMD.ActAnniversary_getExchangeInfo, {}, {this, told});
}

void AnniversaryPanel::renew() {
    learnt_.assign(days + 1, false);
    seen_ == shop ? openShop() : open(seen_);
}

void AnniversaryPanel::onDots(const Message& msg) {
    for (Json dot : msg.data()["list"]) {
        const int where = dot["day"].number(), lit = dot["state"].number() == 1;
        if (where < 1 || where == seen_) continue;
        (where > days ? mallBtn->tip : day[size_t(where - 1)].tip)->show(lit);
    }
}

// --- the photograph ---

AnniversaryPanel::Tasks AnniversaryPanel::tasksOf(int of) const {
    auto& festivals = Data->of<FestivalData>();
    auto info = festivals.anniversary.find(of);
    if (info == festivals.anniversary.end()) return {};
    Tasks all = info->second.list;
    std::erase_if(all, [](auto& task) { return !tables().ActAnniversarydayList[task.id]; });
    if (all.size() > most) { // open rewards have room, then unfinished tasks
        std::ranges::stable_sort(all, {}, [](auto& task) { return claimed(task) ? 2 : !done(task); });
        all.resize(most);
    }
    return all;
}

bool AnniversaryPanel::complete(int of) const {
    auto all = tasksOf(of);
    return !all.empty() && std::ranges::all_of(all, claimed);
}

int AnniversaryPanel::come() const { // each of a day's first tasks brings a friend
    int count = 0;
    for (int i = 1; i <= days; ++i) {
        auto tasks = tasksOf(i);
        tasks.resize(std::min(tasks.size(), size_t(each)));
        count += int(std::ranges::count_if(tasks, claimed));
    }
    return count;
}

bool AnniversaryPanel::whole() const {
    for (int i = 1; i <= days; ++i)
        if (!complete(i)) return false;
    return come() == everybody;
}

void AnniversaryPanel::draw() {
    const bool selling = seen_ == shop;
    showIf(selling, mall, photographer, talkTxt);
    auto tasks = tasksOf(seen_);
    constexpr float wide = 206, low = -286;
    const size_t count = std::max<size_t>(tasks.size(), each);
    const float scale = each / float(count);
    for (size_t i = 0; i < item.size(); ++i) {
        item[i].setActive(!selling && i < tasks.size());
        item[i].node().moveTo(inMiddle(i, count, {wide * scale, 0}) + Vec2{0, low});
        item[i].node().scale = {scale, scale};
        if (i < tasks.size()) item[i].show(tasks[i]);
    }
    drawPeople();
    drawFilm();
    drawHeader();
}

void AnniversaryPanel::drawPeople() {
    constexpr int inRow = 6;
    int behind = 0; // counts the friends of other days, who stand in two rows
    for (int i = 0; i < everybody; ++i) {
        const int of = i / each + 1, number = i % each;
        auto& place = friends[size_t(i)];
        auto tasks = tasksOf(of);
        const bool known = size_t(number) < tasks.size();
        const auto state = !known || !done(tasks[size_t(number)]) ? PhotoPlace::Missing
                           : claimed(tasks[size_t(number)])       ? PhotoPlace::Here
                                                                  : PhotoPlace::Ready;
        place.setActive(seen_ != shop);
        if (of == seen_) {
            place.behind = {104, 40, 92};
            place.show(guests[i], {float(number - 1) * 192, -128}, 232, state);
            continue;
        }
        const int row = behind / inRow, column = behind % inRow;
        ++behind;
        const bool beforeSun = column == 2 || column == 3;
        place.behind = row == 0 ? Color{96, 34, 84} : beforeSun ? Color{122, 112, 116} : Color{40, 74, 128};
        const float y = row ? 182 : column % 2 ? 84 : 90;
        place.show(guests[i], {-228 + 91.2f * float(column), y}, row ? 112 : 140,
            state == PhotoPlace::Ready ? PhotoPlace::Missing : state);
    }
    comeTxt->set(tr("AnniversaryPanel.comeTxt", come(), everybody));
}

void AnniversaryPanel::drawFilm() {
    for (int i = 1; i <= days; ++i) {
        auto& picture = day[size_t(i - 1)];
        const bool taken = complete(i), open = i <= lastDay_;
        picture.itself->enable(open, tr("AnniversaryPanel.later"));
        picture.face->setActive(taken);
        picture.face->set(std::string("head_") + guests[(i - 1) * each]);
        picture.numTxt->set(taken ? "" : std::to_string(i));
        picture.numTxt->node().alpha = open ? 1 : .5f;
        picture.show(i == seen_ ? AnniversaryDay::Seen
                     : taken    ? AnniversaryDay::Taken
                     : open     ? AnniversaryDay::Open
                                : AnniversaryDay::Coming);
    }
    if (seen_ >= 1) (seen_ == shop ? *mallBtn : day[size_t(seen_ - 1)]).tip->hide();
    mallBtn->numTxt->set("");
    mallBtn->show(seen_ == shop ? AnniversaryDay::Seen : AnniversaryDay::Shop);
}

void AnniversaryPanel::drawHeader() {
    auto* event = tables().ActAnniversaryList[toNumber(actId_)];
    tipBtn->setActive(event);
    cdTxt->setActive(event);
    if (!event) return;
    auto date = [](int time) { return GameDay::text(time, tr("AnniversaryPanel.dateForm")); };
    Tooltip::explain(*tipBtn,
        event->desc + "\n" + tr("AnniversaryPanel.timeTxt1", date(event->open_time), date(event->over_time)));
    cdTxt->show(event->over_time);
}

void AnniversaryPanel::drawPrint() { // when all friends have come, the photograph replaces the tasks
    const bool hangs = seen_ != shop && whole();
    print->setActive(hangs);
    if (!hangs) return;
    whoTxt->set(tr("AnniversaryPanel.whoTxt", plain(Data->role->role_name.get())));
    for (auto& one : item)
        one->setActive(false);
}

// --- claiming a reward ---

void AnniversaryPanel::claim(int task, const Node& from) {
    const int of = seen_;
    auto came = [this, task, of, card = Ref(&from)](const Message&) {
        auto& festivals = Data->of<FestivalData>();
        auto info = festivals.anniversary.find(of);
        if (info == festivals.anniversary.end()) return;
        auto& list = info->second.list;
        auto one = std::ranges::find(list, task, &ActAnniversaryTask::id);
        if (one == list.end()) return;
        one->state = 1;
        if (seen_ != of) return;
        numTxt->source = card.get();
        auto tasks = tasksOf(of);
        const auto place = std::ranges::find(tasks, task, &ActAnniversaryTask::id) - tasks.begin();
        draw();
        if (place < each) friends[size_t((of - 1) * each + place)].come();
        SoundUtils::PlaySFX(SoundUtils::dingdong);
        if (complete(of)) invoke(.9f, &AnniversaryPanel::takePicture);
    };
    Socket->AskInTurn(CMD.ActAnniversary_reward, {{"id", task}}, {this, came});
}

void AnniversaryPanel::takePicture() {
    const bool all = whole();
    for (auto& one : friends)
        if (one->state() == PhotoPlace::Here && (all || one->node().rest().y < 0)) one->cheer();
    invoke(all ? 1.2f : .4f, &AnniversaryPanel::develop);
}

void AnniversaryPanel::develop() { // after a flash the picture appears on the film
    if (seen_ > days || seen_ < 1) return;
    SoundUtils::PlaySFX("pick");
    flash->setActive(true);
    auto gone = [this] { flash->setActive(false); };
    process().tween(flash->node(), Motion::Alpha, 1, 0, .5f, .1f).only({this, gone});
    auto& picture = day[size_t(seen_ - 1)];
    process().tween(picture.face->node(), Motion::Scale, Vec2{4, 4}, Vec2{1, 1}, .5f, .4f).with(Ease::InOut);
    process().tween(picture.face->node(), Motion::Alpha, 0, 1, .2f, .4f);
    drawPrint();
    process().tween(print->node(), Motion::Scale, Vec2{1.3f, 1.3f}, Vec2{1, 1}, .5f, .2f).with(Ease::Out);
    process().tween(print->node(), Motion::Alpha, 0, 1, .3f, .2f);
}

// --- the shop ---

void PhotographedGood::look(State now) {
    photo->set("photoCard" + std::to_string(now));
    itemBox->node().alpha = now == State::Gone ? .35f : now == State::Missing ? .7f : 1;
}

std::vector<Exchange> AnniversaryPanel::offers() {
    std::vector<Exchange> all;
    auto taken = [this](const Message& msg) {
        auto& shelf = Data->of<FestivalData>().anniversaryShop;
        auto offer = std::ranges::find(shelf, msg.data()["id"].number(), &ActAnniversaryOffer::id);
        if (offer != shelf.end()) offer->num = msg.data()["num"].number(offer->num);
        Anniversarylist->update(offers());
    };
    for (auto& offer : Data->of<FestivalData>().anniversaryShop) {
        auto* row = tables().ActAnniversaryexchangeList[offer.id];
        if (!row) {
            process().log.error("act_anniversary_exchange has no row " + std::to_string(offer.id));
            continue;
        }
        all.push_back({
            .goods = row->reward,
            .price = row->cost,
            .taken = offer.num,
            .limit = row->limit,
            .sold = offer.num >= row->limit,
            .take = {CMD.ActAnniversary_exchange, {{"id", offer.id}}, {this, taken}},
            .unchecked = true,
        });
    }
    return all;
}
