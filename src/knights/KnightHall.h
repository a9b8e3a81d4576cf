// The hall of an order with its members who are online: the leader on the steps, around them those with the highest
// contributions, as many as fit. They enter one after the other, then the leader says the notice. Later, members come
// and go.
//
//   Field<KnightHall> hall{this, "hall"};
//   hall->announce(Data->of<KnightData>().notice), hall->show(Data->of<KnightData>().memberList);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

class KnightGuest : public BaseBehaviour {
public:
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Button> lookBtn{this, "lookBtn"}; // opens the player's card
    Field<Label> nameTxt{this, "nameTxt"};
    Field<PostSign> leaderSign{this, "leaderSign", Hidden};
    Field<Sprite> medal{this, "medal", Hidden}; // for the three highest contributions
    Field<Moves> moves{this, ""}, honour{this, "medal"};
    void show(const KnightData::MemberInfo& member, int rank);
    void comeIn(size_t place, float delay);
    void leave();
    const std::string& uid() const { return uid_; } // empty: the place is free
    void onCreate() override;

private:
    std::string uid_;
    int rank_ = 0;
};

class KnightHall : public BaseBehaviour {
public:
    static constexpr size_t places = 9;
    Fields<KnightGuest> guest{this, "guest#", places, Hidden};
    Field<Label> onlineTxt{this, "onlineTxt"};
    Field<Balloon> speech{this, "speech", Hidden}; // the leader's notice
    void show(const std::vector<KnightData::MemberInfo>& members);
    void announce(const std::string& notice); // shown as soon as the leader is there

private:
    void say(float delay);
    std::string notice_, said_;
    bool led_ = false; // the leader is there
};
