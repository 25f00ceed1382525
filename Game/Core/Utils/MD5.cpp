/*
 * Computes MD5 digests of data that arrives in pieces of any length. update counts the bits and
 * gathers bytes in m_buffer until a block of 64 is full, transform mixes each block into m_state,
 * and finalize pads the rest and writes m_state out as m_digest. hexdigest only formats that
 * result, so finalize must come first; the constructor that takes a text does both.
 */
#include "Game/Core/Utils/MD5.h"

#include <bit>
#include <cstdio>
#include <cstring>

namespace game {

namespace {

// One step of each round: the amount to rotate by and the constant to add (RFC 1321, section 3.4).
constexpr int Shifts[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};

// Indexed by the step over all four rounds, while Shifts goes by round and step modulo 4.
constexpr uint32_t Sines[64] = {
    0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501,
    0x698098d8, 0x8b44f7af, 0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821,
    0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa, 0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8,
    0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8, 0x676f02d9, 0x8d2a4c8a,
    0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
    0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665,
    0xf4292244, 0x432aff97, 0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1,
    0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1, 0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391};

// The bytes after the first are zero. At most 64 are needed, when 56 bytes wait in the buffer.
constexpr unsigned char Padding[64] = {0x80};

}  // namespace

MD5::MD5() {
    init();
}

MD5::MD5(const std::string& text) {
    init();
    update(text.data(), uint32_t(text.size()));
    finalize();
}

// m_buffer and m_digest stay unset: m_count tells how much of the buffer is valid, m_finalized
// whether the digest is.
void MD5::init() {
    m_finalized = false;
    m_count[0] = m_count[1] = 0;
    m_state[0] = 0x67452301;
    m_state[1] = 0xefcdab89;
    m_state[2] = 0x98badcfe;
    m_state[3] = 0x10325476;
}

void MD5::update(const unsigned char* bytes, uint32_t length) {
    const uint32_t index = m_count[0] / 8 % 64;
    const uint32_t bits = length << 3;
    m_count[0] += bits;
    // The low word wrapped around, so carry. The next line adds the bits that the shift by 3
    // pushed out: 2^29 bytes give 0 low and 1 high.
    if (m_count[0] < bits) ++m_count[1];
    m_count[1] += length >> 29;

    uint32_t used = 0;
    const uint32_t missing = 64 - index;
    // With 60 bytes waiting and 10 new ones, 4 complete the block and the other 6 start the next
    // one.
    if (length >= missing) {
        std::memcpy(m_buffer + index, bytes, missing);
        transform(m_buffer);
        for (used = missing; length - used >= 64; used += 64) transform(bytes + used);
    }
    // If no block was completed, the new bytes go behind the waiting ones.
    if (used < length) std::memcpy(m_buffer + (used ? 0 : index), bytes + used, length - used);
}

void MD5::update(const char* bytes, uint32_t length) {
    update(reinterpret_cast<const unsigned char*>(bytes), length);
}

MD5& MD5::finalize() {
    if (m_finalized) return *this;
    unsigned char bits[8];
    // The length must be saved before padding, because update counts the padding too.
    encode(bits, m_count, 8);
    const uint32_t index = m_count[0] / 8 % 64;
    // Pads to 56 bytes modulo 64, leaving room for the 8 of the length: 3 waiting bytes get 53
    // more, 60 get 60 and spill into a second block.
    update(Padding, index < 56 ? 56 - index : 120 - index);
    update(bits, 8);
    encode(m_digest, m_state, 16);
    std::memset(m_buffer, 0, sizeof m_buffer);
    m_count[0] = m_count[1] = 0;
    m_finalized = true;
    return *this;
}

std::string MD5::hexdigest() const {
    if (!m_finalized) return "";
    // Each snprintf also writes a terminator, which the next pair overwrites; the last one needs
    // the 33rd character.
    char text[33];
    for (int i = 0; i < 16; ++i) std::snprintf(text + i * 2, 3, "%02x", m_digest[i]);
    return text;
}

void MD5::transform(const unsigned char block[64]) {
    uint32_t x[16];
    decode(x, block, 64);
    uint32_t a = m_state[0], b = m_state[1], c = m_state[2], d = m_state[3];
    for (int i = 0; i < 64; ++i) {
        uint32_t mixed;
        int word;
        switch (i / 16) {
            case 0:
                mixed = (b & c) | (~b & d);
                word = i;
                break;
            case 1:
                mixed = (b & d) | (c & ~d);
                // Each round reads all 16 words in another order: this one starts with 1, 6, 11.
                word = (5 * i + 1) % 16;
                break;
            case 2:
                mixed = b ^ c ^ d;
                word = (3 * i + 5) % 16;
                break;
            default:
                mixed = c ^ (b | ~d);
                word = 7 * i % 16;
                break;
        }
        const uint32_t turned = std::rotl(a + mixed + x[word] + Sines[i], Shifts[i / 16][i % 4]);
        // The four values change places after each step. c must take the old b before b grows.
        a = d;
        d = c;
        c = b;
        b += turned;
    }
    m_state[0] += a;
    m_state[1] += b;
    m_state[2] += c;
    m_state[3] += d;
}

// Assembles words low byte first, whatever the byte order of the machine. The length must be a
// multiple of 4.
void MD5::decode(uint32_t* words, const unsigned char* bytes, uint32_t length) {
    for (uint32_t i = 0; i < length; i += 4)
        words[i / 4] = uint32_t(bytes[i]) | uint32_t(bytes[i + 1]) << 8 | uint32_t(bytes[i + 2]) << 16 |
                       uint32_t(bytes[i + 3]) << 24;
}

void MD5::encode(unsigned char* bytes, const uint32_t* words, uint32_t length) {
    for (uint32_t i = 0; i < length; ++i) bytes[i] = (unsigned char)(words[i / 4] >> (i % 4 * 8));
}

std::ostream& operator<<(std::ostream& stream, const MD5& digest) {
    return stream << digest.hexdigest();
}

std::string md5(const std::string& text) {
    return MD5(text).hexdigest();
}

}  // namespace game
