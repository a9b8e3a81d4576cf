#include "core/login/NoticePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/tools/GameDay.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Preferences.h"

Sent NoticeInfo::request() {
    return Services::Socket->Send(Services::CMD.Notice_getinfo, {{"pf", PemrixSDK::Instance()->GetChannel()}});
}

void NoticeInfo::requestDaily() {
    auto& p = Process::current();
    auto& known = p.preferences();
    int day = p.clock.local(Services::Data->role->now()).tm_mday;
    if (known.number(popup) == 1 && known.has(GlobalTools::serverID) && known.number(GlobalTools::serverID) == day)
        return;
    known.set(GlobalTools::serverID, day);
    request();
}

void NoticeScrollItem::show(const NoticeList& notice) {
    setActive(true);
    contentTxt->set(notice.content);
    const std::string date = GameDay::full(notice.time);
    titleTxt->set(notice.version.empty() ? date : tr("NoticeScrollItem.titleTxt", notice.version, date));
    if (auto* pane = node().get<Scroll>()) pane->toStart(); // a title does that only if more than numbers differ
}

void NoticePanel::onCreate() {
    closeBtn->onClick = {this, &NoticePanel::close};
    checkBox->onChange = {this, &NoticePanel::onCheck};
    checkBox->set(process().preferences().number(NoticeInfo::popup) == 1);
}

void NoticePanel::show(const NoticeInfo& noticeInfo) {
    if (noticeInfo.list.empty()) {
        node().destroy();
        Tip->show(tr("NoticePanel.none"), 20);
        return;
    }
    setActive(true);
    for (auto& notice : noticeInfo.list) {
        auto& tab = tab_.make(tabGrid->node());
        tab.notice = notice;
        tab.txt->set(notice.title);
        tab.descSp->set(notice.tag == "1" ? "gengxin" : notice.tag == "2" ? "huod" : "tongzhi");
        tab.self->group = true;
        tab.self->onChange = Handler<bool>(&tab, [this, &tab](bool on) {
            if (on) onBtnClick(tab);
        });
    }
    tabGrid->node().children().front()->get<Toggle>()->set(true);
    view->show(noticeInfo.list.front());
    tabGrid->reposition();
}

void NoticePanel::onBtnClick(const NoticeTab& tab) { view->show(tab.notice); }

void NoticePanel::close() { node().destroy(); }

void NoticePanel::onCheck(bool ticked) { process().preferences().set(NoticeInfo::popup, ticked ? 1 : 0); }
