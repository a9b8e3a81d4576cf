#include "social/older/ChatItem.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include <algorithm>

constexpr float from = 10, face = 26;
constexpr int fontSize = 20;

void ChatItem::show(std::string_view text) {
    back->destroyChildren();
    node().dress.hint = back->dress.hint = "free";
    back->size = {MaxLineWidth + 2 * from, cellHeight};
    x_ = from;
    y_ = nameWidth_ = 0;
    addText(nameColor, nameText + " : ");
    nameWidth_ = x_ - from;
    for (size_t begin = 0; begin < text.size();) {
        size_t open = text.find('{', begin), close = text.find('}', open);
        std::string code(open == text.npos || close == text.npos ? "" : text.substr(open, close + 1 - open));
        bool known = std::ranges::find(faces, code) != faces.end();
        // a brace without a known face is ordinary text
        size_t end = known ? open : open == text.npos ? text.size() : open + 1;
        if (end > begin) addText(infoColor, std::string(text.substr(begin, end - begin)));
        if (known) addFace(code);
        begin = known ? close + 1 : end;
    }
    for (auto& part : back->children()) // moves the origin to the upper left corner
        part->moveTo(part->rest() + Vec2{-back->size.x / 2, (back->size.y - cellHeight) / 2});
    back->moveTo({});
}

Node& ChatItem::put(float width) {
    Node& part = back->child("");
    part.size = {width, cellHeight};
    part.settle({x_ + width / 2, -y_});
    x_ += width;
    return part;
}

void ChatItem::nextLine() {
    x_ = nameWidth_ + 12;
    y_ += cellHeight;
    back->size.y += cellHeight;
}

void ChatItem::addText(const std::string& color, std::string text) {
    while (!text.empty()) {
        if (MaxLineWidth - x_ < fontSize) nextLine();
        std::string line, rest;
        for (auto& run : process().fonts().lay(plain(text), fontSize, Face::Regular, MaxLineWidth - x_).runs)
            (run.line ? rest : line) += run.text;
        auto& label = put(process().fonts().lay(plain(line), fontSize, Face::Regular, 0).size.x + 1).add<Label>();
        label.size = fontSize;
        label.color = {84, 54, 34};
        label.set(color + plain(line) + "[-]");
        if (!rest.empty()) nextLine();
        text = std::move(rest);
    }
}

void ChatItem::addFace(const std::string& code) {
    if (x_ + face > MaxLineWidth) nextLine();
    put(face).add<Sprite>().set(code);
}
