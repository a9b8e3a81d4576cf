// The map of the world war: its tiles and marks, and the licences to use them.
#pragma once
#include "core/models/BaseData.h"
#include <optional>

class WorldWarData : public BaseData {
public:
    Property<int> license_num{this, "license_num"}, license_expire{this, "license_expire"};

    struct Mark { // that an ally has set on the map
        int x = 0, y = 0, type = 0;
        std::string name;
    };
    std::optional<std::map<std::string, Mark>> markList; // by place, "x|y"; empty until the server has told it
};
BOOST_DESCRIBE_STRUCT(WorldWarData::Mark, (), (x, y, type, name))
