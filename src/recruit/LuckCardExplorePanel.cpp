#include "recruit/LuckCardExplorePanel.h"
#include "core/models/DataManager.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/LuckCardPanel.h"

static constexpr const char* ticket = "luck_ticket";
static constexpr Vec2 small{.1f, .1f}, over{1.1f, 1.1f}, full{1, 1};

// --- the rewards ---

void LuckCardExpAwardPanel::onCreate() { black->onClick = {this, &LuckCardExpAwardPanel::CloseMovie}; }

void LuckCardExpAwardPanel::show(const std::vector<std::string>& reslist) {
    Moves::Rows items;
    constexpr size_t inLine = 5;
    const size_t count = std::min(reslist.size(), ItemBoxes.size());
    for (size_t i = 0; i < ItemBoxes.size(); ++i) {
        ItemBoxes[i].setActive(false);
        auto res = i < count ? ResInfo::str2info(reslist[i]) : std::nullopt;
        if (!res) continue;
        ItemBoxes[i].show(*res);
        if (count <= inLine) ItemBoxes[i].node().moveTo(inMiddle(i, count, {94, 0}));
        items.push_back({ItemBoxes[i], Motion::Scale, small, full, .15f, .04f * float(i), Ease::OutBack});
    }
    setActive(true);
    constexpr float time = .3f, end = 262;
    moves
        ->play({{paper, Motion::Scale, Vec2{.1f, 1}, full, time},
            {leftBtn, Motion::Place, Vec2{-27, 0}, Vec2{-end, 0}, time},
            {rightBtn, Motion::Place, Vec2{27, 0}, Vec2{end, 0}, time}})
        .then(std::move(items));
}

void LuckCardExpAwardPanel::CloseMovie() {
    for (auto& box : ItemBoxes)
        box->setActive(false);
    constexpr float time = .2f;
    moves
        ->play({{paper, Motion::Scale, full, Vec2{.1f, 1}, time}, {leftBtn, Motion::Place, {}, Vec2{-27, 0}, time},
            {rightBtn, Motion::Place, {}, Vec2{27, 0}, time}})
        .then({this, [this] { setActive(false); }});
}

// --- the map ---

void LuckCardExplorePanel::onCreate() {
    closeBtn->onClick = {this, &LuckCardExplorePanel::CloseMovie};
    onceBtn->onClick = {this, [this] { search(1); }};
    tenBtn->onClick = {this, [this] { search(2); }};
}

void LuckCardExplorePanel::show(const LuckCardShop& shop, Entrance how) {
    info_ = shop;
    auto named = ResInfo::str2item(shop.ensure);
    descTxt1->set(tr("LuckCardExplorePanel.descTxt1", std::max(shop.reqnum, 0),
        named && named->baseInfo ? ItemConstants::getColorNameByQuality(*named) : ""));
    int64_t tickets = Data->bag->getItemCount(ticket);
    descTxt2->set(tr("LuckCardExplorePanel.descTxt2", tickets));
    descTxt3->set(tr("LuckCardExplorePanel.descTxt3", shop.num, Cache->setting("act_luck_card_daily_limit")));
    auto price = [&](int needed, const std::string& diamonds) {
        return tickets >= needed ? tr("LuckCardExplorePanel.tickets", needed)
                                 : tr("LuckCardExplorePanel.diamonds", amountOf(diamonds));
    };
    priceTxt1->set(price(1, shop.req_1));
    priceTxt2->set(price(10, shop.req_2));
    // The path on the map leads to the reward of a whole day. LuckArt.cpp paints its stones at the same places.
    static constexpr Vec2 path[] = {{-150, 10}, {-118, 22}, {-88, 36}, {-56, 40}, {-24, 32}, {6, 40}, {30, 60},
        {48, 86}, {56, 114}, {50, 142}};
    constexpr int last = int(std::size(path)) - 1;
    const int day = std::max(1, Cache->number("act_luck_card_daily_limit"));
    const Vec2 feet = path[std::clamp(shop.num * last / day, 0, last)];
    explorer->pose(Data->hero->master->mod, {.feet = feet, .high = 84, .does = "walk", .looks = BaseAvatar::Right});
    setActive(true);
    constexpr Vec2 button{231, -420}; // position of the button that opens this panel
    if (how == FliesIn)
        moves->play({{BG, Motion::Shift, button, Vec2{}, .2f}, {BG, Motion::Scale, small, over, .2f}})
            .then({{BG, Motion::Scale, over, full, .1f}});
    else if (how == ComesBack) // the player may have closed it before the answer came
        moves->play({{BG, Motion::Shift, {}, Vec2{}, .2f}, {BG, Motion::Scale, {}, full, .2f}});
}

void LuckCardExplorePanel::CloseMovie() {
    constexpr Vec2 button{231, -420};
    moves->play({{BG, Motion::Scale, full, over, .1f}})
        .then({{BG, Motion::Shift, Vec2{}, button, .2f}, {BG, Motion::Scale, over, small, .2f}})
        .then({this, [this] { setActive(false); }});
}

void LuckCardExplorePanel::search(int type) {
    bool ten = type == 2;
    Handler<> go{this, [this, type] { luckPanel->search(type); }};
    if (Data->bag->getItemCount(ticket) >= (ten ? 10 : 1)) return go();
    auto cost = [this, ten] { return ten ? info_.req_2 : info_.req_1; };
    confirmSpend(ten ? DiamondsTip::LuckCardExplore2 : DiamondsTip::LuckCardExplore1,
        tr("LuckCardExplorePanel.DiamondsDialog", amountOf(cost())), go, {this, cost});
}
