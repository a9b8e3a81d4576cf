// The wedding of two members of the order. They walk between their friends to an arch of flowers, and the rings appear
// above them.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightData.h"
#include "pieces/forward.h"

class WeddingPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> black{this, ""}; // a tap anywhere closes the panel, but not at once
    Field<Sprite> rays{this, "rays", Hidden}, ring{this, "ring", Hidden};
    Fields<BaseAvatar> guest{this, "guest#", 6, Hidden};
    Fields<BaseAvatar> partner{this, "partner#", 2};
    Field<Label> namesTxt{this, "namesTxt", Hidden}, wordsTxt{this, "wordsTxt", Hidden};
    Field<Node> petals{this, "petals"};
    void show(const KnightData::MarryInfo& couple);
    void onCreate() override;
    void onDisable() override;

private:
    void showGuests(const KnightData::MarryInfo& couple);
    void meet();
    void fall(); // lets one petal fall
    Field<Moves> moves{this, "petals"};
    Pool<Sprite> falling_;
    double since_ = 0; // when it began
};
