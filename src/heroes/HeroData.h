// The player's heroes, the formation and the lead hero.
//
//   for (auto& [pos, hero] : Data->hero->fightList) …    // pos: 1 to 15
//   if (auto hero = Data->hero->getHeroInfo(pid)) nameTxt->set(HeroConstants::getHeroName(*hero));
#pragma once
#include "core/models/BaseData.h"
#include "pieces/people/HeroInfo.h"
#include <optional>
#include <unordered_map>

struct hero_info;
struct ItemInfo;

class HeroData : public BaseData {
public:
    Property<JsonValue> list{this, "list"}; // as sent by the server; init() reads it
    std::vector<HeroPtr> heroList;          // sorted by pos, so the bench (0) comes first
    std::unordered_map<int, HeroPtr> heroHash;
    std::map<int, HeroPtr> fightList; // the heroes in the formation, by place
    HeroPtr master = std::make_shared<HeroInfo>();
    HeroPtr bestHero = std::make_shared<HeroInfo>(); // the strongest, found when the list was last read or a hero left
    bool heroChange = false;                         // the figures in the town must be updated

    // Red dots
    Property<int> stoneTip{this, "stoneTip"};         // a hero can fill all sockets for awakening
    Property<int> evolutionTip{this, "evolutionTip"}; // a hero can evolve
    Property<int> storyTip{this, "storyTip"};
    Property<int> formationTip{this, "formationTip"}; // number of free places
    Property<int> gemTip{this, "gemTip"};             // a hero's special weapon can be improved
    Property<int> showList{this, "showList"};         // fired when heroes are added while the heroes' panel is open

    void init();                                 // call this after a reply has filled list
    std::vector<HeroPtr> heroUpdate(Json delta); // Adds or updates heroes; returns those that reached a new level.
    void heroDelete(Json pids);
    HeroPtr getHeroInfo(int pid) const; // null: no such hero
    HeroPtr findHero(int sysid) const;  // by the id in the design data; null: the player doesn't have this hero
    const hero_info* newcomer(const ItemInfo& card) const;             // the card's hero; null: none, or already owned
    bool isOnline(const HeroInfo& hero) const { return hero.pos > 0; } // is in the formation
    bool isOnline(int pos) const { return fightList.contains(pos); }
    bool checkOnline(int sysid) const;           // whether the formation has this hero
    double getTypePercent(int weaponType) const; // percentage of the formation's heroes with this weapon type

    // Awakening: the stones in each hero's sockets
    struct Stones {
        std::string s1, s2, s3, s4, s5; // item ids; empty: a free socket
    };
    struct HeroStones {
        int pid = 0;
        int level = 0;
        Stones stones;
        int skill_level = 0; // when all stars are lit, stones raise the skills
        Stones skill_slot;
    };
    std::optional<std::map<int, HeroStones>> stoneList; // by pid; no value until the server has sent it
    void initStone(Json all);
    const HeroStones& updateStone(Json one);
    HeroStones getHeroStone(int pid) const; // empty sockets if the hero has no stones

    // Jobs of the lead hero, and heroes with a story
    std::map<int, int> majorOpenList;
    std::map<int, const hero_info*> storyList; // null: the design data don't have this hero
    void initMajor(Json ids);
    void initStory(Json news);

    // Comparison functions for sorting
    static int OrderCompare(const HeroInfo& x, const HeroInfo& y) { return x.pos - y.pos; }
    static int QualityDownCompare(const HeroInfo& x, const HeroInfo& y) { return x.quality - y.quality; }
    static int QualityUpCompare(const HeroInfo& x, const HeroInfo& y) { return y.quality - x.quality; }

private:
    HeroPtr take(Json from);
    void arrange();
    void findBest();
};
BOOST_DESCRIBE_STRUCT(HeroData::Stones, (), (s1, s2, s3, s4, s5))
BOOST_DESCRIBE_STRUCT(HeroData::HeroStones, (), (pid, level, stones, skill_level, skill_slot))
