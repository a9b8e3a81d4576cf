// Short-lived pictures and words above a fight: flashes, missiles, rising numbers. Positions are those of the fighters'
// feet, relative to the middle of the canvas.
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
    enum Layer { Ground = -1, Air = 0, Front = 1, Words = 2 }; // below, among and in front of the fighters

    struct Spark { // a picture that disappears by itself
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
        std::string letters = "white"; // font, as in Label
        int size = 31;
        float rise = 80, seconds = 1.15f;
        std::string behind = ""; // a picture behind the text
    };

    Field<Sprite> black{this, "black", Hidden}, effect{this, "effect", Hidden}; // dark flash, critical flash
    Field<Node> ground{this, "ground"}, air{this, "air"}, front{this, "front"}, words{this, "words"};

    void showEffect(bool isCrit, Vec2 heart, const std::string& veil); // veil: a picture; heart: where the blow lands
    void hideEffect();
    void showBallAttack(const BattleAvatar& from, const BattleAvatar& to, const std::string& spriteName,
        Handler<> callback = {});

    std::vector<Ahead> pictures(const BattleData& report) const; // all that the report will need, to be painted ahead

    struct Step { // one movement of a picture
        Motion motion;
        Amount from, to;
        float seconds, delay = 0;
        Ease ease = Ease::Out;
    };
    void pass(const Spark& spark, const std::vector<Step>& steps, Handler<> end = {}); // plays any movements
    // Returns the pictures that the calls would show, so that they can be painted ahead. Shows nothing.
    std::vector<Ahead> rehearse(const std::function<void()>& calls);
    struct Growth { // from, to: factors of the picture's size
        float seconds, from, to;
        float delay = 0;
    };
    void spread(const Spark& spark, Growth growth); // fades out while growing, or fades in while shrinking
    // A picture stretched between two points, which then fades. Its height is that of the spark's size.
    void beam(Spark spark, Vec2 from, Vec2 to, float seconds);
    void fly(Spark spark, Vec2 from, Vec2 to, float seconds, Handler<> end = {});
    // If the text would cover another one, it goes to the nearest free place above or below.
    void word(const Word& word);
    void ghost(const Node& figure); // leaves a fading copy of the figure behind
    void clear();                   // ends everything at once; no callback is called

private:
    struct Passing : BaseBehaviour { // a picture with a text in front; either may be missing
        Field<Sprite> picture{this, "picture"};
        Field<Label> text{this, "text"};
        Field<Moves> moves{this, ""};
        Vec2 top, room; // for a word: where it ends, and the space that it covers there
    };
    Vec2 freePlace(Vec2 at, Vec2 room) const;
    bool notes(const Spark& spark); // true during rehearse(), which only notes the picture
    Passing& take(const Spark& spark);
    std::vector<Ahead>* rehearsal_ = nullptr;
    void endsWith(Passing& passing, Handler<> end = {});
    Pool<Passing> idle_;
    std::vector<Ref<Passing>> shown_;
};
