// Pictures by name: lists say which names exist, files replace painted pictures, unknown names are logged once.
#include "engine/draw/Art.h"
#include "engine/paint/things.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include <cstring>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

class ArtTest : public testing::Test {
protected:
    ArtTest() {
        write("art/list.json", R"({
            "sprites": {"lock": {"kind": "lock"}, "dice#": {"kind": "dice"}, "head_*": {"kind": "portrait"}, "#z": {"kind": "mark", "mark": "-#0%"},
                "ice_sword_2": {}, "springwater": {}, "myRing": {}, "Logo": {"kind": "star"}},
            "spriteWords": {"sword": {"kind": "sword"}, "ice": {"hue": 200, "alone": "ice"}, "ring": {"kind": "ring"}, "water": {"alone": "potion"}},
            "models": {"wolf3": {}, "saber": {"weapon": 4}}, "modelWords": {"wolf": {"kind": "wolf"}}})");
        // One red pixel.
        static constexpr unsigned char bitmap[58] = {'B', 'M', 58, 0, 0, 0, 0, 0, 0, 0, 54, 0, 0, 0, 40, 0, 0, 0, 1, 0,
            0, 0, 1, 0, 0, 0, 1, 0, 24, 0, 0, 0, 0, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
            255, 0};
        std::string red(reinterpret_cast<const char*>(bitmap), sizeof bitmap);
        write("pictures/Logo.bmp", red);
        write("pictures/secret.bmp", red);
        write("pictures/lock.png", "broken");
    }
    ~ArtTest() override { std::filesystem::remove_all(folder); }
    void write(const std::string& name, const std::string& bytes) {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(folder / name, std::ios::binary) << bytes;
    }
    static std::vector<Paint> painted(Art& art, const std::string& name) {
        Picture p(24, 24);
        art.paint(p, name);
        return p.px;
    }
    static bool same(const std::vector<Paint>& a, const std::vector<Paint>& b) {
        return std::memcmp(a.data(), b.data(), a.size() * sizeof(Paint)) == 0;
    }

    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / ("art" + std::to_string(getpid()));
    Log log;
};

TEST_F(ArtTest, ListsSayWhatThereIs) {
    Files files(log, folder, "");
    Art art(files, log);
    for (auto& [name, kind] : std::map<std::string, std::string>{{"lock", "lock"}, {"dice4", "dice"},
             {"head_saber", "portrait"}, {"ice_sword_2", "sword"}, {"springwater", "potion"}, {"myRing", "ring"}})
        EXPECT_EQ(art.standOf(name).kind, kind) << name;
    EXPECT_EQ(art.standOf("dice4").number, 4);
    EXPECT_EQ(art.standOf("3z").mark, "-30%");
    EXPECT_EQ(art.standOf("ice_sword_2").hue, 200);
    EXPECT_EQ(art.figureOf("wolf3Avatar").kind, "wolf");
    EXPECT_EQ(art.figureOf("saber").weapon, 4);
    EXPECT_TRUE(log.errors().empty());

    auto hidden = painted(art, "Lock"); // upper and lower case are different
    for (const char* other : {"Lock", "dice", "dicex", "../pictures/Logo", "secret"})
        EXPECT_TRUE(same(hidden, painted(art, other))) << other;
    art.figureOf("nobody");
    art.figureOf("nobody");
    EXPECT_EQ(log.errors().size(), 6u); // each name once
}

TEST_F(ArtTest, FilesReplaceThePainting) {
    Files files(log, folder, "");
    Art art(files, log);
    Paint middle = painted(art, "Logo")[12 * 24 + 12];
    EXPECT_TRUE(middle.r > .99f && middle.g < .01f && middle.a > .99f);
    EXPECT_TRUE(log.errors().empty());
    auto lock = painted(art, "lock"); // its file is damaged: this is logged once, and it is painted
    EXPECT_TRUE(same(lock, painted(art, "lock")));
    EXPECT_FALSE(same(lock, painted(art, "nothing like it")));
    EXPECT_EQ(log.errors().size(), 2u);
}

