// The festival of lights. It begins on a jetty across from the lit town. Buttons lead to the prayers, the calendar, the
// gifts and the shop; closing one of these leads back to the jetty.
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

    Field<Node> mainPanel{this, "mainPanel", Hidden}; // hidden until the server has sent the festival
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

    enum Dot { Gift = 1, Calendar = 2, Runs = 4 }; // bits of the role's "act_festival"; Runs lights nothing
    void show();                                   // back to the jetty
    void light(Dot dot, bool on);
    void onCreate() override;
    void onEnable() override;

private:
    void hideAllPanels();
    void draw();
    void open(std::string_view command, GameSocket::SocketCallback then);
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActFestival_getinfo, {this, &ActFestivalPanel::onInfo}, Replies::State},
                          }};
    Handler<> page_; // opens the last page again
    int turn_ = 0;   // counts requests for pages, so that only the last reply opens its page
};
