// The notice of an alliance and the bonuses for its members. Officers can edit the notice, and members can leave here.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/society/WorldWarSocietyData.h"

class Wow3UnionInfoPanel : public BaseBehaviour {
public:
    static constexpr size_t resources = 7;
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> noticeHead{this, "noticeHead"};
    Field<Label> readTxt{this, "letter/readTxt"};
    Field<Input> noticeTxt{this, "letter/noticeTxt", Hidden}; // replaces readTxt while an officer edits it
    Field<Label> bonusHead{this, "bonusHead"};
    Fields<Sprite> icon{this, "bonus/icon#", resources + 1};
    Fields<Label> descTxt{this, "bonus/descTxt#", resources + 1}; // the level's bonuses, and the limit of members
    Field<Button> exitUnionbtn{this, "exitUnionbtn", Hidden}, editBtn{this, "editBtn", Hidden};
    Handler<const std::string&> onNotice; // the notice has changed
    void show(const WorldWarSocietyData::AllianceInfo& info, bool own);
    void onCreate() override;
    void onDisable() override { edit(false); }

private:
    void edit(bool on);
    void showNotice();
    void save();
    void leave();
    std::string notice_;
};
