// N sprites of one atlas, each moved and turned by code in every frame, through the whole engine; beside it
// the same picture by a bare loop that fills one vertex array and draws it. N and FRAMES come from the
// environment.

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstddef>
#include <cstdio>
#include <cstdlib>
#include <vector>

#include "Engine/App/Application.h"
#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Sprite.h"

using namespace engine;

namespace {

// Movers with the same starting values drive two ways of drawing: Crowd hands them to engine
// sprites, Floor computes the corners and calls OpenGL directly. main opens an invisible host,
// times its frames with Crowd as the scene, then builds Floor in the same context and times that.
// The gap between the two results is what the engine adds. Both sides move by a fixed step per
// frame, so the time between frames has no influence on the picture.
constexpr int FramesWide = 4;  // The atlas holds 4 × 4 pictures.
constexpr int FramePixels = 16;
constexpr int AtlasPixels = FramesWide * FramePixels;
constexpr Size Screen{640, 360};
constexpr int Rounds = 10;

// What the program, not the engine, knows of each picture.
struct Mover {
    // Speeds are in units of the design resolution per frame, turn in degrees per frame.
    float x, y, speedX, speedY, degrees, turn;

    void move() {
        x += speedX;
        y += speedY;
        // The position isn't clamped; the turned speed brings it back in the next frame. From 639
        // at speed 1.9 it goes to 640.9 and then back to 639.
        if (x < 0 || x > Screen.width) speedX = -speedX;
        if (y < 0 || y > Screen.height) speedY = -speedY;
        degrees += turn;
    }
};

std::vector<Mover> makeMovers(int count) {
    std::vector<Mover> movers(count);
    for (int i = 0; i < count; ++i) {
        // Fixed arithmetic instead of random numbers, so that both sides get the same crowd. Mover
        // 1 starts at (239, 329) with speed (-1.1, -2.1). The odd tenths keep speeds and turns
        // from being zero.
        movers[i] = {
            float(i * 7919 % 640), float(i * 104729 % 360), float(i % 5) - 2.1f, float(i % 7) - 3.1f, 0,
            float(i % 11) - 5.1f};
    }
    return movers;
}

// Picture 5 is in column 1 of row 1, at (16, 16).
Rect getFrameRect(int i) {
    return Rect(i % FramesWide * FramePixels, i / FramesWide * FramePixels, FramePixels, FramePixels);
}

std::vector<uint8_t> paintAtlas() {
    std::vector<uint8_t> pixels(AtlasPixels * AtlasPixels * 4);
    // Every fourth byte is alpha and opaque; the colours change every 61 bytes, so byte 122 is 80.
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = i % 4 == 3 ? 255 : uint8_t(i / 61 * 40);
    return pixels;
}

class Program : public Application {
public:
    bool applicationDidFinishLaunching() override {
        Director& director = Director::getInstance();
        View* view = View::create("Sprites");
        view->setDesignResolution(Screen);
        director.setView(view);
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}
    void initContextAttributes(ContextAttributes&) override {}
};

class Crowd : public Scene {
public:
    explicit Crowd(int count) : m_movers(makeMovers(count)) {
        Scene::init();
        Texture* atlas = Texture::create(paintAtlas().data(), AtlasPixels, AtlasPixels);
        std::vector<SpriteFrame*> frames;
        for (int i = 0; i < FramesWide * FramesWide; ++i) {
            frames.push_back(SpriteFrame::create(atlas, getFrameRect(i)));
        }
        for (int i = 0; i < count; ++i) {
            m_sprites.push_back(Sprite::createWithFrame(frames[i % frames.size()]));
            addChild(m_sprites.back());
        }
        // Without this the engine wouldn't call update, and the sprites would stand still.
        scheduleUpdate();
    }
    void update(float) override {
        for (size_t i = 0; i < m_movers.size(); ++i) {
            m_movers[i].move();
            m_sprites[i]->setPosition(m_movers[i].x, m_movers[i].y);
            m_sprites[i]->setRotation(m_movers[i].degrees);
        }
    }

private:
    std::vector<Mover> m_movers;
    // Sprite i follows mover i. The scene keeps the sprites alive as its children.
    std::vector<Sprite*> m_sprites;
};

// The least that draws the same picture.
class Floor {
public:
    // Needs a current OpenGL context. The program, buffers, texture and blending set here stay
    // bound, and frame relies on that.
    explicit Floor(int count) : m_movers(makeMovers(count)), m_vertices(count * 4) {
        const GLuint program = glCreateProgram();
        // Maps 0 to 640 and 0 to 360 onto -1 to 1, so x = 480 becomes 0.5. The divisors are half
        // of Screen.
        attach(program, GL_VERTEX_SHADER,
               "attribute vec2 position; attribute vec2 texturePosition; attribute vec4 color;"
               "varying mediump vec2 t; varying lowp vec4 c;"
               "void main() { gl_Position = vec4(position / vec2(320.0, 180.0) - 1.0, 0.0, 1.0);"
               "t = texturePosition; c = color; }");
        attach(program, GL_FRAGMENT_SHADER,
               "uniform sampler2D picture; varying mediump vec2 t; varying lowp vec4 c;"
               "void main() { gl_FragColor = texture2D(picture, t) * c; }");
        const char* names[] = {"position", "texturePosition", "color"};
        // Takes effect only at the next link, so it comes before glLinkProgram. frame uses the
        // same numbers 0 to 2.
        for (int i = 0; i < 3; ++i) glBindAttribLocation(program, i, names[i]);
        glLinkProgram(program);
        glUseProgram(program);

        GLuint buffers[2], texture;
        glGenBuffers(2, buffers);
        glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
        std::vector<uint16_t> indices;
        for (int i = 0; i < QuadsPerCall; ++i) {
            // Two triangles that share the diagonal between corners 1 and 2.
            for (const int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(uint16_t(i * 4 + corner));
        }
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint16_t), indices.data(),
                     GL_STATIC_DRAW);
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        // The default filter wants mipmaps; without them the texture would be incomplete and
        // sample as black.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, AtlasPixels, AtlasPixels, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     paintAtlas().data());
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        for (int i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    }

