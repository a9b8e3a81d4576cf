// What was said in each chat channel, and the red packets.
#pragma once
#include "core/BaseData.h"

class ChatData : public BaseData {};
