#include "engine/draw/Art.h"
#include "engine/paint/people/figure.h"
#include "engine/paint/things.h"
#include "engine/system/Files.h"
#include "engine/system/Json.h"
#include "engine/system/Log.h"
#include <SDL2/SDL_image.h>

// --- lists ---

BOOST_DESCRIBE_STRUCT(Figure, (), (kind, nature, weapon, sex, size, clothes, hair, skin, eyes, variant))
BOOST_DESCRIBE_STRUCT(Stand, (), (kind, mark, hue, number))
BOOST_DESCRIBE_STRUCT(Word, (Stand), (alone))
BOOST_DESCRIBE_STRUCT(ArtLists, (), (sprites, spriteWords, models, modelWords))

static bool isColor(std::string_view rgb) {
    return rgb.size() == 6 && std::ranges::all_of(rgb, [](unsigned char c) { return std::isxdigit(c); });
}

Art::Art(const Files& files, Log& log) : files_(files), log_(log) {
    for (auto& file : files.assets("art"))
        if (file.ends_with(".json")) read(*files.asset("art/" + file), file);
    for (auto& file : files.assets("pictures"))
        pictures_[file.substr(0, file.rfind('.'))] = file;
}

Art::~Art() = default;

void Art::read(std::string_view text, const std::string& file) {
    auto tell = [&](const std::string& where, const std::string& why) { log_.error(where + ": " + why); };
    boost::system::error_code ec;
    boost::json::monotonic_resource memory;
    auto v = boost::json::parse(text, ec, &memory);
    if (ec) return tell(file, ec.message());
    ArtLists more;
    readInto(more, v, file, tell);
    for (auto& member : Json(v).members())
        if (std::string_view section = member.key();
            !std::ranges::count(record::members<ArtLists>, section, &RecordMember::name))
            tell(file, "no section is called \"" + std::string(section) + "\"");
    for (auto* models : {&more.models, &more.modelWords})
        for (auto& [name, figure] : *models)
            for (auto* color : {&figure.clothes, &figure.hair, &figure.skin, &figure.eyes})
                if (!color->empty() && !isColor(*color)) tell(file + "." + name, "\"" + *color + "\" is no colour");
    auto add = [&](auto& to, auto& from) {
        to.merge(from);
        for (auto& row : from)
            tell(file + "." + row.first, "is listed twice");
    };
    add(lists_.sprites, more.sprites);
    add(lists_.spriteWords, more.spriteWords);
    add(lists_.models, more.models);
    add(lists_.modelWords, more.modelWords);
    stands_.clear();
    figures_.clear();
}

std::set<std::string> Art::kinds() const {
    std::set<std::string> out;
    for (auto& s : lists_.sprites)
        out.insert(s.second.kind);
    for (auto& w : lists_.spriteWords) {
        out.insert(w.second.kind);
        out.insert(w.second.alone);
    }
    out.erase("");
    return out;
}

// --- names ---

static bool digit(char c) { return c >= '0' && c <= '9'; }
static bool letter(char c) { return std::isalpha(static_cast<unsigned char>(c)); }
static bool capital(char c) { return std::isupper(static_cast<unsigned char>(c)); }

struct Found {
    std::string number, rest;
};

// Finds the entry of a name: the name itself, else one with # for a number, else the longest beginning with *.
template <class T> static const T* find(const std::map<std::string, T>& list, const std::string& name, Found& found) {
    size_t end = name.size();
    while (end && !digit(name[end - 1]))
        --end;
    size_t start = end;
    while (start && digit(name[start - 1]))
        --start;
    found.number = name.substr(start, end - start);
    if (auto own = list.find(name); own != list.end()) return &own->second;
    for (size_t e = end; e;) { // from the last number to the first
        size_t s = e;
        while (s && digit(name[s - 1]))
            --s;
        if (auto open = list.find(name.substr(0, s) + '#' + name.substr(e)); open != list.end()) {
            found.number = name.substr(s, e - s);
            return &open->second;
        }
        for (e = s; e && !digit(name[e - 1]);)
            --e;
    }
    for (size_t n = name.size() + 1; n--;) {
        if (auto start = list.find(name.substr(0, n) + '*'); start != list.end()) {
            found.rest = name.substr(n);
            return &start->second;
        }
    }
    return nullptr;
}

