// News of the game's makers, one tab each. They pop up after connecting to a server, and once a day only when the
// player has ticked the box.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/GameSocket.h"

struct NoticeList { // one notice
    std::string title;
    std::string tag; // 1 an update, 2 an event, otherwise an announcement
    std::string content, version;
    int time = 0;
};
BOOST_DESCRIBE_STRUCT(NoticeList, (), (title, tag, content, version, time))

struct NoticeInfo {
    std::vector<NoticeList> list;
    static Sent request();
    static void requestDaily(bool seen); // when they are due today; seen: on this visit of the login screen

    static constexpr const char* popup = "noticePopup"; // preference: the box is ticked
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

using NoticeScrollView = DynamicScrollView<NoticeScrollItem>; // notices under each other; no panel has one now
