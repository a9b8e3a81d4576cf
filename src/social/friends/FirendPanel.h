// The player's friends, with a blessing and a sparring fight for each, and the blessings that they sent. Further
// windows find new friends, answer requests, and remove friends.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "social/friends/FirendData.h"

// A player in one of the further windows. The list decides which button is shown.
class FirendScrollItem : public BaseBehaviour {
public:
    enum showType { addFirend, agreeFirend, delFirend, princess, black };
    Field<HeroBox> head{this, "head"};
    Field<Button> headBtn{this, "head"}; // opens the player's card
    Field<Label> nameTxt{this, "nameTxt"}, vipTxt{this, "vipTxt"}, fightTxt{this, "fightTxt"}, timeTxt{this, "timeTxt"};
    Field<Button> agreeBtn{this, "agreeBtn", Hidden}, addBtn{this, "addBtn", Hidden}, delBtn{this, "delBtn", Hidden};
    // For panels that let the player choose a friend; they set its onClick.
    Field<Button> selectBtn{this, "selectBtn", Hidden};
    void show(const FirendData::FirendInfo& info, showType type);
    const std::string& uid() const { return uid_; }
    void onCreate() override;

private:
    Around<class FirendPanel> panel_{this};
    std::string uid_;
    showType type_ = addFirend;
};

using FirendScrollView = DynamicScrollView<FirendScrollItem>;

// Players recommended by the server, and a search by name.
class FirendAddPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Input> input{this, "input"};
    Field<Button> searchBtn{this, "searchBtn"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<FirendScrollView> list{this, "list"};
    Field<Button> freshBtn{this, "freshBtn"};
    void show();
    void asked(const std::string& uid); // this player is not recommended any more
    void onCreate() override;

private:
    void refresh();
    void OnSubmit();
    void onRecommend(const Message& msg);
    std::vector<FirendData::FirendInfo> recommended_;
    Around<class FirendPanel> panel_{this};
};

// Requests for friendship.
class FirendAgreePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<LoopScrollView<FirendScrollItem>> list{this, "list"}; // there can be hundreds
    Field<Button> noBtn{this, "noBtn"}, okBtn{this, "okBtn"};
    void show();
    void showList();
    void onCreate() override;
    void onDisable() override;

private:
    Around<class FirendPanel> panel_{this};
};

class FirendDelPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<FirendScrollView> list{this, "list"};
    void show();
    void showList();
};

// Blocked players, whose messages are hidden.
class FirendBlackPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> numTxt{this, "numTxt"};
    Field<FirendScrollView> list{this, "list"};
    void show();
    void showList();
};

// A friend on a branch of the old tree. Who is in the game sits awake in the light of a lamp, others sleep. The branch
// blossoms when they were blessed today.
class FriendOnBranch : public BaseBehaviour {
public:
    Field<Sprite> branch{this, "branch"}, lamp{this, "lamp"};
    Field<Button> seat{this, "seat"}; // opens the player's card
    Field<Animation> figure{this, "seat/figure"};
    Field<Sprite> heart{this, "heart", Hidden}; // a blessing from them waits
    Field<Label> nameTxt{this, "nameTxt"}, vipTxt{this, "vipTxt"}, fightTxt{this, "fightTxt"}, timeTxt{this, "timeTxt"},
        descTxt{this, "descTxt", Hidden};
    Field<Button> fightBtn{this, "fightBtn"}, blessBtn{this, "blessBtn"}, getBtn{this, "getBtn", Hidden};
    void show(const FirendData::FirendInfo& info);
    void show(const FirendData::BlessInfo& info);
    void checkBless(); // disables the button if the friend was already blessed today
    const std::string& uid() const { return uid_; }
    void onCreate() override;
    void onUpdate() override;

private:
    Around<class FirendPanel> panel_{this};
    std::string uid_;
    bool blessed_ = false;
    int looks_ = -1; // of the branch
};

class FirendPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Fields<Sprite> twig{this, "twig#", 8, Hidden}; // branches on which nobody sits
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Toggle> firendBtn{this, "firendBtn"}, blessBtn{this, "blessBtn"}; // tabs: friends, and blessings from them
    Field<TipSign> bTip{this, "blessBtn/bTip", Hidden};
    // countTxt: number of friends. firendTxt: blessings left today.
    Field<Label> countTxt{this, "countTxt"}, firendTxt{this, "firendTxt"};
    Field<DynamicScrollView<FriendOnBranch>> list{this, "list"};
    Field<Button> inviteBtn{this, "inviteBtn"}, addBtn{this, "addBtn"}, delBtn{this, "delBtn"},
        blackBtn{this, "blackBtn"};
    Field<TipSign> fTip{this, "inviteBtn/fTip", Hidden};

    Field<Node> hearts{this, "hearts"}; // hearts rise from a friend who was blessed

    Field<FirendAddPanel> addPanel{this, "addPanel", Hidden};
    Field<FirendAgreePanel> agreePanel{this, "agreePanel", Hidden};
    Field<FirendDelPanel> delPanel{this, "delPanel", Hidden};
    Field<FirendBlackPanel> blackPanel{this, "blackPanel", Hidden};

    bool isFirend() const { return firendBtn->on(); }
    void showList();

    // Called by the rows of the lists. Each answer changes the lists, so the requests are sent one after the other.
    void bless(const std::string& uid);
    void collect(const std::string& uid);
    void add(const std::string& uid);
    void agree(const std::string& uid);
    void remove(const std::string& uid);
    void forgive(const std::string& uid);

    void agreeAll();
    void ignoreAll();
    void showRequests(); // lights their button, unless they are being looked at
    void onCreate() override;
    void onUpdate() override;

private:
    enum class From { Start, Here }; // the scroll position after the list is filled
    void showList(From from);
    void showTwigs();
    void showCounts();
    void onGetInfo(const Message& msg);
    using Friends = std::vector<FirendData::FirendInfo>;
    void joined(const Friends& list);
    void blessed(const std::string& uid, int count);
    FriendOnBranch* rowOf(const std::string& uid) const; // null: not in the list
    void raiseHeart(const FriendOnBranch& row);          // the heart starts at the row's button
    Pool<Sprite> flying_;
    Replies replies{this, {
                              {CMD.Friend_getinfo, {this, &FirendPanel::onGetInfo}, Replies::State},
                              // Somebody sent a request or a blessing, or accepted a request.
                              {CMD.Friend_notify, {this, [this](const Message&) { replies.ask(); }}},
                              {CMD.Friend_agreex, {this, [this](const Message&) { replies.ask(); }}},
                              {CMD.Friend_blessnew, {this, [this](const Message&) { replies.ask(); }}},
                          }};
};
