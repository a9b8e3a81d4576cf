// The overlay of the tutorial: everything but one button is dark, a hand taps on the button, and a figure explains it.
// GuideManager controls it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

// A figure in a medallion at the side, which speaks line by line.
class GuideMessage : public BaseBehaviour {
public:
    Field<Sprite> medal{this, "medal"}, bubble{this, "bubble"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> msgTxt{this, "msgTxt"};
    Field<Label> nextTxt{this, "nextTxt", Hidden}; // shown if a tap anywhere continues
    Handler<> callback;                            // called after the last line

    void show(const std::string& msg, const std::string& model, Handler<> end); // msg: lines separated by "|"
    void showTalk();                                                            // the next line
    void onCreate() override;

private:
    std::vector<std::string> lines_;
    size_t count_ = 0;
};

// Lies on a copy of the button, above the real one, and passes all touches on to the real one.
class GuideTarget : public Touch {
public:
    Handler<> onDone; // the button was tapped, or held and released
    void standFor(const Ref<Touch>& btn);
    void onPress(Vec2 at) override;
    void onStay() override;
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onTap() override;
    bool drags(Vec2 way) const override { return real_ && real_->drags(way); }
    bool sinks() const override { return true; }

private:
    bool isHeld() const; // the button must be held; a tap does nothing
    Ref<Touch> real_;
};

class GuidePanel : public BaseBehaviour {
public:
    Field<Node> shade{this, "shade"};
    Field<Button> black{this, "black"}; // receives all taps beside the button
    Field<Sprite> halo{this, "halo", Hidden};
    Field<Node> target{this, "target"}; // contains the copy of the button
    Field<Sprite> knock{this, "knock", Hidden}, arrow{this, "arrow", Hidden};
    Field<GuideMessage> msgBox{this, "msgBox"};
    Field<Button> skip{this, "skip"};

    void dim(bool on);     // off: the screen is bright, and the player can do anything
    void speakAt(float y); // moved elsewhere if the message would cover the button
    // Shows a hand. away: its distance from the middle of the button. done: called when the button was used; empty: the
    // button is only shown.
    void point(const Ref<Touch>& btn, Vec2 away, float turn, bool mirrored, Handler<> done);
    void sweep(Vec2 from, Vec2 to); // the hand shows twice how to drag
    void hidePointer();
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void follow();
    bool reachesOver(const Touch& btn) const;
    void renew();
    Ref<Touch> button_;
    Ref<Node> copy_;
    Vec2 away_; // position of the hand
    Field<Moves> moves{this, "arrow"};
};
