// Somebody has grown, and it is a feast: the hero rises into the light, the ribbon says what was reached, one number
// says what it is worth, and each value shows what it was and what came on top. A tap closes it.
//
//   class HeroWakeSuccessPanel : public Cheer { … };
//   success->begin(*before, *now, tr("HeroWakeSuccessPanel.title", now->upgrade_level)); // the hero before and after
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"

// A short one, on the panel itself: light and stars that are gone by themselves. The celebration is declared Hidden.
//   cheer(*celebration, {{avatar, Motion::Flash, .8f, 0, .4f}});
void cheer(Celebration& light, Moves::Rows with = {}, std::string_view sound = "levelup");

// What was spent flies to whom it was for; then something happens. The things themselves stay where they are. The moves
// are those of the page.
//   offer(*moves, {&item->icon->node()}, avatar->node(), {this, [=, this] { success->show(*before, *now); }});
void offer(Moves& moves, const std::vector<const Node*>& things, Node& to, Handler<> then);

class CheerGain : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, valueTxt{this, "valueTxt"}, moreTxt{this, "moreTxt"};
    Field<Gauge> bar{this, "bar"};
    void show(const std::string& name, int64_t before, int64_t now);
    void grow(); // the green end
    void onUpdate() override;

private:
    float gained_ = 0;
    bool grows_ = false;
};

class Cheer : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // all around
    Field<Celebration> celebration{this, "celebration"};
    Field<Sprite> ring{this, "ring"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Node> band{this, "band"};
    Field<Label> titleTxt{this, "band/titleTxt"};
    Field<DynamicCountLabel> cpiTxt{this, "band/cpiTxt"};
    Field<Label> gainTxt{this, "band/gainTxt"}; // the power that came on top
    Fields<CheerGain> gain{this, "gain#", 4, Hidden};
    Field<Label> defaultTxt{this, "defaultTxt"};
    using Parts = std::vector<Moves::Part>;
    void begin(const HeroInfo& before, const HeroInfo& now, const std::string& title, const Parts& last = {});
    void onCreate() override;

private:
    void light(const Parts& last); // the sound, the rays and the rising stars; these parts follow the values
    int before_ = 0, now_ = 0;     // power
    void count();
};
