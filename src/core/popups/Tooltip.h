// What a thing is, beside the finger that is held on it. There is one, above everything but toasts.
//   Tooltip::explain(*tipBtn, tr("CallPanel.Show"));
#pragma once
#include "core/panels/SceneSingleton.h"

class Tooltip : public SceneSingleton<Tooltip> {
public:
    Field<Node> plate{this, "plate"};
    Field<Label> text{this, "plate/text"};
    static void explain(Button& button, std::string text);     // whenever a finger is held on it
    static void show(const Node& at, const std::string& text); // above it, or below where there is no room
    static void hide();

private:
    void appear();
    Ref<const Node> at_;
};
