// The six goddesses of the faction, who grow with the gifts of its members. A pillar measures the chosen one: a golden
// mark shows her height, and a light climbs from there to the next level.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"

// One of the six goddesses on a drum, as tall as her level. The number of the node is her id.
class GodnessGirl : public BaseBehaviour {
public:
    Field<Toggle> toggle{this, ""};
    Field<Sprite> floor{this, "floor"}, light{this, "light", Hidden}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    void show(const std::string& name, int level);
    void choose(bool on);
    void onCreate() override;

private:
    void stand(int level);
};

class LeagueGodnessPanel : public BaseBehaviour {
public:
    static constexpr int offerings = 4; // 1 and 2 are coins, 3 and 4 diamonds
    static constexpr int stars = 12, motes = 9;
    struct Donate { // the answer to a gift
        int id = 0, level = 0, exp = 0;
        int coin = 0; // above 0: donate_max and donate_role_max are valid
        JsonValue effect;
        int64_t donate_max = 0, donate_role_max = 0;
    };

    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> resTxt1{this, "resTxt1"}, resTxt2{this, "resTxt2"}; // the player's contribution and medals
    Field<HeldTag> coinHeldTxt{this, "coinHeldTxt"}, ticketHeldTxt{this, "ticketHeldTxt"},
        goldHeldTxt{this, "goldHeldTxt"};

    Field<Label> godnessName{this, "godnessName"};
    Field<Sprite> plinth{this, "plinth"};
    Field<Celebration> celebration{this, "celebration", Hidden}; // behind the goddess when she grows
    Field<Moves> rise{this, "godness"};
    Field<Texture> godness{this, "godness"};
    Field<Sprite> drift{this, "drift"};
    Fields<Sprite> mote{this, "mote#", motes}; // drift in the wind
    Field<BaseAvatar> giver{this, "giver"};
    Fields<Sprite> star{this, "star#", stars, Hidden}; // fly from the giver to the goddess
    Field<Sprite> flare{this, "flare", Hidden};

    Field<Sprite> vine{this, "vine"};
    Field<Node> marks{this, "marks"}; // on the pillar, level with her head
    Field<Sprite> flash{this, "marks/flash", Hidden};
    Field<Label> levelTxt{this, "marks/levelTxt"}, nextTxt{this, "marks/nextTxt"}, needTxt{this, "marks/needTxt"};
    Field<Label> maxSign{this, "marks/maxSign", Hidden};
    Fields<Label> passedTxt{this, "marks/passedTxt#", 3};
    Field<Gauge> line{this, "marks/line"};
    Field<Label> descTxt{this, "descTxt"};

    Fields<GodnessGirl> girlBtn{this, "girlBtn#", 6};
    Field<Sprite> altar{this, "altar"};
    Fields<Sprite> heap{this, "heap#", offerings};
    Fields<Label> btnTxt{this, "btnTxt#", offerings}; // what the giver receives
    Fields<Button> coinBtn{this, "coinBtn#", 2}, goldBtn{this, "goldBtn#", 2};
    Fields<Label> coinTxt{this, "coinBtn#/rushTxt", 2}, goldTxt{this, "goldBtn#/rushTxt", 2}; // prices
    Field<Label> restTxt{this, "restTxt"}; // how much can still be given, by the player and by all members

    void show();
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;

private:
    void ask();
    void onInfo(const Message& msg);
    void showOfferings();
    void showRest();
    void choose(int id);
    void showGirl();
    void showMarks();
    void stir();
    void stand();
    Button& buttonOf(int type);
    void give(int type);
    void send(int type);
    void gave(int type, const Message& msg);
    void setOut(int type, bool grows);
    void arrive(bool grows);
    void grow();
    void settle();
    int _godId = 1;
    float way_ = 0; // how far the light will climb, from 0 to 1
    Replies replies{this, {
                              {CMD.League_getGoddess, {this, &LeagueGodnessPanel::onInfo}, Replies::State},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
BOOST_DESCRIBE_STRUCT(LeagueGodnessPanel::Donate, (), (id, level, exp, coin, effect, donate_max, donate_role_max))
