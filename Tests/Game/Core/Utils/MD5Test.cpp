/*
 * Checks MD5 digests of whole texts against well-known values, then feeds one text in pieces and
 * expects the digest of the whole.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "Game/Core/Utils/MD5.h"

namespace game {

TEST(MD5, ReferenceDigests) {
    const struct {
        const char *text, *digest;
    } cases[] = {
        {"", "d41d8cd98f00b204e9800998ecf8427e"},
        {"a", "0cc175b9c0f1b6a831c399e269772661"},
        {"abc", "900150983cd24fb0d6963f7d28e17f72"},
        {"message digest", "f96b697d7cb7938d525a2f31aaf161d0"},
        {"abcdefghijklmnopqrstuvwxyz", "c3fcd3d76192e4007dfb496cca67e13b"},
        {"ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789",
         "d174ab98d277d9f5a5611c2c9f419d9f"},
        {"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
         "57edf4a22be3c955ac49da2e2107b67a"},
    };
    for (const auto& c : cases) EXPECT_EQ(md5(c.text), c.digest) << c.text;
}

TEST(MD5, PiecesGiveTheDigestOfTheWhole) {
    const std::string text(1000, 'x');
    // MD5 works on blocks of 64 bytes, so these sizes stay below a block, fill it exactly or run
    // over into the next. With 64, the 1000 bytes make 15 full blocks and a rest of 40.
    for (size_t piece : {1, 63, 64, 65}) {
        MD5 digest;
        for (size_t i = 0; i < text.size(); i += piece)
            digest.update(text.data() + i, uint32_t(std::min(piece, text.size() - i)));
        // There is no digest to print before finalize, and a second finalize must leave the first
        // result as it was.
        EXPECT_EQ(digest.hexdigest(), "");
        EXPECT_EQ(digest.finalize().hexdigest(), md5(text)) << piece;
        EXPECT_EQ(digest.finalize().hexdigest(), md5(text)) << piece;
    }
}

}  // namespace game
