// One fighter on the field: a figure with a bar for its hit points, what lasts on it at its feet, and the words and
// numbers that rise from it. Its army says what it does, the battle screen what happens to it.
//
// It stands on the place of its node. All of it runs on the clock of the fight.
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
    Field<Node> buffCon{this, "buffCon"}; // what lasts on it
    Field<Moves> body{this, "body"};      // its way to the enemy and back, and its size
    Field<Moves> struck{this, "struck"};  // what a blow does to it
    Field<Moves> shade{this, "shade"};    // others are in the light
    Ref<BattleArmy> army;
    BattleData::Hero* info = nullptr; // of the report; showHP writes what it shows there
    bool left = false;                // it stands on the left side
    Vec2 standInit;                   // its place

    void showInit(const Formation::Stand& stand); // for a new fight
    void initPosition(Vec2 place);
    void initHero(); // stands there again, whole and in its own colours
    void showHP(int64_t hp);
    void showHpMax();

    // What the server tells of it
    void showAtkEffect(const BattleData::To& hit);               // the words of a blow, and its number
    void showSkillEffect(const BattleData::Effect_hero& change); // of its values
    // quake: from where a blow on the ground reaches it, which tosses it up
    void UnderAttack(const Skill_info* skill, bool isDead, std::optional<Vec2> quake = {});
    void showEffectOnce(std::string_view word, int64_t number = 0, std::string_view letters = "white");
    static std::string nameOf(const buff_info& buff);
    static const char* lettersOf(const buff_info& buff);
    void sayBuff(const buff_info& buff); // its name rises
    void addBuff(const buff_info& buff, const std::string& movie, Handler<> callback);
    void removeBuff(int id, Handler<> callback);
    void removeAllBuff();
    void showArrow(const std::string& text, bool up, Handler<> callback); // a skill that works by itself
    void showDead();

    // Whose moment it is. In a crowd light and dark last until the next blow: then all others keep still, and only its
    // people change places.
    static constexpr float untilNext = 2.2f; // if there is none, all are in the light again
    static constexpr float nearer = 1.25f;   // so much larger is whoever steps forward
    void showBlack();                        // that of others
    void showLit();                          // its own
    void stepForward(float far);             // likewise: it is struck, so far towards the enemy that its face is seen

    // What it does. ready: the glow before it is over; callback: the blow has landed, or what flies from it has.
    void showSkillLight(Handler<> ready, Handler<> callback);
    void rush(Vec2 front, int weapon);                            // to the enemy and back
    void throwBall(const BattleData::Action& action, int weapon); // from its place
    void showAddHP(const Skill_info* skill);                      // heals
    void back();                                                  // to its place
    void handBack();                                              // the action is over for the screen

    void showMoveOneStep(Handler<> callback);                    // towards the enemy
    void showMoveToFront(float height, Handler<> callback);      // between the armies
    void showEffectCount(const BattleData::Effect_hero& change); // one word, for the first that changes

    // Places on the canvas
    Vec2 feet() const; // of one that has fallen: where it stood
    Vec2 chest() const { return feet() + Vec2{0, tall() * .45f}; }
    Vec2 head() const { return feet() + Vec2{0, tall() * 1.02f}; }
    float broad() const { return high_ * .34f; } // half its width
    // Its number stands on its own legs, above the bar that grows shorter: never on a neighbour, and no face is hidden.
    // That of a giant stands on its chest.
    Vec2 numberAt() const { return feet() + Vec2{0, giant_ ? high_ * .56f : 8 + tall() * .13f}; }
    int numberSize() const { return int(std::clamp(tall() * .25f, 30.f, 58.f)); }
    bool giant() const { return giant_; }
    Vec2 weaponAt() const { return chest() + Vec2{(nowDirect() == Right ? .4f : -.4f) * tall(), 0}; }
    bool crowded() const { return crowded_; }

    void onCreate() override;
    void onUpdate() override;

private:
    BattleEffects& effects() const;
    float tall() const { return high_ * node().scale.y; } // as it is seen now
    float away() const { return left ? -1.f : 1.f; }      // the side on which its own army stands
    void lookAhead();                                     // to where the enemy stands
    void arriveHome();
    void stepOut(bool acts);
    void lean(Vec2 aside, float seconds, float delay = 0); // beside its place
    void say(std::string_view word, int64_t number, std::string_view letters, Vec2 at);
    Vec2 wordPlace(float above = 4); // its number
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
    struct Lasting { // on it
        int id;
        Ref<Sprite> sign;
    };
    std::vector<Lasting> buffList;
    Handler<> callback_, ready_;
    bool fallen_ = false, giant_ = false, crowded_ = false;
    bool turned_ = false;  // its enemy stands on its own side of the field
    bool forward_ = false; // it has stepped out of its line
    int words_ = 0;        // that have risen from it lately
    float high_ = 100, grown_ = 2;
};
