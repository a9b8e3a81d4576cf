// Festivals, the anniversary, the gold sign and the magical girls.
#pragma once
#include "core/models/BaseData.h"

class FestivalData : public BaseData {};
