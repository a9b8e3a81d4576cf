// Shows a conversation from the design tables: lines separated by "|", each of them "speaker#model#text#answer". The
// answer, which may be missing, is the text of the player's button. The speaker "role" is the player.
//
//   Field<TalkBox> talk{this, "talk"};       // a card with name, head and text
//   talk->begin(row.event_des);              // loads the lines; none is shown yet
//   if (talk->next()) okTxt->set(talk->answer("TalkPanel.heard")); else close();
//
// If the panel has an AvatarPanel, the speaker's figure there is animated.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"
#include "pieces/people/AvatarPanel.h"

struct TalkLine {
    std::string name, model, text, answer;
    int quality = 2;  // the speaker's quality
    bool own = false; // the speaker is on the player's side
    // Skips damaged and empty lines. left: figure on the player's side instead of the formation.
    static std::vector<TalkLine> read(std::string_view lines, const std::string& left = "");
};

class TalkBox : public BaseBehaviour {
public:
    Field<Sprite> card{this, "card"};
    Field<HeroBox> hero{this, "hero", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, talkTxt{this, "talkTxt"};

    void begin(std::string_view lines, const std::string& left = "");
    bool next(); // shows the next line; false: there is none
    bool more() const { return count_ < lines_.size(); }
    // Shows the next line, and on the button what it does now. It is heard at any speed, but not before the last line
    // could be seen.
    void goOn(Button& button, Label& caption, const char* usual);
    // Text for the button at this line. usual: text key for a last line without an answer.
    std::string answer(const char* usual) const;
    void say(const TalkLine& line);
    void think(const std::string& text); // a thought of the player, without markup
    void onCreate() override;

private:
    void clear();
    Link<AvatarPanel> cast_{this};
    std::vector<TalkLine> lines_;
    size_t count_ = 0;
    std::string answer_;
};
