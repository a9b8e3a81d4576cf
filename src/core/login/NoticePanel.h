// News from the makers of the game, one tab for each. They appear after each connection to a server, or only once a day
// if the player has ticked the box.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/GameSocket.h"

struct NoticeList { // one notice
    std::string title;
    std::string tag;              // 1 an update, 2 an event, otherwise an announcement
    std::string content, version; // version: empty if it tells of none
    int time = 0;
};
BOOST_DESCRIBE_STRUCT(NoticeList, (), (title, tag, content, version, time))

struct NoticeInfo {
    std::vector<NoticeList> list;
    static Sent request();
    static void requestDaily(); // unless the box is ticked and they were requested today

    static constexpr const char* popup = "noticePopup"; // name of the preference that keeps the box
};
BOOST_DESCRIBE_STRUCT(NoticeInfo, (), (list))

class NoticeTab : public BaseBehaviour {
public:
    Field<Toggle> self{this, ""};
    Field<Sprite> descSp{this, "descSp"};
    Field<Label> txt{this, "Animation/txt"};
    NoticeList notice;
};

class NoticeScrollItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, contentTxt{this, "contentTxt"};
    void show(const NoticeList& notice);
};

class NoticePanel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<List> tabGrid{this, "tabGrid"};
    Field<NoticeScrollItem> view{this, "view"};
    Field<Toggle> checkBox{this, "checkBox"};

    void onCreate() override;
    void show(const NoticeInfo& noticeInfo);
    void onBtnClick(const NoticeTab& tab);
    void close();

private:
    void onCheck(bool ticked);
    Template<NoticeTab> tab_{"btn"};
};

using NoticeScrollView = DynamicScrollView<NoticeScrollItem>; // a list of notices; no panel uses it now
