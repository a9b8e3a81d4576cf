#include "promotions/offers/ActSpecialPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "pieces/rows/ExchangeList.h"

static PromotionData::ActSpecialInfo& chain() { return Services::Data->of<PromotionData>().actSpecialInfo; }

bool ActSpecialPanel::finished() const { return chain().index == 0; }

const ActSpecialPanel::Offer* ActSpecialPanel::nowItem() const {
    auto& all = chain().act.list;
    const int index = finished() ? int(all.size()) : chain().index;
    auto found = std::ranges::find(all, index, &Offer::index);
    return found == all.end() ? nullptr : &*found;
}

void ActSpecialPanel::onCreate() {
    buyBtn->onClick = {this, &ActSpecialPanel::buy};
    cdTxt->over = {this, [this] { buyBtn->enable(false, tr("ActSpecialPanel.cdTxt.over")); }};
}

void ActSpecialPanel::onEnable() {
    moves->finish();
    show();
}

void ActSpecialPanel::show() {
    auto* offer = nowItem();
    const bool known = !chain().act.list.empty();
    cdTxt->show(chain().act.end_time, &Data->role->act_special);
    stage->set("chainDoor" + shown(offer ? offer->index : 1));
    showSteps();
    getTxt->setActive(known && finished());
    showIf(offer, itemBox, nameTxt, buyNumTxt, countTxt1, discountSign);
    buyBtn->setActive(offer && !finished());
    keeper->pose("lilisi", {{236, -262}, 230});
    if (!offer) return descTxt->hush();

    auto goods = ResInfo::str2info(offer->res).value_or(ResInfo());
    itemBox->show(goods);
    nameTxt->set(itemBox->itemInfo.title());
    auto count = chain().count.find(shown(offer->index));
    buyNumTxt->set(tr("ActSpecialPanel.buyNumTxt", count == chain().count.end() ? 0 : count->second));
    const bool cheaper = offer->discount > 0 && offer->discount < 10;
    discountSign->setActive(cheaper);
    discountSign->set(shown(offer->discount) + "z");
    countTxt1->setActive(cheaper);
    countTxt1->set(tr("ActSpecialPanel.originalPrice", offer->fullPrice()));
    countTxt2->show("2:gold:" + shown(offer->gold));
    buyBtn->enable(offer->gold >= 0 && itemBox->isActive());
    if (finished()) return descTxt->hush(); // there is no next offer to talk about
    descTxt->say(offer->desc, keeper->overHead(), {.in = .2f, .stay = 60, .side = Balloon::Left, .widest = 140});
}

void ActSpecialPanel::showSteps() {
    auto& all = chain().act.list;
    const size_t many = std::min(all.size(), step.size());
    constexpr float apart = 46;
    for (size_t i = 0; i < step.size(); ++i) {
        step[i].setActive(i < many);
        if (i >= many) continue;
        const int index = all[i].index;
        step[i].set(finished() || index < chain().index ? "chainStep1"
                    : index == chain().index            ? "chainStep2"
                                                        : "chainStep0");
        step[i].node().moveTo(inMiddle(i, many, {apart, 0}) + Vec2{0, step[i].node().rest().y});
    }
}

void ActSpecialPanel::buy() {
    auto* offer = nowItem();
    if (!offer || finished()) return;
    auto pay = [this, index = offer->index] {
        auto bought = [this, index](const Message& msg) { onBuy(index, msg.data()["next"].number()); };
        Socket->Ask(CMD.ActSpecial_buy, {}, {this, bought});
    };
    auto forSale = [this] { // the offer and its price may change while the question is open
        auto* now = nowItem();
        return now && !finished() ? std::pair(now->index, now->gold) : std::pair(0, 0);
    };
    confirmSpend(DiamondsTip::ActSpecialBuy,
        tr("ActSpecialPanel.DiamondsDialog", offer->gold, withAmount(itemBox->itemInfo)), {this, pay}, {this, forSale});
}

void ActSpecialPanel::onBuy(int bought, int next) {
    ++chain().count[shown(bought)];
    chain().index = next;
    if (!next) {
        SoundUtils::PlaySFX(SoundUtils::dingdong);
        return show();
    }
    buyBtn->enable(false); // until the next offer is shown
    main->reveal(*this);   // which is painted first
    process().picture().prepare({{"chainDoor" + shown(next), {640, 0}}}, {this, &ActSpecialPanel::walkThrough});
}

void ActSpecialPanel::walkThrough() {
    if (!isActive()) return;
    SoundUtils::PlaySFX("doorOpens");
    main->reveal(*this, 1.3f);
    descTxt->hush();
    const std::initializer_list<Node*> left{&nameTxt->node(), &buyNumTxt->node(), &countTxt1->node(),
        &discountSign->node(), &keeper->node(), &itemBox->node()};
    constexpr Vec2 before{1, 1}, through{1.6f, 1.6f};
    Moves::Rows rows{{stage, Motion::Scale, before, through, .55f, 0, Ease::In},
        {itemBox, Motion::Shift, Vec2{}, Vec2{0, 70}, .3f}}; // the bought item moves up while the door opens
    for (Node* part : left)
        rows.push_back({*part, Motion::Alpha, 1, 0, .2f, part == &itemBox->node() ? .2f : 0});
    auto arrive = [this, left = std::vector(left)] {
        stage->node().scale = {1, 1};
        itemBox->node().shift = {};
        for (Node* part : left)
            part->alpha = 1;
        show();
        process().tween(stage->node(), Motion::Flash, .9f, 0, .5f);
        process().tween(itemBox->node(), Motion::Press, .2f, 1, .4f, .15f).with(Ease::OutBack);
    };
    moves->play(std::move(rows)).then({this, arrive});
}
