#pragma once

#include <string>
#include <vector>

#include "Engine/Render/Renderer.h"
#include "Engine/Render/Texture.h"
#include "Engine/Scene/Node.h"

namespace engine {

// The state of one particle. Positions in points, angles in degrees, colours per second in the steps. The
// position counts from where the emitter stood at the particle's birth; the start position is that place, in
// the world (free) or in the space of the emitter's parent (relative).
struct Particle {
    Vec2 position, startPosition;
    Color4F color, colorStep;
    float size = 0, sizeStep = 0;
    float rotation = 0, rotationStep = 0;
    float timeToLive = 0;
    Vec2 velocity;
    float radialAcceleration = 0, tangentialAcceleration = 0;
};

// Emits particles and moves them; draws nothing itself. Emission begins at creation, also while hidden, and
// goes on after a removal and a return. A system never removes itself.
//
// Property list: "textureFileName", "maxParticles", "particleLifespan", "duration" (−1 = endless), "angle",
// "speed", "gravityx", "gravityy", "radialAcceleration", "tangentialAcceleration", "startParticleSize",
// "finishParticleSize" (−1 = as at the start), "rotationStart", "rotationEnd", "sourcePositionVariancex",
// "sourcePositionVariancey", "startColorRed" … "finishColorAlpha"; each with a spread under the same name +
// "Variance"; "blendFuncSource", "blendFuncDestination", "positionType" (0 free, 1 relative, 2 grouped).
class ParticleSystem : public Node {
public:
    // Free: particles stay in the world. Relative: they live in the space of the emitter's parent.
    // Grouped: in the emitter's own space.
    enum class PositionType { Free, Relative, Grouped };
    static constexpr float Endless = -1, SizeAsAtStart = -1;

    static ParticleSystem* create(const std::string& propertyList);
    ParticleSystem();
    ~ParticleSystem() override;
    using Node::init;
    // The texture's name is only kept: loading succeeds without such an image. Each file is parsed once.
    virtual bool init(const std::string& propertyList);

    const std::string& getFile() const { return m_file; }
    const std::string& getTextureFileName() const { return m_textureFileName; }

    void setTexture(Texture* texture) { m_texture = texture; }
    Texture* getTexture() const { return m_texture; }
    void setBlendFunction(const BlendFunction& blend) { m_blend = blend; }
    const BlendFunction& getBlendFunction() const { return m_blend; }
    // Multiply each colour by its alpha.
    bool isOpacityModifyRgb() const { return m_opacityModifyRgb; }
    void setOpacityModifyRgb(bool on) { m_opacityModifyRgb = on; }

    void setPositionType(PositionType type) { m_positionType = type; }
    PositionType getPositionType() const { return m_positionType; }
    void setDuration(float seconds) { m_duration = seconds; }
    float getDuration() const { return m_duration; }
    void setAngle(float degrees) { m_angle = degrees; }
    float getAngle() const { return m_angle; }
    void setStartColor(const Color4F& color) { m_startColor = color; }
    void setEndColor(const Color4F& color) { m_endColor = color; }
    void setTangentialAcceleration(float acceleration) { m_tangentialAcceleration = acceleration; }
    float getTangentialAcceleration() const { return m_tangentialAcceleration; }
    void setTotalParticles(int count);
    int getTotalParticles() const { return m_totalParticles; }

    // Live particles are the first getParticleCount().
    int getParticleCount() const { return m_liveCount; }
    const std::vector<Particle>& getParticles() const { return m_particles; }

    // No new particles; live ones go on.
    void stopSystem();
    // None alive, time 0, emitting.
    void resetSystem();
    bool isActive() const { return m_active; }

    void onEnter() override;
    void update(float dt) override;
    // Called after each step of the particles. The base does nothing.
    virtual void updateDrawingData() {}

private:
    void emit();
    std::string m_file, m_textureFileName;
    RefPtr<Texture> m_texture;
    BlendFunction m_blend = BlendFunction::Premultiplied;
    bool m_opacityModifyRgb = false, m_active = true;
    PositionType m_positionType = PositionType::Free;
    std::vector<Particle> m_particles;
    int m_liveCount = 0, m_totalParticles = 0;
    float m_elapsed = 0, m_emitCounter = 0;
    float m_duration = Endless, m_life = 1, m_lifeVariance = 0;
    float m_angle = 0, m_angleVariance = 0, m_speed = 0, m_speedVariance = 0;
    Vec2 m_gravity, m_sourceVariance;
    float m_radialAcceleration = 0, m_radialVariance = 0, m_tangentialAcceleration = 0,
          m_tangentialVariance = 0;
    float m_startSize = 0, m_startSizeVariance = 0, m_endSize = 0, m_endSizeVariance = 0;
    float m_startSpin = 0, m_startSpinVariance = 0, m_endSpin = 0, m_endSpinVariance = 0;
    Color4F m_startColor, m_startColorVariance{0, 0, 0, 0}, m_endColor, m_endColorVariance{0, 0, 0, 0};
};

// Draws each particle as a square of an image file.
class QuadParticleSystem : public ParticleSystem {
public:
    static QuadParticleSystem* create(const std::string& propertyList);
    bool init(const std::string& propertyList) override;
    void draw(Renderer& renderer, const Transform& world) override;
};

// Holds systems that share a texture; they are drawn with it and with the blend of the first. Children that
// draw sprites of their own are drawn too. Grows when more than its capacity come.
class ParticleBatch : public Node {
public:
    static ParticleBatch* create(Texture* texture, int capacity = 500);
    static ParticleBatch* create(const std::string& imageFile, int capacity = 500);
    using Node::init;
    // The texture may be null.
    bool init(Texture* texture, int capacity);
    Texture* getTexture() const { return m_texture; }
    void insertChild(Node* child, int z) override;

private:
    RefPtr<Texture> m_texture;
    BlendFunction m_blend = BlendFunction::Premultiplied;
};

}  // namespace engine
