#include "landwar/cards/WarCard.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "landwar/LandWarTables.h"

void LandWarCardFace::show(const union_war_card* card) {
    const bool good = card && card->good();
    badge->set(!card ? "noCard" : good ? "badgecard1" : "badgecard2");
    signSp->setActive(card);
    propertySign->setActive(card);
    nameTxt->set(card ? card->name : "");
    if (!card) return;
    signSp->set("card" + std::to_string(card->id));
    propertySign->set(good ? "goodmark" : "badmark");
}

// --- sparks ---

void CardSparks::fly(std::vector<Vec2> to, bool good) {
    to_ = std::move(to);
    spark_ = good ? "cardSpark1" : "cardSpark2";
    since_ = process().scaled();
}

// A stream of sparks reaches each mine within one second, and they twinkle there for another second.
constexpr float streamTime = 1, allTime = 2;

void CardSparks::onUpdate() {
    if (process().scaled() - since_ > allTime) to_.clear();
}

void CardSparks::draw(Canvas& c) {
    constexpr int inStream = 14, around = 9;
    const float time = float(process().scaled() - since_);
    auto spark = [&](Vec2 at, int size, float light) {
        if (light > 0)
            c.sprite(spark_, {float(size), float(size)}, Color{255, 255, 255, uint8_t(255 * light)}, {at.x, -at.y});
    };
    for (Vec2 to : to_) {
        const Vec2 over = to * .5f + Vec2{0, 70};
        for (int i = 0; i < inStream; ++i) {
            const float start = streamTime * .4f * float(i) / inStream, part = (time - start) / (streamTime * .6f);
            if (part <= 0 || part >= 1) continue;
            const Vec2 off{float(i * 37 % 15 - 7), float(i * 23 % 15 - 7)};
            const Vec2 at = over * (2 * part * (1 - part)) + to * (part * part) + off;
            spark(at, part < .5f ? 14 : 22, std::min(1.f, part * 4));
        }
        for (int i = 0; i < around; ++i) {
            const float shown = (time - streamTime * .6f - .06f * float(i)) / .7f;
            if (shown <= 0 || shown >= 1) continue;
            const float turn = float(i) * 2.4f, far = 38 + float(i * 7 % 17);
            spark(to + Vec2{std::cos(turn) * far, std::sin(turn) * far + shown * 14}, i % 2 ? 14 : 24,
                std::sin(shown * std::numbers::pi_v<float>));
        }
    }
}

// --- the animation ---

void LandWarBigCard::showMovie(const LandWarData::UseCardInfo& used, std::vector<Vec2> mines) {
    auto* row = Cache->of<LandWarTables>().UnionWarCardList[used.id];
    if (!row) return;
    setActive(true);
    good_ = row->good();
    mines_ = std::move(mines);
    card->show(row);
    descTxt->set(row->desc_3);
    const bool ours = used.to == Data->role->union_id.get();
    useTxt->set(ours ? tr("LandWarBigCard.useTxt", inkOf(good_), orderName(used.fshort_name, used.fname))
                     : tr("LandWarBigCard.useTxt1", inkOf(good_), StringUtil::getStarName(plain(used.fshort_name)),
                           plain(used.tname)));
    band->stop();
    cardTipBg->setActive(false);
    bigLight->setActive(false);
    sparks->fly({}, good_);

    lift->alpha = 1;
    moves
        ->play({{lift, Motion::Place, Vec2{0, -116}, Vec2{0, -16}, timeShow},
            {lift, Motion::Scale, Vec2{initScale, initScale}, Vec2{1, 1}, timeShow}})
        .then({this, &LandWarBigCard::tellWho});
    // Turns once around its vertical axis: edge, back, edge, face.
    const Vec2 whole{1, 1}, edge{0, 1};
    const float quarter = timeShow / 4;
    auto turned = [this](bool away) { return Handler<>(this, [this, away] { back->setActive(away); }); };
    back->setActive(false);
    turning->play({{card, Motion::Scale, whole, edge, quarter, 0, Ease::In}})
        .then(turned(true))
        .together({{card, Motion::Scale, edge, whole, quarter, 0, Ease::Out}})
        .then({{card, Motion::Scale, whole, edge, quarter, 0, Ease::In}})
        .then(turned(false))
        .together({{card, Motion::Scale, edge, whole, quarter, 0, Ease::Out}});
    SoundUtils::PlaySFX(SoundUtils::dingdong);
}

void LandWarBigCard::tellWho() {
    constexpr float lightTime = 1;
    bigLight->set(good_ ? "cardLight1" : "cardLight2");
    const Vec2 small{.3f, .3f}, whole{1, 1};
    moves
        ->play({{bigLight, Motion::Scale, small, whole, lightTime / 2}, {bigLight, Motion::Turn, 0, 40, lightTime},
            {bigLight, Motion::Alpha, 1, 0, lightTime / 2, lightTime / 2}})
        .then({this, &LandWarBigCard::hideCard});
    band->play({{useTxt, Motion::Place, Vec2{0, 30}, Vec2{0, -3}, timeShow}, {cardTipBg, Motion::Alpha, 1, 1}})
        .together({{cardTipBg, Motion::Alpha, 1, 0, timeShow / 2, keepTime - timeShow / 2}});
    std::vector<Vec2> seen;
    for (Vec2 mine : mines_)
        seen.push_back(sparks->node().fromCanvas(mine));
    sparks->fly(std::move(seen), good_);
}

void LandWarBigCard::hideCard() {
    bigLight->setActive(false);
    moves
        ->play({{lift, Motion::Place, {}, Vec2{0, 84}, timeShow, keepTime},
            {lift, Motion::Alpha, 1, 0, timeShow, keepTime}})
        .then({this, [this] { setActive(false); }});
}

// --- cards that were played on the player's order ---

void LandWarNoticeItem::onCreate() {
    for (auto* button : {&revengeBtn, &repayBtn})
        (*button)->onClick = {this, [this] { onReply(info_); }};
}

void LandWarNoticeItem::show(const LandWarData::CardLog* log) {
    setActive(log);
    if (!log) return;
    info_ = *log;
    const bool good = log->good();
    badge->show(Data->of<LandWarData>().badgeOf(log->name));
    shortNameTxt->set(plain(log->name));
    descTxt->set(tr(good ? "LandWarPanel.desc1" : "LandWarPanel.desc2", log->num));
    propertySign->set(good ? "goodmark" : "badmark");
    repayBtn->setActive(good);
    revengeBtn->setActive(!good);
}
