#include "adventure/story/TalkPanel.h"
#include "adventure/AdventureData.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ResourceManager.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"

std::string Encounter::placeOf(const ::main& site) {
    return Res->getBattleBg("battleBGSite" + std::to_string(site.id) + "Talk");
}

void Encounter::onCreate() {
    okBtn->onClick = {this, &Encounter::onClick};
    auto* site = Data->of<AdventureData>().nowMain;
    if (site) stage->set(placeOf(*site));
}

void Encounter::meet(std::string_view lines, const std::string& left, const std::string& right) {
    talk->begin(lines, left);
    btnTxt->set(talk->answer(usual));
    setActive(true);
    okBtn->enable(false);
    avatarPanel->show(!right.empty(), left, right, false, {this, &Encounter::showTalk});
}

void Encounter::showTalk() { talk->goOn(*okBtn, *btnTxt, usual); }

void Encounter::onClick() { talk->more() ? showTalk() : finish(); }

// --- a conversation ---

void TalkPanel::show(std::string_view showStr, const std::string& modelLeft, const std::string& model, Handler<> back) {
    callback = std::move(back);
    meet(showStr, modelLeft, model);
}

void TalkPanel::finish() {
    std::exchange(callback, {})();
    main->adventure->hideTalkPanel();
}
