// The rewards of a chapter of the collection book, by the number of cards in it.
//   main->dungeons->showCollectRewardPanel(chapter);
#pragma once
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/TaskList.h"

class AlbumCard : public BaseBehaviour {
public:
    Field<Node> plate{this, "plate"};
    Field<Animation> hero{this, "hero"};
    void show(const std::string& card); // empty: it isn't in the book yet
};

// What makes a row of the list a strip of the album: places for the cards that are still needed after the strip above,
// and at its end what they bring.
class AlbumStrip : public BaseBehaviour {
public:
    Field<Sprite> strip{this, "strip"}, gleam{this, "gleam", Hidden}, seal{this, "seal", Hidden};
    Fields<AlbumCard> card{this, "cards/card#", 6, Hidden};
    Field<Label> countTxt{this, "countTxt"}, descTxt{this, "descTxt"};
    Field<GiftLine> gifts{this, "gifts"};
    void show(const Task& task, int before, const std::vector<std::string>& cards); // before: in the strips above
};

class CollectRewardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> list{this, "list"};
    void show(int chapter);
};
