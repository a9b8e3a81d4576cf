#include "recruit/LuckCardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/publisher/GameManager.h"
#include "core/tools/ToolKit.h"
#include "data/HeroConstants.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "recruit/RecruitTables.h"

static constexpr int fullWay = 500; // the progress at which the bar is full

// Null until the server has sent it.
static std::shared_ptr<LuckCard>& state() { return Services::Data->of<LuckCardData>().state; }
static const pay_info* payOf(const LuckCard& luck) {
    return luck.pay_id ? Services::Cache->PayInfo[luck.pay_id] : nullptr;
}

// --- a wish ---

void LuckCardItem::show(const LuckCardWishInfo& wish) {
    if (wish.type >= 1 && wish.type <= 3)
        typeBg->set("wishSlip" + std::to_string(wish.type));
    else if (typeBg->name().empty())
        typeBg->set("wishSlip1");
    constexpr size_t inColumn = 6, mostColumns = 3;
    constexpr float slip = 66, broad = 72; // widths of the paper: usual, and with three columns of text
    const size_t columns = std::clamp((unitsOf(wish.text) + inColumn - 1) / inColumn, size_t(1), mostColumns);
    contentTxt->down = int(columns);
    contentTxt->set(plain(wish.text));
    typeBg->node().size.x = columns < mostColumns ? slip : broad;
    nameTxt->set(HeroConstants::getHeroName(plain(wish.role_name), wish.quality));

    // The ribbon is as long as the name and must stay on the canvas.
    constexpr float edge = 314, room = 18;
    float half = std::min(nameTxt->measure().x + room, 126.f) / 2, x = node().pos().x;
    nameTxt->node().size.x = half * 2;
    nameTxt->node().touch();
    nameTxt->node().moveTo({std::clamp(x, half - edge, edge - half) - x, nameTxt->node().pos().y});
}

// --- a star ---

void LuckCardStars::burst() {
    auto& chance = process().chance;
    float a = 6.2832f * chance.part(), fast = 120 + 260 * chance.part();
    speed_ = {std::cos(a) * fast, std::sin(a) * fast + 160};
    time_ = 0;
    node().shift = {};
}

void LuckCardStars::onUpdate() {
    constexpr float lives = 1.4f, gravity = 620;
    if (time_ > lives) {
        node().alpha = 0;
        return;
    }
    constexpr float step = float(Process::frameTime);
    speed_.y -= gravity * step;
    node().shift = node().shift + speed_ * step;
    node().alpha = std::min(1.f, (lives - time_) * 2);
    time_ += step;
}

// --- the tree ---

void LuckCardPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("LuckCardPanel.Show"));
    Qiu->onClick = {this, [this] {
                        MovieUtils::swing(*ball);
                        for (auto& star : stars)
                            star->burst();
                    }};
    choseBtn->onClick = {this, &LuckCardPanel::draw};
    exploreBtn->onClick = {this, &LuckCardPanel::explore};
    static constexpr std::array times{"10", "3", "2", "1.5", "1"};
    progress->color = "barGold";
    drawTxt->face = Face::Bold;
    card->turn = 8;
    for (int i = 0; i < 5; ++i) {
        levelTxt[size_t(i)].set(LuckCardCardPanel::levelName(i + 1));
        timesTxt[size_t(i)].set(tr("LuckCardPanel.times", times[size_t(i)]));
    }
    for (int i = 1; i <= 4; ++i)
        if (auto* gift = Cache->of<RecruitTables>().ActLuckCardBonusList[i])
            Tooltip::explain(package[size_t(i - 1)], tr("LuckCardPanel.str", gift->num, amountOf(gift->res)));
}

void LuckCardPanel::onEnable() {
    cardPanel->setActive(false);
    explorePanel->setActive(false);
    choseBtn->enable(false);
    card->setActive(true);
    show();
}

void LuckCardPanel::ask() { replies.ask(); }

