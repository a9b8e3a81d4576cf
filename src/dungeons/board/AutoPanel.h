// The automatic run: the server has played the floor, and AutoPanel shows it step by step, with a report at the end.
// QuickAutoPanel spends many dice at once without showing the steps.
#pragma once
#include "core/panels/CountPicker.h"
#include "data/ItemInfo.h"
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
    void close();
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
