#include "festivals/FestivalData.h"
#include "core/models/DataManager.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include <algorithm>

FestivalData::FestivalData() = default;
FestivalData::~FestivalData() = default;

// --- the festival of lights ---

static std::pair<int, int> monthAndDay(std::string_view date) { // "5.1" and "05.01" are the same
    const size_t dot = std::min(date.find('.'), date.size());
    return {toNumber(date.substr(0, dot)), toNumber(date.substr(std::min(dot + 1, date.size())))};
}

ActFestivalCalendar::Day ActFestivalCalendar::dayOf(const std::string& date) const {
    if (!daily.contains(date)) return Plain;
    auto placeOf = [this](const std::string& wanted) {
        return std::ranges::find(calendar, monthAndDay(wanted), monthAndDay) - calendar.begin();
    };
    const auto place = placeOf(date), now = placeOf(today), none = calendar.end() - calendar.begin();
    // Dates have no year, so their order in the calendar decides which are later, also around New Year.
    const bool coming = now == none || place == none ? monthAndDay(date) > monthAndDay(today) : place > now;
    if (coming) return Coming;
    if (std::ranges::find(daily_done, date) != daily_done.end()) return Claimed;
    if (auto prayed = list.find(date); prayed != list.end()) return prayed->second > 0 ? Open : Quiet;
    return monthAndDay(date) == monthAndDay(today) ? Quiet : Missed;
}

std::vector<int> ActFestivalCalendar::steps() const {
    std::vector<int> all;
    for (auto& [num, res] : counter)
        if (int step = toNumber(num); step > 0) all.push_back(step);
    std::ranges::sort(all);
    return all;
}

// --- the anniversary ---

ActAnniversarytDayInfo& FestivalData::initAnniversaryInfo(Json data) {
    auto info = json2info<ActAnniversarytDayInfo>(data);
    const int day = info.day = std::max(info.day, 1); // tasks without a day stand on the first one
    return anniversary[day] = std::move(info);
}

// --- the magical girls ---

std::vector<int> ActMagicGirl::needs() const {
    std::vector<int> all;
    for (auto [character, num] : pairsOf<int, int>(exchange_req))
        all.push_back(num);
    return all;
}

bool ActMagicGirl::complete() const {
    auto all = needs();
    for (size_t i = 0; i < all.size(); ++i)
        if (have(int(i) + 1) < all[i]) return false;
    return !all.empty();
}

ActMagicGirl& girls::event() { return Services::Data->of<FestivalData>().actMagicGirl; }

GoldSignData& goldsign::event() { return Services::Data->of<FestivalData>().goldSign; }

// Keeps the calendar, the gifts and the shop, which have messages of their own.
void FestivalData::initActFestival(Json data) {
    auto now = json2info<ActFestival>(data);
    now.canlendar = std::move(actFestival.canlendar);
    now.gift = std::move(actFestival.gift);
    now.shop = std::move(actFestival.shop);
    actFestival = std::move(now);
}

void FestivalData::initGoldSign(Json data) {
    auto shop = std::move(goldSign.exchangeList);
    goldSign = json2info<GoldSignData>(data);
    goldSign.exchangeList = std::move(shop);
}
