// Small helpers for panels.
#pragma once
#include "core/panels/SceneSingleton.h"
#include "engine/system/Desktop.h"

struct ClipboardTools {
    static void CopyToClipboard(const std::string& input) { setClipboard(input); }
};

// Guards several buttons together: a tap is ignored while the handler of another one is still running.
//   btn->onClick = UIEventListenerExtension::guarded({this, &IndexPanel::open});
class UIEventListenerExtension : public SceneSingleton<UIEventListenerExtension> {
public:
    static Handler<> guarded(Handler<> click);

private:
    bool current = false;
};

// A label under its older name. Too long texts end in "…", as in every label.
struct LabelWarp : Label {
    void show(const std::string& str) { set(str); }
};

// The size for a text in a balloon, with lines of about equal length.
Vec2 evenly(const Label& text, float widest);
