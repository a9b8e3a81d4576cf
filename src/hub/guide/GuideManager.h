// The tutorial: chains of steps. In each step a figure speaks. A step can also point to a button, which its panel
// names:
//
//   main->guide->bind(buyBtn, {80003});  // in onEnable
//
// Such a step waits until the button can be seen and pressed. It needs no unbind() if the button is hidden or
// destroyed, and does not disturb the player meanwhile. If a button appears after an animation or a reward, name it
// when that is over, so that the tutorial covers nothing.
//
// The player uses the real button, so toggles and buttons that must be held work too. A step ends when its button was
// tapped and the server has granted what that asks for, or when a panel calls checkNext() or passed().
//
// After a refusal, at the next start, and when the player is in the town but the button is elsewhere, the tutorial goes
// back to the last step whose button is shown. For what can't be done twice, the step itself says where to go on once
// it is done: guide::resume_id.
#pragma once
#include "hub/HubPart.h"
#include <map>

class GuidePanel;
struct guide; // a step

class GuideManager : public HubPart {
public:
    enum Dir { UP, DOWN, LEFT, RIGHT }; // side of the button on which the hand is
    struct GuideInfo {
        Ref<Touch> btn;
        Dir dir = UP;
        Vec2 deff;            // moves the hand farther away
        bool noClick = false; // the button is only shown; a tap anywhere continues
    };
    Ref<GuidePanel> overlay;
    bool isGuide() const { return nowGuide; } // a chain is running, or waiting for its button

    void bind(const Ref<Touch>& btn, const std::vector<int>& steps, Vec2 deff = {}, Dir dir = UP, bool noClick = false);
    void unbind(const Ref<Touch>& btn);       // removes it from all steps, if it will be named again later
    void bindFinish(int step, Handler<> act); // called whenever this step ends, unless the player skips it
    // Start and end of the next drag that the hand shows, on the canvas. The step is shown only together with this
    // page.
    void showWay(Node& page, Vec2 from, Vec2 to) { way_ = {Ref<Node>(&page), from, to}; }
    void checkShow(std::string_view trigger); // such as "level:12" or "quest:101" (GuideTables.h)
    void showGuide(int id);                   // replaces the current step
    void checkNext();                         // the current step is done
    void passed(int step);                    // this step is done, if it is the current one
    void skip();                              // ends the whole chain
    void leave(int first);                    // ends the chain that begins with this step; one put off continues
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;
    void onUpdate() override { checkGuide(); }

private:
    enum Phase { Waits, Shows, Asks }; // state of the current step; Asks: its tap has no answer yet
    void showGuide(const ::guide& step);
    void checkGuide(); // called each frame
    bool there() const;
    bool free() const;
    bool answered() const;
    bool reachable(const Touch& btn) const;
    const GuideInfo* button(const ::guide& step) const; // null: it isn't shown
    void cover(bool on);
    void present();
    void presentMovie();
    void point();
    void used(int step); // its button was tapped
    void blackClick();
    void goOn(); // at the next start
    void goBack(int from);
    void finish(); // the chain; one that was put off continues
    void end();
    void remember(int step);
    std::map<int, GuideInfo> btnList;
    std::map<int, Handler<>> finishList;
    const ::guide* nowGuide = nullptr; // null: no chain is running
    Phase phase_ = Waits;
    double astraySince_ = 0; // the player is in the town, but the button elsewhere
    GuideInfo gInfo;
    struct Way {
        Ref<Node> page;
        Vec2 from, to;
    } way_;
};