// How strongly a word counts in a name; 0: it is not in it. A short word must stand alone: "ring" is not in "spring".
static size_t weight(std::string_view name, std::string_view low, std::string_view word) {
    size_t best = 0;
    for (size_t i = low.find(word); i != low.npos; i = low.find(word, i + 1)) {
        size_t end = i + word.size();
        bool starts = i == 0 || !letter(name[i - 1]) || (capital(name[i]) && !capital(name[i - 1]));
        if (end < name.size() && name[end] == 's') ++end;
        bool ends = end == name.size() || !letter(name[end]) || (capital(name[end]) && !capital(name[end - 1]));
        best = std::max(best, starts && ends ? word.size() + 100 : word.size() > 4 ? word.size() : 0);
    }
    return best;
}

void Art::ask(const std::string& name, Stand& stand) const {
    std::string low = name, alone;
    for (char& c : low)
        c = char(std::tolower(static_cast<unsigned char>(c)));
    size_t kind = 0, hue = 0, other = 0;
    for (auto& [word, says] : lists_.spriteWords) {
        size_t w = weight(name, low, word);
        if (!says.kind.empty() && w > kind) {
            kind = w;
            stand.kind = says.kind;
        }
        if (!says.alone.empty() && w > other) {
            other = w;
            alone = says.alone;
        }
        if (says.hue >= 0 && w > hue) {
            hue = w;
            stand.hue = says.hue;
        }
    }
    if (!kind) stand.kind = alone;
}

const Stand& Art::standOf(const std::string& name) {
    auto known = stands_.find(name);
    if (known != stands_.end()) return known->second;
    Stand& stand = stands_[name];
    Found found;
    auto* listed = find(lists_.sprites, name, found);
    if (!listed) {
        if (!name.empty()) log_.error("no picture is called \"" + name + "\"");
        stand.kind = "unknown";
        return stand;
    }
    stand = *listed;
    stand.rest = found.rest;
    if (stand.number < 0 && !found.number.empty() && found.number.size() < 9) stand.number = toNumber(found.number);
    if (size_t open = stand.mark.find('#'); open != stand.mark.npos) stand.mark.replace(open, 1, found.number);
    if (pictures_.contains(name)) stand.mark.clear(); // a picture file shows its own letters
    if (stand.kind.empty()) {
        Stand said;
        ask(name, said);
        stand.kind = said.kind.empty() ? anyItem(hashOf(name)) : said.kind;
        if (stand.hue < 0) stand.hue = said.hue;
    }
    return stand;
}

std::string dressed(const std::string& model, unsigned rgb) {
    char color[8];
    std::snprintf(color, sizeof color, "@%06x", rgb & 0xffffffu);
    return model + color;
}

static constexpr std::string_view headwears[] = {"none", "crown", "circlet", "wreath"};

static constexpr std::string_view tools[] = {"armed", "empty", "hammer", "rod", "banner", "lantern", "mug", "spoon"};

static std::string with(const std::string& model, std::string_view thing) { // nobody wears and holds nothing
    return model.empty() ? "" : model + '@' + std::string(thing);
}
std::string wearing(const std::string& model, int headwear) { return with(model, headwears[headwear]); }
std::string holding(const std::string& model, int tool) { return with(model, tools[tool]); }

struct Worn { // read from "saberAvatar@3f62c9@crown@hammer"; the last colour counts
    std::string model, color;
    int headwear = -1, tool = -1;
};
static Worn wornBy(const std::string& name) {
    Worn worn;
    worn.model = name;
    for (size_t at; (at = worn.model.rfind('@')) != name.npos; worn.model.resize(at)) {
        const std::string part = worn.model.substr(at + 1);
        auto among = [&](auto& names) { return int(std::ranges::find(names, part) - names); };
        const int headwear = among(headwears), tool = among(tools);
        if (isColor(part))
            worn.color = worn.color.empty() ? part : worn.color;
        else if (headwear < int(std::size(headwears)))
            worn.headwear = worn.headwear < 0 ? headwear : worn.headwear;
        else if (tool < int(std::size(tools)))
            worn.tool = worn.tool < 0 ? tool : worn.tool;
        else
            break;
    }
    worn.model.resize(std::min(worn.model.size(), worn.model.find("Avatar")));
    return worn;
}

const Figure& Art::figureOf(const std::string& name) {
    auto known = figures_.find(name);
    if (known != figures_.end()) return known->second;
    auto [model, color, headwear, tool] = wornBy(name);
    Found found;
    auto* listed = find(lists_.models, model, found);
    if (!listed && !name.empty()) log_.error("no model is called \"" + name + "\"");
    Figure& made = figures_[name] = listed ? ::figureOf(model, *listed, lists_.modelWords) : stranger();
    made.uniform = !color.empty();
    if (made.uniform) made.clothes = color;
    made.headwear = std::max(headwear, 0);
    made.tool = std::max(tool, 0);
    return made;
}

bool Art::lists(const std::string& sprite) const {
    Found found;
    return find(lists_.sprites, sprite, found);
}

