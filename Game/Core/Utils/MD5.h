#pragma once

#include <cstdint>
#include <ostream>
#include <string>

namespace game {

// The MD5 digest (RFC 1321) of bytes that are fed in pieces.
class MD5 {
public:
    MD5();

    // The finished digest of a text.
    explicit MD5(const std::string& text);

    void update(const unsigned char* bytes, uint32_t length);
    void update(const char* bytes, uint32_t length);

    // Completes the digest. A second call changes nothing.
    MD5& finalize();

    // 32 lower-case hexadecimal characters; empty before finalize.
    std::string hexdigest() const;

private:
    void init();
    void transform(const unsigned char block[64]);
    static void decode(uint32_t* words, const unsigned char* bytes, uint32_t length);
    static void encode(unsigned char* bytes, const uint32_t* words, uint32_t length);

    bool m_finalized;
    unsigned char m_buffer[64];
    uint32_t m_count[2];  // bits fed so far, low word first
    uint32_t m_state[4];
    unsigned char m_digest[16];
};

std::ostream& operator<<(std::ostream& stream, const MD5& digest);

// The hexadecimal digest of a text.
std::string md5(const std::string& text);

}  // namespace game
