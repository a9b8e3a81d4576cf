// Small things that panels can carry.
#pragma once
#include "core/panels/SceneSingleton.h"
#include "engine/system/Desktop.h"

struct ClipboardTools {
    static void CopyToClipboard(const std::string& input) { setClipboard(input); }
};

// Of several buttons only one is heard at a time: a tap that comes while another is being answered is dropped.
//   btn->onClick = UIEventListenerExtension::guarded({this, &IndexPanel::open});
class UIEventListenerExtension : public SceneSingleton<UIEventListenerExtension> {
public:
    static Handler<> guarded(Handler<> click);

private:
    bool current = false;
};

// A text that ends in "…" where its room ends, as every label does once it has its size.
struct LabelWarp : Label {
    void show(const std::string& str) { set(str); }
};

// The room that the text of a balloon wants: its lines are about equally long.
Vec2 evenly(const Label& text, float widest);
