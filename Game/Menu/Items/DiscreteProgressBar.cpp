/*
 * Lays out the background and the rows of empty, preview and filled segments once in init; after
 * that, showing a value only switches sprites on and off. The sprites are children of the bar or,
 * with a batch layer, are handed over to that layer. Each segment therefore keeps its offset from
 * the bar, so that a move can be passed on to it and a burst can be placed on it.
 */
#include "Game/Menu/Items/DiscreteProgressBar.h"

#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/BatchNodeLayer.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

using engine::Sprite;
using engine::Vec2;

DiscreteProgressBar::DiscreteProgressBar(const DiscreteProgressBarDesc& desc) : m_desc(desc) {}

bool DiscreteProgressBar::init() {
    if (!Node::init()) return false;
    if (!m_desc.backgroundImage.empty()) {
        m_background.push_back(Place(m_desc.backgroundImage, Vec2(), 0, 0));
    }
    PlaceRow(m_empty, m_desc.emptyImage, 1, 0);
    PlaceRow(m_preview, m_desc.previewImage, 2, 0);
    PlaceRow(m_filled, m_desc.filledImage, 3, 1);
    Update();
    // Created after the first Update, which may hide segments: while m_particles is null, no burst
    // can run for them.
    if (!m_desc.particleFile.empty()) {
        m_particles = ParticleSystemSprite::create(m_desc.particleFile, 0);
    }
    if (m_particles) {
        addChild(m_particles);
        m_particles->setVisible(false);
    }
    return true;
}

DiscreteProgressBar::Segment DiscreteProgressBar::Place(const std::string& image, const Vec2& position,
                                                        int batchZ, int z) {
    Sprite* sprite = SpriteUtils::CreateSprite(image);
    sprite->setPosition(position);
    if (m_desc.batchLayer) {
        m_desc.batchLayer->InsertSprite(sprite, m_desc.batchZ + batchZ, m_desc.batchKey);
    } else {
        addChild(sprite, z);
    }
    return {sprite, position};
}

void DiscreteProgressBar::PlaceRow(std::vector<Segment>& row, const std::string& image, int batchZ, int z) {
    if (image.empty()) return;
    // Every row takes its pitch from the filled image, so that segments of the same index coincide
    // in all rows.
    const float width = SpriteUtils::CreateSprite(m_desc.filledImage)->getContentSize().width;
    const float pitch = m_desc.gap * ScreenUtils::GetModeX() + width;
    // With a width of 10, a scaled gap of 2 and 3 segments the pitch is 12, and the segments stand
    // at -13, -1 and 11.
    const float first = (width - pitch * m_desc.segmentCount) / 2;
    for (int i = 0; i < m_desc.segmentCount; ++i) {
        row.push_back(Place(image, Vec2(first + pitch * i, 0), batchZ, z));
    }
}

void DiscreteProgressBar::Update() {
    const int count = m_desc.segmentCount;
    for (int i = 0; i < count && i < static_cast<int>(m_filled.size()); ++i) {
        Sprite* sprite = m_filled[i].sprite;
        const bool isFilled = i < m_value;
        // isVisible still tells the state of the previous Update, so only a segment that was
        // filled until now bursts. There is one particle system: if several segments go at once,
        // the last of them gets the burst.
        if (m_particles && sprite->isVisible() && !isFilled) {
            m_particles->setVisible(true);
            m_particles->resetSystem();
            m_particles->setPosition(m_filled[i].position);
        }
        sprite->setVisible(isFilled);
    }
    // With 6 segments, a value of 2 and a preview value of 4, segments 0 and 1 are filled, 2 and 3
    // show the preview, and 4 and 5 are empty.
    const int firstEmpty = m_desc.previewValue >= 1 ? m_desc.previewValue : m_value;
    if (!m_desc.keepEmptyVisible) {
        for (int i = 0; i < static_cast<int>(m_empty.size()); ++i)
            m_empty[i].sprite->setVisible(i >= firstEmpty);
    }
    for (int i = 0; i < static_cast<int>(m_preview.size()); ++i) {
        m_preview[i].sprite->setVisible(i >= m_value && i < m_desc.previewValue);
    }
}

template <typename Action>
void DiscreteProgressBar::ForEachSprite(Action action) {
    for (const auto* row : {&m_background, &m_empty, &m_preview, &m_filled}) {
        for (const Segment& segment : *row) action(segment);
    }
}

// Sprites in a batch layer are no children and have to be told.

void DiscreteProgressBar::setPosition(float x, float y) {
    Node::setPosition(x, y);
    if (!m_desc.batchLayer) return;
    ForEachSprite(
        [&](const Segment& segment) { segment.sprite->setPosition(segment.position + Vec2(x, y)); });
}

void DiscreteProgressBar::setOpacity(uint8_t opacity) {
    Node::setOpacity(opacity);
    if (!m_desc.batchLayer) return;
    ForEachSprite([&](const Segment& segment) { segment.sprite->setOpacity(opacity); });
}

}  // namespace game
