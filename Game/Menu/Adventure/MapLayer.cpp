/*
 * Builds the draggable map with its flags, paths, locks and corner buttons, and turns taps into
 * popups or level starts. CreateMap sets up the drag node and the resting place of each
 * environment; CreateRoad then reads three vector files in step, one banner for each level, and
 * finds the player's current environment. A tapped flag comes in through OnLevelSelected and gets
 * either a message about missing stars or the level's popup. Play leads to the intro or straight
 * to the level. While a popup is up, the buttons and the star counter are faded out.
 */
#include "Game/Menu/Adventure/MapLayer.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameProgress.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Adventure/FlagSprite.h"
#include "Game/Menu/Adventure/IntroScene.h"
#include "Game/Menu/Adventure/LevelDetailPopup.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/TouchArea.h"
#include "Game/Menu/Items/TouchMoveNode.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "Game/Terrain/Shapes/ElementContainer.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int ShortOfStarsText = 117;
constexpr int EndOfMapText = 118;
constexpr int BackText = 131;
constexpr int CenterText = 132;

constexpr int FlagZ = 1000, CounterZ = 10;
constexpr int LevelsInALand = 10;
constexpr float DrawingHeight = 2770;  // The map's picture in the units of the vector files.
constexpr Vec2 FlagOffset{2.5f, -7.5f};

// The points of a vector file on the map, handed out in the order of the file.
class Spots {
public:
    struct Spot {
        Vec2 position;
        bool isMarked;  // It has an id.
    };

    // The points are copied out, scaled to the map picture, because the container lives only in
    // this constructor. The file name is kept as a bare pointer and has to outlive the object.
    Spots(const char* file, float scale) : m_file(file) {
        ElementContainer shapes;
        shapes.Init();
        XmlLevelLoader::LoadLevel(file, shapes);
        for (int i = 0; const XmlElement* shape = shapes.GetElement(i); ++i) {
            const b2Vec2 origin = shape->GetOrigin();
            m_spots.push_back({Vec2(origin.x, origin.y) * scale, !shape->m_name.empty()});
        }
    }

    // Null, and a line in the log, when the file has no more.
    const Spot* Next() { return At(m_next++); }
    // For an empty file the index wraps round to the largest size_t, which the range check in At
    // turns into null.
    const Spot* Last() const { return At(m_spots.size() - 1); }

private:
    const Spot* At(size_t index) const {
        if (index < m_spots.size()) return &m_spots[index];
        engine::logOnce("\"%s\" has too few elements for the map", m_file);
        return nullptr;
    }

    const char* m_file;
    std::vector<Spot> m_spots;
    size_t m_next = 0;
};

// A level's dots run up to the next marked one. The first level of a land has one mark more, at its lock.
void LayPath(FlagSprite* flag, bool hasGate, Spots& path, Spots& locks) {
    // For level 5 the first marked dot ends the path. For level 10 the first marked dot becomes
    // the lock dot and takes the next lock, and the path runs on to the second. Both readers keep
    // their place between calls, so the levels must come in ascending order.
    while (const Spots::Spot* dot = path.Next()) {
        flag->AddDotPos(dot->position, hasGate && dot->isMarked);
        if (!dot->isMarked) continue;
        if (!std::exchange(hasGate, false)) return;
        if (const Spots::Spot* lock = locks.Next()) flag->SetLock(lock->position);
    }
}

// Reaches past the screen wherever the map is dragged.
engine::Node* CreateWash(const engine::Color4B& color) {
    engine::Node* wash = engine::ColorLayer::create(color);
    wash->setScale(10);
    return wash;
}

EnvironmentIndex GetEnvironmentOf(int level) {
    return C_LevelDb::GetInstance()->GetLevelInfo(GameMode::Adventure, level)->GetEnvIndex();
}

}  // namespace

MapLayer* MapLayer::Create() {
    return engine::make<MapLayer>();
}

// --- Building ---

bool MapLayer::init() {
    if (!BaseMenuPage::init()) return false;
    addChild(CreateWash({139, 114, 83, 255}));
    CreateMap();
    CreateRoad();
    // Needs both steps before it: CreateMap fills the positions and CreateRoad picks the
    // environment. OnPageSelected below needs the drag node as well.
    m_moveNode->setPosition(m_envPositions[m_currentEnv]);
    OnPageSelected(MenuPageContext::None, false);
    CreateButtons();
    return true;
}

