// The road below the town, seen whenever the town is: the heroes walk through their site, monsters run into them and
// leave things behind, and a bar runs to the next of the site's three events. Places count from the middle of the
// scene.
#pragma once
#include "adventure/AdventureData.h"
#include "adventure/road/CreateMonsters.h"
#include "adventure/road/HeroLine.h"
#include "adventure/road/RoadChat.h"
#include "adventure/road/RoadDrops.h"
#include "adventure/road/RoadLayer.h"
#include "core/panels/BaseBehaviour.h"
#include "core/session/Replies.h"
#include "pieces/forward.h"

// A hero who waits at the end of the site.
class HeroTeaser : public BaseBehaviour {
public:
    Field<Button> itself{this, "heroItem"}; // to the hero's card
    Field<HeroBox> heroItem{this, "heroItem"};
    Field<Label> crossTxt{this, "crossTxt"};
};

class AdventrueMovie : public BaseBehaviour {
public:
    // The land, from behind to before
    Field<RoadLayer> farfar{this, "farfar"}, far{this, "far"}, middle{this, "middle"}, front{this, "front"};
    Field<CreateMonsters> monsters{this, "monsters"};
    Field<HeroLine> heroes{this, "heroes"};
    Field<Sprite> goldSign{this, "goldSign", Hidden}, expSign{this, "expSign", Hidden}; // what a blow may bring
    Field<RoadDrops> screenEvents{this, "screenEvents"};
    Field<RoadChat> chat{this, "chat"};

    // Where they are, and what it brings
    Field<Button> sign{this, "sign"}; // to the map
    Field<Sprite> areaSp{this, "sign/areaSp"};
    Field<Label> mapNameTxt{this, "mapNameTxt"}, perExpTxt{this, "perExpTxt"}, perGoldTxt{this, "perGoldTxt"},
        fightTxt{this, "fightTxt"};
    Field<Button> boxBtn{this, "boxBtn"}, newLeftBtn{this, "newLeftBtn", Hidden},
        newRightBtn{this, "newRightBtn", Hidden}, enterNew{this, "enterNew", Hidden};
    Field<HeroTeaser> heroNew{this, "heroNew", Hidden};

    // The way to the next event
    Field<Gauge> line1{this, "line1"}, line2{this, "line2"};
    Field<Sprite> eventSp{this, "eventBtn"};
    Field<Button> eventBtn{this, "eventBtn"};
    Fields<Sprite> stones{this, "stone#", 3};
    Field<Label> eventSign{this, "eventSign", Hidden}, eventCDTxt{this, "eventCDTxt"};
    Field<Sprite> arrow{this, "arrow", Hidden}; // to an open event, for newcomers

    // The curtain, when they come to another site
    Field<Sprite> shading{this, "shading", Hidden}, leftImage{this, "leftImage", Hidden};
    Field<Label> rightImage{this, "rightImage", Hidden};

    void show(); // the site as it is now
    void showNewSite() { enterNew->setActive(true); }
    void clearEvent(); // nobody knows what comes next

    // To another site: its dialog tells what it asks for, and then says that they go. False: they are too weak for it.
    bool checkEnterMap(int site);
    void sendEnter();

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void updateTime(); // each second
    void checkDrops();
    void showEvent(const AdventureData::Way& way);
    void countLying();
    void keepLying(); // for the next start
    void showLying();
    void setEvent(const std::string& picture, const std::string& word, int64_t left);
    int levelOfNextSite() const;
    bool marksEvent() const;
    void checkHeroes();
    void showFightTxt();

    void onEvent();
    void showMainEvent();
    void meet(const main_event& event);
    void enter(int site);
    void checkEnterNew();
    void initMap();
    void showEnterMsg();
    void showStartMovie();
    void closeCurtain();
    void showAvatarDead(int deadCount);
    void showGain(Sprite& sign);

    void onBoxBack(const Message& msg);
    void callback(const Message& msg);
    void onUpdateBack(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleExplore_event, {this, [this](const Message&) { updateTime(); }}, Replies::Alive},
                              {CMD.RoleExplore_box, {this, &AdventrueMovie::onBoxBack}, Replies::Alive},
                              {CMD.RoleExplore_start, {this, &AdventrueMovie::callback}, Replies::Alive},
                              {CMD.RoleExplore_update, {this, &AdventrueMovie::onUpdateBack}, Replies::Alive},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);

    Field<Moves> curtain_{this, ""};
    Pool<Sprite> gains_;
    std::vector<std::string> _showMsgList; // what is still to be said on arrival
    int delaySite = 0;                     // asked for; 0: none
    int startCount = 0;                    // of the curtain
    int recordTime = 0;                    // since when things are dropped
    int64_t lying_ = 0, countedAt_ = 0;    // experience that nobody has picked up; when that was counted
    int gathersOn_ = 0;                    // the site where that was
    int64_t lastDrop_ = 0;
    std::array<int, 4> timeCd{};      // how often each kind is, in seconds
    std::array<bool, 4> createDrop{}; // due with the next blow
};
