// The list of running researches. It waits at the edge of the sky and slides over the lower stars.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "worldwar/economy/WorldWarEconomyData.h"

class Wow3SciencePanel;

class Wow3ScienceMissionPanel : public BaseBehaviour {
public:
    Field<Node> strip{this, "strip"};
    Field<Node> board{this, "strip/board", Hidden}; // everything but the handle
    Field<Button> showhideBtn{this, "strip/showhideBtn"};
    Field<Sprite> arrow{this, "strip/showhideBtn/arrow"};
    Field<TipSign> tipNum{this, "strip/tipNum", Hidden};
    Fields<Node> item{this, "strip/board/item#", 2, Hidden};
    Fields<Sprite> icon{this, "strip/board/icon#", 2, Hidden};
    Fields<Label> cdTxt{this, "strip/board/cdTxt#", 2, Hidden};
    Fields<Button> accBtn{this, "strip/board/accBtn#", 2, Hidden};
    Field<Label> noneTxt{this, "strip/board/noneTxt", Hidden};
    Field<Moves> moves{this, "strip"};

    bool isTechDone = false; // a research has just ended; the strip stays open while another one runs
    void show();
    void showMovie();
    void hideMovie();
    bool open() const { return open_; }
    void onCreate() override;

private:
    void slide(bool open);
    void rest(bool open);
    void tick();
    void showTimes();
    Around<Wow3SciencePanel> panel_{this};
    std::vector<WorldWarEconomyData::ScienceInfo> infoList_;
    bool open_ = false;
};
