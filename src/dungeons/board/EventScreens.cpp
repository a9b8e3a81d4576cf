#include "dungeons/board/EventScreens.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/Rival.h"
#include "dungeons/board/CellEvents.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/StoneYield.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

static constexpr const char* keeper = "sheif";     // stands in the glade if the event has no figure
static constexpr float seenDug = .8f, seenWon = 2; // seconds until the screen closes after the result

// --- base of all events ---

void EventScreen::open(const dungeon_event& event) {
    cancelInvokes(); // the same event may open again while it was about to close
    event_ = event;
    stage->set(LoopMap::glade(Data->of<MysteryData>().now.background));
    setActive(true);
}

void EventScreen::think(const std::string& text, Handler<> end) {
    talk->think("");
    typeEffect->show(text, std::move(end));
}

void EventScreen::hideIn(float seconds) {
    cancelInvoke(&EventScreen::hide);
    invoke(seconds, &EventScreen::hide);
}

void EventScreen::report(int params, Handler<> answered) const { events_->report(params, std::move(answered)); }

void flash(Sprite& hit, Vec2 at) {
    hit.node().moveTo(at);
    hit.setActive(true);
    auto& process = hit.process();
    process.tween(hit.node(), Motion::Scale, Vec2{.4f, .4f}, Vec2{1.2f, 1.2f}, .18f);
    process.tween(hit.node(), Motion::Alpha, 1, 0, .18f, .06f);
}

// --- digging ---

void DigPanel::onCreate() { digBtn->onClick = {this, &DigPanel::dig}; }

void DigPanel::show(const dungeon_event& event) {
    open(event);
    burst->stop();
    stone->set("bigstone" + event.item);
    stone->node().alpha = 1;
    stone->node().scale = {1, 1};
    hoe->node().turn = 0;
    line->held = 1;
    StoneYield yield(Data->of<MysteryData>().yieldOf(event.item));
    descTxt->set(yield.item ? tr("DigPanel.descTxt", yield.name, yield.least, yield.most) : "");
    avatarPanel->show(false, "", keeper, true);
    if (known()) return dig();
    digBtn->setActive(true);
    digBtn->enable(false);
    think(tr("DigPanel.talkTxt"), {this, [this] { digBtn->enable(true); }});
}

// From the second floor on, stones are dug without a question.
bool DigPanel::known() const { return Data->of<MysteryData>().id > 1; }

void DigPanel::onDisable() {
    swing->stop();
    burst->stop();
    EventScreen::onDisable();
}

void DigPanel::dig() {
    const float every = known() ? .03f : .08f;
    digBtn->setActive(false);
    invoke(every, &DigPanel::tick, every);
    strike();
}

void DigPanel::strike() { // the stone breaks after five strikes
    swing->play({{hoe, Motion::Turn, 0, 50, .16f, 0, Ease::Out}})
        .then({{hoe, Motion::Turn, 50, -28, .08f, 0, Ease::In}})
        .then({this,
            [this] {
                SoundUtils::PlaySFX("pick");
                flash(*hit, stone->node().rest() + Vec2{-54, 36});
                MovieUtils::shake(stone->node(), 7, .12f);
                process().tween(stone->node(), Motion::Flash, .6f, 0, .12f);
            }})
        .then({{hoe, Motion::Turn, -28, 0, .08f}})
        .then({this, &DigPanel::strike});
}

void DigPanel::tick() {
    constexpr float step = .05f;
    line->held = std::max(0.f, line->held - step);
    if (line->held > step / 2) return;
    line->held = 0;
    cancelInvoke(&DigPanel::tick);
    swing->stop();
    hoe->node().turn = 0;
    SoundUtils::PlaySFX("blast");
    burst->play({{stone, Motion::Scale, Vec2{1, 1}, Vec2{1.25f, 1.25f}, .25f}, {stone, Motion::Alpha, 1, 0, .25f}});
    report(0, {this, &DigPanel::dug});
    hideIn(seenDug);
}

void DigPanel::dug() {
    if (!known()) think(event_.done_des.empty() ? tr("DigPanel.done") : event_.done_des);
    hideIn(known() ? seenDug / 2 : seenDug);
}

