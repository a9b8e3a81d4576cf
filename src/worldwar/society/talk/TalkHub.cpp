// Chat, cards and contacts of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarChatData.h"
#include "worldwar/society/talk/Wow3ChatPanel.h"
#include "worldwar/society/talk/Wow3FirendPanel.h"
#include "worldwar/society/talk/Wow3InformationPanel.h"

void WorldSocietyHub::onWow3ChatMsg(const Message& msg) {
    Data->of<WorldWarChatData>().AddMsg(msg.as<WorldWarChatMsg>());
}

void WorldSocietyHub::showWow3ChatPanel(const std::string& text) {
    wow3ChatPanel.showOver();
    if (!text.empty()) wow3ChatPanel->write(text);
}

void WorldSocietyHub::showWow3InformationPanel(const std::string& uid, int type) {
    wow3InformationPanel.showOver().show(uid, type);
}

void WorldSocietyHub::showWow3FirendPanel() { wow3FirendPanel.showOver().show(); }

void WorldSocietyHub::talkPanels(PanelList& all) {
    all.add("Wow3ChatPanel", [this] { showWow3ChatPanel(); });
    all.add("Wow3ChatPanel.country", [this] { showWow3ChatPanel(); }).press("tabBtn2");
    all.add("Wow3ChatPanel.alliance", [this] { showWow3ChatPanel(); }).press("tabBtn3");
    auto card = [&](const std::string& name, const char* uid, int type = 1) {
        auto open = [this, uid, type] {
            main->worldMap->showWorldWarPanel(); // its answer names the allies
            showWow3InformationPanel(uid, type);
        };
        all.add(name, open).after(2);
    };
    card("Wow3InformationPanel", "105230");
    card("Wow3InformationPanel.ally", "105344");
    card("Wow3InformationPanel.contact", "101902", 2);
    auto strange = [this] {
        showWow3InformationPanel("1");
        constexpr const char* who =
            R"({"role_name": "[b]云上邮差的信差", "alliance": "最长的同盟名", "city": "77", "power": 2000000000,
            "text": "风大的时候，先把灯笼收进屋里再说话", "mod": "ailin"})";
        Socket->receive({std::string(CMD.WorldWar_role), {{"data", boost::json::parse(who)}}});
    };
    all.add("Wow3InformationPanel.strange", strange);
    all.add("Wow3FirendPanel", [this] { showWow3FirendPanel(); }).press("list/#1/checkBoxBtn");
    auto nobody = [this] {
        showWow3FirendPanel();
        Socket->receive({std::string(CMD.WorldWar_getContactList), {{"data", JsonObject()}}});
    };
    all.add("Wow3FirendPanel.nobody", nobody);
    all.add("Wow3FirendPanel.blocked", [this] { showWow3FirendPanel(); }).press("tabBtn2");
}
