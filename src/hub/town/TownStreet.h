// The people between the houses of the town.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TownFigure;

class TownStreet : public BaseBehaviour {
public:
    void onCreate() override;

private:
    Template<TownFigure> figure{"figure"};
};
