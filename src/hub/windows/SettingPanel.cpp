#include "hub/windows/SettingPanel.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Factions.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "engine/system/Preferences.h"
#include "hub/IndexMain.h"
#include "hub/session/SessionHub.h"

void SettingPanel::onCreate() {
    auto to = [this](auto what) { return Handler<>(this, what); };
    quitBtn->onClick = to([] { main->session->signOut(); });
    signBtn->onClick = to([this] { signPanel->show(); });
    headBtn->onClick = to([this] { headPanel->setActive(true); });
    nameBtn->onClick = to([this] { namePanel->show(); });
    leagueBtn->onClick = to([this] { leaguePanel->show(); });
    privacyBtn->onClick = to([] { ToolKit::browse(PemrixSDK::Instance()->getManifestData("privacyUrl")); });
    agreementBtn->onClick = to([] { ToolKit::browse(PemrixSDK::Instance()->getManifestData("agreementUrl")); });
    memberBtn->onClick = to([] { Tip->show(tr("SettingPanel.memberBtn.tip"), 20); });
    musicBtn->onChange = {this, &SettingPanel::onMuiscChange};
    voiceBtn->onChange = {this, &SettingPanel::onVoiceChange};
    screenBtn->onChange = {this, &SettingPanel::onSceenChange};
}

void SettingPanel::onEnable() {
    auto& kept = process().preferences();
    musicBtn->set(kept.number(GlobalTools::MuteMusic, 1) == 1);
    voiceBtn->set(kept.number(GlobalTools::MuteSFX, 1) == 1);
    screenBtn->set(kept.number(GlobalTools::ScreenMsg) == 1);
    showPlayer();
    process().log.info("design data revision ============" + Cache->setting("svn"));
}

void SettingPanel::showPlayer() {
    auto& role = *Data->role;
    auto* faction = Cache->LeagueInfoList[role.league_id];
    nameTxt->set(HeroConstants::getHeroName(plain(role.role_name.get()), role.quality));
    leagueTxt->set(faction ? faction->name : tr("SettingPanel.leagueTxt.none"));
    const int day = Cache->number("change_league_day"); // from then on the faction can be changed
    const bool open = role.server_day >= day;
    leagueBtn->enable(open);
    leagueTipTxt->set(tr("SettingPanel.leagueTipTxt", day));
    leagueTipTxt->setActive(!open);
}

// --- the player ---

void SettingPanel::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.icon, {this, &SettingPanel::showHead});
    bind(role.sign, {this, &SettingPanel::showSign});
    showHead(role.icon);
    showSign(role.sign);
}

void SettingPanel::showHead(const std::string& icon) { heroHead->set(icon.empty() ? "" : "head_" + icon); }
void SettingPanel::showSign(const std::string& sign) {
    signTxt->set(sign.empty() ? tr("SettingPanel.signTxt.none") : plain(sign));
}

// --- the game ---

void SettingPanel::onMuiscChange(bool on) {
    process().sound().muteMusic(!on);
    process().preferences().set(GlobalTools::MuteMusic, on);
}

void SettingPanel::onVoiceChange(bool on) {
    process().sound().muteEffects(!on);
    process().preferences().set(GlobalTools::MuteSFX, on);
}

void SettingPanel::onSceenChange(bool on) {
    main->adventure->showScreen(!on);
    process().preferences().set(GlobalTools::ScreenMsg, on);
}
