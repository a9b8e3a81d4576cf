// Explains a thing while a finger is held on it. There is only one tooltip, above everything but toasts.
//   Tooltip::explain(*tipBtn, tr("CallPanel.Show"));
#pragma once
#include "core/panels/SceneSingleton.h"

class Tooltip : public SceneSingleton<Tooltip> {
public:
    Field<Node> plate{this, "plate"};
    Field<Label> text{this, "plate/text"};
    static void explain(Button& button, std::string text);     // shown whenever a finger is held on the button
    static void show(const Node& at, const std::string& text); // above the node, or below it if there is no room
    static void hide();

private:
    void appear();
    Ref<const Node> at_;
};
