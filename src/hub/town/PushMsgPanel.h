// The marquee: announcements of the server run through a strip near the upper edge, one after the other. They wait
// whenever pop-ups do.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"
#include <deque>
#include <optional>

class PushMsgPanel : public BaseBehaviour {
public:
    struct PushMsg {
        std::string msg;
        std::string menu; // name of the panel in which it is shown; empty: everywhere
    };
    Field<Node> strip{this, "strip"};
    Field<Label> msgLabel{this, "strip/msgLabel"};

    void onCreate() override;
    void onUpdate() override;
    void showMsg(Json json);
    void showMsg(PushMsg msgInfo); // at most ten wait; the oldest is dropped
    void moveText();               // starts the next one, unless one is running

private:
    void run(const std::string& text);
    void findPlace(std::optional<Vec2> now = {});
    void giveWay() {
        if (isPlaying) findPlace(strip->pos() + strip->shift);
    }
    bool tellsOf(const std::string& menu) const; // true if the player is at the place of such a message
    std::deque<PushMsg> showList;
    bool isPlaying = false;
    std::string menu_; // the "menu" of the running message
};
BOOST_DESCRIBE_STRUCT(PushMsgPanel::PushMsg, (), (msg, menu))
