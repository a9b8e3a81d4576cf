// Somebody is met: both sides walk in, then they talk, and the player answers with the button. The place stays; the
// talk is a table in front of it.
#pragma once
#include "adventure/story/TalkBox.h"
#include "engine/widgets/Stage.h"

struct main;

// What such windows share. On the road it happens at the site where the heroes are.
class Encounter : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<TalkBox> talk{this, "talk"};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> btnTxt{this, "okBtn/btnTxt"};
    static std::string placeOf(const ::main& site); // its picture: they talk where they would fight
    void onCreate() override;

protected:
    const char* usual = "BtnEnsure"; // what the button says to a line without an answer of its own
    // left: who comes instead of the formation. Nothing is said before all have arrived.
    void meet(std::string_view lines, const std::string& left, const std::string& right);
    void showTalk();           // the next line
    virtual void finish() = 0; // the button, when all was said
    void onClick();
};

// A conversation; what follows from it is the business of whoever opened it.
//   main->adventure->showTalkPanel(row.event_des, row.model_left, row.model, {this, &Road::clear});
class TalkPanel : public Encounter {
public:
    void show(std::string_view showStr, const std::string& modelLeft, const std::string& model, Handler<> back);
    void onEnable() override;
    void onDisable() override;

private:
    void finish() override;
    void guideBoard(); // the tutorial of the dice board goes on with each of its windows
    Handler<> callback;
};
