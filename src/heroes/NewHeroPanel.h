// Pop-ups about new hero cards in the bag, and one about new places in the formation.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/GameSocket.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"

struct hero_collect_info;

// Joins: the card brings a strong new hero. Evolves: with it, a hero of the formation can evolve.
class NewHeroPanel : public BaseBehaviour {
public:
    enum Type { Joins = 1, Evolves = 2 };
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> changeBtn{this, "changeBtn"}, closeBtn{this, "closeBtn"};
    Field<Label> orangeTxt{this, "changeBtn/Label"};
    Field<Label> costTxt{this, "costTxt"};               // says that the card is used up if the hero joins
    void show(const ItemInfo& item, int cpi, Type type); // does nothing while the panel is open for Evolves
    void onCreate() override;

private:
    void change();
    void used(const Message& msg);
    ItemInfo _info;
    bool isheroListHave = false;
};

// The new hero belongs to an incomplete page of the collection book.
class NewCollectHeroPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // a picture of that page
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, cpiTxt{this, "cpiTxt"}, titleTxt{this, "bookTxt"};
    Field<Moves> moves{this, ""};
    Field<Button> changeBtn{this, "changeBtn"}, closeBtn{this, "closeBtn"};
    void show(const ItemInfo& item, int cpi, const hero_collect_info& book);
    void onCreate() override;

private:
    int book_ = 0;
};

class OpenHeroMaxPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> view{this, "view"}; // an empty pedestal
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> smallCloseBtn{this, "smallCloseBtn"}, goBtn{this, "goBtn"};
    void show();
    void onCreate() override;
};
