// The format in which design data is stored and sent: the length of an index as digits, the index (a JSON object: table
// -> offset and size), then the JSON text of each table. All of it is compressed and encrypted.
#pragma once
#include "core/session/Packing.h"
#include "engine/system/Json.h"

class TableStore;

struct CacheHeader {
    int pos = 0, size = 0; // of the index
    JsonValue data;        // the index; offsets count from the first byte after it
};
CacheHeader parseCacheHeader(std::string_view plain); // throws BadData

struct BlobCipher { // 8 bytes each
    std::string key, start;
};
BlobCipher blobCipher();                      // from the settings file
std::string Decrypt(std::string_view packed); // uses blobCipher(); throws BadData
int versionOf(std::string_view packed);       // depends on the contents: changed data has another version

// Fills the store and returns the names of those tables that are not in use. Throws BadData. In data that is New one
// table that can't be read spoils the whole; in data that was in use before, each is parsed only when it is needed.
enum class BlobAge { New, Known };
std::vector<std::string> readTables(TableStore& to, std::string_view plain, BlobAge age = BlobAge::Known);
std::string writeTables(const std::vector<std::pair<std::string, std::string>>& tables);
