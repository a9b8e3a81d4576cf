// The tent of events: a tab for everything that is on, and the page of one of them below. The features hand in their
// pages (hub/Pages.h).
//
//   main->events->showActivityPanel();            // the page that was seen last
//   main->events->showActivityPanel("MealPanel"); // this one
#pragma once
#include "core/panels/DynamicScrollView.h"
#include "core/panels/TipsManager.h"
#include "core/session/Replies.h"
#include "hub/IndexMain.h"

struct EventTab {
    std::string id; // "MealPanel", and with the id of the event "WonderfulPanel/7" when its page has several
    PageTab tab;
    const PageRow* page = nullptr;
};

class EventTabItem : public BaseBehaviour {
public:
    Field<Toggle> itself{this, ""};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    void show(const EventTab& tab);
    const std::string& id() const { return id_; }
    void onCreate() override;

private:
    Around<class ActivityPanel> panel_{this};
    std::string id_;
};

class ActivityPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<DynamicScrollView<EventTabItem>> tabs{this, "tabs"};

    std::deque<PageRow> pages = main->rows().pages();
    void choose(std::string_view tab); // by its id; when there is none it stays at the first one
    const std::string& chosen() const { return chosen_; }
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override;

private:
    std::vector<EventTab> running() const;
    void ask();
    std::vector<Replies::Row> answers();
    void arrange();
    void turnTo(const EventTab& tab);
    Node& pageOf(const PageRow& row);
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    Replies replies{this, answers()};
    std::string chosen_, seen_; // tabs; seen_: whose page is up to date
    Ref<Node> page_;
    bool changed_ = false; // something that the tabs show
};
