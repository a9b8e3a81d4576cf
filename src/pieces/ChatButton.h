// The door to the chat on pages that cover the town's own, with a dot while something new was said.
//   Field<ChatButton> chatBtn{this, "chatBtn"};      // that is all
#pragma once
#include "core/popups/TipsManager.h"

class ChatButton : public Button {
public:
    void onCreate() override;

private:
    void light(const int& unread);
    Ref<TipSign> dot_;
};
