// What the tutorial shows over everything else: the screen grows dark but for one button, a hand taps on it, and
// somebody says why. GuideManager decides when.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

// Somebody speaks from a medal at the side, line by line.
class GuideMessage : public BaseBehaviour {
public:
    Field<Sprite> medal{this, "medal"}, bubble{this, "bubble"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> msgTxt{this, "msgTxt"};
    Field<Label> nextTxt{this, "nextTxt", Hidden}; // a tap anywhere goes on
    Handler<> callback;                            // all has been said

    void show(const std::string& msg, const std::string& model, Handler<> end); // msg: lines parted by "|"
    void showTalk();                                                            // the next line
    void onCreate() override;

private:
    std::vector<std::string> lines_;
    size_t count_ = 0;
};

// Sits on a copy of a button, which lies over the button itself. What the finger does here, it does there.
class GuideTarget : public Touch {
public:
    Handler<> onDone; // it was tapped, or held and let go
    void standFor(const Ref<Touch>& btn);
    void onPress(Vec2 at) override;
    void onStay() override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onTap() override;
    bool drags(Vec2 way) const override { return real_ && real_->drags(way); }
    bool sinks() const override { return true; }

private:
    bool isHeld() const; // a tap on it does nothing
    void tellDone() { onDone(); }
    Ref<Touch> real_;
    double since_ = 0; // real time of the press
};

class GuidePanel : public BaseBehaviour {
public:
    Field<Node> shade{this, "shade"};
    Field<Button> black{this, "black"}; // takes all taps beside the button
    Field<Sprite> halo{this, "halo", Hidden};
    Field<Node> target{this, "target"}; // holds the copy of the button
    Field<Sprite> knock{this, "knock", Hidden}, arrow{this, "arrow", Hidden};
    Field<GuideMessage> msgBox{this, "msgBox"};
    Field<Button> skip{this, "skip"};

    void dim(bool on);     // bright, the player can do what they like
    void speakAt(float y); // unless the message would lie on the button
    // A hand on the side "way" of the button, so far from its middle. done: the button was used; empty: it is only
    // shown.
    void point(const Ref<Touch>& btn, Vec2 away, float turn, bool mirrored, Handler<> done);
    void sweep(Vec2 from, Vec2 to); // the hand shows twice how to drag
    void hidePointer();
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void placeSkip(Vec2 words);
    void follow();
    bool reachesOver(const Touch& btn) const;
    void renew();
    Ref<Touch> button_;
    Ref<Node> copy_;
    Vec2 away_; // of the hand
    Field<Moves> moves{this, "arrow"};
};
