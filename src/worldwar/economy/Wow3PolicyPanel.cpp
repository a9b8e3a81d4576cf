#include "worldwar/economy/Wow3PolicyPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/economy/WorldEconomyHub.h"
#include "worldwar/economy/WorldWarEconomyData.h"

// --- the exchange of one group ---

void ExchangeMarket::offer(std::vector<std::string> keys, const char* ratio) {
    keys_ = std::move(keys);
    rate_ = ExchangeRate::read(Cache->setting(ratio));
}

void ExchangeMarket::onCreate() {
    for (int i = 0; i < most; ++i) {
        source[size_t(i)].itself->onClick = {this, [this, i] { choose(from_, i, to_); }};
        target[size_t(i)].itself->onClick = {this, [this, i] { choose(to_, i, from_); }};
    }
    sliderBack->onChange = {this, &ExchangeMarket::weigh};
    okBtn->onClick = {this, &ExchangeMarket::trade};
}

int64_t ExchangeMarket::held(int one) const {
    auto& role = *Data->role;
    const std::pair<std::string_view, int64_t> all[] = {{"wood", role.wood}, {"rock", role.rock}, {"food", role.food},
        {"iron", role.iron}, {"mizunotama", role.mizunotama}, {"hinotama", role.hinotama}, {"kinotama", role.kinotama}};
    for (auto& [key, num] : all)
        if (key == keys_[size_t(one)]) return num;
    return 0;
}

void ExchangeMarket::show() {
    from_ = 0;
    to_ = 1;
    draw();
}

void ExchangeMarket::choose(int& side, int to, int other) {
    if (to == other) return Tip->show(tr("Wow3ExchangePanel.tip.1"));
    side = to;
    if (&side == &from_) return draw();
    const float part = sliderBack->value(); // the slider keeps its position
    draw();
    sliderBack->set(part);
    weigh(part);
}

void ExchangeMarket::showHeld() {
    for (int i = 0; i < int(keys_.size()); ++i)
        source[size_t(i)].txt->set(std::to_string(held(i)));
    weigh(sliderBack->value());
}

void ExchangeMarket::draw() {
    sliderBack->set(0);
    showHeld();
    for (int i = 0; i < int(keys_.size()); ++i) {
        auto& give = source[size_t(i)];
        auto& get = target[size_t(i)];
        const std::string& key = keys_[size_t(i)];
        for (auto* one : {&give, &get}) {
            one->setActive(true);
            one->icon->set(key);
        }
        get.txt->set(tr("Resource." + key));
        give.selectSign->setActive(i == from_);
        get.selectSign->setActive(i == to_);
        constexpr float barred = .4f;
        give.node().alpha = i == to_ ? barred : 1;
        get.node().alpha = i == from_ ? barred : 1;
    }
    fromSp->set(keys_[size_t(from_)]);
    toSp->set(keys_[size_t(to_)]);
}

// The price is that of the received amount, which never exceeds what the stock can buy.
void ExchangeMarket::weigh(float part) {
    const int64_t most = held(from_);
    given_ = received_ = 0;
    if (rate_.valid()) {
        const float each = float(rate_.give) / float(rate_.get);
        const auto wanted = int64_t(std::nearbyint(part * (float(most) / each))); // halves are rounded to even
        received_ = std::min(wanted, rate_.mostFor(most));
        given_ = rate_.priceOf(received_);
    }
    fromTxt->set(std::to_string(given_));
    toTxt->set(std::to_string(received_));
    constexpr float tilt = 9, arm = 116, top = 122,
                    degrees = 57.29578f; // the heavier side hangs lower
    const float turn = tilt * part, drop = arm * std::sin(turn / degrees);
    beam->node().turn = turn;
    fromPan->node().moveTo({-arm, top - drop});
    toPan->node().moveTo({arm, top + drop});
    const float size = 36 + 26 * part;
    fromSp->node().size = toSp->node().size = {size, size};
}

void ExchangeMarket::trade() {
    if (!given_ || !received_) return Tip->show(tr("Wow3ExchangePanel.tip.2"));
    const std::string source = keys_[size_t(from_)], target = keys_[size_t(to_)];
    auto done = [this](const Message&) {
        SoundUtils::PlaySFX(SoundUtils::dingdong);
        traded();
    };
    const JsonObject what{{"source", source}, {"target", target}, {"num", received_}};
    auto ask = [this, what, done] { Socket->Ask(CMD.WorldWar_exchange, what, {this, done}); };
    confirm(tr("Wow3ExchangePanel.Dialog", tr("Resource." + source), given_, tr("Resource." + target), received_),
        {this, ask});
}

// --- the exchange ---

void Wow3ExchangePanel::onCreate() {
    up->offer({"wood", "rock", "food", "iron"}, "wow_resource_exchange");
    down->offer({"mizunotama", "hinotama", "kinotama"}, "wow_rune_resource_exchange");
    for (auto* market : {up.get(), down.get()})
        market->traded = {this, [this] {
                              onEnable();
                              replies.ask();
                          }};
}

void Wow3ExchangePanel::onEnable() {
    resList->turn(false);
    resList->show();
    up->show();
    down->show();
}

void Wow3ExchangePanel::onIncome(const Message& msg) {
    Data->of<WorldWarEconomyData>().upres = msg.as<WorldWarEconomyData::UpResInfo>();
    resList->show();
}

void Wow3ExchangePanel::onStock(const int&) {
    up->showHeld();
    down->showHeld();
}

// --- the menu ---

void Wow3PolicyPanel::onCreate() {
    const Handler<> close{this, [] { main->worldEconomy->wow3PolicyPanel.close(); }};
    black->onClick = closeBtn->onClick = migratePanel->close = close;
    migratePanel->titleTxt->setActive(false); // the tab already has this title
    migratePanel->stage->setActive(false);
    gate->set(migratePanel->stage->name());
    mBtn1->group = mBtn2->group = true;
    mBtn1->onChange = {this, [this](bool) { turn(true); }};
    mBtn2->onChange = {this, [this](bool) { turn(false); }};
}

void Wow3PolicyPanel::show() {
    open_ = Data->of<WorldWarData>().exchange == 1;
    (open_ ? mBtn1 : mBtn2)->set(true);
    turn(open_);
}

void Wow3PolicyPanel::turn(bool exchange) {
    const auto& world = Data->of<WorldWarData>();
    if (exchange && world.exchange != 1) {
        mBtn2->set(true);
        if (world.Init) askForScience(); // before the first answer it may be open
        return;
    }
    exchangePanel->setActive(exchange);
    migratePanel->setActive(!exchange);
    gate->setActive(!exchange);
}

void Wow3PolicyPanel::onInfo(const Message&) {
    if (!open_ && Data->of<WorldWarData>().exchange == 1) show();
}

void Wow3PolicyPanel::askForScience() {
    auto go = [] {
        constexpr int tab = 3, road = 29;
        main->worldEconomy->wow3PolicyPanel.close();
        main->worldArmy->skip2Wow3SciencePanel(tab, road);
    };
    confirm(tr("Wow3PolicyPanel.ask"), {this, go}, {}, {.yes = tr("Wow3PolicyPanel.go")});
}
