// Answers kept as files.
#include "Commands.h"
#include "Visitor.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/servers/ReplyFiles.h"
#include <gtest/gtest.h>
#include <set>

using namespace practice;

TEST(PracticeReplies, FilesSayWhatIsAnswered) {
    TemporaryFolder folder;
    folder.write("replies/Hero.get.json", R"([
        {"when": {"id": [7, 8]}, "data": {"one": "$id", "list": ["$id", "$nothing"], "$id": {"pos": "$team.pos+1"}}},
        {"when": {"my.level": 60}, "data": "full", "error": "full"},
        {"data": {"coin": "$my.coin-500", "price": "$5", "other": "$Quest.get", "missing": "$Quest.lost"}}])");
    folder.write("replies/Quest.get.json", "// a quest\n{\"data\": {\"id\": 1}}");
    folder.write("replies/Quest.get.knights.json", R"({"data": {"id": 2, "order": 3}})");
    folder.write("replies/Hero.all.json",
        R"({"data": {"list": {"1": {"pid": 1}}, "new": [1], "done": "$Quest.get.order"}})");
    folder.write("replies/Hero.all.recruit.json",
        R"({"data": {"list": {"1": {"pid": 3}, "2": {"pid": 2}}, "new": [2]}})");
    folder.write("replies/Quest.bad.json", "{\n\"data\": {,\n}");
    Log log;
    Files files(log, folder.path, "");
    ReplyFiles replies(files, log);
    struct {
        std::string command, known, answer, logged;
    } cases[] = {
        {"Hero.get", R"({"id": 8, "team": {"pos": 2}})", R"({"one":8,"list":[8],"8":{"pos":3}})",
            "$nothing means nothing"},
        {"Hero.get", R"({"id": 9, "text": "hi", "my": {"level": 60}})", R"("full")", "nothing is called \"error\""},
        {"Hero.get", R"({"my": {"coin": 700}})", R"({"coin":200,"price":"$5","other":{"id":1,"order":3}})",
            "Quest.lost.json"},
        {"Quest.get", "{}", R"({"id":1,"order":3})", "\"id\" of \"data\" is also in another file"},
        {"Hero.all", "{}", R"({"list":{"1":{"pid":1},"2":{"pid":2}},"new":[1,2],"done":3})",
            "\"pid\" of \"1\" of \"list\" of \"data\" is also in another file"},
        {"Quest.bad", "{}", "", "line 2"},
        {"Quest.lost", "{}", "", ""},
        {"../replies/Quest.get", "{}", "", ""},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.command + c.known);
        size_t before = log.recent().size();
        auto told = replies.find(c.command, {boost::json::parse(c.known).as_object()});
        EXPECT_EQ(told ? compact(*told) : "", c.answer);
        std::string logged;
        auto lines = log.recent();
        for (size_t i = before; i < lines.size(); ++i)
            logged += lines[i].text + "\n";
        EXPECT_EQ(logged.empty(), c.logged.empty()) << logged;
        EXPECT_NE(logged.find(c.logged), logged.npos) << logged;
    }
    Words words;
    words.now = 1750305600; // noon
    EXPECT_EQ(Json(*words.meaning("now-2h")).big(), words.now - 2 * 3600);
    EXPECT_EQ(Json(*words.meaning("today+1d")).big(), words.now + 12 * 3600);
}

static std::string commandOf(const std::string& file) { // Friend.getinfo.social.json
    return file.substr(0, file.find('.', file.find('.') + 1));
}

// A mistake in one of the hundreds of files would otherwise be met only on the screen that needs it.
TEST(PracticeReplies, AllFilesAreSound) {
    Log log;
    Files files(log, "src/practice", "");
    const auto known = commands();
    std::set<std::string, std::less<>> members = {"when", "data"};
    EXPECT_FALSE(files.assets("replies").empty());
    for (auto& file : files.assets("replies")) {
        if (!file.ends_with(".json")) continue;
        std::string command = commandOf(file);
        EXPECT_TRUE(known.contains(command) || command.starts_with("Record."))
            << file << " answers a command that does not exist";
        std::string text = *files.asset("replies/" + file);
        boost::json::error_code ec;
        JsonValue all = boost::json::parse(text, ec, {}, {.allow_comments = true});
        EXPECT_FALSE(ec) << file << ": " << ec.message();
        if (!all.is_array()) all = boost::json::array{all};
        for (Json one : Json(all))
            for (auto& [member, value] : one.members())
                EXPECT_TRUE(members.contains(member)) << file << ": " << member;
    }
}

// A command of which the practice side has never heard is misspelt, or would be asked for in vain.
TEST(PracticeReplies, KnowTheCommandsOfTheFeatures) {
    std::string practice; // what it says: names of files, and texts in them
    for (auto& file : std::filesystem::recursive_directory_iterator("src/practice")) {
        if (!file.is_regular_file()) continue;
        std::ifstream in(file.path());
        practice += '"' + commandOf(file.path().filename()) + '"';
        practice.append(std::istreambuf_iterator<char>(in), {});
    }
    for (auto& [command, header] : commands())
        if (header != "core/session/CommandName.h") // the server's own list has more than anybody asks for
            EXPECT_TRUE(practice.find('"' + command + '"') != practice.npos) << command << " of src/" << header;
}
