// Players' comments about a hero. The player can like them and write one.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "social/BBSData.h"

struct hero_info;

// Somebody who holds up what they want to say. The rim of their sign tells the quality of their hero, and the more
// people like it, the larger is the heart in their arms.
class BBSScrollItem : public BaseBehaviour {
public:
    Field<Node> fan{this, "fan"};
    Field<Animation> figure{this, "fan/figure"};
    Field<Button> likeBtn{this, "fan/likeBtn"};
    Field<Sprite> heart{this, "fan/likeBtn/heart"};
    Field<Label> likeTxt{this, "fan/likeBtn/likeTxt"};
    Field<Sprite> sign{this, "sign"}; // golden for one's own
    Field<Label> nameTxt{this, "sign/nameTxt"}, contentTxt{this, "sign/contentTxt"};
    Field<Sprite> bestSign{this, "sign/bestSign", Hidden}, leagueSign{this, "sign/leagueSign", Hidden};
    void show(const BBSData::Msg& comment);
    void onCreate() override;

private:
    enum Side { Left = -1, Right = 1 };
    void stand(Side side); // everybody on the other side than the one before them
    Around<class BBSPanel> panel_{this};
    int id_ = 0;
};

class BBSPanel : public BaseBehaviour {
public:
    enum Tab { Newest, Best };
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> avatar{this, "who/avatar"};
    Field<Label> nameTxt{this, "who/nameTxt"}, descTxt{this, "who/descTxt"};
    Field<Sprite> majorSign{this, "who/majorSign"};
    Field<Button> cardBtn{this, "who/cardBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", ""}};
    Field<LoopScrollView<BBSScrollItem>> list{this, "list"};
    Field<Input> inputTxt{this, "inputTxt"};
    Field<Button> sendBtn{this, "sendBtn"};

    void show(const hero_info& hero, Tab tab = Best);
    void like(int comment);
    void onCreate() override;

private:
    void ask();
    void onComments(const Message& msg, Tab tab);
    void showComments();
    void showRight();
    void onLiked(int hero, int comment);
    void submit();
    const hero_info* info = nullptr;
};