    void frame() {
        glClear(GL_COLOR_BUFFER_BIT);
        Vertex* vertex = m_vertices.data();
        for (size_t i = 0; i < m_movers.size(); ++i) {
            Mover& mover = m_movers[i];
            mover.move();
            // Scaled by half a picture, so a corner needs just additions. At 0 degrees the first
            // corner is (-8, -8) from the centre, at 90 it is (-8, 8): a clockwise turn.
            const float sine = std::sin(toRadians(mover.degrees)) * FramePixels / 2;
            const float cosine = std::cos(toRadians(mover.degrees)) * FramePixels / 2;
            // The same picture as in Crowd: sprite 5 gets (0.25, 0.25), which is 16 of 64 pixels,
            // and sprite 16 starts again at picture 0.
            const float u = float(i % FramesWide) / FramesWide,
                        v = float(i / FramesWide % FramesWide) / FramesWide;
            constexpr float Step = 1.0f / FramesWide;
            const Color4B white;
            *vertex++ = {mover.x - cosine - sine, mover.y + sine - cosine, u, v + Step, white};
            *vertex++ = {mover.x + cosine - sine, mover.y - sine - cosine, u + Step, v + Step, white};
            *vertex++ = {mover.x - cosine + sine, mover.y + sine + cosine, u, v, white};
            *vertex++ = {mover.x + cosine + sine, mover.y - sine + cosine, u + Step, v, white};
        }
        // Passing the whole array anew gives the buffer fresh storage, so the driver needn't wait
        // for the last frame's drawing.
        glBufferData(GL_ARRAY_BUFFER, m_vertices.size() * sizeof(Vertex), m_vertices.data(), GL_STREAM_DRAW);
        for (size_t first = 0; first < m_movers.size(); first += QuadsPerCall) {
            // The indices begin at 0 in each call, so the attribute pointers move on by four
            // vertices per quad already drawn.
            const auto at = [&](size_t offset) {
                return reinterpret_cast<const void*>(first * 4 * sizeof(Vertex) + offset);
            };
            glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
            glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, u)));
            glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                                  at(offsetof(Vertex, color)));
            // 20000 sprites take two calls, of 16384 and 3616 quads.
            const size_t count = std::min<size_t>(QuadsPerCall, m_movers.size() - first);
            glDrawElements(GL_TRIANGLES, GLsizei(count * 6), GL_UNSIGNED_SHORT, nullptr);
        }
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    }

private:
    // A 16-bit index reaches 65536 vertices, four for each quad.
    static constexpr int QuadsPerCall = 65536 / 4;

    static void attach(GLuint program, GLenum kind, const char* source) {
        const GLuint shader = glCreateShader(kind);
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
    }

    std::vector<Mover> m_movers;
    std::vector<Vertex> m_vertices;
};

int getNumber(const char* name, int fallback) {
    const char* text = std::getenv(name);
    // At least 1, also for text that is no number.
    return text ? std::max(std::atoi(text), 1) : fallback;
}

// The best of several rounds, since what else the machine does only adds time.
template <class Frame>
void measure(const char* name, int count, int frames, Frame frame) {
    double best = 1e9;
    // 1000 frames make 10 rounds of 100.
    const int perRound = std::max(frames / Rounds, 1);
    for (int round = 0; round < Rounds; ++round) {
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < perRound; ++i) frame();
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        best = std::min(best, time.count() / perRound);
    }
    std::printf("%s N=%d ms/frame %.3f\n", name, count, best);
}

}  // namespace

int main() {
    const int count = getNumber("N", 10000), frames = getNumber("FRAMES", 1000);
    Program program;
    Host& host = Host::getInstance();
    Host::Options options;
    options.visible = false;
    options.writableFolder = ".";
    if (!host.open(options)) return 1;
    auto* crowd = new Crowd(count);
    Director::getInstance().runScene(crowd);
    crowd->release();
    // Gets the first-time work of the new scene out of the way before the clock starts.
    host.frame(10, 1 / 60.0f);
    if (const char* picture = std::getenv("SHOT")) host.screenshot(picture);
    measure("engine", count, frames, [&] { host.frame(1, 1 / 60.0f); });
    // Built after the engine is measured, because it changes OpenGL state that the engine doesn't
    // know about.
    Floor floor(count);
    measure("floor", count, frames, [&] { floor.frame(); });
}
