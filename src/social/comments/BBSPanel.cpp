#include "social/comments/BBSPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"

// --- a comment ---

void BBSScrollItem::onCreate() {
    bestSign->set("cup");
    heart->set("fanHeart");
    likeBtn->onClick = {this, [this] { panel_->like(id_); }};
}

void BBSScrollItem::show(const BBSData::Msg& comment) {
    id_ = comment.id;
    const bool own = comment.uid == Data->role->uid.get();
    sign->set((own ? "fanSignOwn" : "fanSign") + std::to_string(std::max(comment.quality, 0)));
    figure->show(comment.mod);
    figure->play(comment.best == 1 ? "cheer" : "carry");
    nameTxt->set(plain(comment.role_name));
    std::string text = comment.msg;
    std::ranges::replace(text, '\n', ' ');
    contentTxt->set(plain(text));
    bestSign->setActive(comment.best == 1);
    leagueSign->set(comment.league_id ? std::to_string(comment.league_id) + "sicon" : "");
    leagueSign->setActive(comment.league_id);
    likeBtn->setActive(comment.uid != "sys");
    likeTxt->set("+ " + std::to_string(comment.like));
    constexpr float least = .8f, each = .13f, most = 1.2f; // each: for ten times as many
    const float size = std::min(most, least + each * std::log10(1 + float(std::max(comment.like, 0))));
    likeBtn->node().scale = {size, size};
    stand(node().number % 2 ? Left : Right);
}

void BBSScrollItem::stand(Side side) {
    auto moveTo = [](Node& part, int to) { part.dress.at.x = float(to) * std::abs(part.dress.at.x); };
    moveTo(*fan, side);
    moveTo(sign->node(), -side);
    figure->node().scale.x = float(side); // looks at the sign
}

// --- the panel ---

void BBSPanel::onCreate() {
    tabBtn.onChange = {this, [this](int) {
                           list->used = false; // the other list has an order of its own
                           ask();
                       }};
    cardBtn->onClick = {this, [this] {
                            auto& heroes = *main->heroes;
                            // The card may already be open below this panel.
                            heroes.cardPanel.visible() ? setActive(false) : heroes.showCardPanel(*info);
                        }};
    sendBtn->onClick = {this, &BBSPanel::submit};
    inputTxt->onSubmit = {this, [this](const std::string&) { submit(); }};
}

void BBSPanel::show(const hero_info& hero, Tab tab) {
    if (info != &hero) inputTxt->set("");
    info = &hero;
    avatar->show(hero.model);
    avatar->model->play("wave");
    nameTxt->set(HeroConstants::getHeroName(hero));
    descTxt->set(hero.hero_desc);
    majorSign->set(HeroConstants::getMajor(hero));
    tabBtn.choose(tab);
    ask();
}

void BBSPanel::ask() { // only the newest request counts, for whichever hero or tab
    Data->of<BBSData>().can = 0;
    showRight();
    list->removeItems();
    Tab tab = Tab(tabBtn.chosen());
    Socket->AskNewest(tab == Newest ? CMD.Comment_getNews : CMD.Comment_getTops, {{"heroid", info->uid}},
        {this, [this, tab](const Message& msg) { onComments(msg, tab); }});
}

void BBSPanel::onComments(const Message& msg, Tab tab) {
    if (tab != tabBtn.chosen()) return;
    auto& board = Data->of<BBSData>();
    board.can = msg.data()["can"].number();
    (tab == Newest ? board.newList : board.hotList) = msg.as<std::vector<BBSData::Msg>>("list");
    showRight();
    showComments();
}

void BBSPanel::showRight() { // whether the player may write a comment
    bool can = Data->of<BBSData>().can == 1;
    auto needed = Cache->setting("hero_comment_req_num");
    inputTxt->hint = tr(can ? "BBSPanel.inputTxt.1" : "BBSPanel.inputTxt.2", needed);
    inputTxt->enabled = can;
    sendBtn->enable(can, inputTxt->hint);
}

void BBSPanel::showComments() {
    auto& opinions = Data->of<BBSData>();
    auto all = tabBtn.chosen() == Newest ? opinions.newList : opinions.hotList;
    if (auto* row = Cache->HeroCommentList[info->uid]) {
        auto add = [&](const std::string& name, const std::string& msg, const std::string& mod, int quality) {
            if (!msg.empty())
                all.push_back({.msg = msg, .uid = "sys", .role_name = name, .mod = mod, .quality = quality});
        };
        add(row->name_1, row->comment_1, row->modle_1, row->quality_1);
        add(row->name_2, row->comment_2, row->modle_2, row->quality_2);
        add(row->name_3, row->comment_3, row->modle_3, row->quality_3);
    }
    list->update(std::move(all));
}

// --- writing and liking ---

void BBSPanel::like(int comment) {
    Socket->AskInTurn(CMD.Comment_like, {{"heroid", info->uid}, {"msgid", comment}},
        {this, [this, hero = info->uid, comment](const Message&) { onLiked(hero, comment); }});
}

void BBSPanel::onLiked(int hero, int comment) {
    Tip->show(tr("BBSPanel.onLikeMsg.tip"));
    if (hero != info->uid) return;
    avatar->showEmotion(BaseAvatar::Love);
    auto& opinions = Data->of<BBSData>();
    for (auto* comments : {&opinions.newList, &opinions.hotList})
        for (auto& one : *comments)
            if (one.id == comment) ++one.like;
    showComments();
}

void BBSPanel::submit() {
    std::string text = inputTxt->text();
    if (text.empty()) return Tip->show(tr("BBSPanel.OnSubmit.tip"));
    inputTxt->set("");
    auto sent = [this, hero = info](const Message&) {
        if (hero == info) show(*hero, Newest);
    };
    auto giveBack = [this, text, hero = info] {
        if (hero == info) inputTxt->giveBack(text);
    };
    Socket->Ask(CMD.Comment_send, {{"heroid", info->uid}, {"msg", text}}, {this, sent}, {this, giveBack});
}
