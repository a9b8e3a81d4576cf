// The lucky cat and its drum. Each knock on the drum brings coins and experience for the cat. Some knocks are free each
// day; the label below the drum shows the price of further ones. Quick taps are all counted.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "pieces/Unfolding.h"

struct ResInfo;

// Shows the cat's new level and its reward.
class CatLevelUpPanel : public Unfolding {
public:
    Field<Label> upgradeTxt{this, "upgradeTxt"}, tipTxt{this, "tipTxt"}, moneyTxt{this, "moneyTxt"};
    Field<Label> ContinueTxt{this, "ContinueTxt"};
    void show(int level, int64_t amount);

private:
    void open();
};

class FortuneCatPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> ModulartitleTxt{this, "ModulartitleTxt"}, describeTxt{this, "describeTxt"};
    Field<Button> tipBtn{this, "tipBtn"};
    Field<Sprite> mao{this, "mao"};
    Field<Button> dagu{this, "dagu"}; // the drum, with a label below it
    Field<Sprite> drum{this, "dagu/drum"};
    Field<Label> clickTxt{this, "dagu/clickTxt"}, freeTxt{this, "dagu/freeTxt"};
    Field<Sprite> zuan{this, "dagu/zuan", Hidden}; // the currency that pays for a knock
    Field<Node> hanf1{this, "hanf1"};              // the arm with the stick; it turns around the shoulder
    Field<Sprite> hanf2{this, "hanf2", Hidden};    // where the stick lands
    Field<Sprite> gush{this, "gush", Hidden};      // light that comes with the coins
    Field<Node> boom{this, "boom", Hidden};
    Field<Label> showTxt{this, "boom/showTxt"};

    Field<Label> levelTxt{this, "levelTxt"};
    Field<Gauge> lineBar{this, "lineBar"}; // progress to the next level
    Field<Label> currentTxt{this, "currentTxt"}, nowTxt{this, "nowTxt"}, afterTxt{this, "afterTxt"},
        nextTxt{this, "nextTxt"};
    Field<CatLevelUpPanel> levelUpPanel{this, "levelUpPanel", Hidden};

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    Field<Moves> duck_{this, "mao"}, beat_{this, "dagu/drum"}, arm_{this, "hanf1"}, burst_{this, ""};
    void paintAhead();
    void show();
    struct Cost {
        int free = 0; // free knocks left
        std::string price;
        bool operator==(const Cost&) const = default;
    };
    Cost cost(int ahead = 0) const; // price of the next knock; ahead: number of knocks before it
    void tap();
    void knock();
    void strike(float after, int which);
    void send();
    void onKnock(const Message& msg);
    void showCrit(int times);
    void showMood(int mood); // the cat's face; after a while it smiles again
    void idle();             // the cat winks
    void onRest() { showMood(0); }
    Replies replies{this,
        {
            {CMD.ActNeko_getinfo, told(this, &ActivityData::actCat, &FortuneCatPanel::show), Replies::State},
        }};
    int oldLevel = 0; // 0: no level was shown yet
    int due_ = 0;     // knocks that the server has not answered yet
    int quick_ = 0;   // number of quick taps in a row, which raise the pitch of the drum
    double tapped_ = 0;
};
