/*
 * Remembers the application object constructed last and hands it out until its destructor sets the
 * pointer back to null.
 */
#include "Engine/App/Application.h"

namespace engine {

static Application* s_instance = nullptr;

Application::Application() {
    s_instance = this;
}

Application::~Application() {
    if (s_instance == this) s_instance = nullptr;
}

Application* Application::getInstance() {
    return s_instance;
}

}  // namespace engine
