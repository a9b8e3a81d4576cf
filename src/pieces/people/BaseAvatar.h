// The moving figure of a hero, monster or passer-by, as fights, cards, the town and scenes show it. It stands, walks
// and strikes, jumps, turns and shows feelings; what it does is always its holder's wish.
//
//   Field<BaseAvatar> avatar{this, "avatar"};
//   avatar->show("saber");
//   avatar->changeState = BaseAvatar::walk;                       // from the next frame on
//   avatar->showMoveTo({120, 0}, {this, &Panel::arrived}, 1.5f);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/draw/Figure.h"

struct HeroInfo;

class BaseAvatar : public BaseBehaviour {
public:
    enum Action { walk, stand, attack };
    enum Direct { Left, Right };
    enum Face { none, zzz, Love, Bulb, dian, Exclamationmark, Music, Chaos, Sweat, Angry, Questionmark };

    Field<Sprite> shadow{this, "shadow"};
    Field<Animation> model{this, "model"};
    Field<Sprite> face{this, "face", Hidden}; // the balloon above its head

    Action changeState = stand;
    Direct changeDirect = Left;
    float jumpHeight = 50, jumpUpTime = .25f, jumpDownTime = .18f;
    float bounce = -.8f, vx = -100, vy = -100, speed = 0; // for holders that move it themselves

    std::shared_ptr<HeroInfo> heroInfo; // the holder's note of whom it shows

    void show(const std::string& name);          // the model
    void standAt(Vec2 feet, float high);         // who stands in front of others is drawn after them
    static Vec2 middleOf(Vec2 feet, float high); // where its node is then, for holders that move it themselves
    Vec2 overHead() const;                       // on the canvas, where a balloon points
    void Play();                                 // the wished state at once, from its beginning
    Action State() const { return cState; }
    void State(Action state) {
        changeState = state;
        Play();
    }
    Direct nowDirect() const { return cDirect; }
    void nowDirect(Direct) { turn(); } // the wished one at once

    void showEmotion(Face feeling); // for two seconds
    void hideEmotion() { face->setActive(false); }
    void showRandomEmotion(); // often none
    void isEmotion(bool on);  // one now and then
    bool isEmotion() const { return _isEmotion; }

    void showAttack(Handler<> callback = {});                       // once, then it stands
    void showJump(Vec2 init, Vec2 jumpTo, Handler<> callback = {}); // within the avatar; ignored while it jumps
    void showJumpTo(Vec2 target, Handler<> callback = {});          // with all of it
    void showMoveTo(Vec2 target, Handler<> callback, float seconds);
    void showRound(float angle);
    static void playEffect(Animation* effect);

    void onCreate() override;
    void onUpdate() override;
    void onHalt() override; // it stands on the ground again

private:
    void turn();
    void endAttack();
    void land(Vec2 at, const Handler<>& callback);
    void leaveGround();
    Action cState = stand;
    Direct cDirect = Left;
    bool jumping = false, _isEmotion = false;
    Handler<> attackBack;
};
