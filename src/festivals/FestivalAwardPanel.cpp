#include "festivals/FestivalAwardPanel.h"
#include "pieces/ItemBox.h"

void FestivalAwardPanel::onCreate() {
    okBtn->onClick = {this, [this] { then_ ? then_() : setActive(false); }};
}

void FestivalAwardPanel::show(const std::string& titleStr, const std::string& res, const std::string& desc,
    const std::string& button, Handler<> then) {
    then_ = std::move(then);
    title->set(titleStr);
    awGrid->show(res);
    awDescTxt->set(desc);
    okTxt->set(button);
    setActive(true);
}
