/*
 * Gathers a frame's quads in one vertex array and sends them to OpenGL ES when the frame ends,
 * joining neighbours that share texture, blend and order into one batch. Custom commands sit in
 * the same list of batches and run between the quads. open() comes first, because it makes the
 * programs, buffers and white texture that drawing needs; each frame then goes from beginFrame()
 * through the drawing calls to endFrame(). A batch knows only its first quad until endFrame()
 * works out the counts. close() releases the OpenGL objects while the context still exists.
 */
#include "Engine/Render/Renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>

#include "Engine/Base/Log.h"
#include "Engine/Render/Graphics.h"
#include "Engine/Render/Texture.h"

namespace engine {

namespace {

// Attribute 0 is the position in both shaders.
enum Attribute { Position, TexturePosition, VertexColor };

// A 16-bit index reaches this many quads; more are drawn in pieces.
constexpr uint32_t QuadsPerPiece = 65536 / 4;

// u_scale is 2 divided by the visible size: with a width of 960 points, x = 0 lands at -1, 480 at
// 0 and 960 at 1.
constexpr const char* PictureVertexShader = R"(
attribute vec2 a_position;
attribute vec2 a_texturePosition;
attribute vec4 a_color;
uniform vec2 u_scale;
varying mediump vec2 v_texturePosition;
varying lowp vec4 v_color;
void main() {
    gl_Position = vec4(a_position * u_scale - 1.0, 0.0, 1.0);
    v_texturePosition = a_texturePosition;
    v_color = a_color;
})";

// A horizontal texture position of -1 or less makes solid 1, and max() then turns the texel white.
// Such a quad shows its plain vertex color whatever texture is bound, so it can share a batch with
// pictures.
constexpr const char* PictureFragmentShader = R"(
uniform sampler2D u_texture;
varying mediump vec2 v_texturePosition;
varying lowp vec4 v_color;
void main() {
    lowp float solid = step(v_texturePosition.x, -1.0);
    gl_FragColor = max(texture2D(u_texture, v_texturePosition), solid) * v_color;
})";

// The two rows hold a 2D transform already joined with the step to clip space. The point size has
// to be written, as OpenGL ES leaves it undefined otherwise when points are drawn.
constexpr const char* UniformColorVertexShader = R"(
attribute vec2 a_position;
uniform vec3 u_row0;
uniform vec3 u_row1;
void main() {
    vec3 position = vec3(a_position, 1.0);
    gl_Position = vec4(dot(u_row0, position), dot(u_row1, position), 0.0, 1.0);
    gl_PointSize = 1.0;
})";

constexpr const char* UniformColorFragmentShader = R"(
uniform lowp vec4 u_color;
void main() {
    gl_FragColor = u_color;
})";

GLuint compileShader(GLenum kind, const char* source) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        // Starts empty, so the log call has a valid string even if OpenGL writes nothing.
        char text[512] = "";
        glGetShaderInfoLog(shader, sizeof text, nullptr, text);
        log("Shader: %s", text);
    }
    return shader;
}

GLuint linkProgram(const char* vertexSource, const char* fragmentSource) {
    const GLuint program = glCreateProgram();
    for (const GLuint shader :
         {compileShader(GL_VERTEX_SHADER, vertexSource), compileShader(GL_FRAGMENT_SHADER, fragmentSource)}) {
        glAttachShader(program, shader);
        // Only marks the shader: while attached it stays alive, and it goes away with the program.
        glDeleteShader(shader);
    }
    // Bindings take effect at linking, so they must come before glLinkProgram(). Names that a
    // shader lacks, as two of them in the uniform color shader, do no harm.
    glBindAttribLocation(program, Position, "a_position");
    glBindAttribLocation(program, TexturePosition, "a_texturePosition");
    glBindAttribLocation(program, VertexColor, "a_color");
    glLinkProgram(program);
    return program;
}

// While a buffer is bound, OpenGL reads pointer arguments as byte offsets into it.
const void* toOffset(size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

}  // namespace

struct Renderer::State {
    // Neighbouring quads that go out together, or one custom command. Ends where the next one begins.
    struct Batch {
        float order;
        GLuint texture;
        BlendFunction blend;
        uint32_t firstQuad, quadCount;
        // Null for quads. Not owned: the command must live until endFrame() has run it.
        CustomCommand* command;
    };

