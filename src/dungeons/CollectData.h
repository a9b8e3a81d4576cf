// The collection book: which cards the player has handed in.
#pragma once
#include "core/models/BaseData.h"

class CollectData : public BaseData {
public:
    struct CollectInfo { // one collection
        int id = 0;
        std::map<std::string, std::string> list; // its places, from "0", and the cards there
    };
    Property<JsonValue> list{this, "list"};
    std::map<int, CollectInfo> collectList;
    Property<int> collectTip{this, "collectTip"}; // red dot: a card has come that a collection lacks

    void init();                                         // after a reply has filled it
    bool checkHas(int id, std::string_view sysId) const; // whether the card is in that collection
};
