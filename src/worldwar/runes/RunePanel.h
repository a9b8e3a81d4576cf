// The runes' main panel: four pages to wear and improve runes, with tabs at the bottom.
//
//   main->worldRunes->showRunePanel(RunePanel::Ecm);
#pragma once
#include "core/session/Replies.h"
#include "hub/Bars.h"
#include "worldwar/runes/RuneMsgPanel.h"

class RuneSetPanel;
class RuneWorkPage;

// The tabs; they lie above the pages and below their windows.
class RuneFramePanel : public BaseBehaviour {
public:
    static constexpr int doors = 4;
    Field<ResBar> res{this, "res"};
    Fields<Sprite> picture{this, "btn#", doors};
    Fields<Button> btn{this, "btn#", doors};
    Fields<Label> btnTxt{this, "btnTxt#", doors};
    Field<Button> returnBtn{this, "returnBtn"};
    void light(int tab);
};

class RunePanel : public BaseBehaviour {
public:
    enum Tab { Set, Ecm, Dev, Dec };
    Field<RuneFramePanel> frame{this, "frame"};
    Field<RuneMsgPanel> runeMsgPanel{this, "runeMsgPanel", Hidden};
    void show(int tab, int rune = 0); // rune: chosen first
    void detail(const RuneInfo& rune) { runeMsgPanel->show(rune); }
    void toWorkshop();
    int tab() const { return panelID; }
    void onCreate() override;

private:
    void onRuneList(const Message& msg);
    void onHeroRunes(const Message& msg);
    void refresh();
    Node& page(int tab);
    Ref<Node> pages_[RuneFramePanel::doors];
    int panelID = Set; // the page
    Replies replies{this, {
                              {CMD.WorldWar_getRuneList, {this, &RunePanel::onRuneList}, Replies::State},
                              {CMD.WorldWar_getHeroRune, {this, &RunePanel::onHeroRunes}, Replies::State},
                          }};
};
