#include "social/friends/ExchangePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "engine/draw/Figure.h"
#include "hub/IndexMain.h"
#include "social/friends/FirendFightData.h"
#include "social/friends/FriendTables.h"
#include "social/friends/FriendsHub.h"

// --- a table ---

void SwapTable::show(const Exchange& offer) {
    constexpr int cloths = 5;
    const int id = offer.take.data.at("id").to_number<int>();
    guest->show(holding(panel_->guestOf(id), Tool::Mug));
    guest->model->speed = .8f + .08f * float(id % cloths); // nobody moves like their neighbour
    table->set("swapTable" + std::to_string(id % cloths));
    ExchangeStand::show(offer);
}

void SwapTable::look(State now) {
    const bool ready = now == State::Ready;
    candle->set(ready ? "swapCandle1" : "swapCandle0");
    guest->model->play(ready ? "toast" : "muse");
}

// --- the hall ---

void ExchangePanel::onCreate() {
    keeper->show("maerta");
    returnBtn->onClick = {this, &ExchangePanel::leave};
    show();
}

void ExchangePanel::leave() {
    main->friends->hideExchangePanel();
    main->friends->showFriendFightPanel();
}

void ExchangePanel::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.friendship, friendshipTxt, AtOnce);
    bind(role.courage_medal, courageTxt, AtOnce);
    bind(role.champion_medal, championTxt, AtOnce);
}

void ExchangePanel::seatGuests() { // the opponents of the day and, at the other tables, guests of the inn
    std::vector<std::string> all;
    for (auto& opponent : Data->of<FirendFightData>().list.get())
        all.push_back(opponent.mod);
    for (const char* guest : {"leiou", "keke", "saifu", "aotuo", "rosalin", "geluomu", "pipu", "qila", "tobi", "anni"})
        if (!std::ranges::count(all, guest)) all.emplace_back(guest);
    size_t seat = 0;
    for (auto& row : Cache->of<FriendTables>().FriendshipExchangeList)
        guests_[row.id] = all[seat++ % all.size()];
}

void ExchangePanel::show() {
    seatGuests();
    std::vector<Exchange> offers;
    for (auto& row : Cache->of<FriendTables>().FriendshipExchangeList)
        offers.push_back({
            .goods = row.target,
            .price = row.source,
            .take = {CMD.FriendWar_exchange, {{"id", row.id}}},
            .unchecked = true,
        });
    scroll->fill(offers);
}
