#include "festivals/girls/MagicGirlPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/Moves.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "data/Record.h"
#include "engine/Process.h"
#include "festivals/FestivalData.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

using girls::event;
static constexpr int holders[] = {1, 1, 2, 3}; // by character: the girl who has it

static std::string character(int number) {
    auto found = event().chars.find(std::to_string(number));
    return found == event().chars.end() ? "" : found->second;
}

// --- a girl ---

void MagicGirlItem::onCreate() {
    auto does = [this](GirlDeed deed) { return Handler<>(this, [this, deed] { panel_->act(deed, level_); }); };
    challengeBtn1->onClick = challengeBtn2->onClick = does(GirlDeed::Challenge);
    pillageBtn1->onClick = does(GirlDeed::Pillage);
    pillageBtn2->onClick = does(GirlDeed::PillageTen);
    addNumBtn->onClick = {this, [this] { panel_->buyPanel->show(level_); }};
    look->onClick = {this, [this] { panel_->showWhat(level_); }};
}

void MagicGirlItem::show(int level, int cpi, Turn turn) {
    level_ = level;
    const std::string type = std::to_string(std::clamp(event().type, 1, 5)),
                      own = std::to_string(std::clamp(level, 1, 3));
    if (const std::string looks = "witch" + type + "_" + own; girl->model->model != looks) {
        girl->pose(looks, {.high = level == 3 ? 232.f : 224.f,
                              .does = "cheer",
                              .looks = level == 2 ? BaseAvatar::Left : BaseAvatar::Right});
    }
    cpiTxt->set(tr("MagicGirlPanel.combatTxt1", StringUtil::formatCount(cpi)));
    challengeBtn1->setActive(turn == Next);
    challengeBtn2->setActive(turn == Later);
    pillageBtn1->setActive(turn == Beaten);
    pillageBtn2->setActive(turn == Beaten);
    book->set("taleSpell" + std::to_string(level));
}

void MagicGirlItem::open(bool on) {
    for (auto* button : {&challengeBtn1, &challengeBtn2, &pillageBtn1, &pillageBtn2})
        (*button)->enable(on, tr("MagicGirlPanel.over"));
    addNumBtn->setActive(on);
}

void MagicGirlItem::showBooks(int64_t count, bool more) {
    bottomTxt->set(StringUtil::formatCount(count));
    addNumBtn->enable(more, tr("MagicGirlItem.Tip.show", GirlBooks::name(level_), GirlBooks::most));
}

// --- the panel ---

void MagicGirlPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("MagicGirlPanel.Show"));
    for (int i = 1; i <= girls; ++i)
        thread[size_t(i - 1)].set("taleThread" + std::to_string(i));
    exchangeBtn->onClick = {this, &MagicGirlPanel::writeEnd};
}

void MagicGirlPanel::onEnable() {
    showIf(false, lookPanel, buyPanel, awardPanel);
    needShowAward_ = false;
    speaks_ = -1;
    own->pose(Data->role->mod, {.feet = {0, -66}, .high = 112, .looks = BaseAvatar::Right});
    show();
    showTale();
}

void MagicGirlPanel::onInfo(const Message& msg) {
    Data->of<FestivalData>().actMagicGirl = msg.as<ActMagicGirl>();
    const bool won = std::exchange(needShowAward_, false), words = won && !loot_.item.empty();
    constexpr float flight = .9f; // seconds until a character has landed
    show();
    words ? invoke(flight, &MagicGirlPanel::showTale) : showTale();
    if (!won) return;
    for (auto& [number, count] : loot_.item)
        flyBack(toNumber(number), count, loot_.girl);
    invoke(words ? 1.6f : .9f, &MagicGirlPanel::openAward);
}

void MagicGirlPanel::show() {
    const std::string type = std::to_string(std::clamp(event().type, 1, 5));
    titleTxt->set(tr("MagicGirlPanel.titleTxt" + type));
    taleTxt->set(tr("MagicGirlPanel.taleTxt" + type));
    showGirls();
    cancelInvoke(&MagicGirlPanel::showTime);
    invoke(1, &MagicGirlPanel::showTime, 1);
    showTime();
}

