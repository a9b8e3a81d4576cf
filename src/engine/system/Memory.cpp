#include "engine/system/Memory.h"
#include <cstdint>
#include <cstdlib>
#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>

static constexpr size_t megabyte = 1 << 20;

// The system provides memory in pages of 4 KB, thousands of them until the first screen is shown. This asks for large
// pages.
static void wantLargePages(size_t size) {
    constexpr size_t page = 2 * megabyte;
    void* room = std::malloc(size);
    size_t before = -reinterpret_cast<uintptr_t>(room) % page;
    if (room) madvise(static_cast<char*>(room) + before, (size - before) / page * page, MADV_HUGEPAGE);
    std::free(room);
}

void keepMemory() {
    mallopt(M_MMAP_THRESHOLD, 32 * megabyte);
    mallopt(M_TRIM_THRESHOLD, 64 * megabyte);
    mallopt(M_ARENA_MAX, 1); // all threads share the kept memory
    wantLargePages(30 * megabyte);
}

void giveBackMemory() { malloc_trim(0); }
#else
void keepMemory() {}
void giveBackMemory() {}
#endif
