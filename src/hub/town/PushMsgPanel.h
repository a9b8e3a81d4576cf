// The marquee: announcements of the server run across the screen, one after the other. In the town they run through the
// sky, below the upper bar. In a window they are beside the title, or below it if tabs and buttons leave no room, or
// above a title on a ribbon. They are hidden during fights and celebrations.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"
#include <deque>

class PushMsgPanel : public BaseBehaviour {
public:
    struct PushMsg {
        std::string msg;
        std::string menu; // name of the panel in which it is shown; empty: everywhere
    };
    Field<Node> strip{this, "strip"};
    Field<Label> msgLabel{this, "strip/msgLabel"};

    void onCreate() override {
        strip->clip = true;
        node().depth = 15; // above the windows
    }
    void onUpdate() override { findPlace(); }
    void showMsg(Json json);
    void showMsg(PushMsg msgInfo); // at most ten wait; the oldest is dropped
    void moveText();               // starts the next one, unless one is running

private:
    void run(const std::string& text);
    void findPlace();
    bool tellsOf(const std::string& menu) const;  // true if the player is at the place of such a message
    const Node* windowOf(const Node& page) const; // null: the page belongs to no window
    void lieInSky();
    void lieInHeader(const Node& window, const Node& closer); // closer: the closing button, at the end of the header
    void lieAbove(float y);
    std::deque<PushMsg> showList;
    bool isPlaying = false;
    std::string menu_;             // the "menu" of the running message
    const void* beside_ = nullptr; // the closing button beside which it runs
    double since_ = 0;
};
BOOST_DESCRIBE_STRUCT(PushMsgPanel::PushMsg, (), (msg, menu))
