// Breaking down. The same shell eats the runes that nobody wants and gives back enchant stones: a tap throws one in,
// another one fetches it back. What is precious is held by a crab, which lets go at the second tap only.
#pragma once
#include "core/lists/Choice.h"
#include "worldwar/runes/growth/RuneWorkPage.h"

class RuneDecItem : public BaseBehaviour {
public:
    enum State { Lies, Chosen, Guarded, Startled }; // Startled: by the first tap on what it guards
    Field<Button> itself{this, ""};
    Field<Sprite> runeBg{this, "runeBg"}, crab{this, "crab", Hidden};
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> runeNameTxt{this, "runeNameTxt"};
    Field<Node> worth{this, "worth"}; // its power and its enchants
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
    Field<Label> enchant_stoneTxt{this, "btnDec/constTxt"}; // what comes out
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
    int startled_ = 0;    // the rune whose crab is
    std::string weighed_; // the runes of which the server has told
    int64_t yield_ = 0;   // that so many stones come out
};
