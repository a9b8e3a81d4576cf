// The build packs the design rows and reports every mistake in them.
#include "data/Blob.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/system/Files.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

TEST(Packing, NamesFileRowAndMemberOfAMistake) {
    namespace fs = std::filesystem;
    fs::path folder = fs::temp_directory_path() / ("rows" + std::to_string(getpid()));
    auto rows = [&](const std::string& table, const std::string& text, const char* file = "x.json") {
        fs::create_directories(folder / "from/design" / table);
        std::ofstream(folder / "from/design" / table / file) << text;
    };
    rows("hero_info",
        R"([{"uid": 1}, {"uid": 2, "hp": "much", "named": "x"}, {"uid": 1, "reward": "3:gold:5;3:sand:1"}])");
    rows("item_info", "[{\"id\": \"gold\"},\n oops]");
    rows("item_info", R"([{"id": "coin", "type": 7}, {"id": "badge", "type": 7}])", "y.json");
    rows("quest_info", R"([{"id": 1, "guide_menu": "a"}, {"id": 2, "guide_menu": "c"}])");
    rows("heroes", "[]");
    rows("menus", R"([{"id": "a", "name": "x"}, {"id": "b", "name": "y"}])");
    rows("menus", R"([{"id": "b", "level": 3}, {"id": "a", "level": 5, "name": "z"}])", "y.json");
    rows("menus", "[]", "z.json");
    for (auto room : {"x", "y"}) // features to which the files belong
        fs::create_directories(folder / "src" / room);
    std::ofstream(folder / "from/GameSetting.txt") << "[Setting]\nCacheKey = 12345678\nCacheStart = 12345678\n";

    std::string said;
    const std::string command =
        "cd '" + folder.string() + "' && '" + besideProgram("asset_tool") + "' from to src 2>&1";
    FILE* tool = popen(command.c_str(), "r");
    for (int c; (c = std::fgetc(tool)) != EOF;)
        said += char(c);
    EXPECT_NE(pclose(tool), 0);
    constexpr std::string_view before = "from/design/";
    for (size_t at; (at = said.find(before)) != said.npos;)
        said.erase(at, before.size());
    EXPECT_EQ(said, R"(heroes/x.json: no …Tables.h has a table called heroes (src/data/Table.h)
item_info/x.json:2: syntax error
menus/z.json: src has no folder of this name
hero_info/x.json, row 2.hp: "much" where a whole number belongs
hero_info/x.json, row 2: named is no member of hero_info
menus/y.json, row 2: name is given already in menus/x.json, row 1
hero_info/x.json, row 3: has the key 1 of an earlier row, which it replaces
hero_info/x.json, row 3.reward: no item is called gold
hero_info/x.json, row 3.reward: no item is called sand
item_info/y.json, row 2: of type 7 are the members of the role (RoleData), and it has no badge
quest_info/x.json, row 2.guide_menu: no menu is called c
A file is called after its folder in src, src/items/bag: items_bag. There are: shared, x, y
)");

    Process process({.assets = folder / "to"}); // everything else is packed, with rows joined by key
    CacheData packed;
    readTables(packed, decompression(Decrypt(process.files().asset("cache").value())));
    EXPECT_EQ(packed.MenusList.Count(), 2);
    EXPECT_EQ(packed.MenusList["b"]->name, "y");
    EXPECT_EQ(packed.MenusList["b"]->level, 3);
    fs::remove_all(folder);
}

} // namespace
