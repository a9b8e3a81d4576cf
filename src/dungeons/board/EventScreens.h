// The events of the dice board: a stone to dig, a goblin with coins, a chest, somebody who asks for something, a
// spring, a trap, a caravan, a monster. Each has a scene of its own: the heroes walk in, somebody speaks, and the
// player decides. CellEvents shows them and tells the server.
#pragma once
#include "adventure/story/TalkBox.h"
#include "core/panels/Typewriter.h"
#include "dungeons/board/BoardTables.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"

// The base of all events.
class EventScreen : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<TalkBox> talk{this, "talk"};
    Field<Typewriter> typeEffect{this, "talk/talkTxt"};
    virtual bool stays() const { return false; } // true: stays open until the server has answered
    void onDisable() override { cancelInvokes(); }

protected:
    void open(const dungeon_event& event);                   // shows the scene
    void think(const std::string& text, Handler<> end = {}); // the player's thoughts, letter by letter
    void report(int params, Handler<> answered = {}) const;
    void hide() { setActive(false); }
    void hideIn(float seconds); // cancels an earlier hideIn
    dungeon_event event_;

private:
    Around<class CellEvents> events_{this};
};

void flash(Sprite& hit, Vec2 at); // shows a blow for a moment

class DigPanel : public EventScreen {
public:
    Field<Sprite> stone{this, "stone"}, hoe{this, "hoe"}, hit{this, "hit", Hidden};
    Field<Gauge> line{this, "line"};
    Field<Button> digBtn{this, "digBtn"};
    Field<Moves> swing{this, "hoe"}, burst{this, "stone"};
    void show(const dungeon_event& event);
    void onCreate() override;
    void onDisable() override;

private:
    bool known() const;
    void dig();
    void strike();
    void tick();
    void dug();
};

// A goblin who runs away with gold and loses some with each tap; or a chest, which opens at one tap.
class ClickGamePanel : public EventScreen {
public:
    Field<Button> target{this, "target"};
    Field<BaseAvatar> goblin{this, "target/goblin", Hidden};
    Field<Sprite> chest{this, "target/chest", Hidden}, chestLight{this, "chestLight", Hidden};
    Field<Sprite> hit{this, "hit", Hidden}, arrow{this, "arrow", Hidden};
    Field<Node> drops{this, "drops"};
    Field<Gauge> timeLine{this, "timeLine", Hidden};
    Field<Label> timeTxt{this, "timeTxt", Hidden}, countTxt{this, "countTxt", Hidden};
    Field<Moves> wobble{this, "target"};
    void show(const dungeon_event& event);
    void onCreate() override;
    void onDisable() override;

private:
    void showGoblin();
    void tap();
    void openChest();
    void strike();
    void drop();
    void dodge();
    void showTime();
    void runOff();
    void answered();
    void sway();
    Vec2 place_; // where the goblin stands
    bool isPlaying = false;
    int timeNow = 0, tapCount = 0;
    std::vector<Ref<Node>> coinList; // oldest first
};

// A person who asks for something.
class NpcGivePanel : public EventScreen {
public:
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<Button> giveBtn{this, "giveBtn", Hidden}, payBtn{this, "payBtn", Hidden}, outBtn{this, "outBtn", Hidden},
        okBtn{this, "okBtn", Hidden};
    bool stays() const override { return true; }
    void show(const dungeon_event& event);
    void onCreate() override;

protected:
    void showPrice(int64_t times);
    void showChoice(bool on);
    void answer(bool gives);
    virtual void answered(bool gave);
};

// A caravan: pay for what it carries, or let it pass.
class CaravanPanel : public NpcGivePanel {
public:
    Field<Label> typeTxt{this, "typeTxt"};
    void show(const dungeon_event& event);

protected:
    void answered(bool gave) override;
};

// A spring that strengthens the heroes, or a trap that weakens them.
class BuffPanel : public EventScreen {
public:
    Field<Sprite> place{this, "place"};
    Field<Button> okBtn{this, "okBtn"};
    bool stays() const override { return true; }
    void show(const dungeon_event& event);
    void onCreate() override;

private:
    std::string value() const; // value of the effect, as a text
};

class MonsterPanel : public EventScreen {
public:
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> okTxt{this, "okBtn/okTxt"};
    void show(const dungeon_event& event);
    void onCreate() override;

private:
    void sayNext();
    void press();
};
