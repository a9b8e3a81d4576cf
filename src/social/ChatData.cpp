#include "social/ChatData.h"
#include "engine/widgets/Widgets.h"

std::string withFaces(std::string text) {
    for (size_t at = 0; (at = text.find("[pic=", at)) != text.npos;) // nobody shows other pictures
        text.replace(at, 1, plain("["));
    for (std::string code : {"{1}", "{2}", "{3}", "{4}"})
        for (size_t at = 0; (at = text.find(code, at)) != text.npos;) {
            const std::string face = "[pic=" + code + "]";
            text.replace(at, code.size(), face);
            at += face.size();
        }
    return text;
}

ChatData::ChatData() = default;
ChatData::~ChatData() = default;

template <class T> static void keepLast(std::vector<T>& lines, size_t most) {
    if (lines.size() > most) lines.erase(lines.begin(), lines.end() - std::ptrdiff_t(most));
}

std::vector<ChatData::Msg>* ChatData::channel(int type) {
    switch (type) {
    case World: return &msgList;
    case Faction: return &familyList;
    case Private: return &priList;
    case Knights: return &knightList;
    default: return nullptr;
    }
}

void ChatData::init(Json logs) {
    Init = true;
    for (int type : {World, Faction, Private, Knights}) {
        Json list = logs["list" + std::to_string(type)];
        if (!list.isArray()) continue;
        auto& lines = *channel(type) = json2info<std::vector<Msg>>(list);
        keepLast(lines, most);
    }
}

void ChatData::initAllChatList(Json list) {
    auto lines = json2info<std::vector<Msg>>(list);
    keepLast(lines, mostInTown);
    allChatList.update(std::move(lines));
}

void ChatData::forget(const std::string& uid) {
    auto theirs = [&](const Msg& line) { return line.uid == uid || line.touid == uid; };
    for (int type : {World, Faction, Private, Knights})
        std::erase_if(*channel(type), theirs);
    if (std::erase_if(allChatList.edit(), theirs)) allChatList.tell();
}

void ChatData::addMsg(Msg line, bool toTown) {
    if (auto* lines = channel(line.type)) {
        lines->push_back(line);
        keepLast(*lines, most);
    }
    if (toTown) {
        allChatList.edit().push_back(line);
        keepLast(allChatList.edit(), mostInTown);
        allChatList.tell();
    }
    said.update(std::move(line));
}
