// What was won lies on a cloth at the foot of the flag, until it flies to where the player keeps it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class BattleLoot : public BaseBehaviour {
public:
    static constexpr size_t most = 6; // things that have room
    Field<Sprite> cloth{this, "cloth"}, light{this, "light"};
    Fields<Sprite> things{this, "thing#", most, Hidden};
    Fields<Label> amounts{this, "thing#/amountTxt", most}, names{this, "thing#/nameTxt", most};
    Field<Moves> moves{this, ""};

    static bool hasRoom(const std::string& reward); // for all of it; else a window tells it better
    void show(const std::string& reward);
    void flyHome(Handler<> gone); // all of it rises; it flies on while the player is already elsewhere

private:
    void drop(Sprite& thing, Vec2 place, float size, float delay);
    std::vector<std::string> entries_; // of the reward text, one for each thing
};
