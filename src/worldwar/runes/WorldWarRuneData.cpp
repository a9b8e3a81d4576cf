#include "worldwar/runes/WorldWarRuneData.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTables.h"

WorldWarRuneData::WorldWarRuneData() = default;
WorldWarRuneData::~WorldWarRuneData() = default;

static RuneTables& tables() { return Services::Cache->of<RuneTables>(); }

std::optional<std::pair<std::string, int>> runeProperty(std::string_view text) {
    std::vector<std::string> fields{""};
    for (char c : text)
        if (c == '_' || c == ':')
            fields.emplace_back();
        else
            fields.back() += c;
    if (fields.size() != 3) return {};
    return std::pair{fields[0], toNumber(fields[2])};
}

// --- one rune ---

int RuneInfo::cpi() const { return info().cpi; }
int RuneInfo::shape() const { return info().shape; }
int RuneInfo::quality() const { return info().quality; }

int RuneInfo::room() const {
    auto* row = tables().WowRuneEnchantList[quality()];
    return row ? std::clamp(row->enchant_num, 0, mostEnchants) : 0;
}

std::vector<std::pair<std::string, int>> RuneInfo::properties() const {
    auto* step = tables().WowRuneEvolutionList[upgrade];
    const int times = 1 + (step ? step->effect / 100 : 0);
    auto& row = info();
    std::vector<std::pair<std::string, int>> all;
    for (auto* text : {&row.main_property, &row.affiliated_property_1, &row.affiliated_property_2,
             &row.affiliated_property_3, &row.affiliated_property_4, &row.affiliated_property_5})
        if (auto property = runeProperty(*text)) all.emplace_back(property->first, times * property->second);
    return all;
}

std::string RuneInfo::nextPrice() const {
    auto* row = tables().WowRuneEnchantList[quality()];
    if (!row || enchant >= room()) return "";
    const std::string* prices[] = {&row->material_1, &row->material_2, &row->material_3, &row->material_4,
        &row->material_5, &row->material_6};
    int next = std::clamp(enchant, 0, mostEnchants - 1);
    while (next > 0 && prices[next]->empty()) // an empty price means that of the step before
        --next;
    return *prices[next];
}

bool RuneInfo::precious() const {
    constexpr int red = 6;
    return enchant > 0 || upgrade > 0 || quality() >= red;
}

// --- answers of the server ---

std::optional<RuneInfo> WorldWarRuneData::read(Json from) const {
    RuneInfo rune;
    rune.id = from["id"].number();
    rune.sysid = from["sysid"].number();
    rune.upgrade = std::max(0, from["upgrade"].number());
    rune.enchant = std::max(0, from["enchant"].number());
    rune.heroid = from["heroid"].number();
    for (auto& [place, property] : from["pro_ex"].members())
        if (int number = toNumber(place)) rune.pro_ex[number] = json2info<RunePro>(property);
    rune._info = Cache->WowRuneInfoList[rune.sysid];
    if (rune.id > 0 && rune._info && rune.shape() >= 1 && rune.shape() <= places) return rune;
    CacheData::report("rune " + std::to_string(rune.id), "has no known design: " + std::to_string(rune.sysid));
    return {};
}

void WorldWarRuneData::InitWorkShop(Json answer) {
    workShopMax = answer["max"].number();
    workShopList.emplace();
    for (Json one : answer["list"])
        workShopList->push_back(json2info<WorkShopInfo>(one));
}

void WorldWarRuneData::InitRuneList(Json answer) {
    runeList.emplace();
    for (Json one : answer["list"])
        if (auto rune = read(one)) runeList->push_back(std::move(*rune));
    index();
}

void WorldWarRuneData::InitHeroRuneList(Json answer) {
    heroRuneHash.emplace();
    for (auto& [pid, hero] : answer["list"].members()) {
        auto& worn = (*heroRuneHash)[toNumber(pid)];
        for (auto& [place, rune] : Json(hero)["slot"].members())
            worn[toNumber(place)] = Json(rune).number();
    }
}

