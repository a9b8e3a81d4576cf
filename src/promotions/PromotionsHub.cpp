#include "promotions/PromotionsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/Publisher.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Menus.h"
#include "events/EventsHub.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionTables.h"
#include "promotions/booths/InputKeyPanel.h"
#include "promotions/booths/MerchantPanel.h"
#include "promotions/booths/VersionPanel.h"
#include "promotions/heroes/ActGoldheroPanel.h"
#include "promotions/heroes/ActHeroLimitPanel.h"
#include "promotions/heroes/CardCollectPanel.h"
#include "promotions/offers/ActForeverPanel.h"
#include "promotions/offers/ActFourPanel.h"
#include "promotions/offers/ActRedpacketPanel.h"
#include "promotions/offers/ActSpecialPanel.h"
#include "promotions/offers/QuestionnairePanel.h"
#include "promotions/older/SharePanel.h"

void PromotionsHub::join(HubRows& hub) {
    joinOffers(hub);
    joinHeroes(hub);
    joinPublisher(hub);
    joinStreet(hub);
}

// --- buttons of the town ---

// Most offers: while their switch is 2 the button has a red dot, and the first visit makes it 1.
static MenuRow offer(std::string_view name, std::string_view button, std::string_view lantern, Property<int>& state,
    Handler<> open) {
    return {
        .name = name,
        .button = button,
        .lantern = lantern,
        .open = std::move(open),
        .event = {.state = &state, .fresh = 2, .seen = 1},
    };
}

void PromotionsHub::joinOffers(HubRows& hub) {
    auto& role = *Data->role;
    auto four = [this](ActFourPanel::Kind kind) { return Handler<>(this, [this, kind] { showActFourPanel(kind); }); };
    hub.menu(offer("ActPayMorePanel", "giftBtn16", "town_coins", role.paymore, four(ActFourPanel::PayMore)));
    hub.menu(offer("ActPayOncePanel", "giftBtn17", "coin", role.payonce, four(ActFourPanel::PayOnce)));
    hub.menu(offer("ActMallPanel", "giftBtn18", "town_flower", role.act_mall, four(ActFourPanel::Mall)));
    hub.menu(offer("ActHeroBankPanel", "giftBtn19", "town_key", role.herobank, four(ActFourPanel::HeroBank)));
    hub.menu(
        offer("ActMallSpecialPanel", "giftBtn26", "town_basket", role.act_mallsp, four(ActFourPanel::MallSpecial)));
    hub.menu(offer("ActForeverPanel", "giftBtn12", "town_ring", role.act_forever,
        {this, &PromotionsHub::showActForeverPanel}));
    hub.menu(offer("ActRedpacketPanel", "giftBtn15", "town_packet", role.act_redpacket,
        {this, &PromotionsHub::showActRedpacketPanel}));
    hub.menu(offer("QuestionnairePanel", "giftBtn25", "town_feather", role.vote,
        {this, &PromotionsHub::showQuestionnairePanel}));
    hub.menu({
        .name = "ActSpecialPanel",
        .button = "giftBtn13",
        .lantern = "star",
        .open = {this, &PromotionsHub::showActSpecialPanel},
        .event = {.state = &role.act_special, .fresh = 1, .seen = 2},
    });
}

void PromotionsHub::joinHeroes(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu(offer("ActGoldheroPanel", "giftBtn14", "town_gold", role.act_goldenhero,
        {this, &PromotionsHub::showActGoldheroPanel}));
    hub.menu(offer("CardCollectPanel", "giftBtn21", "town_card", role.collect_card,
        {this, &PromotionsHub::showCardCollectPanel}));
    hub.menu({
        .name = "ActHeroLimitPanel",
        .button = "giftBtn28",
        .lantern = "town_hourglass",
        .open = {this, &PromotionsHub::showActHeroLimitPanel},
        .event = {.state = &role.act_herolimit, .fresh = 1, .seen = 2},
    });
}