void LuckCardPanel::onGetInfo(const Message& msg) {
    state() = std::make_shared<LuckCard>(msg.as<LuckCard>());
    show();
    const bool more = state() && state()->pay_id; // there are draws again after midnight
    if (!cardPanel->isActive() && card->active() != more) more ? hangCard() : card->setActive(false);
    if (explorePanel->isActive()) askShop(LuckCardExplorePanel::AsItIs); // its daily limit, too
    showWishes();
    log->show(state()->logs);
    cancelInvoke(&LuckCardPanel::wind);
    invoke(1, &LuckCardPanel::wind, 5);
}

void LuckCardPanel::show() {
    showDraw();
    showGift();
    ticketNumTxt->show("luck_ticket", "LuckCardPanel.numTxt");
    const int level = Cache->number("act_luck_card_level");
    downTipTxt->set(Data->role->level < level ? tr("LuckCardPanel.Tip", level) : "");
}

// --- the next draw ---

bool LuckCardPanel::hasVoucher() const {
    auto voucher = state() ? ResInfo::str2info(state()->req) : std::nullopt;
    return voucher && Data->bag->getItemCount(voucher->key) > 0;
}

std::string LuckCardPanel::costOf(const pay_info& draw) const {
    return tr(hasVoucher() ? "LuckCardPanel.voucher" : "LuckCardPanel.priceTxt", draw.price);
}

void LuckCardPanel::showDraw() {
    const LuckCard luck = state() ? *state() : LuckCard();
    auto* pay = payOf(luck);
    auto voucher = ResInfo::str2info(luck.req);
    bool more = !state() || luck.pay_id;
    choseBtn->setActive(more);
    priceTxt->setActive(more && pay);
    endSign->setActive(!more);
    choseBtn->enable(pay || hasVoucher(), state() ? tr("LuckCardPanel.notForSale") : "");
    drawTxt->set(tr(hasVoucher() ? "LuckCardPanel.take" : "LuckCardPanel.drawTxt"));
    lastResTxt->set(luck.res.empty() ? "" : tr("LuckCardPanel.lastResTxt", amountOf(luck.res)));
    if (pay) priceTxt->set(costOf(*pay));
    voucherTxt->setActive(voucher && pay);
    voucherSp->setActive(voucher && pay);
    if (voucher && pay)
        voucherTxt->set(tr("LuckCardPanel.voucherTxt", pay->price, Data->bag->getItemCount(voucher->key)));
}

void LuckCardPanel::draw() {
    // Ignore further taps, as the next card may cost money.
    if (!state() || Socket->waitingSince(CMD.LuckCard_start)) return;
    if (hasVoucher()) {
        Socket->Ask({CMD.LuckCard_start, CMD.LuckCard_notify}, {{"id", state()->id}});
    } else if (auto* pay = payOf(*state())) {
        Manager->pay(pay->price, pay->name, *pay, CMD.LuckCard_notify);
    }
}

void LuckCardPanel::onNotify(const Message& msg) {
    drawn_ = msg.as<LuckCardNotify>();
    if (state()) {
        auto& luck = *state();
        luck.id = drawn_.id;
        luck.req = drawn_.req;
        luck.pay_id = drawn_.pay_id;
        luck.count = drawn_.count;
        if (drawn_.pay_id) {
            luck.res = drawn_.next_res;
            luck.res_extra = drawn_.res_extra;
        }
        addLog(drawn_);
        show();
    }
    choseBtn->enable(false);
    Qiu->tap();
    cancelInvoke(&LuckCardPanel::showCardPanel);
    invoke(.7f, &LuckCardPanel::showCardPanel);
}

void LuckCardPanel::showCardPanel() {
    showDraw();
    card->setActive(false);
    cardPanel->show(drawn_);
}

void LuckCardPanel::hangCard() {
    if (state() && !state()->pay_id) return; // no draws are left
    card->setActive(true);
    process().tween(*card, Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .3f).with(Ease::OutBack);
}

// --- the four gifts ---

void LuckCardPanel::showGift() {
    int count = state() ? state()->count : 0;
    way_ = std::clamp(float(count) / fullWay, 0.f, 1.f);
    countTxt->set(std::to_string(std::min(count, fullWay)) + "/" + std::to_string(fullWay));
    for (int i = 1; i <= 4; ++i) {
        auto* gift = Cache->of<RecruitTables>().ActLuckCardBonusList[i];
        bool reached = gift && count >= gift->num;
        auto& button = package[size_t(i - 1)].node();
        button.tint = reached ? Color{} : Color{153, 153, 153};
        packageTick[size_t(i - 1)].setActive(reached);
        packageTxt[size_t(i - 1)].set(gift ? std::to_string(gift->num) : "");
    }
}

