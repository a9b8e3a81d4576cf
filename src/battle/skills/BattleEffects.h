// What flies, flashes and rises over a fight: the two flashes, what is thrown, and everything that is gone a moment
// later. Places are those of the fighters' feet, seen from the middle of the canvas.
//
//   effects->spread({.name = "ring", .at = feet, .size = {120, 36}}, {.seconds = .3f, .from = .2f, .to = 1});
//   effects->fly({.name = "shaft", .size = {110, 10}}, from, to, .3f, {this, &Fighter::arrived});
//   effects->word({.text = "-350", .at = head});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/draw/Ahead.h"

class BattleAvatar;
class BattleData;

class BattleEffects : public BaseBehaviour {
public:
    enum Layer { Ground = -1, Air = 0, Front = 1, Words = 2 }; // below the fighters, among them, before them

    struct Spark { // a picture that does not stay
        std::string name;
        Vec2 at, size;
        float turn = 0;
        Layer layer = Front;
        bool light = false;
        bool mirrored = false;
    };
    struct Word {
        std::string text;
        Vec2 at;
        std::string letters = "white"; // as of a Label
        int size = 31;
        float rise = 80, seconds = 1.15f;
        std::string behind = ""; // a picture
    };

    Field<Sprite> black{this, "black", Hidden}, effect{this, "effect", Hidden}; // the dark flash, the critical one
    Field<Node> ground{this, "ground"}, air{this, "air"}, front{this, "front"}, words{this, "words"};

    void showEffect(bool isCrit, Vec2 heart, const std::string& veil); // a picture; heart: where the blow lands
    void hideEffect();
    void showBallAttack(const BattleAvatar& from, const BattleAvatar& to, const std::string& spriteName,
        Handler<> callback = {});

    std::vector<Ahead> pictures(const BattleData& report) const; // that will be needed for it

    struct Step { // of what a picture does
        Motion motion;
        Amount from, to;
        float seconds, delay = 0;
        Ease ease = Ease::Out;
    };
    void pass(const Spark& spark, const std::vector<Step>& steps, Handler<> end = {}); // whatever it does
    // The pictures that these calls would show, so that they can be painted before; nothing is shown.
    std::vector<Ahead> rehearse(const std::function<void()>& calls);
    struct Growth { // from one part of its size to another
        float seconds, from, to;
        float delay = 0;
    };
    void spread(const Spark& spark, Growth growth); // fades as it grows, or comes as it shrinks
    // Lies between two places and fades; as long as they are apart, and as high as its size says.
    void beam(Spark spark, Vec2 from, Vec2 to, float seconds);
    void fly(Spark spark, Vec2 from, Vec2 to, float seconds, Handler<> end = {});
    // One that would stand on another goes to the nearest free place above or below it.
    void word(const Word& word);
    void ghost(const Node& figure); // where it was a moment ago
    void clear();                   // all that is under way ends, and nothing follows on it

private:
    struct Passing : BaseBehaviour { // a picture with a text before it, either may be missing
        Field<Sprite> picture{this, "picture"};
        Field<Label> text{this, "text"};
        Field<Moves> moves{this, ""};
        Vec2 top, room; // of a word: where it comes to rest, and what it covers there
    };
    Vec2 freePlace(Vec2 at, Vec2 room) const;
    bool notes(const Spark& spark); // it is only a rehearsal
    Passing& take(const Spark& spark);
    std::vector<Ahead>* rehearsal_ = nullptr;
    void endsWith(Passing& passing, Handler<> end = {});
    Pool<Passing> idle_;
    std::vector<Ref<Passing>> shown_;
};
