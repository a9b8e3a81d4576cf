// Lets the player choose one of several words: a button shows the chosen one and opens the list of all beside it. A tap
// next to the list closes it.
//   Field<DropDown> kindBtn{this, "filters/kindBtn"};
//   kindBtn->onChange = {this, &HeroShowListPanel::refresh};            // only after a tap, not after choose()
//   kindBtn->fill({tr("Kind.all"), tr("Kind.sword"), tr("Kind.bow")});  // the first one is chosen
//   if (kindBtn->chosen() == 2) …                                       // counted from 0
#pragma once
#include "core/lists/DynamicScrollView.h"

class DropDownItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Label> descTxt{this, "descTxt"}; // full width: the words may be a sentence
    void show(const std::string& word) { descTxt->set(word); }
};

// The open list, above everything else.
class DropDownPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<DynamicScrollView<DropDownItem>> list{this, "list"};
    void show(const Node& below, const std::vector<std::string>& words, int chosen, Handler<int> choose);
    void onCreate() override;

private:
    void close() { node().destroy(); }
};

class DropDown : public Button {
public:
    Handler<> onChange;
    void fill(std::vector<std::string> words, int chosen = 0);
    void choose(int word);
    int chosen() const { return chosen_; } // -1: there is nothing to choose from
    void onCreate() override;

private:
    void open();
    void take(int word);
    std::vector<std::string> words_;
    int chosen_ = -1;
};
