// Announces which combos a change of the formation has started or ended, one after the other.
//   main->dungeons->showCollectBattleResultPanel(msg.data()["combo"]);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/system/Json.h"
#include "pieces/forward.h"
#include <deque>

struct combine_skill_info;

// The heroes of a combo and its effect.
class ComboView : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays"}, BG{this, "BG"}, wings{this, "wings"};
    Field<Label> signTxt{this, "signTxt"}, titleTxt{this, "titleTxt"}, effectTxt1{this, "effectTxt1"},
        effectTxt2{this, "effectTxt2"};
    Fields<BaseAvatar> model{this, "model#", 6, Hidden};
    void show(const combine_skill_info& info, bool works);
};

class CollectBattleResultPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<ComboView> effect{this, "effect", Hidden}, uneffect{this, "uneffect", Hidden};
    Field<Moves> moves{this, ""};
    Field<Label> defaultTxt{this, "defaultTxt"};
    Field<Node> celebration{this, "celebration"}; // toasts make way (FreePlace.h)
    void show(Json combos);                       // queued if others are running
    void onCreate() override;

private:
    enum Code { Ended, Nothing, Started };
    struct CollectResultInfo {
        const combine_skill_info* combo;
        bool works; // from now on; false: no longer
    };
    void next();
    void play(const combine_skill_info& info, bool works);
    std::deque<CollectResultInfo> infoList; // that are still to come
};
