// The player chooses an order as a rival or an ally in the land war. Their camps lie beyond a river: the messenger of a
// chosen ally comes over the bridge, and a chosen rival gets a glove thrown before the tent.
//   choicePanel->show(LandWarData::Ally, 4); // for the fifth place
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"

class LandWarChoiceItem : public BaseBehaviour { // the camp of an order
public:
    Field<Button> itself{this, ""};
    Field<Sprite> camp{this, "camp"};           // the stronger the order, the larger
    Field<Sprite> light{this, "light", Hidden}; // it is chosen
    Field<KnightBadge> badge{this, "badge"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}, countTxt{this, "countTxt"}, stateTxt{this, "stateTxt"};
    Field<Toggle> toggle1{this, "toggle1"};
    Field<Sprite> glove{this, "glove", Hidden};
    void show(const LandWarData::UnionList& order);
    void select(bool on);
    const std::string& id() const { return info.id; }
    const std::string& badgeText() const { return info.short_name; }
    void onCreate() override;

private:
    Around<class LandWarChoicePanel> panel_{this};
    LandWarData::UnionList info;
};

class LandWarChoicePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> horizon{this, "horizon"}, reeds{this, "reeds"};
    Field<Label> titleTxt{this, "title"}, descTxt{this, "descTxt"}, descTxt1{this, "descTxt1"};
    Field<Label> callTxt{this, "callTxt"};
    Field<DynamicScrollView<LandWarChoiceItem>> scrollView{this, "scrollView"};
    Field<Animation> keeper{this, "keeper"};
    Field<Node> envoy{this, "envoy", Hidden}; // of the chosen ally
    Field<Sprite> flag{this, "envoy/flag"};
    Field<KnightBadge> badge{this, "envoy/badge"};
    Field<Animation> messenger{this, "envoy/figure"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void show(LandWarData::Relation type, int pos); // pos: the place, from 0
    void choose(const std::string& id);
    bool rivals() const { return type_ == LandWarData::Rival; }
    void onCreate() override;
    void onUpdate() override;

private:
    void confirm();
    void throwGlove(LandWarChoiceItem& to);
    void callEnvoy(const LandWarChoiceItem& from);
    Choice<std::string> chosen_;
    LandWarData::Relation type_ = LandWarData::Rival;
    int _pos = 0;
};
