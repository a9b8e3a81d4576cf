#include "engine/system/Desktop.h"
#include "engine/Process.h"
#include <SDL2/SDL.h>

bool openInBrowser(const std::string& url) {
    auto& p = Process::current();
    bool web = SDL_strncasecmp(url.c_str(), "http://", 7) == 0 || SDL_strncasecmp(url.c_str(), "https://", 8) == 0;
    if (!web || std::ranges::any_of(url, [](unsigned char c) { return c <= ' ' || c == 127; })) {
        p.log.warning("not an address for the browser");
        return false;
    }
    p.one<Desktop>().opened = url;
    if (!p.options.window || SDL_OpenURL(url.c_str()) == 0) return true; // without using a shell
    p.log.warning(std::string("cannot open the browser: ") + SDL_GetError());
    return false;
}

void setClipboard(const std::string& text) {
    auto& p = Process::current();
    p.one<Desktop>().copied = text;
    if (p.options.window && SDL_SetClipboardText(text.c_str()) != 0)
        p.log.warning(std::string("cannot copy: ") + SDL_GetError());
}
