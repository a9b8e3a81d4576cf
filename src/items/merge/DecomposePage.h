// Breaks spare equipment down into materials: everything of some colours, or selected pieces. The player first sees the
// yield and confirms it.
#pragma once
#include "core/session/GameSocket.h"
#include "items/merge/MergyListItem.h"

class DecomposePage : public Chooser {
public:
    Fields<Toggle> colour{this, "colour#", 3};
    Fields<Label> countTxt{this, "colour#/countTxt", 3};
    Field<Button> autoBtn{this, "autoBtn"};
    Field<Label> choiceTxt{this, "choiceTxt"};
    Field<LoopScrollView<MergyListItem>> scroll{this, "scroll"};
    Field<Button> decomposeBtn{this, "decomposeBtn"};
    void show();
    void tap(int id) override;
    void onCreate() override;
    void onEnable() override { show(); }

private:
    enum Way { ByColour, ByChoice };
    void preview(Way way, const std::string& what);
    void ask(Way way, const std::string& what, Json yield);
    void list();
    Around<class NewEquipMergePanel> forge_{this};
    std::vector<ItemPtr> items_;
    Choice<int> chosen_{size_t(-1)};
};
