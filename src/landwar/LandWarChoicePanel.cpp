#include "landwar/LandWarChoicePanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"

void LandWarChoiceItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(info.id); }};
    toggle1->onChange = {this, [this](bool) { panel_->choose(info.id); }};
}

void LandWarChoiceItem::show(const LandWarData::UnionList& order) {
    info = order;
    badge->show(order.short_name);
    shortNameTxt->set(orderName(order.short_name, order.name));
    countTxt->set(tr("LandWarChoiceItem.countTxt", order.num));
    stateTxt->set(tr("UnionState." + std::to_string(order.state)));
    constexpr int strongest = 3, membersForEach = 6, most = 5;
    const int people = std::clamp(1 + order.num / membersForEach, 1, most),
              look = panel_->rivals() * 1000 + KnightBadge::colorOf(order.short_name) * 100 +
                     std::clamp(order.state, 0, strongest) * 10 + people;
    camp->set("envoyCamp" + std::to_string(look));
}

void LandWarChoiceItem::select(bool on) {
    toggle1->set(on);
    light->setActive(on);
    glove->setActive(on && panel_->rivals());
}

void LandWarChoicePanel::onCreate() {
    okBtn->onClick = {this, &LandWarChoicePanel::confirm};
    keeper->show("baerda");
}

void LandWarChoicePanel::show(LandWarData::Relation type, int pos) {
    setActive(true);
    _pos = pos;
    type_ = type;
    const bool rival = rivals();
    const std::string scene = std::to_string(type);
    stage->set("envoyRiver" + scene);
    horizon->set("envoyHorizon" + scene);
    reeds->set("envoyReeds" + scene);
    keeper->play(rival ? "stand" : "wave");
    envoy->setActive(false);
    titleTxt->set(tr(rival ? "LandWarChoicePanel.titleTxt" : "LandWarChoicePanel.titleTxt2"));
    descTxt->set(tr(rival ? "LandWarChoicePanel.descTxt" : "LandWarChoicePanel.descTxt2"));
    descTxt1->set(tr(rival ? "LandWarChoicePanel.descTxt1" : "LandWarChoicePanel.descTxt12"));
    chosen_.clear();
    okBtn->enable(false, tr("LandWarChoicePanel.none"));
    scrollView->setActive(false); // until the answer, nobody knows whether there are any
    auto told = [this](const Message& msg) {
        scrollView->setActive(true);
        scrollView->fill(msg.as<std::vector<LandWarData::UnionList>>("list"));
        chosen_.mark(*scrollView);
    };
    auto lost = [this] {
        if (Socket->refused()) setActive(false); // who may not choose would stand before an empty meadow
    };
    Socket->AskNewest(CMD.UnionWar_select, {{"type", int(type)}}, {this, told}, {this, lost});
}

// The camps begin at the river. If they don't fill the meadow, it is empty behind them.
void LandWarChoicePanel::onUpdate() {
    constexpr float river = 318, horizonHigh = 140, line = 222, edges = 10, least = 240;
    const float canvas = process().canvasSize().y, lines = float((scrollView->Length() + 1) / 2);
    const float high = std::min(std::max(lines * line + edges, least), canvas - river - horizonHigh);
    constexpr float both = 620, single = 316;
    Node& camps = scrollView->node();
    const Vec2 size{scrollView->Length() == 1 ? single : both, high};
    camps.moveTo({0, river + high / 2 - canvas / 2});
    if (std::exchange(camps.size, size) != size) camps.touch();
}

void LandWarChoicePanel::choose(const std::string& id) {
    const bool before = chosen_.has(id);
    chosen_.tap(id);
    okBtn->enable(true);
    chosen_.mark(*scrollView);
    auto* camp = scrollView->find([&](auto& one) { return one.id() == id; });
    if (before || !camp) return;
    if (rivals())
        throwGlove(*camp);
    else
        callEnvoy(*camp);
}

void LandWarChoicePanel::throwGlove(LandWarChoiceItem& to) {
    keeper->play("throw", {this, [this] { keeper->play("stand"); }});
    Node& glove = to.glove->node();
    glove.shift = {}; // it may still fly
    process().tween(glove, Motion::Shift, keeper->node().onCanvas() - glove.onCanvas(), Vec2{}, .5f);
    process().tween(glove, Motion::Turn, 540, 0, .5f);
}

void LandWarChoicePanel::callEnvoy(const LandWarChoiceItem& from) {
    const int color = KnightBadge::colorOf(from.badgeText());
    envoy->setActive(true);
    flag->set("lookoutFlag" + std::to_string(color));
    badge->show(from.badgeText());
    messenger->show("envoy" + std::to_string(color));
    messenger->play("walk");
    constexpr Vec2 overTheBridge{-36, 190};
    auto arrived = [this] { messenger->play("cheer"); };
    process().tween(*envoy, Motion::Shift, overTheBridge, Vec2{}, 1.2f).with(Ease::Linear).only({this, arrived});
}

void LandWarChoicePanel::confirm() {
    if (!chosen_.one()) return;
    auto agreed = [this, pos = _pos](const Message&) {
        if (pos == _pos) setActive(false); // otherwise it was opened again for another place
    };
    Socket->Ask(CMD.UnionWar_relation, {{"pos", _pos + 1}, {"unionid", *chosen_.one()}}, {this, agreed});
}
