// Tabs and their pages. Pages are named by their path in the panel; the first one is shown at the start.
//
//   Tabs tabBtn{this, "tabBtn#", {"formation", "equipment", "fights"}}; // in the panel
//   tabBtn.onChange = {this, &HerosPanel::load};                        // after a tap, with the tab's number from 0
//   tabBtn.choose(2), tabBtn.dot(0, role.formationTip);                 // from code: onChange is not called
//   tabBtn.refused(tab);                                                // the server refused: back to the last tab
//
// Captions are texts like HerosPanel.tabBtn1. A page that is seldom opened can be made when it is first shown:
//   tabBtn.makes<FightsPage>(2);                                        // in onCreate
#pragma once
#include "core/panels/BaseBehaviour.h"

class Tabs : public Fields<Toggle> {
public:
    Tabs(Component* owner, std::string_view path, std::vector<std::string> pages); // pages: "" for a tab without a page
    Handler<int> onChange;
    int chosen() const { return seen_.back(); }
    void choose(int tab);
    void refused(int tab); // does nothing if the player has left the tab meanwhile
    void dot(int tab, int count);
    Node* page(int tab) const { return (*this)[size_t(tab)].page.get(); } // null: no page, or not made yet
    template <class T> void makes(int tab) {
        makers_[size_t(tab)] = [](Node& n) { n.add<T>(); };
        if (tab == chosen()) choose(tab);
    }
    void bind(Node& root) override;

private:
    void show(int tab);
    Component* owner_;
    std::vector<std::string> pages_;
    std::vector<void (*)(Node&)> makers_;
    std::vector<int> seen_{0}; // every tab that was shown, once each; the current one is last
};
