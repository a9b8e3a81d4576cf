#include "core/panels/Cooldown.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"

void Cooldown::onCreate() { cdBtn->onClick = {this, &Cooldown::ask}; }

void Cooldown::offer(Offer offer, Handler<> buy) {
    offer_ = std::move(offer);
    buy_ = std::move(buy);
}

void Cooldown::show(int64_t end, Handler<> over, CountdownLabel::Format format) {
    auto finish = [this, over = std::move(over)] {
        setActive(false);
        over();
    };
    cdTxt->show(end, {this, finish}, format);
    setActive(runs());
    if (!runs()) cdTxt->stop();
}

void Cooldown::ask() {
    if (!runs() || Socket->tapWaits()) return;     // a fight whose answer is on its way makes the wait longer
    Subject wait{this, [this] { return runs(); }}; // the wait may end before the player answers
    const std::string question = offer_.time ? tr(offer_.question, offer_.time, price()) : tr(offer_.question, price());
    confirmSpend(offer_.kind, question, buy_, wait);
}
