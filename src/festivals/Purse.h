// How much the player has of what an event is paid with. The number follows by itself, and what comes flies in, after
// it was shown elsewhere (IndexMain::beginReveal).
//   Field<Purse> exchangeTxt{this, "exchangeTxt"};
//   exchangeTxt->show("clover");           // a currency or an item
//   exchangeTxt->source = &lamp->node();   // from where it comes; empty: nothing is seen to fly
#pragma once
#include "core/panels/BaseBehaviour.h"

class Purse : public Label, public Services {
public:
    Ref<const Node> source;
    void show(std::string key);
    void onEnable() override { held_ = -1; } // what came while nobody looked doesn't fly
    void onUpdate() override;

private:
    std::string key_;
    int64_t held_ = -1;
};
