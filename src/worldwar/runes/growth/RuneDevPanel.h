// Evolving runes. The rune is the core of a pearl, and each step adds a layer. For that a great shell eats runes of the
// same design.
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "core/panels/RankBadge.h"
#include "worldwar/runes/growth/RuneWorkPage.h"

// A copy that can be used.
class RuneDevSelectItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> runeNameTxt{this, "runeNameTxt"}, proTxt{this, "proTxt"};
    void show(int rune);
    int id() const { return id_; }
    void select(bool on) { lightRow(node(), on); }
    void onCreate() override;

private:
    Around<class RuneDevSelPanel> panel_{this};
    int id_ = 0;
};

// The choice of copies, as many as the next step needs. They are destroyed, so the player chooses each; the least
// useful ones come first.
class RuneDevSelPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> btnClose{this, "btnClose"};
    Field<DynamicScrollView<RuneDevSelectItem>> list{this, "list"};
    Field<Label> selectTxt{this, "selectTxt"};
    Field<Button> btnOk{this, "btnOk"};
    Handler<const std::vector<int>&> onChosen;
    void show(const RuneInfo& rune);
    void tap(int rune);
    void onCreate() override;

private:
    void UpdateSelTxt();
    Choice<int> selRuneId{1000};
    size_t needNum = 0;
};

class RuneDevPanel : public RuneBowlPage {
public:
    static constexpr int copies = 4;
    Field<Sprite> lid{this, "lid"}, pearl{this, "pearl"}, lip{this, "lip"}, air{this, "air"};
    Fields<Sprite> bubble{this, "bubble#", copies, Hidden};
    Fields<RuneFace> copy{this, "copy#", copies, Hidden};
    Field<Label> currentEffTxt{this, "currentEffTxt"}, nextEffTxt{this, "nextEffTxt"},
        MaxLevelTxt{this, "MaxLevelTxt", Hidden};
    Field<Button> btnOpt{this, "btnOpt"};
    Field<Label> actTxt{this, "btnOpt/actTxt"}, constTxt{this, "btnOpt/constTxt"};
    Field<RuneDevSelPanel> runeDevSelectPanel{this, "runeDevSelectPanel", Hidden};
    void dress(RuneBowl& bowl, const RuneInfo& rune) const override;
    void onCreate() override;
    void onDisable() override;

protected:
    void showRune(const RuneInfo* rune) override;
    void arrange() const override;

private:
    void evolve(const std::vector<int>& eaten);
    void grow(int id);
};
