#include "adventure/older/CGPanel1.h"
#include "engine/Process.h"

static constexpr float ground = 68;
static constexpr Vec2 stoneInit{-4, 68};
static constexpr const char *striker_ = "saber", *first = "leiou", *second = "rock_lu", *third = "tobi",
                            *fourth = "bulomu";

void CGPanel1::onCreate() {
    testBtn->onClick = {this, &CGPanel1::showHide};
    constexpr float patience = 3;
    process().after(patience, {this, [this] { testBtn->setActive(true); }});
}

void CGPanel1::show(Handler<> callback) {
    setActive(true);
    _callBack = std::move(callback);
}

void CGPanel1::onStart() {
    heavens();
    runner(third, BaseAvatar::Chaos, "CGPanel1.showHeroFallDown1", false);
    runner(second, BaseAvatar::Angry, "CGPanel1.showHeroFallDown2", true);
    runner(fourth, BaseAvatar::Sweat, "CGPanel1.showHeroFallDown3", false);
    striker();
    talk();
    farewell();
    next();
}

void CGPanel1::next() {
    if (script_.empty()) return;
    Cue now = std::move(script_.front());
    script_.pop_front();
    now({this, &CGPanel1::next});
}

// --- texts ---

void CGPanel1::tell(const char* key) {
    textList.push_back(tr(key));
    if (!showTxt->typing()) showTalk();
}

void CGPanel1::showTalk() {
    if (textList.empty()) return;
    std::string line = std::move(textList.front());
    textList.pop_front();
    showTxt->setActive(true);
    showTxt->show(std::move(line), {this, &CGPanel1::showTalk});
}

// --- figures ---

void CGPanel1::clear() {
    textList.clear();
    heroList.clear();
    people->destroyChildren();
}

MovieAvatar& CGPanel1::creatHeros(const std::string& model) {
    auto& one = figure_.make(*people);
    one.changeState = BaseAvatar::stand;
    one.standAt({-500, ground}, 150);
    one.show(model);
    heroList.emplace_back(&one);
    return one;
}

MovieAvatar& CGPanel1::who(std::string_view model) {
    for (auto& one : heroList)
        if (one && one->model->model == model) return *one;
    return creatHeros(std::string(model));
}

void CGPanel1::crowd(const std::string& last) { // five random figures, and then the given one
    static constexpr const char* passersBy[] = {"slime_green", "mogu_white", "yezhu_brown", "wolf_grey", "mogu_red",
        "kulou_miner", "youling_white", "shitou_iron", "slime_blue", "mogu_purple", "wolf_white", "mogu_blue",
        "youling_blue", "juren_stone"};
    clear();
    for (int i = 0; i < 5; ++i)
        creatHeros(passersBy[process().chance.between(0, int(std::size(passersBy)) - 1)]);
    creatHeros(last);
}

// --- the scenes ---

void CGPanel1::heavens() {
    auto drift = [this](Field<Sprite>& sky, Vec2 from, Vec2 to, Next end) {
        constexpr float slowly = 6;
        moves_->play({{sky, Motion::Place, from, to, slowly, 0, Ease::Linear}}).then(std::move(end));
    };
    run({
        [=, this](Next end) {
            tell("CGPanel1.addText1");
            tell("CGPanel1.addText2");
            drift(earthBg, {0, 53}, {0, 209}, end);
            moves_->together({{star, Motion::Alpha, 0, 1, .2f, 3.2f}});
        },
        [=, this](Next end) {
            earthBg->setActive(false);
            star->setActive(false);
            tell("CGPanel1.addText3");
            drift(earthBg2, {0, 108}, {0, 154}, end);
            moves_->together({{yunshi, Motion::Place, Vec2{215, 190}, Vec2{85, 120}, 6, 0, Ease::In}});
        },
        [this](Next end) { // the meteorite hits the ground
            earthBg2->setActive(false);
            yunshi->setActive(false);
            moves_
                ->play({{chongjibo, Motion::Scale, Vec2{.2f, .2f}, Vec2{3, 3}, 1.5f, 1},
                    {chongjibo, Motion::Alpha, 1, 0, .5f, 2}})
                .after(.5f, end);
        },
        [this](Next end) {
            chongjibo->setActive(false);
            moves_
                ->play({{stone, Motion::Alpha, 0, 1, .5f}, {stoneLight, Motion::Alpha, 0, 1, .5f, 1.7f},
                    {map, Motion::Alpha, 0, 1, 1, 2.5f}})
                .then({this, [this] { tell("CGPanel1.addText4"); }})
                .after(3, end);
        },
    });
}

void CGPanel1::runner(const char* model, BaseAvatar::Face face, const char* says, bool left) {
    static constexpr float apart = .5f;
    run({
        [=, this](Next end) {
            crowd(model);
            showTxt->setActive(false);
            for (size_t i = 0; i + 1 < heroList.size(); ++i)
                heroList[i]->jumpStone(apart * float(i), left, ground);
            heroList.back()->showMoveFallDown(apart * float(heroList.size() - 1), left, ground, end);
        },
        [=, this](Next end) {
            heroList.back()->showEmotion(face);
            heroList.back()->lookLeftAndRight(end, 2, .7f);
        },
        [=, this](Next end) { heroList.back()->showTalkMsg(tr(says), !left, end, 3); },
        [=, this](Next end) { heroList.back()->showOutScreen(left, ground, end); },
    });
}

