#include "factions/goddess/LeagueGodnessPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "data/Prices.h"
#include "data/ResourceManager.h"
#include "data/SkillText.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "factions/LeagueData.h"
#include "factions/goddess/GoddessTables.h"
#include "pieces/people/BaseAvatar.h"

static GoddessTables& tables() { return Services::Cache->of<GoddessTables>(); }

constexpr int untold = -1; // the level until the server has sent it; the goddess is drawn half grown
static LeagueData::Godness stateOf(int id) {
    auto& league = Services::Data->of<LeagueData>();
    auto her = league.godnessList.find(id);
    return her == league.godnessList.end() ? LeagueData::Godness{.id = id, .level = untold} : her->second;
}

static std::string levelText(int level) { return level == untold ? "" : "Lv." + std::to_string(level); }
static float grown(int level) { return level == untold ? 20 : float(std::clamp(level, 0, 100)); }

const std::string& league_godness_info::skillDesc(int level) const {
    if (!_skillDesc.empty() && level == _lastLevel) return _skillDesc;
    _lastLevel = level;
    return _skillDesc = Process::current().one<SkillText>().fill(desc, StringUtil::Split(formulas, ';'),
               {{"$level", level}}, "league_godness_info " + std::to_string(id));
}

// --- one of the six goddesses ---

static constexpr Vec2 figure{112, 172}; // picture of a goddess 146 high, with everything that floats around her
static constexpr float feet = .45f;     // her feet are this part of its height below its middle

void GodnessGirl::stand(int level) { // a small figure shows that she needs gifts
    const float size = (58 + 1.15f * grown(level)) / 146;
    icon->node().size = figure * size;
    icon->node().moveTo({0, 18 + figure.y * size * feet});
}

void GodnessGirl::onCreate() {
    nameTxt->face = Face::Bold;
    levelTxt->face = Face::Bold;
}

void GodnessGirl::show(const std::string& name, int level) {
    icon->set(std::to_string(node().number) + "goddessicon");
    nameTxt->set(name);
    levelTxt->set(levelText(level));
    stand(level);
}

void GodnessGirl::choose(bool on) {
    toggle->set(on);
    floor->set(on ? "goddessDrum1" : "goddessDrum0");
    light->setActive(on);
    icon->node().tint = on ? Color{} : Color{206, 198, 238};
}

// --- the page ---

void LeagueGodnessPanel::onCreate() {
    coinHeldTxt->show("coin");
    ticketHeldTxt->show("ticket");
    goldHeldTxt->show("gold");
    for (auto& girl : girlBtn) {
        girl->toggle->group = true;
        girl->toggle->onChange = {this, [this, id = girl->node().number](bool) { choose(id); }};
    }
    for (int type = 1; type <= offerings; ++type)
        buttonOf(type).onClick = {this, [this, type] { give(type); }};
    for (auto* labels : {&coinTxt, &goldTxt, &btnTxt, &passedTxt})
        for (auto& label : *labels)
            label->face = Face::Bold;
    for (auto* label : {&levelTxt, &nextTxt, &maxSign, &descTxt})
        (*label)->face = Face::Bold;
    line->way = Gauge::Up;
    line->color = "barGold";
}

void LeagueGodnessPanel::show() {
    descTxt->set("");
    setActive(true);
}

void LeagueGodnessPanel::onEnable() {
    std::vector<Ahead> places;
    for (int id = 1; id <= LeagueData::godnesses; ++id)
        places.push_back({"goddessPlace" + std::to_string(id), {640, 0}});
    process().picture().prepare(places);
    giver->changeDirect = BaseAvatar::Right;
    giver->show(Data->role->mod);
    showOfferings();
    choose(_godId);
}

void LeagueGodnessPanel::follow(Bindings& bind) {
    auto count = [this](Label& label, const char* key) {
        return Handler<const int&>{this,
            [&label, key](const int& value) { label.set(tr(key, StringUtil::formatCount(value))); }};
    };
    bind(Data->role->league_point, count(*resTxt1, "LeagueGodnessPanel.resTxt1"), AtOnce);
    bind(Data->role->league_medal, count(*resTxt2, "LeagueGodnessPanel.resTxt2"), AtOnce);
}

void LeagueGodnessPanel::ask() { replies.ask(); }

void LeagueGodnessPanel::onInfo(const Message& msg) {
    Data->of<LeagueData>().initGodness(msg.data());
    showRest();
    choose(_godId);
}

void LeagueGodnessPanel::showRest() {
    auto& league = Data->of<LeagueData>();
    restTxt->set(tr("LeagueGodnessPanel.restTxt", StringUtil::formatCount(league.donate_role_max),
        StringUtil::formatCount(league.donate_max)));
}

