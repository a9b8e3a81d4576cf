// The heroes of the player, the formation and the lead hero.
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
    Property<JsonValue> list{this, "list"}; // what the server has sent, until init() has read it
    std::vector<HeroPtr> heroList;          // by their place: the bench first
    std::unordered_map<int, HeroPtr> heroHash;
    std::map<int, HeroPtr> fightList; // the formation, by place
    HeroPtr master = std::make_shared<HeroInfo>();
    HeroPtr bestHero = std::make_shared<HeroInfo>(); // the strongest when the roster was last read or a hero left
    bool heroChange = false;                         // the figures in the town are out of date

    // Red dots
    Property<int> stoneTip{this, "stoneTip"};         // a hero can fill all sockets of their awakening
    Property<int> evolutionTip{this, "evolutionTip"}; // a hero can evolve
    Property<int> storyTip{this, "storyTip"};
    Property<int> formationTip{this, "formationTip"}; // free places
    Property<int> gemTip{this, "gemTip"};             // a hero's own weapon can be improved
    std::vector<int> stoneTipHero, gemTipHero;        // whom these are about
    Property<int> showList{this, "showList"};         // new heroes have come while the heroes were shown

    void init();                                 // after a reply has filled it
    std::vector<HeroPtr> heroUpdate(Json delta); // new or changed heroes; gives back who has reached a new level
    void heroDelete(Json pids);
    HeroPtr getHeroInfo(int pid) const;                                // empty: there is none
    HeroPtr findHero(int sysid) const;                                 // by who they are; empty: not yet
    const hero_info* newcomer(const ItemInfo& card) const; // whom it brings; null: nobody, or the player has them
    bool isOnline(const HeroInfo& hero) const { return hero.pos > 0; } // stands in the formation
    bool isOnline(int pos) const { return fightList.contains(pos); }
    bool checkOnline(int sysid) const;           // whether this hero fights, whoever sent them
    double getTypePercent(int weaponType) const; // of the formation

    // Awakening: the stones in the sockets of each hero
    struct Stones {
        std::string s1, s2, s3, s4, s5; // items; empty: a free socket
    };
    struct HeroStones {
        int pid = 0;
        int level = 0;
        Stones stones;
        int skill_level = 0; // once all stars are lit, stones raise the skills
        Stones skill_slot;
    };
    std::optional<std::map<int, HeroStones>> stoneList; // by pid; empty until the server has told it
    void initStone(Json all);
    const HeroStones& updateStone(Json one);
    HeroStones getHeroStone(int pid) const; // of a hero without stones: empty sockets

    // The jobs of the lead hero, the heroes of whom there is a story, and those whom scouts have just found
    std::map<int, int> majorOpenList;
    std::map<int, const hero_info*> storyList; // null: of that hero nothing is known
    std::vector<int> newList;
    void initMajor(Json ids);
    void initStory(Json news);
    void initNewGet(Json ids) { newList = json2info<std::vector<int>>(ids); }

    // Orders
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
