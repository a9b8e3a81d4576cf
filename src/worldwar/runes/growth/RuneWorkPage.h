// The base of the pages that improve runes or break them down: the scene with the chosen runes, and below it the list
// of all runes. Each page decides what it shows of a rune, in which order, and with which rows.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/runes/RuneFace.h"
#include "worldwar/runes/RuneFilter.h"

class RuneBowl : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> bed{this, "bed"}, bubble{this, "bubble", Hidden}; // bubble: marks a possible action
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> upTxt{this, "upTxt"};
    void show(int rune);
    void onCreate() override;

private:
    Around<class RuneBowlPage> page_{this};
    int id_ = 0;
};

class RuneWorkPage : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, nameTxt{this, "nameTxt"};
    Field<HeldTag> topLeftTxt{this, "topLeftTxt"}; // number of enchant stones
    Field<RuneFace> rune{this, "rune"};
    Field<Button> runeBtn{this, "rune"}; // opens the details
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<RuneFilter> otherPanel{this, "filter"};
    Field<Label> emptyTxt{this, "emptyTxt", Hidden};
    Field<Button> emptyBtn{this, "emptyBtn", Hidden}; // leads to the workshop
    Field<Moves> moves{this, ""};

    void open(int rune);    // rune: in view and chosen; 0: the first one
    virtual void refresh(); // after a change of the runes
    void renew();           // after the server has told all of them anew, in an order of its own
    virtual void tap(int rune);
    void onCreate() override;
    void onDisable() override;

protected:
    virtual void showRune(const RuneInfo* rune) = 0; // null: the player has none
    virtual void arrange() const = 0;                // sorts the runes in the model
    virtual bool lists(const RuneInfo&) const { return true; }
    virtual LoopScroll& runes() = 0;
    virtual void lay(std::vector<int> ids) = 0; // fills the list and keeps its scroll position
    const RuneInfo* chosen() const;
    void putFirst(int rune); // then refresh() shows all runes in order behind this one, unless they are filtered
    void doneElsewhere(const char* key); // tells of a success with a rune that the player no longer looks at
    void showChosen();
    void showEmpty(bool none);
    void say(const char* key) { talk->say(tr(key), keeper->overHead(), {.in = .2f, .stay = 1}); }
    int chosen_ = 0;

private:
    std::vector<int> listed() const;
    int first_ = 0; // this rune comes first in the list, unless that is filtered
    void filter();
    void sort();
};

template <class Row> class RuneListPage : public RuneWorkPage {
public:
    Field<LoopScrollView<Row>> list{this, "list"};

protected:
    LoopScroll& runes() override { return *list; }
    void lay(std::vector<int> ids) override { list->update(std::move(ids)); }
};

// The base of the pages for a single rune: all runes lie side by side in bowls.
class RuneBowlPage : public RuneListPage<RuneBowl> {
public:
    virtual void dress(RuneBowl& bowl, const RuneInfo& rune) const = 0;
    void onCreate() override;
};
