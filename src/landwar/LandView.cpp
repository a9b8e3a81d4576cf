#include "landwar/LandView.h"
#include "data/CacheData.h"
#include "landwar/LandWarTables.h"

int LandView::count() { return Cache->of<LandWarTables>().UnionWarLandList.Count(); }

void LandView::show(int land) {
    auto* row = Cache->of<LandWarTables>().UnionWarLandList[land];
    icon->set("mine" + std::to_string(land));
    nameTxt->set(row ? row->name : "");
    std::string stars;
    constexpr int most = 6;
    for (int i = 0; row && i < std::min(row->star, most); ++i)
        stars += "★";
    starTxt->set(stars);
}
