// The login scene: it signs the player in and fetches the list of servers. Once the chosen server has answered, it
// updates the design data and goes on to the hub, or first to the creation of a role.
#pragma once
#include "core/aids/Diagnostics.h"
#include "core/login/BanquanPanel.h"
#include "core/login/CreatePanel.h"
#include "core/login/MobileMovie.h"
#include "core/login/NoticePanel.h"
#include "core/login/ServerListPanel.h"
#include "core/login/ServerSelectPanel.h"
#include "core/older/WaitingPanel.h"

struct HttpRequest;

// Shown while the design data is brought up to date.
class LoginLoadingPanel : public BaseBehaviour {
public:
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Label> cacheTxt{this, "cacheTxt"};
};

class LoginMain : public BaseBehaviour {
public:
    Field<Node> background{this, "background"};
    Field<Label> waitTxt{this, "waitTxt", Hidden}, infoTxt{this, "infoTxt"};
    Field<Button> loginBtn{this, "loginBtn", Hidden};
    Field<Label> userTxt{this, "userTxt"}, contactTxt{this, "contactTxt"}, versionTxt{this, "versionTxt"};
    Field<FPSShower> fps{this, "fps"};

    // The developers' way in.
    Field<Node> form{this, "form", Hidden};
    Field<Label> userTxt1{this, "form/userTxt1"};
    Field<Input> userName{this, "form/userName"};
    Field<Label> channelTxt{this, "form/channelTxt"};
    Field<Input> channel{this, "form/channel"}, address{this, "form/address"};
    Field<Button> sdkBtn{this, "form/sdkBtn"}, debugBtn{this, "form/debugBtn"};

    Field<ServerSelectPanel> serverSelect{this, "ServerSelectPanel", Hidden};
    Field<ServerListPanel> serverList{this, "ServerListPanel", Hidden};
    Field<Node> moviePlane{this, "moviePlane", Hidden};
    Field<MobileMovie> movie{this, "moviePlane/movie", Hidden};
    Field<Label> skip{this, "moviePlane/movie/skipBtn/skip"};
    Field<LoginLoadingPanel> loading{this, "LoginLoadingPanel", Hidden};
    Field<BanquanPanel> banquan{this, "BanquanPanel", Hidden};
    Replies replies{this, {
                              {CMD.Role_logins, {this, &LoginMain::loginCallBack}},
                              {CMD.Notice_getinfo, {this, &LoginMain::getNoticeBack}},
                              {CMD.Role_version, {this, &LoginMain::getVersion}},
                              {CMD.Role_warn, {this, &LoginMain::onWarn}},
                          }};

    void onCreate() override;
    void onEnable() override;
    void onStart() override;

    void LoginGame();
    void getServerState(const std::string& channel, const std::string& userName);
    void checkServerList(const HttpRequest& answer);
    void renewServers(); // the old list stays until the answer comes
    void onNewServers(const HttpRequest& answer);
    void offerSignIn(); // the last sign-in is no longer valid
    void loginCallBack(const Message& msg);
    void SetLoadingPercentage(int progress);
    void getVersion(const Message& msg);
    void onWarn(const Message& msg); // the server tells why nobody can enter now
    void showVersion(int cache, int version);
    void getNoticeBack(const Message& msg);
    void showNotice(const NoticeInfo& noticeInfo);
    void showMovie(Handler<> callback);

    // Nothing comes here at present.
    void checkServerState(const HttpRequest& answer); // how long the queue before the server is
    void getServerStateDelay() { getServerState(channelName, userNameStr); }
    void EnterDebug();
    bool checkNetWork() const { return true; } // the requests themselves report what fails
    void testNetWork() {}
    void showLoginMovie() {}
    void FixBrokenWord(); // lays out a text with all letters, so that they are ready

private:
    void showEnterGame();
    void showCheckLogin();
    void showWaiting();
    void onDebug();
    void onNotice();

    void getServerList();
    std::string readServerList(const std::string& body); // returns what is wrong with it, or ""
    void showServers();

    void forceUpdate(const std::string& clientUrl);
    void openCreate();
    void enterGame();
    void showRights(); // of a developer, as stored on this device

    std::string channelName, userNameStr;
    bool checkLogin = false; // a sign-in is pending
    int getCount = 0;        // dots behind "waiting"
    JsonValue dic;           // the last answer to Role.logins
    std::shared_ptr<HttpRequest> www;
    Ref<NoticePanel> notice_;
    Ref<CreatePanel> create_;
    Ref<WaitingPanel> waiting_;
};
