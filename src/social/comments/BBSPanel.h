// Players' comments about a hero. The player can like them and write one.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/GameSocket.h"
#include "pieces/forward.h"
#include "social/BBSData.h"

struct hero_info;

class BBSScrollItem : public BaseBehaviour {
public:
    Field<Sprite> ownBg{this, "ownBg", Hidden};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, contentTxt{this, "contentTxt"};
    Field<Sprite> bestSign{this, "bestSign", Hidden}, leagueSign{this, "leagueSign", Hidden};
    Field<Button> likeBtn{this, "likeBtn"};
    Field<Sprite> heart{this, "likeBtn/heart"};
    Field<Label> likeTxt{this, "likeBtn/likeTxt"};
    void show(const BBSData::Msg& comment);
    void onCreate() override;

private:
    Around<class BBSPanel> panel_{this};
    int id_ = 0;
};

class BBSPanel : public BaseBehaviour {
public:
    enum Tab { Newest, Best };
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
