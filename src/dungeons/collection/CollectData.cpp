#include "dungeons/collection/CollectData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "dungeons/DungeonTables.h"
#include "items/BagData.h"
#include <algorithm>

CollectData::CollectData() = default;
CollectData::~CollectData() = default;

static void readNumbers(Json from, std::map<int, int>& to) {
    to.clear();
    for (auto& [name, value] : from.members())
        to[toNumber(name)] = Json(value).number();
}

static int valueOf(const std::map<int, int>& in, int chapter) { // 0 if the chapter is missing
    auto found = in.find(chapter);
    return found == in.end() ? 0 : found->second;
}

void CollectData::add(int id, Json places) {
    auto& made = collectList[id] = {id, false, json2info<std::map<std::string, std::string>>(places.value())};
    auto* row = Cache->HeroCollectInfoList[id];
    made.done = row && row->req_num == int(made.list.size());
}

void CollectData::init() {
    collectList.clear();
    for (auto& [name, places] : Json(list.get()).members())
        add(toNumber(name), places);
    rewardList.clear();
    for (auto& [chapter, paid] : Json(reward.get()).members())
        for (auto& [num, value] : Json(paid).members())
            rewardList[toNumber(chapter)].push_back(toNumber(num));
    readNumbers(count.get(), countList);
    readNumbers(cpis.get(), cpiList);
}

void CollectData::placed(Json set) {
    const int chapter = set["chapter"].number();
    countList[chapter] = set["count"].number();
    cpiList[chapter] = set["cpi"].number();
    add(set["id"].number(), set["list"]);
}

void CollectData::paid(int chapter, int num) {
    if (!isPaid(chapter, num)) rewardList[chapter].push_back(num);
}

bool CollectData::checkHas(int id, int pos) const {
    auto found = collectList.find(id);
    return found != collectList.end() && found->second.list.contains(std::to_string(pos));
}

bool CollectData::checkHas(int id, std::string_view sysId) const {
    auto found = collectList.find(id);
    return found != collectList.end() &&
           std::ranges::any_of(found->second.list, [&](auto& place) { return place.second == sysId; });
}

bool CollectData::findCard(std::string_view sysId) const {
    return std::ranges::any_of(collectList, [&](auto& entry) { return checkHas(entry.first, sysId); });
}

bool CollectData::canTip(const hero_collect_info& info) const {
    return std::ranges::any_of(StringUtil::Split(info.req_item, ','),
        [&](auto& card) { return !findCard(card) && Data->bag->getItemCount(card) > 0; });
}

bool CollectData::waits() const {
    auto fits = [this](auto& card) {
        return !Cache->HeroCollectInfoIndexsList(card->sysid).empty() && !findCard(card->sysid);
    };
    auto pays = [this](auto& chapter) { return canReward(chapter.first); };
    return Init && (std::ranges::any_of(Data->bag->getItemByType(ItemInfo::TypeHero), fits) ||
                       std::ranges::any_of(countList, pays));
}

bool CollectData::isDone(const hero_collect_info& info) const {
    auto found = collectList.find(info.id);
    return found != collectList.end() && found->second.done;
}

bool CollectData::isPaid(int chapter, int num) const {
    auto paid = rewardList.find(chapter);
    return paid != rewardList.end() && std::ranges::count(paid->second, num) > 0;
}

int CollectData::countOf(int chapter) const { return valueOf(countList, chapter); }

int CollectData::powerOf(int chapter) const { return valueOf(cpiList, chapter); }

std::vector<const hero_collect_reward*> CollectData::rewardsOf(int chapter) {
    std::vector<const hero_collect_reward*> all;
    for (auto& row : Cache->of<DungeonTables>().HeroCollectRewardList)
        if (row.chapter == chapter) all.push_back(&row);
    std::ranges::sort(all, {}, &hero_collect_reward::num);
    return all;
}

bool CollectData::canReward(int chapter, int num) const {
    return Init && countOf(chapter) >= num && !isPaid(chapter, num) &&
           std::ranges::count(rewardsOf(chapter), num, &hero_collect_reward::num);
}

bool CollectData::canReward(int chapter) const {
    return std::ranges::any_of(rewardsOf(chapter), [&](auto* row) { return canReward(chapter, row->num); });
}

int CollectData::getUpHeroCount(int chapter) const {
    int all = 0;
    for (auto* row : Cache->getCollectInfoByChapter(chapter))
        if (auto found = collectList.find(row->id); found != collectList.end()) all += int(found->second.list.size());
    return all;
}
