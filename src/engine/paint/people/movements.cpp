// How figures move. To add a movement, write a function and a row in the table at the end, and add its name to the list
// at Animation.
#include "engine/paint/people/body.h"
#include <numbers>

namespace {

struct Beat { // the position of a frame in its movement
    int frame;
    float t, sin, cos;                              // t: 0 to 1
    float there() const { return .5f - .5f * cos; } // goes softly from 0 to 1 and back
};

// --- in a fight ---

struct Swing {
    float lean, front, weapon, step, power, trail;
};
constexpr Swing swings[][figureFrames] = { // attacks by weapon; None: with teeth and claws
    {{-5, 60, 0, -3, .1f, 0}, {-11, 120, 5, -7, .2f, 0}, {-14, 150, -20, -9, .3f, 0}, {14, 105, 75, 13, 1, 1},
        {18, 75, 120, 18, 1, .6f}, {14, 60, 125, 16, .7f, .3f}, {7, 48, 80, 8, .3f, 0}, {2, 43, 40, 2, .1f, 0}},
    {{-4, 80, 0, -1, 0, 0}, {-9, 112, 28, -3, 0, 0}, {-13, 140, 18, -4, 0, 0}, {12, 110, 70, 9, 0, 1},
        {18, 70, 130, 14, 0, .7f}, {15, 55, 140, 14, 0, .3f}, {8, 48, 90, 8, 0, 0}, {2, 43, 45, 2, 0, 0}},
    {{0, 74, 5, 0, .2f, 0}, {-3, 86, 2, -1, .6f, 0}, {-6, 90, 0, -2, 1, 0}, {-6, 90, 0, -2, 1, 0}, {4, 92, 0, 2, 0, 1},
        {3, 90, 0, 1, 0, .5f}, {1, 80, 4, 0, 0, 0}, {0, 72, 8, 0, 0, 0}},
    {{-5, 60, 8, -2, .2f, 0}, {-9, 78, 22, -4, .5f, 0}, {-11, 88, 28, -5, .9f, 0}, {10, 95, 30, 6, 1.3f, 1},
        {14, 88, 42, 9, 1.5f, 1}, {12, 85, 40, 8, 1, .5f}, {6, 65, 20, 4, .4f, 0}, {1, 48, 6, 1, .1f, 0}},
    {{-6, 40, 60, -4, 0, 0}, {-10, 20, 85, -9, 0, 0}, {-12, 10, 91, -12, 0, 0}, {16, 70, 92, 12, 0, 1},
        {20, 78, 92, 20, 0, 1}, {17, 74, 90, 20, 0, .5f}, {8, 55, 60, 11, 0, 0}, {2, 44, 20, 3, 0, 0}},
    {{0, 70, 0, 0, .3f, 0}, {-3, 100, 8, -1, .7f, 0}, {-5, 118, 14, -1, 1.1f, 0}, {-5, 124, 16, 0, 1.5f, 1},
        {-4, 124, 16, 0, 1.6f, 1}, {-3, 118, 14, 0, 1.3f, .7f}, {0, 100, 0, 0, .6f, 0}, {0, 60, 4, 0, .2f, 0}}};

void attack(Pose& p, const Figure& f, const Beat& b) {
    const Swing w = swings[f.weapon][b.frame];
    p.lean = w.lean;
    p.front = w.front;
    p.weapon = w.weapon;
    p.step = w.step;
    p.power = w.power;
    p.trail = w.trail;
    p.sway = -w.lean * .35f;
    p.head = -w.lean * .4f;
    p.back = f.weapon == Weapon::Lantern ? w.front * -.8f : -20 + w.lean * 2;
    p.legs[0] = w.step * 2;
    p.legs[1] = -w.step * 2;
    if (f.weapon == Weapon::Lantern && w.power > 1) p.eyes = Eyes::Closed;
}

void hurt(Pose& p, const Figure&, const Beat& b) {
    const float left = 1 - b.t;
    p.lean = -20 * left;
    p.head = -8 * left;
    p.front = 42 + 60 * left;
    p.back = -14 - 60 * left;
    p.weapon += 50 * left;
    p.sway = -5 * left;
    p.step = -7 * left;
    p.eyes = Eyes::Pressed;
    p.legs[0] = 18 * left;
}

void dead(Pose& p, const Figure&, const Beat&) {
    p.lean = -16;
    p.head = -14;
    p.front = 140;
    p.back = -130;
    p.weapon = 70;
    p.legs[0] = 26;
    p.legs[1] = -22;
    p.eyes = Eyes::Pressed;
}

// --- walking and standing ---

void rest(Pose& p, const Figure& f) { // everybody has their own way to stand
    const Nature& n = natureOf(f);
    p.legs[0] = n.apart;
    p.legs[1] = -n.apart;
    p.head = n.tilt;
    if (f.weapon == Weapon::Sword && n.stance == Stance::Planted) { // with the point on the ground
        p.front = 44;
        p.elbows[0] = 40;
        p.weapon = 176;
    } else if (f.weapon == Weapon::Sword && n.stance == Stance::Salute) {
        p.front = 72;
        p.elbows[0] = 52;
        p.weapon = 6;
    } else if (f.weapon == Weapon::Sword && n.stance == Stance::Low) {
        p.front = 24;
        p.elbows[0] = 22;
        p.weapon = 112;
    } else if (f.weapon == Weapon::Bow && n.stance != Stance::Ready) {
        p.front = 42;
        p.elbows[0] = 14;
        p.weapon = 16;
    } else if (f.weapon == Weapon::Staff || f.weapon == Weapon::Lantern) {
        p.front += n.stance == Stance::Ready ? 14 : n.stance == Stance::Salute ? 8 : -6;
        p.weapon += n.stance == Stance::Ready ? 10 : n.stance == Stance::Low ? -4 : 0;
    }
    struct Arm {
        float angle, bend;
    };
    static constexpr Arm hands[] = {{-14, 22}, {-50, 104}, {62, 88}, {46, 74}};
    const Arm other = hands[int(n.hand)];
    p.back = other.angle;
    p.elbows[1] = other.bend;
}

void stand(Pose& p, const Figure& f, const Beat& b) {
    if (!f.tool && isPerson(f)) rest(p, f);
    p.drop = .9f - .9f * b.cos;
    p.front += 2 * b.sin;
    p.back -= 2 * b.sin;
    p.sway = 1.6f * std::sin((b.t - .2f) * 6.2831853f);
    p.head += .8f * b.sin;
    p.weapon += 2 * b.sin;
}

void blink(Pose& p, const Figure& f, const Beat& b) {
    stand(p, f, b);
    p.eyes = Eyes::Closed;
}

// A typical gesture of the person's character. Frame 0 is still standing; the last two frames can be repeated.
void muse(Pose& p, const Figure& f, const Beat& b) {
    stand(p, f, {0, 0, 0, 1});
    constexpr float begun[] = {0, .4f, .8f, 1, 1};
    const int frame = std::min(b.frame, 4);
    const float part = begun[frame], swing = frame == 3 ? 1.f : frame == 4 ? -1.f : 0;
    auto go = [part](float& from, float to) { from += (to - from) * part; };
    auto eyes = [&](Eyes which) { p.eyes = part > .5f ? which : Eyes::Open; };
    auto otherArm = [&](float angle, float bend) {
        go(p.back, angle);
        go(p.elbows[1], bend);
    };
    switch (natureOf(f).habit) {
    case Habit::Laughs:
        otherArm(-128 + 12 * swing, -34);
        go(p.head, -6 + 3 * swing);
        p.at.y = swing > 0 ? 4 : 0;
        return eyes(Eyes::Laughing);
    case Habit::Raises:
        go(p.front, 126 + 4 * swing);
        go(p.elbows[0], 18);
        go(p.weapon, 16);
        return go(p.head, -4 - swing);
    case Habit::Beams: go(p.head, 5 + 3 * swing); return eyes(Eyes::Closed);
    case Habit::Hides:
        otherArm(92, 76);
        go(p.head, 9 + swing);
        go(p.lean, 3);
        return eyes(Eyes::Closed);
    case Habit::Breathes:
        go(p.drop, -1.4f + .4f * swing);
        go(p.head, -4);
        return eyes(Eyes::Closed);
    case Habit::Winks: go(p.head, -8 + 2 * swing); return eyes(Eyes::Winking);
    case Habit::Taps: p.lift[0] = swing > 0 ? 3 : 0; return go(p.head, 5);
    case Habit::Flicks: // plays with the hair
        otherArm(-146 + 8 * swing, -24);
        go(p.head, -9 + 2 * swing);
        return eyes(Eyes::Closed);
    case Habit::Ponders: otherArm(110, 60); return go(p.head, 5 + 2 * swing);
    }
}

void stride(Pose& p, const Beat& b, float wide, float high) {
    p.legs[0] = wide * b.sin;
    p.legs[1] = -wide * b.sin;
    p.lift[0] = high * std::max(0.f, b.cos);
    p.lift[1] = high * std::max(0.f, -b.cos);
}

void walk(Pose& p, const Figure&, const Beat& b) {
    const float twice = 2 * b.t * 6.2831853f; // once for each foot
    p.lean = 4;
    p.drop = 1.4f + 1.4f * std::cos(twice);
    p.sway = 4 + 1.8f * std::sin(twice);
    p.head = -2;
    stride(p, b, 34, 5);
    p.front += 9 * b.sin;
    p.back = -26 * b.sin;
}

void charge(Pose& p, const Figure& f, const Beat& b) {
    const bool lance = f.weapon == Weapon::Lance && !f.tool;
    p.lean = 15 + 2 * b.sin;
    p.head = -8 - 2 * b.sin;
    p.drop = -2.5f * std::abs(b.sin);
    p.front = lance ? 72 + 2 * b.cos : 62;
    p.weapon = lance ? 93 - 2 * b.cos : 38;
    p.back = 40;
    stride(p, b, 42, 6);
    p.sway = 8 + 2 * b.sin;
}

// --- among friends ---

void cheer(Pose& p, const Figure& f, const Beat& b) {
    const float up = std::max(0.f, b.sin);
    p.at.y = 9 * up;
    p.legs[0] = 16 * up;
    p.legs[1] = -16 * up;
    p.drop = b.sin < 0 ? -2.5f * b.sin : 0; // bends the knees before each leap
    p.front = 100 + 8 * b.sin;
    p.elbows[0] = 18;
    p.weapon = f.weapon == Weapon::Lance || f.tool ? 6 : 10 + 5 * b.sin;
    p.back = -128 - 10 * b.sin;
    p.elbows[1] = -34;
    p.lean = -3;
    p.head = -5 + 2 * b.sin;
    p.sway = 3 * b.sin;
    p.eyes = Eyes::Laughing;
}

void wave(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Empty;
    p.front = 92 + 13 * b.sin;
    p.elbows[0] = 42 + 14 * b.sin;
    p.back = 8 + 4 * b.cos;
    p.lean = -3 + 2 * b.sin;
    p.head = -3 + 3 * b.sin;
    p.drop = 1 - b.cos;
    p.eyes = Eyes::Laughing;
}

void point(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Empty;
    p.front = 84 + 2 * b.sin;
    p.elbows[0] = 6;
    p.back = -20;
    p.lean = 3;
    p.head = -2 + 1.5f * b.sin;
    p.drop = .8f - .8f * b.cos;
}

void toast(Pose& p, const Figure&, const Beat& b) { // at a table: raises a glass to the others
    p.hands = Hands::Free;
    p.bare = true;
    p.front = 100 + 9 * b.sin;
    p.weapon = 4 - 7 * b.sin;
    p.back = 44;
    p.lean = -2 + 2 * b.sin;
    p.head = -5 + 3 * b.sin;
    p.drop = .8f - .8f * b.cos;
    p.eyes = Eyes::Laughing;
}

void eat(Pose& p, const Figure&, const Beat& b) {
    const float away = b.there(); // distance of the spoon from the mouth
    p.hands = Hands::Free;
    p.bare = true;
    p.front = 112 - 34 * away;
    p.weapon = -62 + 40 * away;
    p.back = 52;
    p.lean = 6 + 3 * away;
    p.head = 2 + 3 * away;
    if (away < .35f) p.eyes = Eyes::Closed;
}

// --- at work ---

void work(Pose& p, const Figure&, const Beat& b) { // three frames up, one down, then a short rest
    struct Blow {
        float lean, front, weapon;
    };
    static constexpr Blow blows[figureFrames] = {{6, 74, 62}, {1, 90, 44}, {-5, 106, 30}, {-8, 112, 25}, {-9, 113, 22},
        {4, 100, 48}, {11, 62, 92}, {9, 66, 82}};
    const Blow& now = blows[b.frame];
    p.hands = Hands::OneFree;
    p.lean = now.lean;
    p.head = 4 - now.lean * .4f;
    p.front = now.front;
    p.weapon = now.weapon;
    p.back = 34 - now.lean;
    p.sway = -now.lean * .3f;
    p.legs[0] = 12;
    p.legs[1] = -10;
    if (b.frame >= 6) p.eyes = Eyes::Closed;
}

void haul(Pose& p, const Figure&, const Beat& b) {
    const float pull = b.there();
    p.hands = Hands::Empty;
    p.lean = -15 - 10 * pull;
    p.step = -3 * pull;
    p.head = 6 + 6 * pull;
    p.front = 74 - 8 * pull;
    p.back = 88 - 12 * pull;
    p.legs[0] = 24 + 6 * pull;
    p.legs[1] = -16 - 10 * pull;
    p.sway = 4 * b.sin;
    if (pull > .6f) p.eyes = Eyes::Pressed;
}

void carry(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Empty;
    p.front = 92 + 3 * b.sin;
    p.back = 74 + 3 * b.sin;
    p.lean = -7;
    p.head = 3 + 2 * b.cos;
    p.drop = 1 - b.cos;
}

void toss(Pose& p, const Figure&, const Beat& b) {
    struct Throw {
        float lean, back, elbow, step;
    };
    static constexpr Throw all[figureFrames] = {{-6, -60, -30, -2}, {-13, -105, -50, -5}, {-15, -125, -55, -6},
        {-4, -140, -40, 2}, {14, 112, 0, 10}, {17, 66, 0, 12}, {9, 30, 16, 7}, {3, 0, 22, 2}};
    const Throw& now = all[b.frame];
    p.hands = Hands::OneFree;
    p.lean = now.lean;
    p.head = -now.lean * .5f;
    p.back = now.back;
    p.elbows[1] = now.elbow;
    p.front = 60 - now.lean * 2;
    p.step = now.step;
    p.legs[0] = now.step * 2;
    p.legs[1] = -now.step * 2;
    p.sway = -now.lean * .35f;
}

// --- at rest ---

void sit(Pose& p, const Figure& f, const Beat& b) {
    p.hands = Hands::Free;
    p.seated = true;
    p.drop = 15.5f;
    p.legs[0] = 80;
    p.legs[1] = 72;
    p.lift[0] = 1 + 2 * std::max(0.f, b.sin); // the feet swing
    p.lift[1] = 1 + 2 * std::max(0.f, -b.sin);
    p.toes = -62;
    p.front = f.tool ? 62 : 34;
    p.back = 24 + b.sin;
    p.lean = -3 + b.sin;
    p.head = 1.5f * b.sin;
    p.sway = b.sin;
}

void doze(Pose& p, const Figure& f, const Beat& b) { // sits, and the head sinks now and then
    sit(p, f, b);
    p.lift[0] = p.lift[1] = 1;
    p.front = f.tool ? 62 : 30;
    p.lean = 4 + b.sin;
    p.head = 9 + 4 * b.sin;
    p.eyes = Eyes::Closed;
}

void lay(Pose& p, const Beat& b) { // on the back; the body slopes, as the head is so large
    p.turn = -79;
    p.at = {-36, 12};
    p.legs[0] = 6;
    p.legs[1] = -4;
    p.front = 30 + 2 * b.sin;
    p.back = 40 + 3 * b.sin;
    p.head = 1.5f * b.sin;
}

void lie(Pose& p, const Figure&, const Beat& b) {
    lay(p, b);
    p.hands = Hands::Empty;
    p.front = 124;
    p.back = -50;
    p.eyes = Eyes::Pressed;
}

void topple(Pose& p, const Figure& f, const Beat& b) { // beasts lie on their side, or with the legs in the air
    dead(p, f, b);
    const bool fours = f.kind == "wolf" || f.kind == "boar";
    p.turn = fours ? 170 : -82;
    p.at = fours ? Vec2{-10, 56} : Vec2{-30, 17};
}

void sleep(Pose& p, const Figure&, const Beat& b) {
    lay(p, b);
    p.drop = 2 * b.there();
    p.hands = Hands::Empty;
    p.gown = true;
    p.eyes = Eyes::Closed;
}

void wake(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Empty;
    p.gown = true;
    p.front = 128 + 8 * b.sin;
    p.back = -132 - 6 * b.sin;
    p.head = -8 + 3 * b.sin;
    p.lean = -3;
    p.sway = 2 * b.sin;
    p.eyes = Eyes::Pressed;
}

void hang(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Empty;
    p.front = 132 + 3 * b.sin;
    p.back = -142 + 3 * b.sin;
    p.elbows[1] = -34;
    p.lean = 9 + 5 * b.sin;
    p.head = -8 - 3 * b.sin;
    p.legs[0] = 30 + 16 * b.sin;
    p.legs[1] = -14 + 16 * b.cos;
    p.lift[0] = 4;
    p.eyes = Eyes::Laughing;
}

void tiptoe(Pose& p, const Figure&, const Beat& b) {
    p.hands = Hands::Free;
    p.toes = 36;
    p.lift[0] = p.lift[1] = 4.4f;
    p.drop = -5 - .5f * b.sin;
    p.front = -8 + 2 * b.sin;
    p.back = -16 - 2 * b.sin;
    p.sway = 1.5f * b.sin;
    p.eyes = Eyes::Pressed;
}

// --- a golden statue that can wake up ---

constexpr float neck = .5f;

void statue(Pose& p, const Figure&, const Beat&) { p.gold = 2; }

void stir(Pose& p, const Figure&, const Beat& b) { // only the head is alive
    p.gold = neck;
    p.head = 2 * b.sin;
}

void awaken(Pose& p, const Figure&, const Beat& b) { // the gold breaks off from the head to the feet
    p.gold = neck * (1 - b.t);
    p.head = -4 * std::sin(b.t * std::numbers::pi_v<float>);
}

struct Movement {
    std::string_view name;
    void (*pose)(Pose&, const Figure&, const Beat&);
    bool ends = false;                                           // afterwards the figure stands again
    void (*beasts)(Pose&, const Figure&, const Beat&) = nullptr; // used for beasts, which can't do it like people
};
constexpr bool ends = true;
constexpr Movement movements[] = {
    {"stand", stand},
    {"blink", blink, ends},
    {"muse", muse, ends, stand},
    {"walk", walk},
    {"attack", attack, ends},
    {"hurt", hurt, ends},
    {"dead", dead, ends},
    {"charge", charge},
    {"cheer", cheer},
    {"wave", wave},
    {"point", point},
    {"eat", eat},
    {"toast", toast},
    {"work", work},
    {"haul", haul},
    {"carry", carry},
    {"throw", toss, ends},
    {"sit", sit, !ends, stand},
    {"doze", doze, !ends, blink},
    {"lie", lie, !ends, topple},
    {"sleep", sleep, !ends, blink},
    {"wake", wake, !ends, stand},
    {"hang", hang, !ends, stand},
    {"tiptoe", tiptoe, !ends, stand},
    {"statue", statue},
    {"stir", stir},
    {"awaken", awaken, ends},
};

const Movement* movementOf(std::string_view name) {
    auto found = std::ranges::find(movements, name, &Movement::name);
    return found == std::end(movements) ? nullptr : &*found;
}

} // namespace

bool repeats(std::string_view action) {
    const Movement* known = movementOf(action);
    return known && !known->ends;
}

Pose poseOf(const Figure& f, std::string_view action, int frame) {
    Pose p;
    p.weapon = f.weapon == Weapon::Lance ? 12 : f.weapon == Weapon::Sword ? 30 : f.weapon == Weapon::Bow ? 8 : 4;
    p.elbows[0] = f.weapon == Weapon::Bow ? 0 : f.weapon == Weapon::Lance ? 20 : 34;
    if (f.weapon == Weapon::Bow) p.front = 68;
    if (f.tool) {
        p.elbows[0] = 34;
        p.front = f.tool == Tool::Nothing ? 14 : 58;
        p.weapon = f.tool == Tool::Rod || f.tool == Tool::Hammer ? 46 : 4;
    }
    const float t = float(frame) / figureFrames, turn = t * 2 * std::numbers::pi_v<float>;
    const Movement* known = movementOf(action);
    auto pose = !known ? stand : known->beasts && !isPerson(f) ? known->beasts : known->pose;
    pose(p, f, {frame, t, std::sin(turn), std::cos(turn)});
    return p;
}
