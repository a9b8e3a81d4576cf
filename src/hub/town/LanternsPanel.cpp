#include "hub/town/LanternsPanel.h"
#include "core/lists/RecordKey.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Figure.h"
#include "engine/system/Numbers.h"
#include "hub/IndexMain.h"
#include "hub/Menu.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

static constexpr size_t overTown = 5;  // lanterns; all others hang in the sky
static constexpr int aboveTheTown = 5; // with its bars and reminders, but below all windows

// --- a lantern ---

int64_t Lantern::left() const { return timeTxt->node().active() ? timeTxt->left() : 0; }
bool Lantern::burns() const { return left() > 0 || tipNum->node().active(); }

void Lantern::hang(Vec2 at, Place place, float side) {
    place_ = place;
    Node &n = node(), &name = n.at("~txt"), &says = n.at("~says"), &time = n.at("~left"), &face = n.at("~face");
    auto& text = *name.get<Label>();
    const bool hung = place == Hung, small = place == Small;
    const float high = small ? 27 : hung ? 30 : 33, below = small ? side * .575f : side * (hung ? .47f : .485f);
    text.size = small ? 18 : hung ? 20 : 22;
    text.letters = small ? "silver" : "";
    text.set(this->name);
    const bool wide = place == Great && text.measure().x + 26 > side * 1.3f; // it would reach its neighbour's
    if ((hung || wide) && !brief.empty()) text.set(brief);
    name.dress.look = small ? "" : "sign";
    name.size = {small ? 106 : text.measure().x + 26, high};

    const float foot = below + high / 2, up = (foot - side / 2) / 2; // up: from the middle of the button
    n.size = {std::max(side, std::min(name.size.x, 106.f)), side / 2 + foot};
    n.moveTo(at - Vec2{0, up});
    Node &paper = n.at("~paper"), &glow = n.at("~glow");
    paper.size = {side, side};
    constexpr float shines = 2.1f;
    glow.scale = Vec2{1, 1} * (side * shines / glow.size.x); // all glows are one picture
    paper.moveTo({0, up});
    glow.moveTo({0, up});
    const float icon = side * (place == Great ? .48f : small ? .52f : .46f);
    face.size = {icon, icon};
    face.moveTo({0, up + (hung ? 3.f : 0.f)});
    name.moveTo({0, up - below});
    says.moveTo({0, up - below - 31});
    says.setActive(place == Great);
    time.moveTo({0, up + 4});
    tipNum->node().moveTo({name.size.x / 2 - 2, up - below + 13});
    const Node* number = tipNum->node().find("~number");
    tipNum->node().alpha = number && number->active() ? 1 : 0; // the lantern itself is the light
    tick();
    light(burns());
}

void Lantern::tick() {
    const int64_t rest = left(), day = GameDay::length, hour = 3600, minute = 60;
    const bool paper = place_ == Hung && rest > 0;
    node().at("~face").setActive(!paper);
    node().at("~left").setActive(paper);
    const char* unit = rest >= day ? "days" : rest >= hour ? "hours" : rest >= minute ? "minutes" : "seconds";
    const int64_t each = rest >= hour ? hour : rest >= minute ? minute : 1;
    const int64_t count = rest >= day ? (rest + day / 2) / day : rest / each;
    const std::string time = rest > 0 ? tr(std::string("Lantern.") + unit, count) : "";
    auto& onPaper = *node().at("~left").get<Label>();
    onPaper.size = rest >= hour && rest < day ? 21 : 25;
    onPaper.set(time);
    node().at("~says").get<Label>()->set(rest > 0 ? tr("Lantern.ends", time) : burns() ? says : "");
}

void Lantern::onUpdate() {
    if (left() > 0) tick();
}

void Lantern::light(bool on) {
    constexpr int papers = 6;
    node().at("~paper").need<Sprite>().set("townLantern" + std::to_string(on ? 1 + node().number % papers : 0));
    node().at("~glow").setActive(on);
    node().at("~face").tint = on ? Color{} : Color{176, 180, 220};
    node().at("~txt").get<Label>()->color = on ? Color{255, 231, 168} : Color{194, 200, 234};
}

// --- over the town ---

void LanternsPanel::onCreate() {
    giftBtn->onClick = {this, &LanternsPanel::showOrHideGift};
    closeBtn->onClick = {this, &LanternsPanel::showOrHideGift};
}

Lantern& LanternsPanel::add(const MenuRow& row) {
    auto& one = giftGrid->child(std::string(row.button)).add<Lantern>();
    Node& n = one.node();
    n.at("~face").need<Sprite>().set(std::string(row.lantern));
    one.name = one.brief = process().texts("LanternsPanel." + n.name);
    n.number = numberIn(row.button); // gives its colour, and its place among equals
    if (n.number == 0) n.number = 100 + int(lanterns.size());
    n.setActive(false);
    return *lanterns.emplace_back(&one);
}

