// The film before a role is created. There is no film at present, so it calls its callback at once.
#pragma once
#include "core/panels/BaseBehaviour.h"

class MobileMovie : public BaseBehaviour {
public:
    Field<Texture> m_movieTexture{this, ""};
    Field<Button> skipBtn{this, "skipBtn"};

    void onCreate() override;
    void onDisable() override;
    void show(Handler<> callback);
    void onClick();
    void OnFinished();
    void showTestBtn() { skipBtn->enable(true); }

private:
    Handler<> callback_;
};
