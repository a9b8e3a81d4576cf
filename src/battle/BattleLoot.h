// The loot lies on a cloth below the flag, until it flies to where the player keeps it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class BattleLoot : public BaseBehaviour {
public:
    static constexpr size_t most = 6; // number of things that fit
    Field<Sprite> cloth{this, "cloth"}, light{this, "light"};
    Fields<Sprite> things{this, "thing#", most, Hidden};
    Fields<Label> amounts{this, "thing#/amountTxt", most}, names{this, "thing#/nameTxt", most};
    Field<Moves> moves{this, ""};

    static bool hasRoom(const std::string& reward); // false: the reward has too many things and needs a window
    void show(const std::string& reward);
    void flyHome(Handler<> gone); // gone is called when all have risen; they fly on even if the screen changes

private:
    void drop(Sprite& thing, Vec2 place, float size, float delay);
    std::vector<std::string> entries_; // one entry of the reward text for each thing
};
