// News of the last versions of the game, each with a reward for reading it. A page of the street of events.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct release_logs;

class VersionScrollItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    void show(const release_logs* version, const std::vector<int>& taken);
    void onCreate() override;

private:
    Around<class VersionPanel> panel_{this};
    int id_ = 0;
};

class VersionPanel : public BaseBehaviour {
public:
    static constexpr size_t most = 10;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<DynamicScrollView<VersionScrollItem>> list{this, "list"};
    void claim(int version);
    void onEnable() override;

private:
    void onInfo(const Message& msg);
    void show();
    Replies replies{this, {
                              {CMD.ActVersion_getinfo, {this, &VersionPanel::onInfo}, Replies::State},
                          }};
};
