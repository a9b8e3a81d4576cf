// The smaller windows of the ladder: what an evening has brought, the rewards of a division, the ranking of the group,
// and the log of fights.
#pragma once
#include "arena/FightLog.h"
#include "arena/ladder/LadderData.h"
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/popups/Celebration.h"
#include "pieces/rows/RankItem.h"
#include "pieces/rows/RankRewardItem.h"

// The player has risen to another division, or fallen.
class ArenaResultPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Sprite> crest{this, "crest"}, loseFace{this, "loseFace", Hidden};
    Field<Label> winSign{this, "winSign"}, msgTxt{this, "msgTxt"};
    void show(); // nothing when they stayed
    void onCreate() override;
};

// What the places of a division bring each evening, and the claim of what the last one has brought.
class AwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<DynamicScrollView<RankRewardItem>> list{this, "list"};
    Field<ClaimButton> okBtn{this, "okBtn"};
    void show(int type); // 1: the ladder, so far the only one
    void onCreate() override;

private:
    void claim();
};

class RankListScrollItem : public RankItem {
public:
    Field<Label> levelTxt{this, "levelTxt"}, winTxt{this, "winTxt"};
    void show(const LadderData::RankMember& member, int place);
};

class RankListPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<DynamicScrollView<RankListScrollItem>> list{this, "list"};
    void show();
};

class ArenaReplayListPanel : public FightLog { // asks for its fights whenever it is shown
public:
    ArenaReplayListPanel() : FightLog(CMD.Ladder_getFightList) {}

protected:
    const Fights& read(Json list) override;
};
