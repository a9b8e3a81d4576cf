// Opens the chat, for pages that cover the town's own button. A dot shows that there are new messages.
//   Field<ChatButton> chatBtn{this, "chatBtn"};      // needs nothing else
#pragma once
#include "core/popups/TipsManager.h"

class ChatButton : public Button {
public:
    void onCreate() override;

private:
    void light(const int& unread);
    Ref<TipSign> dot_;
};
