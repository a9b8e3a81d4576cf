#include "worldwar/runes/Workshop.h"
#include "core/panels/BaseBehaviour.h"
#include "data/CacheData.h"

int Workshop::makingTime(int type) { return Services::Cache->number("wow_rune_time_" + std::to_string(type)); }
int Workshop::hurryMinutes() { return Services::Cache->number("wow_rune_accelerate_time") / 60; }
