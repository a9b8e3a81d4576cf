// The collection book. The player places hero cards in collections, which makes the whole formation stronger. Each
// chapter gives rewards by the number of cards in it.
//   main->dungeons->showCollectPanel();
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "data/ItemInfo.h"
#include "dungeons/collection/CollectBattlePanel.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"

struct hero_collect_info;
struct hero_collect_reward;

// A collection in the list on the left page.
class CollectItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> select{this, "select", Hidden}, icon{this, "icon"}, ring{this, "ring"}, done{this, "done", Hidden};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const hero_collect_info* row);
    void refresh();
    void seal(); // an animation: the collection is complete now
    void mark(bool on);
    const hero_collect_info& info() const { return *info_; }
    void onCreate() override;

private:
    Around<class CollectPanel> panel_{this};
    const hero_collect_info* info_ = nullptr;
};

// A place for a card. The card is in it, or hovers above it if the bag has it, or is missing.
class CollectHeroItem : public BaseBehaviour {
public:
    static constexpr Vec2 whole{136, 182};
    Field<Button> itself{this, ""};
    Field<Sprite> place{this, "place"}, mask1{this, "mask1", Hidden}; // mask1: light around a card that the bag has
    Field<Node> card{this, "card"}, plate{this, "card/plate"};
    Field<BaseAvatar> hero{this, "card/hero"};
    Field<Sprite> major{this, "card/major"};
    Field<Label> nameTxt{this, "card/nameTxt"};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden}; // shown if the card can be placed
    Fields<Sprite> corner{this, "corner#", 4, Hidden};
    Field<Moves> moves{this, ""};
    void show(const std::string& cardId, int collection, int position);
    void refresh();
    void settle();           // an animation: the card was just placed
    void shine(float delay); // delay: seconds until the light that runs around all cards gets here
    bool has() const { return has_; }
    void onCreate() override;

private:
    void tap();
    Around<class CollectPanel> panel_{this};
    ItemInfo info;
    int id = 0, pos = 0;
    bool has_ = false;
};

// A reward of the chapter.
class CollectChest : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays", Hidden}, chest{this, "chest"}, taken{this, "taken", Hidden};
    Field<Label> countTxt{this, "countTxt"};
    void show(const hero_collect_reward& tier);
};

class CollectPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Tabs btn{this, "btn#", {"", "", "", ""}}; // one for each chapter
    Field<Label> moduletitleTxt{this, "moduletitleTxt"};
    Field<DynamicScrollView<CollectItem>> collectlist{this, "collectlist"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"};

    // The open collection
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"}, emptyTxt{this, "emptyTxt", Hidden};
    Fields<CollectHeroItem> hero{this, "hero#", 8, Hidden};
    Field<Label> effectTxt{this, "effectTxt"}, rateTxt{this, "rateTxt"};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};

    // The rewards and combos, on the desk below the book
    Field<Button> awardBtn{this, "awardBtn"};
    Field<TipSign> awardTip{this, "awardBtn/awardTip", Hidden};
    Field<Label> perTxt{this, "perTxt"};
    Field<Gauge> per{this, "per"};
    Fields<CollectChest> chest{this, "chest#", 4, Hidden};
    Field<Button> battleBtn{this, "battleBtn"};
    Field<CollectBattleItem> combo{this, "combo", Hidden};
    Field<Label> allTxt{this, "allTxt"};
    Field<CollectBattlePanel> collectBattlePanel{this, "collectBattlePanel", Hidden};

    void openAt(int collection); // opens the book at this collection as soon as the server has answered
    void showSelect(const hero_collect_info& info);
    void set(int type, int id, int pos); // type 1: places a card; 2: takes it out
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Pass { Plain, WithTips };
    void onInfo(const Message& msg);
    void onSet(const Message& msg, int pos, int type);
    void findCandidates();
    void showTypeList(int type, Pass pass);
    void showHeroes();
    void showEffect();
    void showCpi(bool counts);
    void showAwards();
    void fillBar();
    void showCombo();
    CollectItem* rowOf(const hero_collect_info* info) const;
    void onPaid(const Message& msg);
    Replies replies{this, {
                              {CMD.Collect_getinfo, {this, &CollectPanel::onInfo}, Replies::State},
                              {CMD.Collect_reward, {this, &CollectPanel::onPaid}},
                          }};
    std::vector<int> candidates; // ids: first the collections for which the bag has a card, then those that contain one
    const hero_collect_info* selectInfo = nullptr;
    const hero_collect_info* wanted_ = nullptr;
    float filled_ = 0; // how full the chapter's bar is
};
