#include "recruit/RecuitShowPanel.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroInfo.h"
#include "recruit/CallData.h"

static constexpr Vec2 whole{1, 1}, thin{0, 1}; // thin: a card seen from its edge
static std::string modelOf(const hero_info* who) { return who ? who->model : std::string(HeroInfo::NoModel); }

// --- a card ---

int RecuitShowHeroItem::quality() const { return info_ ? info_->appraise : 1; }

void RecuitShowHeroItem::showInfo(const DrawnHero& drawn) {
    drawn_ = drawn;
    info_ = HeroConstants::getHeroInfo(drawn.id);
    node().halt(); // the last showing may have ended in mid-turn
    node().plain();
    card->setActive(true);
    showIf(false, pan, newSign, lightEffect);
}

void RecuitShowHeroItem::turnOver() {
    card->setActive(false);
    pan->dress.look = "quality:" + std::to_string(quality());
    pan->setActive(true);
    Avatar->show(modelOf(info_));
    majorSign->set(info_ ? HeroConstants::getMajor(*info_) : "");
    heroName->set(info_ ? HeroConstants::getHeroName(*info_) : "？？？");
}

void RecuitShowHeroItem::quickShow() {
    moves->stop();
    node().scale = whole;
    node().flash = 0;
    lightEffect->setActive(false);
    turnOver();
    newSign->node().press = 1; // it may have stopped in mid-movement
    newSign->setActive(drawn_.fresh);
}

// The card spins, and shows the hero with the last turn.
void RecuitShowHeroItem::showMovie(Handler<> callback) {
    constexpr float quarter = .1f;
    SoundUtils::PlaySFX(quality() >= Quality::Orange ? "magic" : quality() == Quality::Violet ? "rise" : "page");
    moves->play({{*this, Motion::Scale, whole, thin, quarter, 0, Ease::In}})
        .then({{*this, Motion::Scale, thin, whole, quarter}})
        .then({{*this, Motion::Scale, whole, thin, quarter, 0, Ease::In}})
        .then({this, &RecuitShowHeroItem::turnOver})
        .together({{*this, Motion::Scale, thin, whole, quarter}, {*this, Motion::Flash, 1, 0, .35f}});
    if (quality() >= Quality::Violet || afterglow() > 0) {
        lightEffect->node().tint = colorOf(ItemConstants::getQualityColor(quality()));
        moves->together(
            {{lightEffect, Motion::Press, .3f, 1, .25f}, {lightEffect, Motion::Alpha, 1, afterglow(), .25f, .1f}});
    }
    if (drawn_.fresh) moves->together({{newSign, Motion::Press, 5, 1, .25f, .05f}});
    moves->then(std::move(callback));
}

void SingleHeroItem::showMovie(Handler<> callback) {
    constexpr float gathers = 1.5f, flight = .7f, far = 430;
    auto& chance = process().chance;
    SoundUtils::PlaySFX("swell"); // lasts as long as the light gathers
    Moves::Rows rows{{card, Motion::Press, .92f, 1.08f, gathers, 0, Ease::In}};
    for (size_t i = 0; i < mote.size(); ++i) {
        const float part = float(i) / float(mote.size()), angle = 2.4f * float(i), side = 50 + 60 * chance.part();
        // beside: next to the card, which is 290 wide.
        const Vec2 from{std::cos(angle) * far, std::sin(angle) * far}, beside = from * .24f;
        const float wait = (gathers - flight) * std::sqrt(part); // more and more motes
        mote[i].node().size = {side, side};
        rows.push_back({mote[i], Motion::Place, from, beside, flight, wait, Ease::In});
        rows.push_back({mote[i], Motion::Alpha, 0, 1, flight * .5f, wait});
        rows.push_back({mote[i], Motion::Alpha, 1, 0, .1f, wait + flight});
    }
    for (int i = 0; i < 7; ++i) { // at the end the card shakes
        const float aside = (i % 2 ? -1.f : 1.f) * float(i + 1) * .8f, wait = gathers - .07f * float(7 - i);
        rows.push_back({card, Motion::Shift, Vec2{-aside, 0}, Vec2{i < 6 ? aside : 0, 0}, .07f, wait});
    }
    lightEffect->node().tint = {255, 214, 130}; // the same for all heroes, so that it doesn't tell how rare this one is
    rows.push_back({lightEffect, Motion::Alpha, 0, .75f, gathers, 0, Ease::In});
    rows.push_back({lightEffect, Motion::Press, .4f, .8f, gathers, 0, Ease::In});
    breath->play(std::move(rows)).then({this, [this, callback] { open(callback); }});
}

