#include "factions/court/LeagueHonorAwardPanel.h"
#include "core/lists/standInRow.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "factions/LeagueData.h"
#include "pieces/Faction.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

void LeagueHonorAwardItem::show(const league_position& row, Owner owner) {
    const bool own = owner != Others;
    yellowBox->setActive(owner == Waits);
    enum { Shut, Full, Empty };
    chest->set("payChest" + row.position + std::to_string(owner == Waits ? Full : owner == Taken ? Empty : Shut));
    rankImg->set(row.position + "icon");
    rankTxt->set(row.name);
    rankTxt->letters = own ? "gold" : "white";
    itemList->show(row.reward);
    itemList->node().alpha = owner == Taken ? .45f : 1;
    constexpr float besidePlayer = 26;
    chest->node().moveTo({own ? besidePlayer : 0, chest->node().rest().y});
    holder->setActive(own);
    if (own) {
        holder->changeDirect = BaseAvatar::Right;
        holder->show(Data->role->mod);
        holder->model->play(owner == Waits ? "cheer" : "wave");
    }
    setActive(true);
}

void LeagueHonorAwardPanel::onCreate() { okBtn->onClick = {this, &LeagueHonorAwardPanel::take}; }

void LeagueHonorAwardPanel::show() {
    setActive(true);
    stage->set("treasury" + std::to_string(Faction::orFirst(Data->role->league_id)));
    auto& league = Data->of<LeagueData>();
    const bool waits = league.is_gift == 0, holds = !league.position->empty();
    lowest->clear();
    for (size_t i = 0; auto* post = Cache->LeaguePositionList[std::to_string(i + 1)]; ++i) {
        const bool own = league.position.get() == post->position;
        using enum LeagueHonorAwardItem::Owner;
        const auto owner = !own ? Others : waits ? Waits : Taken;
        if (i < posts.size())
            posts[i].show(*post, owner);
        else
            lowest->addItem(*post, owner);
    }
    constexpr float apart = 160;
    standInRow(*lowest, apart);
    auto own = [](auto& post) { return post.holder->isActive(); };
    if (auto* post = lowest->find(own)) lowest->reveal(post->node());
    okBtn->setActive(waits && holds);
    getTxt->setActive(!okBtn->isActive());
    getTxt->set(tr(holds ? "LeagueHonorAwardPanel.taken" : "LeagueHonorAwardPanel.none"));
}

void LeagueHonorAwardPanel::take() {
    auto taken = [this](const Message&) {
        Data->of<LeagueData>().is_gift = 1;
        Data->role->league_gift.update(0);
        setActive(false);
        Socket->Send(CMD.League_getPosList);
    };
    Socket->Ask(CMD.League_gift, {}, {this, taken});
}