void MagicGirlPanel::showGirls() {
    if (event().chars.empty()) return; // not known yet
    const int cpis[] = {event().cpi_1, event().cpi_2, event().cpi_3};
    int next = 0; // the girl who can be challenged now
    for (int i = 1; i <= girls; ++i) {
        const bool beaten = event().beaten(i);
        if (!beaten && !next) next = i;
        auto& girl = magicGirlItem[size_t(i - 1)];
        girl.setActive(true);
        girl.show(i, cpis[i - 1],
            beaten      ? MagicGirlItem::Beaten
            : i == next ? MagicGirlItem::Next
                        : MagicGirlItem::Later);
        girl.showBooks(GirlBooks::held(i), event().bought(i) < GirlBooks::most);
    }
    if (std::exchange(speaks_, next) == next) return;
    if (!next) return talk->hush();
    std::string wanted;
    for (int i = 1; i <= characters; ++i)
        if (holders[i - 1] == next) wanted += character(i);
    static constexpr Vec2 heads[] = {{-140, 100}, {146, 100}, {-62, 262}};
    talk->say(tr("MagicGirlPanel.talk", wanted), heads[next - 1],
        {.in = .2f, .stay = 600, .side = next == 1 ? Balloon::Right : Balloon::Left, .widest = 150});
}

void MagicGirlPanel::showTale() {
    auto needs = event().needs();
    needs.resize(characters);
    const bool told = !event().chars.empty();
    int missing = 0; // the first missing character
    for (int i = 1; i <= characters; ++i) {
        const auto at = size_t(i - 1);
        const int have = event().have(i), need = needs[at];
        const bool there = have >= need;
        if (!there && !missing) missing = i;
        word[at].set(there ? i % 2 ? "taleWord1" : "taleWord2" : "taleWord0");
        wordTxt[at].set(character(i));
        wordTxt[at].node().alpha = there ? 1 : .4f;
        haveTxt[at].set(std::to_string(have) + "/" + std::to_string(need));
        haveTxt[at].color = there ? Color{58, 138, 74} : Color{208, 40, 76};
        stolen[at].setActive(told && !character(i).empty());
        stolen[at].set(!there ? "taleWord3" : i % 2 ? "taleWord2" : "taleWord1");
        stolenTxt[at].setActive(stolen[at].node().active());
        stolenTxt[at].set(character(i));
    }
    for (auto& one : thread)
        one->setActive(told);
    rays->setActive(missing);
    if (missing) rays->node().moveTo(stolen[size_t(missing - 1)].node().rest());
    auto prize = ResInfo::str2item(event().exchange_res);
    exchangeRes->setActive(prize.has_value());
    if (prize) exchangeRes->show(*prize);

    const bool complete = event().complete();
    strip->set(complete ? "taleStrip1" : "taleStrip0");
    restTxt->set(complete   ? tr("MagicGirlPanel.whole")
                 : !missing ? ""
                            : tr("MagicGirlPanel.restTxt", needs[size_t(missing - 1)] - event().have(missing),
                                  character(missing)));
    exchangeBtn->enable(complete, complete ? "" : restTxt->plainText());
}

void MagicGirlPanel::showTime() {
    const int64_t now = Data->role->now(), end = event().end_time, close = event().close_time;
    auto left = [now](int64_t until) { return StringUtil::timeFormat(double(until - now), true, true); };
    if (!close) return endTimeTxt->set("");
    if (now >= end) talk->hush();
    for (auto& girl : magicGirlItem)
        girl->open(now < end);
    awardPanel->againBtn->enable(now < end, tr("MagicGirlPanel.over"));
    if (now >= event().start_time && now <= end)
        return endTimeTxt->set(
            tr(end - now <= GameDay::length ? "MagicGirlPanel.endTimeTxt" : "MagicGirlPanel.endTimeTxt2", left(end),
                left(close)));
    if (now >= end && now <= close) return endTimeTxt->set(tr("MagicGirlPanel.endTimeTxt3", left(close)));
    endTimeTxt->set(tr("MagicGirlPanel.endTimeTxt4"));
    cancelInvoke(&MagicGirlPanel::showTime);
    if (Data->role->mgirl_type) Data->role->mgirl_type.update(0); // hides the event's button in the town
}

