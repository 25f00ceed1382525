#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Obstacles/ObstacleFactory.h"

namespace engine {
class Sprite;
}

namespace game {

// An obstacle that is put together from pieces, to the size of its marker.
//
// A kind describes itself in definitions, which it builds once and keeps in a static: which set of parts
// stands in each corner, on each edge and inside. Its `init` copies them into m_definitions, calls
// GenerateSprite and puts a box under the result. Every piece stands on its lower left corner.
class ComplexObstacle : public Obstacle {
public:
    enum SetType { Middle, Top, Left, Right, Bottom, TopLeft, TopRight, BottomLeft, BottomRight };
    enum Flip { NoFlip = 0, FlipX = 1, FlipY = 2, FlipXY = 3 };
    using Names = std::vector<std::string>;

    // A picture that is laid on a part. Values between a minimum and a maximum are drawn; either may be the
    // larger one.
    struct ObstacleDecor {
        std::string name{};
        bool randomFlipX = false, randomFlipY = false;
        bool flipXAgainstPart = false, flipYAgainstPart = false;  // Mirrored exactly when its part is not.
        engine::Vec2 positionMin{}, positionMax{};                // Points from the part's corner.
        engine::Vec2 scaleMin{1, 1}, scaleMax{1, 1};
        float rotationMin = 0, rotationMax = 0;
        // With a red of 0 or 255 it stays on its part. Any other tint is scenery and goes behind the hero.
        engine::Color3B color{};
        bool uniformScale = false;       // The x scale serves both axes.
        bool keepInside = false;         // Moved back when it sticks out of the obstacle.
        engine::Size minObstacleSize{};  // Tiles. A height counts only together with a width.
        bool fitToSet = false;           // Stretched over the whole cell.
        bool hanging = false;            // Swings on a rope from the top of its part.
        float ropeInset = 0;             // How far the rope reaches down into the picture.
        float ropeLengthMin = 0, ropeLengthMax = 0;

        // The same at one place, or anywhere between two.
        ObstacleDecor At(const engine::Vec2& place) const { return Between(place, place); }
        ObstacleDecor Between(const engine::Vec2& first, const engine::Vec2& second) const;
        // The same once for each of the frames.
        std::vector<ObstacleDecor> Each(const Names& frames) const;
    };
    using Decors = std::vector<ObstacleDecor>;

    // One of its decorations is placed when a roll of 0 to 100 is at most the chance.
    struct ObstacleDecorationGroup {
        Decors decorations;
        int chance = 100;
    };
    using Groups = std::vector<ObstacleDecorationGroup>;

    // What parts and sets share. A negative chance stands for the owner's decorationChance at that moment.
    template <class Owner>
    struct Decorated {
        Groups decorationGroups;
        int decorationChance = 100;

        // One more choice in the first group; the chance counts only when there is no group yet.
        Owner& AddDecoration(const ObstacleDecor& decor, int chance = -1) {
            if (decorationGroups.empty()) return AddDecorationGroup(decor, chance);
            decorationGroups.front().decorations.push_back(decor);
            return static_cast<Owner&>(*this);
        }
        // These two add a group, with a roll of its own.
        Owner& AddDecorationGroup(const ObstacleDecor& decor, int chance = -1) {
            return AddDecorations({decor}, chance);
        }
        Owner& AddDecorations(const Decors& decorations, int chance = -1) {
            decorationGroups.push_back({decorations, chance < 0 ? decorationChance : chance});
            return static_cast<Owner&>(*this);
        }
    };

    struct ObstaclePart : Decorated<ObstaclePart> {
        explicit ObstaclePart(std::string frame) : name(std::move(frame)) {}

        std::string name;
        bool randomFlipX = false, randomFlipY = false;  // In place of the set's mirroring.
    };

    // The parts of which one is drawn for a cell. Without parts the cell stays empty.
    struct ObstacleSet : Decorated<ObstacleSet> {
        // One part for each frame; `flip` mirrors all of them, `randomFlip` each by chance.
        ObstacleSet(SetType type, const engine::Size& size, const Names& frames = {}, Flip flip = NoFlip,
                    Flip randomFlip = NoFlip);

