#include "core/session/Packing.h"
#include <cstring>
#include <libdeflate.h>
#include <memory>
#include <nettle/cbc.h>
#include <nettle/des.h>

std::string compress(std::string_view text) {
    std::unique_ptr<libdeflate_compressor, void (*)(libdeflate_compressor*)> c(libdeflate_alloc_compressor(6),
        libdeflate_free_compressor);
    std::string out(libdeflate_gzip_compress_bound(c.get(), text.size()), '\0');
    out.resize(libdeflate_gzip_compress(c.get(), text.data(), text.size(), out.data(), out.size()));
    return out;
}

std::string decompression(std::string_view gzip, size_t most) {
    if (gzip.size() < 18) throw BadData("gzip data of " + std::to_string(gzip.size()) + " bytes");
    uint32_t size; // the last four bytes hold the size, but they may lie
    std::memcpy(&size, gzip.data() + gzip.size() - 4, 4);
    if (size > most) throw BadData("gzip data of more than " + std::to_string(most) + " bytes when unpacked");
    if (size / 1032 > gzip.size()) throw BadData("gzip data with a wrong length"); // gzip never packs better than that
    std::string out(size, '\0');
    std::unique_ptr<libdeflate_decompressor, void (*)(libdeflate_decompressor*)> d(libdeflate_alloc_decompressor(),
        libdeflate_free_decompressor);
    size_t got = 0;
    if (libdeflate_gzip_decompress(d.get(), gzip.data(), gzip.size(), out.data(), out.size(), &got) !=
            LIBDEFLATE_SUCCESS ||
        got != out.size())
        throw BadData("damaged gzip data");
    return out;
}

static const uint8_t* raw(std::string_view s) { return reinterpret_cast<const uint8_t*>(s.data()); }

// Enciphering and deciphering differ only in these two functions.
template <class Chain, class Cipher>
static std::string des(std::string_view data, std::string_view key, std::string_view iv, Chain chain, Cipher cipher) {
    if (key.size() != DES_KEY_SIZE || iv.size() != DES_BLOCK_SIZE)
        throw BadData("the cipher needs a key and a start of 8 bytes");
    if (data.empty() || data.size() % DES_BLOCK_SIZE)
        throw BadData("enciphered data of " + std::to_string(data.size()) + " bytes");
    des_ctx context;
    des_set_key(&context, raw(key)); // its result only reports weak keys
    std::string start(iv), out(data.size(), '\0');
    chain(&context, cipher, DES_BLOCK_SIZE, reinterpret_cast<uint8_t*>(start.data()), data.size(),
        reinterpret_cast<uint8_t*>(out.data()), raw(data));
    return out;
}

std::string DESEncrypt(std::string_view data, std::string_view key, std::string_view iv) {
    size_t padding = DES_BLOCK_SIZE - data.size() % DES_BLOCK_SIZE;
    return des(std::string(data).append(padding, char(padding)), key, iv, cbc_encrypt,
        [](const void* c, size_t n, uint8_t* to, const uint8_t* from) {
            des_encrypt(static_cast<const des_ctx*>(c), n, to, from);
        });
}

std::string DESDecrypt(std::string_view data, std::string_view key, std::string_view iv) {
    std::string out = des(data, key, iv, cbc_decrypt, [](const void* c, size_t n, uint8_t* to, const uint8_t* from) {
        des_decrypt(static_cast<const des_ctx*>(c), n, to, from);
    });
    size_t padding = size_t(out.back());
    if (padding < 1 || padding > DES_BLOCK_SIZE || out.find_last_not_of(out.back()) + 1 > out.size() - padding)
        throw BadData("damaged enciphered data");
    out.resize(out.size() - padding);
    return out;
}