    // In pixels, whereas m_visibleSize and all positions are in points.
    Size framePixels;
    GLuint pictureProgram = 0, uniformColorProgram = 0, vertexBuffer = 0, indexBuffer = 0;
    GLint uniformScale = -1, uniformRow0 = -1, uniformRow1 = -1, uniformColor = -1;
    RefPtr<Texture> white;

    // The size is the room there is, not what is in use; the used part ends at m_next.
    std::vector<Vertex> vertices;  // Grows only.
    std::vector<Batch> batches;
    // Lets endFrame() skip sorting while every order is 0.
    bool hasOrders = false;
    // Holds at least one matrix, so back() is valid at all times.
    std::vector<Transform> matrices{Transform()};
    int drawnBatches = 0;

    void add(const Batch& batch) {
        batches.push_back(batch);
        hasOrders |= batch.order != 0;
    }

    // Everything that drawing pictures relies on, but for the scissor, which commands switch for the others.
    void usePictureState(const Size& visibleSize) {
        glUseProgram(pictureProgram);
        glUniform2f(uniformScale, 2 / visibleSize.width, 2 / visibleSize.height);
        // drawQuads() gives offsets into this buffer and endFrame() uploads to it, so both depend
        // on this binding.
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        for (const int attribute : {Position, TexturePosition, VertexColor}) {
            glEnableVertexAttribArray(attribute);
        }
        glActiveTexture(GL_TEXTURE0);
        glEnable(GL_BLEND);
        glDisable(GL_DEPTH_TEST);
        glDisable(GL_CULL_FACE);
        glDisable(GL_STENCIL_TEST);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        glViewport(0, 0, static_cast<GLsizei>(framePixels.width), static_cast<GLsizei>(framePixels.height));
    }

    static void useBlend(const BlendFunction& blend) {
        // Colors count as already multiplied by their alpha. White at alpha 0.5 arrives as 0.5;
        // multiplying again would darken it to 0.25.
        const GLenum source = blend.source == GL_SRC_ALPHA ? GL_ONE : blend.source;
        // Alpha has factors of its own, so coverage adds up whatever the color blend is: 0.5 over
        // 0.5 gives 0.75.
        glBlendFuncSeparate(source, blend.destination, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }

    void drawQuads(const Batch& batch) {
        // Happens when there was no texture with a handle as the batch was opened. Its quads stay
        // in the array but are not drawn.
        if (!batch.texture) return;
        glBindTexture(GL_TEXTURE_2D, batch.texture);
        useBlend(batch.blend);
        for (uint32_t quad = batch.firstQuad, left = batch.quadCount; left > 0;) {
            // Start of the piece that holds this quad. For 1000 quads from 16000 on, the first
            // round draws 384 up to 16384, the second the other 616 with piece = 16384.
            const uint32_t piece = quad / QuadsPerPiece * QuadsPerPiece;
            const uint32_t count = std::min(left, piece + QuadsPerPiece - quad);
            // OpenGL ES 2 can't add a base to the indices, so the attribute pointers move to the
            // start of the piece instead.
            const size_t base = size_t{piece} * 4 * sizeof(Vertex);
            glVertexAttribPointer(Position, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex),
                                  toOffset(base + offsetof(Vertex, x)));
            glVertexAttribPointer(TexturePosition, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex),
                                  toOffset(base + offsetof(Vertex, u)));
            glVertexAttribPointer(VertexColor, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                                  toOffset(base + offsetof(Vertex, color)));
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_SHORT,
                           toOffset(size_t{quad - piece} * 6 * sizeof(uint16_t)));
            ++drawnBatches;
            quad += count;
            left -= count;
        }
    }
};

Renderer::Renderer() : m_state(std::make_unique<State>()) {}
Renderer::~Renderer() = default;

// --- Gathering ---

