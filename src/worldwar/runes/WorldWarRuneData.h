// The player's runes in the world war, their wearers, and the work in the workshop. Each hero has four places, one for
// each shape.
//
//   auto& runes = Data->of<WorldWarRuneData>();
//   if (auto* rune = runes.worn(hero.pid, 2)) nameTxt->set(rune->info().name);
//   runes.sort([](auto& rune) { return -rune.cpi(); });        // sorts the common list
#pragma once
#include "core/models/BaseData.h"
#include <optional>
#include <unordered_map>

struct wow_rune_info;
struct wow_rune_enchant;

class WorldWarRuneData : public BaseData {
public:
    WorldWarRuneData();
    ~WorldWarRuneData() override;

    static constexpr int places = 4, mostEnchants = 6, mostProperties = 6;

    struct RunePro { // an enchant
        std::string prop;
        int value = 0, quality = 0;
    };
    struct RuneInfo {
        int id = 0, sysid = 0;
        int upgrade = 0;               // steps of evolution
        int enchant = 0;               // number of enchants
        int heroid = 0;                // the wearer's id; 0: nobody
        std::map<int, RunePro> pro_ex; // by place, from 1

        const wow_rune_info* _info = nullptr; // never null for a rune in the list
        const wow_rune_info& info() const { return *_info; }
        int cpi() const;
        int shape() const;
        int quality() const;
        int room() const;                                            // places for enchants
        std::vector<std::pair<std::string, int>> properties() const; // in percent, with evolution
        std::string nextPrice() const;                               // price of the next enchant; empty: no room
        bool precious() const; // rare or already improved: breaking it down needs a second tap.
    };
    struct WorkShopInfo {
        int slot = 0, expire = 0, done = 0, type = 0;
    };
    struct SetRuneInfo {
        int type = 0, heroid = 0, pos = 0, id = 0;
        int oldheroid = 0, oldpos = 0, oldid = 0; // the rune's last place, and the rune that it replaced
    };
    enum SetRune { PutOn = 1, TakeOff = 2 };

    // These are empty until the server has told them.
    std::optional<std::vector<WorkShopInfo>> workShopList;
    int workShopMax = 0; // open places in the workshop
    std::optional<std::vector<RuneInfo>> runeList;
    std::optional<std::map<int, std::map<int, int>>> heroRuneHash; // hero, place, rune
    std::optional<std::map<int, std::vector<int>>>
        runeTipList; // fighting heroes, with the places for which a free rune exists

    void InitWorkShop(Json answer);
    void InitRuneList(Json answer);
    void InitHeroRuneList(Json answer);
    void change(Json runes);         // applies a pushed change
    void RefreshRuneList(Json rune); // updates a rune of the list
    void RefreshHeroRuneHash(const SetRuneInfo& set);
    void CheckRuneTipList();

    const RuneInfo* GetRuneInfoById(int id) const; // null: unknown
    const RuneInfo* worn(int hero, int place) const;
    int GetRuneCanUseCount(const RuneInfo& rune) const; // free runes of the same design, without this one
    bool canUpgrade(const RuneInfo& rune) const;
    static int upgradeNeeds(const RuneInfo& rune); // runes for the next step; 0: fully evolved
    bool GetCanEquip(int shape) const;             // true: a free rune of this shape exists
    template <class Rank> void sort(Rank rank) {   // rank is called once for each rune; the lowest comes first
        if (!runeList) return;
        std::vector<std::pair<decltype(rank(runeList->front())), size_t>> order;
        for (size_t i = 0; i < runeList->size(); ++i)
            order.emplace_back(rank((*runeList)[i]), i);
        if (std::ranges::is_sorted(order)) return;
        std::ranges::sort(order);
        std::vector<RuneInfo> sorted;
        sorted.reserve(order.size());
        for (auto& [key, i] : order)
            sorted.push_back(std::move((*runeList)[i]));
        *runeList = std::move(sorted);
        index();
    }
    static Vec2 GetIconLocalPos(int shape); // place of the sign in this shape

private:
    std::optional<RuneInfo> read(Json rune) const; // empty: unknown design
    void index();
    std::unordered_map<int, size_t> places_; // index in the list, by id
    std::unordered_map<int, int> free_;      // number of free runes, by design
};
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::RunePro, (), (prop, value, quality))
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::WorkShopInfo, (), (slot, expire, done, type))
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::SetRuneInfo, (), (type, heroid, pos, id, oldheroid, oldpos, oldid))

using RuneInfo = WorldWarRuneData::RuneInfo;

// Reads "atk_1_12": a property and its percentage. Empty for every other text.
std::optional<std::pair<std::string, int>> runeProperty(std::string_view text);
