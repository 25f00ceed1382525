/*
 * Finds the vector file that draws a frame and renders the frame's element into a Picture, with
 * librsvg on Cairo. The constructor fills two maps that are only read afterwards: the texts by
 * file, and the files by atlas and frame name. fileOf() searches them for hashFor(), overhangOf()
 * and draw(); where it finds nothing, the latter two turn to the scenery. Parsed files are kept
 * outside the class, per thread.
 */
#include "Tools/AssetBuilder/Pictures.h"

#include <librsvg/rsvg.h>
#include <tinyxml2.h>

#include <cctype>
#include <cmath>
#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <stdexcept>

#include "Tools/AssetBuilder/Jobs.h"
#include "Tools/AssetBuilder/Scenery/Scenery.h"

namespace assets {

namespace {

constexpr const char* Atlases[] = {"splash", "ui2",   "characters", "city",    "forest",
                                   "cave",   "swamp", "adventure",  "mainmenu"};

// Parsing a file costs more than drawing from it, so each thread keeps its own.
RsvgHandle* handleOf(const std::string& file, const std::string& text) {
    struct Free {
        void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    };
    // The key is the path alone, so `text` counts only until this thread has parsed the file. A
    // handle stays until the thread ends and is not shared with other threads.
    thread_local std::map<std::string, std::unique_ptr<RsvgHandle, Free>> open;
    auto& handle = open[file];
    if (!handle) {
        GError* error = nullptr;
        handle.reset(
            rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
        if (!handle) throw std::runtime_error(file + ": " + (error ? error->message : "no picture"));
    }
    return handle.get();
}

// Measuring and rendering both get this rectangle as their viewport, so that positions from
// areaOf() still hold when draw() renders.
RsvgRectangle pageOf(RsvgHandle* handle) {
    RsvgRectangle page = {0, 0, 1000, 1000};
    rsvg_handle_get_intrinsic_size_in_pixels(handle, &page.width, &page.height);
    return page;
}

RsvgRectangle areaOf(RsvgHandle* handle, const std::string& file, const std::string& id) {
    const RsvgRectangle page = pageOf(handle);
    RsvgRectangle ink, area;
    GError* error = nullptr;
    // Librsvg gives two boxes: `ink` includes the strokes, `area` does not. The area is returned,
    // so a thick outline does not change the scale. The id must begin with "#".
    if (!rsvg_handle_get_geometry_for_layer(handle, id.c_str(), &page, &ink, &area, &error))
        throw std::runtime_error(file + ": " + (error ? error->message : id.c_str()));
    return area;
}

// The splash borrows the backdrops: its "City/static.png" is "static.png" of the city.
bool isBorrowed(const std::string& atlas) {
    return atlas == "splash_background";
}

std::string lenderOf(const std::string& name) {
    std::string atlas = name.substr(0, name.find('/'));
    atlas[0] = char(std::tolower(atlas[0]));
    return atlas;
}

std::string idOf(const std::string& atlas, const std::string& name) {
    return isBorrowed(atlas) ? name.substr(name.find('/') + 1) : name;
}

}  // namespace

Pictures::Pictures(const std::string& folder) {
    // Without the folder both maps stay empty and each frame is left to the scenery.
    if (!std::filesystem::exists(folder)) return;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() != ".svg") continue;
        const std::string file = entry.path().string(), stem = entry.path().stem().string();
        const std::string& text = m_texts[file] = readText(file);
        tinyxml2::XMLDocument document;
        if (document.Parse(text.data(), text.size()))
            throw std::runtime_error(file + ": " + document.ErrorStr());
        std::string atlas;
        // The stem must equal a name or go on with a dash: "city-night" serves "city", while
        // "cityscape" goes under "", which fileOf() searches last.
        for (const char* name : Atlases)
            if (stem == name || stem.rfind(std::string(name) + "-", 0) == 0) atlas = name;
        const std::function<void(const tinyxml2::XMLElement*)> visit =
            [&](const tinyxml2::XMLElement* element) {
                for (; element; element = element->NextSiblingElement()) {
                    const std::string id = element->Attribute("id") ? element->Attribute("id") : "";
                    // Ids such as "a.png.box" and "a.png.reach" do not end in ".png" and are no
                    // frames of their own.
                    if (id.size() > 4 && id.compare(id.size() - 4, 4, ".png") == 0) {
                        // A name may occur once per atlas. The same name under another atlas is no
                        // clash, as fileOf() looks in the frame's own atlas first.
                        const auto [known, isNew] = m_ids[atlas].emplace(id, file);
                        if (!isNew)
                            throw std::runtime_error(id + " is drawn in " + known->second + " and in " +
                                                     file);
                    }
                    visit(element->FirstChildElement());
                }
            };
        visit(document.RootElement());
    }
}

