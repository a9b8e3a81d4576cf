// What the pages have in common on which a hero grows: the scene with the one who was chosen, and the formation below.
// A page says what it shows of a hero, and who of them waits for it.
//
//   class HeroGemPanel : public GrowthPage {
//       void showHero(const HeroInfo& hero) override;   // chosen, or changed by an answer
//       bool waits(const HeroInfo& hero) const override; // a red dot in the formation
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/HeroRow.h"

class GrowthPage : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Label> nameTxt{this, "nameTxt"}; // name, evolution and level
    Field<HeroRow> row{this, "row"};
    Field<Moves> moves{this, ""};
    void onCreate() override;
    void onEnable() override { refresh(); }

protected:
    virtual void showHero(const HeroInfo& hero) = 0;
    virtual bool waits(const HeroInfo&) const { return false; }
    void refresh() { row->show(); } // as the model is now; the one who was chosen stays so
    HeroPtr hero() const { return row->hero(); }
    // What was spent on somebody flies to them, unless the player has gone on to another one; then something happens.
    void spend(const HeroInfo& on, const std::vector<const Node*>& things, Node& to, Handler<> then);

private:
    void choose(HeroPtr hero);
    // after a new sign-in the heroes are others, even if they look the same
    Replies heroes_{this, {{CMD.Role_getInfo, {this, [this](const Message&) { refresh(); }}}}};
};
