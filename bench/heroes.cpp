// The cost of a new player's formation, with ten heroes asleep on the bench.
#include "copy.h"
#include "core/panels/PanelList.h"
#include "game.h"
#include "game/FirstTen.h"
#include "heroes/HeroData.h"

int main() {
    MeasuredGame game;
    Process& process = game.process;
    enterHub(process);
    process.frame();
    Services::Data->hero->Init = true;
    PanelList all;
    listFirstTen(all);
    all.rows()[0].open();
    game.run(3);
    if (const char* png = std::getenv("PICTURE")) process.picture().save(png);
    FullCopy copy;
    compare("a frame of those who sleep", [&] { game.frame(); }, copy, 8);

    auto seatAnew = [&] {
        Services::Data->hero->showList.update(1);
        game.frame();
    };
    compare("the one in which somebody comes", seatAnew, copy, 8);
}