void SingleHeroItem::open(const Handler<>& callback) {
    wave->node().tint = colorOf(ItemConstants::getQualityColor(quality()));
    RecuitShowHeroItem::showMovie({this, [this, callback] {
                                       Avatar->showAttack(); // raises the weapon
                                       callback();
                                   }});
    moves->together({{wave, Motion::Scale, Vec2{.2f, .2f}, Vec2{1.3f, 1.3f}, .7f}, {wave, Motion::Alpha, 1, 0, .7f}});
}

void RecuitShowHeroItem::showFallDown(BaseAvatar& catcher, Handler<> callback) {
    Avatar->jumpHeight = 8;
    Avatar->jumpUpTime = .15f;
    Avatar->jumpDownTime = .05f;
    catcher.jumpHeight = 90;
    catcher.jumpUpTime = .15f;
    catcher.jumpDownTime = .1f;
    auto hop = [callback, who = Ref<BaseAvatar>(&catcher)] {
        if (who) who->showJump({}, {}, callback);
    };
    moves->play({{Avatar, Motion::Shift, Vec2{0, 1000}, Vec2{}, .3f, .4f}})
        .then({this, [this] { Avatar->showJump({}, {}); }})
        .after(1, {this, hop});
}

// --- the scene with the sun ---

void SuperLight::name(const hero_info& who) {
    hero->show(who.model);
    majorSign->set(HeroConstants::getMajor(who));
    heroName->set(who.name);
}

void SuperLight::hideAll() { // resets everything, however the last scene ended
    for (auto& part : node().children()) {
        part->alpha = 1;
        part->setActive(false);
    }
}

void SuperLight::rest(const hero_info& who) {
    name(who);
    newSign->setActive(false);
    hideAll();
    setActive(true);
    moves->play(
        {{seal, Motion::Alpha, 0, 1, .3f}, {hero, Motion::Alpha, 0, 1, .3f}, {words, Motion::Alpha, 0, 1, .3f}});
}

void SuperLight::show(const hero_info& who, bool fresh, Handler<> callback) {
    name(who);
    newSign->setActive(fresh);
    setActive(true);
    SoundUtils::PlaySFX("win");
    rise();
    constexpr float look = .5f, read = 1.4f; // seconds; a new hero also says something
    if (fresh) talk->say(who.quote, node().onCanvas({100, 156}), {.stay = 3, .delay = 1.1f, .side = Balloon::Right});
    fade(fresh ? read : look);
    auto end = [this, callback = std::move(callback)] {
        setActive(false);
        callback();
    };
    moves->then({this, end});
}

void SuperLight::rise() {
    constexpr Vec2 small{.1f, .1f}, closed{.5f, .5f};
    Moves::Rows rows{
        {dawn, Motion::Scale, small, whole, .35f},
        {light1, Motion::Scale, small, whole, .2f},
        {light2, Motion::Scale, small, whole, .2f, .2f},
        {ring, Motion::Scale, small, whole, .25f, .35f},
        {light1, Motion::Turn, 0, 30, 1, .5f, Ease::Linear},
        {seal, Motion::Scale, small, whole, .2f, .45f},
        {hero, Motion::Scale, closed, whole, .3f, .6f, Ease::OutBack},
        {hero, Motion::Flash, 1, 0, .4f, .6f},
        {wings, Motion::Scale, Vec2{.2f, .4f}, whole, .3f, .6f, Ease::OutBack},
        {halo, Motion::Scale, closed, whole, .3f, .65f},
        {words, Motion::Alpha, 0, 1, .25f, .9f},
        {words, Motion::Scale, Vec2{1.5f, 1.5f}, whole, .25f, .9f},
    };
    hideAll();
    auto& chance = process().chance;
    auto between = [&](float low, float high) { return low + (high - low) * chance.part(); };
    for (auto& s : star) {
        float side = between(22, 56);
        s->node().size = {side, side};
        Vec2 from{between(-290, 290), between(-230, 170)};
        if (std::abs(from.x) < 100) from.x += from.x < 0 ? -130 : 130; // keeps the face free
        float wait = .2f + between(0, .7f);
        rows.push_back({*s, Motion::Place, from, from + Vec2{0, between(50, 120)}, 2, wait});
        rows.push_back({*s, Motion::Alpha, 0, 1, .25f, wait});
    }
    moves->play(std::move(rows));
    invoke(.8f, &SuperLight::greet);
}

