// Compression and encryption: gzip for messages, DES for the design data.
#pragma once
#include <cstring>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

// Sizes after unpacking; more is refused. Parsed JSON takes many times the memory of its text.
constexpr size_t largestMessage = 16 << 20, largestDesignData = 32 << 20;

struct BadData : std::runtime_error { // bytes from outside are not what they should be
    using std::runtime_error::runtime_error;
};

std::string compress(std::string_view text);
std::string decompression(std::string_view gzip, size_t most = largestMessage); // throws BadData

// DES in CBC mode with PKCS7 padding; key and iv have 8 bytes. Throws BadData.
std::string DESEncrypt(std::string_view data, std::string_view key, std::string_view iv);
std::string DESDecrypt(std::string_view data, std::string_view key, std::string_view iv);

// Records of fixed layout, copied byte by byte.
template <class Record>
    requires std::is_trivially_copyable_v<Record>
std::string StructToBytes(const Record& record) {
    return {reinterpret_cast<const char*>(&record), sizeof record};
}
template <class Record>
    requires std::is_trivially_copyable_v<Record>
Record BytesToStruct(std::string_view bytes) {
    if (bytes.size() < sizeof(Record)) throw BadData("a record that is cut short");
    Record record;
    std::memcpy(&record, bytes.data(), sizeof record);
    return record;
}
