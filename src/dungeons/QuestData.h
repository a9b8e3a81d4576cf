// Quests, how far they are, and the stories of heroes.
#pragma once
#include "core/BaseData.h"

class QuestData : public BaseData {};
