/*
 * Makes one record for each value of an enum; name and icon are fixed at that moment, while
 * killCount reads the profile at each call, so a kept record still gives fresh numbers.
 */
#include "Game/Menu/Social/KillRecords.h"

#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Texts/TextDb.h"

namespace game {

template <typename Type>
static std::vector<KillRecord> GetRecords(TextType names, int (*count)(Type type)) {
    std::vector<KillRecord> records;
    // Relies on enum values that run from 0 without gaps up to Last, which itself gets no record.
    for (int i = 0; i < int(Type::Last); ++i) {
        records.push_back({GetText(names, i),
                           "elements/lmnt_monster_" + EnumNames<Type>().ToString(Type(i), "default") + ".png",
                           [count, i] { return StringUtils::FormatInteger(count(Type(i))); }});
    }
    return records;
}

std::vector<KillRecord> GetEnemyRecords() {
    // Captures nothing, and so converts to the plain function pointer that GetRecords takes.
    return GetRecords<EnemyType>(TextType::EnemyName, [](EnemyType type) {
        const CharacterData* profile = CharacterData::GetInstance();
        return profile->GetEnemiesStat(type) + profile->GetChieftainsStat(type);
    });
}

std::vector<KillRecord> GetBossRecords() {
    return GetRecords<BossType>(
        TextType::BossName, [](BossType type) { return CharacterData::GetInstance()->GetBossesStat(type); });
}

}  // namespace game
