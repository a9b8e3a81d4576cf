// The design data as it is stored and sent: the length of an index as digits, the index (a JSON object: table -> offset
// and size), then the JSON text of each table; packed and enciphered.
#pragma once
#include "core/session/Packing.h"
#include "engine/system/Json.h"

class TableStore;

struct CacheHeader {
    int pos = 0, size = 0; // of the index
    JsonValue data;        // the index; its offsets count from the first byte behind it
};
CacheHeader parseCacheHeader(std::string_view plain); // throws BadData

struct BlobCipher { // 8 bytes each
    std::string key, start;
};
BlobCipher blobCipher();                      // from the settings
std::string Decrypt(std::string_view packed); // with it; throws BadData
int versionOf(std::string_view packed);       // other data, another version

// Fills the store; answers the names that it does not know. Throws BadData.
std::vector<std::string> readTables(TableStore& to, std::string_view plain);
std::string writeTables(const std::vector<std::pair<std::string, std::string>>& tables);