// Opens a batch, makes room, or both.
Vertex* Renderer::addQuadSlowly(Texture* texture, const BlendFunction& blend, float globalOrder) {
    State& state = *m_state;
    const size_t used = m_next - state.vertices.data();
    // Sizes are multiples of four, 4096 and then doubled, so an array that isn't full has room for
    // a whole quad. Growing moves the vertices, hence m_next is set anew.
    if (used == state.vertices.size()) {
        state.vertices.resize(std::max<size_t>(4096, used * 2));
        m_next = state.vertices.data() + used;
    }
    // Also needed without growth: add() and beginFrame() pull m_end back to m_next.
    m_end = state.vertices.data() + state.vertices.size();
    const bool joins = texture == m_texture && blend == m_blend && globalOrder == m_order;
    // Equal values alone don't prove that a batch is open. They outlast beginFrame(), which
    // empties the list, and a custom command may have come in between.
    if (!joins || state.batches.empty() || state.batches.back().command) {
        const Texture* shown = texture ? texture : state.white.get();
        state.add({globalOrder, shown ? shown->getHandle() : 0, blend, static_cast<uint32_t>(used / 4), 0,
                   nullptr});
    }
    m_texture = texture;
    m_blend = blend;
    m_order = globalOrder;
    m_next += 4;
    // The caller has to fill these four vertices before it adds another quad, since growth would
    // leave the pointer dangling.
    return m_next - 4;
}

void Renderer::drawQuad(Texture* texture, const BlendFunction& blend, const Vertex (&corners)[4],
                        float globalOrder) {
    std::copy(corners, corners + 4, addQuad(texture, blend, globalOrder));
}

void Renderer::drawTriangles(Texture* texture, const BlendFunction& blend, const std::vector<Vertex>& corners,
                             float globalOrder) {
    // A quad whose last two corners coincide is a triangle.
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        // One or two corners left over at the end are ignored: 7 corners make two triangles.
        Vertex* quad = addQuad(texture, blend, globalOrder);
        std::copy(&corners[i], &corners[i] + 3, quad);
        quad[3] = corners[i + 2];
    }
}

void Renderer::add(CustomCommand& command, float globalOrder) {
    // The command draws no quads of its own, but this position marks where the batch before it
    // ends.
    const auto quad = static_cast<uint32_t>((m_next - m_state->vertices.data()) / 4);
    m_state->add({globalOrder, 0, BlendFunction::Premultiplied, quad, 0, &command});
    m_end = m_next;  // What comes after it is a batch of its own.
}

// --- Inside a command ---

void Renderer::setScissor(const Rect& screenRect) {
    const float scaleX = m_state->framePixels.width / m_visibleSize.width;
    const float scaleY = m_state->framePixels.height / m_visibleSize.height;
    // Within the frame: a damaged layout can give any number.
    const auto toPixel = [](float value, float most) {
        // A NaN fails the comparison and becomes 0; an infinite value is cut to the frame before
        // it is rounded.
        return value > 0 ? std::lround(std::min(value, most)) : 0;
    };
    const Size frame = m_state->framePixels;
    const long left = toPixel(screenRect.getMinX() * scaleX, frame.width);
    const long bottom = toPixel(screenRect.getMinY() * scaleY, frame.height);
    // Rounding the edges instead of the size lets neighbours meet exactly. Edges at 0, 10.5 and 21
    // become 0, 11 and 21, so the widths are 11 and 10; rounded by themselves both would be 11 and
    // overlap.
    const long width = toPixel(screenRect.getMaxX() * scaleX, frame.width) - left;
    const long height = toPixel(screenRect.getMaxY() * scaleY, frame.height) - bottom;
    glEnable(GL_SCISSOR_TEST);
    // OpenGL rejects a negative size and would keep the former scissor. Zero hides everything
    // instead.
    glScissor(static_cast<GLint>(left), static_cast<GLint>(bottom), static_cast<GLsizei>(std::max(width, 0l)),
              static_cast<GLsizei>(std::max(height, 0l)));
}

void Renderer::clearScissor() {
    glDisable(GL_SCISSOR_TEST);
}

void Renderer::pushMatrix() {
    m_state->matrices.push_back(m_state->matrices.back());
}

void Renderer::loadMatrix(const Transform& transform) {
    // Replaces the top matrix and doesn't multiply with it, so callers pass the complete
    // transform.
    m_state->matrices.back() = transform;
}

void Renderer::popMatrix() {
    if (m_state->matrices.size() > 1) m_state->matrices.pop_back();
}

