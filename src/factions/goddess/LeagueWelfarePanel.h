// The prayer, at a lake from which lanterns rise. Each prayer brings the faction's gift; the first ones of a day are
// free, later ones cost medals. Sometimes a prayer is answered several times over, with as many lanterns.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/GiftLine.h"

class LeagueWelfarePanel : public BaseBehaviour {
public:
    static constexpr int lanterns = 10;
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> resTxt{this, "resTxt"}; // the player's medals

    Fields<Sprite> afloat{this, "afloat#", 5}; // lanterns of other members
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> lamp{this, "lamp"}; // in the player's hands
    Field<Moves> rise{this, "sky"};
    Fields<Sprite> lantern{this, "sky/lantern#", lanterns, Hidden};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> showTxt{this, "showTxt", Hidden}; // how many times the gift was multiplied

    Field<Label> levelTxt{this, "levelTxt"};
    Field<GiftLine> grid{this, "grid"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<PriceTag> priceTxt{this, "okBtn/priceTxt", Hidden}; // once it isn't free any more

    void show();
    void onCreate() override;
    void onEnable() override;

private:
    void draw();
    void showGifts(int times);
    void onInfo(const Message& msg);
    void release(int times);
    Moves::Rows gain();
    void celebrate(int times);
    void calm();
    Replies replies{this, {{CMD.League_getinfo, {this, [this](const Message&) { draw(); }}}}};
    Bindings bindings{this, [this](auto& bind) { bind(medals(), {this, &LeagueWelfarePanel::showMedal}, AtOnce); }};
    static Property<int>& medals();
    void showMedal(const int& value);
};
