// The street of events, with goals, rankings, meals and the lucky cat.
#pragma once
#include "core/panels/HoursWatch.h"
#include "hub/HubPart.h"

class ActivityPanel;

class EventsHub : public HubPart {
public:
    PanelSlot<ActivityPanel> activityPanel{this,
        {.name = "ActivityPanel", .bars = {.res = true, .bottom = true}, .resident = true}};

    // Opens the street with the booth of this page, like "MealPanel" or "WonderfulPanel/7". Without a page it opens one
    // that has something for the player, or else the last one.
    void showActivityPanel(std::string_view page = "");
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;

private:
    void joinSession(HubRows& hub);
    int waiting() const;
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void onFirstPay(const Message& msg);
    void onMeal(const Message& msg);
    void onMealInfo(const Message& msg);
    bool servesMeal() const; // one with fixed hours that the player has not eaten yet
    void onWonderInfo(const Message& msg);
    void onRankInfo(const Message& msg);
    void onShare(const Message& msg);
    void updateBox(std::string_view event, Json box);
    void updateBoxes(std::string_view event, Json boxes);
    void updateGoal(std::string_view name, Json now);
    void joinPages(HubRows& hub);
    Field<HoursWatch> meals{this, ""};
    Replies replies{this, {
                              {CMD.ActFirstPay_update, {this, &EventsHub::onFirstPay}},
                              {CMD.ActMeal_new, {this, &EventsHub::onMeal}},
                              {CMD.ActMeal_getinfo, {this, &EventsHub::onMealInfo}},
                              {CMD.ActSplendid_getinfo, {this, &EventsHub::onWonderInfo}},
                              {CMD.ActRank_getinfo, {this, &EventsHub::onRankInfo}},
                              {CMD.ActShare_notify, {this, &EventsHub::onShare}},
                          }};
};
