#include "worldwar/map/land/FieldWon.h"
#include "core/tools/SoundUtils.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include <algorithm>

// --- the flash ---

void BorderFlash::run(float seconds, float delay) {
    since_ = process().scaled() + delay;
    seconds_ = seconds;
}

void BorderFlash::draw(Canvas& canvas) {
    const float part = seconds_ > 0 ? float(process().scaled() - since_) / seconds_ : 2;
    if (line.size() < 2 || part > 1.4f) return void(seconds_ = 0);
    float all = 0;
    for (size_t i = 0; i < line.size(); ++i)
        all += (line[(i + 1) % line.size()] - line[i]).length();
    constexpr float step = 14, size = 44, tail = .4f; // tail: its length, as part of the whole way
    float way = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        const Vec2 from = line[i], along = line[(i + 1) % line.size()] - from;
        const float length = along.length();
        for (float at = std::ceil(way / step) * step; at < way + length; at += step) {
            const float behind = part - at / all; // distance from the head
            if (behind < 0 || behind > tail) continue;
            const float bright = 1 - behind / tail;
            const Vec2 place = from + along * ((at - way) / length);
            canvas.sprite("worldFlash", Vec2{size, size} * (.5f + .5f * bright), {255, 255, 255, uint8_t(255 * bright)},
                {place.x, -place.y}, Tone::Light);
        }
        way += length;
    }
}

// --- the field ---

std::vector<Vec2> FieldWon::outline(WorldPos tile, const Belongs& belongs) {
    constexpr WorldPos ways[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
    constexpr size_t longest = 800;
    std::vector<Vec2> line;
    if (!belongs(tile)) return line;
    while (belongs(tile + ways[0]))
        tile = tile + ways[0];
    const WorldPos first = tile;
    int out = 0; // the direction that leaves the area at this point; the border continues in the next area
    do {
        const WorldPos on = ways[(out + 1) % 4], off = ways[out];
        constexpr float edge = .46f, corner = .3f; // corner: radius of the round corners
        for (float along : {-corner, corner})
            line.push_back({float(tile.x) + float(off.x) * edge + float(on.x) * along,
                float(tile.y) + float(off.y) * edge + float(on.y) * along});
        if (!belongs(tile + on)) {
            out = (out + 1) % 4;
        } else {
            tile = tile + on;
            if (!belongs(tile + off)) continue;
            tile = tile + off;
            out = (out + 3) % 4;
        }
    } while ((tile != first || out) && line.size() < longest);
    return line;
}

void FieldWon::celebrate(WorldPos tile, const Belongs& belongs, const std::string& gain) {
    const Vec2 middle = placeOf(tile);
    node().moveTo(middle);
    flash->line.clear();
    for (Vec2 at : outline(tile, belongs))
        flash->line.push_back(placeOf(at) - middle);
    gainTxt->set(gain);
    gainTxt->setActive(false); // the last one may still be rising
    SoundUtils::PlaySFX(SoundUtils::levelup);
    constexpr float runs = .4f, around = .5f; // the green spreads to the edges first, then the flash runs
    flash->run(around, runs);
    const Vec2 none{}, full{1, 1}, low{0, 24}, high{0, 84};
    moves->play({
        {green, Motion::Scale, none, full, runs, 0, Ease::InOut},
        {green, Motion::Alpha, 1, 0, .2f, runs},
        {light, Motion::Scale, Vec2{.2f, .2f}, full, .3f},
        {light, Motion::Alpha, 1, 0, .5f, .3f},
        {dust, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.3f, 1.3f}, .5f},
        {dust, Motion::Alpha, 1, 0, .4f, .15f},
        {star, Motion::Scale, Vec2{.2f, .2f}, full, .25f, 0, Ease::OutBack},
        {star, Motion::Place, low, high, .25f},
        {star, Motion::Alpha, 1, 0, .3f, .5f},
        {gainTxt, Motion::Place, low, high, .3f, runs},
        {gainTxt, Motion::Alpha, 1, 0, .4f, 1.3f},
    });
}
