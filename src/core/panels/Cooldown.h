// A waiting time that the player can pay to skip: the time left, and a button with the price. The price falls with
// every minute unless it is a fixed one. Both are hidden when the time is over.
//   Field<Cooldown> cd{this, "cd"};
//   cd->offer({DiamondsTip::ArenaCD, "ArenaPanel.cdBtn.DiamondsDialog", priceOf("ladder_clearcd_cost")}, buy);
//   cd->show(info.cd); // 0: no wait
#pragma once
#include "core/panels/CountdownLabel.h"

class Cooldown : public BaseBehaviour {
public:
    struct Offer {
        const char* kind = nullptr; // kind of spending: a member of DiamondsTip
        std::string question;       // the key of a text with the price as {0}
        int64_t price = 0;          // for each minute begun
        bool whole = false;         // the price is for the whole wait, not for each minute
        int time = 0; // Which purchase this would be. If not 0, the question has it as {0} and the price as {1}.
    };
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Button> cdBtn{this, "cdBtn"};
    void offer(Offer offer, Handler<> buy);
    void show(int64_t end, Handler<> over = {}, CountdownLabel::Format format = CountdownLabel::Hours); // Unix seconds
    bool runs() const { return cdTxt->left() > 0; }
    int64_t price() const { return offer_.price * (offer_.whole ? 1 : (cdTxt->left() + 59) / 60); } // at this moment
    void onCreate() override;

private:
    void ask();
    Offer offer_;
    Handler<> buy_;
};
