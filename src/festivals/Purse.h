// Shows how much the player has of a currency or an item. The number updates itself. When it rises, icons fly to it
// from "source", but only after the reward was shown (IndexMain::reveal).
//   Field<Purse> exchangeTxt{this, "exchangeTxt"};
//   exchangeTxt->show("clover");           // id of a currency or an item
//   exchangeTxt->source = &lamp->node();   // empty: no icons fly
#pragma once
#include "core/panels/BaseBehaviour.h"

class Purse : public Label, public Services {
public:
    Ref<const Node> source;
    void show(std::string key);
    void onEnable() override { held_ = -1; } // no icons for what came while it was hidden
    void onUpdate() override;

private:
    std::string key_;
    int64_t held_ = -1;
};
