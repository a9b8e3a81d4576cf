// A conversation on the road: both sides walk in and talk, and the player answers with the button. The scene stays the
// same for all lines.
#pragma once
#include "adventure/story/TalkBox.h"
#include "engine/widgets/Stage.h"

struct main;

// The base of panels in which the heroes meet somebody at their current site.
class Encounter : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<TalkBox> talk{this, "talk"};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> btnTxt{this, "okBtn/btnTxt"};
    static std::string placeOf(const ::main& site); // picture of the site, the same as in a fight there
    void onCreate() override;

protected:
    const char* usual = "TalkPanel.heard"; // text key of the button for a last line without an answer
    // left: figure instead of the formation. The talk begins when all have arrived.
    void meet(std::string_view lines, const std::string& left, const std::string& right);
    void showTalk();           // shows the next line
    virtual void finish() = 0; // called by the button after the last line
    void onClick();
};

// A conversation without further effect; the callback decides what follows.
//   main->adventure->showTalkPanel(row.event_des, row.model_left, row.model, {this, &Road::clear});
class TalkPanel : public Encounter {
public:
    void show(std::string_view showStr, const std::string& modelLeft, const std::string& model, Handler<> back);

private:
    void finish() override;
    Handler<> callback;
};
