// Experiments of developers. Each can be hung into a scene to try it again.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"

// A payload that the server sends back as it came.
struct Gou {
    std::string name;
    int age = 0;
};
BOOST_DESCRIBE_STRUCT(Gou, (), (name, age))
struct Player {
    int age = 0;
    std::string name;
    Gou t{"22a", 22};
};
BOOST_DESCRIBE_STRUCT(Player, (), (age, name, t))

// An advertisement of the channel; it has no content.
class ZarboAdPanel : public BaseBehaviour {
public:
    Field<Label> descTxt{this, "descTxt"}, endTimeTxt{this, "endTimeTxt"};
    Field<Button> goBtn{this, "goBtn"}, rewardBtn{this, "rewardBtn"}, closeBtn{this, "closeBtn"};
    int endTime = 0;
};

// A film over the whole screen, played by the phone in one of four modes.
class MovieShow : public BaseBehaviour {
public:
    Field<Texture> movie{this, "movie"};
    Fields<Button> playBtns{this, "playBtn#", 4};
    void onCreate() override;
    void play(int mode);
    void over();
};

// A download that continues when its scene ends.
class TestRole : public BaseBehaviour {
public:
    Field<Texture> texture{this, "texture"};
    void onStart() override;
};

class ShowTexture : public BaseBehaviour {
public:
    Field<Texture> texture{this, "texture"};
    void onStart() override;
};

// A line drawn between two nodes; it follows them.
class TestLine : public BaseBehaviour {
public:
    Ref<Node> source, target;
    Field<Sprite> line{this, "line"};
    void onStart() override;
    void onUpdate() override;

private:
    Vec2 sourcePos, targetPos;
};
