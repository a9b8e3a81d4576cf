#include "pieces/PlayedCard.h"
#include "core/popups/TipsManager.h"
#include "data/HeroConstants.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"

std::string played_card::effect() const {
    const bool colored = point.size() >= 8 && point[0] == '[' && point[7] == ']' &&
                         point.find_first_not_of("0123456789abcdefABCDEF", 1) == 7;
    return colored ? point.substr(8) : point;
}

void layHand(List& list, const std::vector<Node*>& cards) {
    constexpr float card = 62, step = 46, edge = 6;
    constexpr size_t inHand = 4;
    const bool scrolls = cards.size() > inHand;
    list.lying = true;
    list.length = scrolls ? float(cards.size() - 1) * step + card + 2 * edge : 0;
    list.node().clip = scrolls;
    const float last = float(cards.size()) - 1, left = edge + card / 2 - list.node().size.x / 2;
    for (size_t i = 0; i < cards.size(); ++i) {
        const float side = float(i) - last / 2;
        cards[i]->moveTo(scrolls ? Vec2{left + float(i) * step, 0} : Vec2{side * step, -std::abs(side) * 3});
        cards[i]->turn = scrolls ? (i % 2 ? -2.f : 2.f) : -side * 6;
    }
}

// --- the player's next card ---

void CardInHand::onCreate() {
    itself->onClick = {this, [this] {
                           if (!card_) return Tip->show(tr("CardOKPanel.tip"));
                           lift(!up_);
                           if (up_) onTake();
                           if (up_) Tip->show(tr("CardOKPanel.whom"));
                       }};
    itself->tells = [this] { return card_ ? card_->tips_des : ""; };
}

void CardInHand::show(const played_card* card) {
    if (card != card_) lift(false);
    card_ = card;
    node().need<Sprite>().set(card ? card->face() : "noCard");
}

bool CardInHand::give() {
    const bool given = up_;
    lift(false);
    return given;
}

void CardInHand::lift(bool up) {
    if (std::exchange(up_, up) == up) return;
    const Vec2 high{0, 18};
    process().tween(node(), Motion::Shift, up ? Vec2{} : high, up ? high : Vec2{}, .15f).with(Ease::OutBack);
}

// --- playing a card ---

void CardQuestion::onCreate() {
    okBtn->onClick = {this, [this] {
                          setActive(false);
                          if (about_.holds()) process().call(play_);
                      }};
}

void CardQuestion::ask(const Target& who, const played_card* held, Subject about, Handler<> play) {
    if (!held) return Tip->show(tr("CardOKPanel.tip"));
    about_ = std::move(about);
    play_ = std::move(play);
    card->set(held->face());
    disTxt->set(tr("CardOKPanel.disTxt", held->bad() ? "ff0000" : "00ff00", held->name));
    tipTxt->set(held->tips_des);
    avatar->setActive(!who.mod.empty());
    if (!who.mod.empty()) avatar->show(who.mod);
    heroNameTxt->set(HeroConstants::getHeroName(plain(who.name), who.quality));
    heartTxt->set(std::to_string(who.good));
    deadTxt->set(std::to_string(who.bad));
    setActive(true);
}

void CardQuestion::onUpdate() {
    if (!about_.holds()) setActive(false);
}

// --- a card that was played on the player ---

void CardEvent::onCreate() { avatar->changeDirect = BaseAvatar::Right; }

void CardEvent::show(const Event& event, const played_card* held) {
    setActive(true);
    if (!event.card) return;
    const played_card& card = *event.card;
    const std::string name = HeroConstants::getHeroName(plain(event.name), event.quality);
    titleImg->set(card.bad() ? "maliceword" : "goodwillword");
    titleBg->set(card.bad() ? "eventTitleBG2" : "eventTitleBG1");
    titleTxt->set(tr(card.bad() ? "ArenaEventPanel.bad" : "ArenaEventPanel.good"));
    this->card->set(card.face());
    cardTxt->set(card.name);
    getBtn->setActive(card.type == 1 && !event.claimed);
    getTxt->setActive(card.type == 1 && event.claimed);
    talkTxt->set(card.event_des);
    nameTxt->set(name);
    msgTxt->set(fill(card.desc, {name}));
    hero->show(event.mod, event.quality, HeroBox::Whole);
    constexpr int bananaCard = 2;
    avatar->show(event.mod);
    avatar->setActive(card.id != bananaCard);
    banana->setActive(card.id == bananaCard);

    replayBtn->setActive(!card.bad());
    fightBackBtn->setActive(card.bad());
    const bool otherKind = held && held->debuff != card.debuff;
    for (auto* answer : {&replayBtn, &fightBackBtn})
        (*answer)->enable(held && event.answerable && !otherKind, held ? "" : tr("CardOKPanel.tip"));
    tipTxt->setActive(otherKind || !event.answerable);
    tipTxt->set(tr(!event.answerable ? "ArenaEventPanel.gone"
                   : card.bad()      ? "ArenaEventPanel.tipTxt.state1"
                                     : "ArenaEventPanel.tipTxt.state2"));
}

void CardEvent::showClaimed() {
    getBtn->setActive(false);
    getTxt->setActive(true);
}
