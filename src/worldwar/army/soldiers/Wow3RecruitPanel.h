// The heroes of a troop get soldiers. Everybody who eats at a hero's table follows this hero. One kettle serves all,
// with wood, food and iron. The player can limit the choice to the reserve, whose soldiers arrive at once.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "worldwar/army/soldiers/MusterTable.h"
#include "worldwar/army/troops/Wow3RecTipPanel.h"

class Wow3RecruitItem : public MusterTable {
public:
    Field<Label> num1Txt{this, "num1Txt", Hidden};          // soldiers and room, or the soldiers under way
    Field<Label> num2Txt{this, "num2Txt", Hidden};          // chosen number
    Field<CountdownLabel> timeTxt{this, "timeTxt", Hidden}; // when they arrive
    Field<Button> cancelBtn{this, "cancelBtn", Hidden};
};

// The store of one resource, and the part of it that the choice uses.
class MusterStore : public BaseBehaviour {
public:
    Field<Sprite> stock{this, "stock"};
    Field<Sprite> icon{this, "icon"};
    Field<Label> resTxt{this, "resTxt"};
    void show(int64_t taken, int64_t held);
};

class Wow3RecruitPanel : public MusterSheet {
public:
    Fields<Wow3RecruitItem> itemList{this, "item#", 5};
    Field<BaseAvatar> cook{this, "cook"};
    Field<Label> cookTxt{this, "cookTxt"};
    Field<Label> leftTxt{this, "leftTxt"}; // number of soldiers that the stores still allow
    Field<Sprite> steam{this, "steam"};
    Fields<Sprite> hat{this, "hat#", 10, Hidden}; // fly up at the end
    Field<Toggle> checkBox{this, "checkBox"};     // only soldiers of the reserve
    Field<Label> prepareTxt{this, "prepareTxt"};
    Fields<MusterStore> store{this, "store#", 4};   // wood, food, iron, rock
    Field<CountdownLabel> timeTxt{this, "timeTxt"}; // until the last soldiers arrive
    Field<Label> stayTxt{this, "stayTxt"};          // until then the troop stays here
    Field<Button> recruitBtn{this, "recruitBtn"};
    Field<Label> recruitTxt{this, "recruitBtn/Label"};
    Field<Wow3RecTipPanel> tipPanel{this, "tipPanel", Hidden};
    Field<Moves> moves{this, "hats"};
    void onCreate() override;

private:
    MusterTable& item(size_t index) override { return itemList[index]; }
    void begin() override;
    void refresh() override;
    void showItem(size_t index) override;
    void showTotals() override;
    void showResTxt();
    void recruit();
    void cancel(const WorldWarArmyData::Soldiers& entry);
    void OnConscript(const Message& msg);
    void serve(bool prepared); // serves all chosen soldiers
    static void fly(Moves::Rows& rows, const Sprite& hat, Vec2 seat, float side, float late);
    static void run(Moves::Rows& rows, const Sprite& soldier, Vec2 seat, float late);
    void onStock(const int&) { refresh(); }
    Bindings bindings_{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
