// Brings art and design data up to date, and shows art by name.
#pragma once
#include "core/panels/SceneSingleton.h"
#include "data/ArtLoader.h"
#include "data/CacheData.h"
#include <ctime>

struct HttpRequest;

class ResourceManager : public SceneSingleton<ResourceManager>, public ArtLoader {
public:
    using Progress = Handler<int>; // whole percents; 100: done
    bool hasCache = false;         // there is design data
    bool older = false;            // than the server's, which did not come: the next login tries again
    std::shared_ptr<CacheData> cacheData = std::make_shared<CacheData>();

    void syncResource(Label& showTxt, Progress callback); // at the start: the art
    void syncCache(Label& showTxt, Progress callback);    // after the login: the design data
    void InitCache(std::shared_ptr<CacheData> data);      // from now on everybody reads this one

    std::string LoadMapFromLocal() const; // the land of the world war

    // Files of the client's own, each behind its length.
    bool CreateByteFile(std::string_view name, std::string_view bytes);         // whole or not at all
    std::optional<std::string> LoadBytesFromLocal(std::string_view name) const; // none: it is missing or cut short
    bool HasFile(std::string_view name) const;
    void DeleteFile(std::string_view name);

    // For servers that tell versions and addresses apart from the login.
    void checkVersion(const HttpRequest& answer); // "version of the data,version of the client"
    void getCacheUrl(const std::string& server);

private:
    void checkBundles();

    // The design data comes from the copy of the last download, from the one that was shipped, or from the server.
    // A copy that cannot be read is dropped for the next of them. When the server has none, or takes too long, older
    // data stands in.
    void checkCacheVersion();
    void initLocalCache();
    void getCache();
    void initResCache();
    void download();
    bool tooLate();
    void checkCache();
    void delayCheckCache() { download(); }
    void initCache();
    void standIn();
    std::string use(std::string_view packed); // what is wrong with it; empty: it is in use
    void parseCache();                        // builds the tables that are needed first, one in each frame
    void done(const char* source);
    void show(std::string_view key, const std::string& value = "");

    Ref<Label> showTxt;
    Progress callback;
    bool debugMode = true; // art is at hand
    std::vector<std::shared_ptr<HttpRequest>> bundles_;
    std::shared_ptr<HttpRequest> w;   // the download
    int testCount = 0, failures_ = 0; // failures_: of the download, one after the other
    double asked_ = 0, heardAt_ = 0;  // when the first of these downloads began, and when the last byte of one came
    size_t heard_ = 0;                // bytes of this one
    size_t built_ = 0;
    std::clock_t began_ = 0;
    std::shared_ptr<CacheData> before_; // somebody may still hold its rows
};
