// The unit for measuring drawing: one blended copy of a picture with the size of the canvas, made by the plain library.
#pragma once
#include "engine/draw/Pixels.h"
#include <SDL2/SDL.h>

class FullCopy {
public:
    FullCopy() {
        Pixels picture(640, 1136);
        for (size_t i = 0; i < picture.argb.size(); ++i)
            picture.argb[i] = uint32_t(i * 2654435761u) | 0x01000000;
        SDL_UpdateTexture(texture_, nullptr, picture.argb.data(), 640 * 4);
        SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_BLEND);
    }
    FullCopy(const FullCopy&) = delete;
    ~FullCopy() {
        SDL_DestroyRenderer(bare_);
        SDL_FreeSurface(surface_);
    }
    void operator()() const {
        SDL_RenderCopy(bare_, texture_, nullptr, nullptr);
        SDL_RenderFlush(bare_);
    }

private:
    SDL_Surface* surface_ = SDL_CreateRGBSurfaceWithFormat(0, 640, 1136, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_Renderer* bare_ = SDL_CreateSoftwareRenderer(surface_);
    SDL_Texture* texture_ = SDL_CreateTexture(bare_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, 640, 1136);
};
