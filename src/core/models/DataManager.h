// Everything that the server told about the player: one model for each feature. All of it is thrown away and made
// anew, empty, whenever the login scene starts, so nothing of one login survives into the next.
//
//   Data->role->level                      those that everybody knows are members
//   Data->of<TargetData>().list            any other one is made when it is first asked for
//
// A change of this file compiles half of the game anew.
#pragma once
#include "core/login/ServerInfo.h"
#include "core/panels/SceneSingleton.h"
#include <set>
#include <typeindex>

class ActivityData;
class AdventureData;
class ArenaData;
class BBSData;
class BagData;
class BattleData;
class CallData;
class ChatData;
class CollectData;
class EmailData;
class EquipData;
class FestivalData;
class FirendData;
class FirendFightData;
class HeroData;
class KingWarData;
class KnightData;
class KnightDuelData;
class LadderData;
class LandWarData;
class LeagueData;
class LeagueWarData;
class LevelGiftData;
class LuckCardData;
class MagicData;
class MallData;
class MazeData;
class MergyData;
class MysteryData;
class PromotionData;
class QuestData;
class RecuitData;
class RoleData;
class SignInData;
class VipData;
class WelfareData;
class WorldWarArmyData;
class WorldWarChatData;
class WorldWarData;
class WorldWarEconomyData;
class WorldWarRuneData;
class WorldWarSocietyData;

class DataManager : public SceneSingleton<DataManager> {
public:
    DataManager();
    std::shared_ptr<RoleData> role;
    std::shared_ptr<BagData> bag;
    std::shared_ptr<RecuitData> recuit;
    std::shared_ptr<BattleData> battle;
    std::shared_ptr<HeroData> hero;
    std::shared_ptr<EquipData> equip;
    std::shared_ptr<MergyData> mergy;
    std::shared_ptr<AdventureData> adventure;
    std::shared_ptr<FirendFightData> firendFight;
    std::shared_ptr<MysteryData> mystery;
    std::shared_ptr<ChatData> chat;
    std::shared_ptr<EmailData> email;
    std::shared_ptr<MallData> mall;
    std::shared_ptr<FirendData> firend;
    std::shared_ptr<SignInData> signIn;
    std::shared_ptr<LadderData> ladder;
    std::shared_ptr<ArenaData> arena;
    std::shared_ptr<QuestData> quest;
    std::shared_ptr<MagicData> magic;
    std::shared_ptr<LeagueData> league;
    std::shared_ptr<LeagueWarData> leagueWar;
    std::shared_ptr<CallData> call;
    std::shared_ptr<LuckCardData> luckCard;
    std::shared_ptr<ActivityData> activity;
    std::shared_ptr<FestivalData> festivals;
    std::shared_ptr<WelfareData> welfare;
    std::shared_ptr<PromotionData> promotions;
    std::shared_ptr<CollectData> collect;
    std::shared_ptr<BBSData> bbs;
    std::shared_ptr<MazeData> maze;
    std::shared_ptr<LevelGiftData> levelGift;
    std::shared_ptr<VipData> vip;
    std::shared_ptr<KnightData> knight;
    std::shared_ptr<KnightDuelData> knightDuel;
    std::shared_ptr<LandWarData> landWar;
    std::shared_ptr<WorldWarData> worldWar;
    std::shared_ptr<WorldWarArmyData> worldWarArmy;
    std::shared_ptr<WorldWarEconomyData> worldWarEconomy;
    std::shared_ptr<WorldWarRuneData> worldwarrune;
    std::shared_ptr<WorldWarSocietyData> worldWarSociety;
    std::shared_ptr<WorldWarChatData> worldWarChat;
    std::shared_ptr<KingWarData> kingwar;

    std::vector<ServerInfo> serverAllList, serverSelfList; // all servers; those where the player has a role

    std::set<std::string, std::less<>> diamondsTips; // kinds of spending that the player need not confirm again
    bool checkDiamondsTip(std::string_view kind) const;
    void addDiamondsTip(std::string_view kind);

    std::function<int(std::string_view name)> setting; // of the design tables, once they are there

    template <class Model> Model& of() {
        auto& made = others_[typeid(Model)];
        if (!made) made = std::make_shared<Model>();
        return *static_cast<Model*>(made.get());
    }

    void clearAllData();
    void onCreate() override { clearAllData(); }

private:
    std::map<std::type_index, std::shared_ptr<void>> others_;
};