// --- goblins and chests ---

static constexpr int playSeconds = 10;
static constexpr size_t mostDrops = 20;

void ClickGamePanel::onCreate() { target->onClick = {this, &ClickGamePanel::tap}; }

void ClickGamePanel::show(const dungeon_event& event) {
    open(event);
    isPlaying = false;
    if (place_ == Vec2{}) place_ = target->node().rest();
    target->node().moveTo(place_);
    drops->destroyChildren();
    coinList.clear();
    const bool thief = event.type == dungeon_event::Goblin;
    showIf(thief, goblin, timeLine, timeTxt, countTxt);
    chest->setActive(!thief);
    showIf(false, chestLight, hit, arrow);
    title->set(tr(thief ? "ClickGamePanel.goblin" : "ClickGamePanel.chest"));
    descTxt->set(tr(thief ? "ClickGamePanel.descTxt.1" : "ClickGamePanel.descTxt.2"));
    think(event.event_des.empty() ? tr("ClickGamePanel.talkTxt") : event.event_des,
        {this, [this] { arrow->setActive(!isPlaying && !main->guide->isGuide()); }});
    target->often = thief;
    thief ? showGoblin() : chest->set("boardChest1");
    sway();
    avatarPanel->show(false, "", keeper, !thief);
    avatarPanel->avatarList[0].showEmotion(BaseAvatar::Love);
}

void ClickGamePanel::onDisable() {
    wobble->stop();
    drops->destroyChildren();
    coinList.clear();
    EventScreen::onDisable();
}

void ClickGamePanel::sway() { // repeats until the first tap
    wobble->play({{target, Motion::Turn, -2.5f, 2.5f, .5f, 0, Ease::InOut}})
        .then({{target, Motion::Turn, 2.5f, -2.5f, .5f, 0, Ease::InOut}})
        .then({this, &ClickGamePanel::sway});
}

void ClickGamePanel::showGoblin() {
    goblin->changeDirect = BaseAvatar::Left;
    goblin->show(event_.model);
    goblin->State(BaseAvatar::walk);
    timeNow = playSeconds;
    tapCount = 0;
    timeLine->held = 1;
    timeTxt->set(tr("ClickGamePanel.timeTxt", StringUtil::timeFormat(timeNow)));
    countTxt->set(tr("ClickGamePanel.countTxt", tapCount));
}

void ClickGamePanel::tap() {
    arrow->setActive(false);
    if (event_.type != dungeon_event::Goblin) return openChest();
    if (isPlaying) return strike();
    isPlaying = true; // this tap only starts the game and doesn't count
    wobble->stop();
    target->node().turn = 0;
    goblin->showEmotion(BaseAvatar::Exclamationmark);
    invoke(1, &ClickGamePanel::showTime, 1);
}

void ClickGamePanel::openChest() {
    if (isPlaying) return;
    isPlaying = true;
    wobble->stop();
    target->node().turn = 0;
    report(0, {this, &ClickGamePanel::answered});
    auto opens = [this] {
        chest->set("boardChest2");
        chestLight->setActive(true);
        descTxt->set("");
        SoundUtils::PlaySFX("levelup");
        process().tween(chest->node(), Motion::Scale, Vec2{.86f, 1.15f}, Vec2{1, 1}, .3f).with(Ease::OutBack);
        process().tween(chestLight->node(), Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .4f);
        process().tween(chestLight->node(), Motion::Turn, 0, 40, 2).with(Ease::Linear);
    };
    wobble->after(.1f, {this, opens});
    hideIn(seenWon);
}

void ClickGamePanel::strike() {
    if (timeNow < 1) return;
    ++tapCount;
    countTxt->set(tr("ClickGamePanel.countTxt", tapCount));
    auto& chance = process().chance;
    const Vec2 at = target->node().rest();
    flash(*hit, at + Vec2{float(chance.between(-30, 29)), float(chance.between(-31, 28))});
    process().tween(countTxt->node(), Motion::Scale, Vec2{1.35f, 1.35f}, Vec2{1, 1}, .16f);
    process().tween(goblin->node(), Motion::Tint, Color{255, 110, 90}, Color{}, .3f);
    MovieUtils::shake(goblin->node(), 40);
    const bool squeaks = tapCount % 6 == 0;
    SoundUtils::PlaySFX(squeaks ? "squeak" : "thump");
    static constexpr BaseAvatar::Face feelings[] = {BaseAvatar::Sweat, BaseAvatar::Angry, BaseAvatar::Chaos,
        BaseAvatar::Exclamationmark};
    if (squeaks) goblin->showEmotion(feelings[tapCount / 6 % 4]);
    if (squeaks) dodge();
    drop();
}

