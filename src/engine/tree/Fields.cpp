#include "engine/tree/Fields.h"

FieldBase::FieldBase(Component* owner, std::string_view path) : path_(path) { owner->fields_.push_back(this); }

std::string NodeField::pathOf(int i) const {
    std::string path(path_);
    if (i > 0) path.replace(path.find('#'), 1, std::to_string(i));
    return path;
}

void NodeField::make(Node& root) {
    if (count_ == 0) root.at(path_);
    for (int i = 1; i <= count_; ++i)
        root.at(pathOf(i)).number = i;
}

void NodeField::bind(Node& root) {
    for (int i = count_ > 0; i <= count_; ++i) {
        Node& n = root.at(pathOf(i));
        take(n);
        if (hidden_) n.setActive(false);
    }
}
