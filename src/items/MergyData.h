// The merge workshop: what waits there, the luck bars of the forge, and the offers of the exchange shop.
#pragma once
#include "core/models/BaseData.h"
#include "data/ItemInfo.h"

class MergyData : public BaseData {
public:
    Property<int> equipTip{this, "equipTip"}, heroTip{this, "heroTip"}; // red dots: there is something to merge

    struct MergyItem { // an offer of the exchange shop
        ItemInfo item_info;
        int status = 0; // above 0: it was taken
        int price = 0;  // merge points
        int id = 0;     // its place, from 1
    };
    Property<int> flush_num{this, "flush_num"}; // so often there were new offers today
    Property<JsonValue> item{this, "item"};
    std::vector<MergyItem> changeList;
    void init(); // after a reply has filled it

    struct Map {                // a luck bar of the forge
        int key = 0, value = 0; // the grade that a full one brings; how full it is
    };
    std::map<std::pair<int, int>, Map> MapList; // by step and type
    void initMapList(Json bars);                // {"2_3": {"key": 5, "value": 30}, …}
    std::vector<std::string> composeInfoList;   // what others have forged
    void initComposeList(Json logs);
};
BOOST_DESCRIBE_STRUCT(MergyData::MergyItem, (), (item_info, status, price))
BOOST_DESCRIBE_STRUCT(MergyData::Map, (), (key, value))
