// The street of events, with a booth for each running event. Below the booths is the page of the chosen one. The
// features add their pages themselves (hub/Pages.h).
//
//   main->events->showActivityPanel();            // one that has something for the player, or else the last one
//   main->events->showActivityPanel("MealPanel"); // a certain booth
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/popups/TipsManager.h"
#include "core/session/Anew.h"
#include "engine/widgets/Stage.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"

struct EventTab {
    std::string id; // "MealPanel", or "WonderfulPanel/7" with the event's id if the page serves several events
    PageTab tab;
    const PageRow* page = nullptr;
};
// The tabs that exist now, in the order of the street. The one that the player has open stays, even if its last reward
// was claimed.
std::vector<EventTab> eventTabs(const std::deque<PageRow>& pages, std::string_view open = "");

// A booth: an awning in the colour of its page, an icon and a name. The chosen one is lit.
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

// The row of booths. It lies above the pages and below their pop-ups.
class EventStreetPanel : public BaseBehaviour {
public:
    static constexpr float height = 240; // how much of a page it covers at the top, including the resource bar
    Field<ResBar> res{this, "res"};
    Field<Sprite> awning{this, "awning"};
    Field<DynamicScrollView<EventTabItem>> tabs{this, "tabs"};
    Field<Button> returnBtn{this, "returnBtn"};
    void place(const std::string& chosen,
        bool anew); // anew: scroll to the chosen booth, because it or the list of booths has changed
};

class ActivityPanel : public BaseBehaviour {
public:
    Field<Stage> inside{this, "inside"}; // background of the chosen page, unless the page has a scene of its own
    Field<EventStreetPanel> street{this, "street"};

    std::deque<PageRow> pages = main->rows().pages();
    void choose(std::string_view tab); // tab: its id or its page. If there is no such tab, the first one is chosen
    const std::string& chosen() const { return chosen_; }
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override;

private:
    void ask();
    std::vector<Replies::Row> answers();
    void arrange();
    void turnTo(const EventTab& tab);
    Node& pageOf(const PageRow& row);
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    Replies replies{this, answers()};
    Anew anew{this, [this] { ask(); }};
    // Ids of tabs; wish_: requested, maybe not there yet; open_: the player is looking at it; seen_: its page is shown,
    // too.
    std::string wish_, chosen_, open_, seen_;
    Ref<Node> page_;
    bool changed_ = false; // the tabs must be updated
    bool renewed_ = false; // so must the page: its list has come anew
};
