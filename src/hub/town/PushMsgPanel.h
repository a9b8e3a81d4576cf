// The marquee: what the server announces runs across the top of the screen, one after the other. In the town it has a
// lane below the buttons, over a window it lies beside the title, or below it where tabs and buttons leave no room; and
// above a title that stands on a ribbon. It is not seen in a fight, nor while something is celebrated.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"
#include <deque>

class PushMsgPanel : public BaseBehaviour {
public:
    struct PushMsg {
        std::string msg;
        std::string menu; // the panel during which it is shown; empty: always
    };
    Field<Node> strip{this, "strip"};
    Field<Label> msgLabel{this, "strip/msgLabel"};

    void onCreate() override {
        strip->clip = true;
        node().depth = 15; // above the windows
    }
    void onUpdate() override { findPlace(); }
    void showMsg(Json json);
    void showMsg(PushMsg msgInfo); // of ten that wait the oldest gives way
    void moveText();               // the next one, unless one is running

private:
    void run(const std::string& text);
    void findPlace();
    const Node* windowOf(const Node& page) const; // null: it belongs to none
    void lieInLane();
    void lieInHeader(const Node& window, const Node& closer); // that button stands at its end
    void lieAboveRibbon(float ribbon);
    std::deque<PushMsg> showList;
    bool isPlaying = false;
    std::string menu_;             // of the one that runs
    const void* beside_ = nullptr; // the closing button in whose header it lies
    double since_ = 0;
};
BOOST_DESCRIBE_STRUCT(PushMsgPanel::PushMsg, (), (msg, menu))
