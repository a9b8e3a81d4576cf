// The mail of the world war: a loft of carrier pigeons. It has conversations with players, letters from officers to the
// whole alliance, and letters of the game with gifts. Places in the texts are links.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/post/PlaceLinks.h"
#include <algorithm>

enum class PostKind { Player = 1, Alliance, Game }; // the server's numbers; each kind has a tab

class Wow3EmailPersonaltem : public BaseBehaviour {
public:
    Field<Sprite> hole{this, "hole"}, slip{this, "slip"};
    Field<Sprite> openSign{this, "openSign"}, closeSign{this, "closeSign"}; // read; unread
    Field<Sprite> fileSign{this, "fileSign", Hidden};                       // the letter has gifts
    Field<Label> titleTxt{this, "titleTxt"}, timeTxt{this, "timeTxt"}, contentTtxt{this, "contentTtxt"};
    Field<Button> openBtn{this, "openBtn"};
    void show(const WorldWarSocietyData::MailGetmsgInfo& mail, int type);
    void onCreate() override;

private:
    Around<class Wow3EmailPanel> panel_{this};
    std::string id_;
};

// A text of any length, with links.
class PostTextItem : public BaseBehaviour {
public:
    Field<Label> contentTxt{this, "contentTxt"};
    Field<PlaceLinks> places{this, "contentTxt"};
    void show(const std::string& text);
};

// A letter from an officer or the game.
class Wow3EmailDetailPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Sprite> darkbg3{this, "darkbg3"}, title{this, "title"}; // title: the bird that brought it
    Field<Label> nameTxt{this, "nameTxt"}, timeTxt{this, "timeTxt"};
    Field<DynamicScrollView<PostTextItem>> scrollView{this, "scrollView"};
    Field<Label> Enclosure{this, "Enclosure"};
    Fields<ItemBox> item{this, "item#", 5, Hidden};
    Field<Button> OrangeBtn{this, "OrangeBtn"}, returnBtn{this, "answerBtn"}, closeBtn{this, "closeBtn"};
    void show(const WorldWarSocietyData::MailGetmsgInfo& mail, int type);
    bool taken(const std::string& mail) const { return std::ranges::count(delList, mail); } // its gifts were taken
    void onCreate() override;

private:
    void confirm();
    void showButtons();
    void fit(bool gifts);
    Around<class Wow3EmailPanel> panel_{this};
    WorldWarSocietyData::MailGetmsgInfo _info;
    int _type = 0;
    std::vector<std::string> delList; // letters whose gifts were taken since the mailbox exists
};

class Wow3EmailDialogueItem : public BaseBehaviour {
public:
    Field<Sprite> paper{this, "paper"};
    Field<Label> nameTxt{this, "nameTxt"}, timeTxt{this, "timeTxt"}, dialogueTxt{this, "dialogueTxt"};
    Field<PlaceLinks> places{this, "dialogueTxt"};
    void show(const WorldWarSocietyData::MailGetMsgReplyInfo& line);
};

// The conversation with a player.
class Wow3EmailBoxPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Sprite> bird{this, "bird"};
    Field<Frames> flight{this, "flight", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<DynamicScrollView<Wow3EmailDialogueItem>> list1{this, "list1"};
    Field<Input> inputTxt{this, "inputTxt"};
    Field<Button> replyBtn{this, "replyBtn"}, closeBtn{this, "closeBtn"};
    void show(const WorldWarSocietyData::MailGetmsgInfo& mail);
    void load(); // also loads new messages
    void onCreate() override;
    void onUpdate() override;
    void onDisable() override;

private:
    void onThread(const Message& msg);
    void reply();
    void fly();
    std::string id;
    bool toEnd_ = false; // scrolls to the end as soon as the lines are placed
};

class Wow3EmailPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", "", ""}};
    Field<LoopScrollView<Wow3EmailPersonaltem>> list{this, "list", Hidden};

    // There are no letters
    Field<Sprite> girl{this, "girl", Hidden}, sleeper{this, "girl/sleeper"};
    Field<Label> tipTxt1{this, "tipTxt1", Hidden}, tipTxt2{this, "tipTxt2", Hidden};
    Field<Button> addBtn{this, "addBtn", Hidden}; // opens the alliances

    Field<Button> relationBtn{this, "relationBtn"}, writeBtn{this, "writeBtn"};
    Field<Wow3EmailDetailPanel> emailDetail{this, "emailDetail", Hidden};
    Field<Wow3EmailBoxPanel> emailBox{this, "emailBox", Hidden};

    void show(int players, int alliance, int game); // 1: this tab has unread letters
    void open(const std::string& id);
    void showList();
    void refresh();
    void onCreate() override;

private:
    int type() const { return tabBtn.chosen() + 1; }
    void turn(int tab);
    void onList(const Message& msg);
    void onNew(const Message& msg);
    void showNobody(bool nobody);
    std::vector<WorldWarSocietyData::MailGetmsgInfo> mails_; // those of the chosen tab
    Replies replies{this, {
                              {CMD.WorldWar_getmsgList, {this, &Wow3EmailPanel::onList}, Replies::State,
                                  [this] { return JsonObject{{"type", type()}}; }},
                              {CMD.WorldWar_sendMsg, {this, [this](const Message&) { refresh(); }}},
                              {CMD.WorldWar_msg, {this, &Wow3EmailPanel::onNew}},
                          }};
};
