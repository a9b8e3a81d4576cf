// Celebrates a hero's progress: the hero rises into the light, a ribbon names what was reached, and the power and each
// value count up from before. A tap closes it.
//
//   class HeroWakeSuccessPanel : public Cheer { … };
//   success->begin(*before, *now, tr("HeroWakeSuccessPanel.title", now->upgrade_level)); // the hero before and after
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"

// A short celebration on the panel itself, which ends by itself. The celebration must be declared Hidden.
//   cheer(*celebration, {{avatar, Motion::Flash, .8f, 0, .4f}});
void cheer(Celebration& light, Moves::Rows with = {}, std::string_view sound = "levelup");

// Copies of the spent things fly to the target, then `then` is called. The moves are those of the page.
//   offer(*moves, {&item->icon->node()}, avatar->node(), {this, [=, this] { success->show(*before, *now); }});
void offer(Moves& moves, const std::vector<const Node*>& things, Node& to, Handler<> then);

class CheerGain : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, valueTxt{this, "valueTxt"}, moreTxt{this, "moreTxt"};
    Field<Gauge> bar{this, "bar"};
    void show(const std::string& name, int64_t before, int64_t now);
    void grow(); // lets the gained part of the bar grow
    void onUpdate() override;

private:
    float gained_ = 0;
    bool grows_ = false;
};

class Cheer : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // the dark background
    Field<Celebration> celebration{this, "celebration"};
    Field<Sprite> ring{this, "ring"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Node> band{this, "band"};
    Field<Label> titleTxt{this, "band/titleTxt"};
    Field<DynamicCountLabel> cpiTxt{this, "band/cpiTxt"};
    Field<Label> gainTxt{this, "band/gainTxt"}; // the gain in combat power
    Fields<CheerGain> gain{this, "gain#", 4, Hidden};
    Field<Label> defaultTxt{this, "defaultTxt"};
    using Parts = std::vector<Moves::Part>;
    void begin(const HeroInfo& before, const HeroInfo& now, const std::string& title, const Parts& last = {});
    void onCreate() override;

private:
    void light(const Parts& last); // starts sound, rays and rising stars; the parts in last move after the values
    int before_ = 0, now_ = 0;     // combat power
    void count();
};
