// The moving figure of a hero, monster or passer-by, in fights, on cards, in the town and in scenes. It stands, walks,
// attacks, jumps, turns and shows feelings, always on request of its panel.
//
//   Field<BaseAvatar> avatar{this, "avatar"};
//   avatar->pose("anni", {{-150, 252}, 220, "wave"});             // where it stands, its height, and what it does
//   avatar->show("saber");
//   avatar->changeState = BaseAvatar::walk;                       // begins in the next frame
//   avatar->showMoveTo({120, 0}, {this, &Panel::arrived}, 1.5f);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/draw/Figure.h"
#include <initializer_list>
#include <optional>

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
    float bounce = -.8f, vx = -100, vy = -100, speed = 0; // for panels that move it themselves

    std::shared_ptr<HeroInfo> heroInfo; // the hero shown, for use by the panel

    struct Pose {
        Vec2 feet;
        float high = 0;
        const char* does = "stand";       // action of the model
        bool shadow = true;               // false: nothing is below the feet, or the picture has a shadow of its own
        std::optional<Direct> looks = {}; // empty: to the middle of the scene
    };
    void pose(const std::string& name, const Pose& as); // shows this model; "" hides the figure

    void show(const std::string& name);          // the model
    void standAt(Vec2 feet, float high);         // also sets the depth: figures in front are drawn later
    static Vec2 middleOf(Vec2 feet, float high); // place of its node, for panels that move it themselves
    Vec2 overHead() const;                       // on the canvas; where a speech balloon points
    void Play();                                 // starts changeState at once, from its beginning
    Action State() const { return cState; }
    void State(Action state) {
        changeState = state;
        Play();
    }
    Direct nowDirect() const { return cDirect; }
    void nowDirect(Direct) { turn(); } // applies changeDirect at once

    void showEmotion(Face feeling); // for two seconds
    void hideEmotion() { face->setActive(false); }
    void showRandomEmotion(); // often shows none
    void isEmotion(bool on);  // on: shows one from time to time
    bool isEmotion() const { return _isEmotion; }

    void showAttack(Handler<> callback = {});                       // one attack, then it stands
    void showJump(Vec2 init, Vec2 jumpTo, Handler<> callback = {}); // moves only the model; ignored while it jumps
    void showJumpTo(Vec2 target, Handler<> callback = {});          // moves the whole node
    void showMoveTo(Vec2 target, Handler<> callback, float seconds);
    void showRound(float angle);
    static void playEffect(Animation* effect);

    void onCreate() override;
    void onUpdate() override;
    void onHalt() override; // puts it back on the ground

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

// Shows a group: gather(guest, {{"keke", {{-226, 90}, 150}}, {"tobi", {{136, 84}, 160, "cheer"}}});
void gather(const Fields<BaseAvatar>& figures, std::initializer_list<std::pair<std::string, BaseAvatar::Pose>> people);
