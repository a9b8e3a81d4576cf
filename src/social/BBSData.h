// What players write about a hero.
#pragma once
#include "core/models/BaseData.h"

class BBSData : public BaseData {};
