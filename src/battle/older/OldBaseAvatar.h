// An older walking figure. Its sheet has three steps in each of four directions, the pictures "11000001_0" to
// "11000001_11". It walks on the spot, can turn around once or for ever, and jump.
#pragma once
#include "core/panels/BaseBehaviour.h"

class OldBaseAvatar : public BaseBehaviour {
public:
    enum Action { up, down, left, right };
    Field<Sprite> picture{this, "picture"}, shadow{this, "shadow", Hidden};
    std::string picName;
    int framerate = 10;          // below 0: backwards; 0: it stands still
    bool ignoreTimeScale = true; // its steps are not those of a fight
    bool loop = true;
    Action state = down;
    bool mTurnRound = false, alwaysTurnRound = false;
    bool showShadow = true;
    bool showJump = false; // it jumps with its next step

    void loadPic(const std::string& picStr);
    void Play();
    void Pause() { playing_ = false; }
    void ResetToBeginning();
    bool isPlaying() const { return playing_; }
    void onStart() override;
    void onUpdate() override;

private:
    double now() const;
    void turnOn();
    void show();
    int mIndex = 0, turnIndex = 0;
    Action turnState = right, cState = up;
    double mUpdate = 0;
    bool playing_ = false, jumping = false;
};
