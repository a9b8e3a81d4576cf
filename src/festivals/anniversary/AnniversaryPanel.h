// The anniversary: a group photograph that each task completes by one friend. There are three tasks a day. The strip of
// film below leads to the days, and its last picture to the photographer's shop.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/TipsManager.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "festivals/FestivalData.h"
#include "festivals/Purse.h"
#include "festivals/anniversary/PhotoPlace.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/GiftLine.h"

// A task of the day, below the friend that it brings.
class AnniversaryItem : public BaseBehaviour {
public:
    Field<Sprite> gold{this, "gold", Hidden};
    Field<Label> titleTxt{this, "titleTxt"}, countTxt{this, "countTxt"};
    Field<GiftLine> Grid{this, "Grid"};
    Field<Button> exchangeBtn{this, "exchangeBtn", Hidden}, goBtn{this, "goBtn", Hidden};
    Field<Label> alreadyTxt{this, "alreadyTxt", Hidden};
    void show(const ActAnniversaryTask& task);
    void onCreate() override;

private:
    Around<class AnniversaryPanel> anniversaryPanel_{this};
    ActAnniversaryTask task_;
};

// A day on the strip of film.
class AnniversaryDay : public BaseBehaviour {
public:
    enum Look { Taken = 1, Seen, Coming, Shop, Open };
    Field<Button> itself{this, ""};
    Field<Sprite> frame{this, "frame"}, face{this, "face", Hidden};
    Field<Label> numTxt{this, "numTxt"};
    Field<TipSign> tip{this, "tip", Hidden};
    void show(Look look) { frame->set("photoFrame" + std::to_string(look)); }
};

// A good of the shop on its photograph, which is developed once the player can pay.
class PhotographedGood : public ExchangeStand {
public:
    Field<Sprite> photo{this, "photo"};

private:
    void look(State now) override;
};

class AnniversaryPanel : public BaseBehaviour {
public:
    static constexpr int days = 5, each = 3, everybody = days * each, shop = days + 1;
    static constexpr int most = 6; // tasks that have room, if a day has more than "each"
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"}; // tipBtn: explains the event, with its dates
    Field<Label> comeTxt{this, "comeTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Fields<PhotoPlace> friends{this, "friend#", everybody};
    Fields<AnniversaryItem> item{this, "item#", most, Hidden};
    Field<Node> mall{this, "mall", Hidden}; // the shop
    Field<BaseAvatar> photographer{this, "photographer", Hidden};
    Field<Label> talkTxt{this, "talkTxt", Hidden};
    Field<ExchangeRows<PhotographedGood>> Anniversarylist{this, "mall/Anniversarylist"};
    Field<Sprite> print{this, "print", Hidden}; // the finished photograph
    Field<Label> whoTxt{this, "print/whoTxt"}, allTxt{this, "print/allTxt"};
    Field<Sprite> flash{this, "flash", Hidden};

    Fields<AnniversaryDay> day{this, "day#", days};
    Field<AnniversaryDay> mallBtn{this, "mallBtn"};
    Field<Purse> numTxt{this, "mallBtn/coinTxt"};

    void claim(int task, const Node& from);
    void onCreate() override;
    void onEnable() override;

private:
    using Tasks = std::vector<ActAnniversaryTask>;
    void open(int day); // day; 0: today
    void openShop();
    void learnOthers();
    void onDots(const Message& msg);
    void draw();
    void drawPeople();
    void drawFilm();
    void drawHeader();
    void drawPrint();
    Tasks tasksOf(int day) const;
    bool complete(int day) const;
    int come() const;
    bool whole() const; // every friend has come, and no reward waits
    void takePicture();
    void develop();
    std::vector<Exchange> offers();
    void renew();
    Replies replies{this, {{CMD.ActAnniversary_redTip, {this, &AnniversaryPanel::onDots}}}};
    Anew anew{this, [this] { renew(); }};
    int wanted_ = 0, seen_ = 0; // a day, or "shop". wanted_: tapped last; seen_: shown now
    int lastDay_ = 0;           // the last open day
    std::string actId_;
    std::vector<bool> learnt_; // by day: the server has sent its tasks
};