void MagicGirlPanel::showWhat(int girl) {
    const std::string* all[] = {&event().res_1, &event().res_2, &event().res_3};
    if (all[girl - 1]->empty()) return;
    lookPanel->show(tr("MagicGirlPanel.loot"), *all[girl - 1],
        tr("MagicGirlPanel.tiptxt", Cache->setting("act_mgirl_add_num")), tr("BtnEnsure"));
}

// --- a fight ---

void MagicGirlPanel::act(GirlDeed deed, int girl) {
    const int need = deed == GirlDeed::PillageTen ? 10 : 1;
    const int64_t lacks = need - GirlBooks::held(girl);
    if (lacks <= 0) return send(deed, girl);
    if (need + event().bought(girl) > GirlBooks::most)
        return Tip->show(tr("MagicGirlItem.Tip.show", GirlBooks::name(girl), GirlBooks::most));
    static constexpr const char* kinds[] = {DiamondsTip::WitchChallengeBuy, DiamondsTip::WitchPillageBuy1,
        DiamondsTip::WitchPillageBuy2};
    auto price = [girl, lacks] { return GirlBooks::price(girl, lacks); };
    if (price() <= 0)
        return process().log.error("nobody knows what the books of girl " + std::to_string(girl) + " cost");
    auto pay = [this, deed, girl, lacks] { buy(girl, lacks, std::to_string(int(deed)) + ":" + std::to_string(girl)); };
    confirmSpend(kinds[int(deed) - 1], tr("MagicGirlItem.DiamondsDialog", price(), lacks, GirlBooks::name(girl)),
        {this, pay}, {this, price});
}

Sent MagicGirlPanel::buy(int girl, int64_t num, const std::string& from) {
    auto bought = [this, girl](const Message& msg) {
        auto& story = event();
        if (girl == 1) story.num = msg.data()["num"].number(story.num);
        story.buy[std::to_string(girl)] = msg.data()["buy"].number(story.bought(girl));
        showGirls();
        goOn(msg.data()["from"].text());
    };
    return Socket->AskInTurn(CMD.ActMagicalGirl_buy, {{"level", girl}, {"num", num}, {"from", from}}, {this, bought});
}

void MagicGirlPanel::goOn(const std::string& from) { // the fight for which the books were bought, like "3:1"
    const auto [deed, girl] = pairOf<int, int>(from);
    const bool known = deed >= int(GirlDeed::Challenge) && deed <= int(GirlDeed::PillageTen);
    if (known && girl >= 1 && girl <= girls) send(GirlDeed(deed), girl);
}

void MagicGirlPanel::send(GirlDeed deed, int girl) {
    awardPanel->setActive(false);
    auto fought = [this, deed, girl](const Message& msg) { onFought(deed, girl, msg); };
    if (deed == GirlDeed::Challenge)
        Socket->Ask(CMD.ActMagicalGirl_fire, {{"level", girl}}, {this, fought});
    else
        Socket->Ask(CMD.ActMagicalGirl_pillage, {{"level", girl}, {"batch", int(deed == GirlDeed::PillageTen)}},
            {this, fought});
}

void MagicGirlPanel::onFought(GirlDeed deed, int girl, const Message& msg) {
    const bool won = deed != GirlDeed::Challenge || msg.data()["succ"].number() == 1;
    leapTo(girl, won);
    if (!won) {
        Tip->show(tr("MagicGirlPanel.lost"));
        return replies.ask(); // a lost fight costs a book, too
    }
    loot_ = {.girl = girl, .ten = deed == GirlDeed::PillageTen, .res = {}, .item = {}};
    for (Json res : msg.data()["res"])
        loot_.res.push_back(res.text());
    for (auto& [number, count] : msg.data()["item"].members())
        loot_.item[std::string(number)] = Json(count).number();
    needShowAward_ = true;
    replies.ask();
}

