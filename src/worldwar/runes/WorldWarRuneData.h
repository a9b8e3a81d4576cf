// The runes of the world war: those that the player owns, who wears them, and what the workshop is making. Each hero
// has four places, one for each shape.
//
//   auto& runes = Data->of<WorldWarRuneData>();
//   if (auto* rune = runes.worn(hero.pid, 2)) nameTxt->set(rune->info().name);
//   runes.sort([](auto& rune) { return -rune.cpi(); });        // for all who look at the list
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
        int enchant = 0;               // so many enchants
        int heroid = 0;                // who wears it, by pid; 0: nobody
        std::map<int, RunePro> pro_ex; // by their places, from 1

        const wow_rune_info* _info = nullptr; // there is one for every rune in the list
        const wow_rune_info& info() const { return *_info; }
        int cpi() const;
        int shape() const;
        int quality() const;
        int room() const;                                            // for enchants
        std::vector<std::pair<std::string, int>> properties() const; // in percent, as evolved by now
        std::string nextPrice() const;                               // of the next enchant; empty: there is no room
        bool precious() const; // Somebody has worked on it, or it is rare: nobody breaks it down by mistake.
    };
    struct WorkShopInfo {
        int slot = 0, expire = 0, done = 0, type = 0;
    };
    struct SetRuneInfo {
        int type = 0, heroid = 0, pos = 0, id = 0;
        int oldheroid = 0, oldpos = 0, oldid = 0; // where the rune was, and what it took the place of
    };
    enum SetRune { PutOn = 1, TakeOff = 2 };

    // Each is empty until the server has told it.
    std::optional<std::vector<WorkShopInfo>> workShopList;
    int workShopMax = 0; // places of the workshop that are open
    std::optional<std::vector<RuneInfo>> runeList;
    std::optional<std::map<int, std::map<int, int>>> heroRuneHash; // rune by hero and place
    std::optional<std::map<int, std::vector<int>>>
        runeTipList; // heroes who fight, and their places that a free rune fits

    void InitWorkShop(Json answer);
    void InitRuneList(Json answer);
    void InitHeroRuneList(Json answer);
    void change(Json runes);         // as a pushed change tells them
    void RefreshRuneList(Json rune); // one that is there
    void RefreshHeroRuneHash(const SetRuneInfo& set);
    void CheckRuneTipList();

    const RuneInfo* GetRuneInfoById(int id) const; // null: there is none
    const RuneInfo* worn(int hero, int place) const;
    int GetRuneCanUseCount(const RuneInfo& rune) const; // others of its design that nobody wears
    bool canUpgrade(const RuneInfo& rune) const;
    static int upgradeNeeds(const RuneInfo& rune); // so many of them; 0: it is at the top
    bool GetCanEquip(int shape) const;             // nobody wears one of that shape
    template <class Rank> void sort(Rank rank) {   // rank is asked once for each rune; the lowest comes first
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
    static Vec2 GetIconLocalPos(int shape); // where a rune's sign has room in its shape

private:
    std::optional<RuneInfo> read(Json rune) const; // none: nothing is known of its design
    void index();
    std::unordered_map<int, size_t> places_; // in the list, by id
    std::unordered_map<int, int> free_;      // runes that nobody wears, by their design
};
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::RunePro, (), (prop, value, quality))
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::WorkShopInfo, (), (slot, expire, done, type))
BOOST_DESCRIBE_STRUCT(WorldWarRuneData::SetRuneInfo, (), (type, heroid, pos, id, oldheroid, oldpos, oldid))

using RuneInfo = WorldWarRuneData::RuneInfo;

// "atk_1_12": a property and its percentage; none for any other form.
std::optional<std::pair<std::string, int>> runeProperty(std::string_view text);