void MapLayer::CreateMap() {
    m_map = SpriteUtils::CreateSprite("map.png");
    // A screen that is wider or higher than the design shows more, and so drags less far, and never past the
    // picture.
    ScreenUtils::SetupResolution();
    // A screen wider than the design gives a value above 1. At 1.25, fx is 0.8 and fy 1, which
    // leaves a drag of 288 by 300; at 0.8, fx is 1 and fy 0.8, which leaves 360 by 240.
    const float widening = ScreenUtils::m_refAspect / ScreenUtils::m_realAspect;
    const float fx = std::min(1 / widening, 1.0f), fy = std::min(widening, 1.0f);
    // Width of the picture beyond the screen. With 220 hidden, a drag of 288 is cut to 220, and
    // the resting places are held to the same limit.
    const float hidden = std::max(m_map->getContentSize().width - ScreenUtils::m_winSize.width, 0.0f);
    const Vec2 bounds(std::min(360 * fx, hidden), 300 * fy);
    m_envPositions = {
        {EnvironmentIndex::City, {std::min(358 * fx, bounds.x), 236 * fy}},
        {EnvironmentIndex::Forest, {std::min(228 * fx, bounds.x), 116 * fy}},
        {EnvironmentIndex::Cave, {0, 8}},
        {EnvironmentIndex::Swamp, {0, 230}},
    };

    m_moveNode = engine::make<TouchMoveNode>();
    m_moveNode->m_bounds = {bounds.x, bounds.y};
    addChild(m_moveNode);
    m_moveNode->addChild(m_map);
    // Shifted back by half the range, so the picture is centred when the drag node stands in the
    // middle of its bounds.
    ScreenUtils::NodeSetPos(m_map, AlignCenter, bounds * -0.5f);
    m_map->addChild(CreateWash({135, 105, 69, 60}));
}

void MapLayer::CreateRoad() {
    // Converts drawing units to the picture's: at a height of 1385 the scale is 0.5, and a point
    // at 200 lands at 100.
    const float scale = m_map->getContentSize().height / DrawingHeight;
    Spots path("map_path.svg", scale), banners("map_banners.svg", scale), locks("map_locks.svg", scale);
    int current = 0;
    for (int level = 0; level < C_LevelDb::GetInstance()->GetLevelCount(GameMode::Adventure); ++level) {
        const Spots::Spot* spot = banners.Next();
        // The map ends early when the file has fewer banners than there are levels.
        if (!spot) break;
        FlagSprite* flag = m_flags.emplace_back(FlagSprite::create(level));
        flag->setPosition(spot->position + FlagOffset);
        flag->setTag(level);
        // Level 0 has no path leading to it. Levels 10, 20 and so on open a land and have a gate.
        if (level > 0) LayPath(flag, level % LevelsInALand == 0, path, locks);
        flag->m_onLevelSelected.Subscribe<MapLayer, &MapLayer::OnLevelSelected>(this);
        m_map->addChild(flag, FlagZ);
        // Must follow addChild and LayPath, because Refresh puts the dots and the lock into the
        // flag's parent.
        flag->Refresh();
        // Ends up as the highest playable level, or 0 if there is none.
        if (flag->IsPlayable()) current = level;
    }
    m_currentEnv = GetEnvironmentOf(current);
    if (const Spots::Spot* end = locks.Last()) CreateFinalLock(end->position);
}

void MapLayer::CreateFinalLock(const Vec2& position) {
    engine::Sprite* lock = SpriteUtils::CreateSprite("map_lock.png");
    lock->setPosition(position);
    m_map->addChild(lock);
    // The lock is a plain sprite, so a touch area at the same spot listens for it.
    m_finalLockArea = TouchArea::create({60, 100});
    m_finalLockArea->setPosition(position);
    m_finalLockArea->m_onTouchDown.Subscribe<MapLayer, &MapLayer::OnTouchDown>(this);
    m_finalLockArea->m_onTouchUp.Subscribe<MapLayer, &MapLayer::OnTouchUp>(this);
    m_map->addChild(m_finalLockArea);
}

void MapLayer::CreateButtons() {
    m_backButton = AddCornerButton(BackText, "back", AlignLeft, AdventureScene::BackToMainMenu);
    m_centerButton = AddCornerButton(CenterText, "map_zoom", AlignRight,
                                     [this] { m_moveNode->ScrollTo(m_envPositions[m_currentEnv], 0.5f); });

    S_UXElement counter("LargeSectionLabel.csb");
    counter.normalAnimation = "crystalsIdle";
    counter.iconName = "icons/icon_star";
    m_starCounter = new C_UXElement(counter);
    m_starCounter->SetLabelString(StringUtils::FormatInteger(GameProgress::GetInstance()->GetTotalStars()));
    Place(m_starCounter, AlignCenterX | AlignTop, {0, 20}, CounterZ);
}

