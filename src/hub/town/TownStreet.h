// Who is about in the town, between the houses.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TownFigure;

class TownStreet : public BaseBehaviour {
public:
    void onCreate() override;

private:
    Template<TownFigure> figure{"figure"};
};