// The goblin hops to another place nearby.
void ClickGamePanel::dodge() {
    constexpr float up = .13f, down = .11f;
    auto& chance = process().chance;
    Node& n = target->node();
    const Vec2 from = n.rest(), to = place_ + Vec2{float(chance.between(-70, 60)), float(chance.between(-6, 24))};
    goblin->changeDirect = to.x > from.x ? BaseAvatar::Right : BaseAvatar::Left;
    auto fall = [this] { process().tween(target->node(), Motion::Shift, Vec2{0, 54}, Vec2{}, down).with(Ease::In); };
    process().tween(n, Motion::Place, from, to, up + down).with(Ease::Linear);
    process().tween(n, Motion::Shift, Vec2{}, Vec2{0, 54}, up).only({this, fall});
}

// The lost thing flies in an arc and stays on the ground; only the latest twenty remain.
void ClickGamePanel::drop() {
    auto& chance = process().chance;
    const bool coin = chance.between(1, 99) < 85, mirrored = chance.between(1, 99) <= 50;
    Node& one = drops->child(coin ? "coin" : "box");
    one.size = coin ? Vec2{34, 34} : Vec2{44, 44};
    one.dress.hint = "free";
    one.add<Sprite>().set(coin ? "boardCoin" : "boardBox");
    if (mirrored) one.scale.x = -1;
    const float side = float(chance.between(-60, 59)), deep = float(chance.between(-30, 29));
    const Vec2 from{side * .3f, 60}, to{side * 2.4f, deep - 70};
    one.moveTo(from);
    auto fall = [this, fallen = Ref<Node>(&one)] {
        if (fallen) process().tween(*fallen, Motion::Shift, Vec2{0, 70}, Vec2{}, .26f).with(Ease::In);
    };
    process().tween(one, Motion::Place, from, to, .44f).with(Ease::Linear);
    process().tween(one, Motion::Shift, Vec2{}, Vec2{0, 70}, .18f).then({this, fall});
    coinList.emplace_back(&one);
    if (coinList.size() <= mostDrops) return;
    if (coinList.front()) coinList.front()->destroyNow();
    coinList.erase(coinList.begin());
}

void ClickGamePanel::showTime() {
    if (timeNow > 0) {
        --timeNow;
        timeLine->held = float(timeNow) / playSeconds;
        timeTxt->set(tr("ClickGamePanel.timeTxt", StringUtil::timeFormat(timeNow)));
        return;
    }
    Tip->show(tr("ClickGamePanel.showTime.tip"));
    cancelInvoke(&ClickGamePanel::showTime);
    runOff();
    report(tapCount, {this, &ClickGamePanel::answered});
    hideIn(seenWon);
}

void ClickGamePanel::runOff() {
    goblin->changeDirect = BaseAvatar::Right;
    goblin->changeState = BaseAvatar::walk;
    const Vec2 from = target->node().rest();
    wobble->play({{target, Motion::Place, from, from + Vec2{420, 20}, 1.1f, 0, Ease::In}});
    SoundUtils::PlaySFX("squeak");
}

void ClickGamePanel::answered() {
    think(event_.done_des.empty() ? tr("ClickGamePanel.done") : event_.done_des);
    hideIn(seenWon);
}

// --- requests ---

void NpcGivePanel::onCreate() {
    giveBtn->onClick = payBtn->onClick = {this, [this] { answer(true); }};
    outBtn->onClick = {this, [this] { answer(false); }};
    okBtn->onClick = {this, &NpcGivePanel::hide};
}

