// The festival of lights. One arrives on a jetty full of people, across from the lit town. From here one goes to pray,
// to the calendar, to the gifts and to the shop; each closes back to the jetty.
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "festivals/Purse.h"
#include "festivals/lights/ActFestivalCalendarPanel.h"
#include "festivals/lights/ActFestivalGiftPanel.h"
#include "festivals/lights/ActFestivalPrayinfoPanel.h"

class ActFestivalPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Lights> lights{this, "lights"};
    Fields<BaseAvatar> guest{this, "guest#", 14};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};

    Field<Node> mainPanel{this, "mainPanel", Hidden}; // once the server has told what is celebrated
    Field<Label> timeTxt{this, "mainPanel/timeTxt"}, descTxt{this, "mainPanel/descTxt"};
    Field<Label> girlTxt{this, "mainPanel/girlTxt"};
    Field<Button> calendarBtn{this, "mainPanel/calendarBtn"}, gifBtn{this, "mainPanel/gifBtn"},
        exchangeBtn{this, "mainPanel/exchangeBtn"}, prayBtn{this, "mainPanel/prayBtn"};
    Field<TipSign> calendarTip{this, "mainPanel/calendarBtn/tipNum", Hidden},
        giftTip{this, "mainPanel/gifBtn/tipNum", Hidden};

    Field<ActFestivalCalendarPanel> calendarPanel{this, "calendarPanel", Hidden};
    Field<ActFestivalPrayinfoPanel> prayPanel{this, "prayPanel", Hidden};
    Field<ActFestivalGiftPanel> giftPanel{this, "giftPanel", Hidden};
    Field<ActFestivalShopPanel> shopPanel{this, "shopPanel", Hidden};

    enum Dot { Gift = 1, Calendar = 2 }; // in the role's switch
    void show();                         // the jetty again
    void light(Dot dot, bool on);
    void onCreate() override;
    void onEnable() override;

private:
    void hideAllPanels();
    void draw();
    void open(std::string_view command, Handler<Json> then);
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActFestival_getinfo, {this, &ActFestivalPanel::onInfo}, Replies::State},
                          }};
    Handler<> page_; // opens the one that was asked for last
    int turn_ = 0;   // so often somebody went somewhere: only the last answer opens its page
};
