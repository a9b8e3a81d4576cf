// What people say, as the design tables write it: lines parted by "|", each of them "speaker#model#text#answer", where
// the answer, the caption of the player's button, may be missing. The speaker "role" is the player.
//
//   Field<TalkBox> talk{this, "talk"};       on its panel: the card with name, head and words
//   talk->begin(row.event_des);              nothing is said yet
//   if (talk->next()) okTxt->set(talk->answer()); else close();
//
// With an encounter (AvatarPanel) on the panel, whoever speaks there shows it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"
#include "pieces/people/AvatarPanel.h"

struct TalkLine {
    std::string name, model, text, answer;
    int quality = 2;  // of the speaker
    bool own = false; // it is said on the player's side
    // What is damaged or empty is passed over. left: who stands on the player's side instead of the formation.
    static std::vector<TalkLine> read(std::string_view lines, const std::string& left = "");
};

class TalkBox : public BaseBehaviour {
public:
    Field<Sprite> card{this, "card"};
    Field<HeroBox> hero{this, "hero", Hidden};
    Field<Label> nameTxt{this, "nameTxt"}, talkTxt{this, "talkTxt"};

    void begin(std::string_view lines, const std::string& left = "");
    bool next(); // says the next line; false: there is none
    bool more() const { return count_ < lines_.size(); }
    std::string answer() const; // to the line that is said now; empty: the usual one
    void say(const TalkLine& line);
    void think(const std::string& text); // of the player, in plain words
    void onCreate() override;

private:
    void clear();
    Link<AvatarPanel> cast_{this};
    std::vector<TalkLine> lines_;
    size_t count_ = 0;
    std::string answer_;
};
