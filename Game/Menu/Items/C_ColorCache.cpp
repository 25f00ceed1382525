/*
 * Loads the palette once, on the first call of Instance(), and answers colour lookups from an
 * array.
 */
#include "Game/Menu/Items/C_ColorCache.h"

#include "Engine/Ui/Widget.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

C_ColorCache& C_ColorCache::Instance() {
    static C_ColorCache instance;
    return instance;
}

C_ColorCache::C_ColorCache() {
    // A place for which the palette has no node with a matching tag stays black; nodes with tags
    // out of range are skipped.
    m_colors.fill(engine::Color3B::Black);
    for (const engine::Node* node : SpriteUtils::Load("Palette.csb")->getChildren()) {
        const int index = node->getTag();
        if (index >= 0 && index < E_GameColors::Last) m_colors[index] = node->getColor();
    }
}

engine::Color3B C_ColorCache::GetColor3B(E_GameColors::Type index) const {
    return index >= 0 && index < E_GameColors::Last ? m_colors[index] : engine::Color3B::White;
}

}  // namespace game