void WorldWarRuneData::change(Json runes) {
    if (!runeList) return;
    for (auto& [name, one] : runes["update"].members()) {
        if (!toNumber(name)) continue;
        auto rune = read(one);
        if (!rune) continue;
        auto [known, fresh] = places_.try_emplace(rune->id, runeList->size());
        if (fresh)
            runeList->push_back(std::move(*rune));
        else
            (*runeList)[known->second] = std::move(*rune);
    }
    std::vector<int> gone;
    for (Json id : runes["delete"])
        gone.push_back(id.number());
    std::ranges::sort(gone);
    std::erase_if(*runeList, [&](auto& rune) { return std::ranges::binary_search(gone, rune.id); });
    index();
    CheckRuneTipList();
}

void WorldWarRuneData::RefreshRuneList(Json from) {
    auto known = places_.find(from["id"].number());
    if (known == places_.end()) return;
    if (auto rune = read(from)) (*runeList)[known->second] = std::move(*rune);
    index();
}

void WorldWarRuneData::RefreshHeroRuneHash(const SetRuneInfo& set) {
    if (!heroRuneHash) return;
    auto& all = *heroRuneHash;
    if (set.type == TakeOff) {
        if (auto hero = all.find(set.heroid); hero != all.end()) hero->second.erase(set.pos);
        return;
    }
    if (auto before = all.find(set.oldheroid); set.oldheroid && before != all.end()) {
        if (set.oldid)
            before->second[set.oldpos] = set.oldid; // the two runes have changed places
        else
            before->second.erase(set.oldpos);
    }
    all[set.heroid][set.pos] = set.id;
}

void WorldWarRuneData::index() {
    places_.clear();
    free_.clear();
    for (size_t i = 0; i < runeList->size(); ++i) {
        auto& rune = (*runeList)[i];
        places_.emplace(rune.id, i);
        if (!rune.heroid) ++free_[rune.sysid];
    }
}

// --- questions about runes ---

void WorldWarRuneData::CheckRuneTipList() {
    runeTipList.emplace();
    if (!heroRuneHash || !runeList) return;
    bool fits[places + 1] = {};
    for (auto& rune : *runeList)
        if (!rune.heroid) fits[rune.shape()] = true;
    for (auto& [pos, hero] : Data->hero->fightList) {
        auto worn = heroRuneHash->find(hero->pid);
        std::vector<int> gaps;
        for (int place = 1; place <= places; ++place)
            if (fits[place] && (worn == heroRuneHash->end() || !worn->second.contains(place))) gaps.push_back(place);
        if (!gaps.empty()) runeTipList->emplace(hero->pid, std::move(gaps));
    }
}

const RuneInfo* WorldWarRuneData::GetRuneInfoById(int id) const {
    auto known = places_.find(id);
    return known == places_.end() ? nullptr : &(*runeList)[known->second];
}

const RuneInfo* WorldWarRuneData::worn(int hero, int place) const {
    if (!heroRuneHash) return nullptr;
    auto all = heroRuneHash->find(hero);
    if (all == heroRuneHash->end()) return nullptr;
    auto rune = all->second.find(place);
    return rune == all->second.end() ? nullptr : GetRuneInfoById(rune->second);
}

int WorldWarRuneData::GetRuneCanUseCount(const RuneInfo& rune) const {
    auto all = free_.find(rune.sysid);
    return all == free_.end() ? 0 : all->second - (rune.heroid ? 0 : 1);
}

int WorldWarRuneData::upgradeNeeds(const RuneInfo& rune) {
    auto* next = tables().WowRuneEvolutionList[rune.upgrade + 1];
    return next && rune.upgrade < tables().WowRuneEvolutionList.Count() ? next->material_num : 0;
}

bool WorldWarRuneData::canUpgrade(const RuneInfo& rune) const {
    const int needed = upgradeNeeds(rune);
    return needed > 0 && GetRuneCanUseCount(rune) >= needed;
}

bool WorldWarRuneData::GetCanEquip(int shape) const {
    return runeList && std::ranges::any_of(*runeList, [&](auto& r) { return !r.heroid && r.shape() == shape; });
}

Vec2 WorldWarRuneData::GetIconLocalPos(int shape) {
    switch (shape) {
    case 1:
    case 3: return {0, -1};
    case 2: return {0, -11};
    case 4: return {0, 3};
    default: return {};
    }
}
