// The heroes whom a draw has brought: cards turn one after the other, the light tells how rare each is, and for a hero
// of the best quality that there is everything stops. A tap shows all that are left at once, later ones close it.
//
//   Field<RecuitShowPanel> showPanel{this, "showPanel", Hidden};
//   showPanel->show(reply["list"], {this, &CallPanel::goOn});
//   showPanel->showSummonTxt(9, 10); // what came besides: so many times so much
#pragma once
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "engine/system/Json.h"
#include "pieces/people/BaseAvatar.h"

struct hero_info;

struct DrawnHero {
    int id = 0;         // of the hero
    bool fresh = false; // the player had none
};

// One card: its back, and the hero on its front.
class RecuitShowHeroItem : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> lightEffect{this, "lightEffect", Hidden}; // opens behind the card of a rare hero
    Field<Node> card{this, "card"}, pan{this, "pan", Hidden};
    Field<BaseAvatar> Avatar{this, "pan/Avatar"};
    Field<Sprite> majorSign{this, "pan/majorSign"};
    Field<Label> heroName{this, "pan/heroName"};
    Field<Sprite> newSign{this, "newSign", Hidden};
    void showInfo(const DrawnHero& drawn);      // face down
    virtual void showMovie(Handler<> callback); // turns it
    void quickShow();
    void showFallDown(BaseAvatar& catcher, Handler<> callback); // drops in from above; the other one then hops
    const DrawnHero& drawn() const { return drawn_; }
    const hero_info* info() const { return info_; } // null: of that hero nothing is known
    int quality() const;

protected:
    virtual float afterglow() const { return 0; } // how much light stays behind the card

private:
    void turnOver();
    DrawnHero drawn_;
    const hero_info* info_ = nullptr;
};

// The same, large. It takes its breath: light gathers in it from all sides before it turns.
class SingleHeroItem : public RecuitShowHeroItem {
public:
    Fields<Sprite> mote{this, "mote#", 18, Hidden};
    Field<Sprite> wave{this, "wave", Hidden};
    Field<Moves> breath{this, "card"};
    void showMovie(Handler<> callback) override;
    void hasten() { breath->finish(); } // it turns now
    void onDisable() override { breath->stop(); }

private:
    void open(const Handler<>& callback);
    float afterglow() const override { return .6f; }
};

// The sun rises behind a great hero.
class SuperLight : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> dawn{this, "dawn"}, light1{this, "light1"}, light2{this, "light2"}, ring{this, "ring"};
    Field<Sprite> halo{this, "halo"}, wings{this, "wings"}, seal{this, "seal"};
    Field<BaseAvatar> hero{this, "hero"};
    Fields<Sprite> star{this, "star#", 20};
    Field<Node> words{this, "words"}; // the name, on a band
    Field<Sprite> majorSign{this, "words/majorSign"}, newSign{this, "words/newSign"};
    Field<Label> heroName{this, "words/heroName"};
    Field<Balloon> talk{this, "talk", Hidden};
    void show(const hero_info& who, bool fresh, Handler<> callback);
    void rest(const hero_info& who); // the best of all that came stays, without the sun
    void onDisable() override {
        moves->stop();
        cancelInvokes();
    }

private:
    void name(const hero_info& who);
    void hideAll();
    void greet() { hero->showAttack(); } // raises what is in the hand
    void rise();
    void fade(float after);
};

class RecuitShowPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // all of it takes the tap
    Field<Sprite> hall{this, "hall"};
    Field<SingleHeroItem> hero{this, "hero", Hidden};
    Field<Node> grid{this, "grid"};
    Field<SuperLight> superLight{this, "superLight", Hidden};
    Field<Balloon> talk{this, "talk", Hidden}; // of a new hero
    Field<Moves> banner{this, ""};
    Field<Sprite> summonSp{this, "summonSp", Hidden};
    Field<DynamicCountLabel> summonTxt{this, "summonSp/summonTxt"};
    Field<Label> hintTxt{this, "hintTxt"};

    enum Form {
        Members, // {"1012": "1"}: by hero, 1 for one whom the player already had
        Texts,   // ["1012,1"]: the same for an event, where nobody stops the show
    };
    // endBack runs when all heroes are seen and again when it closes; for a single hero only then.
    void show(Json list, Handler<> endBack, Form form = Members);
    void showSummonTxt(int count, int64_t once);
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
    int draws_ = 0;      // so many were begun or left
    size_t next_ = 0;    // card to turn
    int maxQuality_ = 5; // from here on a hero is great
    bool seen_ = false;  // all of them
    static constexpr int enough = 2;
    int taps_ = 0; // with so many before it, the next one closes
};
