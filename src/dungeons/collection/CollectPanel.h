// The collection book: cards of heroes are laid into its collections, which makes the whole formation stronger; each
// chapter pays by how many cards it holds.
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

// A collection, on the left page.
class CollectItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> select{this, "select", Hidden}, icon{this, "icon"}, ring{this, "ring"}, done{this, "done", Hidden};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const hero_collect_info* row);
    void refresh();
    void seal(); // it has just been completed
    void mark(bool on);
    const hero_collect_info& info() const { return *info_; }
    void onCreate() override;

private:
    Around<class CollectPanel> panel_{this};
    const hero_collect_info* info_ = nullptr;
};

// The place of a card: the card lies in it, hovers over it while the bag has it, or is missing.
class CollectHeroItem : public BaseBehaviour {
public:
    static constexpr Vec2 whole{136, 182};
    Field<Button> itself{this, ""};
    Field<Sprite> place{this, "place"}, mask1{this, "mask1", Hidden}; // mask1: light around what the bag has
    Field<Node> card{this, "card"}, plate{this, "card/plate"};
    Field<BaseAvatar> hero{this, "card/hero"};
    Field<Sprite> major{this, "card/major"};
    Field<Label> nameTxt{this, "card/nameTxt"};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden}; // it can be laid in
    Fields<Sprite> corner{this, "corner#", 4, Hidden};
    Field<Moves> moves{this, ""};
    void show(const std::string& cardId, int collection, int position);
    void refresh();
    void settle();           // it has just been laid in
    void shine(float delay); // as a light that runs around all cards passes it
    bool has() const { return has_; }
    void onCreate() override;

private:
    void tap();
    void send(int type);
    Around<class CollectPanel> panel_{this};
    ItemInfo info;
    int id = 0, pos = 0;
    bool has_ = false;
};

// A reward of the chapter, on the desk.
class CollectChest : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays", Hidden}, chest{this, "chest"}, taken{this, "taken", Hidden};
    Field<Label> countTxt{this, "countTxt"};
    void show(const hero_collect_reward& tier);
};

class CollectPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Tabs btn{this, "btn#", {"", "", "", ""}}; // chapters
    Field<Label> moduletitleTxt{this, "moduletitleTxt"};
    Field<DynamicScrollView<CollectItem>> collectlist{this, "collectlist"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"};

    // The open collection
    Field<Label> nameTxt{this, "nameTxt"}, descTxt{this, "descTxt"}, emptyTxt{this, "emptyTxt", Hidden};
    Fields<CollectHeroItem> hero{this, "hero#", 8, Hidden};
    Field<Label> effectTxt{this, "effectTxt"}, rateTxt{this, "rateTxt"};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};

    // On the desk
    Field<Button> awardBtn{this, "awardBtn"};
    Field<TipSign> awardTip{this, "awardBtn/awardTip", Hidden};
    Field<Label> perTxt{this, "perTxt"};
    Field<Gauge> per{this, "per"};
    Fields<CollectChest> chest{this, "chest#", 4, Hidden};
    Field<Button> battleBtn{this, "battleBtn"};
    Field<CollectBattleItem> combo{this, "combo", Hidden};
    Field<Label> allTxt{this, "allTxt"};
    Field<CollectBattlePanel> collectBattlePanel{this, "collectBattlePanel", Hidden};

    void openAt(int collection); // once it is told what there is
    void showSelect(const hero_collect_info& info);
    void set(int type, int id, int pos); // a card goes in (1) or comes out (2)
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    enum Pass { Plain, WithTips };
    void onInfo(const Message& msg);
    void onSet(const Message& msg, int pos, int type);
    void findCandidates();
    bool any(int type) const; // of them are for that chapter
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
    std::vector<int> candidates; // collections that the bag can feed, then those in which a card lies
    const hero_collect_info* selectInfo = nullptr;
    const hero_collect_info* wanted_ = nullptr;
    float filled_ = 0; // of the chapter's bar
};
