#include "promotions/booths/VersionPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "pieces/ItemBox.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionTables.h"

// --- a version ---

void VersionScrollItem::onCreate() {
    getBtn->onClick = {this, [this] { panel_->claim(id_); }};
}

void VersionScrollItem::show(const release_logs* version, const std::vector<int>& taken) {
    id_ = version->id;
    const bool gives = !version->res.empty();
    titleTxt->set(tr("VersionScrollItem.titleTxt", version->version, version->release_time));
    descTxt->set(version->contents);
    grid->setActive(gives);
    grid->show(version->res);
    getBtn->setActive(gives);
    getBtn->show(std::ranges::count(taken, id_) ? ClaimButton::Claimed : ClaimButton::Open);
}

// --- the panel ---

void VersionPanel::onEnable() { show(); }

void VersionPanel::onInfo(const Message& msg) {
    Data->of<PromotionData>().versionInfo = msg.as<std::vector<int>>("list");
    show();
}

void VersionPanel::show() {
    std::vector<const release_logs*> newest;
    for (auto& version : Cache->of<PromotionTables>().ReleaseLogsList) // sorted from the highest id down
        if (newest.size() < most) newest.push_back(&version);
    list->update(newest, Data->of<PromotionData>().versionInfo);
}

void VersionPanel::claim(int version) {
    auto taken = [this](const Message& msg) {
        Data->of<PromotionData>().versionInfo.push_back(msg.data()["id"].number());
        show();
    };
    Socket->AskInTurn(CMD.ActVersion_fetch, {{"id", version}}, {this, taken});
}
