// A member of a faction or of an order of knights: head, badge of the post, name, level, donations and last visit. A
// tap on the head shows the member's card. Both derive a row of their own, which says what its record means and can add
// buttons:
//
//   class KnightMemberItem : public MemberRow {
//   public:
//       Field<Button> opreateBtn{this, "opreateBtn"};
//       void show(const KnightData::MemberInfo& m) {
//           info = m;
//           showMember({.uid = m.uid, .name = m.role_name, .badge = PostSign::of(m.pos), …});
//           opreateBtn->setActive(…);
//       }
//
//   Field<LoopScrollView<KnightMemberItem>> list{this, "list"}; // there can be many members
//
// For its layout, use that of "MemberRow" (assets/layouts/pieces.json): {"KnightMemberItem": {"like": "MemberRow", …}}.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct MemberLine {
    std::string uid, name, mod;
    int quality = 0, level = 0;
    std::string badge, post;      // picture and name of the post; empty: none
    int64_t total = 0, today = 0; // donations: in total, and today
    bool online = false;
    int64_t time = 0; // last visit
};

class MemberRow : public BaseBehaviour {
public:
    Field<Sprite> selfBg{this, "ownBg", Hidden}; // marks the player's own row
    Field<HeroBox> icon{this, "icon"};
    Field<Button> look{this, "icon"};
    Field<Sprite> posSign{this, "posSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt", Hidden}, levelTxt{this, "levelTxt"},
        donateTxt{this, "donateTxt"}, totalTxt{this, "totalTxt"}, timeTxt{this, "timeTxt"}; // donateTxt: of today
    void showMember(const MemberLine& line);
    void onCreate() override;

private:
    std::string uid_;
};
