// Starts the game in a window: player ASSETS DATA.

#include <filesystem>
#include <iostream>
#include <stdexcept>

#include "Engine/Host/Host.h"
#include "Game/Platform/Native/NativeServices.h"

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "player ASSETS DATA" << std::endl;
        return 2;
    }
    engine::Host::Options options;
    options.assetFolder = arguments[1];
    options.writableFolder = arguments[2];
    std::filesystem::create_directories(options.writableFolder);
    try {
        game::NativeServices::getInstance().Install(options.writableFolder + "/platform.json");
    } catch (const std::invalid_argument& error) {
        std::cerr << "The game runs without Java: " << error.what() << std::endl;
    }
    engine::Host& host = engine::Host::getInstance();
    if (!host.open(options)) return 1;
    host.run();
    host.close();
}
