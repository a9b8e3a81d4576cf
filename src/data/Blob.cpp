#include "data/Blob.h"
#include "core/tools/IniFile.h"
#include "data/CacheData.h"
#include <libdeflate.h>

BlobCipher blobCipher() {
    IniFile settings("GameSetting");
    settings.goTo("Setting");
    return {settings.find("CacheKey").value_or(""), settings.find("CacheStart").value_or("")};
}

std::string Decrypt(std::string_view packed) {
    BlobCipher cipher = blobCipher();
    return DESDecrypt(packed, cipher.key, cipher.start);
}

int versionOf(std::string_view packed) { return int(libdeflate_crc32(0, packed.data(), packed.size()) >> 2) + 1; }

CacheHeader parseCacheHeader(std::string_view plain) {
    CacheHeader h;
    size_t start = plain.find('{');
    if (start == plain.npos || !readNumber(plain.substr(0, start), h.size))
        throw BadData("the design data does not begin with a length");
    h.pos = int(start);
    if (h.size < 0 || size_t(h.size) > plain.size() - start)
        throw BadData("the index of the design data has " + std::to_string(h.size) + " bytes, but only " +
                      std::to_string(plain.size() - start) + " follow");
    boost::json::error_code ec;
    h.data = boost::json::parse(plain.substr(start, size_t(h.size)), ec);
    if (ec || !h.data.is_object()) throw BadData("the index of the design data is no JSON object: " + ec.message());
    return h;
}

std::vector<std::string> readTables(TableStore& to, std::string_view plain, BlobAge age) {
    CacheHeader h = parseCacheHeader(plain);
    auto tables = plain.substr(size_t(h.pos + h.size));
    const auto inUse = tablesInUse();
    std::vector<std::string> unknown;
    size_t left = tables.size(); // tables that share their bytes could need far more memory than the data has
    for (auto& [name, place] : Json(h.data).members()) {
        if (!inUse.contains(name)) {
            unknown.emplace_back(name);
            continue;
        }
        int64_t offset = Json(place)["offset"].big(-1), size = Json(place)["size"].big(-1);
        if (offset < 0 || size < 0 || size_t(offset) > tables.size() || size_t(size) > tables.size() - size_t(offset))
            throw BadData("the index places " + std::string(name) + " outside the design data: " + compact(place));
        if (size_t(size) > left) throw BadData("tables of the design data share their bytes");
        left -= size_t(size);
        const auto table = tables.substr(size_t(offset), size_t(size));
        if (age == BlobAge::New) ParsedTable(name, table);
        to.setSegment(name, std::string(table));
    }
    return unknown;
}

std::string writeTables(const std::vector<std::pair<std::string, std::string>>& tables) {
    JsonObject index;
    std::string all;
    for (auto& [name, json] : tables) {
        index[name] = {{"offset", all.size()}, {"size", json.size()}};
        all += json;
    }
    std::string head = boost::json::serialize(index);
    return std::to_string(head.size()) + head + all;
}