void SuperLight::fade(float after) {
    Moves::Rows rows;
    for (Moves::Part part :
        std::initializer_list<Moves::Part>{dawn, light1, light2, ring, seal, wings, halo, hero, words})
        rows.push_back({part, Motion::Alpha, 1, 0, .5f});
    for (auto& s : star)
        rows.push_back({*s, Motion::Alpha, 1, 0, .5f});
    moves->after(after, std::move(rows));
}

// --- the whole panel ---

void RecuitShowPanel::onCreate() {
    black->onClick = {this, &RecuitShowPanel::onClick};
    black->sound = "";
}

void RecuitShowPanel::onDisable() {
    ++draws_; // pictures that are still loading are ignored from now on
    cancelInvokes();
    superLight->setActive(false);
}

std::vector<DrawnHero> RecuitShowPanel::read(Json list, Form form) {
    std::vector<DrawnHero> out;
    auto add = [&](std::string_view id, std::string_view known) { out.push_back({toNumber(id), known != "1"}); };
    if (form == Members) {
        for (auto& [id, known] : list.members())
            add(id, Json(known).text());
    } else {
        for (Json one : list) {
            std::string text = one.text();
            size_t comma = std::min(text.find(','), text.size());
            add(text.substr(0, comma), std::string_view(text).substr(std::min(comma + 1, text.size())));
        }
    }
    return out;
}

void RecuitShowPanel::show(Json list, Handler<> endBack, Form form) {
    auto drawn = read(list, form);
    if (drawn.empty()) return endBack();
    endBack_ = std::move(endBack);
    form_ = form;
    if (int best = CallData::bestQuality(2)) maxQuality_ = best;
    taps_ = 0;
    seen_ = black->calm = false;
    next_ = 0;
    cancelInvokes();
    superLight->setActive(false);
    talk->hush();
    summonSp->setActive(false);
    hintTxt->set(drawn.size() > 1 ? tr("RecuitShowPanel.all") : "");
    setActive(true);
    main->reveal(*this);
    deal(drawn);
    prepare();
}

// A single card is large. Up to ten lie in two rows with room for the sun between them. More are smaller and fill the
// panel.
void RecuitShowPanel::deal(const std::vector<DrawnHero>& drawn) {
    grid->destroyChildren();
    cards_.clear();
    hero->setActive(drawn.size() == 1);
    if (drawn.size() == 1) {
        hero->showInfo(drawn[0]);
        cards_.emplace_back(hero.get());
        return;
    }
    constexpr Vec2 size{116, 186}, step{124, 196};
    constexpr float upper = 338, lower = -412, free = 980; // free: height between the top and bottom rows
    const size_t all = drawn.size();
    size_t each = 5;
    float grown = 1;
    while (all > 10 && float((all + each - 1) / each) * step.y * grown > free) {
        ++each;
        grown = 5 / float(each);
    }
    for (size_t i = 0; i < all; ++i) {
        Vec2 at = inMiddle(i, all, step * grown, each);
        at.y = all > 10 ? at.y - 30 : i < each ? upper : lower;
        auto& card = card_.make(*grid);
        card.node().size = size * grown;
        card.node().moveTo(at);
        card.showInfo(drawn[i]);
        process().tween(card.node(), Motion::Shift, Vec2{0, -at.y - 700}, Vec2{}, .3f).delay = .03f * float(i);
        cards_.emplace_back(&card);
    }
}

void RecuitShowPanel::prepare() { // waits until the pictures are painted, then turns the cards
    std::vector<Ahead> pictures;
    for (auto& card : cards_) {
        float high = single() ? 331 : .97f * card->node().size.x; // sizes as in the layout file
        pictures.push_back({modelOf(card->info()), {0, high}, "stand"});
        if (card->quality() >= maxQuality_ && form_ == Members)
            pictures.push_back({modelOf(card->info()), {0, 350}, "stand"});
    }
    if (std::ranges::any_of(cards_, [this](auto& card) { return card->quality() >= maxQuality_; }))
        for (Sprite* light : {superLight->dawn.get(), superLight->light1.get(), superLight->light2.get(),
                 superLight->ring.get(), superLight->wings.get()})
            pictures.push_back({light->name(), light->node().size});
    auto turn = [this, draw = ++draws_] {
        if (draw == draws_) invoke(single() ? .1f : .6f, &RecuitShowPanel::showMovieList);
    };
    process().picture().prepare(pictures, {this, turn});
}

