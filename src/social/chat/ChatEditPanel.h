// Settings: which channels the town shows, and whether lines of the faction light the dot on the chat button.
#pragma once
#include "core/panels/BaseBehaviour.h"

class ChatEditPanel : public BaseBehaviour {
public:
    explicit ChatEditPanel(int channels = 4) : checkBox(this, "checkBox#", channels) {}
    Field<Label> title{this, "title"}, defaultTxt{this, "defaultTxt"};
    Fields<Toggle> checkBox; // one for each channel
    Field<Toggle> tipControlBtn{this, "tipControlBtn"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, submitBtn{this, "submitBtn"};
    static std::string channels(); // the chosen channels, like "1,2,4"
    static bool shows(int channel) { return channels().find(std::to_string(channel)) != std::string::npos; }
    void onCreate() override;
    void onEnable() override;

private:
    void submit();
};