void Renderer::useUniformColorShader(const Color4F& color) {
    // The top matrix is read now: load it before this call, and call again after changing it. For
    // a width of 960, a tx of 480 becomes 480 * 2 / 960 - 1 = 0, the middle of the screen.
    const float scaleX = 2 / m_visibleSize.width, scaleY = 2 / m_visibleSize.height;
    const Transform& t = m_state->matrices.back();
    glUseProgram(m_state->uniformColorProgram);
    glUniform3f(m_state->uniformRow0, t.a * scaleX, t.c * scaleX, t.tx * scaleX - 1);
    glUniform3f(m_state->uniformRow1, t.b * scaleY, t.d * scaleY, t.ty * scaleY - 1);
    glUniform4f(m_state->uniformColor, color.r, color.g, color.b, color.a);
    // Positions come from client memory, which no buffer may hide.
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glEnableVertexAttribArray(Position);
    // This shader reads positions alone. usePictureState() turns both attributes on again after
    // the command.
    glDisableVertexAttribArray(TexturePosition);
    glDisableVertexAttribArray(VertexColor);
    State::useBlend(BlendFunction::Premultiplied);
}

void Renderer::drawPositions(Shape shape, const Vec2* positions, int count) {
    // Indexed by the number of the shape, so the order must match that of Shape.
    constexpr GLenum Modes[] = {GL_POINTS, GL_LINES, GL_LINE_LOOP, GL_TRIANGLE_FAN};
    // Needs useUniformColorShader() first, which unbinds the vertex buffer; otherwise the pointer
    // would count as an offset. The positions are read during the draw call and may go afterwards.
    glVertexAttribPointer(Position, 2, GL_FLOAT, GL_FALSE, 0, positions);
    glDrawArrays(Modes[static_cast<int>(shape)], 0, count);
}

int Renderer::getDrawnBatches() const {
    return m_state->drawnBatches;
}

void Renderer::addDrawnBatches(int count) {
    // Draw calls made inside a command aren't counted by drawQuads(), so they are reported here.
    m_state->drawnBatches += count;
}

float Renderer::getFilledScreens() const {
    float area = 0;
    for (const Vertex* quad = m_state->vertices.data(); quad < m_next; quad += 4) {
        const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
        const auto [bottom, top] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
        const float width = std::min(right, m_visibleSize.width) - std::max(left, 0.0f);
        const float height = std::min(top, m_visibleSize.height) - std::max(bottom, 0.0f);
        // Passing this also means that the box has a width and height above 0, which the division
        // below needs.
        if (width <= 0 || height <= 0) continue;
        // Half the cross product of its diagonals; of that the share which its box has on the screen.
        const float whole = std::abs((quad[3].x - quad[0].x) * (quad[2].y - quad[1].y) -
                                     (quad[3].y - quad[0].y) * (quad[2].x - quad[1].x)) /
                            2;
        // A square of 100 by 100 with its left half off the screen adds 10000 * 50 * 100 / (100 *
        // 100) = 5000. For a triangle with its last corner doubled, the cross product gives the
        // triangle's area.
        area += whole * width * height / ((right - left) * (top - bottom));
    }
    // 1 stands for an area as large as the screen; overlapping quads count each time, so the
    // result can be higher.
    return area / (m_visibleSize.width * m_visibleSize.height);
}

// --- Frames ---

void Renderer::open(const Size& framePixels) {
    State& state = *m_state;
    // Comes before any texture is made, since without a context textures only keep their measures.
    graphics::beginContext();
    state.framePixels = framePixels;
    // Until setVisibleSize() is called, one point is one pixel. A size set earlier survives a new
    // context.
    if (m_visibleSize == Size()) m_visibleSize = framePixels;
    state.pictureProgram = linkProgram(PictureVertexShader, PictureFragmentShader);
    state.uniformScale = glGetUniformLocation(state.pictureProgram, "u_scale");
    state.uniformColorProgram = linkProgram(UniformColorVertexShader, UniformColorFragmentShader);
    state.uniformRow0 = glGetUniformLocation(state.uniformColorProgram, "u_row0");
    state.uniformRow1 = glGetUniformLocation(state.uniformColorProgram, "u_row1");
    state.uniformColor = glGetUniformLocation(state.uniformColorProgram, "u_color");

    std::vector<uint16_t> indices;
    indices.reserve(QuadsPerPiece * 6);
    for (uint32_t quad = 0; quad < QuadsPerPiece; ++quad) {
        // Two triangles that share the edge between corners 1 and 2. The last quad ends at 16383 *
        // 4 + 3 = 65535, the highest 16-bit index.
        for (const int corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(static_cast<uint16_t>(quad * 4 + corner));
    }
    glGenBuffers(1, &state.vertexBuffer);
    glGenBuffers(1, &state.indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, state.indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint16_t)),
                 indices.data(), GL_STATIC_DRAW);

    constexpr uint8_t WhitePixel[] = {255, 255, 255, 255};
    state.white = Texture::create(WhitePixel, 1, 1);
    TextureCache::getInstance().reload();  // A phone may take the last context away in mid-game.
}

