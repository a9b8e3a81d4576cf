// Two windows of the magical girls: in one their books are bought, the other tells what a fight has brought.
#pragma once
#include "core/panels/CountPicker.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

// The books of girl 1 are counted by the event itself, those of the others are items.
struct GirlBooks {
    static constexpr int most = 100; // can be bought of each
    static int64_t held(int girl);
    static std::string name(int girl);
    static int64_t price(int girl, int64_t num); // of the next ones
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
    std::map<std::string, int> item; // characters, by their numbers
};

// A character that came back, on its piece of paper.
class TaleWord : public BaseBehaviour {
public:
    Field<Sprite> paper{this, "paper"};
    Field<Label> wordTxt{this, "wordTxt"}, countTxt{this, "countTxt"};
    void show(const std::string& word, int count);
};

class MagicGirlAwardPanel : public BaseBehaviour {
public:
    static constexpr int characters = 4;
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Node> words{this, "words"};
    Fields<TaleWord> word{this, "words/word#", characters, Hidden};
    Field<ItemGrid> itemGrid{this, "itemGrid"};
    Field<Button> againBtn{this, "againBtn"};
    Field<Label> againTxt{this, "againBtn/againTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(const Loot& loot);
    void onCreate() override;

private:
    Around<class MagicGirlPanel> panel_{this};
    Loot loot_;
};
