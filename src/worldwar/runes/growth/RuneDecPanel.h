// Breaking runes down. A great shell eats unwanted runes and gives back enchant stones. A tap throws a rune in, a
// second one takes it back. A crab protects precious runes and lets go only at a second tap.
#pragma once
#include "core/lists/Choice.h"
#include "worldwar/runes/growth/RuneWorkPage.h"

class RuneDecItem : public BaseBehaviour {
public:
    enum State { Lies, Chosen, Guarded, Startled }; // Startled: after the first tap on a guarded rune
    Field<Button> itself{this, ""};
    Field<Sprite> runeBg{this, "runeBg"}, crab{this, "crab", Hidden};
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> runeNameTxt{this, "runeNameTxt"};
    Field<Node> worth{this, "worth"}; // strength and enchants
    Field<Label> runeFightNum{this, "worth/runeFightNum"}, runeFumoValue{this, "worth/runeFumoValue"};
    Field<Sprite> wings{this, "worth/wings"};
    Field<Label> askTxt{this, "askTxt", Hidden};
    void show(int rune);
    void onCreate() override;

private:
    Around<class RuneDecPanel> panel_{this};
    int id_ = 0;
};

class RuneDecPanel : public RuneListPage<RuneDecItem> {
public:
    static constexpr int seen = 7, stones = 5;
    Field<Sprite> lid{this, "lid"}, lip{this, "lip"}, air{this, "air"};
    Fields<RuneFace> heap{this, "heap#", seen, Hidden};
    Fields<Sprite> gem{this, "gem#", stones, Hidden};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Button> btnDec{this, "btnDec"};
    Field<Label> BtnResTxt{this, "btnDec/actTxt"};
    Field<Label> enchant_stoneTxt{this, "btnDec/constTxt"}; // expected enchant stones
    void tap(int rune) override;
    void refresh() override;
    RuneDecItem::State stateOf(const RuneInfo& rune) const;
    void onCreate() override;
    void onEnable() override { chooseAnew(); }

protected:
    void showRune(const RuneInfo* rune) override;
    void arrange() const override {}
    bool lists(const RuneInfo& rune) const override { return !rune.heroid; }

private:
    std::string resID() const;
    void chooseAnew();
    void preview();
    void ask();
    void broken();
    Choice<int> selRuneId{100000};
    int startled_ = 0;    // the rune whose crab is startled
    std::string weighed_; // the runes of the last answer
    int64_t yield_ = 0;   // enchant stones that they yield
};
