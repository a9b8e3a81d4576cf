// The card of another player: name, strength, heroes, equipment and last fights. It opens when the server has answered:
//   main->town->showPlayerInfoPanel(uid);
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfoItem.h"
#include "pieces/rows/CombatLogItem.h"

struct PlayerInfo { // as described by the server
    struct Equip {
        JsonValue s1, s2, s3, s4, s5; // items; null: none is worn
    };
    struct EquipInfo { // the heroes of one weapon type
        int type = 0;
        Equip equip;
        int cpi = 0;
    };
    struct Hero { // sent by older servers
        int sysid = 0;
        std::string name;
        int level = 0, quality = 0, wake_level = 0, upgrade_level = 0, cpi = 0;
    };

    std::string uid, role_name;
    int open = 0; // number of open places in the formation
    int level = 0, exp = 0, vip = 0, quality = 0;
    std::string mod;
    int cpi = 0;
    std::string league_name, short_name; // of their faction
    int league_pos = 0, league_id = 0;   // 0: in no faction
    int hp = 0, atk = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;
    int isfriend = 0;
    int collect_cpi = 0, equip_cpi = 0, team_cpi = 0, goddess_cpi = 0; // parts of cpi
    int icon_ex = 0;
    std::vector<JsonValue> heros;
    std::vector<EquipInfo> equip;
    std::vector<CombatLog> combat_logs;
};
BOOST_DESCRIBE_STRUCT(PlayerInfo::Equip, (), (s1, s2, s3, s4, s5))
BOOST_DESCRIBE_STRUCT(PlayerInfo::EquipInfo, (), (type, equip, cpi))
BOOST_DESCRIBE_STRUCT(PlayerInfo, (),
    (uid, role_name, open, level, exp, vip, quality, mod, cpi, league_name, short_name, league_pos, league_id, hp, atk,
        def, crit, tenacity, hit, dodge, speed, isfriend, collect_cpi, equip_cpi, team_cpi, goddess_cpi, icon_ex, heros,
        equip, combat_logs))

// Equipment of the heroes of one weapon type.
class PlayerInfoEquipItem : public BaseBehaviour {
public:
    Field<Sprite> major{this, "major"};
    Field<Label> titleTxt{this, "titleTxt"}, cpiTxt{this, "cpiTxt"};
    Fields<ItemBox> items{this, "item#", 5};
    void show(const PlayerInfo::EquipInfo* team, int type); // team: null if they wear nothing

private:
    static void showEquip(ItemBox& box, Json item);
};

class PlayerInfoPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the player with the strongest heroes
    Field<BaseAvatar> hero{this, "hero"};
    Fields<BaseAvatar> companions{this, "companion#", 4, Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt", Hidden}; // posTxt: post in the faction
    Field<Label> levelTxt{this, "levelTxt"}, fightTxt{this, "fightTxt"};
    Field<Sprite> extraLogo{this, "extraLogo", Hidden};
    Field<Button> firendBtn{this, "firendBtn", Hidden}; // not a button: it only shows that they are a friend
    Field<Button> detailBtn{this, "detailBtn"};         // hold it to see all values
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    // Parts of the combat power.
    Field<Label> collectTxt{this, "parts/collectTxt"}, equipTxt{this, "parts/equipTxt"}, teamTxt{this, "parts/teamTxt"};
    Field<Label> godnessTxt{this, "parts/godnessTxt"};

    Tabs tabBtn{this, "tabBtn#", {"formation", "equipment", "combatLogScrollView"}};
    Field<Node> formation{this, "formation"};
    Fields<HeroInfoItem> places{this, "formation/HeroInfoItem#", 15};
    Field<Label> onlineTxt{this, "formation/onlineTxt"}; // taken and open places
    Field<Node> equipment{this, "equipment"};
    Fields<PlayerInfoEquipItem> equipItem{this, "equipment/equipItem#", 5}; // one for each weapon type
    Field<DynamicScrollView<CombatLogItem>> combatLogScrollView{this, "combatLogScrollView"};

    Field<Node> detailPanel{this, "detailPanel", Hidden};
    Field<Label> hpTxt{this, "detailPanel/hpTxt"}, atkTxt{this, "detailPanel/atkTxt"},
        defTxt{this, "detailPanel/defTxt"};
    Field<Label> speedTxt{this, "detailPanel/speedTxt"}, zhunTxt{this, "detailPanel/zhunTxt"},
        dodgeTxt{this, "detailPanel/dodgeTxt"};
    Field<Label> baoTxt{this, "detailPanel/baoTxt"}, renTxt{this, "detailPanel/renTxt"},
        expTxt{this, "detailPanel/expTxt"};

    Field<Button> chatBtn{this, "chatBtn"}, fightBtn{this, "fightBtn"};

    void show(const std::string& uid);
    void onCreate() override;

private:
    void onInfoBack(const Message& msg);
    void showRole();
    void showFormation();
    void showCompanions(std::vector<HeroPtr> heroes);
    void showEuipInfo();
    void showCombatLogs();
    void chat();
    PlayerInfo pInfo;
};
