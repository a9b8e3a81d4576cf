// The automatic run: the server plays the floor, AutoPanel shows it step by step, and AutoReportPanel asks how it goes
// on. FloorRuns holds that together. QuickAutoPanel spends many dice at once without showing the steps.
#pragma once
#include "core/panels/AutoRun.h"
#include "core/panels/CountPicker.h"
#include "data/ItemInfo.h"
#include "dungeons/board/BoardWindows.h"
#include "dungeons/board/LoopMap.h"
#include "dungeons/board/MiniMap.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/Party.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

class AutoPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<LoopMap> map{this, "map"};
    Field<Party> avatarGrid{this, "avatarGrid"};
    Field<EventCard> mapEvent{this, "mapEvent", Hidden};
    Field<Label> title{this, "title"}, floorTxt{this, "floorTxt"};
    Field<Gauge> per{this, "per"};
    Fields<ItemBox> gain{this, "gain#", 10, Hidden};                   // everything won so far
    void show(int position, std::vector<MysteryData::AutoList> steps); // position: the party's cell before the run
    void onCreate() override;
    void onDisable() override;

private:
    void play();
    void met();
    void next();
    void end();
    void gather(const std::string& reward, const std::string& sign = "");
    std::vector<MysteryData::AutoList> steps_;
    std::vector<ItemInfo> gained_;
    int oldPosition = 0;
    size_t autoIndex = 0;
    Around<class MysteryPanel> board_{this};
};

class AutoReportPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> sorry{this, "sorry", Hidden};
    Field<Label> descTxt{this, "descTxt"}, positionTxt{this, "positionTxt"};
    Fields<ItemBox> itemBox{this, "ItemBox#", 10, Hidden};
    Field<Button> okBtn{this, "okBtn", Hidden}, goodBtn{this, "goodBtn", Hidden};
    Field<Button> stopBtn{this, "stopBtn", Hidden}, resetBtn{this, "resetBtn", Hidden},
        continueBtn{this, "continueBtn", Hidden};
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
    void onCreate() override;

private:
    Around<class FloorRuns> runs_{this};
};

// Plays floor after floor, as the player chooses in the reports.
class FloorRuns : public BaseBehaviour {
public:
    Field<AutoRulePanel> autoRulePanel{this, "autoRulePanel", Hidden};
    Field<AutoPanel> autoPanel{this, "autoPanel", Hidden};
    Field<AutoReportPanel> autoReportPanel{this, "autoReportPanel", Hidden};
    bool runs() const { return run.runs(); }
    void begin();         // explains the rules before the first run
    void goOn(int floor); // runs there; the same floor begins anew
    void end();           // a finished floor leads to the next one, and the last one begins anew

private:
    void play();
    void onAutoPlay(const Message& msg);
    void ended();
    AutoRun run{this, {this, &FloorRuns::play}, {this, &FloorRuns::ended}};
    Around<class MysteryPanel> board_{this};
};

class QuickAutoPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, floorTxt{this, "floorTxt"};
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, ruleTxt{this, "ruleTxt"}, holdTxt{this, "holdTxt"};
    Field<CountPicker> picker{this, "picker"};
    Field<Slider> slider{this, "slider"};
    Field<Label> maxTxt{this, "maxTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void show();
    void onCreate() override;

private:
    void drawNumbers();
    void sweep();
    int max_ = 0;
    Around<class MysteryPanel> board_{this};
};
