#pragma once

#include "Game/Core/Utils/Enum.h"

// The enumerations whose values data files name by text. Everything else about a kind stands in its room.

namespace game {

enum class TextLanguage {
    English = 1,
    Chinese,
    Spanish,
    Italian,
    Russian,
    Czech,
    Turkish,
    Brazilian,
    Dutch,
    French,
    Japanese,
    Korean,
    German,
    Portuguese,
    Last,
};

enum class EnemyType {
    Orc,
    Ogre,
    Goblin,
    Gargoyle,
    Skeleton,
    Troll,
    SkeletalOgre,
    Zombie,
    Yeti,
    DarkKnight,
    DarkEldar,
    MeleeWasp,
    RangedWasp,
    Last,
};

// -1 stands for "no boss" in level descriptors and tile lists.
enum class BossType {
    None = -1,
    GoblinCarriage,
    ElectricEye,
    Minotaurus,
    Scorpion,
    Last,
};

// Last also means that no level runs.
enum class EnvironmentIndex {
    Common,
    City,
    Forest,
    Cave,
    Swamp,
    Last,
};

enum class GameMode {
    Any,
    Adventure,
    Survival,
    Test,
    Last,
};

enum class MapCategory {
    Invalid,
    Relax,
    Complex,
    Rare,
    Unique,
    Boss,
    StartLevel,
    EndLevel,
    Level,
    Menu,
    Test,
    Special,
    Last,
};

struct LevelQuestType {
    enum Type {
        MinHealthPercentage,
        MinKillsPercentage,
        MinCrystalsPercentage,
        NoStop,
        NoKill,
        NoCrystals,
        Last,
    };
};

enum class CharacterStateId {
    Invalid,
    Move,
    Death,
    Hit,
    Attack,
    Jump,
    Slide,
    Fall,
    Climb,
    Block,
    BattleIdle,
    RunningIdle,
    Stun,
    Ragdoll,
    StandingUp,
    StartGame,
    Resurrection,
};

enum class CharacterTrigger {
    Default,
    DeadZone,
    NoControlZone,
    LookoutUpDown,
    LookoutDownUp,
    ResetPosition,
    TutorialStart,
    TutorialFinish,
    TutorialFailed,
    TutorialCheckpoint,
    Custom,
};

// None (0) is what a bone setting without a known joint name reads as.
enum class JointType {
    None,
    Elbow,
    Knee,
    Neck,
    Hip,
    Shoulder,
    Fixed,
    Tail,
    Torso,
    Ankle,
};

struct BoneFlags {
    enum Enum {
        BreakOnDead,
        Last,
        Unknown,
    };
};

// The name table of each enumeration above: EnumNames<EnemyType>().FromString("orc", EnemyType::Last).
// Safe to call from static initialisers.
template <typename T>
const Enum<T>& EnumNames();

template <>
const Enum<TextLanguage>& EnumNames();
template <>
const Enum<EnemyType>& EnumNames();
template <>
const Enum<BossType>& EnumNames();
template <>
const Enum<EnvironmentIndex>& EnumNames();
template <>
const Enum<GameMode>& EnumNames();
template <>
const Enum<MapCategory>& EnumNames();
template <>
const Enum<LevelQuestType::Type>& EnumNames();
template <>
const Enum<CharacterStateId>& EnumNames();
template <>
const Enum<CharacterTrigger>& EnumNames();
template <>
const Enum<JointType>& EnumNames();
template <>
const Enum<BoneFlags::Enum>& EnumNames();

}  // namespace game
