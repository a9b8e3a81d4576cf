// Breaking down. The same shell eats the runes that nobody wants and gives back enchant stones: a tap throws one in,
// another one fetches it back. What somebody has worked on is held by a crab, which lets go at the second tap only.
#pragma once
#include "core/lists/Choice.h"
#include "worldwar/runes/growth/RuneWorkPage.h"

class RuneDecItem : public BaseBehaviour {
public:
    enum State { Lies, Chosen, Guarded, Asked };
    Field<Button> itself{this, ""};
    Field<Sprite> runeBg{this, "runeBg"}, wings{this, "wings"}, crab{this, "crab", Hidden};
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> runeNameTxt{this, "runeNameTxt"}, cpiTxt{this, "cpiTxt"}, runeFumoValue{this, "runeFumoValue"},
        askTxt{this, "askTxt"};
    void show(int rune);
    void onCreate() override;

private:
    Around<class RuneDecPanel> panel_{this};
    int id_ = 0;
};

class RuneDecPanel : public RuneWorkPage {
public:
    static constexpr int seen = 7, stones = 5;
    Field<Sprite> lid{this, "lid"}, lip{this, "lip"}, air{this, "air"};
    Fields<RuneFace> heap{this, "heap#", seen, Hidden};
    Fields<Sprite> gem{this, "gem#", stones, Hidden};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Button> btnDec{this, "btnDec"};
    Field<Label> BtnResTxt{this, "btnDec/actTxt"};
    Field<Label> enchant_stoneTxt{this, "btnDec/constTxt"}; // what comes out
    Field<LoopScrollView<RuneDecItem>> list{this, "list"};
    void tap(int rune) override;
    RuneDecItem::State stateOf(const RuneInfo& rune) const;
    void onCreate() override;
    void onEnable() override;

protected:
    void showRune(const RuneInfo* rune) override;
    void arrange() const override {}
    bool lists(const RuneInfo& rune) const override { return !rune.heroid; }
    LoopScroll& runes() override { return *list; }
    void lay(std::vector<int> ids, bool anew) override;

private:
    std::string resID() const;
    void preview();
    void ask();
    void broken();
    Choice<int> selRuneId{100000};
    int asked_ = 0;      // whose crab has been tapped once
    int64_t yield_ = -1; // stones for what is chosen; -1: not known yet
};
