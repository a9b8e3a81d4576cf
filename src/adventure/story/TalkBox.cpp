#include "adventure/story/TalkBox.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"

static TalkLine byPlayer(std::string text) {
    constexpr auto& data = Services::Data;
    auto& lead = data->hero->master;
    return {plain(data->role->role_name.get()), lead ? lead->mod : "", std::move(text), "", lead ? lead->quality : 2,
        true};
}

std::vector<TalkLine> TalkLine::read(std::string_view lines, const std::string& left) {
    std::vector<TalkLine> all;
    for (auto& text : StringUtil::Split(lines, '|')) {
        if (text.empty()) continue;
        auto parts = StringUtil::Split(text, '#');
        if (parts.size() < 3) {
            Process::current().log.error("对白出错error--> " + text);
            continue;
        }
        TalkLine line{.name = parts[0], .model = parts[1], .text = parts[2], .answer = {}};
        if (parts[0] == "role" || (!left.empty() && parts[1] == left)) {
            line = byPlayer(parts[2]);
            if (!left.empty()) line.model = left;
            if (parts[0] != "role") line.name = parts[0];
        }
        if (parts.size() > 3) line.answer = parts[3];
        all.push_back(std::move(line));
    }
    return all;
}

void TalkBox::onCreate() { talkTxt->wraps = true; }

void TalkBox::begin(std::string_view lines, const std::string& left) {
    lines_ = TalkLine::read(lines, left);
    count_ = 0;
    clear();
}

void TalkBox::clear() {
    answer_.clear();
    nameTxt->set("");
    talkTxt->set("");
    showIf(false, card, nameTxt, hero);
}

bool TalkBox::next() {
    if (!more()) return false;
    say(lines_[count_++]);
    return true;
}

void TalkBox::goOn(Button& button, Label& caption, const char* usual) {
    button.enable(true);
    if (!next()) return;
    caption.set(answer(usual));
    button.often = more();
    if (!more()) button.node().parent()->renew(); // who only taps on hasn't read that it fights or gives now
}

std::string TalkBox::answer(const char* usual) const {
    return !answer_.empty() ? answer_ : tr(more() ? "TalkPanel.more" : usual);
}

void TalkBox::think(const std::string& text) { say(byPlayer(text)); }

void TalkBox::say(const TalkLine& line) {
    answer_ = line.answer;
    if (!card->isActive()) process().tween(node(), Motion::Scale, Vec2{.9f, .9f}, Vec2{1, 1}, .2f).with(Ease::OutBack);
    card->setActive(true);
    nameTxt->setActive(true);
    nameTxt->set(HeroConstants::getHeroName(line.name, line.quality));
    talkTxt->set(line.text);
    hero->show(line.model, line.quality);

    // The head and the card's tail are on the speaker's side, the name at the other end.
    constexpr float edge = 294, head = 232, words = 60, air = 36, shortest = 132;
    const float side = line.own ? -1.f : 1.f;
    Node& sign = nameTxt->node();
    sign.size.x = std::max(shortest, nameTxt->measure().x + air);
    sign.moveTo({-side * (edge - sign.size.x / 2), sign.rest().y});
    card->node().scale.x = side;
    hero->node().moveTo({side * head, hero->node().rest().y});
    talkTxt->node().moveTo({-side * words, talkTxt->node().rest().y});
    process().tween(talkTxt->node(), Motion::Fade, 0, 1, .15f);

    if (auto* cast = cast_.get()) {
        BaseAvatar &left = cast->avatarList[0], &right = *cast->avatarRight;
        (line.own ? left : right).showEmotion(BaseAvatar::dian);
        (line.own ? right : left).hideEmotion();
    }
}
