// The town, with a door to every feature. The features say what a door needs and where it leads (Menu.h). The panel
// opens and locks the doors, lights those behind which something waits, and follows links by name:
//
//   main->town->indexPanel->showPanelByMenu(quest->guide_menu);
#pragma once
#include "core/models/BaseData.h"
#include "hub/town/BubbleTips.h"
#include "hub/town/IndexPanelParts.h"
#include "hub/town/LanternsPanel.h"
#include "hub/town/TownDoor.h"
#include "hub/town/TownStreet.h"
#include <set>

struct MenuRow;

// Lies on a locked door and shows when it opens, unless the door itself does (TownDoor). A tap shows more.
class LockSign : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> lock{this, "lock"};
    Field<Label> limitTxt{this, "limitTxt"};
    void show(const std::string& when, const std::string& tip);

private:
    std::string tip_;
};

class IndexPanel : public BaseBehaviour {
public:
    // Houses.
    Field<Button> secBtn{this, "secBtn"}, leagueWarBtn{this, "leagueWarBtn"}, worldWarBtn{this, "worldWarBtn"};
    Field<Button> leagueBtn{this, "leagueBtn"}, recuitBtn{this, "recuitBtn"}, mazeBtn{this, "mazeBtn"};
    Field<Button> megyBtn{this, "megyBtn"}, listBtn{this, "listBtn"}, activityBtn{this, "activityBtn"},
        taskBtn{this, "taskBtn"};
    Field<Button> cityBtn{this, "cityBtn"}; // the fountain
    // Buttons at the edges.
    Field<Button> signBtn{this, "signBtn"}, emailBtn{this, "emailBtn"}, firendsBtn{this, "firendsBtn"};
    Field<Button> shopBtn{this, "top/shopBtn"}, changeBtn{this, "top/changeBtn"};
    Field<Button> heroBtn{this, "heroBtn"}, equipBtn{this, "equipBtn"}, challengeBtn{this, "challengeBtn"},
        packBtn{this, "packBtn"};
    Field<Button> chatBtn{this, "chatBtn"};
    // Fights against other players; shown by challengeBtn.
    Field<Node> bottomMask{this, "bottomMask", Hidden};
    Field<Button> arenaBtn{this, "bottomMask/arenaBtn"}, arena2Btn{this, "bottomMask/arena2Btn"};
    Field<Button> firendFightBtn{this, "bottomMask/firendFightBtn"}, kingwarBtn{this, "bottomMask/kingwarBtn"};

    // Lights, updated here by what the rows of the doors count (Menu.h). Those of chat, events and orders are also set
    // by these features.
    Field<TipSign> secTipSign{this, "secBtn/tipNum", Hidden}, leagueWarTipSign{this, "leagueWarBtn/tipNum", Hidden};
    Field<TipSign> worldWarTipSign{this, "worldWarBtn/tipNum", Hidden};
    Field<TipSign> leagueTipSign{this, "leagueBtn/tipNum", Hidden}, callTipSign{this, "recuitBtn/tipNum", Hidden};
    Field<TipSign> mazeTipSign{this, "mazeBtn/tipNum", Hidden}, mergyTipSign{this, "megyBtn/tipNum", Hidden};
    Field<TipSign> collectTipSign{this, "listBtn/tipNum", Hidden}, activityTipSign{this, "activityBtn/tipNum", Hidden};
    Field<TipSign> storyTipSign{this, "taskBtn/tipNum", Hidden}, emailTipSign{this, "emailBtn/tipNum", Hidden};
    Field<TipSign> signTipSign{this, "signBtn/tipNum", Hidden};
    Field<TipSign> friendTipSign{this, "firendsBtn/tipNum", Hidden}, vipTipSign{this, "top/shopBtn/tipNum", Hidden};
    Field<TipSign> heroTipSign{this, "heroBtn/tipNum", Hidden}, equipTipSign{this, "equipBtn/tipNum", Hidden};
    Field<TipSign> challengeTipSign{this, "challengeBtn/tipNum", Hidden}, packTipSign{this, "packBtn/tipNum", Hidden};
    Field<TipSign> redPacketTipSign{this, "chatBtn/tipNum", Hidden}, chatTipSign{this, "chatBtn/chatTipSign", Hidden};
    Field<TipSign> arenaTipSign{this, "bottomMask/arenaBtn/tipNum", Hidden},
        arena2TipSign{this, "bottomMask/arena2Btn/tipNum", Hidden};
    Field<TipSign> firendFightSign{this, "bottomMask/firendFightBtn/tipNum", Hidden};
    Field<TipSign> kingWarTipSign{this, "bottomMask/kingwarBtn/tipNum", Hidden},
        roleTipSign{this, "top/roleBtn/tipNum", Hidden};

    Field<LanternsPanel> lanterns{this, "lanterns"};
    Field<TownTopPanel> top{this, "top"};
    Field<TownStreet> street{this, "street"};
    Field<Node> road{this, "road"};                 // below the houses; filled by src/adventure
    Field<BubbleTips> tipPanels{this, "tipPanels"}; // reminders
    Field<Node> questTip{this, "questTip", Hidden};
    Field<Label> questTxt{this, "questTip/questTxt"};

    // Links use the names of the table "menus".
    bool showPanelByMenu(std::string_view menu); // false: nothing was opened
    void showWow3PanelByName(std::string_view name, int id);
    bool checkLevelOpen(std::string_view menu); // true if the player has reached its level
    bool getHeroMergyOpen() { return checkLevelOpen("MergePanel_HeroMergy"); }

    void refresh(); // updates doors, dots and events after a change that is not bound to them
    void openLevelMenu(int /*level*/) { refresh(); }
    void showBottomMask(bool on) { // both use the same place
        bottomMask->setActive(on);
        tipPanels->setActive(!on);
    }
    void showOrHideBottomMask() { showBottomMask(!bottomMask->active()); }
    void showBanner(const std::string& text); // a message that flies by
    Button* button(std::string_view name) const;

    // Ignores taps while the action of another button is running.
    static void RegistUIButton(Button& button, Handler<> action);

    void onCreate() override;
    void onEnable() override;

private:
    struct Door {
        const MenuRow* row;
        Ref<Button> button;
        Ref<TipSign> dot;
        Ref<TownDoor> look;   // of a house or a button at the edge
        Ref<Lantern> lantern; // of an event
        int64_t until = 0;
    };
    TownDoor::Kind kindOf(const Button& door) const;
    void enter(Door& door);
    void show(Door& door);
    void shut(Button& button, const std::string& when = "", const std::string& tip = ""); // without texts it is open
    std::string shutUntilLevel(Button& button, std::string_view menu);                    // returns what the door says
    void showClock(Door& door);
    void showWaiting(Door& door);
    void showChallenge();
    int waiting(const Door& door);
    bool reached(std::string_view menu, bool unlisted); // unlisted: result for an entry without a row in "menus"
    void tell(const std::string& mistake);
    Field<Moves> banner_{this, "questTip"};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    std::vector<Door> levelMenu;
    std::set<std::string> told; // errors that were logged
};
