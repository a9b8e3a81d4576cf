// The prayer, at the lake where lanterns rise: each brings the gift of the faction, free at first, then for medals.
// Sometimes it is answered many times over; then as many lanterns rise at once.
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
    Field<Label> resTxt{this, "resTxt"}; // medals of the player

    Fields<Sprite> afloat{this, "afloat#", 5}; // what others have sent
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> lamp{this, "lamp"}; // in their hands
    Field<Moves> rise{this, "sky"};
    Fields<Sprite> lantern{this, "sky/lantern#", lanterns, Hidden};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> showTxt{this, "showTxt", Hidden}; // so many times over

    Field<Label> levelTxt{this, "levelTxt"};
    Field<GiftLine> grid{this, "grid"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> okBtn{this, "okBtn"};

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
