/*
 * Builds the tables that turn names in data files into enumeration values and back. Each
 * specialisation keeps its table in a function-local static that is filled on the first call, so
 * it works whatever the order of static initialisation. Names are tied to values by position
 * alone, counted from the first value given, so a new enumerator needs its name at the same place
 * in the list. A list that is too short makes the constructor throw std::out_of_range.
 */
#include "Game/Core/Utils/GameTypes.h"

namespace game {

// T appears in no parameter: the return type tells which specialisation this is, and callers must
// name T themselves.
template <>
const Enum<TextLanguage>& EnumNames() {
    // The enumeration starts at 1, so "english" gives 1 and "portuguese" 14.
    static const Enum<TextLanguage> names(
        TextLanguage::English, TextLanguage::Last,
        {"english", "chinese", "spanish", "italian", "russian", "czech", "turkish", "brazilian", "dutch",
         "french", "japanese", "korean", "german", "portuguese", "last"});
    return names;
}

template <>
const Enum<EnemyType>& EnumNames() {
    // "last" is a name like the others: looking it up gives Last, not the caller's fallback.
    static const Enum<EnemyType> names(
        EnemyType::Orc, EnemyType::Last,
        {"orc", "ogre", "goblin", "gargoyle", "skeleton", "troll", "skeletalogre", "zombie", "yeti",
         "darkknight", "darkeldar", "meleewasp", "rangedwasp", "last"});
    return names;
}

template <>
const Enum<BossType>& EnumNames() {
    // Starts at 0, so None (-1) has no name and ToString gives the fallback for it.
    static const Enum<BossType> names(BossType::GoblinCarriage, BossType::Last,
                                      {"goblincarriage", "electriceye", "minotaurus", "scorpion", "last"});
    return names;
}

template <>
const Enum<EnvironmentIndex>& EnumNames() {
    static const Enum<EnvironmentIndex> names(EnvironmentIndex::Common, EnvironmentIndex::Last,
                                              {"common", "city", "forest", "cave", "swamp", "last"});
    return names;
}

template <>
const Enum<GameMode>& EnumNames() {
    static const Enum<GameMode> names(GameMode::Any, GameMode::Last,
                                      {"any", "adventure", "survival", "test", "last"});
    return names;
}

template <>
const Enum<MapCategory>& EnumNames() {
    static const Enum<MapCategory> names(
        MapCategory::Invalid, MapCategory::Last,
        {"invalid", "relax", "complex", "rare", "unique", "boss", "startlevel", "endlevel", "level", "menu",
         "test", "special", "last"});
    return names;
}

template <>
const Enum<LevelQuestType::Type>& EnumNames() {
    static const Enum<LevelQuestType::Type> names(
        LevelQuestType::MinHealthPercentage, LevelQuestType::Last,
        {"minhealthpercentage", "minkillspercentage", "mincrystalspercentage", "nostop", "nokill",
         "nocrystals", "last"});
    return names;
}

template <>
const Enum<CharacterStateId>& EnumNames() {
    // There is no Last here. A state added after Resurrection stays nameless until the upper bound
    // moves with it.
    static const Enum<CharacterStateId> names(
        CharacterStateId::Invalid, CharacterStateId::Resurrection,
        {"invalid", "move", "death", "hit", "attack", "jump", "slide", "fall", "climb", "block", "battleidle",
         "runningidle", "stun", "ragdoll", "standingup", "startgame", "Resurrection"});
    return names;
}

template <>
const Enum<CharacterTrigger>& EnumNames() {
    static const Enum<CharacterTrigger> names(
        CharacterTrigger::Default, CharacterTrigger::Custom,
        {"default", "deadzone", "nocontrolzone", "lookoutupdown", "lookoutdownup", "resetposition",
         "tutorialstart", "tutorialfinish", "tutorialfailed", "tutorialcheckpoint", "custom"});
    return names;
}

template <>
const Enum<JointType>& EnumNames() {
    // None is left out, so "elbow" gives 1.
    static const Enum<JointType> names(
        JointType::Elbow, JointType::Ankle,
        {"elbow", "knee", "neck", "hip", "shoulder", "fixed", "tail", "torso", "ankle"});
    return names;
}

template <>
const Enum<BoneFlags::Enum>& EnumNames() {
    // Unknown lies beyond Last and has no name.
    static const Enum<BoneFlags::Enum> names(BoneFlags::BreakOnDead, BoneFlags::Last,
                                             {"breakondead", "last"});
    return names;
}

}  // namespace game
