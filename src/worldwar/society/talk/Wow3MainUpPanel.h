// What was said last in the world war, in all channels, on a wall at the foot of the map. Who spoke stands behind it
// and looks over the land. A tap opens the chat; a place or a report in the words is a tap away.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/DataManager.h"
#include "core/session/Replies.h"
#include "worldwar/society/WorldWarChatData.h"

class Wow3MainChatItem : public BaseBehaviour {
public:
    Field<Sprite> typeSp{this, "typeSp"}; // its channel
    Field<Label> nameTxt{this, "nameTxt"}, msgTxt{this, "msgTxt"};
    Field<Button> itself{this, ""};
    void show(const WorldWarChatMsg& line);
    void run(); // what has no room passes by, again and again
    void onCreate() override;

private:
    void comeBack();
    float over_ = 0; // so much has no room
};

// One of them has room; let go between two, the list goes on to the nearer one.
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
    Field<Animation> guard{this, "guard"}; // whose words are read
    Field<Button> chatBtn{this, "chatBtn"};
    Field<Wow3MainChatScrollView> scroll{this, "scroll"};
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void onSaid(const WorldWarChatMsg&) { news_ = true; }
    void onHistory(const int&) { news_ = true; }
    void fill();
    void look(); // whoever said what is read rises behind the wall
    void calm();
    // while the line was broken somebody may have spoken
    Replies replies{this,
        {{CMD.Role_loginr, {this, [](const Message&) { Data->of<WorldWarChatData>().forget(); }}, Replies::Alive}}};
    bool news_ = false; // however many lines have come, the rows are made once
    Bindings bindings{this, [this](auto& bind) {
                          auto& news = Data->of<WorldWarChatData>();
                          bind(news.said, {this, &Wow3MainUpPanel::onSaid});
                          bind(news.history, {this, &Wow3MainUpPanel::onHistory});
                      }};
};
