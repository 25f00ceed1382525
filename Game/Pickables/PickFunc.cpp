/*
 * Reads the curve's parameters from a marker's properties and, for the kind "sinus", lays crystal
 * markers along a sine. All the work happens in the constructor, parsing first, since the curve is
 * built from the parsed numbers; GetMarkers then hands out the finished row.
 */
#include "Game/Pickables/PickFunc.h"

#include <algorithm>
#include <cmath>

#include "Game/Core/Utils/StringUtils.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

namespace game {

PickFunc::PickFunc(const GroundObjectPtr& marker)
    : m_marker(marker), m_flipY(marker->Has(GroundObjectProperty::FlipY)) {
    ParseFunction();
    if (marker->Get(GroundObjectProperty::Kind) == "sinus") CreateSinus();
}

// Expects entries such as "pfcount:8;pfamp:2". Unknown names and malformed entries are skipped,
// and a repeated name keeps its last value.
void PickFunc::ParseFunction() {
    const std::pair<const char*, int*> parameters[] = {
        {"pfcount", &pfcount}, {"pfdist", &pfdist},     {"pfamp", &pfamp},
        {"pfper", &pfper},     {"pfoffset", &pfoffset}, {"pfpers", &pfpers},
    };
    for (const std::string& entry : StringUtils::Split(m_marker->Get(GroundObjectProperty::Props), ";")) {
        const std::vector<std::string> parts = StringUtils::Split(entry, ":");
        if (parts.size() != 2) continue;
        for (const auto& [name, parameter] : parameters) {
            int value;
            if (parts[0] == name && from_string(value, parts[1])) *parameter = value;
        }
    }
}

void PickFunc::CreateSinus() {
    const auto useDefault = [](int& parameter, int value) {
        if (parameter == 0) parameter = value;
    };
    // Zero counts as not given. The period must get its default before the shift is divided by it.
    useDefault(pfper, 1);
    useDefault(pfpers, 1);
    useDefault(pfdist, 1);
    useDefault(pfcount, 5);
    pfamp = std::max(pfamp, 0);

    const float tile = TileMap::m_tileSize.height;
    const double length = double(pfper) * pfpers, height = tile * float(m_flipY ? -pfamp : pfamp);
    // As a share of the period: an offset of 1 in a period of 4 starts the sine a quarter further
    // on.
    const double shift = float(pfoffset) / float(pfper);
    const float gap = tile * float(pfdist) * 0.5f;
    engine::Vec2 last;
    // Walks in steps of a twentieth of a tile and ends at the curve's length or at pfcount,
    // whichever comes first.
    for (double way = 0; way <= length && int(m_markers.size()) < pfcount; way += 0.05f) {
        const engine::Vec2 place(float(tile * way),
                                 float(std::sin(2 * engine::Pi * (way / pfper + shift)) * height));
        // Read before the push below. The first marker's "start" makes the placer roll a tier,
        // which the others then reuse.
        const bool isFirst = m_markers.empty();
        // Measured straight from the last crystal placed, so steep parts get more crystals per
        // tile of width.
        if (!isFirst && (place - last).length() < gap) continue;
        last = place;
        auto crystal = std::make_shared<GroundObject>();
        crystal->type = GroundObjectType::Pickable;
        crystal->position = m_marker->position + place;
        crystal->segmentPosition = m_marker->segmentPosition + place;
        crystal->tileMap = m_marker->tileMap;
        crystal->properties[GroundObjectProperty::Kind] = "crystal";
        // One tier for the whole row.
        if (isFirst) crystal->properties[GroundObjectProperty::Segment] = "start";
        m_markers.push_back(std::move(crystal));
    }
}

}  // namespace game