        SetType type;
        engine::Size size;    // Tiles.
        engine::Size extent;  // Points. Builders leave it to the assembly.
        bool flipX, flipY;
        std::vector<ObstaclePart> parts;
    };

    struct ObstacleDef {
        // Each set stands at its own position.
        ObstacleDef(const engine::Size& minSize, const engine::Size& maxSize, Flip randomFlip,
                    const std::vector<ObstacleSet>& sets);
        // Replaces the set that stood there.
        void AddSet(SetType type, const ObstacleSet& set) { sets.insert_or_assign(type, set); }

        std::map<SetType, ObstacleSet> sets;
        engine::Size minSize, maxSize;  // Tiles that may be asked for; a maximum of 0 is none.
        bool randomFlipX, randomFlipY;  // Of the container's own, empty picture: the pieces stay.
    };
    static constexpr engine::Size AnySize{0, 0};

    explicit ComplexObstacle(std::unique_ptr<ObstacleContext>& context);
    ~ComplexObstacle() override;

    // Mirrors the picture about the middle of the box, which stays where it is.
    void SetFlipX(bool flip) override;
    void Destroy() override;

    // Carries the tinted decorations, on the game layer behind the hero. Null when nothing was built.
    engine::Sprite* GetBackNode() const { return m_backNode; }

protected:
    // Builds the picture from one of the definitions that allow the size; unless IsFixedSize, in any size
    // from the definition's smallest up to this one. Answers the tiles that it covers: more than was asked
    // for when the last set of a row overshoots, fewer when sets for the upper rows are missing, (0, 0) when
    // no definition fits.
    engine::Size GenerateSprite(const engine::Size& size);
    // The box under the picture, with so many tiles left free at its ends. None when nothing is left.
    void CreateBox(const engine::Size& built, float freeLeft = 0, float freeRight = 0);

    // --- Hooks. Cells are (column, row) in tiles. Null leaves the piece out. ---

    // The part is a copy; what the hook makes of it is mirrored and decorated.
    virtual engine::Sprite* CreatePartSprite(const ObstacleSet& set, ObstaclePart& part,
                                             const engine::Vec2& cell);
    // The sprite is placed and decorated.
    virtual void OnPartSpriteCreated(const ObstacleSet&, const ObstaclePart&, engine::Sprite*,
                                     const engine::Vec2&) {}
    // The groups of a part and those of its set are counted apart.
    virtual engine::Sprite* CreateDecorSprite(const ObstacleSet& set, int groupIndex,
                                              const ObstacleDecor& decor);
    virtual void OnDecorSpriteCreated(const ObstacleSet&, int, const ObstacleDecor&, engine::Sprite*) {}

    // Null, with a log line, when no atlas has the frame.
    static engine::Sprite* CreateSprite(const std::string& frame);
    // A plain rectangle of so many points.
    static engine::Sprite* CreateBar(const engine::Size& size, const engine::Color3B& color);
    // The running level's tint for what stands behind the hero; white without one.
    static engine::Color3B GetSceneryColor();
    static EnvironmentIndex GetEnvironment();
    static bool IsCaveOrSwamp();

    std::vector<ObstacleDef> m_definitions;
    int m_columns = 0;  // Of the grid that GenerateSprite has chosen.

private:
    ObstacleDef* ChooseDefinition(const engine::Size& size);
    void CreateContainers();
    engine::Size FillGrid(const ObstacleDef& definition, const engine::Size& grid);
    engine::Vec2 AddSprite(engine::Node* parent, const ObstacleSet& set, const engine::Vec2& position,
                           const engine::Size& grid, const engine::Vec2& cell);
    void CreateDecoration(const ObstacleSet& set, const Groups& groups, const engine::Size& grid,
                          engine::Sprite* part);
    static void Hang(engine::Sprite* sprite, const ObstacleDecor& decor, const engine::Sprite* part);

    std::vector<engine::Sprite*> m_boundedDecors;
    engine::RefPtr<engine::Sprite> m_backNode;
    float m_spanSum = 0;  // Tiles: the box's left edge plus its right edge.
};

}  // namespace game