void RecuitShowPanel::showMovieList() {
    dim(nullptr);
    if (seen_) return;
    if (next_ == cards_.size()) return onAllSeen();
    auto& card = *cards_[next_++];
    bool great = form_ == Members && card.info() && card.quality() >= maxQuality_;
    const bool last = !single() && next_ == cards_.size();
    if (great) return showGreat(card);
    const bool speaks = card.drawn().fresh && !last;
    if (speaks && !single()) speak(card);
    auto turned = [this, &card, speaks] {
        if (speaks && single()) speak(card);
        showMovieList();
    };
    card.showMovie({this, turned});
}

void RecuitShowPanel::showGreat(RecuitShowHeroItem& card) {
    dim(&card);
    talk->hush();
    auto shine = [this, &card] {
        superLight->show(*card.info(), card.drawn().fresh, {this, &RecuitShowPanel::showMovieList});
    };
    if (single()) return card.showMovie({this, shine});
    card.showMovie({});
    shine();
}

void RecuitShowPanel::dim(const RecuitShowHeroItem* but) { // all cards except "but"; null: no card is dimmed
    for (auto& card : cards_) {
        Node& n = card->node();
        const bool hers = card.get() == but;
        n.tint = !but || hers ? Color{} : Color{206, 200, 230};
        if (float grown = hers ? 1.08f : 1; n.press != grown) process().tweenTo(n, Motion::Press, grown, .3f);
    }
}

void RecuitShowPanel::speak(const RecuitShowHeroItem& card) {
    if (!card.info() || card.info()->quote.empty() || cards_.size() > 10) return;
    Vec2 at = card.node().pos(), half = card.node().size * .5f;
    bool above = single() || at.y < 0; // the balloon is on the side towards the middle
    const Vec2 edge = card.node().onCanvas({0, above ? half.y : -half.y});
    constexpr float untilNext = 9; // seconds until the next hero speaks or the show ends
    talk->say(card.info()->quote, edge, {.in = .25f, .stay = untilNext, .delay = .4f, .below = !above});
    card.Avatar->model->play("muse"); // a gesture of the hero's own
}

// --- taps ---

void RecuitShowPanel::quickShow() {
    superLight->setActive(false);
    talk->hush();
    for (auto& card : cards_) {
        process().tweenTo(card->node(), Motion::Shift, Vec2{}, 0);
        card->quickShow();
    }
    dim(nullptr);
}

void RecuitShowPanel::onAllSeen() {
    seen_ = true;
    hintTxt->set("");
    // They are seen, however quickly the finger taps; what takes ten away waits until it rests.
    black->calm = !single();
    black->node().renew();
    invoke(.8f, &RecuitShowPanel::canHide); // an earlier tap was meant for the cards
    if (single()) return;
    talk->hush(); // the name of the best hero appears at that place
    auto rank = [](auto& card) { return std::pair(card->quality(), card->drawn().fresh); };
    auto best = std::ranges::max_element(cards_, {}, rank);
    if ((*best)->info() && cards_.size() <= 10) superLight->rest(*(*best)->info());
    endBack_();
}

void RecuitShowPanel::canHide() {
    taps_ = enough;
    hintTxt->set(tr("RecuitShowPanel.close"));
}

void RecuitShowPanel::onClick() {
    if (taps_ >= enough) {
        setActive(false);
        return endBack_();
    }
    ++taps_;
    if (single()) hero->hasten();
    if (seen_ || single()) return;
    quickShow();
    onAllSeen();
}

void RecuitShowPanel::showSummonTxt(int64_t souls) {
    constexpr Vec2 out{-640, 477}, over{25, 477}, rest{-10, 477};
    summonTxt->set("");
    banner->play({{summonSp, Motion::Place, out, over, .3f}})
        .then({{summonSp, Motion::Place, over, rest, .1f}})
        .then({this, [this, souls] {
                   summonTxt->set("0");
                   summonTxt->showCount(souls);
               }});
}
