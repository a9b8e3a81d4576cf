#include "data/ResourceManager.h"
#include "core/aids/Debuger.h"
#include "core/models/DataManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/tools/GlobalTools.h"
#include "data/Blob.h"
#include "data/Record.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Preferences.h"

template <> ResourceManager* Service<ResourceManager>::get() const { return ResourceManager::Instance(); }
template <> CacheData* Service<CacheData>::get() const {
    auto* manager = ResourceManager::Instance();
    return manager ? manager->cacheData.get() : nullptr;
}

std::string ResourceManager::LoadMapFromLocal() const { return process().files().asset("bigMap").value_or(""); }

// --- art ---

static constexpr const char* bundleNames[] = {"Cache", "Backgrounds", "Avatar"};

void ResourceManager::syncResource(Label& label, Progress back) {
    showTxt = &label;
    callback = std::move(back);
    debugMode = GlobalTools::current().LoadLocal;
    if (debugMode) return callback(100);
    bundles_.clear();
    for (std::string name : bundleNames)
        bundles_.push_back(process().http().get(PemrixSDK::Instance()->GetChannelUrl() + "/" + name + ".assetBundle"));
    cancelInvoke(&ResourceManager::checkBundles);
    invoke(.1f, &ResourceManager::checkBundles, .1f);
}

void ResourceManager::checkBundles() {
    float sum = 0;
    bool all = true;
    for (auto& b : bundles_) {
        sum += b->done ? 1.f : b->progress.load();
        all &= b->done;
    }
    if (!all) return callback(std::min(99, int(sum / float(bundles_.size()) * 100)));
    cancelInvoke(&ResourceManager::checkBundles);
    for (size_t i = 0; i < bundles_.size(); ++i) { // what could not be loaded is painted until the next start
        std::string file = std::string(bundleNames[i]) + ".assetBundle";
        if (bundles_[i]->ok())
            process().files().save(file, bundles_[i]->body);
        else
            process().log.warning(file + ": " + bundles_[i]->error);
    }
    bundles_.clear();
    callback(100);
}

// --- design data ---

static constexpr const char* localCopy = "cache.bytes"; // its length in four bytes, then the unchanged download
static constexpr const char* neededFirst[] = {"main_event", "skill_info", "hero_info", "main", "quest_info",
    "item_info"};

static void logTime(const std::string& what, std::clock_t began) {
    Debuger::Log(what + std::to_string((std::clock() - began) * 1000 / CLOCKS_PER_SEC) + "ms");
}

static std::string lengthOf(std::string_view bytes) {
    std::string out;
    for (int shift = 0; shift < 32; shift += 8)
        out += char(bytes.size() >> shift);
    return out;
}

bool ResourceManager::CreateByteFile(std::string_view name, std::string_view bytes) {
    process().log.info("READY SAVE->" + std::string(name));
    const bool saved = process().files().save(name, lengthOf(bytes) + std::string(bytes));
    if (saved) process().log.info("SAVED!");
    return saved;
}

std::optional<std::string> ResourceManager::LoadBytesFromLocal(std::string_view name) const {
    Debuger::Log("LOAD->" + std::string(name));
    auto file = process().files().load(name);
    if (!file || file->size() < 4 || !file->starts_with(lengthOf(std::string_view(*file).substr(4)))) return {};
    return file->substr(4);
}

bool ResourceManager::HasFile(std::string_view name) const { return process().files().load(name).has_value(); }
void ResourceManager::DeleteFile(std::string_view name) { process().files().remove(name); }

void ResourceManager::show(std::string_view key, const std::string& value) {
    if (showTxt) showTxt->set(tr(key, plain(value)));
}

void ResourceManager::syncCache(Label& label, Progress back) {
    showTxt = &label;
    callback = std::move(back);
    cancelInvokes();
    if (w) std::exchange(w, nullptr)->cancel();
    checkCacheVersion();
}

void ResourceManager::checkCacheVersion() {
    asked_ = process().real();
    auto& known = process().preferences();
    if (!known.has(GlobalTools::CacheVersion)) return getCache();
    std::string version = known.text(GlobalTools::CacheVersion);
    Debuger::Log("本地缓存版本->" + version);
    show("ResourceManager.checkCacheVersion.2", version);
    if (version != std::to_string(GlobalTools::current().CacheVer) || !HasFile(localCopy)) return getCache();
    callback(50);
    show("ResourceManager.initLocalCache");
    invoke(.05f, &ResourceManager::initLocalCache); // delayed, so that the text is visible first
}

void ResourceManager::initLocalCache() {
    auto copy = LoadBytesFromLocal(localCopy);
    std::string wrong = copy ? use(*copy, BlobAge::Known) : "it is not as long as it says";
    if (wrong.empty()) {
        older = false;
        return done("local cache!");
    }
    process().log.error(std::string("local cache error. ") + localCopy + ": " + wrong);
    DeleteFile(localCopy);
    getCache();
}

