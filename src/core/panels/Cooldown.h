// A wait that the player can buy off: the time that is left, and a button whose price falls with every minute, unless
// it is one for all. Both are gone when it is over.
//   Field<Cooldown> cd{this, "cd"};
//   cd->offer({DiamondsTip::ArenaCD, "ArenaPanel.clearCd", priceOf("ladder_clearcd_cost")}, buy);  // buy: a Handler
//   cd->show(info.cd);                                                                             // 0: there is none
#pragma once
#include "core/panels/CountdownLabel.h"

class Cooldown : public BaseBehaviour {
public:
    struct Offer {
        const char* kind = nullptr; // of spending: DiamondsTip
        std::string question;       // the key of a text with the price as {0}
        int64_t price = 0;          // of each minute, also of one that has only begun
        bool whole = false;         // the price is one for all of it
        int time = 0; // not 0: so often it is bought with this one; the text has that as {0} and the price as {1}
    };
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Button> cdBtn{this, "cdBtn"};
    void offer(Offer offer, Handler<> buy);
    void show(int64_t end, Handler<> over = {}, CountdownLabel::Format format = CountdownLabel::Hours); // Unix seconds
    bool runs() const { return cdTxt->left() > 0; }
    int64_t price() const { return offer_.price * (offer_.whole ? 1 : (cdTxt->left() + 59) / 60); } // by now
    void onCreate() override;

private:
    void ask();
    Offer offer_;
    Handler<> buy_;
};
