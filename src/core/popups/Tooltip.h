// The plate with what a thing tells of itself (Touch::tells). There is only one, above everything but toasts.
//   Tooltip::explain(*tipBtn, tr("CallPanel.Show"));
//   itself->tells = [this] { return card_ ? card_->tips_des : ""; };   // a text that changes
#pragma once
#include "core/panels/SceneSingleton.h"

class Tooltip : public SceneSingleton<Tooltip> {
public:
    Field<Node> plate{this, "plate"};
    Field<Label> text{this, "plate/text"};
    static void explain(Touch& thing, std::string text);
    static void show(const Node& at, const std::string& text); // above the node, or below it if there is no room
    static void hide();

private:
    void appear(const Node& at);
};
