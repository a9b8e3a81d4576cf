// A name and a text with small faces in it: "你好{3}" shows the face "{3}" if it exists.
//   Field<ChatItem> line{this, "line"};      line->nameText = "艾琳", line->show("你好{3}");
#pragma once
#include "core/panels/BaseBehaviour.h"

class ChatItem : public BaseBehaviour {
public:
    float cellHeight = 30, MaxLineWidth = 540;
    std::string infoColor = "[543622]", nameColor = "[b25c16]"; // colours of the text and of the name
    std::string nameText;
    Field<Node> back{this, "back"}; // parent of all parts of the line
    std::vector<std::string> faces{"{1}", "{2}", "{3}", "{4}"};
    void show(std::string_view text);

private:
    Node& put(float width);
    void nextLine();
    void addText(const std::string& color, std::string text);
    void addFace(const std::string& code);
    float x_ = 0, y_ = 0, nameWidth_ = 0;
};
