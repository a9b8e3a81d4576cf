#include "game/Samples.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/Cooldown.h"
#include "core/panels/CountPicker.h"
#include "core/panels/DialogManager.h"
#include "core/panels/DropDown.h"
#include "core/panels/DynamicScrollView.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "heroes/RankItem.h"
#include "items/PriceTag.h"
#include "items/PropList.h"
#include "items/RankRewardItem.h"
#include "social/ChatButton.h"
#include "social/ChatData.h"

namespace {

struct SampleGoalItem : BaseBehaviour {
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<ClaimButton> claimBtn{this, "claimBtn"};
    void show(ClaimButton::State state) {
        nameTxt->set(tr("Equip.prop.atk"));
        stateTxt->set(StringUtil::ofNeeded(3 * state, 5));
        priceTxt->show(state == ClaimButton::NotYet ? "2:coin:99999999999" : "2:gold:20");
        claimBtn->show(state);
    }
};

struct SampleValuesPanel : BaseBehaviour {
    Field<DropDown> kindBtn{this, "filters/kindBtn"}, propBtn{this, "filters/propBtn"};
    Field<PropList> props{this, "props"};
    Field<CountPicker> picker{this, "picker"};
    Field<Cooldown> cd{this, "cd"};
    Field<Label> freeTxt{this, "values/freeTxt"}, priceTxt{this, "values/priceTxt"}, agoTxt{this, "values/agoTxt"};
    Field<DynamicScrollView<SampleGoalItem>> list{this, "list"};
    Field<ChatButton> chatBtn{this, "chatBtn"};

    void onCreate() override {
        kindBtn->fill({tr("Equip.type.1"), tr("Equip.type.2"), tr("Equip.type.3")});
        propBtn->fill({tr("Equip.prop.hp"), tr("Equip.prop.atk")}, 1);
        props->show("hp:1200;atk:30;speed:-2;crit:5%");
        picker->show(120, 7);
        cd->offer({DiamondsTip::ArenaCD, "FreeOrPrice.price", 2}, {this, [] {}});
        cd->show(Data->role->now() + 754);
        freeTxt->set(FreeOrPrice{.free = 2, .price = 25}.text());
        priceTxt->set(FreeOrPrice{.free = 0, .price = 25}.text());
        agoTxt->set(StringUtil::ago(300));
        list->fill(std::vector{ClaimButton::NotYet, ClaimButton::Open, ClaimButton::Claimed});
        Data->chat->unread.update(1);
    }
};

struct SampleRankPanel : BaseBehaviour {
    Field<DynamicScrollView<RankRewardItem>> bands{this, "bands"};
    Field<DynamicScrollView<RankItem>> list{this, "list"};
    void onCreate() override {
        auto& role = *Data->role;
        std::string reward = "2:gold:100;3:food_1:5;3:dice:2";
        bands->fill(std::vector<RankBand>{{1, 1, reward}, {2, 2, reward}, {3, 3, reward}, {4, 20, reward}}, 4);
        std::vector<RankRow> rows;
        for (int rank = 1; rank < 6; ++rank)
            rows.push_back(
                {rank, rank == 4 ? role.uid.get() : "", role.role_name, role.mod, rank, std::to_string(90000 - rank)});
        list->fill(rows);
    }
};

} // namespace

void listSamples(PanelList& all) {
    all.made<SampleValuesPanel>("SampleValuesPanel");
    all.made<SampleValuesPanel>("SampleValuesPanel.DropDownPanel").press("filters/kindBtn");
    all.made<SampleRankPanel>("SampleRankPanel");
}