void PromotionsHub::joinPublisher(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu({
        .name = "ToloVip",
        .button = "giftBtn22",
        .lantern = "town_medal",
        .open = {this, &PromotionsHub::showMemberPage},
        .listed = true,
        .event = {.state = &role.tolovip, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .name = "ToloVPlus",
        .button = "giftBtn24",
        .lantern = "town_jewel",
        .open = {this, [] { PemrixSDK::Instance()->invokeSpecialFunction(1); }},
        .listed = true,
        .event = {.state = &role.tolovplus, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .button = "giftBtnZarboAd",
        .lantern = "town_horn",
        .open = {this, &PromotionsHub::showZarboAdPanel},
        .runs = [] { return false; }, // no channel has advertisements at present
    });
}

// --- the street of events ---

static bool goblinComes() { // only if he has anything to sell
    auto* menu = Services::Cache->MenusList["MerchantPanel"];
    return menu && Services::Data->role->level >= menu->level &&
           Services::Cache->of<PromotionTables>().ActGoblinShopList.Count();
}

void PromotionsHub::joinStreet(HubRows& hub) {
    auto& role = *Data->role;
    auto lead = [] {
        auto& events = *main->events;
        auto* menu = Cache->MenusList["MerchantPanel"];
        if (goblinComes()) return events.showActivityPanel("MerchantPanel");
        Tip->show(tr("IndexPanel.showPanelByMenu.over", menu ? menu->name : ""));
    };
    hub.menu({.name = "MerchantPanel", .link = {this, lead}});
    hub.page<MerchantPanel>({.name = "MerchantPanel", .home = {40, "goblinFace", "keke"}, .runs = goblinComes});
    hub.page<InputKeyPanel>({.name = "InputKeyPanel", .home = {200, "letter", "miya"}});
    hub.page<VersionPanel>({
        .name = "VersionPanel",
        .home = {130, "scroll", "townBard"},
        .waits = {role.act_version},
        .untilVisited = true,
    });
}

void PromotionsHub::onStart() {
    // This step of the tutorial ends in the street of events, where the merchant is one of many booths.
    constexpr int toTheMerchant = 14001;
    main->guide->bindFinish(toTheMerchant, {this, [] { main->events->showActivityPanel("MerchantPanel"); }});
    askGoldHero();
}

// --- the panels ---

void PromotionsHub::showActFourPanel(int type) {
    auto& panel = actFourPanel.load();
    panel.show(type);
    actFourPanel.event = &panel.door();
    actFourPanel.show();
}
void PromotionsHub::showActForeverPanel() { actForeverPanel.show(); }
void PromotionsHub::showActSpecialPanel() { actSpecialPanel.showOver(); }
void PromotionsHub::showActGoldheroPanel() { actGoldheroPanel.show(); }
void PromotionsHub::showActHeroLimitPanel() { actHeroLimitPanel.show(); }
void PromotionsHub::showActRedpacketPanel() { actRedpacketPanel.showOver(); }
void PromotionsHub::showCardCollectPanel() { cardCollectPanel.show(); }
void PromotionsHub::showQuestionnairePanel() { questionnairePanel.showOver(); }

void PromotionsHub::panels(PanelList& all) {
    all.add("ActHeroLimitPanel", [this] { showActHeroLimitPanel(); });
    all.add("ActHeroLimitHeroPanel", [this] {
        actHeroLimitPanel.show().actHeroLimitHero->show(
            HeroConstants::getHeroArray("1057,1056,1053,1046,1051,1037,1016"));
    });
    all.add("RareComboPanel", [this] {
        auto& window = *actHeroLimitPanel.show().combinePanel;
        window.setActive(true);
        window.collectBattleItem->show(Cache->CombineSkillInfoList[1], {});
    });
    all.add("ActGoldheroPanel", [this] { showActGoldheroPanel(); });
    all.add("ActGoldheroPanel.won", [this] { showActGoldheroPanel(); }).press("tabBtn1").after(1.5f);
    all.add("CardCollectPanel", [this] { showCardCollectPanel(); });
    all.add("CardCollectPanel.whole", [this] { showCardCollectPanel(); }).press("mainScrollView/#2");
    static constexpr const char* kinds[] = {"ActFourPanel", "ActFourPanel.once", "ActFourPanel.crystals",
        "ActFourPanel.bank", "ActFourPanel.coins"};
    for (int kind = 1; auto* name : kinds)
        all.add(name, [this, kind = kind++] { showActFourPanel(kind); });
    all.add("ActForeverPanel", [this] { showActForeverPanel(); });
    all.add("ActSpecialPanel", [this] { showActSpecialPanel(); });
    all.add("ActRedpacketPanel", [this] { showActRedpacketPanel(); });
    all.add("QuestionnairePanel", [this] { showQuestionnairePanel(); });
    all.made<SharePanel>("SharePanel");
}

// --- messages ---

void PromotionsHub::showMemberPage() {
    if (std::string page = Publisher::memberPage(); page.empty())
        Tip->show(tr("PromotionsHub.showMemberPage.none"));
    else
        ToolKit::browse(page);
}

void PromotionsHub::onPaid(const Message& msg) {
    auto& role = *Data->role;
    const std::pair<std::string_view, Property<int>&> offers[] = {
        {CMD.ActPayMore_notify, role.paymore},
        {CMD.ActPayOnce_notify, role.payonce},
        {CMD.ActHeroBank_notify, role.herobank},
    };
    for (auto& [command, state] : offers)
        if (msg.command == command) state.update(2);
}

void PromotionsHub::onGoldHero(const Message& msg) {
    Data->of<PromotionData>().actGoldHero = msg.as<PromotionData::ActGoldenHero>();
}

void PromotionsHub::follow(Bindings& bind) {
    for (auto* value : {&Data->role->level, &Data->role->act_goldenhero})
        bind(*value, {this, [this](const int&) { askGoldHero(); }});
}

void PromotionsHub::askGoldHero() {
    auto& event = Data->of<PromotionData>().actGoldHero;
    if (Data->role->act_goldenhero == 0)
        event = {}; // the next event has other heroes
    else if (Socket && event.list.empty() && main->town->indexPanel->checkLevelOpen("ActGoldheroPanel"))
        Socket->Send(CMD.ActGoldenHero_getinfo);
}

void PromotionsHub::onHeroCard(int hero) {
    auto& role = *Data->role;
    if (role.act_goldenhero == 0 || !main->town->indexPanel->checkLevelOpen("ActGoldheroPanel")) return;
    for (auto& award : Data->of<PromotionData>().actGoldHero.list) {
        if (award.heroid == hero && award.state == 0) {
            award.state = 1;
            role.act_goldenhero.update(2);
        }
    }
}
