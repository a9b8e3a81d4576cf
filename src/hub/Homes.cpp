#include "hub/Homes.h"
#include <algorithm>

namespace {

struct Row {
    std::string_view name; // a part of the hub, or one of its panels with a look of its own
    int hue;
    std::string_view picture, keeper, music = "";
};

// Hues in degrees. Windows that are often opened one after the other should have clearly different ones.
constexpr Row rows[] = {
    {"EmailPanel", 8, "letter", "miya"},
    {"EquipPanel", 14, "armour", "bulomu"},
    {"ItemsHub", 20, "bag", "bulomu"},
    {"MergePanel1", 20, "hammer", "rock_lu"},
    {"EquipExchangePanel", 20, "hammer", "rock_lu"},
    {"DungeonsHub", 32, "scroll", "townWitch"},
    {"KingWarHub", 350, "town_crown", "nvwangyishabeier", "KingWar"},
    {"FestivalsHub", 60, "star", "xierwei", "Festival"},
    {"ActFestivalPanel", 214, "lantern", "xierwei"},
    {"ActGoldPanel", 228, "calendar", "xierwei"},
    {"AnniversaryPanel", 352, "star", "keke"},
    {"MagicGirlPanel", 326, "star", "townWitch"},
    {"Wow3TargetPanel", 262, "cup", "ailin"},
    {"WorldSocietyHub", 78, "bubble", "aerwen", "WorldMap"},
    {"Wow3ChatPanel", 78, "talkPost", "aerwen"},
    {"Wow3FirendPanel", 232, "friends", "aerwen"},
    {"AdventureGuidePanel", 95, "flag", "tobi"},
    {"AdventureHub", 95, "flag", "tobi"},
    {"LandWarHub", 112, "hammer", "baerda", "LandWar"},
    {"MallPanel", 118, "bag", "maerta"},
    {"KnightDuelPanel", 142, "flag", "luodelike"},
    {"SocialHub", 158, "bubble", "townBard"},
    {"WorldMapHub", 172, "ship", "cangqiongsaifu", "WorldMap"},
    {"WorldEconomyHub", 186, "ship", "aotuo", "WorldMap"},
    {"KnightHomeHub", 198, "shield", "shengqijialeisi"},
    {"KnightsHub", 198, "shield", "shengqijialeisi"},
    {"Wow3UnionPanel", 206, "flag", "luodelike", "WorldMap"},
    {"Wow3UnionApplyPanel", 206, "flag", "luodelike", "WorldMap"},
    {"FriendsHub", 212, "friends", "anyu_ye"},
    {"TownHub", 225, "city", "ailin"},
    {"CityPanel", 225, "city", "ailin"},
    {"SevenDaysPanel", 225, "flag", "ailin"},
    {"MazePanel", 234, "lantern", "lilisi", "maze"},
    {"HeroesHub", 240, "helmet", "leiou"},
    {"WorldRunesHub", 252, "town_crystal", "zefei", "WorldMap"},
    {"WorldArmyHub", 262, "ship", "luodelike", "WorldMap"},
    {"BoardHub", 264, "dice", "tobi", "secret"},
    {"ArenaHub", 272, "cup", "yaselan", "Arena"},
    {"BBSPanel", 280, "bubble", "townBard"},
    {"FactionsHub", 286, "hall", "xingyongluna"},
    {"EventsHub", 300, "tent", "keke", "Market"},
    {"RecruitHub", 316, "tavern", "maerta", "Summon"},
    {"PromotionsHub", 330, "gift", "lilisi", "Market"},
    {"WelfareHub", 344, "gift", "saixili", "Market"},

    // Offers; each has its own colour.
    {"ActSpecialPanel", 18, "key", "lilisi"},
    {"QuestionnairePanel", 100, "letter", "anni"},
    {"ActGoldheroPanel", 180, "star", "maerta"},
    {"ActFourPanel", 192, "gem", "kelaiya"},
    {"ActHeroLimitPanel", 218, "lantern", "saifu"},
    {"ActForeverPanel", 258, "lantern", "feiya"},
    {"CardCollectPanel", 338, "card", "weiaola"},
    {"ActRedpacketPanel", 2, "gift", "saixili"},

    {"CollectPanel", 350, "heroBook", "weiaola"},
    {"CollectRewardPanel", 350, "heroBook", "weiaola"},
    {"FactionWarHub", 356, "castle", "yanyukaen", "FactionWar"},
};

} // namespace

std::shared_ptr<const Home> homeOf(std::string_view panel, std::string_view part) {
    auto rowOf = [](std::string_view name) { return std::ranges::find(rows, name, &Row::name); };
    const auto own = rowOf(panel), around = rowOf(part), row = own != std::end(rows) ? own : around;
    if (row == std::end(rows)) return nullptr;
    const bool joins = row->music.empty() && around != std::end(rows);
    return std::make_shared<Home>(Home{row->hue, std::string(row->picture), std::string(row->keeper),
        std::string(joins ? around->music : row->music)});
}
