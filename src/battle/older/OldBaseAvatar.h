// An older walking figure. Its pictures "11000001_0" to "11000001_11" are three steps in each of four directions. It
// walks on the spot, can turn around once or continuously, and jump.
#pragma once
#include "core/panels/BaseBehaviour.h"

class OldBaseAvatar : public BaseBehaviour {
public:
    enum Action { up, down, left, right };
    Field<Sprite> picture{this, "picture"}, shadow{this, "shadow", Hidden};
    std::string picName;
    int framerate = 10;          // below 0: backwards; 0: stands still
    bool ignoreTimeScale = true; // true: runs in real time instead of the fight's
    bool loop = true;
    Action state = down;
    bool mTurnRound = false, alwaysTurnRound = false;
    bool showShadow = true;
    bool showJump = false; // jumps with the next step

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
