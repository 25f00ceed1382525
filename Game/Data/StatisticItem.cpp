/*
 * Converts statistic values to and from text and updates a series with each new value.
 */
#include "Game/Data/StatisticItem.h"

#include <algorithm>

#include "Engine/Base/Numbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Counts.h"

namespace game {

// Cuts off fraction and exponent: "12.7" gives 12, "3e5" gives 3.
int ParseInt(const std::string& text) {
    // As a double, so that any number of digits ends at the limit.
    const double number = engine::readNumber<double>(text.substr(0, text.find_first_of(".eE"))).value_or(0);
    // Clamping comes first because casting a double beyond the range of int64_t is undefined.
    return LimitCount(int64_t(std::clamp(number, -1e18, 1e18)));
}

float ParseFloat(const std::string& text) {
    return engine::readNumber<float>(text).value_or(0);
}

std::string ConvertInt(int value) {
    return StringUtils::FormatInteger(value, 0);
}

std::string ConvertFloat(float value) {
    return StringUtils::FormatFloat(value, 5);
}

template <typename T>
void StatisticItem<T>::AddValue(T value) {
    if (!m_hasValue || value < m_minimum) {
        m_minimum = value;
        m_minimumChanged = true;
    }
    if (!m_hasValue || value > m_maximum) {
        m_maximum = value;
        m_maximumChanged = true;
    }
    // The first value becomes the total itself, so m_hasValue must still be unset here.
    m_total = m_hasValue ? GetTotalValueInt(value) : value;
    m_hasValue = true;
    m_last = value;
    ++m_count;
}

// The template's body is visible only here, so other types would fail to link.
template class StatisticItem<int>;
template class StatisticItem<float>;

int IntegerStat::GetTotalValueInt(int value) {
    return AddCounts(m_total, value);
}

}  // namespace game
