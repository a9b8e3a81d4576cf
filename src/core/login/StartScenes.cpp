#include "core/login/StartScenes.h"
#include "core/aids/Debuger.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/session/RemoteLog.h"
#include "core/tools/GlobalTools.h"
#include "data/ResourceManager.h"
#include "data/records/Settings.h"
#include "engine/sound/Sound.h"
#include "engine/system/Http.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"

// --- pages of the publisher ---

static void readSign(std::string& text) { // an HTML sign at its end becomes the character that it stands for
    static constexpr std::pair<std::string_view, std::string_view> signs[] = {{"&nbsp;", " "}, {"&amp;", "&"},
        {"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&#39;", "'"}, {"&ldquo;", "“"}, {"&rdquo;", "”"},
        {"&middot;", "·"}, {"&mdash;", "—"}, {"&hellip;", "…"}, {"&copy;", "©"}};
    for (auto& [sign, character] : signs)
        if (text.ends_with(sign)) return void(text.replace(text.size() - sign.size(), sign.size(), character));
}

// These pages contain only headings, paragraphs, lists and tables, of which each row becomes a line.
static std::string textOf(std::string_view html) {
    std::string out, tag;
    std::string_view hidden; // the end of a style, script or comment that has begun
    bool inTag = false;
    auto line = [&](const char* start) {
        out.erase(out.find_last_not_of(" \n") + 1);
        out += out.empty() ? start : "\n" + std::string(start);
    };
    auto is = [&](std::initializer_list<std::string_view> names) {
        return std::ranges::any_of(names, [&](auto name) { return tag.starts_with(name); });
    };
    for (char c : html) {
        if (!hidden.empty()) {
            tag += char(std::tolower((unsigned char)c));
            if (tag.ends_with(hidden)) hidden = {};
        } else if (c == '<') {
            inTag = true;
            tag.clear();
        } else if (c == '>' && inTag) {
            inTag = false;
            if (is({"style"})) {
                hidden = "</style>";
            } else if (is({"script"})) {
                hidden = "</script>";
            } else if (is({"p", "br", "hr", "div", "tr"})) {
                line("");
            } else if (is({"td", "th"})) {
                out.erase(out.find_last_not_of(' ') + 1);
                if (!out.empty() && out.back() != '\n') out += "  ";
            } else if (is({"h1", "h2", "h3", "h4"})) {
                line("[b]");
            } else if (is({"/h1", "/h2", "/h3", "/h4"})) {
                out += "[/b]";
                line("");
            } else if (is({"li"})) {
                line("· ");
            }
        } else if (inTag) {
            tag += char(std::tolower((unsigned char)c));
            if (tag != "!--") continue;
            hidden = "-->";
            inTag = false;
        } else if (c != '\n' && c != '\r') {
            out += c;
            if (c == ';') readSign(out);
        }
    }
    return out;
}

void WebPage::open(const std::string& url) {
    // The numbers are margins: above, below, left, right.
    if (PemrixSDK::Instance()->call("openPage", {url, "60", "359", "25", "25"}) == "shown") return;
    contentTxt->set("……");
    asked_ = process().http().get(url, {this, &WebPage::show});
}

void WebPage::show(const HttpRequest& answer) {
    std::string_view html = answer.body;
    if (auto body = html.find("<body"); body != html.npos) html.remove_prefix(html.find('>', body) + 1);
    contentTxt->set(answer.ok() ? textOf(html) : tr("WebPage.failed", plain(answer.error)));
}

void WebPage::close() {
    if (asked_) asked_->cancel(); // a late answer must not replace the next page
    PemrixSDK::Instance()->call("closePage");
}

// --- Empty ---

void EmptyMain::onStart() {
    if (process().preferences().has(GlobalTools::Privacy2)) return startSDK();
    rulesLayer->setActive(true);
    rulesLayer->rulesAgreeBtn->onClick = {this, &EmptyMain::onClick4};
    rulesLayer->rulesDisAgreeBtn->onClick = {this, &EmptyMain::onClick41};
    showPage("RulesPanel.privacy", "privacyUrl");
}

void EmptyMain::showPage(const char* title, const char* address) {
    rulesLayer->rulesTitleTxt->set(tr(title));
    rulesLayer->rulesWarningTxt->setActive(false);
    rulesLayer->page->close();
    rulesLayer->page->open(PemrixSDK::Instance()->getManifestData(address));
}

void EmptyMain::onClick4() {
    if (++rulesStep == 1) return showPage("RulesPanel.agreement", "agreementUrl");
    rulesLayer->setActive(false);
    process().preferences().set(GlobalTools::Privacy2, "1");
    rulesLayer->page->close();
    startSDK();
}

void EmptyMain::onClick41() {
    Tip->show(tr("RulesPanel.refused"), 20);
    rulesLayer->rulesWarningTxt->setActive(true);
}

void EmptyMain::startSDK() {
    if (Manager->isInit) return onSDK(true); // a later scene has led back here
    statusTxt->set(tr("EmptyMain.channel"));
    Manager->initSDK({this, &EmptyMain::onSDK});
}

