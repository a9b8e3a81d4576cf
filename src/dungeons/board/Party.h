// The heroes of the formation on the road, in two rows, with the first one in front. Their feet raise dust while they
// walk.
//   party->show();  party->walk();  party->stand(BaseAvatar::Exclamationmark);
#pragma once
#include "pieces/people/BaseAvatar.h"

class Party : public BaseBehaviour {
public:
    Fields<Sprite> dust{this, "dust#", 5, Hidden};
    Fields<BaseAvatar> avatarList{this, "Avatar#", 5, Hidden};
    void show();
    void walk();
    void stand(BaseAvatar::Face feeling = BaseAvatar::none);
    void feel(BaseAvatar::Face feeling);
    void cheer();
    void onUpdate() override;

private:
    bool walks_ = false;
    double since_ = 0;
};
