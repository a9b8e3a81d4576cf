// What players write about a hero.
#pragma once
#include "core/BaseData.h"

class BBSData : public BaseData {};
