// The progress to the next level, below the road. Its pale part is what lies on the road.
#pragma once
#include "hub/Bars.h"

class RoadExp : public ExpBar {
public:
    Field<Label> levelTxt{this, "levelTxt"}, nextTxt{this, "nextTxt"};
    Field<Sprite> glow{this, "glow", Hidden};     // what lies on the road brings the next level
    Field<Sprite> runner{this, "runner", Hidden}; // a light that runs along the bar to the next level

    void lie(int64_t exp, int64_t more);        // so much lies on the road, and so much comes each second
    float worth() const { return worth_; }      // what lies there, as a part of what is missing; 1: it is enough
    bool enough() const { return worth_ >= 1; } // it brings the next level

    // What was picked up pours into the bar. Until then it keeps showing the state before.
    void hold() { held_ = true; }
    void release() { held_ = false; }
    void gain(int64_t exp);     // so much comes
    void pour(float part);      // so much of it has arrived, from 0 to 1
    Vec2 end(float part) const; // place on the canvas at which that part of it ends
    bool risen() const;         // it brings a new level
    void shine();               // a light runs to the next level
    void turnLevel();           // the badges turn to the new level
    void onCreate() override;

protected:
    void showExp() override;

private:
    void flip(Label& badge, int level);
    std::string untilEnough(int64_t missing) const; // says after which time the road brings the next level
    int64_t lying_ = 0, rate_ = 0;
    float worth_ = 0, from_ = 0, more_ = 0;
    bool held_ = false;
};