const std::string* Pictures::fileOf(const std::string& atlas, const std::string& name) const {
    if (isBorrowed(atlas)) return fileOf(lenderOf(name), idOf(atlas, name));
    for (const std::string& key : {atlas, std::string()})
        if (const auto files = m_ids.find(key); files != m_ids.end())
            if (const auto file = files->second.find(name); file != files->second.end()) return &file->second;
    return nullptr;
}

uint64_t Pictures::hashFor(const std::string& atlas, const std::vector<Entry>& frames) const {
    // A set, so that a file counts once however many frames it serves, and in an order that
    // depends on the paths alone. A frame without a file adds only its name and size.
    std::set<std::string> files;
    uint64_t hash = hashOf(atlas);
    for (const auto& frame : frames) {
        if (const std::string* file = fileOf(atlas, frame.name)) files.insert(*file);
        hash =
            hashOf(frame.name + " " + std::to_string(frame.width) + "x" + std::to_string(frame.height), hash);
    }
    for (const auto& file : files) hash = hashOf(m_texts.at(file), hash);
    return hash;
}

Overhang Pictures::overhangOf(const std::string& atlas, const Entry& frame) const {
    const std::string* file = fileOf(atlas, frame.name);
    if (!file) return isScenery(atlas, frame.name) ? overhangOfScenery(atlas, frame.name) : Overhang();
    if (isBorrowed(atlas)) return {};  // No band hides its foot there.
    RsvgHandle* handle = handleOf(*file, m_texts.at(*file));
    const std::string id = "#" + frame.name;
    if (!rsvg_handle_has_sub(handle, (id + ".reach").c_str())) return {};
    // Once ".reach" exists, ".box" is needed too, or areaOf() throws. A box from 50 to 150 shown
    // 200 pixels wide has the scale 2, so a reach from 40 to 160 gives 20 on the left and on the
    // right; a reach that starts at 60 gives -20 on the left.
    const RsvgRectangle box = areaOf(handle, *file, id + ".box"),
                        reach = areaOf(handle, *file, id + ".reach");
    const auto pixels = [](double length) { return int(std::lround(length)); };
    const double across = frame.width / box.width, down = frame.height / box.height;
    return {pixels((box.x - reach.x) * across), pixels((box.y - reach.y) * down),
            pixels((reach.x + reach.width - box.x - box.width) * across),
            pixels((reach.y + reach.height - box.y - box.height) * down)};
}

void Pictures::draw(Picture& picture, const std::string& atlas, const std::string& name,
                    const Overhang& overhang) const {
    const std::string* file = fileOf(atlas, name);
    if (!file && !isScenery(atlas, name)) throw std::runtime_error(name + " has no picture");
    if (!file) return drawScenery(picture, atlas, name, overhang);

    // The frame's box is the element "<id>.box", or else the drawing's own extent.
    RsvgHandle* handle = handleOf(*file, m_texts.at(*file));
    const std::string id = "#" + idOf(atlas, name), box = id + ".box";
    const RsvgRectangle page = pageOf(handle);
    const RsvgRectangle area = areaOf(handle, *file, rsvg_handle_has_sub(handle, box.c_str()) ? box : id);
    const auto [left, top, right, bottom] = overhang;
    GError* error = nullptr;
    const auto context = picture.context();
    // Cairo applies the last call first: the area's corner moves to 0, then all is scaled, then
    // shifted by the overhang. A picture 240 wide with 20 on both sides leaves 200 for an area of
    // 100, so the scale is 2 and what lies 10 units left of the area lands on pixel 0.
    cairo_translate(context.get(), left, top);
    cairo_scale(context.get(), (picture.width() - left - right) / area.width,
                (picture.height() - top - bottom) / area.height);
    cairo_translate(context.get(), -area.x, -area.y);
    if (!rsvg_handle_render_layer(handle, context.get(), id.c_str(), &page, &error))
        throw std::runtime_error(*file + ": " + (error ? error->message : name.c_str()));
}

}  // namespace assets
