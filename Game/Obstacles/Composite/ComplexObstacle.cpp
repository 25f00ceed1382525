/*
 * Turns a definition into sprites. GenerateSprite picks a definition and a grid, creates one
 * container for the parts and one for the scenery behind, and lets FillGrid walk the cells; Choose
 * finds the set for each, AddSprite draws a part of it and CreateDecoration dresses that part. The
 * tiles covered come back as the result, which CreateBox takes for the physics. CreateBox also
 * stores m_spanSum, so it has to run before SetFlipX can mirror about the box.
 */
#include "Game/Obstacles/Composite/ComplexObstacle.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/TileMap.h"

namespace game {

using engine::Size;
using engine::Sprite;
using engine::Vec2;

namespace {

using enum ComplexObstacle::SetType;
using ObstacleDecor = ComplexObstacle::ObstacleDecor;
using ObstacleDef = ComplexObstacle::ObstacleDef;
using ObstacleSet = ComplexObstacle::ObstacleSet;

constexpr int ContainerZ = 2, BackZ = -1;
constexpr Size LargestGrid{512, 64};  // Tiles, far beyond any map: a broken marker must not fill the memory.
// The thickness is a scale of the rope's picture, not points; the angle is how far it swings to
// either side.
constexpr float RopeThickness = 0.15f, SwingAngle = 3;

// Which set a cell gets: the first of its list that the definition has and that reaches the named edges of
// the grid. One that is skipped only lends its size to an empty cell.
enum Edges { Anywhere = 0, AtTop = 1, AtRight = 2, AtCorner = AtTop | AtRight };
enum Use { Draw, Skip };
struct Choice {
    Use use;
    ComplexObstacle::SetType type;
    Edges edges = Anywhere;
};
constexpr Choice FirstCell[] = {{Draw, BottomLeft}, {Skip, Left}, {Skip, TopLeft}};
// With side sets 2 wide and a Bottom 1 wide in a grid of 6, BottomRight at x = 2 would end at 4
// and is passed over. Bottom fills x = 2 and 3, and BottomRight fits at x = 4.
constexpr Choice BottomRow[] = {{Draw, BottomRight, AtRight}, {Draw, Bottom}, {Skip, Middle}, {Skip, Top}};
// Left comes before Top, so a Top is drawn in this column only when the definition has no Left. In
// a grid 5 high, a TopLeft 2 high is refused at y = 2 (2 + 2 < 5), Left fills that row, and
// TopLeft stands at y = 3.
constexpr Choice LeftColumn[] = {
    {Draw, TopLeft, AtTop}, {Draw, Left}, {Draw, Top, AtTop}, {Skip, Middle}, {Skip, Right}};
constexpr Choice OtherCells[] = {{Draw, TopRight, AtCorner},
                                 {Draw, Top, AtTop},
                                 {Draw, Right, AtRight},
                                 {Draw, Middle},
                                 {Skip, Top},
                                 {Skip, Bottom}};

std::span<const Choice> GetChoices(const Vec2& cell) {
    if (cell.y == 0 && cell.x == 0) return FirstCell;
    if (cell.y == 0) return BottomRow;
    if (cell.x == 0) return LeftColumn;
    return OtherCells;
}

// Reaching an edge includes passing it, so a set that overshoots is accepted. The answer points
// into the constant tables, or is null when no entry suits the cell, which makes FillGrid stop.
const Choice* Choose(const ObstacleDef& definition, const Size& grid, const Vec2& cell) {
    for (const Choice& choice : GetChoices(cell)) {
        const auto found = definition.sets.find(choice.type);
        if (found == definition.sets.end()) continue;
        const Size& size = found->second.size;
        if ((choice.edges & AtTop) && cell.y + size.height < grid.height) continue;
        if ((choice.edges & AtRight) && cell.x + size.width < grid.width) continue;
        return &choice;
    }
    return nullptr;
}

// Both bounds are inclusive, and each axis is tested by itself: a maximum of {0, 5} limits only
// the height.
bool Allows(const ObstacleDef& definition, const Size& size) {
    const auto isWithin = [](float value, float min, float max) {
        return value >= min && (max <= 0 || value <= max);
    };
    return isWithin(size.width, definition.minSize.width, definition.maxSize.width) &&
           isWithin(size.height, definition.minSize.height, definition.maxSize.height);
}

// Decorations without a least size are eligible in any grid. The answer points into the given
// list, which must outlive its use.
const ObstacleDecor* ChooseDecor(const ComplexObstacle::Decors& decors, const Size& grid) {
    std::vector<const ObstacleDecor*> eligible;
    for (const ObstacleDecor& decor : decors) {
        const Size& least = decor.minObstacleSize;
        if (least == Size() || (least.width > 0 && least.width <= grid.width && least.height <= grid.height))
            eligible.push_back(&decor);
    }
    return eligible.empty() ? nullptr : ArrayUtils::GetRandom(eligible);
}

// An axis that is not asked for keeps the mirroring it has; it is not reset.
void FlipByChance(Sprite* sprite, bool x, bool y) {
    if (x) sprite->setFlippedX(Obstacle::TossCoin());
    if (y) sprite->setFlippedY(Obstacle::TossCoin());
}

// Each axis is drawn by itself, so the results fill the rectangle between the points, not just the
// line joining them.
Vec2 DrawBetween(const Vec2& first, const Vec2& second) {
    return {RandomNumbers::Float(first.x, second.x), RandomNumbers::Float(first.y, second.y)};
}

// Replaces the scale instead of multiplying it: a picture 50 points wide gets 2 for a target of
// 100, whatever its scale was. Its own size must not be zero.
void StretchTo(Sprite* sprite, const Size& size) {
    const Size& own = sprite->getContentSize();
    sprite->setScale(size.width / own.width, size.height / own.height);
}

// Gives a decoration its looks and its place on the part.
void Arrange(Sprite* sprite, const ObstacleDecor& decor, const ObstacleSet& set, const Sprite* part) {
    const Vec2 scale = DrawBetween(decor.scaleMin, decor.scaleMax);
    sprite->setScale(scale.x, decor.uniformScale ? scale.x : scale.y);
    // Overrides the scale drawn above. The extent is in points and has been filled in by
    // GenerateSprite.
    if (decor.fitToSet) StretchTo(sprite, set.extent);
    sprite->setPosition(DrawBetween(decor.positionMin, decor.positionMax));
    sprite->setRotation(RandomNumbers::Float(decor.rotationMin, decor.rotationMax));
    sprite->setColor(decor.color);
    sprite->setAnchorPoint({0, 0});

    if (part->isFlippedX()) sprite->setFlippedX(false);
    if (part->isFlippedY()) sprite->setFlippedY(false);
    // The order decides: the tosses replace the mirroring the sprite came with, and the two flags
    // below replace the tosses.
    FlipByChance(sprite, decor.randomFlipX, decor.randomFlipY);
    if (decor.flipXAgainstPart) sprite->setFlippedX(!part->isFlippedX());
    if (decor.flipYAgainstPart) sprite->setFlippedY(!part->isFlippedY());
}

// Into the rectangle from (0, 0) to the corner. Sideways the decoration counts as centred on its position.
void KeepInside(Sprite* decor, const Vec2& corner) {
    // The low end goes first: -5 gives a shift of 5, and only otherwise does a high end of 110
    // with a limit of 100 give -10.
    const auto getShift = [](float low, float high, float limit) {
        return low < 0 ? -low : std::min(0.0f, limit - high);
    };
    // Parent and decoration positions are added to get the place in the container, so the
    // decoration must already have its parent. The size is the unscaled one.
    const Vec2 place = decor->getPosition() + decor->getParent()->getPosition();
    const Size& size = decor->getContentSize();
    const Vec2 shift(getShift(place.x - size.width / 2, place.x + size.width / 2, corner.x),
                     getShift(place.y, place.y + size.height, corner.y));
    decor->setPosition(decor->getPosition() + shift);
}

}  // namespace

ComplexObstacle::ComplexObstacle(std::unique_ptr<ObstacleContext>& context) : Obstacle(context) {}

ComplexObstacle::~ComplexObstacle() = default;

Size ComplexObstacle::GenerateSprite(const Size& size) {
    ObstacleDef* definition = ChooseDefinition(size);
    if (!definition) return {};
    Size grid = size;
    if (!IsFixedSize()) {
        // One is added because the fraction is cut off below: with a smallest width of 6 and 9
        // asked for, a draw between 6 and 10 gives 6, 7, 8 or 9, and 9 gets the same share as the
        // others.
        grid = {RandomNumbers::Float(definition->minSize.width, size.width + 1),
                RandomNumbers::Float(definition->minSize.height, size.height + 1)};
    }
    grid = {std::trunc(grid.width), std::trunc(grid.height)};
    // Set before the grid is filled, so that the hooks can read it.
    m_columns = int(grid.width);

    const Size& tile = TileMap::m_tileSize;
    for (auto& [type, set] : definition->sets) {
        // An extent that a kind has set itself is kept, so its picture may differ in points from
        // the tiles it takes up.
        if (set.extent.width == 0) set.extent = {set.size.width * tile.width, set.size.height * tile.height};
    }
    CreateContainers();
    const Size built = FillGrid(*definition, grid);
    FlipByChance(static_cast<Sprite*>(m_mainNode.get()), definition->randomFlipX, definition->randomFlipY);
    return built;
}

// The answer points into m_definitions, which must not be changed while it is in use.
ComplexObstacle::ObstacleDef* ComplexObstacle::ChooseDefinition(const Size& size) {
    if (size.width > LargestGrid.width || size.height > LargestGrid.height) return nullptr;
    std::vector<ObstacleDef*> candidates;
    for (ObstacleDef& definition : m_definitions) {
        if (Allows(definition, size)) candidates.push_back(&definition);
    }
    return candidates.empty() ? nullptr : ArrayUtils::GetRandom(candidates);
}

void ComplexObstacle::CreateContainers() {
    // Both stand and turn on their corner, so that the two layers meet exactly, mirrored or not.
    const auto create = [] {
        Sprite* container = CreateSprite("transparent.png");
        // Without the frame a bare sprite serves, as the parts need a parent in any case.
        if (!container) container = Sprite::create();
        container->setAnchorPoint({0, 0});
        return container;
    };
    m_mainNode = create();
    addChild(m_mainNode, ContainerZ);
    m_backNode = create();
    AppendNode(m_backNode, BackZ, {0, 0});
}

// Row by row from the lower left corner.
Size ComplexObstacle::FillGrid(const ObstacleDef& definition, const Size& grid) {
    // Tiles and points are counted apart: `cell` and `built` are in tiles, `corner` and `rowY` in
    // points.
    Size built;
    Vec2 corner;      // Upper right one of the last cell, in points.
    float rowY = -1;  // Where the upper rows stand: it rises with each Right set.
    for (Vec2 cell; cell.y < grid.height;) {
        const Choice* choice = Choose(definition, grid, cell);
        // What has been built so far still counts, so the answer can be smaller than the grid.
        if (!choice) break;
        const ObstacleSet& set = definition.sets.at(choice->type);
        const bool isBottomRow = cell.y == 0;
        const Vec2 position(cell.x == 0 ? 0 : corner.x, isBottomRow ? 0 : rowY);
        if (choice->use == Skip) {
            // An empty cell moves the next one along but leaves rowY alone.
            corner = position + Vec2(set.extent.width, set.extent.height);
        } else {
            corner = AddSprite(m_mainNode, set, position, grid, cell);
            // The first drawn set of the bottom row gives the level of the second row. After that
            // a Right set lifts it, even one without parts.
            if (isBottomRow ? rowY < 0 : choice->type == Right) rowY = corner.y;
        }

        // Fractions are dropped here, so a set must measure at least one whole tile each way, or
        // the walk would not move on.
        cell.x += std::trunc(set.size.width);
        const bool endsRow = cell.x >= grid.width;
        // The last set of a row decides its height: if it is 1 high in the row at y = 2, the next
        // row is at y = 3.
        built.height = cell.y + std::trunc(set.size.height);
        // In the bottom row the width is noted after each set, so that it is known even if the
        // walk stops before the row ends.
        if (endsRow || isBottomRow) built.width = cell.x;
        if (endsRow) cell = {0, built.height};
    }
    // Only now is the far corner of the whole picture known.
    for (Sprite* decor : m_boundedDecors) KeepInside(decor, corner);
    return built;
}

// Answers the upper right corner of the cell.
Vec2 ComplexObstacle::AddSprite(Node* parent, const ObstacleSet& set, const Vec2& position, const Size& grid,
                                const Vec2& cell) {
    // Worked out first, because a cell whose part or sprite is missing must still take up its
    // room.
    const Vec2 corner = position + Vec2(set.extent.width, set.extent.height);
    if (set.parts.empty()) return corner;
    // A copy, so that the hook can change the frame or the flips without touching the definition.
    ObstaclePart part = ArrayUtils::GetRandom(set.parts);
    Sprite* sprite = CreatePartSprite(set, part, cell);
    if (!sprite) return corner;

    sprite->setPosition(position);
    sprite->setAnchorPoint({0, 0});
    sprite->setFlippedX(set.flipX);
    sprite->setFlippedY(set.flipY);
    // A toss replaces the set's mirroring on its axis, so it has to come after it.
    FlipByChance(sprite, part.randomFlipX, part.randomFlipY);
    parent->addChild(sprite);
    if (GraphicsSettings::GetInstance()->IsEnabled(GraphicsEffect::ObstacleDecorations)) {
        CreateDecoration(set, part.decorationGroups, grid, sprite);
        CreateDecoration(set, set.decorationGroups, grid, sprite);
    }
    OnPartSpriteCreated(set, part, sprite, cell);
    return corner;
}

void ComplexObstacle::CreateDecoration(const ObstacleSet& set, const Groups& groups, const Size& grid,
                                       Sprite* part) {
    for (int index = 0; index < int(groups.size()); ++index) {
        // A chance of 40 lets rolls up to 40 through. Each group rolls for itself, so one part can
        // carry several decorations.
        if (groups[index].chance < RandomNumbers::Integer(0, 101)) continue;
        const ObstacleDecor* decor = ChooseDecor(groups[index].decorations, grid);
        Sprite* sprite = decor ? CreateDecorSprite(set, index, *decor) : nullptr;
        if (!sprite) continue;

        Arrange(sprite, *decor, set, part);
        if (decor->keepInside) m_boundedDecors.push_back(sprite);
        if (decor->color.r == 0 || decor->color.r == 255) {
            part->addChild(sprite);
        } else {
            // The place was counted from the part's corner; under the back node the part's own
            // position has to be added.
            sprite->setPosition(part->getPosition() + sprite->getPosition());
            m_backNode->addChild(sprite);
        }
        // After the placing, because Hang moves the sprite from there and replaces its anchor.
        if (decor->hanging) Hang(sprite, *decor, part);
        OnDecorSpriteCreated(set, index, *decor, sprite);
    }
}

void ComplexObstacle::Hang(Sprite* sprite, const ObstacleDecor& decor, const Sprite* part) {
    const Size& size = sprite->getContentSize();
    const float length = RandomNumbers::Float(decor.ropeLengthMin, decor.ropeLengthMax);
    if (Sprite* rope = CreateSprite("decor_rope.png")) {
        rope->setColor(decor.color);
        rope->setAnchorPoint({0.5f, 0});
        rope->setPosition(size.width / 2, size.height - decor.ropeInset);
        // The rope grows upwards from inside the picture: a length of 30 and an inset of 15 on a
        // rope picture 90 high give a scale of 0.5. Being a child, it swings along.
        rope->setScale(RopeThickness, (length + decor.ropeInset) / rope->getContentSize().height);
        sprite->addChild(rope);
    }
    // Raised by the height of the part, so that the drawn y counts from the part's top edge.
    sprite->setPositionY(sprite->getPositionY() + part->getContentSize().height);
    // In heights of the picture: 60 high with a length of 30 gives 1.5, a point 90 above its
    // bottom, about which it turns. Sideways the position now marks the middle.
    sprite->setAnchorPoint({0.5f, length / size.height + 1});  // The rope's upper end.

    const float seconds = RandomNumbers::Float(1, 3);
    const auto swingTo = [seconds](float angle) {
        return engine::easeSineInOut(engine::rotateTo(seconds, angle));
    };
    engine::Action* swing = sprite->runAction(
        engine::repeatForever(engine::sequence({swingTo(-SwingAngle), swingTo(SwingAngle)})));
    // At most the time of one swing to a side.
    swing->advance(RandomNumbers::Float(0, seconds));  // Out of step with its neighbours.
}

void ComplexObstacle::CreateBox(const Size& built, float freeLeft, float freeRight) {
    // With 6 tiles built and 2 free on the left only, the box runs from 2 to 6; the sum is 8 and
    // the centre 4.
    const float left = freeLeft, right = built.width - freeRight;
    m_spanSum = left + right;
    CreatePhysicsInTiles({right - left, built.height}, {m_spanSum / 2, built.height / 2});
}

void ComplexObstacle::SetFlipX(bool flip) {
    // Both containers are created together, so one test is enough.
    if (!m_mainNode) return;
    // A negative scale mirrors about the corner, which would throw the picture to the other side
    // of it. Moving it by the sum of the box's edges brings it back: with edges 2 and 6, x becomes
    // 8 - x and the edges change places.
    m_mainNodePosition.x = flip ? m_spanSum * TileMap::m_tileSize.width : 0;
    m_mainNode->setScaleX(flip ? -1 : 1);
    m_backNode->setScaleX(flip ? -1 : 1);
    for (AttachedNode& attached : m_attachedNodes) attached.offset = m_mainNodePosition;
    setPosition(getPosition());
}

void ComplexObstacle::Destroy() {
    Obstacle::Destroy();
    // Plain pointers that own nothing; they must not outlast the sprites.
    m_boundedDecors.clear();
    // It was added with AppendNode and not as a child of the obstacle, so it is removed by itself.
    if (m_backNode) m_backNode->removeFromParent();
}

Sprite* ComplexObstacle::CreatePartSprite(const ObstacleSet&, ObstaclePart& part, const Vec2&) {
    return CreateSprite(part.name);
}

Sprite* ComplexObstacle::CreateDecorSprite(const ObstacleSet&, int, const ObstacleDecor& decor) {
    return CreateSprite(decor.name);
}

Sprite* ComplexObstacle::CreateSprite(const std::string& frame) {
    return TextureManager::m_textureManager.CreateSprite(frame, true);
}

Sprite* ComplexObstacle::CreateBar(const Size& size, const engine::Color3B& color) {
    Sprite* bar = CreateSprite("tile_base.png");
    if (!bar) return nullptr;
    StretchTo(bar, size);
    bar->setColor(color);
    return bar;
}

engine::Color3B ComplexObstacle::GetSceneryColor() {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    // White leaves a picture's colours as they are. With its red of 255, a decoration in this
    // colour stays on its part instead of going to the back node.
    if (!level) return engine::Color3B::White;
    const auto found = level->GetLevelColors().find(LevelSpecificObject::Frame);
    return found == level->GetLevelColors().end() ? engine::Color3B::White : found->second;
}

EnvironmentIndex ComplexObstacle::GetEnvironment() {
    return LevelManager::GetInstance()->GetEnvironment();
}

bool ComplexObstacle::IsCaveOrSwamp() {
    return GetEnvironment() == EnvironmentIndex::Cave || GetEnvironment() == EnvironmentIndex::Swamp;
}

}  // namespace game
