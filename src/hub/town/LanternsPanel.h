// The events, each of them a paper lantern. Those that end soon or have something for the player burn; the first five
// hang over the town. The last one, giftBtn, opens the sky in which all of them hang.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"

struct MenuRow;

class Lantern : public BaseBehaviour {
public:
    Field<Button> button{this, ""};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    Field<CountdownLabel> timeTxt{this, "timeTxt", Hidden}; // not seen: the lantern writes the time in words

    enum Place { Hung, Great, Small }; // over the town; in the sky, lit and dark
    std::string name;                  // the whole name of the event
    std::string brief;                 // its name over the town; empty: the whole one
    std::string says;                  // what waits
    bool burns() const;                // something waits, or the event ends soon
    int64_t left() const;              // seconds; 0: it has no end
    void hang(Vec2 at, Place place, float side);
    void light(bool on);
    void onUpdate() override;

private:
    void tick(); // writes the time that is left
    Place place_ = Hung;
};

class LanternsPanel : public BaseBehaviour {
public:
    Field<Node> sky{this, "sky", Hidden};
    Field<Label> titleTxt{this, "sky/titleTxt"};
    Field<Node> ground{this, "sky/ground"}; // the roofs, on which the player stands
    Field<Animation> me{this, "sky/ground/me"};
    Field<Button> closeBtn{this, "sky/ground/closeBtn"};
    Field<Node> giftGrid{this, "giftGrid"};
    Field<Button> giftBtn{this, "giftBtn", Hidden};
    Field<Label> countTxt{this, "giftBtn/countTxt"};
    Field<TipSign> foldedTip{this, "giftBtn/tipNum", Hidden}; // something waits behind a lantern that hangs in the sky
    std::vector<Ref<Lantern>> lanterns;                       // of all events, also of those that don't run

    Lantern& add(const MenuRow& row);           // a text "LanternsPanel.giftBtn1" is its short name
    bool leftOpen() const { return leftOpen_; } // the player has gone from the sky to where they are now
    void showOrHideGift();                      // opens and folds the sky
    void fold();                                // at once
    void unfold();                              // the same for opening
    void fit();                                 // hangs up the lanterns of all running events
    void visited(Lantern& one); // it may go out now, but stays over the town, where a finger looks for it again
    void onCreate() override;
    void onUpdate() override;
    void onDisable() override {
        leftOpen_ = open_;
        fold();
    }

private:
    using Lanterns = std::vector<Lantern*>;
    Lanterns running() const; // in the order in which they hang
    void hangOverTown(const Lanterns& all);
    void hangInSky(Lanterns all);
    void measure();
    void wire(float y, float high);
    void lookUp();
    void sink(float by, float seconds); // moves the town down
    bool open_ = false, leftOpen_ = false;
    int wires_ = 0;
    Ref<Lantern> first_; // hangs over the town in any case
    Lanterns hung_;      // over the town, from left to right
    Lanterns sky_;       // as they hang there since the player looked up
    int great_ = 0;      // the number of those that burned then
    Vec2 canvas_;
};
