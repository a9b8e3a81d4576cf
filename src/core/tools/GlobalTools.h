// Facts from the start-up that everything may use: the current scene, the chosen server, the versions; and the names of
// scenes, files and preferences.
#pragma once
#include "core/panels/SceneSingleton.h"

class GlobalTools : public SceneSingleton<GlobalTools> {
public:
    static GlobalTools& current() { return *Instance(); }

    std::string PreviousStage = DownLoadStage; // the scene from which the last change of scene was asked for
    std::string NextStage = DownLoadStage;     // the scene that comes next, or the current one
    bool GameDebug = false;                    // shows the developer form at the login
    bool LoadLocal = false;                    // the art is on the device and need not be downloaded
    bool HasShare = true;
    bool VIP = false; // may enter servers that are closed to other players
    std::string OPEN_ID, OPEN_KEY;
    std::string GameIP; // first from the settings, then of the chosen server
    int GamePort = 0;
    std::string GameUrl, CacheUrl;
    int64_t ClientVer = 0;  // the oldest build that the server accepts
    int64_t CacheVer = 0;   // the version of the design data
    int64_t ClientTime = 0; // the number of this build
    std::string LogIP;
    int LogPort = 0;
    bool isUpToDate = false; // the start-up is finished
    bool isReviewBuild = false;

    void GotoStage(std::string_view stage) { GotoNextStagePreLoading(stage); } // through the loading screen
    void GotoNextStagePreLoading(std::string_view stage);
    void GotoNextStage() { load(NextStage); }
    void load(std::string_view stage); // without the loading screen
    bool GotoInitDate();               // every later scene asks this first; false sends the player back to the start

    // The version of the program. The middle number is the build number, which servers check.
    static constexpr const char* version = "1.7.0";
    static constexpr const char *SettingPath = "GameSetting", *LanguagePath = "Lan_zh_cn";
    static constexpr const char *IndexStage = "Index", *DebugStage = "Debug", *LoginStage = "Login",
                                *DownLoadStage = "DownLoad", *PreLoadingStage = "PreLoading", *EmptyStage = "Empty";
    // Preferences
    static constexpr const char *IsGM = "UserInfo.txt?tag=IsGM", *IsSuper = "UserInfo.txt?tag=IsSuper",
                                *CacheVersion = "UserInfo.txt?tag=version",
                                *UserInfoUsername = "UserInfo.txt?tag=username",
                                *UserInfoUserpsw = "UserInfo.txt?tag=userpsw",
                                *UserInfoUserpsw2 = "UserInfo.txt?tag=userpsw2",
                                *UserInfoSpeed = "UserInfo.txt?tag=speed", *UserInfoScreen = "UserInfo.txt?tag=screen",
                                *MuteMusic = "UserInfo.txt?tag=music", *MuteSFX = "UserInfo.txt?tag=sfx",
                                *ScreenMsg = "UserInfo.txt?tag=screenmsg", *ChatMsg = "UserInfo.txt?tag=chatmsg",
                                *ChatHistoryMsg = "UserInfo.txt?tag=chathistorymsg",
                                *IsFirst = "UserInfo.txt?tag=first", *SpeedGuide = "UserInfo.txt?tag=SpeedGuide",
                                *serverID = "UserInfo.txt?tag=serverid", *newHero = "UserInfo.txt?tag=newhero",
                                *Privacy2 = "UserInfo.txt?tag=Privacy51611";

private:
    void open(std::string_view scene);
};
