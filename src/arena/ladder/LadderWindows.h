// The smaller windows of the ladder: result of the evening, rewards of a division, ranking of the group, and log of
// fights.
#pragma once
#include "arena/FightLog.h"
#include "arena/ladder/LadderData.h"
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/popups/Celebration.h"
#include "pieces/rows/RankItem.h"
#include "pieces/rows/RankRewards.h"

// Announces that the player has moved to another division.
class ArenaResultPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Sprite> crest{this, "crest"}, loseFace{this, "loseFace", Hidden};
    Field<Label> winSign{this, "winSign"}, msgTxt{this, "msgTxt"};
    void show(); // does nothing if the division is the same
    void onCreate() override;
};

// The evening rewards for each place of a division, with a button to claim the last one.
class AwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<RankRewards> list{this, "list"};
    Field<ClaimButton> okBtn{this, "okBtn"};
    void show(int type); // 1: the ladder; there is no other type yet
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
    void show(const std::vector<LadderData::RankMember>& members);
};

class ArenaReplayListPanel : public FightLog { // requests the fights whenever it is shown
public:
    ArenaReplayListPanel() : FightLog(CMD.Ladder_getFightList) {}
};
