// Captions and layout files: what a component's widgets say and where a screen wants them different from the flow.
#pragma once
#include "engine/Node.h"
#include <memory>

class Layouts {
public:
    explicit Layouts(Process& process);
    ~Layouts();
    void read(std::string_view json, std::string_view file);            // one object for each class, properties by path
    void dress(Component& made, const std::vector<FieldBase*>& fields); // the captions and the layout of its class
    std::string caption(const Node& n, bool must = true) const;         // what a widget without a text of its own says
    static void pair(Node& parent);                                     // editTxt is the caption of editBtn, expTxt stands on expSp

private:
    void set(Node& n, std::string_view key, const void* json);
    struct Classes;
    Process& process_;
    std::unique_ptr<Classes> classes_;
};

std::string classOf(const Component& c); // its name in the code