void LuckCardPanel::onUpdate() { // lets the bar grow to its new length
    float left = way_ - progress->held;
    if (left != 0) progress->held = std::abs(left) < .002f ? way_ : progress->held + left * .08f;
}

// --- other players' draws and wishes ---

void LuckCardPanel::addLog(const LuckCardNotify& drawn) {
    int64_t gold = 0;
    for (auto& res : ResInfo::str2list(drawn.res))
        if (res.key == "gold") gold = res.num;
    // By the number of the next draw.
    static constexpr std::pair<int, const char*> draws[] = {{13, "1"}, {14, "2"}, {0, "3"}};
    auto which = std::ranges::find(draws, drawn.pay_id, &std::pair<int, const char*>::first);
    auto& role = *Data->role;
    std::string line = tr("LuckCardPanel.log", HeroConstants::getHeroName(plain(role.role_name.get()), role.quality),
        which == std::end(draws) ? "" : tr(std::string("LuckCardPanel.choicetimes.sign") + which->second),
        HeroConstants::getHeroName(LuckCardCardPanel::levelName(drawn.level),
            LuckCardCardPanel::levelQuality(drawn.level)),
        gold);
    log->add(line);
}

void LuckCardPanel::showWishes() {
    auto& wishes = state()->wish;
    for (size_t i = 0; i < wishItem.size(); ++i) {
        wishItem[i].setActive(i < wishes.size());
        if (i < wishes.size()) wishItem[i].show(wishes[i]);
    }
}

void LuckCardPanel::wind() { // moves up to three wishes, one after the other
    std::vector<LuckCardItem*> all;
    for (auto& item : wishItem)
        if (item->isActive()) all.push_back(item.get());
    float delay = 0;
    for (int left = 3; left && !all.empty(); --left, ++delay) {
        size_t one = size_t(process().chance.between(0, int(all.size()) - 1));
        process().after(delay, {all[one], &LuckCardItem::swing});
        all.erase(all.begin() + long(one));
    }
}

void LuckCardPanel::wish(int type, const std::string& text) {
    auto hung = [this](const Message& msg) {
        cardPanel->CloseMovie();
        if (!state() || state()->wish.empty()) return;
        auto& role = *Data->role;
        auto& all = state()->wish;
        all.pop_back();
        all.insert(all.begin(),
            {msg.data()["type"].number(), role.role_name, role.quality, msg.data()["text"].text(), 0});
        showWishes();
        wishItem[0].swing();
    };
    Socket->Ask(CMD.LuckCard_wish, {{"type", type}, {"text", text}}, {this, hung});
}

// --- exploring ---

void LuckCardPanel::explore() {
    int level = Cache->number("act_luck_card_level");
    if (Data->role->level < level) return Tip->show(tr("LuckCardPanel.Tip", level));
    askShop(LuckCardExplorePanel::FliesIn);
}

void LuckCardPanel::askShop(LuckCardExplorePanel::Entrance how) {
    auto told = [this, how](const Message& msg) {
        const auto found = std::exchange(found_, {});
        const bool asItIs = how == LuckCardExplorePanel::AsItIs;
        if (asItIs && found.empty() && !explorePanel->isActive()) return;
        explorePanel->show(msg.as<LuckCardShop>(), asItIs && !found.empty() ? LuckCardExplorePanel::ComesBack : how);
        if (!found.empty()) explorePanel->awardPanel->show(found);
    };
    Socket->Ask(CMD.LuckCard_shop, {}, {this, told});
}

void LuckCardPanel::search(int type) {
    auto found = [this](const Message& msg) {
        found_ = msg.as<std::vector<std::string>>("reslist");
        askShop(LuckCardExplorePanel::AsItIs);
    };
    Socket->Ask(CMD.LuckCard_search, {{"type", type}}, {this, found});
}