void Renderer::setVisibleSize(const Size& points) {
    m_visibleSize = points;
}

void Renderer::beginFrame() {
    // The array keeps its size for the next frame. With m_end at m_next there seems to be no room,
    // so the first quad goes through addQuadSlowly() and opens a batch.
    m_next = m_end = m_state->vertices.data();
    m_state->batches.clear();
    m_state->hasOrders = false;
    m_state->matrices.assign(1, Transform());
    m_state->drawnBatches = 0;
}

void Renderer::endFrame() {
    State& state = *m_state;
    // Only the drawing is skipped; what was gathered stays, so getFilledScreens() still has its
    // quads.
    if (!graphics::getContext()) return;
    const auto quadCount = static_cast<uint32_t>((m_next - state.vertices.data()) / 4);
    // Must come before sorting, as a count depends on the batch added next. Ten quads, a command
    // and five quads start at 0, 10 and 10, which gives counts of 10, 0 and 5.
    for (size_t i = 0; i < state.batches.size(); ++i) {
        const bool last = i + 1 == state.batches.size();
        state.batches[i].quadCount =
            (last ? quadCount : state.batches[i + 1].firstQuad) - state.batches[i].firstQuad;
    }
    if (state.hasOrders) {
        // Stable, so batches of equal order stay in the order they were added: 0, 1, 0, -1 becomes
        // -1, 0, 0, 1 with both zeros as they were.
        std::stable_sort(state.batches.begin(), state.batches.end(),
                         [](const State::Batch& a, const State::Batch& b) { return a.order < b.order; });
    }
    // glClear() obeys the scissor and the color mask, so both are reset before it.
    clearScissor();
    state.usePictureState(m_visibleSize);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    // Uploads only the used part. Giving the buffer new storage each frame spares the driver from
    // waiting for draws that still read the old one.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(size_t{quadCount} * 4 * sizeof(Vertex)),
                 state.vertices.data(), GL_STREAM_DRAW);
    for (const State::Batch& batch : state.batches) {
        if (!batch.command) {
            state.drawQuads(batch);
            continue;
        }
        batch.command->run();
        // The command may have changed the program, buffers, attributes or blending that the next
        // quads rely on.
        state.usePictureState(m_visibleSize);
    }
    clearScissor();
}

std::vector<uint8_t> Renderer::readPixels(int& width, int& height) const {
    width = static_cast<int>(m_state->framePixels.width);
    height = static_cast<int>(m_state->framePixels.height);
    // Width and height are set even when there are no pixels to return.
    if (!graphics::getContext()) return {};
    const size_t row = static_cast<size_t>(width) * 4;
    std::vector<uint8_t> pixels(row * height);
    // A row of four-byte pixels is a multiple of 4, so no padding comes between rows.
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // OpenGL delivers the bottom row first. Rows are swapped from both ends; with an odd height
    // the middle one stays.
    for (int top = 0, bottom = height - 1; top < bottom; ++top, --bottom) {
        std::swap_ranges(&pixels[top * row], &pixels[top * row] + row, &pixels[bottom * row]);
    }
    return pixels;
}

void Renderer::close() {
    State& state = *m_state;
    // Makes a second call, or one without open(), do nothing.
    if (!graphics::getContext()) return;
    // Released before endContext(), while its OpenGL texture can still be deleted.
    state.white = nullptr;
    glDeleteProgram(state.pictureProgram);
    glDeleteProgram(state.uniformColorProgram);
    glDeleteBuffers(1, &state.vertexBuffer);
    glDeleteBuffers(1, &state.indexBuffer);
    graphics::endContext();
}

}  // namespace engine
