#include "hub/town/TownHub.h"
#include "core/login/StartScenes.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/older/ChallegePanel.h"
#include "hub/town/BubbleTips.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/PushMsgPanel.h"
#include "hub/town/TapLight.h"
#include "hub/windows/AdventureGuidePanel.h"
#include "hub/windows/PlayerInfoPanel.h"
#include "hub/windows/SettingPanel.h"

void TownHub::onCreate() { CheckQuit::Instance()->onTouch = {this, &TownHub::showTapLight}; }
void TownHub::showTapLight() { taplight.load().show(process().touches().finger()); }

void TownHub::showSettingPanel() { settingPanel.showOver(); }
void TownHub::showPlayerInfoPanel(const std::string& uid) { playerInfoPanel.load().show(uid); }
void TownHub::showAdventureGuidePanel() { adventureGuidePanel.showOver(); }
void TownHub::askWhatWaits() {
    const bool open = indexPanel->checkLevelOpen("ActivityPanel"); // else a server may refuse, and say so each time
    if (open && Socket && Socket->Connected()) Socket->Send(CMD.ActSplendid_getinfo);
}
void TownHub::onPushMessage(const Message& msg) { pushPanel.load().showMsg(msg.data()); }

void TownHub::join(HubRows& hub) {
    Handler<> settings{this, &TownHub::showSettingPanel}, fights{this, [this] { indexPanel->showOrHideBottomMask(); }};
    Handler<> ladder{this, [this] { indexPanel->showPanelByMenu("LadderPanel"); }};
    hub.menu({.name = "IndexPanel", .link = {this, [] { main->showIndexPanel(); }}}); // the road is a part of the town
    hub.menu({.name = "SettingPanel", .button = "systemBtn", .open = settings, .link = settings});
    hub.menu({
        .name = "AdventureGuidePanel",
        .button = "giftBtn9",
        .lantern = "town_book",
        .open = {this, &TownHub::showAdventureGuidePanel},
    });
    hub.menu({
        .button = "addCoinBtn",
        .open = {this, [] { Tip->show(tr("IndexPanel.Tip")); }},
        .runs = [] { return false; },
    });
    hub.menu({
        .name = "BottomMask",
        .button = "challengeBtn",
        .open = GlobalTools::current().isReviewBuild ? ladder : fights,
        .link = fights,
        .guide = {15001, 21001, 116001},
    });
}

void TownHub::panels(PanelList& all) {
    all.add("IndexPanel", [] { main->showIndexPanel(); });
    auto lookUp = [this] {
        main->showIndexPanel();
        indexPanel->lanterns->showOrHideGift();
    };
    all.add("LanternsPanel", lookUp).after(1.5f);
    auto card = [&](const char* name, const char* uid) -> auto& {
        return all.add(name, [this, uid] { showPlayerInfoPanel(uid); });
    };
    card("PlayerInfoPanel", "101820");
    card("PlayerInfoPanel.newcomer", "102377");
    auto own = [this] { showPlayerInfoPanel(Data->role->uid); };
    all.add("PlayerInfoPanel.own", own);
    all.add("PlayerInfoPanel.ownEquipment", own).press("tabBtn2");
    card("PlayerInfoPanel.equipment", "101820").press("tabBtn2");
    card("PlayerInfoPanel.fights", "101820").press("tabBtn3");
    all.add("PlayerInfoPanel.values", [this] {
        showPlayerInfoPanel("101820");
        playerInfoPanel->detailPanel->setActive(true);
    });
    all.add("AdventureGuidePanel", [this] { showAdventureGuidePanel(); });
    all.add("AdventureGuidePanel.open", [this] { showAdventureGuidePanel(); }).press("scrollView/fatherItem");
    all.add("AdventureGuidePanel.offers", [this] {
        showAdventureGuidePanel();
        adventureGuidePanel->unfold(6);
    });
    all.add("PushMsgPanel").after(5);
    all.made<IndexTipPanel>("IndexTipPanel", [](auto& panel) {
        panel.show(Cache->ActBubbleUpList.at(0));
        panel.showMovie();
    });
    all.made<ChallegePanel>("ChallegePanel");
    auto settings = [&](const char* name, const Field<Button> SettingPanel::* button) {
        all.add(name, [this, button] {
            showSettingPanel();
            (settingPanel.get()->*button)->tap();
        });
    };
    all.add("SettingPanel", [this] { showSettingPanel(); });
    settings("HeadPicturePanel", &SettingPanel::headBtn);
    settings("SettingNamePanel", &SettingPanel::nameBtn);
    settings("SettingSetSignPanel", &SettingPanel::signBtn);
    settings("SettingLeaguePanel", &SettingPanel::leagueBtn);
}
