#include "heroes/older/HeroSharePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "heroes/HeroData.h"
#include "pieces/people/BaseAvatar.h"
#include <filesystem>

void HeroSharePanel::initData() {
    auto& role = *Data->role;
    auto& heroes = *Data->hero;
    std::tm since = StringUtil::ConvertIntDateTime(role.reg_time);
    timeTxt->set(tr("HeroSharePanel.since", since.tm_year + 1900, since.tm_mon + 1, since.tm_mday));
    channelTxt->set(role.server_name);
    nameTxt->set(plain(role.role_name.get()));
    majorTxt->set(heroes.master->baseInfo ? HeroConstants::getTypeStr(heroes.master->baseInfo->weapon_type) : "");
    cpiTxt->set(std::to_string(role.cpi));
    heroNameTxt->set(HeroConstants::getHeroName(*heroes.bestHero));
    heroCpiTxt->set(std::to_string(heroes.bestHero->cpi));
    headTex->set(role.icon->empty() ? "" : "head_" + role.icon.get());
    bestModel->show(heroes.bestHero->mod);
    bestPan->set(HeroConstants::getQualityPan(heroes.bestHero->quality));
    ring->set(HeroConstants::getQualityRing(heroes.bestHero->quality));
    for (auto& item : items) {
        auto hero = heroes.fightList.find(item->node().number);
        item->show(hero == heroes.fightList.end() ? nullptr : hero->second);
    }
}

void GameUISharePopUp::GenerateShareImage() {
    if (picture_) return;
    picture_ = &ToolKit::loadPrefab<HeroSharePanel>(process().root());
    picture_->node().depth = 900;
    picture_->initData();
    picture_->setActive(true);
    constexpr float painted = .4f;
    invoke(painted, &GameUISharePopUp::take);
}

void GameUISharePopUp::take() {
    keep("Share/1.jpg");
    if (picture_) picture_->node().destroy();
    picture_ = nullptr;
}

void GameUISharePopUp::keep(const std::string& name) {
    const std::filesystem::path path = std::filesystem::path(process().options.data) / name;
    std::error_code failed;
    std::filesystem::create_directories(path.parent_path(), failed);
    process().picture().frame();
    if (!failed && process().picture().save(path.string()))
        imagePath = path.string();
    else
        Tip->show(tr("HeroSharePanel.failed"));
}
