/*
 * Loads particle effects from property lists, steps their particles each frame and draws them as
 * textured squares. Loading fills the emitter's settings and sizes a pool of slots; the per-frame
 * update, scheduled on entering the stage, then spawns, ages and moves particles, and drawing
 * reads the result. Live particles fill the front of the pool: spawning takes the next slot, and
 * dying swaps with the last live one. A batch node hands its texture and blend to the systems
 * added to it.
 */
#include "Engine/Scene/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <random>

#include "Engine/Base/Log.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Render/Texture.h"

namespace engine {

// No effect has more; a damaged file may ask for anything.
constexpr int LargestCount = 10000;

// Particles are only seen: their chance is apart from the game's, which a seed repeats.
static float spread(float value, float variance) {
    // Shared by all systems and default-seeded, so each run of the program starts with the same
    // sequence.
    static std::minstd_rand generator;
    // A value of 10 with a variance of 3 gives something from 7 to 13.
    return value + variance * std::uniform_real_distribution<float>(-1, 1)(generator);
}

static float toUnit(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

// The result of the first reading is kept for good, an empty one too, so later changes to the file
// are not seen. The returned reference stays valid while other files are added, since map entries
// do not move.
static const Value::Dictionary& readFile(const std::string& file) {
    static auto* files = new std::map<std::string, Value::Dictionary>();
    const auto found = files->find(file);
    return found != files->end() ? found->second : (*files)[file] = readPropertyList(file);
}

ParticleSystem* ParticleSystem::create(const std::string& propertyList) {
    return make<ParticleSystem>(propertyList);
}

ParticleSystem::ParticleSystem() = default;
ParticleSystem::~ParticleSystem() = default;

bool ParticleSystem::init(const std::string& propertyList) {
    const Value::Dictionary& content = readFile(propertyList);
    // Missing, infinite and NaN entries all end as the fallback, so the conversions to whole
    // numbers below never meet a NaN.
    const auto getNumber = [&content](const std::string& key, float fallback = 0) {
        const auto found = content.find(key);
        const float number = found == content.end() ? fallback : found->second.asFloat(fallback);
        return std::isfinite(number) ? number : fallback;
    };
    // The channel goes in the middle of the key: "startColor" and "Variance" give
    // "startColorRedVariance".
    const auto getColor = [&getNumber](const std::string& name, const std::string& suffix, float fallback) {
        return Color4F{
            getNumber(name + "Red" + suffix, fallback), getNumber(name + "Green" + suffix, fallback),
            getNumber(name + "Blue" + suffix, fallback), getNumber(name + "Alpha" + suffix, fallback)};
    };
    // Clamped while still a float, because converting one beyond the range of int is undefined.
    // 25000 becomes 10000, −5 becomes 0.
    const int count = static_cast<int>(std::clamp(getNumber("maxParticles"), 0.0f, float{LargestCount}));
    if (count == 0) {
        logOnce("Particle file %s is missing or damaged", propertyList.c_str());
        return false;
    }
    if (!Node::init()) return false;

    m_file = propertyList;
    const auto texture = content.find("textureFileName");
    if (texture != content.end()) m_textureFileName = texture->second.asText();
    m_life = getNumber("particleLifespan", 1);
    m_lifeVariance = getNumber("particleLifespanVariance");
    m_duration = getNumber("duration", Endless);
    m_angle = getNumber("angle");
    m_angleVariance = getNumber("angleVariance");
    m_speed = getNumber("speed");
    m_speedVariance = getNumber("speedVariance");
    m_gravity = Vec2(getNumber("gravityx"), getNumber("gravityy"));
    m_sourceVariance = Vec2(getNumber("sourcePositionVariancex"), getNumber("sourcePositionVariancey"));
    m_radialAcceleration = getNumber("radialAcceleration");
    m_radialVariance = getNumber("radialAccelerationVariance");
    m_tangentialAcceleration = getNumber("tangentialAcceleration");
    m_tangentialVariance = getNumber("tangentialAccelerationVariance");
    m_startSize = getNumber("startParticleSize");
    m_startSizeVariance = getNumber("startParticleSizeVariance");
    m_endSize = getNumber("finishParticleSize", SizeAsAtStart);
    m_endSizeVariance = getNumber("finishParticleSizeVariance");
    m_startSpin = getNumber("rotationStart");
    m_startSpinVariance = getNumber("rotationStartVariance");
    m_endSpin = getNumber("rotationEnd");
    m_endSpinVariance = getNumber("rotationEndVariance");
    m_startColor = getColor("startColor", "", 1);
    m_startColorVariance = getColor("startColor", "Variance", 0);
    m_endColor = getColor("finishColor", "", 1);
    m_endColorVariance = getColor("finishColor", "Variance", 0);
    m_blend.source = static_cast<unsigned>(getNumber("blendFuncSource", m_blend.source));
    m_blend.destination = static_cast<unsigned>(getNumber("blendFuncDestination", m_blend.destination));
    m_positionType = static_cast<PositionType>(std::clamp(static_cast<int>(getNumber("positionType")), 0, 2));
    setTotalParticles(count);
    return true;
}

// Shrinking cuts off the live particles beyond the new size: with 100 alive and a count of 40, the
// first 40 go on. The live count must never exceed the pool, as stepping and drawing index by it.
void ParticleSystem::setTotalParticles(int count) {
    m_totalParticles = std::clamp(count, 0, LargestCount);
    m_particles.resize(m_totalParticles);
    m_liveCount = std::min(m_liveCount, m_totalParticles);
}

void ParticleSystem::stopSystem() {
    m_active = false;
    m_emitCounter = 0;
}

// The slots are not wiped; a live count of 0 is enough, because emit() writes every field of the
// slot it takes.
void ParticleSystem::resetSystem() {
    m_active = true;
    m_elapsed = 0;
    m_emitCounter = 0;
    m_liveCount = 0;
}

void ParticleSystem::onEnter() {
    Node::onEnter();
    // Here and not in the initialisation, so that it also goes on after a removal with clean-up.
    scheduleUpdate();
}

void ParticleSystem::emit() {
    if (m_liveCount >= m_totalParticles) return;
    Particle& p = m_particles[m_liveCount++];
    p.timeToLive = std::max(0.0f, spread(m_life, m_lifeVariance));
    // A lifetime of 0 would divide by zero. Such a particle gets steps of 0 and is dropped by the
    // loop in the same update().
    const float perSecond = p.timeToLive > 0 ? 1 / p.timeToLive : 0;

    p.position = Vec2(spread(0, m_sourceVariance.x), spread(0, m_sourceVariance.y));
    // The birth place is stored in the space where it must stay fixed; draw() converts it back by
    // the same position type. Changing the type while particles live makes it read old places in
    // the wrong space.
    if (m_positionType == PositionType::Free) p.startPosition = convertToWorldSpace(Vec2());
    if (m_positionType == PositionType::Relative) p.startPosition = getPosition();
    if (m_positionType == PositionType::Grouped) p.startPosition = Vec2();

    const auto pickColor = [](const Color4F& color, const Color4F& variance) {
        return Color4F{toUnit(spread(color.r, variance.r)), toUnit(spread(color.g, variance.g)),
                       toUnit(spread(color.b, variance.b)), toUnit(spread(color.a, variance.a))};
    };
    p.color = pickColor(m_startColor, m_startColorVariance);
    const Color4F end = pickColor(m_endColor, m_endColorVariance);
    // Steps are per second of this particle's own life: alpha from 1 to 0 over 2 seconds gives
    // −0.5.
    p.colorStep = {(end.r - p.color.r) * perSecond, (end.g - p.color.g) * perSecond,
                   (end.b - p.color.b) * perSecond, (end.a - p.color.a) * perSecond};

    p.size = std::max(0.0f, spread(m_startSize, m_startSizeVariance));
    const float endSize =
        m_endSize == SizeAsAtStart ? p.size : std::max(0.0f, spread(m_endSize, m_endSizeVariance));
    p.sizeStep = (endSize - p.size) * perSecond;
    p.rotation = spread(m_startSpin, m_startSpinVariance);
    // The end is absolute, not a number of turns added: from 90 to 0 degrees in 3 seconds is −30
    // per second. A file without "rotationEnd" therefore turns its particles back towards 0.
    p.rotationStep = (spread(m_endSpin, m_endSpinVariance) - p.rotation) * perSecond;

    const float angle = toRadians(spread(m_angle, m_angleVariance));
    p.velocity = Vec2(std::cos(angle), std::sin(angle)) * spread(m_speed, m_speedVariance);
    p.radialAcceleration = spread(m_radialAcceleration, m_radialVariance);
    p.tangentialAcceleration = spread(m_tangentialAcceleration, m_tangentialVariance);
}

void ParticleSystem::update(float dt) {
    Node::update(dt);
    if (m_active && m_totalParticles > 0) {
        // As many are born in a second as keep the system full.
        const float interval = std::max(m_life, 0.01f) / m_totalParticles;
        // No time is gathered while the system is full, so a long full spell does not end in a
        // burst.
        if (m_liveCount < m_totalParticles) m_emitCounter += dt;
        // With a life of 2 and 100 particles the interval is 0.02: a frame of 0.05 emits two and
        // carries 0.01 over. Newborns also take this frame's whole step in the loop below.
        while (m_liveCount < m_totalParticles && m_emitCounter > interval) {
            emit();
            m_emitCounter -= interval;
        }
        m_elapsed += dt;
        // Checked after emitting, so even a very short duration gets its first frame's particles.
        // Live ones still finish their lives.
        if (m_duration != Endless && m_elapsed > m_duration) stopSystem();
    }

    // The index moves on only past survivors. If particle 1 of 5 dies, number 4 takes its slot, 4
    // remain, and slot 1 is looked at again, since its new particle has not been stepped yet.
    for (int i = 0; i < m_liveCount;) {
        Particle& p = m_particles[i];
        p.timeToLive -= dt;
        if (p.timeToLive <= 0) {
            std::swap(p, m_particles[--m_liveCount]);  // Live ones stay the first.
            continue;
        }
        const Vec2 outwards = p.position.normalized();
        // Outwards turned a quarter counter-clockwise: (1, 0) gives (0, 1). Positive tangential
        // acceleration thus drives particles counter-clockwise around their birth place.
        const Vec2 aside(-outwards.y, outwards.x);
        p.velocity += (m_gravity + outwards * p.radialAcceleration + aside * p.tangentialAcceleration) * dt;
        // Uses the velocity just changed, so the order of these two lines affects the path.
        p.position += p.velocity * dt;
        p.color = {p.color.r + p.colorStep.r * dt, p.color.g + p.colorStep.g * dt,
                   p.color.b + p.colorStep.b * dt, p.color.a + p.colorStep.a * dt};
        p.size = std::max(0.0f, p.size + p.sizeStep * dt);
        p.rotation += p.rotationStep * dt;
        ++i;
    }
    updateDrawingData();
}

// --- Squares ---

QuadParticleSystem* QuadParticleSystem::create(const std::string& propertyList) {
    return make<QuadParticleSystem>(propertyList);
}

bool QuadParticleSystem::init(const std::string& propertyList) {
    if (!ParticleSystem::init(propertyList)) return false;
    setTexture(TextureCache::getInstance().addImage(getTextureFileName()));
    return true;
}

void QuadParticleSystem::draw(Renderer& renderer, const Transform& world) {
    if (!getTexture() || getParticleCount() == 0) return;
    // The corners go through the world transform below, so a free particle's birth place is first
    // taken through its inverse. The two cancel out and the place stays put, while the offset from
    // it still turns and scales with the emitter.
    const Transform fromWorld = getPositionType() == PositionType::Free ? world.inverted() : Transform();
    const float scale = std::abs(world.a) + std::abs(world.b) + std::abs(world.c) + std::abs(world.d);
    for (int i = 0; i < getParticleCount(); ++i) {
        const Particle& p = getParticles()[i];
        Vec2 middle = p.position;
        if (getPositionType() == PositionType::Free) middle += fromWorld.apply(p.startPosition);
        // Born with the emitter at x = 100, now at 130: the shift of −30 keeps the particle in
        // place in the parent, for an emitter neither turned nor scaled.
        if (getPositionType() == PositionType::Relative) middle += p.startPosition - getPosition();

        const Vec2 seen = world.apply(middle);
        // For an unturned, unscaled node the sum is 2, so a size of 10 reaches 10, while its
        // corners lie about 7.1 away.
        const float reach = p.size * scale / 2;  // At least as far as the corners.
        if (!renderer.isVisible(Rect(seen.x - reach, seen.y - reach, 2 * reach, 2 * reach))) continue;

        // Negated because rotation is clockwise, while cosine and sine turn counter-clockwise with
        // y upwards.
        const float angle = -toRadians(p.rotation), half = p.size / 2;
        const Vec2 across = Vec2(std::cos(angle), std::sin(angle)) * half, up(-across.y, across.x);
        const float alpha = toUnit(p.color.a) * getDrawnOpacity();
        // Colours are premultiplied, as the default blend expects: red 1 at alpha 0.5 and full
        // opacity gives 127 for both red and alpha.
        const auto toByte = [alpha](float channel) { return static_cast<uint8_t>(toUnit(channel) * alpha); };
        const Color4B color{toByte(p.color.r), toByte(p.color.g), toByte(p.color.b), toByte(1)};
        const Vec2 corners[] = {world.apply(middle - across - up), world.apply(middle + across - up),
                                world.apply(middle - across + up), world.apply(middle + across + up)};
        const Vertex vertices[4] = {{corners[0].x, corners[0].y, 0, 1, color},
                                    {corners[1].x, corners[1].y, 1, 1, color},
                                    {corners[2].x, corners[2].y, 0, 0, color},
                                    {corners[3].x, corners[3].y, 1, 0, color}};
        renderer.drawQuad(getTexture(), getBlendFunction(), vertices, getGlobalZOrder());
    }
}

// --- Batch ---

ParticleBatch* ParticleBatch::create(Texture* texture, int capacity) {
    return make<ParticleBatch>(texture, capacity);
}

ParticleBatch* ParticleBatch::create(const std::string& imageFile, int capacity) {
    Texture* texture = TextureCache::getInstance().addImage(imageFile);
    return texture ? create(texture, capacity) : nullptr;
}

bool ParticleBatch::init(Texture* texture, int) {
    m_texture = texture;
    return Node::init();
}

void ParticleBatch::insertChild(Node* child, int z) {
    Node::insertChild(child, z);
    auto* system = dynamic_cast<ParticleSystem*>(child);
    // The base refuses a child that has another parent, and such a system must keep its own
    // texture and blend.
    if (!system || system->getParent() != this || !m_texture) return;
    // Only a system that is the sole child sets the blend. If another kind of node came first, the
    // batch keeps the blend it had.
    if (getChildren().size() == 1) m_blend = system->getBlendFunction();
    system->setTexture(m_texture);
    system->setBlendFunction(m_blend);
}

}  // namespace engine
