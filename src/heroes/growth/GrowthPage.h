// Base of the pages on which a hero gets stronger: a scene with the chosen hero, and a row of all heroes in the
// formation. The subclass shows the hero and says which heroes get a red dot.
//
//   class HeroGemPanel : public GrowthPage {
//       void showHero(const HeroInfo& hero) override;   // called when a hero was chosen or has changed
//       bool waits(const HeroInfo& hero) const override; // true: a red dot in the row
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
    Field<Label> nameTxt{this, "nameTxt"}; // with evolution and level
    Field<HeroRow> row{this, "row"};
    Field<Moves> moves{this, ""};
    void onCreate() override;
    void onEnable() override { refresh(); }

protected:
    virtual void showHero(const HeroInfo& hero) = 0;
    virtual bool waits(const HeroInfo&) const { return false; }
    // Shows the current data; the chosen hero stays the same. A hidden page leaves the choice to the one that is seen.
    void refresh() {
        if (isActive()) row->show();
    }
    HeroPtr hero() const { return row->hero(); }
    void showName(const HeroInfo& hero, int level);
    // Spent things fly to the hero, then `then` is called: at once if the player has chosen another hero meanwhile.
    void spend(const HeroInfo& on, const std::vector<const Node*>& things, Node& to, Handler<> then);

private:
    void choose(HeroPtr hero);
    // After a new sign-in all HeroInfo objects are new, even if they look the same.
    Replies heroes_{this, {{CMD.Role_getInfo, {this, [this](const Message&) { refresh(); }}}}};
};
