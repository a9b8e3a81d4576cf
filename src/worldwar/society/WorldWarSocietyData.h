// Alliances, mail, rankings and targets of the world war.
#pragma once
#include "core/models/BaseData.h"

class WorldWarSocietyData : public BaseData {};
