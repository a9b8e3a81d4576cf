// Updates art and design data, and shows pictures by name.
#pragma once
#include "core/panels/SceneSingleton.h"
#include "data/ArtLoader.h"
#include "data/CacheData.h"
#include <ctime>

struct HttpRequest;
enum class BlobAge;

class ResourceManager : public SceneSingleton<ResourceManager>, public ArtLoader {
public:
    using Progress = Handler<int>; // percent; 100: done
    bool hasCache = false;         // design data is available
    bool older = false;            // the server's data could not be loaded; the next login tries again
    std::shared_ptr<CacheData> cacheData = std::make_shared<CacheData>();

    void syncResource(Label& showTxt, Progress callback); // at the start: updates the art
    void syncCache(Label& showTxt, Progress callback);    // after the login: updates the design data
    void InitCache(std::shared_ptr<CacheData> data);      // replaces the design data for all users

    std::string LoadMapFromLocal() const; // the terrain of the world war's map

    // The client's own files. Each begins with its length.
    bool CreateByteFile(std::string_view name, std::string_view bytes);         // written completely or not at all
    std::optional<std::string> LoadBytesFromLocal(std::string_view name) const; // empty: missing or incomplete
    bool HasFile(std::string_view name) const;
    void DeleteFile(std::string_view name);

    // For servers that send versions and addresses separately from the login.
    void checkVersion(const HttpRequest& answer); // the answer is "version of the data,version of the client"
    void getCacheUrl(const std::string& server);

private:
    void checkBundles();

    // The design data is taken from the copy of the last download, from the shipped copy, or from the server. If a copy
    // cannot be read, the next source is tried. If downloads still fail after ten seconds, older data is used.
    void checkCacheVersion();
    void initLocalCache();
    void getCache();
    void initResCache();
    void download();
    void checkCache();
    void delayCheckCache() { download(); }
    void initCache();
    void standIn();
    // Returns what is wrong with the data, or "" if it is in use.
    std::string use(std::string_view packed, BlobAge age);
    void parseCache(); // prepares the tables that are needed first, one per frame
    void done(const char* source);
    void show(std::string_view key, const std::string& value = "");

    Ref<Label> showTxt;
    Progress callback;
    bool debugMode = true; // the art is available
    std::vector<std::shared_ptr<HttpRequest>> bundles_;
    std::shared_ptr<HttpRequest> w; // the running download
    int testCount = 0;
    double asked_ = 0; // when the data was asked for
    size_t built_ = 0;
    std::clock_t began_ = 0;
    std::shared_ptr<CacheData> before_; // kept, as others may still use its rows
};
