// The first scenes: consent and the publisher's SDK ("Empty"), settings and art ("DownLoad"), and the loading screen
// between the later scenes ("PreLoading").
#pragma once
#include "core/panels/SceneSingleton.h"

struct HttpRequest;
struct Message;
struct SceneLoading;

// A page of the publisher's web service, shown inside the game. On a phone it opens in a view of the phone's own.
class WebPage : public BaseBehaviour {
public:
    Field<Label> contentTxt{this, "contentTxt"};
    void open(const std::string& url);
    void show(const HttpRequest& answer);
    void close();

private:
    std::shared_ptr<HttpRequest> asked_;
};

// The two documents that a player must agree to before anything else starts.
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
    int rulesStep = 0; // number of documents agreed to
};

// Shows how much is loaded, in whole percents.
class LoadingBar : public BaseBehaviour {
public:
    Field<Sprite> fill{this, "progressSp"};
    Field<Node> marker{this, "marker"};
    Field<Label> percentTxt{this, "percentTxt"};
    void show(int progress);
};

// The sky grows brighter as loading proceeds: the first half of the dawn here, the second in PreLoading.
class DownLoadMain : public BaseBehaviour {
public:
    Field<Sprite> dawn{this, "dawn"};
    Field<LoadingBar> bar{this, "bar"};
    Field<Label> statusTxt{this, "statusTxt"};

    void onStart() override { initSetting(); }
    void SetLoadingPercentage(int progress);

    // Nothing comes here at present.
    bool IsLogin() const;
    void loginCallBack(const Message& msg); // goes straight to the hub

private:
    void initSetting();
    void LoadGameSetting();
    bool checkCache = false; // all is loaded, and the login scene was asked for
};

class PreLoading : public BaseBehaviour {
public:
    Field<Sprite> dawn{this, "dawn"};
    Field<LoadingBar> bar{this, "bar"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Texture> logo{this, "logo"};

    void onStart() override;
    void SetLoadingPercentage(int progress);
    std::string getNewText() const; // a random tip
    void showInfoText() { tipTxt->set(getNewText()); }

private:
    void checkLoadScene();
    std::shared_ptr<SceneLoading> loading_;
    int showPercent = 0;
};

// Watches for the keys that leave the game, in every scene after the first.
class CheckQuit : public SceneSingleton<CheckQuit> {
public:
    void init() {}
    void DialogBack(bool yes);
    void onUpdate() override;
    Handler<> onTouch; // called for every touch; the hub shows a light there
};
