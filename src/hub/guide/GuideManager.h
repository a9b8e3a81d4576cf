// The tutorial: chains of steps. In each step a figure speaks. A step can also point to a button, which its panel
// names:
//
//   main->guide->bind(buyBtn, {80003});  // in onEnable
//
// Such a step waits until the last tap has its answer and the button can be seen and pressed. It needs no unbind() if
// the button is hidden or destroyed, and does not disturb the player meanwhile. If a button appears after an animation
// or a reward, name it when that is over, so that the tutorial covers nothing.
//
// The player uses the real button, so toggles and buttons that must be held work too. A step ends when its button was
// tapped and the server has granted what that asks for, or when a panel calls checkNext() or passed(). After a refusal
// the player is led there again.
//
// Who closed the game goes on at the last step that pointed at something in the town. So does who comes back to the
// town while the tutorial waits for a button elsewhere, as after a lost answer. For what can't be done twice, the step
// itself says where to go on once it is done: guide::resume_id.
#pragma once
#include "hub/HubPart.h"
#include <map>

class GuidePanel;
struct guide; // a step

class GuideManager : public HubPart {
public:
    enum Dir { UP, DOWN, LEFT, RIGHT }; // side of the button on which the hand is
    enum Type { Talk, Tip };            // Tip: points to a button
    struct GuideInfo {
        Ref<Touch> btn;
        Dir dir = UP;
        Vec2 deff;            // moves the hand farther away
        bool noClick = false; // the button is only shown; a tap anywhere continues
    };
    Ref<GuidePanel> overlay;
    bool isGuide = false; // a chain is running, or waiting for its button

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
    void leave(int first); // ends the chain if it would go on at this step: the player has left its feature
    void backInTown();     // the hub calls it when the last window has closed
    bool began() const;    // the player has seen the first step, now or in an earlier session
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;
    void onUpdate() override { checkGuide(); }

private:
    enum Phase { Over, Waits, Shows, Asks }; // state of the current step; Asks: its tap has no answer yet
    void showGuide(const ::guide& step);
    void checkGuide(); // called each frame
    bool free() const;
    bool shown() const;  // the button of the step is seen
    bool inTown() const; // it is there
    bool reachable(const Touch& btn) const;
    const GuideInfo* bound() const;
    void cover(bool on);
    void present();
    void presentMovie();
    void point();
    void used(int step); // its button was tapped
    void answered();
    void blackClick();
    void finish(); // the chain; one that was put off continues
    void end();
    void goOn(); // at the next start
    void goOnAt(int step);
    int left() const; // the step at which it would go on; 0: none
    std::map<int, GuideInfo> btnList;
    std::map<int, Handler<>> finishList;
    const ::guide* nowGuide = nullptr;
    std::vector<const ::guide*> before_; // the steps that have led to it since the server has last granted something
    int putOff_ = 0;                     // the interrupted step, if a new level has started another chain
    Phase phase_ = Over;
    bool seen_ = false;
    Type nowType = Talk;
    GuideInfo gInfo;
    struct Way {
        Ref<Node> page;
        Vec2 from, to;
    } way_;
};
