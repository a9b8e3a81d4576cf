// The newspaper of the war. Each page has one event, with a picture and the best fighters. A reward is cut out as a
// coupon; then the page turns. main->worldSociety->showWow3NewsPanel() opens it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/GiftLine.h"
#include "worldwar/society/WorldWarSocietyData.h"

class NewsHeroItem : public BaseBehaviour { // one of the three best fighters
public:
    Field<Sprite> icon{this, "face/icon"}, medal{this, "medal"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(int place, const std::string& name, int quality);
};

class News6Item : public BaseBehaviour { // a line of the printed ranking
public:
    Field<Label> numTxt6{this, "numTxt6"}, nameTxt6{this, "nameTxt6"}, countryTxt6{this, "countryTxt6"},
        allianceTxt6{this, "allianceTxt6"}, powerTxt6{this, "powerTxt6"};
    void show(const WorldWarSocietyData::News4List* row); // null: an empty line
};

class Wow3News3Item : public BaseBehaviour { // a short notice: a city was taken, and how long it took
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> countryTxt{this, "countryTxt"}, timeTxt{this, "timeTxt"}, descTxt{this, "descTxt"};
    void show(const WorldWarSocietyData::News56List& notice);
};

class Wow3NewsPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> titleTxt{this, "titleTxt"}; // name of the newspaper
    Field<Sprite> titleSp{this, "titleSp"};  // kind of the news
    Field<Label> dayTxt{this, "dayTxt"}, headTxt{this, "headTxt"}, descTxt{this, "descTxt"};

    // The picture: the winner steps out of it, and the loser flies
    Field<Sprite> event{this, "event", Hidden}, flag{this, "flag", Hidden};
    Field<BaseAvatar> winner{this, "winner", Hidden}, comrade{this, "comrade", Hidden};
    Fields<BaseAvatar> beaten{this, "beaten#", 2, Hidden};

    // Below the picture
    Field<Node> news1{this, "news1", Hidden}, news2{this, "news2", Hidden}, news3{this, "news3", Hidden},
        news6{this, "news6", Hidden};
    Field<Label> posTxt{this, "news1/posTxt"};
    Field<Label> noteTxt{this, "noteTxt"}; // present state of the place; only without a coupon
    Fields<NewsHeroItem> power{this, "news2/power#", 3}, hurt{this, "news2/hurt#", 3};
    Field<DynamicScrollView<Wow3News3Item>> news3ScrollView{this, "news3/news3ScrollView"};
    Fields<NewsHeroItem> first{this, "news6/first#", 3};
    Fields<News6Item> news6List{this, "news6/item#", 10};
    Field<Node> noneObj{this, "noneObj", Hidden}; // there are no news

    Field<Sprite> hole{this, "hole", Hidden}; // left behind by the coupon
    Field<Node> resObj{this, "resObj", Hidden};
    Field<Sprite> scissors{this, "scissors", Hidden};
    Field<GiftLine> boxList{this, "resObj/gifts"};
    Field<Button> getBtn{this, "getBtn", Hidden};
    Field<Label> getTxt{this, "getTxt", Hidden};
    Field<Label> pageTxt{this, "pageTxt"};
    Field<Button> corner{this, "corner", Hidden}, okBtn{this, "okBtn", Hidden}; // both turn the page
    Field<Label> okTxt{this, "okTxt"};
    Field<Frames> anims{this, "anims"};

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void onNewsInfo(const Message& msg);
    void onNewInfo(const Message& msg);
    void onPutNews(const Message& msg);
    void askNext(); // for the first unread news
    void skip(int key);
    void show();
    void showNews1();
    void showCity(); // a city has changed hands
    void showRanking();
    void showNotices();
    void showNote(int city);
    void showReward();
    void showCount();
    void showNobody();
    void hideNews();
    void headline(const std::string& text);
    void sentence(const std::string& text);
    void paint(int country, int kind, bool ours);
    void slideIn();
    void printed(); // the text appears, perhaps while the sheet is still moving
    // The winners leave the picture. losers: colour of those who fly out of it, or 0 for nobody.
    void stepOut(const std::string& first, const std::string& second = "", unsigned losers = 0);
    void turnPage();
    void claim();
    void cutOut(const std::string& res);
    void finish(); // marks the page as read
    bool turning() const { return cutting_ || anims->playing(); }
    Replies replies{this, {
                              {CMD.WorldWar_getNewsInfo, {this, &Wow3NewsPanel::onNewsInfo}, Replies::State},
                              {CMD.WorldWar_getNewInfo, {this, &Wow3NewsPanel::onNewInfo}},
                              {CMD.WorldWar_putnew, {this, &Wow3NewsPanel::onPutNews}},
                          }};
    Field<Moves> moves_{this, ""};
    std::vector<int> unread_;            // keys of the news, the oldest first
    WorldWarSocietyData::NewsInfo news_; // the shown page
    double opened_ = 0;
    bool cutting_ = false;
    int shown_ = 0; // key of the shown page; 0: none
    int read_ = 0;  // pages read since the paper was opened, including this one
};
