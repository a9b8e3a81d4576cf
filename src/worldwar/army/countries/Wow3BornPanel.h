// A player without a city in the world war chooses a country here. The map shows all nine; the chosen one rises out of
// it, the player's figure leaps there with the flag, and an inhabitant tells about it.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/countries/WorldPicture.h"
#include "worldwar/army/countries/Wow3MapArea.h"

class Wow3BornPanel : public BaseBehaviour {
public:
    static constexpr int countries = 9;
    Field<Stage> stage{this, "stage"};
    Field<WorldPicture> mapBg{this, "mapBg"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> ReturnBtn{this, "ReturnBtn"};
    Fields<Wow3MapArea> areaList{this, "area#", countries};
    Fields<Label> seaTxt{this, "seaTxt#", 3}, LabelTxt{this, "LabelTxt#", 3};

    Field<Sprite> veil{this, "veil", Hidden}, light{this, "light", Hidden}; // around the chosen country
    Field<Sprite> sinkTex{this, "sinkTex", Hidden},
        selectTex{this, "selectTex", Hidden}; // the country that sinks back, and the one that rises
    Field<Sprite> flag{this, "flag", Hidden}, dust{this, "dust", Hidden};
    Field<BaseAvatar> self{this, "self", Hidden};
    Fields<BaseAvatar> folk{this, "folk#", 3, Hidden}; // inhabitants who welcome the player

    Field<BaseAvatar> local{this, "local", Hidden}; // the one who talks
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt", Hidden}, descTxt{this, "descTxt"};
    Field<Sprite> iconSp{this, "iconSp"}, richSp{this, "richSp"}, waySp{this, "waySp"};
    Field<Label> richTxt{this, "richTxt"}, wayTxt{this, "wayTxt"};
    Field<Button> goBtn{this, "goBtn"};
    Field<Label> goTxt{this, "goBtn/Label"};

    Wow3MapArea* select = nullptr; // null until the server has said which countries have room
    void choose(Wow3MapArea& area);
    void onCreate() override;
    void onEnable() override;

private:
    void onState(const Message& msg);
    void showInfo();
    void speak();
    void rise();
    void sink();
    void leap(Vec2 to);
    void plant();
    void greet();
    void settle();
    void goIn();
    void enter();
    std::map<int, int> stateList; // by country
    Replies replies{this, {{CMD.WorldWar_state, {this, &Wow3BornPanel::onState}, Replies::State}}};
};
