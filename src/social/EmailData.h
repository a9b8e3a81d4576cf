// The player's mails and the gifts attached to them. The server keeps them; the mailbox asks for the whole list each
// time it opens.
#pragma once
#include "core/models/BaseData.h"

class EmailData : public BaseData {
public:
    enum State { New, Opened, Claimed };
    struct Mail {
        int id = 0;
        std::string title, content; // can contain markup
        int time = 0;
        std::string attachment; // reward text; empty: no gift
        int state = New;
        bool hasGift() const { return !attachment.empty() && state != Claimed; } // a gift that was not claimed yet
    };
    std::vector<Mail> msgList;
    Mail* find(int id) { // null: the mail was deleted
        auto mail = std::ranges::find(msgList, id, &Mail::id);
        return mail == msgList.end() ? nullptr : &*mail;
    }
};
BOOST_DESCRIBE_STRUCT(EmailData::Mail, (), (id, title, content, time, attachment, state))
