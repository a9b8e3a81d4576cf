// The settings: the player's profile, sound, the publisher's pages, and leaving the game. Its windows open above it.
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Anew.h"
#include "hub/windows/HeadPicturePanel.h"
#include "hub/windows/SettingLeaguePanel.h"
#include "hub/windows/SettingNamePanel.h"
#include "hub/windows/SettingSetSignPanel.h"

class SettingPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"};
    // The player.
    Field<Texture> heroHead{this, "role/heroHead"};
    Field<Label> nameTxt{this, "role/nameTxt"}, leagueTxt{this, "role/leagueTxt"}, signTxt{this, "role/signTxt"};
    Field<Button> headBtn{this, "role/headBtn"}, nameBtn{this, "role/nameBtn"}, signBtn{this, "role/signBtn"},
        leagueBtn{this, "role/leagueBtn"};
    Field<Label> leagueTipTxt{this, "role/leagueTipTxt", Hidden};
    // The game.
    Field<Toggle> musicBtn{this, "sound/musicBtn"}, voiceBtn{this, "sound/voiceBtn"};
    Field<Toggle> screenBtn{this, "sound/screenBtn"}; // on: no chat messages float across the adventure
    Field<Button> privacyBtn{this, "privacyBtn"}, agreementBtn{this, "agreementBtn"},
        memberBtn{this, "memberBtn", Hidden};
    Field<Button> quitBtn{this, "quitBtn"};

    Field<SettingSetSignPanel> signPanel{this, "signPanel", Hidden};
    Field<HeadPicturePanel> headPanel{this, "headPanel", Hidden};
    Field<SettingNamePanel> namePanel{this, "namePanel", Hidden};
    Field<SettingLeaguePanel> leaguePanel{this, "leaguePanel", Hidden};

    void onCreate() override;
    void onEnable() override;

private:
    void showPlayer();
    void onMuiscChange(bool on);
    void onVoiceChange(bool on);
    void onSceenChange(bool on);
    void showHead(const std::string& icon);
    void showSign(const std::string& sign);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Anew anew{this, [this] { showPlayer(); }};
};