TEST_F(ArtTest, TheSameNameIsAlwaysTheSamePicture) {
    Files files(log, folder, "");
    Art one(files, log), two(files, log);
    two.read(R"({"sprites": {"ice_sword_3": {}}})", "more");
    EXPECT_TRUE(same(painted(one, "ice_sword_2"), painted(two, "ice_sword_2")));
    EXPECT_FALSE(same(painted(two, "ice_sword_2"), painted(two, "ice_sword_3")));
    EXPECT_TRUE(same(painted(one, "head_saber"), painted(two, "head_saber")));
}

TEST_F(ArtTest, ModelsWearTheColourThatIsAskedFor) {
    Files files(log, folder, "");
    Art art(files, log);
    art.read(R"({"models": {"luna": {"clothes": "7a3fc0", "hair": "d9b060"}}})", "heroes");
    const Figure own = art.figureOf("luna"), blue = art.figureOf(dressed("luna", 0x3f62c9));
    EXPECT_EQ(own.clothes, "7a3fc0");
    EXPECT_EQ(blue.clothes, "3f62c9");
    EXPECT_EQ(blue.hair, "d9b060");
    EXPECT_EQ(blue.seed, own.seed) << "another face";
    for (const char* model : {"saber", "wolf3"})
        EXPECT_FALSE(same(painted(art, std::string("head_") + model), painted(art, "head_" + dressed(model, 0xff2020))))
            << model;
    EXPECT_TRUE(log.errors().empty());
    art.read(R"({"models": {"tobi": {"hair": "brown"}}})", "more");
    EXPECT_EQ(log.errors().size(), 1u);
}

TEST_F(ArtTest, ModelsWearWhatTheirOfficeGivesThem) {
    Files files(log, folder, "");
    Art art(files, log);
    const std::string names[] = {
        wearing(dressed("saberAvatar", Side::Green), Headwear::Crown),
        dressed(wearing("saber", Headwear::Crown), Side::Green),
        wearing(wearing(dressed(dressed("saber", Side::Red), Side::Green), Headwear::Wreath), Headwear::Crown),
    };
    for (auto& name : names) {
        SCOPED_TRACE(name);
        const Figure& king = art.figureOf(name);
        EXPECT_EQ(king.headwear, Headwear::Crown);
        EXPECT_EQ(king.clothes, "3c8f63");
        EXPECT_EQ(king.weapon, 4);
        EXPECT_EQ(king.seed, art.figureOf("saber").seed) << "another face";
    }
    for (const char* model : {"saber", "wolf3"})
        EXPECT_FALSE(
            same(painted(art, std::string("head_") + model), painted(art, "head_" + wearing(model, Headwear::Circlet))))
            << model;
    const Figure& smith = art.figureOf(holding(wearing("saber", Headwear::Crown), Tool::Hammer));
    EXPECT_EQ(smith.tool, Tool::Hammer);
    EXPECT_EQ(smith.headwear, Headwear::Crown);
    EXPECT_EQ(smith.weapon, 4) << "its clothes follow from that";
    EXPECT_TRUE(log.errors().empty());
    art.figureOf("saber@halo");
    EXPECT_EQ(log.errors().size(), 1u);
}

TEST(Things, LayersOfOneWidthFitAnySize) {
    auto painted = [](int w, int h) {
        Picture p(w, h);
        paintThing(p, {.kind = "lootBoard"}, 7);
        return p;
    };
    const Picture large = painted(324, 240), small = painted(81, 60);
    float differs = 0;
    for (int y = 0; y < small.h; ++y)
        for (int x = 0; x < small.w; ++x)
            differs +=
                std::abs(small.px[size_t(y * small.w + x)].a - large.px[size_t((4 * y + 2) * large.w + 4 * x + 2)].a);
    EXPECT_LT(differs / float(small.px.size()), .1f) << "it is cut off";
}

// Every kind named in the project's lists must have a painter.
TEST(Assets, EveryListedKindIsPainted) {
    Log log;
    Files files(log, "assets", "");
    Art art(files, log);
    EXPECT_TRUE(log.errors().empty()) << log.errors()[0];
    for (auto& kind : art.kinds())
        if (kind != "portrait" && !kind.starts_with("bar")) EXPECT_TRUE(kindOf(kind)) << kind;
}

} // namespace
