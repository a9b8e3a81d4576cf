// Breaking down. The same shell eats the runes that nobody wants and gives back enchant stones: a tap throws one in
// from its bowl, another one fetches it back.
#pragma once
#include "core/lists/Choice.h"
#include "worldwar/runes/growth/RuneWorkPage.h"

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
    void tap(int rune) override;
    void dress(RuneBowl& bowl, const RuneInfo& rune) const override;
    void onCreate() override;
    void onEnable() override { selRuneId.clear(); }

protected:
    void showRune(const RuneInfo* rune) override;
    void arrange() const override {}
    bool lists(const RuneInfo& rune) const override { return !rune.heroid; }

private:
    std::string resID() const;
    void preview();
    void ask();
    void broken();
    Choice<int> selRuneId{100000};
    int64_t yield_ = -1; // stones for what is chosen; -1: not known yet
};
