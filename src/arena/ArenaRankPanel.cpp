#include "arena/ArenaRankPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Events.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

void ArenaRankScrollItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
    goodBtn->onClick = {this, [this] { panel_->like(uid_); }};
}

void ArenaRankScrollItem::show(const ArenaData::RankList& info) {
    uid_ = info.uid;
    RankItem::show(
        {info.rank, info.uid, info.role_name, info.mod, info.quality, tr("ArenaRankScrollItem.cpiTxt", info.cpi)});
    std::string tag = info.short_name.empty() ? "" : plain("(" + info.short_name + ")");
    nameTxt->set(tag + HeroConstants::getHeroName(plain(info.role_name), info.quality));
    levelTxt->set(std::to_string(info.level));
    upSign->setActive(info.up != 0);
    upSign->set(info.up > 0 ? "upmark" : "downmark");
    logoSign->setActive(info.icon_ex == 1);
    lookBtn->setActive(info.npc != 1);
    goodBtn->setActive(info.rank < 4);
    goodBtn->enable(!Data->of<ArenaData>().like, tr("ArenaRankPanel.liked"));
}

void ArenaRankPanel::show(std::vector<ArenaData::RankList> ranks) {
    ranks_ = std::move(ranks);
    auto& m = Data->of<ArenaData>();
    auto* tier = Cache->ArenaInfoList[m.id];
    bool placed = m.reward->rank > 0;
    rankTxt->set(
        tr(placed ? "ArenaRankPanel.rankTxt" : "ArenaRankPanel.rankTxt.none", tier ? tier->name : "", m.reward->rank));
    iconSign->set("arena2icon" + std::to_string(std::max(m.id.get(), 1)));
    tipTxt->set(tr("ArenaRankPanel.tipTxt", Cache->setting("arena_balance_time")));
    for (size_t i = 0; i < first.size(); ++i) {
        auto one = std::ranges::find(ranks_, int(i + 1), &ArenaData::RankList::rank);
        first[i].setActive(one != ranks_.end());
        if (one != ranks_.end()) first[i].show(one->mod);
    }
    list->fill(ranks_);
    setActive(true);
}

void ArenaRankPanel::like(const std::string& uid) {
    auto liked = [this](const Message&) {
        Data->of<ArenaData>().like.update(1);
        list->update(ranks_);
    };
    Socket->Ask(CMD.Arena_like, {{"id", uid}}, {this, liked});
}
