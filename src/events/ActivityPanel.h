// The street of events: a booth for everything that is on. One looks into the chosen one. The features hand in their
// pages (hub/Pages.h).
//
//   main->events->showActivityPanel();            // the booth that was seen last
//   main->events->showActivityPanel("MealPanel"); // this one
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/popups/TipsManager.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"

struct EventTab {
    std::string id; // "MealPanel", and with the id of the event "WonderfulPanel/7" when its page has several
    PageTab tab;
    const PageRow* page = nullptr;
};

// A booth: an awning in the colour of its page, its sign and its name. The chosen one is lit inside.
class EventTabItem : public BaseBehaviour {
public:
    Field<Toggle> itself{this, ""};
    Field<Sprite> stall{this, "stall"}, face{this, "face"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    void show(const EventTab& tab);
    const std::string& id() const { return id_; }
    void onCreate() override;

private:
    Around<class ActivityPanel> panel_{this};
    std::string id_;
};

// What stands above the pages: it lies over them and below their pop-ups.
class EventStreetPanel : public BaseBehaviour {
public:
    static constexpr float height = 240; // of a page that it covers, with the bar above it
    Field<ResBar> res{this, "res"};
    Field<Sprite> awning{this, "awning"};
    Field<DynamicScrollView<EventTabItem>> tabs{this, "tabs"};
    Field<Button> returnBtn{this, "returnBtn"};
    void place(const std::string& chosen,
        bool anew); // anew: another one was chosen, or others are there: it comes to the middle
};

class ActivityPanel : public BaseBehaviour {
public:
    Field<Stage> inside{this, "inside"}; // of the chosen booth, unless its page begins with a scene of its own
    Field<EventStreetPanel> street{this, "street"};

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
    Anew anew{this, [this] { ask(); }};
    std::string wish_, chosen_, seen_; // tabs; seen_: whose page is up to date
    Ref<Node> page_;
    bool changed_ = false; // something that the tabs show
};