void LeagueGodnessPanel::showOfferings() {
    for (int i = 0; i < offerings; ++i) {
        auto* row = tables().LeagueDonateList[i + 1];
        if (!row) continue;
        auto gain = [](auto& item) {
            return ItemConstants::getColorNameByQuality(item) + "+" + std::to_string(item.num);
        };
        btnTxt[size_t(i)].set(StringUtil::join(ResInfo::str2itemList(row->res), "\n", gain));
        auto price = ResInfo::str2item(row->req);
        auto& label = i < 2 ? coinTxt[size_t(i)] : goldTxt[size_t(i - 2)];
        if (price && price->baseInfo)
            label.set(tr("LeagueGodnessPanel.goldTxt", StringUtil::formatCount(price->num), price->baseInfo->name));
    }
}

// --- the chosen goddess ---

void LeagueGodnessPanel::choose(int id) {
    rise->finish();
    celebration->setActive(false);
    _godId = id;
    for (auto& girl : girlBtn) {
        auto* row = tables().LeagueGodnessInfoList[girl->node().number];
        girl->show(row ? row->name : "", stateOf(girl->node().number).level);
        girl->choose(girl->node().number == id);
    }
    showGirl();
}

static float heightOf(int level) { return 284 + 2 * grown(level); }

void LeagueGodnessPanel::stand() {
    constexpr Vec2 place{-36, -10};
    constexpr float pillar = 246;
    const float high = heightOf(stateOf(_godId).level), size = high / 146;
    godness->node().size = figure * size;
    godness->node().moveTo(place + Vec2{0, figure.y * size * feet});
    marks->moveTo({pillar, place.y + high});
}

void LeagueGodnessPanel::showGirl() {
    const std::string id = std::to_string(_godId);
    auto* row = tables().LeagueGodnessInfoList[_godId];
    stage->set("goddessPlace" + id);
    drift->set("goddessDrift" + id);
    plinth->set("goddessPlinth" + id);
    vine->set("growthVine" + id);
    altar->set("goddessAltar" + id);
    flare->set("goddessGift" + id);
    godness->set(Res->getLeagueBg(id + "goddess"));
    godnessName->set(row ? tr("LeagueGodnessPanel.godnessName", row->name) : "");
    const int level = stateOf(_godId).level;
    descTxt->set(row && level != untold ? row->skillDesc(level) : "");
    stand();
    stir();
    showMarks();
    line->held = way_;
}

void LeagueGodnessPanel::stir() { // petals fall; sparks and bubbles rise
    const bool rises = _godId == 4 || _godId == 5;
    constexpr float high = 440, low = -70, wide = 560;
    for (int i = 0; i < motes; ++i) {
        auto& one = mote[size_t(i)];
        one.set("goddessMote" + std::to_string(_godId));
        const float x = -wide / 2 + wide * float(i * 4 % motes) / motes, seconds = 7 + 1.3f * float(i % 5);
        const Vec2 above{x + 70, high}, below{x, low};
        auto& way = process().tween(one.node(), Motion::Place, rises ? below : above, rises ? above : below, seconds);
        way.with(Ease::Linear).looping(Play::Loop);
        way.time = seconds * (i * 5 % motes) / motes; // spreads them over the way
    }
}

static const league_godness_level* nextOf(const LeagueData::Godness& her) { // null: she has the highest level
    return tables().LeagueGodnessLevelList[her.level + 1];
}

void LeagueGodnessPanel::showMarks() {
    const auto her = stateOf(_godId);
    auto* next = nextOf(her);
    way_ = next && next->exp > 0 ? std::clamp(float(her.exp) / float(next->exp), 0.f, 1.f) : 1;
    if (her.level == untold) way_ = 0;
    levelTxt->set(levelText(her.level));
    nextTxt->set(next ? "Lv." + std::to_string(next->level) : "");
    needTxt->set(next ? tr("LeagueGodnessPanel.needTxt", std::max(0, next->exp - her.exp)) : "");
    maxSign->setActive(!next && her.level != untold);
    for (int i = 0; i < int(passedTxt.size()); ++i)
        passedTxt[size_t(i)].set(her.level > i + 1 ? std::to_string(her.level - i - 1) : "");
}

void LeagueGodnessPanel::onUpdate() { // lets the light climb
    const float left = way_ - line->held;
    if (left != 0) line->held = std::abs(left) < .004f ? way_ : line->held + left * .12f;
}

// --- a gift ---

Button& LeagueGodnessPanel::buttonOf(int type) {
    return type <= 2 ? coinBtn[size_t(type - 1)] : goldBtn[size_t(type - 3)];
}

void LeagueGodnessPanel::give(int type) {
    if (Data->of<LeagueData>().godnessList.empty()) return; // not known yet whom it would go to
    if (!nextOf(stateOf(_godId))) return Tip->show(tr("LeagueGodnessPanel.maxSign.tip"), 20);
    auto* row = tables().LeagueDonateList[type];
    if (!row) return process().log.error("league_donate has no row " + std::to_string(type));
    if (type <= 2) return send(type);
    const bool small = type == 3;
    const char* question =
        small ? "LeagueGodnessPanel.goldBtn1.DiamondsDialog" : "LeagueGodnessPanel.goldBtn2.DiamondsDialog";
    confirmSpend(small ? DiamondsTip::LeagueDonate : DiamondsTip::LeagurDonate10, tr(question, amountOf(row->req)),
        {this, [this, type] { send(type); }}, {this, [this] { return _godId; }});
}

