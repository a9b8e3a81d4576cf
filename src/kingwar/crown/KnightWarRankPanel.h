// The rankings of the king war: the orders of each area, the race for the crown, and all players. Above them the
// emperor stands among the electors.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/Moves.h"
#include "core/panels/RankBadge.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "kingwar/crown/KnightWarAreaRankRewardPanel.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

class KnightWarElector : public BaseBehaviour { // an elector, with a banner in the colour of their stars
public:
    Field<Sprite> banner{this, "banner"};
    Field<Label> starTxt{this, "starTxt"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> selfSign{this, "selfSign", Hidden};
    void show(const KingWarData::RoleRankListInfo& who);
};

struct KnightWarRank { // a line of any of the rankings
    int rank = 0;
    bool own = false;
    std::string badge, mod;   // badge: for an order; mod: for a player
    std::string name, home;   // home: text below the name
    int areaid = 0, star = 0; // for an elector's title, or the stars of an order
    bool emperor = false;
    bool logo = false;         // badge beside the portrait
    std::string cpi;           // a player's is told whole
    std::string uid, union_id; // opened by a tap
};

class KnightWarRankItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Field<KnightBadge> shortName{this, "shortName", Hidden};
    Field<Sprite> roleMod{this, "roleMod", Hidden}, logoSign{this, "logoSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, normalName{this, "normalName"}, starTxt{this, "starTxt"},
        cpiTxt{this, "cpiTxt"};
    Field<Sprite> areaImg{this, "areaImg", Hidden};
    void show(const KnightWarRank& row);

private:
    Around<class KnightWarRankPanel> panel_{this};
};

class KnightWarDetailItem : public BaseBehaviour {
public:
    Field<Sprite> headIcon{this, "headIcon"};
    Field<Label> nameTxt{this, "nameTxt"}, starNumTxt{this, "starNumTxt"};
    void show(const KingWarData::DetailMsgListInfo& info);
};

class KnightWarDetailPanel : public BaseBehaviour { // the members of an order who have won stars
public:
    Field<Label> title{this, "title"}, hintTxt{this, "hintTxt"};
    Field<Button> btnClose{this, "btnClose"};
    Field<DynamicScrollView<KnightWarDetailItem>> list{this, "list"};
};

class KnightWarRankPanel : public BaseBehaviour {
public:
    enum Ranking { Emperor = KingWarData::areas, Players }; // the rankings before these are those of the areas

    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> btnEmperorLog{this, "btnEmperorLog"}, occupyBtn{this, "occupyBtn"}; // past emperors; rewards
    Field<TipSign> tipNum{this, "occupyBtn/tipNum", Hidden};
    Field<BaseAvatar> emperor{this, "emperor", Hidden};
    Field<Sprite> collar{this, "collar", Hidden};
    Field<Label> emperorTxt{this, "emperorTxt"}, homeTxt{this, "homeTxt"};
    Fields<KnightWarElector> elector{this, "elector#", 6, Hidden};
    Field<Sprite> mantle{this, "mantle"}, plaque{this, "plaque"};
    Fields<Sprite> drape{this, "drape#", 2, Hidden};
    Field<Moves> arrival{this, "arrival"}; // a new emperor arrives
    Field<Button> scene{this, "scene", Hidden};

    Tabs btn{this, "btn#", {"", "", "", "", ""}};
    Field<Label> knightsTxt{this, "knightsTxt"}, describeTxt{this, "describeTxt"}; // own rank; what counts
    Field<LoopScrollView<KnightWarRankItem>> scrollView{this, "scrollView"};
    Field<KnightWarAreaRankRewardPanel> areaRewardPanel{this, "KnightWarAreaRankRewardPanel", Hidden};
    Field<KnightWarDetailPanel> detailPanel{this, "KnightWarDetailPanel", Hidden};

    void showDetails(const std::string& unionid);
    void claimed(int area); // -1: the reward of the race for the crown
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { arrival->finish(); }

private:
    void ask();
    void askRank(int ranking);
    void show(int ranking);
    void fill(std::vector<KnightWarRank> rows);
    void showArea();
    void showEmperor();
    void showPlayers();
    void showStage();
    void enthrone(const std::string& mod);
    void showTipSign();
    void openRewards();
    Around<class KnightWarPanel> knightWarPanel{this};
    int shown_ = -1; // the ranking in the list
    // The window around it asks for this, and hears it again whenever the war goes on: other places and rewards count.
    Replies replies{this, {{CMD.KingWar_getinfo, {this, [this](const Message&) { ask(); }}}}};
};
