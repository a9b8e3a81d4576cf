// Which channels the town shows, and whether the faction's words light the dot of the chat.
#pragma once
#include "core/panels/BaseBehaviour.h"

class ChatEditPanel : public BaseBehaviour {
public:
    explicit ChatEditPanel(int channels = 4) : checkBox(this, "checkBox#", channels) {}
    Field<Label> title{this, "title"}, defaultTxt{this, "defaultTxt"};
    Fields<Toggle> checkBox; // by channel
    Field<Toggle> tipControlBtn{this, "tipControlBtn"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, submitBtn{this, "submitBtn"};
    static std::string channels(); // that are chosen: "1,2,4"
    void onCreate() override;
    void onEnable() override;

private:
    void submit();
};