void LeagueGodnessPanel::send(int type) {
    Socket->AskInTurn(CMD.League_donate, {{"id", _godId}, {"type", type}},
        {this, [this, type](const Message& msg) { gave(type, msg); }});
}

void LeagueGodnessPanel::gave(int type, const Message& msg) {
    rise->finish(); // ends the animation of the gift before
    Data->role->league_donate = 0;
    const Donate told = msg.as<Donate>();
    auto& league = Data->of<LeagueData>();
    if (told.coin > 0) {
        league.donate_max = told.donate_max;
        league.donate_role_max = told.donate_role_max;
        showRest();
    }
    if (told.id < 1 || told.id > LeagueData::godnesses) return;
    if (told.id != _godId) { // the player sees what the gift does, and only then gives the next one
        choose(told.id);
        buttonOf(type).node().renew();
    }
    auto& her = league.godnessList[told.id];
    const bool grows = told.level > her.level;
    her.level = told.level;
    her.exp = told.exp;
    her.effect = told.effect;
    setOut(type, grows);
}

// The gift hops, and stars fly from the giver to the goddess's hand.
void LeagueGodnessPanel::setOut(int type, bool grows) {
    const Vec2 from = giver->node().pos() + Vec2{26, 4};
    const float size = godness->node().size.y / figure.y;
    const Vec2 hand = godness->node().pos() + Vec2{-38, 103 - figure.y * feet} * size;
    auto& gift = heap[size_t(type - 1)];
    Moves::Rows rows{{gift, Motion::Shift, Vec2{}, Vec2{0, 18}, .1f},
        {gift, Motion::Shift, {}, Vec2{}, .16f, .1f, Ease::In}};
    auto& chance = process().chance;
    for (size_t i = 0; i < star.size(); ++i) {
        const Vec2 spread{24 * chance.part() - 12, 24 * chance.part() - 12};
        const float delay = .02f * float(i);
        rows.push_back({star[i], Motion::Place, from + spread, hand + spread * .4f, .3f, delay, Ease::InOut});
        rows.push_back({star[i], Motion::Alpha, 1, 0, .08f, delay + .3f});
    }
    auto& gain = btnTxt[size_t(type - 1)];
    rows.push_back({gain, Motion::Shift, Vec2{}, Vec2{0, 46}, .45f});
    rows.push_back({gain, Motion::Alpha, 1, 0, .2f, .25f});
    rows.push_back({gain, Motion::Shift, {}, Vec2{}, .01f, .46f});
    rows.push_back({gain, Motion::Alpha, {}, 1, .2f, .5f});
    giver->showAttack();
    rise->play(std::move(rows)).then({this, [this, grows] { arrive(grows); }});
    if (grows) rise->after(.4f, {this, &LeagueGodnessPanel::grow}).after(.4f, {this, &LeagueGodnessPanel::settle});
}

void LeagueGodnessPanel::arrive(bool grows) {
    SoundUtils::PlaySFX(SoundUtils::dingdong);
    flare->setActive(true);
    flare->node().moveTo(star[0].node().pos());
    process().tween(flare->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1.6f, 1.6f}, .35f);
    process().tween(flare->node(), Motion::Alpha, 1, 0, .35f);
    if (grows)
        way_ = 1; // up to the mark of the level that she is about to reach
    else
        showMarks();
}

void LeagueGodnessPanel::grow() {
    stand();
    celebration->setActive(true);
    celebration->begin("levelup");
    celebration->moves->after(.9f, {{celebration, Motion::Alpha, 1, 0, .3f}});
    auto& girl = girlBtn[size_t(_godId - 1)];
    girl.show(girl.nameTxt->text(), stateOf(_godId).level);
    flash->setActive(true);
    process().tween(flash->node(), Motion::Alpha, 1, 0, .45f);
    for (Node* one : {&godness->node(), &girl.icon->node()})
        process().tween(*one, Motion::Scale, Vec2{.84f, .84f}, Vec2{1, 1}, .4f).with(Ease::OutBack);
    process().tween(godness->node(), Motion::Flash, .7f, 0, .4f);
    process().tween(drift->node(), Motion::Turn, 12, 0, .9f);
}

void LeagueGodnessPanel::settle() { // the marks slide down by one level, and the light starts from 0
    showMarks();
    line->held = 0;
    process().tween(*marks, Motion::Shift, Vec2{0, 100}, Vec2{}, .3f);
    if (auto* row = tables().LeagueGodnessInfoList[_godId]) descTxt->set(row->skillDesc(stateOf(_godId).level));
    process().tween(descTxt->node(), Motion::Scale, Vec2{1.25f, 1.25f}, Vec2{1, 1}, .4f).with(Ease::OutBack);
}
