// A battle report of the world war: the winner, the rewards, the losses and the numbers. Each fight has a replay; the
// report can be shared, and leads to its place on the map.
//
//   main->worldArmy->showWow3ReportDetail(id);   // from a link; the list of reports uses lookWow3Report
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/GameSocket.h"
#include "worldwar/army/reports/ReportField.h"

struct hero_info;

// A pennant for each fight, the last fight first.
class ReportTab : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> pennant{this, "pennant"};
    Field<Label> nameTxt{this, "nameTxt"}, wordTxt{this, "wordTxt"};
    void show(const WorldWarArmyData::ReportDetailList& fight, size_t number, int side);
    void light(bool on);

private:
    bool won_ = false;
};

// A reward.
class ReportGain : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> resTxt{this, "resTxt"};
    void show(const std::string& picture, const std::string& text);
};

// The losses of one hero: a bar runs down to the soldiers who are left.
class Wow3ReportHeroItem : public BaseBehaviour {
public:
    Field<Sprite> mod{this, "mod"}, fallen{this, "fallen", Hidden}, risen{this, "risen", Hidden};
    Field<Label> levelTxt{this, "levelTxt"}, hurtTxt{this, "hurtTxt"}, lastTxt{this, "lastTxt"}, allTxt{this, "allTxt"},
        expTxt{this, "expTxt", Hidden};
    Field<Gauge> bar{this, "bar"};
    void show(const WorldWarArmyData::ReportHero& hero, bool own);
    void rise(const std::string& text, bool level); // text: the gained experience; level: a new level is reached
    void drain(float part);                         // part: 0 before the fight, 1 afterwards

private:
    float left_ = 0, wounded_ = 0;
    bool rises_ = false, known_ = false; // known_: the report tells of the hero's soldiers
};
class Wow3ReportFoeItem : public Wow3ReportHeroItem {}; // Mirrored, for the right side.

// All heroes of one side.
class ReportSide : public BaseBehaviour {
public:
    Field<Sprite> major{this, "major"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, allianceTxt{this, "allianceTxt"};
    Field<Gauge> progressSp{this, "progressSp"};
    Field<Label> progressTxt{this, "progressTxt"};
    Fields<Label> LabelTxt{this, "LabelTxt#", 4}; // headings of the columns
    void show(const WorldWarArmyData::ReportTroop& troop);
    void drain(float part);
    virtual std::vector<Wow3ReportHeroItem*> rows() const = 0;

protected:
    virtual void fill(const WorldWarArmyData::ReportTroop& troop, bool own) = 0;

private:
    float left_ = 0;
};
template <class Row> class ReportSideOf : public ReportSide {
public:
    Field<DynamicScrollView<Row>> scrollView{this, "scrollView"};
    std::vector<Wow3ReportHeroItem*> rows() const override {
        auto all = scrollView->rows();
        return {all.begin(), all.end()};
    }

protected:
    void fill(const WorldWarArmyData::ReportTroop& troop, bool own) override { scrollView->fill(troop.list, own); }
};
class Wow3ReportHero : public ReportSideOf<Wow3ReportHeroItem> {}; // the attacker
class Wow3ReportFoe : public ReportSideOf<Wow3ReportFoeItem> {};

class Wow3ReportResultPanel : public BaseBehaviour {
public:
    Field<ReportField> field{this, "field"};
    Field<Button> ground{this, "field/ground"}; // a tap here ends all animations
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<DynamicScrollView<ReportTab>> btnScrollView{this, "btnScrollView"};
    Field<Button> closeBtn{this, "closeBtn"};

    Field<Label> resultTxt{this, "resultTxt"};
    Field<Animation> scout{this, "scout", Hidden}; // comes instead of the paper if there is nothing to tell
    Field<Node> paper{this, "paper"};
    Fields<ReportGain> resItem{this, "paper/resItem#", 7, Hidden}, expItem{this, "paper/expItem#", 2, Hidden};
    Field<Label> noResSign{this, "paper/noResSign", Hidden};
    Field<Wow3ReportHero> heroLeft{this, "paper/heroLeft"};
    Field<Wow3ReportFoe> heroRight{this, "paper/heroRight"};

    Field<Button> playBtn{this, "playBtn"}, shareBtn{this, "shareBtn"}, moveBtn{this, "moveBtn"};
    Field<Node> shareBg{this, "shareBg", Hidden};
    Fields<Button> shareBtns{this, "shareBg/shareBtn#", 3}; // channels of the chat: world, country, alliance

    enum Reader { Own, Guest }; // Guest: the report came as a link and can't be shared
    void show(const WorldWarArmyData::ReportDetail& report, Reader reader);
    std::string landscape() const; // its fights are shown where they took place (HubRows::land)
    void onCreate() override;
    void onUpdate() override;

private:
    std::string sequel(size_t fight) const;
    void choose(size_t fight, ReportField::How how);
    void showGains(const WorldWarArmyData::ReportDetailList& fight);
    void showHeroes(WorldWarArmyData::ReportDetailList fight);
    void drain(float part);
    void replay();
    void share(int channel);
    void goThere();
    WorldWarArmyData::ReportDetail report_;
    size_t fight_ = 0;   // the fight that is shown
    double drains_ = -1; // start of the bars' animation; -1: it is over
    Field<Moves> gains_{this, "resultTxt"};
};
