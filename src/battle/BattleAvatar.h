// A fighter on the field: the figure, its bar of hit points, signs of its buffs, and the words and numbers that rise
// from it. BattleArmy calls it for what the fighter does, Battle for what happens to it.
//
// The fighter stands at the position of its node. Everything runs on the clock of the fight.
#pragma once
#include "battle/Formation.h"
#include "core/panels/Moves.h"
#include "pieces/people/BaseAvatar.h"

class BattleArmy;
class BattleEffects;
struct Skill_info;
struct buff_info;

class BattleAvatar : public BaseAvatar {
public:
    Field<Gauge> hpLine{this, "hpLine"};
    Field<Node> buffCon{this, "buffCon"}; // signs of its buffs
    Field<Moves> body{this, "body"};      // movement to the enemy and back, and size
    Field<Moves> struck{this, "struck"};  // its reaction to a blow
    Field<Moves> shade{this, "shade"};    // darkness while others act
    Ref<BattleArmy> army;
    BattleData::Hero* info = nullptr; // part of the report; showHP writes to it
    bool left = false;                // it belongs to the left side
    Vec2 standInit;                   // its place

    void showInit(const Formation::Stand& stand); // call this for a new fight
    void initPosition(Vec2 place);
    void initHero(); // back at its place, unharmed and in its own colours
    void showHP(int64_t hp);
    void showHpMax();

    // What the report says about it
    void showAtkEffect(const BattleData::To& hit);               // words and number of a blow
    void showSkillEffect(const BattleData::Effect_hero& change); // changes of its values
    // quake: the origin of a blow on the ground, which tosses the fighter up
    void UnderAttack(const Skill_info* skill, bool isDead, std::optional<Vec2> quake = {});
    void showEffectOnce(std::string_view word, int64_t number = 0, std::string_view letters = "white");
    static std::string nameOf(const buff_info& buff);
    static const char* lettersOf(const buff_info& buff);
    void sayBuff(const buff_info& buff); // the buff's name rises
    void addBuff(const buff_info& buff, const std::string& movie, Handler<> callback);
    void removeBuff(int id, Handler<> callback);
    void removeAllBuff();
    void showArrow(const std::string& text, bool up, Handler<> callback); // for a triggered skill
    void showDead();

    // Light and dark. In a crowd they last until the next blow, so that only the fighters who take part change.
    static constexpr float untilNext = 2.2f; // seconds; if no blow follows, all return to the light
    static constexpr float nearer = 1.25f;   // scale of a fighter who steps forward
    void showBlack();                        // others act
    void showLit();                          // this one acts
    void stepForward(float far);             // It is struck: steps so far towards the enemy that its face can be seen.

    // What it does. ready: called shortly before the end; callback: when the blow or the missile has landed.
    void showSkillLight(Handler<> ready, Handler<> callback);
    void rush(Vec2 front, int weapon);                            // runs to the enemy and back
    void throwBall(const BattleData::Action& action, int weapon); // attacks from its place
    void showAddHP(const Skill_info* skill);                      // healing
    void back();                                                  // returns to its place
    void handBack();                                              // tells the screen that the action is over

    void showMoveOneStep(Handler<> callback);                    // towards the enemy
    void showMoveToFront(float height, Handler<> callback);      // between the armies
    void showEffectCount(const BattleData::Effect_hero& change); // names only the first value that changes

    // Positions on the canvas
    Vec2 feet() const; // for a fallen fighter: where it stood
    Vec2 chest() const { return feet() + Vec2{0, tall() * .45f}; }
    Vec2 head() const { return feet() + Vec2{0, tall() * 1.02f}; }
    float broad() const { return high_ * .34f; } // half its width
    // Its number is shown on its own legs, above the bar, so that it covers no neighbour and no face. A giant's number
    // is on its chest.
    Vec2 numberAt() const { return feet() + Vec2{0, giant_ ? high_ * .56f : 8 + tall() * .13f}; }
    int numberSize() const { return int(std::clamp(tall() * .25f, 30.f, 58.f)); }
    bool giant() const { return giant_; }
    Vec2 weaponAt() const { return chest() + Vec2{(nowDirect() == Right ? .4f : -.4f) * tall(), 0}; }
    bool crowded() const { return crowded_; }

    void onCreate() override;
    void onUpdate() override;

private:
    BattleEffects& effects() const;
    float tall() const { return high_ * node().scale.y; } // current height on the screen
    float away() const { return left ? -1.f : 1.f; }      // direction of its own army: -1 left, 1 right
    void lookAhead();                                     // turns towards the enemy
    void standUp();
    void arriveHome();
    void stepOut(bool acts);
    void lean(Vec2 aside, float seconds, float delay = 0); // moves it aside for a moment
    void say(std::string_view word, int64_t number, std::string_view letters, Vec2 at);
    Vec2 wordPlace(float above = 4); // above: distance from its number
    void forgetWord();
    void dodge();
    void warm(Vec2 size);
    void swirl(const Skill_info* skill);
    void placeBuffs();
    void fall();
    void leaveLight();
    void sink();
    Moves::Rows shine(Color veil, float bars) const;
    Moves::Rows stepBack();
    void stepIntoDark();
    void quake();
    void tossUp(Vec2 blow);
    struct Lasting { // a buff's sign
        int id;
        Ref<Sprite> sign;
    };
    std::vector<Lasting> buffList;
    Handler<> callback_, ready_;
    bool fallen_ = false, giant_ = false, crowded_ = false;
    bool turned_ = false;  // the enemy is on its own side of the field
    bool forward_ = false; // it has stepped forward
    int words_ = 0;        // number of words shown lately
    float high_ = 100, grown_ = 2;
};
