// A maze: the player walks from stone to stone through the fog, opens chests, helps strangers, and fights the boss at
// the exit. The panel also has the search for treasure. There are three mazes, each with its own board.
//   main->dungeons->showMazePanel();
#pragma once
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "dungeons/maze/MazeBoard.h"
#include "dungeons/maze/MazeMonsterPanel.h"
#include "engine/widgets/Stage.h"
#include "pieces/ChatButton.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

class MazePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", "", ""}};

    Field<MazeBoard> board{this, "board"};
    Field<Sprite> bossFire{this, "board/guard/bossFire", Hidden};
    Field<BaseAvatar> boss{this, "board/guard/boss", Hidden};
    Field<Sprite> whiteLight{this, "board/people/whiteLight", Hidden};
    Field<BaseAvatar> avatar{this, "board/people/avatar"};
    Field<Moves> runeMovie{this, "board/people"}; // animation of a new rune
    Field<Sprite> rune{this, "board/people/rune", Hidden}, runeSign{this, "runeSign", Hidden};
    Field<Label> runeTxt{this, "runeTxt", Hidden};
    Field<Sprite> steps{this, "steps"}; // stairs to the next floor
    Field<Sprite> door{this, "board/people/door", Hidden}, lockedDoor{this, "board/people/lockedDoor", Hidden};
    Field<Label> nextLevelTxt{this, "nextLevelTxt", Hidden}; // the sign below the door
    Field<Button> nextBtn{this, "nextLevelTxt"};

    Field<Button> boxBtn{this, "boxBtn"}; // only there so that the tutorial can point to it
    Field<Sprite> boxIcon{this, "boxBtn/boxIcon"}, npcIcon{this, "npcIcon"};
    Field<Label> boxTxt{this, "boxBtn/boxTxt"}, npcTxt{this, "npcTxt"};

    // Lower part: the search and its buttons
    Field<Sprite> mist{this, "mist"};
    Field<Node> bowl{this, "bowl"};
    Field<Sprite> chest{this, "chest"};
    Field<Button> searchBtn{this, "searchBtn"};
    Field<TipSign> searchSign{this, "searchBtn/searchSign", Hidden};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<Label> awardCDTxt{this, "awardCDTxt"}, critTxt{this, "critTxt", Hidden};
    Field<Button> lightBtn{this, "lightBtn"}, cdBtn{this, "cdBtn"}, clearBtn{this, "clearBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Field<PriceTag> lightTxt{this, "lightTxt"};
    Field<Label> cdTxt{this, "cdTxt"};

    // The warning when the boss appears
    Field<Moves> warning{this, "warning"};
    Field<Sprite> warningDark{this, "warning/dark", Hidden};
    Fields<Node> strip{this, "warning/strip#", 2, Hidden};

    Field<MazeMonsterPanel> monsterPanel{this, "monsterPanel", Hidden};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void ask();
    void infoback(const Message& msg);
    void nextback(const Message& msg);
    void show();
    void beginFloor();
    void tap(MazePlace at);
    bool bossHears(MazePlace at) const;

    void showDoor();
    void showAvatar();
    void showBoss();
    void bossComes();
    void warn();
    void showRune();
    void grow(float size, float seconds); // scales the player's figure; its feet stay in place
    void playRune(int kind, const std::string& text);
    void pop(Node& what);
    void clearRune();

    void showTabs(const int& level);
    void showSearch();
    int restCount(int maze) const; // free searches left; 0 or less: the next one has a price
    int64_t searchPrice() const;
    void search();
    void searchback(const Message& msg);
    void refreshClock(); // called each second
    int64_t tired() const;
    void clearCooldown();
    void light();

    Replies replies{this, {
                              {CMD.Maze_getinfo, {this, &MazePanel::infoback}, Replies::State},
                              {CMD.Maze_run, {this, &MazePanel::infoback}},
                              {CMD.Maze_change, {this, &MazePanel::infoback}},
                              {CMD.Maze_next, {this, &MazePanel::nextback}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);

    bool isInit = false; // the player's figure is already placed on this floor
    int lastType = 0;    // id of the floor that was last drawn
    int oldKind = 0;     // the last rune shown
    bool showWaring = false;
    std::string oldTime; // when the free searches are renewed next
    MazePlace bossEvent{-1, -1};
    fb_event bossInfo;
};
