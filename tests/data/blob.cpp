// The design data: from a file or server into the tables.
#include "data/Blob.h"
#include "TestClient.h"
#include "core/tools/GlobalTools.h"
#include "data/ResourceManager.h"
#include "data/records/Settings.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "engine/system/Preferences.h"
#include "practice/Practice.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

namespace {

std::string enciphered(const std::string& plain) {
    auto [key, start] = blobCipher();
    return DESEncrypt(compress(plain), key, start);
}

std::string blobSaying(const std::string& text) {
    return enciphered(writeTables({{"main_event", R"([{"id":1}])"}, {"unheard_of", "[]"},
        {"setting", R"([{"name":"who","value":")" + text + "\"}]"}}));
}

struct Syncing : testing::Test { // a client that gets its design data from a real server
    std::string file = std::filesystem::temp_directory_path() / ("design" + std::to_string(getpid()));
    Practice server{{.designData = file}};
    TestClient client{TestClient::SignedOut};
    Label& label = client.process.root().child("label").add<Label>();
    std::vector<int> progress;

    ~Syncing() override { std::filesystem::remove(file); }
    void serve(const std::string& bytes) { std::ofstream(file, std::ios::binary) << bytes; }
    std::string sync(int version) { return sync(version, server); }
    std::string sync(int version, const Practice& from) { // returns the contents of a table afterwards
        auto& g = GlobalTools::current();
        g.CacheVer = version;
        g.CacheUrl = from.address() + "/design/data";
        progress.clear();
        Services::Res->syncCache(label, {&label, [this](int p) { progress.push_back(p); }});
        for (int i = 0; i < 5000 && (progress.empty() || progress.back() != 100); ++i) {
            client.step();
            auto& web = client.process.http();
            for (int wait = 0; wait < 100 && web.running(); ++wait, web.deliver()) // the client's time hardly goes on
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        auto* row = Services::Cache->SettingInfo["who"];
        return row ? row->value : "";
    }
};

TEST_F(Syncing, ComesFromTheServerOnceAndThenFromItsCopy) {
    serve(blobSaying("first"));
    EXPECT_EQ(sync(7), "first");
    EXPECT_EQ(client.process.preferences().text(GlobalTools::CacheVersion), "7");
    EXPECT_EQ(client.process.files().load("cache.bytes")->substr(4), blobSaying("first"));

    serve(blobSaying("second"));
    EXPECT_EQ(sync(7), "first");
    EXPECT_EQ(progress, (std::vector{50, 100}));
    EXPECT_EQ(sync(8), "second");
    EXPECT_EQ(progress.end()[-2], 99);
}

TEST_F(Syncing, ADamagedCopyIsReplaced) {
    serve(blobSaying("fresh"));
    sync(7);
    for (const std::string& damaged :
        {blobSaying("x").substr(0, 40), std::string("\x04\0\0\0abcd", 8), std::string("\x01")}) {
        client.process.files().save("cache.bytes", damaged);
        EXPECT_EQ(sync(7), "fresh");
        EXPECT_EQ(client.errors().size(), 1u);
        EXPECT_EQ(client.process.files().load("cache.bytes")->substr(4), blobSaying("fresh"));
    }
}

TEST_F(Syncing, TriesAgainUntilTheServerAnswers) {
    client.process.log.listen([this](const Log::Line& line) {
        if (line.text.starts_with("the design data did not come")) serve(blobSaying("late"));
    });
    EXPECT_EQ(sync(7), "late");
}

TEST_F(Syncing, OlderDataStandsInForWhatCannotBeHad) {
    sync(7); // the server has no data
    EXPECT_GT(Services::Cache->LoadingTipsList.Count(), 0) << "the shipped one";
    Services::Res->hasCache = false;
    serve(blobSaying("first"));
    sync(7);
    serve("no design data at all");
    EXPECT_EQ(sync(8), "first");
    EXPECT_EQ(client.errors().size(), 1u);
    Services::Res->hasCache = false; // as after a restart
    Services::Res->cacheData = std::make_shared<CacheData>();
    std::filesystem::remove(file);
    EXPECT_EQ(sync(8), "first");
    EXPECT_EQ(client.process.preferences().text(GlobalTools::CacheVersion), "7") << "so the next start asks again";
}

TEST_F(Syncing, DataWithoutRowsOrWithADamagedTableIsNotKept) {
    serve(blobSaying("first"));
    sync(7);
    int version = 7;
    for (auto& bad : {writeTables({}), writeTables({{"setting", "[{}]"}, {"hero_info", "[]"}}),
             writeTables({{"setting", R"([{"name": "x", "value": "1"}])"}, {"hero_info", "[{}"}})}) {
        serve(enciphered(bad));
        EXPECT_EQ(sync(++version), "first");
        EXPECT_EQ(client.errors().size(), 1u);
        EXPECT_TRUE(Services::Res->older);
    }
}

TEST_F(Syncing, OlderDataStandsInForADownloadThatHangs) {
    Practice hangs({.late = 1000});
    client.process.http().patience = 1;
    serve(blobSaying("first"));
    sync(7);
    EXPECT_EQ(sync(8, hangs), "first");
    EXPECT_EQ(progress.back(), 100);
    EXPECT_TRUE(Services::Res->older);
}

TEST(Blob, NamesWhatIsWrong) {
    TestClient client(TestClient::SignedOut);
    auto why = [&](std::string packed, std::string key = blobCipher().key) -> std::string {
        try {
            TableStore store;
            readTables(store, decompression(DESDecrypt(packed, key, blobCipher().start)), BlobAge::New);
            return "";
        } catch (const BadData& e) {
            return e.what();
        }
    };
    std::string good = blobSaying("x");
    EXPECT_EQ(why(good), "");
    EXPECT_EQ(why(enciphered(R"(40{"unheard_of":{"offset":1,"size":90000}})")), "") << "it is not in use";
    struct Case {
        std::string packed, says;
    } cases[] = {{good.substr(0, good.size() - 8), "damaged"}, {good.substr(0, 13), "13 bytes"},
        {enciphered("x{}"), "begin with a length"}, {enciphered("99{}"), "99 bytes"},
        {enciphered("2{]"), "no JSON object"},
        {enciphered(R"(40{"main_event":{"offset":1,"size":90000}})"), "main_event outside"},
        {enciphered(R"(68{"main_event":{"offset":0,"size":2},"setting":{"offset":0,"size":2}}[])"),
            "share their bytes"},
        {enciphered(writeTables({{"main_event", "[{]"}})), "main_event is no JSON from byte 2"}};
    for (auto& c : cases)
        EXPECT_NE(why(c.packed).find(c.says), std::string::npos) << why(c.packed) << " instead of " << c.says;
    EXPECT_NE(why(good, "12345678"), "");
}

} // namespace