void ResourceManager::getCache() {
    auto& g = GlobalTools::current();
    int own = toNumber(process().files().asset("cacheVersion").value_or(""));
    if (own == int(g.CacheVer) || g.CacheUrl.empty()) return invoke(.2f, &ResourceManager::initResCache);
    testCount = 0;
    download();
}

void ResourceManager::initResCache() {
    auto packed = process().files().asset("cache");
    std::string wrong = packed ? use(*packed, BlobAge::Known) : "there is none";
    if (wrong.empty()) {
        show("ResourceManager.initResCache");
        older = w != nullptr;
        done("res cache!");
        return;
    }
    process().log.error("Can't loading cacheData correctly. The shipped design data: " + wrong);
    invoke(w ? 2.f : .1f, &ResourceManager::delayCheckCache);
}

void ResourceManager::standIn() { // older data is better than none
    auto copy = hasCache ? std::nullopt : LoadBytesFromLocal(localCopy);
    bool stands = hasCache || (copy && use(*copy, BlobAge::Known).empty());
    if (!stands) return initResCache();
    older = true;
    done("older design data!");
}

void ResourceManager::download() {
    Debuger::Log("开始获取缓存");
    show("ResourceManager.getCache");
    w = process().http().get(GlobalTools::current().CacheUrl);
    invoke(.1f, &ResourceManager::checkCache, .1f);
}

void ResourceManager::checkCache() {
    if (!w->done) {
        testCount = std::min(testCount + 1, 99);
        if (showTxt) showTxt->set("load ->" + std::to_string(int(w->progress * 100)) + "%" + std::to_string(testCount));
        return callback(testCount);
    }
    cancelInvoke(&ResourceManager::checkCache);
    if (!w->ok()) {
        show("ResourceManager.checkCache.1", w->error);
        process().log.warning("the design data did not come: " + w->error);
        constexpr double patience = 10;
        const bool again = process().real() - asked_ < patience;
        return again ? invoke(2, &ResourceManager::delayCheckCache) : standIn();
    }
    Debuger::Log("获取到缓存了");
    callback(99);
    show("ResourceManager.initCache.1", std::to_string(w->body.size() / 1024));
    invoke(.05f, &ResourceManager::initCache);
}

void ResourceManager::initCache() {
    if (std::string wrong = use(w->body, BlobAge::New); !wrong.empty()) {
        process().log.error("the design data that came cannot be read: " + wrong);
        show("ResourceManager.checkCache.1", wrong);
        return standIn();
    }
    show("ResourceManager.initCache.2");
    older = false;
    if (CreateByteFile(localCopy, w->body)) // otherwise the next login would trust an older copy
        process().preferences().set(GlobalTools::CacheVersion, std::to_string(GlobalTools::current().CacheVer));
    done("download cache!");
}

static std::string lackOf(Json index) { // the reason why the game can't be played with this data; empty: none
    constexpr int bare = 4;             // bytes of an empty table: [] or null
    for (std::string table : neededFirst)
        if (Json place = index[table]; place && place["size"].number() <= bare) return table + " has no rows";
    return "";
}

std::string ResourceManager::use(std::string_view packed, BlobAge age) try {
    std::clock_t began = std::clock();
    std::string plain = Decrypt(packed);
    logTime("Decrypt->", began);
    plain = decompression(plain, largestDesignData);
    began = std::clock();
    const JsonValue index = parseCacheHeader(plain).data;
    logTime("json decode time=", began);
    if (std::string wrong = lackOf(index); !wrong.empty()) return wrong;
    auto tables = std::make_shared<CacheData>();
    const auto notInUse = readTables(*tables, plain, age);
    if (notInUse.size() == Json(index).size()) return "it has no table";
    for (auto& name : notInUse)
        Debuger::Log("cacheData not key->" + name);
    InitCache(std::move(tables));
    return "";
} catch (const BadData& e) {
    return e.what();
}

void ResourceManager::InitCache(std::shared_ptr<CacheData> data) {
    before_ = std::exchange(cacheData, std::move(data));
    hasCache = true;
    Data->setting = [](std::string_view name) { return Cache->number(name); };
    built_ = 0;
    began_ = std::clock();
    cancelInvoke(&ResourceManager::parseCache);
    parseCache();
}

void ResourceManager::parseCache() {
    const char* table = neededFirst[built_];
    cacheData->view(table)->load();
    show("ResourceManager.parseCache", table);
    if (++built_ < std::size(neededFirst)) return invoke(float(Process::frameTime), &ResourceManager::parseCache);
    logTime("init CacheJson->", began_);
}

void ResourceManager::done(const char* source) {
    process().log.info(source);
    w = nullptr;
    callback(100);
}

// --- other servers ---

void ResourceManager::checkVersion(const HttpRequest& answer) {
    if (answer.ok()) GlobalTools::current().CacheVer = toNumber<int64_t>(answer.body.substr(0, answer.body.find(',')));
    checkCacheVersion();
}

void ResourceManager::getCacheUrl(const std::string& server) {
    auto take = [](const HttpRequest& answer) {
        if (answer.ok()) GlobalTools::current().GameUrl = answer.body;
    };
    process().http().post(server, {{"cache", "getCacheServer"}}, {this, take});
}
