// Two windows of the magical girls: one sells their books, the other shows the rewards of a fight.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountPicker.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

struct ResInfo;

// The books that a fight costs. The event counts the books of girl 1; those of the others are items.
struct GirlBooks {
    static constexpr int most = 100; // limit of purchases for each girl
    static int64_t held(int girl);
    static std::string name(int girl);
    static int64_t price(int girl, int64_t num); // total price of the next "num" books
};

class MagicGirlBuyPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> book{this, "book"};
    Field<Label> descTxt{this, "descTxt"};
    Field<CountPicker> picker{this, "picker"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(int girl);
    void onCreate() override;

private:
    void showPrice();
    Around<class MagicGirlPanel> panel_{this};
    int girl_ = 0;
};

struct Loot {
    int girl = 0;
    bool ten = false;
    std::vector<std::string> res;    // reward texts
    std::map<std::string, int> item; // by number: how many of each character were won
};

// A character that was won back, on a piece of paper.
class TaleWord : public BaseBehaviour {
public:
    Field<Sprite> paper{this, "paper"};
    Field<Label> wordTxt{this, "wordTxt"}, countTxt{this, "countTxt"};
    void show(const std::string& word, int count);
};

class LootItem : public BaseBehaviour {
public:
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const ResInfo& res);
};

class MagicGirlAwardPanel : public BaseBehaviour {
public:
    static constexpr int characters = 4;
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Node> words{this, "words"};
    Fields<TaleWord> word{this, "words/word#", characters, Hidden};
    Field<DynamicScrollView<LootItem>> itemGrid{this, "itemGrid"};
    Field<Button> againBtn{this, "againBtn"};
    Field<Label> againTxt{this, "againBtn/againTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(const Loot& loot);
    void onCreate() override;

private:
    Around<class MagicGirlPanel> panel_{this};
    Loot loot_;
};