LanternsPanel::Lanterns LanternsPanel::running() const {
    Lanterns all;
    for (auto& one : lanterns)
        if (one->node().active()) all.push_back(one.get());
    auto rank = [this](const Lantern* one) {
        const int64_t left = one->left();
        return std::tuple(!open_ && one != first_.get(), !one->burns(), left <= 0, left, one->node().number);
    };
    std::ranges::sort(all, {}, rank);
    return all;
}

void LanternsPanel::fit() {
    if (canvas_ != process().canvasSize()) measure();
    const Lanterns all = running();
    giftBtn->setActive(all.size() > overTown && !open_);
    countTxt->set(std::to_string(all.size()));
    wires_ = 0;
    open_ ? hangInSky(all) : hangOverTown(all);
    for (int i = wires_ + 1; Node* rest = giftGrid->find("~wire" + std::to_string(i)); ++i)
        rest->setActive(false);
}

void LanternsPanel::measure() { // a higher window has more sky
    constexpr float usual = Process::canvas.y / 2, title = 44;
    canvas_ = process().canvasSize();
    for (const char* picture : {"~night", "~roofs"})
        sky->find(picture)->size = canvas_;
    titleTxt->node().moveTo({0, canvas_.y / 2 - title});
    ground->moveTo({0, usual - canvas_.y / 2});
}

void LanternsPanel::wire(float y, float high) {
    Node& n = giftGrid->at("~wire" + std::to_string(++wires_));
    n.need<Sprite>().set("townWire");
    n.size = {canvas_.x + 24, high};
    n.depth = -1;
    n.moveTo({0, y});
    n.setActive(true);
}

void LanternsPanel::visited(Lantern& one) {
    first_ = &one;
    one.light(one.burns());
}

void LanternsPanel::hangOverTown(const Lanterns& all) {
    constexpr float step = 107, side = 92, lowest = 146, sag = 13; // lowest: from the upper edge
    const float top = canvas_.y / 2;
    const size_t shown = std::min(all.size(), overTown);
    const bool more = all.size() > overTown;
    Lanterns now(all.begin(), all.begin() + long(shown));
    if (hung_.size() != shown) { // all of them move, to where the next start will show them
        std::ranges::sort(now, {}, [](const Lantern* one) { return one->node().number; });
        hung_.clear();
    }
    hung_ = keepSeats(hung_, std::move(now));
    for (size_t i = 0; i < shown; ++i) {
        const float x = inMiddle(i, shown, {step, 0}).x - (more ? step / 2 : 0), far = x / 266;
        hung_[i]->hang({x, top - lowest + sag * far * far}, Lantern::Hung, side);
    }
    int waits = 0;
    for (size_t i = shown; i < all.size(); ++i) { // the others hang higher than anybody sees from the town
        waits += all[i]->burns();
        all[i]->hang({0, top + 2 * canvas_.y}, Lantern::Hung, side);
    }
    foldedTip->show(waits);
    if (shown) wire(top - 86, 30);
}

// --- in the sky ---

void LanternsPanel::hangInSky(Lanterns all) {
    // Whoever looks at one after the other finds each where it was, also when it has gone out.
    if (!std::ranges::is_permutation(all, sky_)) {
        sky_ = all;
        great_ = int(std::ranges::count_if(all, &Lantern::burns));
    }
    all = sky_;
    struct Row { // of burning lanterns
        int each;
        float side, high;
    };
    constexpr Row rows[] = {{3, 136, 178}, {4, 112, 154}, {5, 96, 138}};
    constexpr int small = 6;
    constexpr float smallSide = 80, smallHigh = 104, wide = 618;
    const int dark = int(all.size()) - great_;
    auto lines = [](int count, int each) { return float((count + each - 1) / each); };
    const float first = canvas_.y / 2 - 118, room = canvas_.y - 470; // room: between the title and the roofs
    Row row = rows[0];
    float high = 0;
    for (auto& next : rows) {
        row = next;
        high = lines(great_, row.each) * row.high + lines(dark, small) * smallHigh;
        const bool lonely = great_ > row.each && great_ % row.each == 1; // the last one would hang alone
        if (high <= room && !lonely) break;
    }
    const float closer = std::min(1.f, room / std::max(high, 1.f));
    const Lantern::Place burning = closer < 1 ? Lantern::Hung : Lantern::Great; // no room for a line below each name
    float y = first;
    auto hang = [&](size_t from, int count, int each, float side, float step, float drop, Lantern::Place place) {
        for (int i = 0; i < count; ++i) {
            const int column = i % each, here = std::min(each, count - i + column);
            if (column == 0) wire(y, side > smallSide ? 44 : 30);
            const float x = (float(column) - float(here - 1) / 2) * wide / float(each), far = x / 206;
            const float sag = place == Lantern::Great ? 14 : 8;
            all[from + size_t(i)]->hang({x, y - drop + sag * far * far}, place, side);
            if (column == here - 1) y -= step * closer;
        }
    };
    hang(0, great_, row.each, row.side, row.high, row.side * .44f + 14, burning);
    hang(size_t(great_), dark, small, smallSide, smallHigh, 39, Lantern::Small);
    titleTxt->set(tr("LanternsPanel.titleTxt", all.size(), std::ranges::count_if(all, &Lantern::burns)));
}

