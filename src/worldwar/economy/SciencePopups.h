// A single science: its effects now and at the next level, the price and the conditions. The window grows out of its
// star, which stands in the eyepiece of a telescope: each level lights a lamp around it. The four sciences that open
// places in troops share a window with a tab for each.
#pragma once
#include "core/lists/Tabs.h"
#include "core/models/BaseData.h"
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "worldwar/economy/Science.h"

class Wow3SciencePanel;

class ScienceEffectItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, numTxt{this, "numTxt"}, maxTxt{this, "maxTxt"}; // the last two: now, next
    Field<Sprite> arrow{this, "arrow"};
};

class Wow3ScienceAllpopupPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Node> infoPanel{this, "infoPanel"};
    Field<Touch> ground{this, "infoPanel"}; // keeps taps from the shade
    Field<Sprite> lens{this, "infoPanel/lens"}, star{this, "infoPanel/star"}, icon{this, "infoPanel/icon"};
    Field<Label> titleTxt{this, "infoPanel/titleTxt"}, levelTxt{this, "infoPanel/levelTxt"},
        descTxt{this, "infoPanel/descTxt"};
    Field<Label> introduceTxt{this, "infoPanel/introduceTxt"}; // stands beside the effects
    Fields<ScienceEffectItem> effecTxt{this, "infoPanel/effecTxt#", 3, Hidden};
    Field<Label> activationTxt{this, "infoPanel/activationTxt"}, maxDescTxt{this, "infoPanel/maxDescTxt"};
    Field<Label> woodTxt{this, "infoPanel/woodTxt"}, ironTxt{this, "infoPanel/ironTxt"},
        stoneTxt{this, "infoPanel/stoneTxt"}, goldTxt{this, "infoPanel/goldTxt"};
    Field<CountdownLabel> timeTxt{this, "infoPanel/timeTxt"};
    Field<Label> conditionTxt{this, "infoPanel/conditionTxt", Hidden};
    Field<Button> okBtn{this, "infoPanel/okBtn"}, quickBtn{this, "infoPanel/quickBtn", Hidden};
    Field<Button> closeBtn{this, "infoPanel/closeBtn"};
    Field<Moves> moves{this, "infoPanel"};

    void showMovie(int id, Vec2 from); // from: the star's place on the canvas
    void hideMovie();                  // shrinks into the star
    void show(int id);
    void redraw() { show(id_); }
    int id() const { return id_; }
    void onCreate() override;

protected:
    bool signs = true, asksGold = true; // signs: "+5%" instead of "5%"; asksGold: confirms levels that cost diamonds

private:
    void showEffects(const Sciences::Rows& science);
    void showCost(const Sciences::Rows& science);
    std::string translateValue(const ScienceEffect& effect) const;
    void begin();
    void onStock(const int&) { redraw(); }
    void follow(Bindings& bind);
    Bindings bindings_{this, [this](auto& bind) { follow(bind); }};
    Around<Wow3SciencePanel> panel_{this};
    int id_ = 0;
    int64_t golds_ = 0;
    Vec2 from_;
};

class Wow3SciencePopupPanel : public Wow3ScienceAllpopupPanel {
public:
    static constexpr int first = 4, many = 4; // ids of the four sciences
    Tabs tabBtn{this, "infoPanel/tabBtn#", {"", "", "", ""}};
    void showMovie(Vec2 from, int id = first);
    void onCreate() override;
};
