// The road below the town: the heroes are on their way through a site, and its events wait on it.
#pragma once
#include "core/session/Replies.h"

class AdventrueMovie : public BaseBehaviour {
public:
    void show() {} // the site as it is now

    // To another site: its dialog tells what it asks for, and then says that they go. False: they are too weak for it.
    bool checkEnterMap(int site);
    void sendEnter();

    // What is said in the chat
    void showScreenTxt(const std::string& /*text*/) {} // floats by, and counts towards the red dot
    void showTalkMsg(const std::string& /*text*/) {}   // in the bubble
    void showScreenMsg(const std::string& text) {      // both
        showScreenTxt(text);
        showTalkMsg(text);
    }
    void showTalkMsgHistory() {} // the last lines, after the model has changed

private:
    int asked_ = 0; // a site; 0: none
};
