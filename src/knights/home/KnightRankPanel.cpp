#include "knights/home/KnightRankPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "knights/KnightHead.h"
#include "knights/home/KnightHomeHub.h"
#include "pieces/Faction.h"

static constexpr int lastOfTheBest = 3;

void KnightRankItem::onCreate() {
    lookBtn->onClick = {this, [this] { panel_->look(id_); }};
    goodBtn->onClick = {this, [this] { panel_->like(*this); }};
}

void KnightRankItem::show(const KnightData::RankInfo& info) { // some are as good as those on the large banners
    showOrder(info);
    const bool best = info.rank <= lastOfTheBest;
    goodBtn->setActive(best);
    process().layouts().arrange(*this, "best", best);
}

void KnightRankItem::showLike() { goodBtn->enable(Data->of<KnightData>().like == 1, tr("KnightRankPanel.liked")); }

void KnightRankItem::showOrder(const KnightData::RankInfo& info) {
    id_ = info.id;
    constexpr int golden = 4;
    cloth->set("rankBanner" + std::to_string(own() ? golden : std::clamp(info.league_id, 1, 3)));
    rankTxt->show(std::abs(info.rank));
    shortName->show(info.short_name);
    nameTxt->set(KnightHead::inOneLine(info.name));
    leagueName->set(Faction::colored(info.league_id, plain("[" + info.league + "]")));
    levelTxt->set(tr("KnightRankItem.levelTxt", info.level));
    numTxt->set(std::to_string(info.num) + "/" + std::to_string(info.max));
    starTxt->set(tr("KnightRankItem.starTxt", info.star));
    showLike();
}

bool KnightRankItem::own() const { return id_ == Data->role->union_id.get(); }

void KnightRankBanner::show(const KnightData::RankInfo& info) {
    node().record = recordKey(info.id); // a finger that is down means this order
    showOrder(info);
    yellowBox->setActive(own());
}

void KnightRankPanel::onUpdate() {
    constexpr float figure = 130; // it says that there is room for more, and stands with the guests
    list->node().shift = {0, list->Length() ? 0 : (figure - list->node().size.y) / 2};
}

void KnightRankPanel::onList(const Message& msg) {
    auto& knight = Data->of<KnightData>();
    knight.like.update(msg.data()["like"].number());
    knight.rank.update(msg.data()["rank"].number());
    rankTxt->set(knight.rank > 0 ? tr("KnightRankPanel.rankTxt", knight.rank.get()) : tr("KnightRankPanel.none"));
    std::vector<KnightData::RankInfo> others;
    size_t hung = 0;
    for (auto& order : msg.as<std::vector<KnightData::RankInfo>>("list")) {
        if (order.rank <= lastOfTheBest && hung < best.size())
            best[hung++].show(order);
        else
            others.push_back(order);
    }
    for (size_t i = 0; i < best.size(); ++i)
        best[i].setActive(i < hung);
    list->update(others);
}

void KnightRankPanel::showLike() {
    for (auto& banner : best)
        banner->showLike();
    for (int i = 0; i < list->Length(); ++i)
        if (auto* banner = list->row(i)) banner->showLike();
}

void KnightRankPanel::like(const KnightRankItem& banner) {
    auto liked = [this, from = banner.goodBtn->node().onCanvas()](const Message&) {
        Data->of<KnightData>().like.update(0);
        showLike();
        raiseHearts(from);
    };
    Socket->Ask(CMD.Union_like, {{"unionid", banner.id()}}, {this, liked});
}

void KnightRankPanel::raiseHearts(Vec2 from) {
    for (int i = 0; i < 7; ++i) {
        Sprite& heart = flying_.take(*hearts);
        heart.set("heart");
        Node& n = heart.node();
        n.size = {34, 34};
        const float late = .08f * float(i);
        const Vec2 to = from + Vec2{process().chance.part() * 150 - 75, 130 + process().chance.part() * 90};
        n.need<Moves>()
            .play({{n, Motion::Place, from, to, 1.1f, late},
                {n, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .3f, late, Ease::OutBack},
                {n, Motion::Alpha, 1, 0, .4f, late + .7f}})
            .then({this, [this, &heart] { flying_.give(heart); }});
    }
}

void KnightRankPanel::look(const std::string& id) {
    auto seen = [this](const Message& msg) {
        if (!isActive()) return; // the player has left
        Data->of<KnightData>().view = msg.as<KnightData::ViewInfo>();
        main->knightHome->knightRankPanel.hide();
        main->knightHome->showKnightFormationPanel();
    };
    Socket->AskNewest(CMD.Union_view, {{"unionid", id}}, {this, seen});
}
