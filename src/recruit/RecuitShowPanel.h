// Shows the heroes of a draw. The cards turn one after the other, coloured light tells how rare each hero is, and a
// hero of the best quality gets a scene of its own. A tap turns all remaining cards at once; later taps close the
// panel.
//
//   Field<RecuitShowPanel> showPanel{this, "showPanel", Hidden};
//   showPanel->show(reply["list"], {this, &CallPanel::goOn});
//   showPanel->showSummonTxt(100); // the summon souls that came with them
#pragma once
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "engine/system/Json.h"
#include "pieces/people/BaseAvatar.h"

struct hero_info;

struct DrawnHero {
    int id = 0;         // hero id
    bool fresh = false; // the player didn't have this hero before
};

// A card with its back and, on the front, the hero.
class RecuitShowHeroItem : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> lightEffect{this, "lightEffect", Hidden}; // shines behind the card of a rare hero
    Field<Node> card{this, "card"}, pan{this, "pan", Hidden};
    Field<BaseAvatar> Avatar{this, "pan/Avatar"};
    Field<Sprite> majorSign{this, "pan/majorSign"};
    Field<Label> heroName{this, "pan/heroName"};
    Field<Sprite> newSign{this, "newSign", Hidden};
    void showInfo(const DrawnHero& drawn);      // shows the card face down
    virtual void showMovie(Handler<> callback); // turns the card over
    void quickShow();
    void showFallDown(BaseAvatar& catcher, Handler<> callback); // the card falls from above; then "catcher" hops
    const DrawnHero& drawn() const { return drawn_; }
    const hero_info* info() const { return info_; } // null: the hero is not in the design tables
    int quality() const;

protected:
    virtual float afterglow() const { return 0; } // opacity of the light that stays behind the turned card

private:
    void turnOver();
    DrawnHero drawn_;
    const hero_info* info_ = nullptr;
};

// The large card of a single draw. Light gathers in it from all sides before it turns.
class SingleHeroItem : public RecuitShowHeroItem {
public:
    Fields<Sprite> mote{this, "mote#", 18, Hidden};
    Field<Sprite> wave{this, "wave", Hidden};
    Field<Moves> breath{this, "card"};
    void showMovie(Handler<> callback) override;
    void hasten() { breath->finish(); } // turns the card at once
    void onDisable() override { breath->stop(); }

private:
    void open(const Handler<>& callback);
    float afterglow() const override { return .6f; }
};

// The scene for a hero of the best quality: the sun rises behind them.
class SuperLight : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> dawn{this, "dawn"}, light1{this, "light1"}, light2{this, "light2"}, ring{this, "ring"};
    Field<Sprite> halo{this, "halo"}, wings{this, "wings"}, seal{this, "seal"};
    Field<BaseAvatar> hero{this, "hero"};
    Fields<Sprite> star{this, "star#", 20};
    Field<Node> words{this, "words"}; // the hero's name on a ribbon
    Field<Sprite> majorSign{this, "words/majorSign"}, newSign{this, "words/newSign"};
    Field<Label> heroName{this, "words/heroName"};
    Field<Balloon> talk{this, "talk", Hidden};
    void show(const hero_info& who, bool fresh, Handler<> callback);
    void rest(const hero_info& who); // at the end: shows the best hero of the draw, without the sun
    void onDisable() override {
        moves->stop();
        cancelInvokes();
    }

private:
    void name(const hero_info& who);
    void hideAll();
    void greet() { hero->showAttack(); } // the hero raises the weapon
    void rise();
    void fade(float after);
};

class RecuitShowPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // covers the whole panel and takes the taps
    Field<Sprite> hall{this, "hall"};
    Field<SingleHeroItem> hero{this, "hero", Hidden};
    Field<Node> grid{this, "grid"};
    Field<SuperLight> superLight{this, "superLight", Hidden};
    Field<Balloon> talk{this, "talk", Hidden}; // what a new hero says
    Field<Moves> banner{this, ""};
    Field<Sprite> summonSp{this, "summonSp", Hidden};
    Field<DynamicCountLabel> summonTxt{this, "summonSp/summonTxt"};
    Field<Label> hintTxt{this, "hintTxt"};

    enum Form {
        Members, // {"1012": "1"}: by hero id, 1 if the player already had the hero
        Texts,   // ["1012,1"]: the same as texts, for events; great heroes get no scene of their own
    };
    // Calls endBack when all heroes have been shown and again when the panel closes; for a single hero only when it
    // closes.
    void show(Json list, Handler<> endBack, Form form = Members);
    void showSummonTxt(int64_t souls);
    void onCreate() override;
    void onDisable() override;

private:
    static std::vector<DrawnHero> read(Json list, Form form);
    void deal(const std::vector<DrawnHero>& drawn);
    void prepare();
    void showMovieList();
    void showGreat(RecuitShowHeroItem& card);
    void speak(const RecuitShowHeroItem& card);
    void dim(const RecuitShowHeroItem* but);
    void quickShow();
    void onAllSeen();
    void canHide();
    void onClick();
    bool single() const { return cards_.size() == 1; }

    std::vector<Ref<RecuitShowHeroItem>> cards_;
    Template<RecuitShowHeroItem> card_{"card"};
    Handler<> endBack_;
    Form form_ = Members;
    int draws_ = 0;      // counts draws and closings, so that pictures that load late are ignored
    size_t next_ = 0;    // index of the next card to turn
    int maxQuality_ = 5; // heroes of at least this quality get a scene
    bool seen_ = false;  // all cards are turned
    static constexpr int enough = 2;
    int taps_ = 0; // taps so far; after "enough" of them the next one closes the panel
};
