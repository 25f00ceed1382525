/*
 * Keeps minimum, maximum, total, last value and count of a series, and names the functions that
 * turn its values into text and back. AddValue drives it all and asks the subclass for the new
 * total, so int and float can add differently.
 */
#pragma once

#include <string>

namespace game {

// The text forms of statistic values. What cannot be read is 0.
int ParseInt(const std::string& text);
float ParseFloat(const std::string& text);
std::string ConvertInt(int value);
std::string ConvertFloat(float value);

// Follows one series of values. Exists for int and float.
template <typename T>
class StatisticItem {
public:
    explicit StatisticItem(const std::string& name) : m_name(name) {}
    virtual ~StatisticItem() = default;

    virtual void AddValue(T value);
    virtual void Dump() {}
    // The total with one more value.
    virtual T GetTotalValueInt(T value) = 0;
    // 0 before the first value.
    virtual T GetAverage() const = 0;
    // The returned function has the shape that SecurePersister::LoadUserValue takes as its reader;
    // the save convertor fits the writer.
    virtual T (*GetLoadConvertor() const)(const std::string&) = 0;
    virtual std::string (*GetSaveConvertor() const)(T) = 0;

    // Valid once a value was added.
    T GetMinimum() const { return m_minimum; }
    T GetMaximum() const { return m_maximum; }
    T GetTotal() const { return m_total; }
    T GetLast() const { return m_last; }

    int GetCount() const { return m_count; }
    const std::string& GetName() const { return m_name; }
    bool IsMinimumChanged() const { return m_minimumChanged; }
    bool IsMaximumChanged() const { return m_maximumChanged; }

protected:
    // The zeros are not compared with the first value: a first 5 makes the minimum 5.
    T m_minimum = 0;
    T m_maximum = 0;
    T m_total = 0;
    T m_last = 0;
    int m_count = 0;
    std::string m_name;
    bool m_hasValue = false;
    // The first value sets both marks, and AddValue does not clear them.
    bool m_minimumChanged = false;
    bool m_maximumChanged = false;
};

class IntegerStat : public StatisticItem<int> {
public:
    using StatisticItem::StatisticItem;
    int GetTotalValueInt(int value) override;
    // Integer division drops the fraction: a total of 7 over 2 values gives 3.
    int GetAverage() const override { return m_count == 0 ? 0 : m_total / m_count; }
    int (*GetLoadConvertor() const)(const std::string&) override { return &ParseInt; }
    std::string (*GetSaveConvertor() const)(int) override { return &ConvertInt; }
};

class FloatStat : public StatisticItem<float> {
public:
    using StatisticItem::StatisticItem;
    // A plain sum, without the AddCounts step of the int version.
    float GetTotalValueInt(float value) override { return m_total + value; }
    float GetAverage() const override { return m_count == 0 ? 0 : m_total / float(m_count); }
    float (*GetLoadConvertor() const)(const std::string&) override { return &ParseFloat; }
    std::string (*GetSaveConvertor() const)(float) override { return &ConvertFloat; }
};

}  // namespace game
