// The tutorial: chains of steps. A step lets somebody speak, and may point at a button, which its panel has named:
//
//   main->guide->bind(buyBtn, {80003});  // in onEnable
//
// Such a step waits until its button can be seen and pressed, so one that is hidden or gone needs no unbind();
// meanwhile nothing is in the player's way. What the player came for is never covered: a button that follows a reveal
// or a reward is named when that is over.
//
// The finger meets the real button, so toggles and buttons that are held work too. A step ends with the tap on its
// button, or when a panel says so (checkNext).
#pragma once
#include "hub/HubPart.h"
#include <map>

class GuidePanel;
struct guide; // a step

class GuideManager : public HubPart {
public:
    enum Dir { UP, DOWN, LEFT, RIGHT }; // where the hand is, seen from the button
    enum Type { Talk, Tip };            // Tip: it points at a button
    struct GuideInfo {
        Ref<Touch> btn;
        Dir dir = UP;
        Vec2 deff;            // how much farther the hand is
        bool noClick = false; // the button is only shown: a tap anywhere goes on
    };
    Ref<GuidePanel> overlay;
    bool isGuide = false; // a chain runs, or waits for its button

    void bind(const Ref<Touch>& btn, const std::vector<int>& steps, Vec2 deff = {}, Dir dir = UP, bool noClick = false);
    void unbind(const Ref<Touch>& btn);       // of all steps: when it is seen again, but named only later
    void bindFinish(int step, Handler<> act); // whenever that step ends, but not when the player skips it
    // Where the next "movie" lets a hand drag, on the canvas. It is only seen together with that page.
    void showWay(Node& page, Vec2 from, Vec2 to) { way_ = {Ref<Node>(&page), from, to}; }
    void checkShow(std::string_view trigger); // "level:12", "quest:101", "fight:3", "main:3:1", "secret:1"
    void showGuide(int id);                   // in place of the step that is there now
    void checkNext();                         // a panel says that the step is done
    void skip();                              // the whole chain
    bool began() const;                       // the player has seen its first step, perhaps before this start
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;
    void onUpdate() override { checkGuide(); }

private:
    enum Phase { Over, Waits, Shows }; // of the step
    void showGuide(const ::guide& step);
    void checkGuide(); // each frame
    bool free() const;
    bool reachable(const Touch& btn) const;
    const GuideInfo* bound() const;
    void cover(bool on);
    void present();
    void presentMovie();
    void point();
    void blackClick();
    void end();
    void goOn();           // where the last start has left it
    void goOnAt(int step); // at the next one; 0: nowhere
    std::map<int, GuideInfo> btnList;
    std::map<int, Handler<>> finishList;
    const ::guide* nowGuide = nullptr;
    int putOff_ = 0; // where a chain goes on that a new level has interrupted: what one earns while away may bring it
    Phase phase_ = Over;
    bool seen_ = false;
    Type nowType = Talk;
    GuideInfo gInfo;
    struct Way {
        Ref<Node> page;
        Vec2 from, to;
    } way_;
};
