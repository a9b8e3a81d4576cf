// What the pages have in common on which runes become better, or stones: the scene with what was chosen, and below it
// all runes. A page says what it shows of a rune, in which order they lie, and in rows of which kind.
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
    Field<Sprite> bed{this, "bed"}, bubble{this, "bubble", Hidden}; // bubble: something can be done with it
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
    Field<HeldTag> topLeftTxt{this, "topLeftTxt"}; // enchant stones
    Field<RuneFace> rune{this, "rune"};
    Field<Button> runeBtn{this, "rune"}; // all about it
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<RuneFilter> otherPanel{this, "filter"};
    Field<Label> emptyTxt{this, "emptyTxt", Hidden};
    Field<Button> emptyBtn{this, "emptyBtn", Hidden}; // to the workshop
    Field<Moves> moves{this, ""};

    void open(int rune);    // shown anew, with this one in view; 0: with the first
    virtual void refresh(); // the runes have changed
    virtual void tap(int rune);
    void onCreate() override;
    void onDisable() override;

protected:
    virtual void showRune(const RuneInfo* rune) = 0; // null: there is none
    virtual void arrange() const = 0;                // sorts the model
    virtual bool lists(const RuneInfo&) const { return true; }
    virtual LoopScroll& runes() = 0;
    virtual void lay(std::vector<int> ids) = 0; // into that list, where what is looked at stays in view
    const RuneInfo* chosen() const;
    void showChosen();
    void showEmpty(bool none);
    void say(const char* key) {
        talk->say(tr(key), keeper->overHead(), {.in = .2f, .stay = 1});
    } // until it has happened
    int chosen_ = 0;

private:
    std::vector<int> listed() const;
    int first_ = 0; // the rune that lies before all others
    void filter();
};

template <class Row> class RuneListPage : public RuneWorkPage {
public:
    Field<LoopScrollView<Row>> list{this, "list"};

protected:
    LoopScroll& runes() override { return *list; }
    void lay(std::vector<int> ids) override { list->update(std::move(ids)); }
};

// Those that work on one rune: all of them lie side by side in bowls.
class RuneBowlPage : public RuneListPage<RuneBowl> {
public:
    virtual void dress(RuneBowl& bowl, const RuneInfo& rune) const = 0;
    void onCreate() override;
};
