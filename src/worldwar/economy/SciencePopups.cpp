#include "worldwar/economy/SciencePopups.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "worldwar/economy/Wow3SciencePanel.h"
#include "worldwar/map/WorldIncome.h"

void Wow3ScienceAllpopupPanel::onCreate() {
    closeBtn->onClick = {this, &Wow3ScienceAllpopupPanel::hideMovie};
    black->onClick = {this, &Wow3ScienceAllpopupPanel::hideMovie};
    okBtn->onClick = {this, &Wow3ScienceAllpopupPanel::begin};
    quickBtn->onClick = {this, [this] { panel_->hurry(id_); }};
}

void Wow3ScienceAllpopupPanel::follow(Bindings& bind) {
    bindStores(bind, {this, &Wow3ScienceAllpopupPanel::onStock});
    bind(Data->role->gold, {this, &Wow3ScienceAllpopupPanel::onStock});
}

void Wow3ScienceAllpopupPanel::showMovie(int id, Vec2 from) {
    from_ = from;
    setActive(true);
    show(id);
    const Vec2 none{}, over{1.1f, 1.1f}, full{1, 1};
    moves
        ->play({
            {infoPanel, Motion::Place, from, none, .08f, 0, Ease::Linear},
            {infoPanel, Motion::Scale, none, over, .15f, 0, Ease::Linear},
        })
        .then({{infoPanel, Motion::Scale, over, full, .1f, 0, Ease::Linear}});
}

void Wow3ScienceAllpopupPanel::hideMovie() {
    if (!isActive()) return;
    const Vec2 none{}, over{1.1f, 1.1f}, full{1, 1};
    moves->play({{infoPanel, Motion::Scale, full, over, .1f, 0, Ease::Linear}})
        .then({
            {infoPanel, Motion::Place, none, from_, .08f, 0, Ease::Linear},
            {infoPanel, Motion::Scale, over, none, .15f, 0, Ease::Linear},
        })
        .then({this, [this] { setActive(false); }});
}

void Wow3ScienceAllpopupPanel::show(int id) {
    id_ = id;
    const Sciences all = panel_->sciences();
    const auto science = all.HandleFormation(id);
    if (!science.row) return setActive(false);
    const bool closed = all.checkOpen(id);
    titleTxt->set(science.row->name);
    levelTxt->set(std::to_string(science.level()) + "/" + std::to_string(science.row->level_max));
    const int lamps = science.row->level_max, lit = std::clamp(science.level(), 0, lamps); // a server may err
    lens->set("scienceLens" + std::to_string(100 * lamps + lit));
    icon->set("science" + std::to_string(id));
    star->set(panel_->starOf({id}));
    descTxt->set(science.row->des);
    activationTxt->setActive(!science.row->max_des.empty());
    maxDescTxt->setActive(!science.row->max_des.empty());
    maxDescTxt->set(science.row->max_des);
    showEffects(science);
    showCost(science);
    timeTxt->set(StringUtil::timeFormat(science.next ? science.next->cd : 0, true));
    if (science.runs()) timeTxt->show(science.own->expire, {}, CountdownLabel::Hours);

    quickBtn->setActive(science.runs());
    okBtn->setActive(!closed && science.next && !science.runs());
    okBtn->enable(!all.checkFull(), tr("Wow3ScienceAllpopupPanel.full"));
    conditionTxt->setActive(closed || !science.next);
    if (!closed) return conditionTxt->set(tr("Wow3ScienceAllpopupPanel.conditionTxt.1"));
    std::string text;
    for (auto& [needed, level] : Sciences::conditions(*science.row)) {
        auto* row = all.tables.WowCityScienceList[needed];
        const std::string name = row ? row->name : std::to_string(needed);
        text += text.empty() ? tr("Wow3ScienceAllpopupPanel.conditionTxt.2", name, level)
                             : " " + name + "Lv." + std::to_string(level);
    }
    conditionTxt->set(text);
}

// What holds before the first level. Some places of a troop are open without any research.
static std::string atFirst(const ScienceEffect& next) {
    const auto* troop = next.type == ScienceType::Places ? troopOf(pairOf<int>(next.value).first) : nullptr;
    return std::to_string(troop ? troop->posmax : 0);
}

