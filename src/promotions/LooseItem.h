// A thing as it lies in a scene: without a frame, and with its number. A finger held on it tells what it is.
//   Fields<LooseItem> gift{this, "gift#", 6};          showLoose(gift, row.res);
#pragma once
#include "pieces/ItemBox.h"

class LooseItem : public ItemIcon {
public:
    void show(const ResInfo& res, Number number = WithNumber); // hides what there is no such thing of
};

size_t showLoose(const Fields<LooseItem>& places, std::string_view resStr); // how many there are