void EmptyMain::onSDK(bool ready) {
    if (!ready) return invoke(1, &EmptyMain::startSDK);
    statusTxt->set("");
    GlobalTools::current().load(GlobalTools::DownLoadStage);
}

// --- the bar ---

void LoadingBar::show(int progress) {
    constexpr float length = 572;
    marker->moveTo({float(progress) / 100 * length - length / 2, marker->pos().y});
    fill->fill(float(progress) / 100);
    percentTxt->set(std::to_string(progress) + " %");
}

// --- DownLoad ---

void DownLoadMain::initSetting() {
    auto& p = process();
    p.sound().muteMusic(p.preferences().number(GlobalTools::MuteMusic, 1) != 1);
    p.sound().muteEffects(p.preferences().number(GlobalTools::MuteSFX, 1) != 1);
    p.timeScale = 1;
    GlobalTools::current().isUpToDate = false;
    p.sound().music("DownLoad");
    LoadGameSetting();
    RemoteLog::Instance().StartLog(GlobalTools::current().LogIP, GlobalTools::current().LogPort);
    CheckQuit::Instance()->init();
    SetLoadingPercentage(0);
    Res->syncResource(*statusTxt, {this, &DownLoadMain::SetLoadingPercentage});
}

static int numberOf(const IniFile& file, const char* key) { // 0: missing, or not a number
    try {
        return file.GetInt(key, 0);
    } catch (const std::invalid_argument& e) {
        Process::current().log.error("settings: " + std::string(e.what()));
        return 0;
    }
}

static int portOf(const IniFile& file, const char* key) {
    int port = numberOf(file, key);
    return port >= 1 && port <= 65535 ? port : 0;
}

void DownLoadMain::LoadGameSetting() {
    Manager->GameSetting = std::make_shared<IniFile>(GlobalTools::SettingPath, false);
    IniFile& setting = *Manager->GameSetting;
    setting.goTo("Setting");
    auto& g = GlobalTools::current();
    g.GameDebug = numberOf(setting, "debug") != 0;
    g.LoadLocal = numberOf(setting, "LoadLocal") != 0;
    g.GameIP = setting.GetString("ip", "");
    g.GamePort = portOf(setting, "port");
    g.LogIP = setting.GetString("LogIP", "");
    g.LogPort = portOf(setting, "LogPort");
    Debuger::enable(numberOf(setting, "showLog") != 0);
}

void DownLoadMain::SetLoadingPercentage(int progress) {
    bar->show(progress);
    dawn->node().alpha = float(progress) / 200;
    if (progress <= 99 || std::exchange(checkCache, true)) return;
    statusTxt->set(tr("DownLoadMain.showInfoTxt"));
    GlobalTools::current().isUpToDate = true;
    process().one<GameSocket>().started = true;
    GlobalTools::current().GotoStage(GlobalTools::LoginStage);
}

bool DownLoadMain::IsLogin() const {
    std::string name = process().preferences().text(GlobalTools::UserInfoUsername);
    Debuger::Log("UserName->" + name);
    return !name.empty() && !GlobalTools::current().GameDebug;
}

void DownLoadMain::loginCallBack(const Message& msg) {
    Data->role->initData(msg.data().value());
    GlobalTools::current().GotoStage(GlobalTools::IndexStage);
    Socket->removeCallBack(CMD.Role_logins, {this, &DownLoadMain::loginCallBack});
}

// --- PreLoading ---

void PreLoading::onStart() {
    if (!GlobalTools::current().GotoInitDate()) return;
    if (GlobalTools::current().isReviewBuild) logo->set("logo");
    cancelInvokes();
    showInfoText();
    invoke(3, &PreLoading::showInfoText, 3);
    SetLoadingPercentage(0);
    loading_ = process().scenes().prepare(GlobalTools::current().NextStage);
    invoke(.001f, &PreLoading::checkLoadScene, .001f);
}

void PreLoading::SetLoadingPercentage(int progress) {
    bar->show(progress);
    dawn->node().alpha = .5f + float(progress) / 200;
}

std::string PreLoading::getNewText() const { // a random tip; their numbers may have gaps
    auto& tips = Cache->LoadingTipsList;
    int count = Res->hasCache ? tips.Count() : 0;
    return count ? tips.at(process().chance.between(0, count - 1)).msg : "";
}

void PreLoading::checkLoadScene() {
    int nowPercent = loading_->progress >= .9f ? 100 : int(loading_->progress * 100);
    if (showPercent < nowPercent) ++showPercent;
    SetLoadingPercentage(showPercent);
    if (showPercent > 99) loading_->activate = true;
}

// --- CheckQuit ---

void CheckQuit::DialogBack(bool yes) {
    if (yes) PemrixSDK::Instance()->quitGame();
}

void CheckQuit::onUpdate() {
    auto& touches = process().touches();
    bool leave = touches.wentDown(Key::Back) || touches.wentDown(Key::Home);
    if (leave && !Dialog->back() && !DiamondsDialog->back()) Manager->exit();
    if (touches.pressed()) onTouch();
}