void LanternsPanel::showOrHideGift() {
    constexpr float back = .3f;
    if (open_) {
        const float high = canvas_.y;
        fold();
        sky->setActive(true);
        process().tweenTo(*sky, Motion::Shift, Vec2{0, high}, back).only({this, [this] { sky->setActive(open_); }});
        sink(high, 0);
        sink(0, back);
        for (Node* n : {giftGrid.get(), &giftBtn->node()})
            process().tween(*n, Motion::Shift, Vec2{0, -high}, Vec2{}, back);
        return;
    }
    process().picture().prepare({{"townNight", canvas_}, {"townRoofs", canvas_}}, {this, &LanternsPanel::lookUp});
}

void LanternsPanel::unfold() {
    open_ = true;
    node().depth = aboveTheTown;
    me->show(holding(Data->role->mod, Tool::Lantern));
    sky->setActive(true);
    fit();
    for (Node* n : {sky.get(), giftGrid.get()})
        process().tweenTo(*n, Motion::Shift, Vec2{}, 0);
    sink(canvas_.y, 0);
}

// The town sinks and the sky comes down. Then the strings swing in one after the other, and the lanterns light up in
// their order.
void LanternsPanel::lookUp() {
    constexpr float down = .4f, strings = .2f, swing = .32f, lights = .5f, lightsEnd = .9f;
    if (open_ || !isActive()) return;
    sky_.clear();
    unfold();
    process().tween(*sky, Motion::Shift, Vec2{0, canvas_.y}, Vec2{}, down);
    sink(0, 0);
    sink(canvas_.y, down);
    const Lanterns all = running();
    auto swingIn = [&](Node& n, int row) {
        const float delay = strings + .18f * float(row) / float(std::max(wires_ - 1, 1));
        process().tween(n, Motion::Shift, Vec2{0, canvas_.y}, Vec2{}, swing, delay).with(Ease::OutBack);
    };
    for (int i = 1; i <= wires_; ++i) {
        Node& string = *giftGrid->find("~wire" + std::to_string(i));
        const Node* next = i < wires_ ? giftGrid->find("~wire" + std::to_string(i + 1)) : nullptr;
        swingIn(string, i - 1);
        for (auto* one : all) {
            const float y = one->node().rest().y;
            if (y < string.rest().y && (!next || y > next->rest().y)) swingIn(one->node(), i - 1);
        }
    }
    const auto lit = std::ranges::count_if(all, &Lantern::burns);
    for (int i = 0; i < lit; ++i) {
        Lantern* one = all[size_t(i)];
        one->light(false);
        auto burn = [this, one] {
            if (!open_ || !one->burns()) return;
            one->light(true);
            SoundUtils::PlaySFX("lanternLit");
        };
        process().after(lights + (lightsEnd - lights) * float(i) / float(lit), {one, burn});
    }
}

void LanternsPanel::sink(float by, float seconds) {
    auto& town = *node().parent()->get<IndexPanel>();
    for (Node* page : {&main->node(), &town.node(), &main->TopPanel->node(), &town.top->node()})
        process().tweenTo(*page, Motion::Shift, Vec2{0, -by}, seconds);
}

void LanternsPanel::fold() {
    if (!std::exchange(open_, false)) return;
    node().depth = 0;
    for (Node* n : {sky.get(), giftGrid.get(), &giftBtn->node()})
        process().tweenTo(*n, Motion::Shift, Vec2{}, 0);
    for (auto& n : giftGrid->children()) // some may still be swinging in
        process().tweenTo(*n, Motion::Shift, Vec2{}, 0);
    sky->setActive(false);
    if (main && main->town->indexPanel.loaded()) sink(0, 0);
    fit();
}

void LanternsPanel::onUpdate() {
    if (canvas_ != process().canvasSize()) fit();
}
