// A text that appears letter by letter, as if somebody were speaking. Its lines are laid out from the start.
//   Field<Typewriter> says{this, "talkTxt"};                // on a label
//   says->show(event.done_des, {this, &TapPanel::goOn});    // called when all is shown
//   if (says->typing()) return says->finish();              // a tap shows the rest at once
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
    size_t shown_ = 0; // bytes of the text
    double since_ = 0;
    int letters_ = 0;
    Handler<> end_;
};
