// The plan for founding a fortress or raising its level: the future fortress, drawn in chalk, and its price. It lies
// over the map.
//
//   slot.load().found(tile, land);   // on a field of the player
//   slot.load().raise(id);           // the next level of a fortress
//   slot.showOver();
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Replies.h"
#include "worldwar/army/fortress/Wow3FortressUpPanel.h"
#include "worldwar/army/troops/MapSheet.h"
#include "worldwar/map/WorldWarData.h"

struct wow_personal_building_info;

// Asks for the name of a new fortress.
class Wow3BuildOkPanel : public BaseBehaviour {
public:
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Input> inputTxt{this, "inputTxt"};
    Field<Label> warningTxt{this, "warningTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, cancleBtn{this, "cancleBtn"}, okBtn{this, "okBtn"};
    void show(WorldPos tile, const wow_personal_building_info* land);
    void onCreate() override;

private:
    WorldPos tile_;
};

class Wow3FortressBuildPanel : public BaseBehaviour {
public:
    Field<Label> tipMsgTxt{this, "tipMsgTxt"};
    Field<FortressCost> cost{this, ""};
    Field<Label> timeTxt{this, "timeTxt"}, licenceMsgTxt{this, "licenceMsgTxt"};
    Field<Button> buildBtn{this, "buildBtn"};
    Field<Wow3BuildOkPanel> buildOkPanel{this, "Wow3BuildOkPanel", Hidden};
    void show(WorldPos tile, const wow_personal_building_info* land);
    void showCost();
    void onCreate() override;

private:
    void build();
    WorldPos tile_;
    const wow_personal_building_info* land_ = nullptr; // null: unknown
};

class Wow3FortressPanel : public BaseBehaviour {
public:
    Field<MapSheet> sheet{this, ""};
    Field<Sprite> fortressSp{this, "bottom/fortressSp"};
    Field<Label> TitleTxt{this, "bottom/TitleTxt"}, LvTxt{this, "bottom/LvTxt"}, desMsgTxt{this, "bottom/desMsgTxt"};
    Field<Button> closeBtn{this, "bottom/closeBtn"};
    Field<Wow3FortressBuildPanel> buildPanel{this, "bottom/buildPanel", Hidden};
    Field<Wow3FortressUpPanel> upPanel{this, "bottom/upPanel", Hidden};
    void found(WorldPos tile, const wow_personal_building_info* land);
    void raise(int fortress);
    void onCreate() override;
    void onEnable() override;

private:
    void open(const char* title, const char* setting, int level, int builds);
    void onBegun(const Message& msg);
    void onChange(const Message& msg);
    void onStock(const int&);
    void follow(Bindings& bind);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    Replies replies{this, {
                              {CMD.WorldWar_fortress, {this, &Wow3FortressPanel::onBegun}, Replies::Alive},
                              {CMD.WorldWar_upfortress, {this, &Wow3FortressPanel::onBegun}, Replies::Alive},
                              {CMD.WorldWar_notify, {this, &Wow3FortressPanel::onChange}},
                              {CMD.WorldWar_occupied, {this, &Wow3FortressPanel::onChange}},
                              // the work may have begun, though that answer was lost
                              {CMD.Role_loginr, {this, [this](auto&) { sheet->hideMovie(); }}},
                          }};
    WorldPos tile_;
};
