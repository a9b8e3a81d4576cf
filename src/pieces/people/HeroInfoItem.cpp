#include "pieces/people/HeroInfoItem.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"

void HeroInfoItem::onCreate() {
    con->onClick = {this, [this] {
                        if (info) main->heroes->showCardPanel(*info);
                    }};
}
