// An item in a scene: without a frame, but with its number. Holding a finger on it explains it.
//   Fields<LooseItem> gift{this, "gift#", 6};          showLoose(gift, row.res);
#pragma once
#include "pieces/ItemBox.h"

class LooseItem : public ItemIcon {
public:
    void show(const ResInfo& res, Number number = WithNumber); // hides the node if the item is unknown
};

size_t showLoose(const Fields<LooseItem>& places, std::string_view resStr); // returns the number of items shown
