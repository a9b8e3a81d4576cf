// The cost of the design data: reading 10 MB into tables, a long table, and a single row.
#include "core/tools/IniFile.h"
#include "data/Blob.h"
#include "data/CacheData.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "measure.h"
#include <libdeflate.h>
#include <malloc.h>
#include <memory>
#include <nettle/cbc.h>
#include <nettle/des.h>
#include <unordered_map>

static std::string items(int count) {
    std::string out = "[";
    for (int i = 0; i < count; ++i) {
        std::string id = std::to_string(i), odd = std::to_string(unsigned(i) * 2654435761u);
        out += (i ? ",{\"id\":\"" : "{\"id\":\"") + id + R"(","type":1,"name":"长剑)" + odd + R"(","icon":"sword_)" +
               id + R"(","effect_base":3,"desc":"由矮人打造的长剑，编号)" + odd +
               R"(。","appraise":4,"can_sell":1,"sell_price":)" + id +
               R"(,"equip_type":"mainhand","equip_effect_base":"atk:)" + odd + R"("})";
    }
    return out + "]";
}

static size_t held = 0, peak = 0; // bytes
void* operator new(size_t size) {
    void* p = std::malloc(size);
    if (!p) throw std::bad_alloc();
    peak = std::max(peak, held += malloc_usable_size(p));
    return p;
}
void operator delete(void* p) noexcept {
    held -= malloc_usable_size(p);
    std::free(p);
}
void operator delete(void* p, size_t) noexcept { operator delete(p); }

int main() {
    Process process;
    std::string table = items(40000),
                plain = writeTables({{"item_info", table}, {"monster_info", items(10000)}, {"main_event", items(100)}});
    BlobCipher cipher = blobCipher();
    std::string packed = DESEncrypt(compress(plain), cipher.key, cipher.start);
    std::printf("%.1f MB of tables, %.1f MB when packed\n", double(plain.size()) / 1e6, double(packed.size()) / 1e6);

    auto ours = [&] {
        CacheData data;
        readTables(data, decompression(Decrypt(packed)));
        data.MainEventList.load();
    };
    auto bare = [&] {
        auto* in = reinterpret_cast<const uint8_t*>(packed.data());
        std::unique_ptr<uint8_t[]> gzip(new uint8_t[packed.size()]), out(new uint8_t[plain.size()]);
        des_ctx des;
        des_set_key(&des, reinterpret_cast<const uint8_t*>(cipher.key.data()));
        std::string start = cipher.start;
        auto decrypt = [](const void* c, size_t n, uint8_t* to, const uint8_t* from) {
            des_decrypt(static_cast<const des_ctx*>(c), n, to, from);
        };
        cbc_decrypt(&des, decrypt, 8, reinterpret_cast<uint8_t*>(start.data()), packed.size(), gzip.get(), in);
        auto* d = libdeflate_alloc_decompressor();
        libdeflate_gzip_decompress(d, gzip.get(), packed.size() - gzip[packed.size() - 1], out.get(), plain.size(),
            nullptr);
        libdeflate_free_decompressor(d);
    };
    size_t before = peak = held;
    ours();
    std::printf("most memory on the way: %.2f times the tables, at most 2.5\n",
        double(peak - before) / double(plain.size()));
    compare("from the packed design data to the tables", ours, bare, 1.25);

    std::vector<std::unique_ptr<CacheData>> stores;
    for (int i = 0; i < 22; ++i) {
        stores.push_back(std::make_unique<CacheData>());
        stores.back()->setSegment("item_info", table);
    }
    size_t next = 0;
    compare(
        "a view of 40000 rows", [&] { stores[next++]->ItemList.load(); },
        [&] {
            boost::json::monotonic_resource memory(table.size());
            boost::json::parse(table, &memory);
        },
        1.2);

    CacheData data;
    std::string small = items(1000);
    data.setSegment("item_info", small);
    std::unordered_map<std::string, item_info> map;
    std::vector<std::string> keys;
    for (auto& row : data.ItemList) {
        map[row.id] = row;
        keys.push_back(row.id);
    }
    size_t sum = 0;
    compare(
        "1000 rows looked up by text",
        [&] {
            for (auto& k : keys)
                sum += data.ItemList[k]->name.size();
        },
        [&] {
            for (auto& k : keys)
                sum += map.find(k)->second.name.size();
        },
        2);
    return sum == 0;
}
