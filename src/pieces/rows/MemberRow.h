// One member of a faction or an order of knights: head, badge of their post, name, level, what they have given, and
// when they were here last. A tap on the head leads to their card. Each of the two derives its row and says what its
// record means; more buttons are fields of that class:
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
//   Field<LoopScrollView<KnightMemberItem>> list{this, "list"}; // members are many
//
// Its layout is that of "MemberRow" (assets/layouts/pieces.json): {"KnightMemberItem": {"like": "MemberRow", …}}.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct MemberLine {
    std::string uid, name, mod;
    int quality = 0, level = 0;
    std::string badge, post;      // a picture and a word; empty: none
    int64_t total = 0, today = 0; // given: ever, today
    bool online = false;
    int64_t time = 0; // of the last visit
};

class MemberRow : public BaseBehaviour {
public:
    Field<Sprite> selfBg{this, "ownBg", Hidden}; // it is the player
    Field<HeroBox> icon{this, "icon"};
    Field<Button> look{this, "icon"};
    Field<Sprite> posSign{this, "posSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt", Hidden}, levelTxt{this, "levelTxt"},
        donateTxt{this, "donateTxt"}, totalTxt{this, "totalTxt"}, timeTxt{this, "timeTxt"}; // donateTxt: today
    void showMember(const MemberLine& line);
    void onCreate() override;

private:
    std::string uid_;
};
