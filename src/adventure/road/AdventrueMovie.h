// The road below the town: the heroes walk through their current site, and monsters run into them. The beam above shows
// the way to the site's three events, and leads to other sites. What waits ahead is a RoadGoal, what lies on the road a
// RoadLoot. Positions are relative to the middle of the scene.
#pragma once
#include "adventure/road/CreateMonsters.h"
#include "adventure/road/HeroLine.h"
#include "adventure/road/RoadLoot.h"
#include "pieces/Panorama.h"
#include "pieces/forward.h"

// A hero who can be won at the end of the site.
class HeroTeaser : public BaseBehaviour {
public:
    Field<Button> itself{this, "heroItem"}; // opens the hero's card
    Field<HeroBox> heroItem{this, "heroItem"};
    Field<Label> crossTxt{this, "crossTxt"};
};

class AdventrueMovie : public BaseBehaviour {
public:
    // The landscape, from back to front
    Field<Panorama> farfar{this, "farfar"}, far{this, "far"}, middle{this, "middle"}, front{this, "front"};
    Field<Node> screenTxts{this, "screenTxts"}; // the sky, where lines of the chat fly behind all figures
    Field<CreateMonsters> monsters{this, "monsters"};
    Field<Node> lane{this, "lane"}; // ends behind the beam: nobody who is knocked away is seen over the town
    Field<HeroLine> heroes{this, "lane/heroes"};
    Field<Sprite> goldSign{this, "goldSign", Hidden}, expSign{this, "expSign", Hidden}; // appear with some blows
    Field<RoadDrops> screenEvents{this, "screenEvents"};
    Field<RoadGoal> goal{this, ""};
    Field<RoadLoot> loot{this, ""};
    Field<RoadChat> chat{this, "chat"};

    // The site and its yield
    Field<Button> sign{this, "sign"}; // opens the world map
    Field<Sprite> areaSp{this, "sign/areaSp"};
    Field<Label> mapNameTxt{this, "mapNameTxt"}, perExpTxt{this, "perExpTxt"}, perGoldTxt{this, "perGoldTxt"};
    Field<Button> boxBtn{this, "way/boxBtn"}, newLeftBtn{this, "newLeftBtn", Hidden},
        newRightBtn{this, "newRightBtn", Hidden}, enterNew{this, "enterNew", Hidden};
    Field<HeroTeaser> heroNew{this, "heroNew", Hidden};

    // Progress to the next event: a piece of the way for each. Both lines lie on the piece where the heroes are.
    Field<Node> way{this, "way"};
    Fields<Gauge> pieces{this, "way/piece#", 3};
    Field<Gauge> line1{this, "way/line1"}, line2{this, "way/line2"};
    Fields<Sprite> stones{this, "way/stone#", 3};

    // The curtain that is shown when the heroes come to another site
    Field<Sprite> shading{this, "shading", Hidden}, leftImage{this, "leftImage", Hidden};
    Field<Label> rightImage{this, "rightImage", Hidden};

    void show();       // shows the current site
    void updateTime(); // and how far the heroes have come there; called each second
    void showNewSite() { enterNew->setActive(true); }

    // Opens a dialog with what the site needs, from which the player can go there. False: the heroes are too weak.
    bool checkEnterMap(int site);
    void enter(int site); // the same, and the sign to a new place has done its work
    void sendEnter();

    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void placeWay(const AdventureData::Way& way);
    void lineUp(); // if other heroes walk here
    void checkEnterNew();
    void initMap();
    void showEnterMsg();
    void showStartMovie();
    void showAvatarDead(int deadCount);
    void showGain(Sprite& sign);

    void onBoxBack(const Message& msg);
    void callback(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleExplore_box, {this, &AdventrueMovie::onBoxBack}, Replies::Alive},
                              {CMD.RoleExplore_start, {this, &AdventrueMovie::callback}, Replies::Alive},
                          }};
    Field<Moves> curtain_{this, ""};
    Pool<Sprite> gains_;
    std::vector<std::string> _showMsgList; // messages still to be shown on arrival
    int delaySite = 0;                     // site that the player wants to enter; 0: none
    int startCount = 0;                    // calls of showStartMovie; the first one shows no curtain
};