bool Art::knows(const std::string& sprite) {
    const Stand& how = standOf(sprite);
    if (how.kind != "portrait" || how.rest.empty()) return how.kind != "unknown";
    figureOf(how.rest); // logs an unknown model
    Found found;
    return find(lists_.models, wornBy(how.rest).model, found);
}

// --- pictures ---

struct Loaded { // with straight alpha, as in files
    SDL_Surface* from;
    ~Loaded() { SDL_FreeSurface(from); }
    Paint at(int x, int y) const {
        x = std::clamp(x, 0, from->w - 1);
        y = std::clamp(y, 0, from->h - 1);
        auto* p = static_cast<const uint8_t*>(from->pixels) + y * from->pitch + x * 4;
        return {float(p[0]) / 255, float(p[1]) / 255, float(p[2]) / 255, float(p[3]) / 255};
    }
    Paint between(float x, float y) const {
        int x0 = int(std::floor(x - .5f)), y0 = int(std::floor(y - .5f));
        float u = x - .5f - float(x0), v = y - .5f - float(y0);
        Paint sum(0, 0, 0, 0);
        for (int i = 0; i < 4; ++i) {
            Paint c = at(x0 + i % 2, y0 + i / 2);
            float part = (i % 2 ? u : 1 - u) * (i / 2 ? v : 1 - v) * c.a; // invisible pixels don't influence the colour
            sum = {sum.r + c.r * part, sum.g + c.g * part, sum.b + c.b * part, sum.a + part};
        }
        return sum;
    }
};

static bool load(Picture& to, const std::string& bytes, bool whole) {
    SDL_Surface* read = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1);
    Loaded picture{read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr};
    SDL_FreeSurface(read);
    if (!picture.from) return false;
    float across = float(picture.from->w) / float(to.w), down = float(picture.from->h) / float(to.whole),
          step = whole ? std::max(across, down) : std::min(across, down);
    int parts = std::max(1, int(std::ceil(step))); // samples for each pixel, in both directions
    for (int y = 0; y < to.h; ++y) {
        for (int x = 0; x < to.w; ++x) {
            Paint sum(0, 0, 0, 0);
            for (int i = 0; i < parts * parts; ++i) {
                float px = (float(x) + (float(i % parts) + .5f) / float(parts) - float(to.w) / 2) * step +
                           float(picture.from->w) / 2,
                      py = (float(y) + (float(i / parts) + .5f) / float(parts) - float(to.whole) / 2) * step +
                           float(picture.from->h) / 2;
                if (px < 0 || py < 0 || px > float(picture.from->w) || py > float(picture.from->h)) continue;
                Paint c = picture.between(px, py);
                sum = {sum.r + c.r, sum.g + c.g, sum.b + c.b, sum.a + c.a};
            }
            if (sum.a > 0)
                to.px[size_t(y) * size_t(to.w) + size_t(x)] = {sum.r / sum.a, sum.g / sum.a, sum.b / sum.a,
                    sum.a / float(parts * parts)};
        }
    }
    return true;
}

bool Art::soft(const std::string& name) {
    const Kind* kind = kindOf(standOf(name).kind);
    return kind && kind->soft && !pictures_.contains(name);
}

bool Art::endless(const std::string& name) {
    const Kind* kind = kindOf(standOf(name).kind);
    return kind && kind->shape == Kind::Endless && !pictures_.contains(name);
}

Sketch Art::sketch(const std::string& name) {
    Sketch s;
    s.how = standOf(name);
    if (s.how.kind != "unknown") s.seed = hashOf(name);
    if (s.how.kind == "portrait") s.figure = figureOf(s.how.rest);
    auto file = pictures_.find(name);
    if (file == pictures_.end() || s.how.kind == "unknown") return s;
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // must not run on several threads at once
    s.file = file->second;
    s.bytes = files_.asset("pictures/" + s.file).value_or("");
    s.whole = !wide(name);
    return s;
}

std::string Sketch::paint(Picture& to) const {
    if (!file.empty() && load(to, bytes, whole)) return {};
    std::string why = file.empty() ? "" : IMG_GetError();
    how.kind == "portrait" ? paintPortrait(to, figure) : paintThing(to, how, seed);
    return why;
}

void Art::broken(const std::string& file, const std::string& why) {
    if (std::erase_if(pictures_, [&](auto& p) { return p.second == file; }))
        log_.error("pictures/" + file + ": " + why);
}

void Art::paint(Picture& to, const std::string& name) {
    Sketch s = sketch(name);
    if (auto why = s.paint(to); !why.empty()) broken(s.file, why);
}
