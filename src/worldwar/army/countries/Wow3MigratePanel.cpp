#include "worldwar/army/countries/Wow3MigratePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Figure.h"
#include "hub/IndexMain.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarData.h"

void Wow3MigrateTransferPanel::onCreate() {
    OrangeBtn->onClick = {this, [this] { panel_->confirm(); }};
}

void Wow3MigratePanel::onCreate() {
    descTxt[5].set("   " + tr("Wow3MigratePanel.descTxt6"));
    okBtn->onClick = {this,
        [this] {
            transfer->txt1->set(tr("Wow3MigratePanel.txt1", Cache->number("wow_immigrant_cd") / GameDay::length));
            transfer->setActive(true);
        }};
}

void Wow3MigratePanel::onEnable() {
    transfer->UIInput->set("");
    // The player's figure pulls the cart out of the gate, and the neighbours wave.
    self->pose(Data->role->mod, {.feet = {112, -150}, .high = 176, .does = "haul", .looks = BaseAvatar::Right});
    const std::string from = "country" + std::to_string(std::max(1, Data->of<WorldWarData>().city.get())) + "folk";
    gather(folk, {{from + "1", {{-262, -150}, 112, "wave"}}, {from + "2", {{-196, -186}, 112, "wave"}},
                     {from + "3", {{-268, -214}, 112, "wave"}}});
}

void Wow3MigratePanel::onInfo(const Message& msg) {
    field_num = msg.data()["field_num"].number();
    alliance = msg.data()["alliance"].text();
    const std::string ink = "[c92828]";
    const auto* country = Cache->WowCityMapList[Data->of<WorldWarData>().city];
    nameTxt->set(ink + plain(Data->role->role_name.get()));
    countryTxt->set(ink + (country ? country->name : ""));
    areaTxt->set(ink + std::to_string(field_num));
    allianceTxt->set(alliance.empty() ? tr("Wow3MigratePanel.noAlliance") : ink + plain(alliance));
}

void Wow3MigratePanel::confirm() {
    if (transfer->UIInput->text() != tr("Wow3MigratePanel.inputTxt"))
        return Tip->show(tr("Wow3MigratePanel.orangeBtn.Tip"));
    transfer->setActive(false);
    setActive(false);
    close();
    main->worldMap->showWorldWarPanel();
    Socket->Ask(CMD.WorldWar_migrate);
}
