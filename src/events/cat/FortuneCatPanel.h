// The lucky cat and its drum. Each knock brings coins and lifts the cat a little; some are free each day, further ones
// cost what the plate below the drum says. The drum hears quick taps.
#pragma once
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/Unfolding.h"

struct ResInfo;

// The cat has reached a new level, and what that has brought.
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
    Field<Button> dagu{this, "dagu"}; // the drum, with the plate below it
    Field<Sprite> drum{this, "dagu/drum"};
    Field<Label> clickTxt{this, "dagu/clickTxt"}, freeTxt{this, "dagu/freeTxt"};
    Field<Sprite> zuan{this, "dagu/zuan", Hidden}; // in which a knock is paid
    Field<Node> hanf1{this, "hanf1"};              // the arm with the stick: it turns around the shoulder
    Field<Sprite> hanf2{this, "hanf2", Hidden};    // where the stick lands
    Field<Sprite> gush{this, "gush", Hidden};      // light that comes with the coins
    Field<Node> boom{this, "boom", Hidden};
    Field<Label> showTxt{this, "boom/showTxt"};

    Field<Label> levelTxt{this, "levelTxt"};
    Field<Gauge> lineBar{this, "lineBar"}; // to the next level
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
        int free = 0; // knocks that are left
        std::string price;
        bool operator==(const Cost&) const = default;
    };
    Cost cost(int ahead = 0) const; // of the next knock; ahead: of one after it
    void tap();
    void knock();
    void strike(float after, int which);
    void send();
    void onKnock(const Message& msg);
    void showCrit(int times);
    void showMood(int mood); // of the cat; after a while it laughs again
    void idle();             // it winks
    void onRest() { showMood(0); }
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActNeko_getinfo, {this, &FortuneCatPanel::onInfo}, Replies::State},
                          }};
    int oldLevel = 0; // 0: nothing was shown yet
    int due_ = 0;     // knocks that the server has not answered
    int quick_ = 0;   // taps in quick succession: the drum rings higher
    double tapped_ = 0;
};
