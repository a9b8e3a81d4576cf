// The plunder: at certain hours players take points from members of the other factions. Afterwards the victim is
// protected for a while, and the plunderer has to wait. The battlefield opens it:
//   scorePanel->show();
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Cooldown.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"
#include "pieces/rows/RankItem.h"

// A possible victim, on the way home with a cart.
class LeagueWarScoreScrollItem : public RankItem {
public:
    Field<Sprite> cart{this, "cart"}, light{this, "light", Hidden};
    Field<Button> look{this, "hero"};
    Field<Sprite> leagueIcon{this, "leagueIcon"}, posIcon{this, "posIcon", Hidden}; // faction; post at its court
    Field<Button> openBtn{this, "openBtn"};
    Field<CountdownLabel> btnTxt{this, "openBtn/btnTxt"}; // time until they can be plundered again
    void show(const LeagueWarData::ScorePlayerInfo& score);
    void onCreate() override;

private:
    // The moon shines on those who can be plundered now, a lantern on the player.
    enum Light { Dark, Lantern, Moon };
    void shine(Light from);
    void showButton(const char* look);
    Around<class LeagueWarScorePanel> panel_{this};
    std::string uid_;
};
using LeagueWarScoreScrollView = LoopScrollView<LeagueWarScoreScrollItem>;

// A line of the log: who took how much from whom.
class LeagueWarGrabLine : public BaseBehaviour {
public:
    Field<Label> showTxt{this, "showTxt"};
    void show(const std::string& line) { showTxt->set(line); }
};

class LeagueWarScorePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> tipBtn{this, "tipBtn"}, closeBtn{this, "closeBtn"};

    // The player, beside a cart with the loot.
    Field<Sprite> cart{this, "cart"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<DynamicCountLabel> scoreTxt{this, "scoreTxt"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<Cooldown> cd{this, "cd", Hidden};
    Field<Label> readyTxt{this, "readyTxt"}; // replaces cd when the player need not wait
    Field<LoopScrollView<LeagueWarGrabLine>> hisTxt{this, "hisTxt"};

    Field<LeagueWarScoreScrollView> list{this, "list"};
    Field<Node> flying{this, "flying"};

    void show() { setActive(true); }
    void grab(const std::string& uid);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

private:
    void ask() { replies.ask(); }
    void onScoreInfo(const Message& msg);
    void grabbed(const std::string& uid, Json data);
    void onUpdateInfo(const Message& msg);
    void onLog(const Message& msg);
    void showOwn();
    void showCD();
    void showLog();
    void clear();
    void fly(Vec2 from, int points);
    std::vector<std::string> hisList;       // changes since the last full log, latest first
    bool stale_ = false, logStale_ = false; // the rows or the log have changed; they are redrawn at most once a frame
    bool flies_ = false; // the points are still flying to the cart; the total changes when they arrive
    Pool<Sprite> tokens_;
    Replies replies{this, {
                              {CMD.League_getScoreInfo, {this, &LeagueWarScorePanel::onScoreInfo}, Replies::State},
                              {CMD.League_updateScore, {this, &LeagueWarScorePanel::onUpdateInfo}},
                              {CMD.League_grablog, {this, &LeagueWarScorePanel::onLog}},
                              // plunder is only possible during a round
                              {CMD.League_warClose, {this, [this](const Message&) { setActive(false); }}},
                          }};
};
