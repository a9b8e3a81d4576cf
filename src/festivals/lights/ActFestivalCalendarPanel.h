// The calendar of the festival: a lantern for each day, on a rope for each week. A prayer opens the gift of its day,
// missed days can be opened for diamonds, and five boats bring gifts for the total number of prayers.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "festivals/FestivalAwardPanel.h"
#include "festivals/Purse.h"
#include "festivals/lights/Lights.h"
#include "festivals/lights/Ropes.h"
#include "pieces/forward.h"

// A day with its lantern.
class ActFestivalCalendarItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> dailyLight{this, "dailyLight", Hidden}; // the gift can be claimed
    Field<Sprite> stateSp{this, "stateSp"}, boxSp{this, "boxSp", Hidden};
    Field<Label> dateTxt{this, "dateTxt"};
    Field<Sprite> slip{this, "slip", Hidden};
    Field<Label> prayTxt{this, "slip/prayTxt"};
    Field<Label> signTxt{this, "signTxt", Hidden}; // missed: the gift can be claimed for diamonds
    float size = 1;                                // scale; lanterns are smaller in a month with six weeks
    void show(const std::string& date);
    void open(); // shows that the gift was claimed
    const std::string& date() const { return date_; }
    void onCreate() override;

private:
    Around<class ActFestivalCalendarPanel> calendarPanel_{this};
    std::string date_;
};

class ActFestivalCalendarPanel : public BaseBehaviour {
public:
    static constexpr int cells = 6 * Ropes::days, boats = 5;
    Field<Stage> stage{this, "stage"};
    Field<Lights> lights{this, "lights"};
    Field<Label> titleTxt{this, "titleTxt"}, monthTxt{this, "monthTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Purse> prayTxt{this, "prayTxt"}, exchangeTxt{this, "exchangeTxt"};
    Field<Sprite> ropes{this, "ropes"};
    Fields<Label> weekTxt{this, "weekTxt#", Ropes::days};
    Fields<ActFestivalCalendarItem> item{this, "item#", cells};

    Field<Label> prayNumTxt{this, "prayNumTxt"};
    Field<Gauge> progress{this, "progress"}; // a beam of light on the water
    Fields<Sprite> roundLight{this, "roundLight#", boats, Hidden};
    Fields<Button> boxBtn{this, "boxBtn#", boats};
    Fields<Sprite> gift{this, "boxBtn#/gift", boats}, getedTxt{this, "boxBtn#/getedTxt", boats, Hidden};
    Fields<Label> progressTxt{this, "boxBtn#/progressTxt", boats};
    Fields<BaseAvatar> guest{this, "guest#", 4};

    Field<FestivalAwardPanel> awardPanel{this, "awardPanel", Hidden};
    void show();
    void choose(const std::string& date); // called when this day is tapped
    void onCreate() override;
    void onEnable() override;

private:
    void comeDown();
    void showCounter();
    void chooseBoat(size_t boat);
    void claim(const std::string& date, bool forDiamonds);
    Around<class ActFestivalPanel> festivalPanel_{this};
    std::vector<int> prayNumList_; // prayers needed for each boat
};
