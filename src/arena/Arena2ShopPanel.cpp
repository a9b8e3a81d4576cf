#include "arena/Arena2ShopPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

constexpr int champions = 10; // from this number on, they wear a laurel

void LaurelStatue::show(const Exchange& offer) {
    who_ = std::abs(offer.take.data.at("id").to_number<int>() % champions);
    ExchangeStand::show(offer);
}

void LaurelStatue::look(State now) {
    const bool gone = now == State::Gone;
    statue->set("laurelStatue" + std::to_string(gone ? champions + who_ : who_));
    itemBox->node().alpha = gone ? .4f : 1;
    beam->setActive(now == State::Ready);
}

void Arena2ShopPanel::onCreate() { keeper->show("yaselan"); }

void Arena2ShopPanel::follow(Bindings& bind) { bind(Data->role->arena_glory, honerTxt, AtOnce); }

void Arena2ShopPanel::show(const std::vector<ArenaData::ShopList>& goods) {
    std::vector<Exchange> offers;
    for (auto& good : goods)
        offers.push_back({
            .goods = good.res,
            .price = good.req,
            .taken = good.num,
            .limit = good.max,
            .take = {CMD.Arena_exchange, {{"id", good.id}}},
        });
    scrollView->fill(offers);
    setActive(true);
}
