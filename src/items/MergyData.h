// The merge workshop: red dots, the luck bars of the forge, and the offers of the exchange shop.
#pragma once
#include "core/models/BaseData.h"
#include "data/ItemInfo.h"

class MergyData : public BaseData {
public:
    Property<int> equipTip{this, "equipTip"}, heroTip{this, "heroTip"}; // red dots: something can be merged

    struct MergyItem { // an offer of the exchange shop
        ItemInfo item_info;
        int status = 0; // above 0: already taken
        int price = 0;  // in merge points
        int id = 0;     // position in the shop, from 1
    };
    Property<int> flush_num{this, "flush_num"}; // number of times that the offers were renewed today
    Property<JsonValue> item{this, "item"};
    std::vector<MergyItem> changeList;
    void init(); // call this after a reply has filled item

    struct Map {                // a luck bar of the forge
        int key = 0, value = 0; // key: the grade that a full bar gives; value: how full it is
    };
    std::map<std::pair<int, int>, Map> MapList; // by step and type
    void initMapList(Json bars);                // {"2_3": {"key": 5, "value": 30}, …}
};
BOOST_DESCRIBE_STRUCT(MergyData::MergyItem, (), (item_info, status, price))
BOOST_DESCRIBE_STRUCT(MergyData::Map, (), (key, value))
