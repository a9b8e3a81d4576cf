// An older story that plays by itself: a stone falls from the sky, people trip over it, and in the end it walks away.
//   CGPanel1& tale = …; tale.show({this, &Panel::goOn});      // called once, at the end or when the player skips it
#pragma once
#include "adventure/story/Film.h"
#include "core/panels/Typewriter.h"
#include "pieces/people/MovieAvatar.h"
#include <deque>

class CGPanel1 : public BaseBehaviour {
public:
    Field<Sprite> earthBg{this, "earthBg", Hidden}, earthBg2{this, "earthBg2", Hidden}, map{this, "map", Hidden};
    Field<Node> road{this, "road"}; // where the stone is
    Field<Sprite> star{this, "star", Hidden}, yunshi{this, "yunshi", Hidden}, chongjibo{this, "road/chongjibo", Hidden};
    Field<Sprite> stoneLight{this, "road/stoneLight", Hidden}, stone{this, "road/stone", Hidden},
        hit{this, "road/hit", Hidden};
    Field<Node> people{this, "road/people"};
    Field<Typewriter> showTxt{this, "showTxt"};
    Field<Button> testBtn{this, "testBtn", Hidden}; // skips the rest
    void show(Handler<> callback);
    void onCreate() override;
    void onStart() override;
    void onDisable() override { clear(); }

private:
    using Next = Handler<>;
    using Cue = std::function<void(Next)>;
    void next(); // starts the next cue; each cue calls this when it is over
    void tell(const char* key);
    void showTalk();
    void clear();
    void showHide();
    MovieAvatar& creatHeros(const std::string& model);
    void crowd(const std::string& last);
    void heavens();
    void runner(const char* model, BaseAvatar::Face face, const char* says, bool left);
    void striker();
    void talk();
    void farewell();
    void run(std::initializer_list<Cue> cues) { script_.insert(script_.end(), cues); }
    Cue says(const char* who, const char* key, bool left, float delay = 0);
    MovieAvatar& who(std::string_view model);
    std::deque<Cue> script_;
    std::deque<std::string> textList;
    std::vector<Ref<MovieAvatar>> heroList;
    Handler<> _callBack;
    Field<Moves> moves_{this, ""};
    Template<MovieAvatar> figure_{"figure"};
};