// --- Page ---

void MapLayer::onEnter() {
    BaseMenuPage::onEnter();
    scheduleUpdate();
}

void MapLayer::onLeave() {
    unscheduleUpdate();
    BaseMenuPage::onLeave();
}

void MapLayer::update(float dt) {
    BaseMenuPage::update(dt);
    m_tap.Update(dt);
}

void MapLayer::OnPageSelected(MenuPageContext context, bool focusBack) {
    BaseMenuPage::OnPageSelected(context, focusBack);
    m_moveNode->m_enabled = true;
}

void MapLayer::OnPageDeselected() {
    BaseMenuPage::OnPageDeselected();
    // The drag node is switched separately from the page, or the map could still be moved under a
    // popup.
    m_moveNode->m_enabled = false;
    m_moveNode->Stop();  // It will not hear the end of a touch that is down.
}

// --- Popups ---

void MapLayer::OnLevelSelected(void* /*sender*/, const LevelEventArgs& args) {
    ShowInfoForLevel(args.level);
}

void MapLayer::ShowInfoForLevel(int level) {
    // Flags keep raising events by themselves, so taps on a page that isn't selected are dropped
    // here.
    if (!m_selected) return;
    m_moveNode->Stop();
    const int needed = C_LevelDb::GetInstance()->GetRequiredStarsForEnvironment(GetEnvironmentOf(level));
    // A total equal to the need is enough: with 30 needed, 29 stars bring the message and 30 the
    // popup.
    if (GameProgress::GetInstance()->GetTotalStars() < needed) {
        ShowMessage(
            StringUtils::Format(GetText(ShortOfStarsText), "{stars}", StringUtils::FormatInteger(needed)));
        return;
    }
    LevelDetailPopup* popup = LevelDetailPopup::create(level);
    // The tag carries the level to OnLevelPopup, which gets only the result and its window.
    popup->setTag(level);
    popup->m_onResult = [this](PopupResult* result) { OnLevelPopup(result); };
    ShowPopup(popup);
}

void MapLayer::OnLevelPopup(PopupResult* result) {
    // Cancel, or a close without a result, leaves the player on the map.
    if (!result || result->m_result != PopupResultEnum::Play) return;
    const int level = result->m_window->getTag();
    // Level 20 opens a land and goes through its intro, which then starts the level; level 21
    // starts directly. IntroScene throws for a level missing from its table, so a new land needs
    // an entry there.
    if (level % LevelsInALand == 0) {
        IntroScene::Load(LoaderSplash, level);
    } else {
        LevelManager::GetInstance()->RunLevel(GameMode::Adventure, level, 0);
    }
}

void MapLayer::OnTouchDown(void* /*sender*/, const TouchEventArgs& args) {
    m_tap.Press(args.location);
}

void MapLayer::OnTouchUp(void* /*sender*/, const TouchEventArgs& args) {
    // Nothing lies behind the final lock, so a tap brings only a message.
    if (m_selected && m_tap.EndsAt(args.location)) ShowMessage(GetText(EndOfMapText));
}

void MapLayer::ShowMessage(const std::string& text) {
    ShowPopup(MessageBox::create(text, MessageBox::MessageBoxType::OkOnly, 1));
}

void MapLayer::ShowPopup(PopupWindow* popup) {
    // Set before Show, so that the close is heard from the start. The controls fade out only if
    // Show accepts the popup, and the close handler brings them back.
    popup->m_onClose = [this](PopupResult* result) { OnLevelPopupClose(result); };
    if (PopupWindow::Show(popup)) HideUI();
}

void MapLayer::HideUI() {
    FadeUI(0.3f, 0);
}

void MapLayer::OnLevelPopupClose(PopupResult* /*result*/) {
    FadeUI(0.2f, 255);
}

void MapLayer::FadeUI(float seconds, uint8_t opacity) {
    for (C_UXElement* control : {m_backButton, m_centerButton, m_starCounter}) {
        // A popup closed within 0.3 s would otherwise leave the fade out running against the fade
        // in.
        control->stopAllActions();
        control->runAction(engine::easeSineOut(engine::fadeTo(seconds, opacity)));
    }
}

}  // namespace game