void Wow3ScienceAllpopupPanel::showEffects(const Sciences::Rows& science) {
    for (auto& line : effecTxt)
        line->setActive(false);
    if (!science.now && !science.next) return;
    const auto now = science.now ? effectsOf(*science.now) : std::array<ScienceEffect, 3>();
    const auto next = science.next ? effectsOf(*science.next) : std::array<ScienceEffect, 3>();
    constexpr int leaves = 31; // the science's text shows the remaining part, this window the saved one
    auto shownOf = [&](ScienceEffect effect, bool reached) {
        const int left = reached && !toNumber(effect.value) ? 100 : toNumber(effect.value); // 0: nothing is saved yet
        if (id_ == leaves && signs) effect.value = std::to_string(100 - left) + " %";
        return translateValue(effect);
    };
    std::vector<Node*> lines;
    for (size_t i = 0; i < effecTxt.size(); ++i) {
        if (!(science.next ? next : now)[i].type) continue;
        auto& line = effecTxt[i];
        line.setActive(true);
        const int type = now[i].type ? now[i].type : next[i].type;
        auto* row = panel_->sciences().tables.WowScienceTypeList[type];
        line.nameTxt->set(row ? row->des : "");
        line.numTxt->set(now[i].type ? shownOf(now[i], true) : id_ == leaves && signs ? "0 %" : atFirst(next[i]));
        line.maxTxt->set(science.next ? shownOf(next[i], false) : "max");
        lines.push_back(&line.node());
    }
    const float middle = science.row->max_des.empty() ? -54 : -42;
    constexpr float step = 36;
    for (size_t i = 0; i < lines.size(); ++i)
        lines[i]->moveTo(Vec2{0, middle} + inMiddle(i, lines.size(), {0, step}, 1));
    introduceTxt->node().moveTo({introduceTxt->node().rest().x, middle});
}

std::string Wow3ScienceAllpopupPanel::translateValue(const ScienceEffect& effect) const {
    const std::string plus = signs ? "+" : "", minus = signs ? "-" : "", &value = effect.value;
    const auto [of, num] = pairOf(value); // of: the weapon type or resource that the effect is limited to
    switch (effect.type) {
    case 1:
    case 3:
    case 6:
    case 7:
    case 8:
    case 10:
    case 11:
    case 12:
    case 13:
    case 17: return plus + value;
    case 4:
    case 14:
    case 15: return minus + value + "%";
    case 20: return plus + value + "%";
    case 5: return num;
    case 9: return tr("Equip.type." + of) + plus + shown(toNumber<double>(num)) + "%";
    case 18:
    case 19: return tr("Resource." + of) + plus + num;
    default: return value;
    }
}

void Wow3ScienceAllpopupPanel::showCost(const Sciences::Rows& science) {
    auto& role = *Data->role;
    struct Purse {
        const char* key;
        int64_t held;
        Label& text;
    } purses[] = {{"wood", role.wood, *woodTxt}, {"iron", role.iron, *ironTxt}, {"rock", role.rock, *stoneTxt},
        {"gold", role.gold, *goldTxt}};
    golds_ = 0;
    const auto cost = science.next ? ResInfo::str2list(science.next->cost) : std::vector<ResInfo>();
    for (auto& purse : purses) {
        int64_t needed = 0;
        for (auto& one : cost)
            if (one.key == purse.key) needed = one.num;
        if (asksGold && &purse.text == goldTxt.get()) golds_ = needed;
        purse.text.node().alpha = !science.next || needed ? 1 : .45f;
        const std::string price = science.next ? StringUtil::formatCount(needed) : "max";
        purse.text.set((purse.held < needed ? "[FF8C80]" : "[8CF08C]") + StringUtil::formatCount(purse.held) +
                       "[-]/[F4E034]" + price + "[-]");
    }
}

void Wow3ScienceAllpopupPanel::begin() {
    if (!golds_) return panel_->research(id_);
    auto pay = [this, id = id_] { panel_->research(id); };
    const std::string question = tr("您確定要花費{0}彩鑽(只消耗彩鑽)進行升級嗎？", golds_);
    confirm(question, {this, pay}, {this, [this] { return std::pair(id_, golds_); }});
}

// --- the four sciences of the troops ---

void Wow3SciencePopupPanel::onCreate() {
    Wow3ScienceAllpopupPanel::onCreate();
    signs = asksGold = false;
    showIf(false, titleTxt, star, goldTxt);
    tabBtn.onChange = {this, [this](int tab) { show(first + tab); }};
}

void Wow3SciencePopupPanel::showMovie(Vec2 from, int id) {
    tabBtn.choose(id - first);
    Wow3ScienceAllpopupPanel::showMovie(id, from);
}
