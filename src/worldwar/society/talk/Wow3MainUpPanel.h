// The newest chat lines of all channels in the world war, on a wall below the map. The speaker stands behind it. A tap
// opens the chat, or the place or report that is linked.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/DataManager.h"
#include "core/session/Replies.h"
#include "worldwar/society/WorldWarChatData.h"

class Wow3MainChatItem : public BaseBehaviour {
public:
    Field<Sprite> typeSp{this, "typeSp"}; // the channel
    Field<Label> nameTxt{this, "nameTxt"}, msgTxt{this, "msgTxt"};
    Field<Button> itself{this, ""};
    void show(const WorldWarChatMsg& line);
    void run(); // scrolls a long line to its end and back
    void onCreate() override;

private:
    void comeBack();
    float over_ = 0; // width that doesn't fit
};

// Shows one line at a time; after a drag the list moves on to the nearest one.
class Wow3MainChatScrollView : public DynamicScrollView<Wow3MainChatItem> {
public:
    void onDrag(Vec2 at, Vec2 step) override;
    void onRelease(Vec2 at) override;
    void onUpdate() override;

private:
    bool held_ = false;
};

class Wow3MainUpPanel : public BaseBehaviour {
public:
    Field<Animation> guard{this, "guard"}; // the speaker of the shown line
    Field<Button> chatBtn{this, "chatBtn"};
    Field<Wow3MainChatScrollView> scroll{this, "scroll"};
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void onSaid(const WorldWarChatMsg&) { news_ = true; }
    void onHistory(const int&) { news_ = true; }
    void fill();
    void look(); // shows the speaker of this line behind the wall
    void calm();
    // lines may have been missed during the interruption
    Replies replies{this,
        {{CMD.Role_loginr, {this, [](const Message&) { Data->of<WorldWarChatData>().forget(); }}, Replies::Alive}}};
    bool news_ = false; // new lines have come; the rows are updated once a frame
    Bindings bindings{this, [this](auto& bind) {
                          auto& news = Data->of<WorldWarChatData>();
                          bind(news.said, {this, &Wow3MainUpPanel::onSaid});
                          bind(news.history, {this, &Wow3MainUpPanel::onHistory});
                      }};
};