void MagicGirlPanel::leapTo(int girl, bool wins) { // the player's figure jumps to the girl; whoever loses is hit
    const bool fromLeft = girl == 2;
    auto& her = *magicGirlItem[size_t(girl - 1)].girl;
    const Vec2 feet = magicGirlItem[size_t(girl - 1)].node().rest(), side{fromLeft ? -62.f : 62.f, 60};
    const Vec2 stands{0, -66}, way = feet + side - stands;
    own->changeDirect = fromLeft ? BaseAvatar::Right : BaseAvatar::Left;
    if (wins) own->showAttack();
    auto back = [this, way] { process().tween(own->node(), Motion::Shift, way, Vec2{}, .35f, .25f).with(Ease::InOut); };
    process().tween(own->node(), Motion::Shift, Vec2{}, way, .28f).only({this, back});

    auto meet = [this, &her, at = wins ? feet + Vec2{0, 100} : feet + side + Vec2{0, 70}, wins] {
        SoundUtils::PlaySFX(wins ? "magic" : "thump");
        auto goOn = [&her] { her.model->play("cheer"); };
        her.model->play(wins ? "hurt" : "attack", {this, goOn});
        if (!wins) own->model->play("hurt");
        hit->node().moveTo(at);
        hit->setActive(true);
        process().tween(hit->node(), Motion::Scale, Vec2{.4f, .4f}, Vec2{1.2f, 1.2f}, .3f);
        process().tween(hit->node(), Motion::Alpha, 1, 0, .3f, .15f).only({this, [this] { hit->setActive(false); }});
    };
    process().after(.24f, {this, meet});
}

void MagicGirlPanel::flyBack(int number, int count, int girl) { // the characters flutter to their hole in the page
    if (number < 1 || number > characters) return;
    const Vec2 from = magicGirlItem[size_t(girl - 1)].node().rest() + Vec2{0, 190},
               to = word[size_t(number - 1)].node().rest();
    for (int i = 0; i < std::min(count, 10); ++i) {
        Sprite& paper = flying_.take(*sky);
        Node& n = paper.node();
        paper.set("taleWord1");
        n.size = {70, 70};
        const float delay = .06f * float(i), side = (i % 2 ? 1.f : -1.f) * 40;
        const Vec2 middle = (from + to) * .5f + Vec2{side, 60};
        n.need<Moves>()
            .play({
                {n, Motion::Place, from, middle, .4f, delay},
                {n, Motion::Place, {}, to, .5f, delay + .4f, Ease::In},
                {n, Motion::Turn, 0, 540 * (i % 2 ? 1.f : -1.f), .9f, delay, Ease::Linear},
                {n, Motion::Alpha, 0, 1, .1f, delay},
            })
            .then({&paper, [this, &paper] { flying_.give(paper); }});
    }
    auto& hole = word[size_t(number - 1)];
    process().tween(hole.node(), Motion::Scale, Vec2{1.25f, 1.25f}, Vec2{1, 1}, .3f, .9f).with(Ease::OutBack);
}

void MagicGirlPanel::openAward() { awardPanel->show(loot_); }

void MagicGirlPanel::writeEnd() {
    auto written = [this](const Message& msg) {
        event().items.clear();
        for (auto& [number, count] : msg.data()["items"].members())
            event().items[std::string(number)] = Json(count).number();
        exchangeBtn->enable(false);
        SoundUtils::PlaySFX(SoundUtils::levelup);
        own->model->play("cheer");
        for (size_t i = 0; i < word.size(); ++i) { // each character flashes and jumps, one after the other
            const float delay = .14f * float(i);
            for (Node* n : {&word[i].node(), &wordTxt[i].node()})
                process().tween(*n, Motion::Shift, Vec2{0, 26}, Vec2{}, .35f, delay).with(Ease::In);
            process().tween(word[i].node(), Motion::Flash, 1, 0, .6f, delay);
        }
        process().tween(exchangeRes->node(), Motion::Scale, Vec2{2.4f, 2.4f}, Vec2{1, 1}, .5f, .6f).with(Ease::OutBack);
        process().after(1.3f, {this, &MagicGirlPanel::showTale});
        main->reveal(*this, 1.3f);
    };
    Socket->Ask(CMD.ActMagicalGirl_exchange, {}, {this, written});
}
