// Explains a thing while a finger is held on it, and after a tap that does nothing else until the next one. There is
// only one tooltip, above everything but toasts.
//   Tooltip::explain(*tipBtn, tr("CallPanel.Show"));
#pragma once
#include "core/panels/SceneSingleton.h"

class Tooltip : public SceneSingleton<Tooltip> {
public:
    Field<Node> plate{this, "plate"};
    Field<Label> text{this, "plate/text"};
    static void explain(Button& button, std::string text);     // shown whenever a finger touches the button
    static void show(const Node& at, const std::string& text); // above the node, or below it if there is no room
    static void leave(Touch& told);                            // the finger has left this thing
    static void hide();
    void onUpdate() override;

private:
    void appear();
    Ref<const Node> at_;
    Vec2 place_;         // of that node
    double since_ = 0;   // when it was shown, in real time
    bool stays_ = false; // until the next touch
};
