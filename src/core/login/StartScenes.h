// The way into the game: consent and the publisher's SDK ("Empty"), settings and art ("DownLoad"), and the loading
// screen between the later scenes ("PreLoading").
#pragma once
#include "core/login/LoadingTip.h"
#include "core/panels/SceneSingleton.h"

struct HttpRequest;
struct Message;
struct SceneLoading;

// A page of the publisher's web service, shown in the game. A phone shows it in a view of its own.
class WebPage : public BaseBehaviour {
public:
    Field<Label> contentTxt{this, "contentTxt"};
    void open(const std::string& url);
    void close();

private:
    void show(const HttpRequest& answer);
    std::shared_ptr<HttpRequest> asked_;
};

// The two pages that a player agrees to before anything else starts.
class RulesPanel : public BaseBehaviour {
public:
    Field<Label> rulesTitleTxt{this, "rulesTitleTxt"};
    Field<WebPage> page{this, "page"};
    Field<Label> rulesWarningTxt{this, "rulesWarningTxt", Hidden};
    Field<Button> rulesDisAgreeBtn{this, "rulesDisAgreeBtn"}, rulesAgreeBtn{this, "rulesAgreeBtn"};
};

class EmptyMain : public BaseBehaviour {
public:
    Field<Label> statusTxt{this, "statusTxt"};
    Field<RulesPanel> rulesLayer{this, "RulesPanel", Hidden};

    void onStart() override;
    void onClick4();  // agree
    void onClick41(); // disagree

private:
    void showPage(const char* title, const char* address);
    void startSDK();
    void onSDK(bool ready);
    int rulesStep = 0; // pages agreed to
};

// How far the loading has come, in whole percents.
class LoadingBar : public BaseBehaviour {
public:
    Field<Sprite> fill{this, "progressSp"};
    Field<Node> marker{this, "marker"};
    Field<Label> percentTxt{this, "percentTxt"};
    void show(int progress);
};

// The day breaks over the hill as far as the loading has come: half before the sign-in, half after it.
class DownLoadMain : public BaseBehaviour {
public:
    Field<Sprite> dawn{this, "dawn"};
    Field<LoadingBar> bar{this, "bar"};
    Field<Label> statusTxt{this, "statusTxt"};

    void onStart() override { initSetting(); }
    void SetLoadingPercentage(int progress);

    // Nothing comes here at present.
    bool IsLogin() const;
    void loginCallBack(const Message& msg); // straight to the hub

private:
    void initSetting();
    void LoadGameSetting();
    bool checkCache = false; // all is there: the login scene has been asked for
};

class PreLoading : public BaseBehaviour {
public:
    Field<Sprite> dawn{this, "dawn"};
    Field<LoadingBar> bar{this, "bar"};
    Field<LoadingTip> tipTxt{this, "tipTxt"};
    Field<Texture> logo{this, "logo"};

    void onStart() override;
    void SetLoadingPercentage(int progress);
    std::string getNewText() const; // one of the tips
    void showInfoText() { tipTxt->set(getNewText()); }

private:
    void checkLoadScene();
    std::shared_ptr<SceneLoading> loading_;
    int showPercent = 0;
};

// Watches the keys that leave the game, in every scene once the start-up has begun.
class CheckQuit : public SceneSingleton<CheckQuit> {
public:
    void init() {}
    void DialogBack(bool yes);
    void onUpdate() override;
    Handler<> onTouch; // a finger went down; the hub shows a light there
};