void CGPanel1::striker() {
    run({
        [this](Next end) {
            crowd(striker_);
            for (size_t i = 0; i + 1 < heroList.size(); ++i)
                heroList[i]->jumpStone(.5f * float(i), true, ground);
            heroList.back()->showMoveFallDown(2.5f, true, ground, end);
        },
        [this](Next end) {
            who(striker_).showEmotion(BaseAvatar::Angry);
            who(striker_).lookLeftAndRight(end, 2, .3f);
        },
        [this](Next end) { who(striker_).showMoveToStone(false, ground, end); },
        [this](Next end) { // four others arrive and watch the first blow
            constexpr std::pair<const char*, int> come[] = {{first, -60}, {second, -120}, {third, -180},
                {fourth, -240}};
            for (auto [model, x] : come)
                who(model).showEnterScreen(true, x, ground, {}, 1);
            process().after(1,
                {this, [this] { who(first).showTalkMsg(tr("CGPanel1.showTalkMsg11"), true, {}, 2.5f); }});
            end();
        },
    });
    for (int blow = 0; blow < 5; ++blow)
        run({[this](Next end) {
            hit->setActive(true);
            process().tween(hit->node(), Motion::Alpha, 1, 0, .3f);
            who(striker_).showAttack(end);
        }});
}

CGPanel1::Cue CGPanel1::says(const char* model, const char* key, bool left, float delay) {
    return [=, this](Next end) { who(model).showTalkMsg(tr(key), left, end, 3, delay); };
}

void CGPanel1::talk() {
    auto feels = [this](const char* model, BaseAvatar::Face face) {
        return Cue([=, this](Next end) {
            who(model).showEmotion(face);
            end();
        });
    };
    auto leaves = [this](const char* model, bool left) {
        return Cue([=, this](Next end) { who(model).showOutScreen(left, ground, end); });
    };
    auto setsOff = [this](const char* model) { // the next one comes meanwhile
        return Cue([=, this](Next end) {
            who(model).showOutScreen(true, ground);
            end();
        });
    };
    auto trips = [this](const char* model, float time) {
        return Cue([=, this](Next end) {
            who(model).showMoveFallDown(0, true, ground, end, time, -who(model).node().rest().x);
        });
    };
    auto jumps = [this](const char* model, float delay = 0) {
        return Cue([=, this](Next end) {
            process().after(delay, {this, [=, this] { who(model).showJump({}, {}); }});
            end();
        });
    };
    run({
        feels(striker_, BaseAvatar::Questionmark),
        [this](Next end) { who(striker_).lookLeftAndRight(end, 7, .3f); },
        says(striker_, "CGPanel1.showTalkMsg1", false),
        says(first, "CGPanel1.showTalkMsg2", true),
        says(first, "CGPanel1.showTalkMsg3", true),
        [this](Next end) {
            moves_->play({{stoneLight, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.4f, 1.4f}, .8f}}).then(end);
        },
        feels(striker_, BaseAvatar::Love),
        jumps(striker_),
        says(striker_, "CGPanel1.showTalkMsg4", false, 3),
        feels(first, BaseAvatar::Sweat),
        feels(second, BaseAvatar::Sweat),
        feels(third, BaseAvatar::Sweat),
        feels(fourth, BaseAvatar::Sweat),
        says(first, "CGPanel1.showTalkMsg5", true, 3),
        feels(first, BaseAvatar::dian),
        leaves(first, false),
        jumps(second),
        jumps(third, .1f),
        jumps(fourth, .2f),
        says(second, "CGPanel1.showTalkMsg6", true, 2),
        feels(striker_, BaseAvatar::Love),
        says(second, "CGPanel1.showTalkMsg7", true, 2),
        feels(striker_, BaseAvatar::Sweat),
        says(second, "CGPanel1.showTalkMsg8", true, 2),
        feels(second, BaseAvatar::Love),
        feels(striker_, BaseAvatar::Angry),
        says(striker_, "CGPanel1.showTalkMsg9", false, 3),
        leaves(striker_, true),
        says(second, "CGPanel1.showTalkMsg10", true),
        trips(second, .2f),
        setsOff(second),
        trips(third, .4f),
        setsOff(third),
        trips(fourth, .6f),
        leaves(fourth, true),
        [this](Next end) { process().after(2, end); },
    });
}

void CGPanel1::farewell() { // the stone gets up and walks away
    run({[this](Next) {
        stoneLight->setActive(false);
        Moves::Rows walk{{stone, Motion::Place, stoneInit, Vec2{-400, stoneInit.y}, 1.2f, .6f, Ease::Linear}};
        for (int step = 0; step < 6; ++step)
            walk.push_back({stone, Motion::Turn, step % 2 ? -9 : 9, step % 2 ? 9 : -9, .2f, .6f + .2f * float(step)});
        moves_->play(std::move(walk)).then({this, &CGPanel1::showHide});
    }});
}

void CGPanel1::showHide() {
    script_.clear(); // drops the remaining scenes
    moves_->stop();
    auto over = [this] {
        node().alpha = 1;
        setActive(false);
        std::exchange(_callBack, {})();
    };
    process().tween(node(), Motion::Alpha, 1, 0, 1).only({this, over});
}
