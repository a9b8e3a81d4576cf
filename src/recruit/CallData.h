// Summoning: the free draws that wait and the heroes who are featured.
#pragma once
#include "core/BaseData.h"

class CallData : public BaseData {};
