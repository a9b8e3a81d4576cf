// The mails of the player and what hangs on them. The server keeps them; the mailbox asks for all each time it opens.
#pragma once
#include "core/models/BaseData.h"

class EmailData : public BaseData {
public:
    enum State { New, Opened, Claimed };
    struct Mail {
        int id = 0;
        std::string title, content; // with markup
        int time = 0;
        std::string attachment; // a reward text
        int state = New;
        bool hasGift() const { return !attachment.empty() && state != Claimed; } // that can be claimed
    };
    std::vector<Mail> msgList;
    void init(Json list) { msgList = json2info<std::vector<Mail>>(list); }
    Mail* find(int id) { // null: it is gone
        auto mail = std::ranges::find(msgList, id, &Mail::id);
        return mail == msgList.end() ? nullptr : &*mail;
    }
};
BOOST_DESCRIBE_STRUCT(EmailData::Mail, (), (id, title, content, time, attachment, state))
