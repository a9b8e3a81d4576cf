#include "core/lists/Tabs.h"
#include "core/popups/TipsManager.h"

Tabs::Tabs(Component* owner, std::string_view path, std::vector<std::string> pages)
    : Fields(owner, path, int(pages.size())), owner_(owner), pages_(std::move(pages)), makers_(pages_.size()) {}

void Tabs::bind(Node& root) {
    Fields::bind(root);
    for (int i = 0; i < int(size()); ++i) {
        Toggle& tab = (*this)[size_t(i)];
        tab.group = true;
        if (auto& path = pages_[size_t(i)]; !path.empty()) tab.page = root.find(path);
        tab.onChange = {owner_, [this, i](bool) {
                            show(i);
                            onChange(i);
                        }};
    }
    choose(0);
}

void Tabs::choose(int tab) {
    show(tab);
    (*this)[size_t(tab)].set(true);
}

void Tabs::show(int tab) {
    std::erase(seen_, tab);
    seen_.push_back(tab);
    Toggle& t = (*this)[size_t(tab)];
    auto make = makers_[size_t(tab)];
    if (t.page || !make) return;
    Node& page = owner_->node().child(pages_[size_t(tab)]);
    page.setActive(false);
    make(page);
    t.page = &page;
    page.setActive(t.on());
}

void Tabs::refused(int tab) {
    if (seen_.size() < 2) return;
    bool shown = tab == chosen();
    std::erase(seen_, tab);
    if (shown) choose(chosen());
}

void Tabs::dot(int tab, int count) { (*this)[size_t(tab)].node().at("tipNum").need<TipSign>().show(count); }
