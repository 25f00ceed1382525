#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/Node.h"

namespace engine {
class ParticleSystem;
class Sprite;
}  // namespace engine

namespace game {

class BatchNodeLayer;

struct DiscreteProgressBarDesc {
    int segmentCount = 0;
    int previewValue = 0;           // segments from the value up to here show the preview image
    float gap = 0;                  // between segments, in design points
    bool keepEmptyVisible = false;  // also under the filled ones
    // Loaded frames. Only the first is needed; its width sets the distance of the segments.
    std::string filledImage, emptyImage, previewImage, backgroundImage;
    BatchNodeLayer* batchLayer = nullptr;  // draws the sprites in place of the bar
    int batchZ = 0, batchKey = 0;
    std::string particleFile;  // bursts where a segment is lost
};

// A row of segments for a small whole number. Write m_value, then call Update.
class DiscreteProgressBar : public engine::Node {
public:
    explicit DiscreteProgressBar(const DiscreteProgressBarDesc& desc);
    bool init() override;
    using engine::Node::setPosition;
    void setPosition(float x, float y) override;
    void setOpacity(uint8_t opacity) override;

    void Update();

    int m_value = 0;
    DiscreteProgressBarDesc m_desc;

private:
    struct Segment {
        engine::Sprite* sprite;
        engine::Vec2 position;
    };
    Segment Place(const std::string& image, const engine::Vec2& position, int batchZ, int z);
    void PlaceRow(std::vector<Segment>& row, const std::string& image, int batchZ, int z);
    template <typename Action>
    void ForEachSprite(Action action);

    std::vector<Segment> m_filled, m_empty, m_preview, m_background;
    engine::ParticleSystem* m_particles = nullptr;
};

}  // namespace game
