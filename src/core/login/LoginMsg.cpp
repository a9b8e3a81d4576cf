#include "core/login/LoginMsg.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/TakenTools.h"
#include <nettle/md5.h>

std::string LoginMsg::GetMD5(std::string_view text) {
    md5_ctx context;
    uint8_t digest[MD5_DIGEST_SIZE];
    md5_init(&context);
    md5_update(&context, text.size(), reinterpret_cast<const uint8_t*>(text.data()));
    md5_digest(&context, sizeof digest, digest);
    std::string out(2 * sizeof digest, '0');
    for (size_t i = 0; i < out.size(); ++i)
        out[i] = "0123456789abcdef"[digest[i / 2] >> (i % 2 ? 0 : 4) & 15];
    return out;
}

std::string LoginMsg::token() const {
    return accessToken_.empty() ? GetMD5(userName + TakenTools::current().salt) : accessToken_;
}

LoginMsg::operator JsonObject() const {
    return {{"token", token()}, {"client", GlobalTools::current().ClientTime}, {"package", package},
        {"userName", userName}, {"channel", channel}, {"channelEx", channelEx}, {"channelUid", channelUid},
        {"productId", productId}};
}
