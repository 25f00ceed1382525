#include "Game/Data/StatisticItem.h"

#include <cstdlib>

#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Counts.h"

namespace game {

int ParseInt(const std::string& text) {
    return LimitCount(std::strtoll(text.c_str(), nullptr, 10));
}

float ParseFloat(const std::string& text) {
    return float(std::strtod(text.c_str(), nullptr));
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
    m_total = m_hasValue ? GetTotalValueInt(value) : value;
    m_hasValue = true;
    m_last = value;
    ++m_count;
}

template class StatisticItem<int>;
template class StatisticItem<float>;

int IntegerStat::GetTotalValueInt(int value) {
    return AddCounts(m_total, value);
}

}  // namespace game
