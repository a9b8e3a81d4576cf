// A text that appears letter by letter, as if somebody were saying it. All of it has its place from the start.
//   Field<Typewriter> says{this, "talkTxt"};                // on a label
//   says->show(event.done_des, {this, &TapPanel::goOn});    // at the end
//   if (says->typing()) return says->finish();              // a tap brings the rest at once
#pragma once
#include "core/panels/BaseBehaviour.h"

class Typewriter : public BaseBehaviour {
public:
    Field<Label> label{this, ""};
    void show(std::string text, Handler<> end = {});
    void finish();
    bool typing() const { return shown_ < text_.size(); }
    void onUpdate() override;

private:
    void write();
    std::string text_;
    size_t shown_ = 0; // bytes
    double since_ = 0;
    int letters_ = 0;
    Handler<> end_;
};
