// The one place that makes the models of all features.
#include "adventure/AdventureData.h"
#include "arena/ArenaData.h"
#include "arena/ladder/LadderData.h"
#include "battle/BattleData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/collection/CollectData.h"
#include "dungeons/maze/MazeData.h"
#include "dungeons/quests/QuestData.h"
#include "engine/Process.h"
#include "events/ActivityData.h"
#include "factions/LeagueData.h"
#include "factionwar/LeagueWarData.h"
#include "festivals/FestivalData.h"
#include "heroes/HeroData.h"
#include "heroes/MagicData.h"
#include "items/BagData.h"
#include "items/EquipData.h"
#include "items/MergyData.h"
#include "kingwar/KingWarData.h"
#include "kingwar/KnightDuelData.h"
#include "knights/KnightData.h"
#include "landwar/LandWarData.h"
#include "promotions/PromotionData.h"
#include "recruit/CallData.h"
#include "recruit/LuckCardData.h"
#include "recruit/RecuitData.h"
#include "social/BBSData.h"
#include "social/ChatData.h"
#include "social/EmailData.h"
#include "social/friends/FirendData.h"
#include "social/friends/FirendFightData.h"
#include "welfare/LevelGiftData.h"
#include "welfare/MallData.h"
#include "welfare/SignInData.h"
#include "welfare/VipData.h"
#include "welfare/WelfareData.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/runes/WorldWarRuneData.h"
#include "worldwar/society/WorldWarChatData.h"
#include "worldwar/society/WorldWarSocietyData.h"

// Old models keep their memory until the end of the frame: a reply may just be filling one.
template <class... Models> static void renew(Process& process, std::shared_ptr<Models>&... models) {
    (process.keep(std::exchange(models, std::make_shared<Models>())), ...);
}

void DataManager::clearAllData() {
    serverAllList.clear();
    serverSelfList.clear();
    diamondsTips.clear();
    for (auto& [type, model] : std::exchange(others_, {}))
        process().keep(model);
    renew(process(), role, bag, recuit, battle, hero, equip, mergy, adventure, firendFight, mystery, chat, email, mall,
        firend, signIn, ladder, arena, quest, magic, league, leagueWar, call, luckCard, activity, festivals, welfare,
        promotions, collect, bbs, maze, levelGift, vip, knight, knightDuel, landWar, worldWar, worldWarArmy,
        worldWarEconomy, worldwarrune, worldWarSociety, worldWarChat, kingwar);
}