void NpcGivePanel::show(const dungeon_event& event) {
    open(event);
    title->set(event.name);
    descTxt->set(tr("NpcGivePanel.descTxt"));
    showPrice(1);
    showChoice(true);
    payBtn->node().renew(); // the screen opens by itself, and nobody pays for what they haven't seen
    avatarPanel->show(true, "", event.model.empty() ? keeper : event.model, true);
    talk->begin(event.event_des, "");
    talk->next();
}

void NpcGivePanel::showPrice(int64_t times) {
    auto price = ResInfo::str2list(event_.item);
    const bool any = !price.empty() && price.front().type;
    priceTxt->setActive(any);
    if (any) priceTxt->showNeed(price.front(), times);
}

void NpcGivePanel::showChoice(bool on) {
    giveBtn->setActive(on && event_.choose != 1);
    payBtn->setActive(on && event_.choose == 1);
    outBtn->setActive(on && event_.choose == 1);
    okBtn->setActive(!on);
}

void NpcGivePanel::answer(bool gives) {
    report(gives, {this, [this, gives] { answered(gives); }});
}

void NpcGivePanel::answered(bool gave) {
    showChoice(false);
    priceTxt->setActive(false);
    const std::string& words = gave ? event_.done_des : event_.undone_des;
    if (words.empty()) return think(tr(gave ? "NpcGivePanel.thanks" : "NpcGivePanel.talkTxt"));
    talk->begin(words, "");
    talk->next();
}

// --- caravans ---

void CaravanPanel::show(const dungeon_event& event) {
    NpcGivePanel::show(event);
    const int grade = toNumber(event.level) + 1;
    typeTxt->set(ItemConstants::getColorNameByQuality(tr("Caravan.type." + std::to_string(grade)), grade));
    descTxt->set(tr("CaravanPanel.descTxt"));
    showPrice(std::max(event.trigger, 1));
}

void CaravanPanel::answered(bool) {
    constexpr int letsThemPass = 17009; // a step of the tutorial, which also goes on for whoever pays
    hide();
    main->guide->passed(letsThemPass);
}

// --- springs and traps ---

void BuffPanel::onCreate() {
    auto taken = [this] {
        hide();
        Tip->show(tr("BuffPanel.onInfoBack.tip", event_.buff ? "" : "+", value()));
    };
    okBtn->onClick = {this, [this, taken] { report(0, {this, taken}); }};
}

std::string BuffPanel::value() const {
    const std::string value = pairOf(event_.effect).second;
    return value.empty() ? "0" : value;
}

void BuffPanel::show(const dungeon_event& event) {
    open(event);
    const bool trap = event.buff != 0;
    title->set(tr(trap ? "BuffPanel.trap" : "BuffPanel.spring"));
    descTxt->set(tr(trap ? "BuffPanel.descTxt.2" : "BuffPanel.descTxt.1", value()));
    place->set(trap ? "Trapmapicon" : "Springcup");
    okBtn->enable(false);
    think(event.event_des, {this, [this] { okBtn->enable(true); }});
    avatarPanel->show(false, "", keeper, true);
}

// --- monsters ---

void MonsterPanel::onCreate() { okBtn->onClick = {this, &MonsterPanel::press}; }

void MonsterPanel::show(const dungeon_event& event) {
    open(event);
    talk->begin(event.event_des.empty() ? tr("MonsterPanel.talkTxt") : event.event_des, event.model_left);
    okTxt->set(talk->answer("MonsterAttackPanel.okTxt"));
    title->set(event.name);
    const int64_t own = Data->role->cpi, now = own * (100 + Data->of<MysteryData>().bonus()) / 100;
    descTxt->set(tr("MonsterAttackPanel.descTxt", Cache->getDescByCpi(now, powerAgainst(own, event))));
    okBtn->enable(false);
    if (event.id == dungeon_event::Boss) SoundUtils::PlaySFX("warning");
    avatarPanel->show(true, event.model_left, event.model, false, {this, &MonsterPanel::sayNext});
}

void MonsterPanel::sayNext() { talk->goOn(*okBtn, *okTxt, "MonsterAttackPanel.okTxt"); }

void MonsterPanel::press() {
    if (talk->more()) return sayNext();
    report(0);
    hide();
}
